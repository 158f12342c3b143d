import { EventID } from '@/base/EventID';
import { EventMgr } from '@/base/EventMgr';
import { GameLogic } from '@/core/GameLogic';
import { TipsUtil } from '@/core/tips/TipsUtil';
import { ZqLocalSave } from '@/core/ZqLocalSave';
import { ZqLocalSaveKey } from '@/core/ZqLocalSaveKey';
import type { Vec2 } from '@/engine';
import type { ShowUserInfo_Data } from '@/game/player/ShowUserInfo_Data';
import { Wss_RelayPush } from '@/net/socket/WssEnums';
import type { WssRelayPushData } from '@/net/socket/WssFrames';
import { WssManager } from '@/net/socket/WssManager';
import { type HomeData, HomeType } from './HomeData';
import { HomeUserPosition } from './HomeUserPosition';

/** The command of a frame that one player sends to the others. */
export enum HomeCmd {
  None = 0,
  Goto = 1,
  Emjoy = 2,
}

/** The command of the server's push about a player. */
export enum HomeInOutCmd {
  In = 1,
  Out = 2,
}

const PUSHES = [Wss_RelayPush.T2_Home_Push, Wss_RelayPush.T5_Guild_Push] as const;
const RELAYS = [Wss_RelayPush.T3_Home_Relay, Wss_RelayPush.T6_Guild_Relay] as const;
const GUILD_FRAMES: readonly Wss_RelayPush[] = [Wss_RelayPush.T5_Guild_Push, Wss_RelayPush.T6_Guild_Relay];
const ITEM_ID = /^\d{1,10}$/;

/** Turns the chat socket's frames about the shown home into players who come, walk, show emotes and go. */
export class HomePresence {
  /** False between two maps. */
  private isOnMap = false;
  private listsOnTheWay = 0;
  /** What was told while nobody could be let in, also of the home that the player is on the way to. */
  private missed: WssRelayPushData[] = [];

  constructor(private readonly shownHome: () => HomeData) {}

  private get isReady(): boolean {
    return this.isOnMap && this.listsOnTheWay === 0;
  }

  listen(): void {
    for (const type of [...PUSHES, ...RELAYS])
      WssManager.Instance.onRelay(type, ({ msgData }) => this.receive(msgData), this);
  }

  leave(): void {
    this.isOnMap = false;
  }

  /** The server has long counted the player as here, and has told only once who came meanwhile. */
  arrive(): void {
    this.isOnMap = true;
    // What was told of another home will be out of date at the next visit.
    this.missed = this.missed.filter((frame) => this.isFromHere(frame));
    this.catchUp();
  }

  /** A push that crosses a list of who is there may be older or newer than the list, and is heeded after it. */
  async after(list: Promise<void>): Promise<void> {
    this.listsOnTheWay++;
    await list.finally(() => this.listsOnTheWay--);
    this.catchUp();
  }

  /** Lets in and out whoever came and left while no push could tell. */
  compare(home: HomeData, present: readonly HomeUserPosition[]): void {
    const gone = home.JoinUsers.filter(({ userid }) => !present.some(({ userId }) => userId === userid));
    for (const { userid } of gone) this.onUserLeave(home, userid);
    for (const { userId, point } of present) this.onUserEnter(home, userId, point);
  }

  private catchUp(): void {
    if (this.isReady) for (const frame of this.missed.splice(0)) this.receive(frame);
  }

  private receive(frame: WssRelayPushData): void {
    if (!this.isReady || !this.isFromHere(frame)) this.missed.push(frame);
    else if (PUSHES.some((type) => type === frame.PushType)) this.homePushHanlder(frame);
    else this.homeRelayHandler(frame);
  }

  private homePushHanlder(frame: WssRelayPushData): void {
    const home = this.shownHome();
    if (frame.relayCmd === HomeInOutCmd.In) this.onUserEnter(home, frame.senderUserid);
    else if (frame.relayCmd === HomeInOutCmd.Out) this.onUserLeave(home, frame.senderUserid);
  }

  private homeRelayHandler(frame: WssRelayPushData): void {
    if (frame.relayCmd === HomeCmd.Goto) this.onUserGoto(frame.senderUserid, frame.dataJson);
    else if (frame.relayCmd === HomeCmd.Emjoy) this.onUserEmjoy(frame.senderUserid, frame.dataJson);
  }

  /** Whether it is about another player in the shown home: a frame from the home before may still arrive. */
  private isFromHere({ PushType, groupId, senderUserid }: WssRelayPushData): boolean {
    const home = this.shownHome();
    const kind = GUILD_FRAMES.includes(PushType) ? HomeType.Guild : HomeType.Person;
    const isFromOther = senderUserid > 0 && senderUserid !== GameLogic.Modules.User.UserID;
    return isFromOther && home.HomeType === kind && home.groupId === groupId;
  }

  private onUserEnter(home: HomeData, userId: number, point?: Vec2): void {
    if (!home.onUserEnter(userId, point)) return;
    const welcome = ([record]: readonly ShowUserInfo_Data[]) => record && this.welcome(home, userId, record);
    GameLogic.Modules.UserInfoCache.GetUserInfoListByCloth([userId], welcome, true);
  }

  private welcome(home: HomeData, userId: number, record: ShowUserInfo_Data): void {
    const { Player } = GameLogic.Modules;
    // While the record was on its way the user may have left, or left and come back.
    if (home !== this.shownHome() || !home.JoinUser(userId) || Player.GetPlayer(userId)) return;
    home.LoadHomeJoinUserInfo(record);
    TipsUtil.ShowFloat(`${record.name}来了`);
    if (ZqLocalSave.GetBool(ZqLocalSaveKey.Setting_Block_Other_Player)) return;
    EventMgr.emit(EventID.MAP_ENTER_ROLE, { Params1: Player.CreatePlayer(userId).RoleID });
    EventMgr.emit(EventID.MAP_MOVE_ROLE, { Params1: userId, Params2: home.JoinUsePoint(userId) });
  }

  private onUserLeave(home: HomeData, userId: number): void {
    if (home.onUserLeave(userId)) EventMgr.emit(EventID.MAP_LEAVE_ROLE, { Params1: userId });
  }

  private onUserGoto(userId: number, data: string | undefined): void {
    const position = new HomeUserPosition(userId);
    if (!position.SetXY(data)) return;
    const user = this.shownHome().JoinUser(userId);
    if (user) user.point = position.point;
    EventMgr.emit(EventID.MAP_MOVE_ROLE, { Params1: userId, Params2: position.point });
  }

  private onUserEmjoy(userId: number, data = ''): void {
    if (ITEM_ID.test(data)) EventMgr.emit(EventID.MAP_ROLE_EMJOY_UPDATE, { Params1: Number(data), Params2: userId });
  }
}
