import { EventID, type EventPayload } from '@/base/EventID';
import { listen } from '@/base/EventMgr';
import { StringUtil } from '@/base/StringUtil';
import { tlan } from '@/config/tlan';
import { GameLogic } from '@/core/GameLogic';
import { Global_Const } from '@/core/Global_Const';
import type { Label, Node, ProgressBar, VirtualList } from '@/engine';
import type { Prop_TotalItem } from '@/game/items/Prop_TotalItem';
import type { PropResItem } from '@/game/items/PropResItem';
import { PropUtil } from '@/game/items/PropUtil';
import type { UserInfo_item } from '@/game/player/cells/UserInfo_item';
import { FloatLabelManager } from '@/ui/tips/FloatLabelManager';
import { UIManager } from '@/ui/UIManager';
import { UIViewBase } from '@/ui/UIViewBase';
import { ViewType } from '@/ui/ViewType';
import type { SimpleButton } from '@/widgets/SimpleButton';
import { showEach } from '@/widgets/showEach';
import type { UIView_cdn_res } from '@/widgets/UIView_cdn_res';
import type { TeamInfo } from '../TeamInfo';
import { housePicture, spinCost } from '../teamSettings';
import { TEAM_LIMIT } from '../teamsApi';
import type { Lottery_ProgressRewardItem } from './Lottery_ProgressRewardItem';
import type { Lottery_ProgressRewardTip } from './Lottery_ProgressRewardTip';
import type { Lottery_Turntable } from './Lottery_Turntable';
import type { Lottery_UserInfoItem } from './Lottery_UserInfoItem';

declare module '@/ui/ViewType' {
  interface ViewParams {
    /** The team to begin with. */
    [ViewType.MultipleTeamLotteryView]: TeamInfo | undefined;
  }
}

export interface LotteryViewParts {
  readonly house: UIView_cdn_res;
  readonly myUser: UserInfo_item;
  readonly friendUser: UserInfo_item;
  readonly friendList: VirtualList<Lottery_UserInfoItem>;
  readonly myScore: Label;
  readonly firendScore: Label;
  readonly rewardListContent: Node;
  /** Three cells, for a window on the five build rewards. */
  readonly rewardList: readonly Lottery_ProgressRewardItem[];
  /** The picture of each build reward. */
  readonly rewardIconList: readonly string[];
  readonly bar: ProgressBar;
  readonly txtProgress: Label;
  readonly btnRatio: SimpleButton;
  /** The glow of a free spin, and of the highest multipliers. */
  readonly freeNode: Node;
  readonly txtFreeNode: Node;
  readonly btnStart: SimpleButton;
  readonly consumeItem: Prop_TotalItem;
  readonly propResItem: PropResItem;
  readonly turntableContent: Node;
  readonly turntable: Lottery_Turntable;
  readonly doneNode: Node;
  readonly tipNode: Lottery_ProgressRewardTip;
}

/** The wheel's cells, by the index of the multiplier. */
const CELL_SETTINGS = [
  Global_Const.MultipleTeam_Ratio_Reward01,
  Global_Const.MultipleTeam_Ratio_Reward02,
  Global_Const.MultipleTeam_Ratio_Reward03,
  Global_Const.MultipleTeam_Ratio_Reward04,
  Global_Const.MultipleTeam_Ratio_Reward05,
];
const GLOWS_ABOVE_RATIO = 10;
const LAST_REWARD = 4;

const settingText = (key: string) => GameLogic.Modules.Global.getNeirong2ByIdKey(key);

/** The rewards to show: the one claimed last, the next and the final one. The bar runs to the one after the next. */
function rewardWindow(claimed: number): { readonly shown: readonly number[]; readonly barEnd: number } {
  const first = Math.min(Math.max(claimed - 1, 0), LAST_REWARD - 2);
  return { shown: [first, first + 1, LAST_REWARD], barEnd: first + 2 };
}

/** One team's house and the wheel that builds it. Build rewards are claimed without a tap. */
export class MultipleTeamLotteryView extends UIViewBase<LotteryViewParts, ViewType.MultipleTeamLotteryView> {
  private readonly teams = GameLogic.Modules.Activity.teams;
  private readonly ratioList = settingText(Global_Const.MultipleTeam_Ratio).split('#').map(Number);
  private readonly dropIds = StringUtil.stringToArray(settingText(Global_Const.MultipleTeam_Drop));
  private readonly pc = spinCost();
  private dropCfg: readonly string[] = [];
  /** The slot asked for last. */
  private teamId = 1;
  /** Absent until the first team has loaded. */
  private teamInfo: TeamInfo | undefined;
  /** An index of `ratioList`. */
  private ratio = 0;
  /** From the reply to a spin until the wheel stops. */
  private isTurning = false;

