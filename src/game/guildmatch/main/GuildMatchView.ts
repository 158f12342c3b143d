/*
 * Runs the competition's main screen: its buttons open the other screens, and its data is loaded
 * on entering, on guildCompetition news and on ACTIVITY_TOTAL_INIT. Each load asks for the match
 * info, redraws the score card and the board, then asks for the player's own tasks and checks the
 * badges. The child components take their data from GuildMatchManager, not from arguments, so the
 * request has to finish before they are told to draw.
 */
import { EventID } from '@/base/EventID';
import { listen, reloadOnNews } from '@/base/EventMgr';
import { localize } from '@/base/localization';
import { RedPointUtil } from '@/core/redpoint/RedPointUtil';
import { RedDotType } from '@/core/redpoint/redPointApi';
import { TipsUtil } from '@/core/tips/TipsUtil';
import type { ProgressRewardTip } from '@/game/items/ProgressRewardTip';
import { UIManager } from '@/ui/UIManager';
import { UIViewBase } from '@/ui/UIViewBase';
import { ViewType } from '@/ui/ViewType';
import type { SimpleButton } from '@/widgets/SimpleButton';
import { type GuildMatchTaskPanel, NOT_STARTED_TEXT } from '../board/GuildMatchTaskPanel';
import { GuildMatchManager } from '../GuildMatchManager';
import type { GuildMatch_ProgressReward } from './GuildMatch_ProgressReward';

export interface GuildMatchParts {
  readonly rewardProgress: GuildMatch_ProgressReward;
  readonly rewardsTips: ProgressRewardTip;
  readonly taskPanel: GuildMatchTaskPanel;
  readonly ownTaskBtn: SimpleButton;
  readonly rankBtn: SimpleButton;
  readonly rankRewardBtn: SimpleButton;
  readonly specialFlowerBtn: SimpleButton;
  readonly helpBtn: SimpleButton;
}

/** The competition's main screen: the guild's score and boxes, its task board, and the way to the other screens. */
export class GuildMatchView extends UIViewBase<GuildMatchParts, ViewType.GuildMatchView> {
  override OnEnterStart(): void {
    const { ownTaskBtn, rankBtn, rankRewardBtn, specialFlowerBtn, helpBtn, rewardsTips } = this.parts;
    const views = UIManager.Instance;
    ownTaskBtn.RegisterClickFunction(() => views.Open(ViewType.GuildMatchOwnTaskView), this);
    rankBtn.RegisterClickFunction(() => views.Open(ViewType.GuildMatchRankView), this);
    rankRewardBtn.RegisterClickFunction(() => views.Open(ViewType.GuildMatchRankRewardView), this);
    specialFlowerBtn.RegisterClickFunction(openSpecialFlowers, this);
    helpBtn.RegisterClickFunction(
      () => views.Open(ViewType.UINotesView, { params: { id: ViewType.GuildMatchView } }),
      this,
    );
    // The view owns the tip, so it passes the event's two values on to it.
    listen(this, EventID.SHOW_PRO_REWARDONTIP, ({ Params1, Params2 }) => rewardsTips.Show(Params1, Params2));
  }

  override OnEnterDone(): void {
    reloadOnNews(this, this.load, RedDotType.guildCompetition);
    // The calendar, which knows the phase, may come later than the tap.
    listen(this, EventID.ACTIVITY_TOTAL_INIT, this.load);
    // Not awaited, so entering the screen does not wait for the server.
    void this.load();
  }

  private async load(): Promise<void> {
    const match = GuildMatchManager.Instance;
    // `isValid` is read after the await, because the screen may have closed in the meantime and
    // its parts must then be left alone.
    if ((await match.reqMathInfo()) && this.isValid) {
      this.parts.rewardProgress.InitRewards();
      this.parts.taskPanel.updateView();
    }
    // Runs even if the first request gave nothing. It needs no `isValid` test, since it touches
    // the manager and not the view's parts.
    if (await match.req_jingsaiTask()) match.checkBadges();
  }
}

function openSpecialFlowers(): void {
  // Undefined without match data and 0 for an empty list; both lead to the floating text.
  const hasFlowers = GuildMatchManager.Instance.matchData?.specialFlowers.length;
  if (hasFlowers) UIManager.Instance.Open(ViewType.GuildMatchSpecialFlowerView);
  else TipsUtil.ShowFloat(localize(NOT_STARTED_TEXT));
  // Reached in both cases, so a tap is reported even when no dialog opens.
  RedPointUtil.ClickGuildMatch();
}
