import { EventID } from '@/base/EventID';
import { EventMgr } from '@/base/EventMgr';
import { formatTimespan } from '@/base/functions';
import { CJTable } from '@/config/CJTable';
import { tlan } from '@/config/tlan';
import type { StartUpData } from '@/core/CatchUp';
import { GameLogic } from '@/core/GameLogic';
import { myGuildId } from '@/core/isInGuild';
import { ModuleManagerBase } from '@/core/ModuleManagerBase';
import { RedPointUtil } from '@/core/redpoint/RedPointUtil';
import { RedpointID } from '@/core/redpoint/RedpointID';
import { RedDotType } from '@/core/redpoint/redPointApi';
import { TipsUtil } from '@/core/tips/TipsUtil';
import { ProfileType } from '@/game/player/ProfileType';
import type { ShowUserInfo_Data } from '@/game/player/ShowUserInfo_Data';
import { UserManager } from '@/game/player/UserManager';
import type { ApiReply } from '@/net/ApiMap';
import type { IsStillWanted } from '@/net/NetRequestBase';
import { Wss_NotifyType } from '@/net/socket/WssEnums';
import { type WssData, WssManager } from '@/net/socket/WssManager';
import { GuildApplyMemberInfo } from './GuildApplyMemberInfo';
import type { GuildData } from './GuildData';
import type { GuildInfo } from './GuildInfo';
import { GuildMemberInfo } from './GuildMemberInfo';
import type { GuildRankViewReqInfo } from './GuildRankViewReqInfo';
import { type GuildCreateInfo, GuildRequest, type OnFail } from './GuildRequest';
import { DealType, type Guild_ReviewType, GuildJobTitle, type GuildNameCard, GuildPowerEnum } from './guildApi';
import { heedGuildNews } from './guildOrder';

/** The one action on a member that is no appointment to a post. */
export const KICK_OUT = 5;

/** A completion, which runs only after a success. */
export type Done<Result = void> = (result: Result) => void;

/** The half of `GuildManager` that knows which guild the player is in, who else is, and what each of them may do. */
export abstract class GuildMembership extends ModuleManagerBase {
  /** Unset until a guild screen has fetched it, and again after leaving. `isInGuild` tells whether there is a guild. */
  guildData: GuildData | undefined;
  ApplyList: GuildApplyMemberInfo[] = [];
  /** Seconds until the player may join or found a guild again. */
  joinCDTime = 0;
  protected readonly req = new GuildRequest();
  private readonly _memberMap = new Map<number, GuildMemberInfo>();
  private _myMemberInfo: GuildMemberInfo | undefined;
  private _askGuildIdArr: number[] = [];

  get guild(): GuildInfo | undefined {
    return this.guildData?.guild;
  }

  get HasGuild(): boolean {
    return this.guildData !== undefined;
  }

  /** Whether the player is the president. */
  get isMyGuild(): boolean {
    return this.guild?.isMyGuild ?? false;
  }

  get MemberList(): GuildMemberInfo[] {
    return [...this._memberMap.values()];
  }

  get myGuildMemberInfo(): GuildMemberInfo | undefined {
    return this._myMemberInfo;
  }

  /** The wait as "hh:mm:ss", without whole days. */
  get CDTime(): string {
    return formatTimespan(this.joinCDTime);
  }

  override __OnEnterGame__(): void {
    const socket = WssManager.Instance;
    heedGuildNews();
    EventMgr.on(EventID.CAUGHT_UP, this.refreshGuild, this);
    socket.onMsg(Wss_NotifyType.T5_JoinGuild, ({ msgData }) => this.onJoined(msgData.guildId), this);
    socket.onMsg(Wss_NotifyType.T6_QuitGuild, this.onLeft, this);
    socket.onMsg(Wss_NotifyType.T8_GuildNameOrFlagUpdate, this.onNameOrFlagChanged, this);
    socket.onMsg(Wss_NotifyType.T9_GuildInfoUpdate, this.onPostChanged, this);
  }

