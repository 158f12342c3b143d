/*
 * Shows how far today's goodwill has come, who contributed, and the button for claiming the gift.
 * The load callback stores the score and the visitors in two fields, and AllSettleDone draws from
 * these. A claim resets the shared VisitLikeState, hides the button and asks the server again.
 */
import { GameLogic } from '@/core/GameLogic';
import { RedDotType } from '@/core/redpoint/redPointApi';
import { Function_ID } from '@/core/unlock/Function_ID';
import type { Label, Node, ProgressBar, VirtualList } from '@/engine';
import { UIViewBase } from '@/ui/UIViewBase';
import type { ViewType } from '@/ui/ViewType';
import type { SimpleButton } from '@/widgets/SimpleButton';
import { attachRecords } from '../playerRows';
import type { VisitBackItem } from './VisitBackItem';
import { VisitUserInfo } from './VisitUserInfo';

/**
 * The score that fills the bar: 45 gives a progress of 0.45 and the text 45%.
 */
const FULL_SCORE = 100;

export interface ThumbsUpRewardViewParts {
  readonly visitUserList: VirtualList<VisitBackItem>;
  readonly nobody: Node;
  readonly progress: ProgressBar;
  readonly txtProgress: Label;
  readonly btnRaw: SimpleButton;
}

/** Today's steps and likes, and the gift that they have earned. */
export class ThumbsUpRewardView extends UIViewBase<ThumbsUpRewardViewParts, ViewType.ThumbsUpRewardView> {
  private score = 0;
  private visitMap: VisitUserInfo[] = [];

  override OnEnterStart(): void {
    this.parts.btnRaw.RegisterClickFunction(this.OnRawReward, this);
    const load = (done: () => void, fail: () => void) =>
      GameLogic.Modules.Home.req_goodLikeReward(({ score, visitorRecordList }) => {
        this.score = score;
        // Each record becomes a visitor of its own, so somebody who both stepped and liked has two
        // rows.
        this.visitMap = visitorRecordList.map(VisitUserInfo.ofDailyRecord);
        done();
      }, fail);
    this.keepLoaded(load, RedDotType.visit);
  }

  override AllSettleDone(): void {
    super.AllSettleDone();
    const { btnRaw, progress, txtProgress, visitUserList, nobody } = this.parts;
    btnRaw.node.active = GameLogic.Modules.Home.VisitLikeState === 1;
    progress.progress = this.score / FULL_SCORE;
    txtProgress.text = `${this.score}%`;
    // The list is shown without waiting for the records; its cells redraw their cards when the
    // user info event arrives.
    attachRecords(this.visitMap, { anew: true });
    visitUserList.show(this.visitMap, (cell, visitor) => cell.Init(visitor), 'uId');
    nobody.active = this.visitMap.length === 0;
  }

  /** Claims the last stage that the score has reached. */
  private OnRawReward(): void {
    const { ProgressReward, Home } = GameLogic.Modules;
    const stages = ProgressReward.getPublicProgressRewardArray(Function_ID.GoodLike);
    // Taking the last match relies on stages in ascending order of target_value. With targets 30,
    // 60 and 100, a score of 75 picks 60, and a score of 20 picks none.
    const progressCfg = stages?.filter(({ target_value }) => target_value <= this.score).at(-1);
    if (!progressCfg) return;
    void ProgressReward.req_commonProgressReward(progressCfg.id, () => {
      // The shared state is reset even if the view has closed; the check of isValid guards just
      // the node.
      Home.VisitLikeState = 0;
      if (this.isValid) this.parts.btnRaw.node.active = false;
      // A deed that came since the screen was opened may have earned the next one.
      void Home.req_goodLikeReward();
    });
  }
}
