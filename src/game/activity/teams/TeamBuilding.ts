/*
 * Holds the state of team building and sends its requests. The state has two parts, the teams and
 * the lists of people to team up with, each absent until first fetched. A request waits for its
 * reply and stops if there is none; otherwise it updates the state before any callback or event
 * reports the change, so listeners find the new values. Changes that can affect rewards or
 * applicants also lead to a check of the red dot.
 */
import { EventID } from '@/base/EventID';
import { EventMgr } from '@/base/EventMgr';
import { GameLogic } from '@/core/GameLogic';
import { RedPointUtil } from '@/core/redpoint/RedPointUtil';
import { RedDotType } from '@/core/redpoint/redPointApi';
import { PropUtil } from '@/game/items/PropUtil';
import type { NotifyMap } from '@/net/ApiMap';
import { CallOrder } from '@/net/CallOrder';
import { NetApi } from '@/net/NetApi';
import type { Wss_NotifyType } from '@/net/socket/WssEnums';
import type { ActivityRequest } from '../ActivityRequest';
import { ApplyDataView, PeopleList } from './ApplyDataView';
import { MultipleTeamViewData } from './MultipleTeamViewData';
import type { TeamInfo } from './TeamInfo';
import { JoinStatus, type NewTeam, type SpinResult, TeamAnswer } from './teamsApi';

/** What a check of the red dot looks at. Each check overwrites what the other kind found. */
export enum TeamCheck {
  Rewards = 1,
  Applicants = 2,
}

/** The activity module's share of team building. A request that fails changes nothing and does not call `done`. */
export class TeamBuilding {
  private multipleTeamViewDt: MultipleTeamViewData | undefined;
  private applyViewDt: ApplyDataView | undefined;

  constructor(private readonly request: ActivityRequest) {}

  /** Absent before the first opening of the team view. */
  get MultipleTeamViewData(): MultipleTeamViewData | undefined {
    return this.multipleTeamViewDt;
  }

  /** Absent before the first opening of the join view. */
  get ApplyViewData(): ApplyDataView | undefined {
    return this.applyViewDt;
  }

  /**
   * Empty both when nobody has applied and when the applicants were never fetched.
   */
  private get applicantIds(): number[] {
    return this.applyViewDt?.GetUserInfoList(PeopleList.Applicants)?.map(({ userId }) => userId) ?? [];
  }

  GetTeamProgressInfo(teamId: number): TeamInfo | undefined {
    return this.multipleTeamViewDt?.teamInSlot(teamId);
  }

  CheckTeamRedPoint(type = TeamCheck.Rewards): void {
    const teams = this.multipleTeamViewDt;
    // Either ground is enough: a bigGift of 0, or one team with something to claim. Without team
    // data both are false, since undefined is not 0.
    const hasRewards = teams?.bigGift === 0 || !!teams?.teamInfoList.some(({ hasClaimable }) => hasClaimable);
    const isLit = type === TeamCheck.Rewards ? hasRewards : this.applicantIds.length > 0;
    RedPointUtil.followList(RedDotType.teamUp, isLit);
  }

  async req_MultipleTeam_Init(done?: () => void, failed?: () => void): Promise<void> {
    const reply = await this.request.req_MultipleTeam_Init();
    if (!reply) return failed?.();
    this.multipleTeamViewDt = new MultipleTeamViewData(reply, this.multipleTeamViewDt);
    done?.();
  }

  // Finding partners

  async req_MultipleTeam_JoinListInit(done: () => void, failed: () => void): Promise<void> {
    const reply = await this.request.req_MultipleTeam_FriendListInit();
    if (!reply) return failed();
    // The former data goes along because this reply brings friends and guild members but no
    // applicants, who would otherwise be lost.
    this.applyViewDt = new ApplyDataView(reply, this.applyViewDt);
    done();
  }

  async req_MultipleTeam_ApplyListInit(done: () => void): Promise<void> {
    const reply = await this.request.req_MultipleTeam_ApplyListInit();
    if (!reply) return;
    // Needs the data from req_MultipleTeam_JoinListInit; without it there is nowhere to keep the
    // applicants.
    this.applyViewDt?.AddApplyList(reply.appliedList);
    RedPointUtil.noteFetched(RedDotType.teamUp);
    done();
  }

  async req_MultipleTeam_JoinFriend(userId: number, state = TeamAnswer.Yes, done?: () => void): Promise<void> {
    if (!(await this.request.req_MultipleTeam_JoinFriend(userId, state))) return;
    this.applyViewDt?.UpdateFriendJoinState(
      userId,
      state === TeamAnswer.Yes ? JoinStatus.Invited : JoinStatus.Invitable,
    );
    done?.();
  }

  async req_MultipleTeam_Apply(userId: number, state = TeamAnswer.Yes): Promise<void> {
    const reply = await this.request.req_MultipleTeam_Apply(userId, state);
    if (!reply) return;
    const { newTeam, friendInfo } = reply;
    // A team is added only if the reply has both the team and the partner; the applicant leaves
    // the lists either way.
    this.onAnswered([userId], state, newTeam && friendInfo ? [{ newTeam, friendInfo }] : []);
  }