  override __SecondLoop__(): void {
    if (this.joinCDTime > 0) this.joinCDTime--;
  }

  override __CatchUp__({ profileInfo }: StartUpData): void {
    const guildId = Number(profileInfo.find(({ infoType }) => infoType === ProfileType.My_Guild_ID)?.info ?? 0);
    if (guildId === myGuildId()) return;
    if (guildId > 0) this.onJoined(guildId);
    else this.onLeft();
  }

  /** Whether the wait after leaving a guild is over. */
  HasAskJoinGuild(): boolean {
    return this.joinCDTime <= 0;
  }

  /** `HasAskJoinGuild`, which also tells the player how long the wait still is. */
  checkWaitIsOver(): boolean {
    if (!this.HasAskJoinGuild()) TipsUtil.ShowFloat(this.CDTime + tlan('guid_say2'));
    return this.HasAskJoinGuild();
  }

  IsAskedJoinGuild(guildId: number): boolean {
    return this._askGuildIdArr.includes(guildId);
  }

  CheckPowerCanDo(post: GuildJobTitle, power: GuildPowerEnum): boolean {
    return ((CJTable.Instance.Config_guild_member_power_map.get(post)?.power ?? 0) & power) > 0;
  }

  CheckMePower(power: GuildPowerEnum): boolean {
    return this.CheckPowerCanDo(this.guildData?.mePowerId ?? GuildJobTitle.None, power);
  }

  RefreshMyMemberInfo(): void {
    this._myMemberInfo = this._memberMap.get(GameLogic.Modules.User.UserID);
  }

  // Finding, joining and founding

  async req_guildList(page: number, done: Done<GuildInfo[]>, onFail?: OnFail): Promise<void> {
    done(await this.req.req_GuildList(page, onFail));
  }

  async req_findGuildList(text: string, done: Done<GuildInfo[]>): Promise<void> {
    done(await this.req.req_findGuildList(text));
  }

  async req_applyGuildList(done?: Done, onFail?: OnFail): Promise<void> {
    const { guildIds, cdTime } = await this.req.req_applyGuildList(onFail);
    this._askGuildIdArr = guildIds;
    this.joinCDTime = cdTime;
    done?.();
  }

  async AskJoinGuild(guildId: number, done?: Done): Promise<void> {
    const asked = await this.req.req_ApplyJoin(guildId);
    this._askGuildIdArr.push(asked);
    done?.();
  }

  async CancelJoinGuild(guildId: number, done?: Done): Promise<void> {
    await this.req.req_cancelJoin(guildId);
    this._askGuildIdArr = this._askGuildIdArr.filter((asked) => asked !== guildId);
    done?.();
  }

  async req_createGuild(info: GuildCreateInfo, done?: Done): Promise<void> {
    const { deltaItems } = await this.req.req_createGuild(info);
    GameLogic.Modules.Bag.addToBagByStringArr(deltaItems);
    done?.();
  }

  // The player's guild and its settings

  async req_getMyGuildInfo(done?: Done<GuildInfo>, onFail?: OnFail): Promise<void> {
    this.guildData = await this.req.req_guildInfo(onFail);
    done?.(this.guildData.guild);
  }

  /** Also after a change that another officer may have made at the same time: their news may have overtaken the reply. */
  async refreshGuild(): Promise<void> {
    if (!this.guildData) return;
    await this.req_getMyGuildInfo();
    this.takePost(this.guildData?.mePowerId ?? GuildJobTitle.None);
    this.welcomePresident(this.guildData?.presidentInfo);
    EventMgr.emit(EventID.GUILD_MONEY_UPDATE);
    RedPointUtil.Check(RedpointID.RD_Guild);
  }

  async req_modifyFlag(flagId: number, done?: Done, target?: object): Promise<void> {
    this.changeGuild({ flagId: await this.req.req_ModifyFlag(flagId) });
    void this.refreshGuild();
    done?.call(target);
  }