  private get multiplier(): number {
    return this.ratioList[this.ratio] ?? 1;
  }

  override OnEnterStart(): void {
    const { btnRatio, btnStart, tipNode } = this.parts;
    this.teamId = this.GetParam()?.info.teamId ?? this.teamId;
    btnRatio.RegisterClickFunction(this.OnSelectRatio_ClickCallBack, this);
    btnStart.RegisterClickFunction(this.OnLottery_ClickCallBack, this);
    listen(this, EventID.MULTIPLETEAM_SCORE_CHANGE, this.OnAddScore_EventCallBack);
    listen(this, EventID.MULTIPLETEAM_LOTTERYREWARDTIP, ({ Params1, Params2 }) => tipNode.ShowTip(Params1, Params2));
    listen(this, EventID.MULTIPLETEAM_AUTO_DRAWREWARD, this.OnAutoDrawProgressReward_EventCallBack);
    listen(this, EventID.CAUGHT_UP, this.follow);
  }

  override OnEnterDone(): void {
    const { friendList, propResItem } = this.parts;
    friendList.onRender = (cell, index) => cell.InitUserInfo(index + 1);
    friendList.onSelect = (_cell, index) => this.SetCellSelect(index + 1);
    friendList.count = TEAM_LIMIT;
    friendList.selectedIndex = this.teamId - 1;
    propResItem.SetPropItem(this.pc.itemId);
  }

  // Choosing a team

  private SetCellSelect(teamId: number): void {
    const team = this.teams.GetTeamProgressInfo(teamId);
    if (team) {
      void this.req_LotteryInit(team);
      return;
    }
    this.selectShownTeam();
    UIManager.Instance.openView(ViewType.MultipleTeamJoinView);
  }

  /** A slot that is selected takes no tap, so one that led to no team must not stay so. */
  private selectShownTeam(): void {
    this.parts.friendList.selectedIndices = this.teamInfo ? [this.teamInfo.info.teamId - 1] : [];
  }

  private async req_LotteryInit({ info: { teamId, friendId } }: TeamInfo): Promise<void> {
    this.teamId = teamId;
    const team = await this.teams.req_MultipleTeam_LotteryInit(friendId);
    if (!this.isValid || teamId !== this.teamId) return;
    this.teamInfo = team ?? this.teamInfo;
    this.selectShownTeam();
    if (!team) return;
    this.ratio = team.isFree ? Math.max(0, this.ratioList.indexOf(team.ratio ?? 0)) : 0;
    this.InitLotteryUserInfo(team);
    this.RefreshScore(team);
    this.RefreshRatioInfo();
    this.RefreshBuildDoneState(team);
    this.SetFreeState(team.isFree);
  }

  /** Keeps the chosen multiplier. The server would refuse to tell of a team that has ended with its week. */
  private async follow(): Promise<void> {
    const shown = this.teamInfo;
    if (!shown) return this.SetCellSelect(this.teamId);
    await this.teams.req_MultipleTeam_Init();
    if (!this.isValid || this.teams.GetTeamProgressInfo(shown.info.teamId) !== shown) return;
    const team = await this.teams.req_MultipleTeam_LotteryInit(shown.info.friendId);
    if (this.isValid && team && team === this.teamInfo && !this.isTurning) this.onWheelStopped();
  }

  // Drawing

  private InitLotteryUserInfo({ userInfo }: TeamInfo): void {
    const { friendUser, myUser } = this.parts;
    if (userInfo) friendUser.SetData(userInfo);
    this.teams.MultipleTeamViewData?.GetMyUserInfo((me) => this.isValid && myUser.SetData(me));
  }

  private RefreshScore({ info }: TeamInfo): void {
    this.parts.myScore.text = info.score;
    this.parts.firendScore.text = info.friendScore;
  }

  /** Also for a complete team, whose house would otherwise be that of the team shown before. */
  private RefreshBuildDoneState(team: TeamInfo): void {
    this.SetDoneState(team.IsDone);
    this.RefreshProgress(team);
    if (!team.IsDone) this.CheckAwitFunc(team);
  }

  private SetDoneState(isDone: boolean): void {
    const { turntableContent, rewardListContent, doneNode } = this.parts;
    turntableContent.active = !isDone;
    rewardListContent.active = !isDone;
    doneNode.active = isDone;
  }

  private SetFreeState(isFree = false): void {
    const { freeNode, txtFreeNode, consumeItem } = this.parts;
    freeNode.active = isFree;
    txtFreeNode.active = isFree;
    consumeItem.node.active = !isFree;
  }

