import type { ShowUserInfo_Data } from '@/game/player/ShowUserInfo_Data';
import type { VisitFields } from '../charactersApi';

/** An entry of the visit screen's strip of friends. */
export interface VisitFriend {
  readonly uId: number;
  /** 1 when the friend has a flower to steal. */
  steal: number;
  /** Filled in by the screen. */
  userInfo?: ShowUserInfo_Data;
}

/** What the player has done in other homes today. It comes anew with each visit. */
export class VisitInfo {
  /** The hosts who were liked. */
  readonly zanIds: number[];
  /** The hosts who were stepped on. */
  readonly caiIds: number[];
  readonly isRobot: boolean;
  readonly friendList: VisitFriend[];
  /** Steals in all. */
  getFlowerNum: number;
  /** Steals from this host. */
  friendGetFlowerNum: number;

  constructor({ stepAndLike, steal, isRobot, friendList = [] }: Partial<VisitFields> = {}) {
    this.zanIds = stepAndLike?.zan ?? [];
    this.caiIds = stepAndLike?.cai ?? [];
    this.isRobot = Boolean(isRobot);
    this.getFlowerNum = steal?.times ?? 0;
    this.friendGetFlowerNum = steal?.friendTimes ?? 0;
    this.friendList = friendList.map(({ uid, steal }) => ({ uId: uid, steal }));
  }
}
