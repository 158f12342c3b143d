import type { PlayerRecord } from '@/game/player/playerApi';
import type { Wss_NotifyType } from '@/net/socket/WssEnums';

type NoFields = Record<never, never>;
type AboutPlayer = { args: [userId: number]; reply: NoFields };

declare module '@/net/ApiMap' {
  interface ApiMap {
    /** Pages count from 1; `friendCnt` is that of all pages. */
    'friend.list': { args: [page: number]; reply: { friendCnt?: number; friendList?: PlayerRecord[] } };
    'friend.applyList': { args: []; reply: { applyList?: PlayerRecord[] } };
    'friend.blackList': { args: []; reply: { blackList?: PlayerRecord[] } };
    /** `friendList` is one record and no list: an empty one when nobody has that id. */
    'friend.search': { args: [userId: number]; reply: { friendList?: PlayerRecord } };
    /** `userIds` are those who were accepted, which may be fewer than were named. */
    'friend.agreeApply': { args: [userIds: number[]]; reply: { userIds?: number[] } };
    'friend.refuseApply': { args: [userIds: number[]]; reply: NoFields };
    'friend.apply': AboutPlayer;
    'friend.delete': AboutPlayer;
    'friend.black': AboutPlayer;
    'friend.unBlack': AboutPlayer;
  }
  interface NotifyMap {
    [Wss_NotifyType.T1_FriendsRequest]: NoFields;
  }
}
