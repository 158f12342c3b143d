/*
 * Draws one slot of the team page and keeps it current. The index given at the start leads refresh
 * to the team, and the drawing works from that stored team. Events then redraw the whole slot, its
 * progress or just the partner's card. The tap handlers also read the stored team, so they act on
 * the one last looked up.
 */
import { EventID, type EventPayload } from '@/base/EventID';
import { listen } from '@/base/EventMgr';
import { GameLogic } from '@/core/GameLogic';
import { Component, type Label, type Node, type ProgressBar } from '@/engine';
import type { UserInfo_item } from '@/game/player/cells/UserInfo_item';
import { UIManager } from '@/ui/UIManager';
import { ViewType } from '@/ui/ViewType';
import type { SimpleButton } from '@/widgets/SimpleButton';
import type { UIView_cdn_res } from '@/widgets/UIView_cdn_res';
import type { MultipleTeam_RedPoint } from '../MultipleTeam_RedPoint';
import type { TeamInfo } from '../TeamInfo';
import { housePicture } from '../teamSettings';

export interface MultipleTeam_ProgressItemParts {
  readonly btnClick: SimpleButton;
  readonly houseBg: UIView_cdn_res;
  readonly btnJoin: SimpleButton;
  /** Holds all that only a filled slot shows. */
  readonly constructionNode: Node;
  readonly userInfo: UserInfo_item;
  readonly bar: ProgressBar;
  readonly txtProgress: Label;
  readonly btnDraw: SimpleButton;
  readonly finishNode: Node;
  readonly rp: MultipleTeam_RedPoint;
}

/** An empty slot shows its house at this stage, in grey. */
const FINISHED_STAGE = 5;

/** One slot of the team view: a house on its way up, or an invitation to find a partner. */
export class MultipleTeam_ProgressItem extends Component<MultipleTeam_ProgressItemParts> {
  /** Absent until the teams have arrived. */
  private teamIdx: number | undefined;
  private teamInfo: TeamInfo | undefined;

  override onLoad(): void {
    const { btnClick, btnJoin, btnDraw } = this.parts;
    btnClick.RegisterClickFunction(this.OnShowTeamContest_ClickCallBack, this);
    btnJoin.RegisterClickFunction(this.OnShowTeamJoin_ClickCallBack, this);
    btnDraw.RegisterClickFunction(this.OnDrawReward_ClickCallBack, this);
    // The listeners start before an index is known, so their handlers must cope with a slot that
    // has no team yet.
    listen(this, EventID.MULTIPLETEAM_SCORE_CHANGE, this.OnAddScore_EventCallBack);
    listen(this, EventID.MULTIPLETEAM_TEAMINFO_UPDATE, this.OnRefreshTeamInfo_EventCallBack);
    listen(this, EventID.MULTIPLETEAM_DRAWREWARD_DONE, this.refresh);
    listen(this, EventID.REQUEST_USERINFO_LIST_UPDATE, this.OnRefreshUserInfo_EventCallBack);
  }

  InitProgressInfo(index: number): void {
    this.teamIdx = index;
    this.refresh();
    // The list counts from 0 and the teams from 1, so the slot at index 0 shows team 1.
    this.parts.rp.SetTeamId(index + 1);
  }

  private refresh(): void {
    if (this.teamIdx === undefined || !this.isValid) return;
    // A lookup without a result marks the slot as empty.
    this.teamInfo = GameLogic.Modules.Activity.teams.GetTeamProgressInfo(this.teamIdx + 1);
    this.RefreshBuildInfo();
    this.RefreshProgress(this.teamIdx + 1);
  }

  private RefreshBuildInfo(): void {
    const { constructionNode, btnClick, btnJoin } = this.parts;
    const isFilled = this.teamInfo !== undefined;
    constructionNode.active = isFilled;
    // An empty slot has no turntable to open, so its house takes no taps and the invitation button
    // is shown instead.
    btnClick.SetEnable(isFilled);
    btnJoin.node.active = !isFilled;
  }

  /** A house is finished by its score, whatever is still unclaimed. */
  private RefreshProgress(teamId: number): void {
    const { houseBg, bar, txtProgress, btnDraw, finishNode } = this.parts;
    const team = this.teamInfo;
    houseBg.SetGray(!team);
    // This comes before the check for a team because an empty slot needs a picture too: slot 3
    // without a team loads "activity/multipleteamview/team/3-1-5".
    void houseBg.SetResURL(housePicture('team', teamId, team?.Stage ?? FINISHED_STAGE));
    // The parts below sit in the construction node, which is already hidden for an empty slot, so
    // their old values do no harm.
    if (!team) return;
    // The stage doubles as the index of the next reward: at stage 2 the third row is the goal.
    // Past the last row there is no next reward, and the house is finished.
    const next = team.rewardList[team.Stage];
    for (const { node } of [bar, txtProgress, btnDraw]) node.active = next !== undefined;
    finishNode.active = !next;
    if (!next) return;
    btnDraw.SetGray(!team.hasClaimable);
    // The bar measures the whole score, not the part since the last reward: a score of 30 towards
    // a target of 120 fills a quarter.
    bar.progress = team.Score / next.target_value;
    txtProgress.text = `${team.Score}/${next.target_value}`;
  }

  private OnRefreshTeamInfo_EventCallBack(): void {
    this.refresh();
    // The partner's record may still be on its way; the card is then filled by
    // OnRefreshUserInfo_EventCallBack.
    if (this.teamInfo?.userInfo) this.parts.userInfo.SetData(this.teamInfo.userInfo);
  }

  private OnRefreshUserInfo_EventCallBack({ Params1 }: EventPayload<EventID.REQUEST_USERINFO_LIST_UPDATE>): void {
    // The event brings a batch of players, so the slot picks out its own partner. An empty slot
    // matches nobody.
    const partner = Params1.find(({ userId }) => userId === this.teamInfo?.info.friendId);
    if (partner) this.parts.userInfo.SetData(partner);
  }

  private OnAddScore_EventCallBack({ Params1 }: EventPayload<EventID.MULTIPLETEAM_SCORE_CHANGE>): void {
    // The team is not looked up again here, so the new score shows only if it was written into the
    // TeamInfo this slot already holds.
    if (Params1 === this.teamInfo?.info.friendId) this.RefreshProgress(this.teamInfo.info.teamId);
  }

  private OnShowTeamContest_ClickCallBack(): void {
    if (this.teamInfo) UIManager.Instance.Open(ViewType.MultipleTeamLotteryView, { params: this.teamInfo });
  }

  private OnShowTeamJoin_ClickCallBack(): void {
    UIManager.Instance.openView(ViewType.MultipleTeamJoinView);
  }

  private OnDrawReward_ClickCallBack(): void {
    if (this.teamInfo) GameLogic.Modules.Activity.teams.claimBuildRewards(this.teamInfo);
  }
}
