import { GameLogic } from '@/core/GameLogic';
import { GuildInfo } from '@/game/guild/GuildInfo';
import { ShowUserInfo_Data } from '@/game/player/ShowUserInfo_Data';
import type { ApiArgs, ApiName, ApiReply } from '@/net/ApiMap';
import type { NetFailure } from '@/net/http/RequestRecord';
import { NetApi } from '@/net/NetApi';
import { isUnanswered, NetRequestBase, type Subject } from '@/net/NetRequestBase';
import type { Wss_RelayReq } from '@/net/socket/WssEnums';
import type { JoinUserRecord } from '../charactersApi';
import type { HomeCmd } from './HomePresence';
import { HomeUserPosition, JoinListKind } from './HomeUserPosition';
import { VisitInfo } from './VisitInfo';

/** The other players on a join list. */
function positions(records: readonly JoinUserRecord[] = [], kind: JoinListKind): HomeUserPosition[] {
  return records
    .filter(({ userId }) => userId !== GameLogic.Modules.User.UserID)
    .map((record) => new HomeUserPosition().SetJsonWithType(record, kind));
}

/**
 * The calls about homes and visits. Actions settle only on success; after a failure a question yields nothing. What is
 * asked for because of a push or another class's action is asked anew, even if an answer is on its way.
 */
export class HomeRequest extends NetRequestBase {
  protected override readonly subjects: readonly Subject[] = [
    // Each takes the player to another home.
    {
      alone: [
        NetApi.Game_Visit,
        NetApi.Game_leaveHome,
        NetApi.Game_enterGuildHome,
        NetApi.Game_visitGuildHome,
        NetApi.Game_leaveGuildHome,
      ],
      changes: [NetApi.Game_homeJoinUsers],
      isFree: true,
    },
    { inTurn: [NetApi.Gane_homeDeleteVisitList], changes: [NetApi.Game_homeTotalVisitList] },
    { inTurn: [NetApi.Game_homeVisitSwitch], changes: [] },
    { inTurn: [NetApi.Game_goodLikeUser], changes: [] },
    { inTurn: [NetApi.Game_stepUser], changes: [] },
    // Each field by itself, as the player may go home right after the last.
    { inTurn: [NetApi.Game_stealFlower], perTarget: 2, changes: [] },
  ];

  /** Leaves the home into which the server may have let the player without their hearing of it. */
  turnBack: (() => Promise<unknown>) | undefined;
  private wayBack: Promise<unknown> | undefined;
  private likedUnheard: number | undefined;

  async req_visit(hostId: number) {
    const turnBack = () => this.promiseSend(NetApi.Game_leaveHome, [hostId], true);
    const reply = await this.setOut(NetApi.Game_Visit, [hostId], turnBack);
    return {
      showUser: new ShowUserInfo_Data(reply),
      joinUsers: positions(reply.joinUsers, JoinListKind.Person),
      mapAction: new VisitInfo(reply),
    };
  }

  req_leavevisit(hostId: number) {
    return this.succeed(NetApi.Game_leaveHome, hostId);
  }

  async req_enterGuildHome(guildId: number) {
    const turnBack = () => this.promiseSend(NetApi.Game_leaveGuildHome, [guildId], true);
    const { joinUsers, guildHome } = await this.setOut(NetApi.Game_enterGuildHome, [], turnBack);
    return { joinUsers: positions(joinUsers, JoinListKind.Guild), guildDeco: guildHome.decorate };
  }

  async req_visitGuildHome(guildId: number) {
    const turnBack = () => this.promiseSend(NetApi.Game_leaveGuildHome, [guildId], true);
    const { guildInfo, joinUsers, guildHome } = await this.setOut(NetApi.Game_visitGuildHome, [guildId], turnBack);
    return {
      guild: new GuildInfo(guildInfo),
      joinUsers: positions(joinUsers, JoinListKind.Guild),
      guildDeco: guildHome.decorate,
    };
  }

  req_leaveGuildHome(guildId: number) {
    return this.succeed(NetApi.Game_leaveGuildHome, guildId);
  }

  /** Who sets out again and again shares the answer. */
  async req_homeJoinUsers(homeId: number, isSettingOut = false): Promise<HomeUserPosition[] | undefined> {
    const args = [NetApi.Game_homeJoinUsers, homeId] as const;
    const reply = await (isSettingOut ? this.sendShared(...args) : this.sendAnew(...args));
    return reply && positions(reply.joinUsers, JoinListKind.Person);
  }

  req_homeTotalVisitList() {
    return this.sendAnew(NetApi.Game_homeTotalVisitList);
  }

  req_homeVisitSwitch(value: number) {
    return this.succeed(NetApi.Game_homeVisitSwitch, value);
  }

  req_homeDeleteVisitList() {
    return this.succeed(NetApi.Gane_homeDeleteVisitList);
  }

  /** No question tells whether a like without an answer was given. If it was, the next one is refused. */
  req_goodLikeByUser(hostId: number): Promise<void> {
    return new Promise((resolve) => {
      const onError = (failure: NetFailure) => {
        if (failure.code !== undefined && this.likedUnheard === hostId) resolve();
        else if (isUnanswered(failure) && !failure.isUnsent) this.likedUnheard = hostId;
      };
      this.sendRequest(NetApi.Game_goodLikeUser, [hostId], () => resolve(), onError);
    });
  }

  req_stepByUser(hostId: number) {
    return this.succeed(NetApi.Game_stepUser, hostId);
  }

  req_GoodLikeReward() {
    return this.sendAnew(NetApi.Game_GoodLikeReward);
  }

  /** Rejects with the failure, which may carry the host's current plants. */
  req_stealFriendFlower(hostId: number, fieldId: number): Promise<ApiReply<typeof NetApi.Game_stealFlower>> {
    return new Promise((resolve, reject) =>
      this.sendRequest(NetApi.Game_stealFlower, [hostId, fieldId], resolve, reject),
    );
  }

  req_Relay(type: Wss_RelayReq, cmd: HomeCmd, groupId: number, data: string): void {
    this.sendRelay(type, cmd, [groupId, data]);
  }

  /** No tap has caused the way back, so one that sets out anew waits for it and is not ignored. */
  goBack(): void {
    this.wayBack = this.turnBack?.();
  }

  private async setOut<A extends ApiName>(
    api: A,
    args: ApiArgs<A>,
    turnBack: () => Promise<unknown>,
  ): Promise<ApiReply<A>> {
    await this.wayBack;
    const onError = (failure: NetFailure) => {
      if (isUnanswered(failure)) this.turnBack = turnBack;
    };
    return new Promise((resolve) => this.sendRequest(api, args, resolve, onError));
  }
}