  async req_modifyName(name: string, done?: Done): Promise<void> {
    this.changeGuild({ guildName: await this.req.req_ModifyName(name) });
    void this.refreshGuild();
    done?.();
  }

  async req_changeGuildNotice(notice: string, done?: Done, onFail?: OnFail): Promise<void> {
    await this.req.req_changeGuildNotice(notice, onFail);
    this.changeGuild({ notice });
    done?.();
  }

  async req_applyJoinGuildCondition(
    reviewType: Guild_ReviewType,
    memberLimitLevel: number,
    memberLimitFighting: number,
    done?: Done,
  ): Promise<void> {
    await this.req.req_applyJoinGuildCondition(reviewType, memberLimitLevel, memberLimitFighting);
    this.changeGuild({ reviewType, memberLimitLevel, memberLimitFighting });
    done?.();
  }

  async req_setHomePassword(password: string, done?: Done): Promise<void> {
    if (!this.guild) return;
    await this.req.req_setHomePassword(this.guild.guildId, password);
    this.changeGuild({ password });
    done?.();
  }

  async req_checkHomePassword(guildId: number, password: string, done: Done): Promise<void> {
    await this.req.req_checkHomePassword(guildId, password);
    done();
  }

  async req_quit(done?: Done<ApiReply<'guild.quit'>>): Promise<void> {
    const reply = await this.req.req_quitguild();
    done?.(reply);
  }

  async req_RemoveGuild(done?: Done): Promise<void> {
    await this.req.req_quitGuild();
    done?.();
  }

  // Members and applicants

  async req_memberList(done?: Done, onFail?: OnFail): Promise<void> {
    const members = await this.req.req_memberList(0, onFail);
    this._memberMap.clear();
    for (const member of members) this._memberMap.set(member.userInfo.userId, new GuildMemberInfo(member));
    this.RefreshMyMemberInfo();
    // No push tells of another's joining, so the count that removals lower may be too small by now.
    this.changeGuild({ memberCnt: members.length });
    done?.();
  }

  req_memberUidList(guildId: number): Promise<number[]> {
    return this.req.req_memberUidList(guildId);
  }

  async req_applyList(page: number, done?: Done<number[]>, onFail?: OnFail): Promise<void> {
    const userIds = await this.req.req_ApplyList(page, onFail);
    // Newcomers join the open list, on which those who have been answered stay.
    const listed = this.ApplyList.filter(({ id, isPending }) => isPending === userIds.includes(id));
    const newcomers = userIds.filter((userId) => !listed.some(({ id }) => id === userId));
    this.ApplyList = [...listed, ...newcomers.map((userId) => new GuildApplyMemberInfo(userId))];
    RedPointUtil.ChangeRedDotState(RedDotType.guildApply, 0);
    done?.(userIds);
  }

  /** `count` is how many players the caller expects to be admitted; a function is asked once the answer has come. */
  async req_dealAppy(
    userId: number,
    dealType: DealType,
    count: number | (() => number),
    done?: Done<true>,
    isStillWanted?: IsStillWanted,
  ): Promise<void> {
    await this.req.req_dealAppy(userId, dealType, isStillWanted);
    const dealt = typeof count === 'number' ? count : count();
    if (dealType === DealType.Approved) this.countMembers(dealt);
    done?.(true);
  }

  async req_memberManagement(userId: number, action: GuildJobTitle | typeof KICK_OUT, done?: Done): Promise<void> {
    if (action === KICK_OUT) {
      await this.req.req_kickOut(userId);
      done?.();
      this.countMembers(-1);
      return;
    }
    await this.req.req_modifyPower(userId, action);
    if (action === GuildJobTitle.Chairman) this.nameChairman(userId);
    const member = this._memberMap.get(userId);
    if (member) member.powerId = action;
    EventMgr.emit(EventID.GUILD_MEMBER_CHANGED);
    done?.();
  }