  async req_MultipleTeam_ApplyOneKey(state = TeamAnswer.Yes): Promise<void> {
    const reply = await this.request.req_MultipleTeam_ApplyOneKey(state);
    // One answer covers all applicants, so everybody on the list is taken off, including those
    // with whom no team was formed.
    if (reply) this.onAnswered(this.applicantIds, state, reply.newTeams);
  }

  private onAnswered(userIds: readonly number[], state: TeamAnswer, newTeams: readonly NewTeam[]): void {
    // A refusal forms no team, so the teams and their listeners are left alone.
    if (state === TeamAnswer.Yes) {
      this.multipleTeamViewDt?.AddTeamInfoList(newTeams);
      EventMgr.emit(EventID.MULTIPLETEAM_TEAMINFO_UPDATE);
    }
    // Has to come before the check below, which counts the applicants who are left.
    this.applyViewDt?.UpdateApplyList(userIds);
    // At TEAM_LIMIT teams, friends and guild members become NotInvitable. The new teams must have
    // been added above for isFull to count them.
    if (this.multipleTeamViewDt?.isFull) this.applyViewDt?.UpdateAllJoinState();
    this.CheckTeamRedPoint(TeamCheck.Applicants);
    EventMgr.emit(EventID.MULTIPLETEAM_APPLYLIST_UPDATE);
  }

  // The turntable

  async req_MultipleTeam_LotteryInit(friendId: number): Promise<TeamInfo | undefined> {
    const reply = await this.request.req_MultipleTeam_LotteryInit(friendId);
    if (!reply) return undefined;
    // Looked up after the wait, as the team data may have been replaced meanwhile. The result is
    // also undefined when no team has this partner.
    const team = this.multipleTeamViewDt?.teamWith(friendId);
    team?.SetLotteryData(reply.teamDetail);
    return team;
  }

  async req_MultipleTeam_Lottery(friendId: number, ratio: number): Promise<SpinResult | undefined> {
    const reply = await this.request.req_MultipleTeam_Lottery(friendId, ratio);
    if (!reply) return undefined;
    // Applied before the red dot is checked, because the added score can reach a new target and
    // make a reward claimable.
    this.multipleTeamViewDt?.SetTeamLotteryInfo(friendId, reply);
    GameLogic.Modules.Bag.addToBagByStringArr(reply.deltaItems);
    this.CheckTeamRedPoint();
    EventMgr.emit(EventID.MULTIPLETEAM_TEAMINFO_UPDATE);
    return reply;
  }

  /** Gives the item string of the gift that was sent. */
  async req_MultipleTeam_SendGift_Friend(friendId: number, index: number): Promise<string | undefined> {
    const reply = await this.request.req_MultipleTeam_SendGift_Friend(friendId, index);
    // Or a wheel that is still turning for another team would offer the same gift again when it stops.
    if (reply) this.multipleTeamViewDt?.teamWith(friendId)?.SetLotteryData({ friendDord: [] });
    return reply?.reward;
  }

  OnRefreshTeamScore_EventCallBack({ friendId, teamScore }: NotifyMap[Wss_NotifyType.T16_AddTeamScore]): void {
    // Noted before the return below, so it happens even while no teams are loaded here.
    CallOrder.about(NetApi.MultipleTeam_Init).noteChange();
    if (!this.multipleTeamViewDt) return;
    // The score is an amount to add, not a total: a friendScore of 40 and a notice of 15 give 55.
    this.multipleTeamViewDt.AddTeamScore(friendId, teamScore);
    EventMgr.emit(EventID.MULTIPLETEAM_SCORE_CHANGE, { Params1: friendId });
  }

  // Rewards

  /** Claims all that a team has reached. */
  claimBuildRewards(team: TeamInfo, done?: () => void): void {
    // The slot is kept for the reply, so the result goes to the team that the current data has
    // there.
    const { teamId } = team.info;
    const rowIds = team.BuildProgressDoneByNotDrawRewardList.map(({ id }) => id);
    // With nothing to claim, no request is sent and `done` is not called.
    if (rowIds.length === 0) return;
    void GameLogic.Modules.ProgressReward.req_BatchCommonProgressReward(rowIds, ({ rewardIds }) => {
      // Stored before the red dot is checked, or the rewards just claimed would still count as
      // claimable.
      this.multipleTeamViewDt?.SetTeamRewardDraw(teamId, rewardIds);
      done?.();
      this.CheckTeamRedPoint();
      EventMgr.emit(EventID.MULTIPLETEAM_DRAWREWARD_DONE);
    });
  }

  async req_MultipleTeam_BigGift_DrawReward(done: () => void): Promise<void> {
    const reply = await this.request.req_MultipleTeam_BigGift_DrawReward();
    if (!reply) return;
    // Set before the check below, which lights the dot while this is 0.
    if (this.multipleTeamViewDt) this.multipleTeamViewDt.bigGift = 1;
    PropUtil.ShowRewardPanel_AddBag(reply.deltaItems);
    this.CheckTeamRedPoint();
    done();
  }
}