  private RefreshRatioInfo(): void {
    const { btnRatio, btnStart, consumeItem, turntable } = this.parts;
    const cells = this.ratio < this.dropIds.length ? CELL_SETTINGS[this.ratio] : undefined;
    if (cells) this.dropCfg = StringUtil.stringToArray(settingText(cells));
    btnRatio.SetLabal(`X${this.multiplier}`);
    consumeItem.SetPropCount_model(this.pc);
    turntable.InitTurntableList(this.dropCfg);
    btnStart.SetLabal(String(this.pc.count * this.multiplier));
  }

  private RefreshProgress({ info: { teamId, hasReward }, rewardList: rows, Score, Stage }: TeamInfo): void {
    const { rewardList, rewardIconList, bar, house, txtProgress } = this.parts;
    const { shown, barEnd } = rewardWindow(hasReward.length);
    const rewards = shown.map((index) => rows[index] && { row: rows[index], icon: rewardIconList[index] });
    showEach(rewardList, rewards, (cell, { row, icon }) => {
      cell.InitRewardInfo(row, hasReward);
      if (icon) cell.SetSprite(icon);
    });
    bar.progress = Score / (rows[barEnd]?.target_value ?? Infinity);
    void house.SetResURL(housePicture('lottery', teamId, Stage));
    txtProgress.text = `已领取${hasReward.length}/${rows.length}`;
  }

  // Spinning

  private OnSelectRatio_ClickCallBack(): void {
    if (this.isTurning || !this.teamInfo) return;
    if (this.teamInfo.isFree) {
      FloatLabelManager.Instance.ShowTip(tlan('team_bee'));
      return;
    }
    this.chooseRatio((this.ratio + 1) % this.ratioList.length);
  }

  private chooseRatio(ratio: number): void {
    this.ratio = ratio;
    this.RefreshRatioInfo();
    this.parts.freeNode.active = this.multiplier > GLOWS_ABOVE_RATIO;
  }

  private OnLottery_ClickCallBack(): void {
    const team = this.teamInfo;
    if (this.isTurning || !team) return;
    // Only the base cost: the server refuses a multiple that the player cannot pay.
    const canSpin = team.isFree || GameLogic.Modules.Bag.checkIsEnough(this.pc.itemId, this.pc.count);
    if (canSpin) void this.spin(team);
    else PropUtil.ShowPropTip(this.pc);
  }

  private async spin(team: TeamInfo): Promise<void> {
    const { ratio, dropCfg: cells } = this;
    const result = await this.teams.req_MultipleTeam_Lottery(team.info.friendId, this.multiplier);
    if (!this.isValid || !result) return;
    this.isTurning = true;
    const won = PropUtil.GetPropCount_ByString(result.drom);
    this.parts.propResItem.Withhold(won?.itemId === this.pc.itemId ? won.count : 0);
    // The player may have gone on to another multiplier, whose wheel has other cells.
    if (team === this.teamInfo && ratio !== this.ratio) this.chooseRatio(ratio);
    const index = cells.indexOf(result.drom);
    if (index < 0) this.onWheelStopped();
    else this.parts.turntable.TurnTo(index, () => this.onWheelStopped());
  }

  /** By now another team may be shown. */
  private onWheelStopped(): void {
    const team = this.teamInfo;
    this.isTurning = false;
    this.parts.propResItem.Withhold(0);
    if (!team) return;
    this.RefreshScore(team);
    this.RefreshProgress(team);
    this.CheckAwitFunc(team);
    this.SetFreeState(team.isFree);
  }

  // What follows from a score

  /** A gift for the partner comes first; its view then asks for the claim. */
  private CheckAwitFunc(teamInfo: TeamInfo): void {
    if (teamInfo.friendReward.length === 0) this.OnAutoDrawProgressReward_EventCallBack();
    else UIManager.Instance.Open(ViewType.MultipleTeamFriendGiftView, { params: { teamInfo } });
  }

  private OnAutoDrawProgressReward_EventCallBack(): void {
    const team = this.teamInfo;
    if (!team) return;
    this.teams.claimBuildRewards(team, () => {
      if (!this.isValid || team !== this.teamInfo) return;
      this.SetDoneState(team.IsDone);
      this.RefreshProgress(team);
      // The partner may have reached another target meanwhile.
      if (!this.isTurning) this.OnAutoDrawProgressReward_EventCallBack();
    });
  }

  private OnAddScore_EventCallBack({ Params1 }: EventPayload<EventID.MULTIPLETEAM_SCORE_CHANGE>): void {
    if (Params1 === this.teamInfo?.info.friendId && !this.isTurning) this.showNewScore();
  }

  private showNewScore(): void {
    const team = this.teamInfo;
    if (!team) return;
    this.RefreshScore(team);
    if (team.IsDone) return;
    this.RefreshProgress(team);
    this.OnAutoDrawProgressReward_EventCallBack();
  }
}