  // The ranking

  async req_rank(done: Done<GuildRankViewReqInfo>, onFail?: OnFail): Promise<void> {
    done(await this.req.req_guildRank(onFail));
  }

  async req_rankinfo(guildIds: readonly number[], done: Done<GuildNameCard[]>): Promise<void> {
    done(await this.req.req_guildRankInfos(guildIds));
  }

  /** A reply may come after the player has left. */
  protected changeGuild(fields: Partial<GuildInfo>): void {
    if (this.guild) Object.assign(this.guild, fields);
  }

  /** Drops all that is known of a guild, so that none of it is taken for the next one's. */
  protected forgetGuild(): void {
    this.guildData = undefined;
    this.ApplyList = [];
    this._memberMap.clear();
    this.RefreshMyMemberInfo();
  }

  /** There is only one, so the player who was it has become a member, whether or not a push says so. */
  private nameChairman(userId: number): void {
    const isDeposed = this.guildData?.mePowerId === GuildJobTitle.Chairman && !UserManager.isMe(userId);
    this.changeGuild({ presidentId: userId });
    if (isDeposed) this.takePost(GuildJobTitle.Member);
  }

  /** Whoever may no longer answer applications could never put out their badge. */
  private takePost(post: GuildJobTitle): void {
    if (this.guildData) this.guildData.mePowerId = post;
    if (this._myMemberInfo) this._myMemberInfo.powerId = post;
    if (this.CheckMePower(GuildPowerEnum.OpenApplyList)) return;
    this.ApplyList = [];
    RedPointUtil.ChangeRedDotState(RedDotType.guildApply, 0);
  }

  private countMembers(change: number): void {
    if (this.guild) this.guild.memberCnt += change;
    EventMgr.emit(EventID.GUILD_MEMBER_CHANGED);
  }

  private onJoined(guildId: number): void {
    setMyGuildId(guildId);
    if (this.guild && this.guild.guildId !== guildId) this.forgetGuild();
    EventMgr.emit(EventID.GUILD_JOIN_NEW, { Params1: guildId });
  }

  private onLeft(): void {
    setMyGuildId(0);
    this.forgetGuild();
    EventMgr.emit(EventID.GUILD_QUIT);
  }

  private onNameOrFlagChanged({ msgData }: WssData<Wss_NotifyType.T8_GuildNameOrFlagUpdate>): void {
    const { guildName, flagId } = msgData;
    if (guildName) this.changeGuild({ guildName });
    if (flagId) this.changeGuild({ flagId });
    EventMgr.emit(EventID.GUILD_INFO_UPDATE, { Params1: msgData });
  }

  private onPostChanged({ msgData: { userId, powerId } }: WssData<Wss_NotifyType.T9_GuildInfoUpdate>): void {
    const isMe = UserManager.isMe(userId);
    if (!powerId || !this.guildData) return;
    if (isMe) this.takePost(powerId);
    if (powerId !== GuildJobTitle.Chairman) return;
    this.nameChairman(userId);
    // The server tells the home's password to the president alone, so an heir's record lacks it.
    if (isMe) void this.refreshGuild();
    else GameLogic.Modules.UserInfoCache.GetUserInfoListByIds([userId], ([heir]) => this.welcomePresident(heir));
  }

  private welcomePresident(president: ShowUserInfo_Data | undefined): void {
    if (!this.guildData) return;
    // Another may have been named while the record was on its way.
    if (president && president.userId === this.guild?.presidentId) this.guildData.presidentInfo = president;
    EventMgr.emit(EventID.GUILD_PWOER_CHANGE);
    EventMgr.emit(EventID.GUILD_MEMBER_CHANGED);
  }
}

function setMyGuildId(guildId: number): void {
  GameLogic.Modules.User.profileInfo?.SetProfile(ProfileType.My_Guild_ID, guildId);
}
