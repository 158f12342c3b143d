/*
 * Shows the team slots, the super reward and the time left. Opening sends a request, and
 * AllSettleDone draws the whole page once the reply and the opening are both done. The same method
 * runs again after a reload, so its steps must bear repeating. The data stays in the shared teams
 * module and is read afresh at each drawing.
 */
import { EventID } from '@/base/EventID';
import { listen, reloadOnNews } from '@/base/EventMgr';
import { GameLogic } from '@/core/GameLogic';
import { Global_Const } from '@/core/Global_Const';
import { RedDotType } from '@/core/redpoint/redPointApi';
import { Function_ID } from '@/core/unlock/Function_ID';
import type { Label, Node, VirtualList } from '@/engine';
import type { Prop_TotalItem } from '@/game/items/Prop_TotalItem';
import type { PropResItem } from '@/game/items/PropResItem';
import { PropUtil } from '@/game/items/PropUtil';
import { UIViewBase } from '@/ui/UIViewBase';
import type { ViewType } from '@/ui/ViewType';
import type { SimpleButton } from '@/widgets/SimpleButton';
import { timeLeftText } from '../../timeLeftText';
import { spinCost } from '../teamSettings';
import type { MultipleTeam_ProgressItem } from './MultipleTeam_ProgressItem';

export interface SuperRewardCell {
  readonly node: Node;
  readonly item: Prop_TotalItem;
  readonly mask: Node;
}

export interface MultipleTeamViewParts {
  readonly txtTime: Label;
  readonly rewardList: VirtualList<SuperRewardCell>;
  readonly propResItem: PropResItem;
  readonly btnDraw: SimpleButton;
  readonly progressList: readonly MultipleTeam_ProgressItem[];
}

/** The four houses, and the super reward for finishing them all. */
export class MultipleTeamView extends UIViewBase<MultipleTeamViewParts, ViewType.MultipleTeamView> {
  private readonly teams = GameLogic.Modules.Activity.teams;

  private get isClaimed(): boolean {
    // Missing data counts as unclaimed, so a caller that needs the data must test for it as well,
    // as refreshClaimButton does.
    return this.teams.MultipleTeamViewData?.bigGift === 1;
  }

  override OnEnterStart(): void {
    // Two steps are awaited: the reply reports the first, the end of the opening the second.
    this.OnP(2);
    void this.teams.req_MultipleTeam_Init(() => this.ReP(1), this.FailP);
    this.parts.btnDraw.RegisterClickFunction(this.claimSuperReward, this);
    listen(this, EventID.MULTIPLETEAM_DRAWREWARD_DONE, this.refreshClaimButton);
    // A reload can be answered after the view has closed, and then nothing may be drawn.
    const follow = () => this.isValid && this.AllSettleDone();
    reloadOnNews(this, () => this.teams.req_MultipleTeam_Init(follow), RedDotType.teamUp);
  }

  override OnEnterDone(): void {
    this.ReP(2);
  }

  override AllSettleDone(): void {
    super.AllSettleDone();
    const { propResItem, progressList, txtTime } = this.parts;
    propResItem.SetPropItem(spinCost().itemId);
    for (const [index, slot] of progressList.entries()) slot.InitProgressInfo(index);
    this.showSuperReward();
    // Partner records are asked for after the slots have taken their teams, since a slot
    // recognises an arriving record by the friendId of its team.
    this.teams.MultipleTeamViewData?.LoadUserInfo();
    txtTime.text = timeLeftText(GameLogic.Modules.Activity.GetActivityTime(Function_ID.MultipleTeam_2102));
  }

  private showSuperReward(): void {
    const reward = GameLogic.Modules.Global.getNeirong2ByIdKey(Global_Const.MultipleTeam_SuperReward);
    this.parts.rewardList.show(PropUtil.GetPropCount_ByString_Total(reward), ({ item, mask }, amount) => {
      item.SetPropCount_model(amount);
      // The super reward is claimed as a whole, so its cells are veiled together.
      mask.active = this.isClaimed;
    });
    this.refreshClaimButton();
  }

  private refreshClaimButton(): void {
    this.parts.btnDraw.node.active = !!this.teams.MultipleTeamViewData?.IsBuildDone && !this.isClaimed;
  }

  private claimSuperReward(): void {
    // showSuperReward ends by refreshing the button, so one call veils the items and removes the
    // button.
    void this.teams.req_MultipleTeam_BigGift_DrawReward(() => this.isValid && this.showSuperReward());
  }
}
