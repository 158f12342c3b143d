/*
 * Holds the entry checks and the sending that the use dialogs have in common. On entry it makes
 * sure that the item can be used and is held, sets the stepper's limit, and then calls the
 * subclass's `updateView` once. Each tap on the button calls the subclass's `OnClickHandler`,
 * which may use `sendUse`. If a check fails, the dialog closes in `AllSettleDone`.
 */
import type { CJ_items } from '@/config/CJ_ConfigFile';
import { ConfigUtil } from '@/config/ConfigUtil';
import { GameLogic } from '@/core/GameLogic';
import { closeIfUnanswered } from '@/core/tips/closeIfUnanswered';
import { NetApi } from '@/net/NetApi';
import { UIViewBase } from '@/ui/UIViewBase';
import type { ViewType } from '@/ui/ViewType';
import type { ChangeCountCom } from '@/widgets/ChangeCountCom';
import type { SimpleButton } from '@/widgets/SimpleButton';
import { isUsable } from '../itemsApi';
import type { PropCount_Model } from '../PropCount_Model';
import type { PropDetilInfo } from '../tip/PropDetilInfo';

declare module '@/ui/ViewType' {
  interface ViewParams {
    [ViewType.PropUseCommonTipView]: PropCount_Model;
    [ViewType.PropUseSelItemTipView]: PropCount_Model;
  }
}

export interface PropUseParts {
  readonly propDetilInfo: PropDetilInfo;
  readonly countCom: ChangeCountCom;
  readonly useBtn: SimpleButton;
}

/** What the use dialogs share. One for an item that cannot be used, or of which none is held, closes at once. */
export abstract class PropUseDialog<Parts extends PropUseParts> extends UIViewBase<
  Parts,
  ViewType.PropUseCommonTipView | ViewType.PropUseSelItemTipView
> {
  /**
   * Stays false until all entry checks have passed; `AllSettleDone` reads it to decide whether to
   * close.
   */
  private canUse = false;

  /** `most` is how many may be used in one go. */
  protected abstract updateView(item: CJ_items, most: number): void;
  protected abstract OnClickHandler(item: CJ_items, count: number): void;

  override OnEnterStart(): void {
    // Names both requests that a use can lead to: the bag's own and the feeding of a pill to a
    // flower.
    closeIfUnanswered(this, NetApi.bagUseItem, NetApi.EatDrug_Flower);
    const { propDetilInfo, countCom, useBtn } = this.parts;
    const pc = this.GetParam();
    const item = ConfigUtil.getConfigByItemId(pc.itemId);
    const held = GameLogic.Modules.Bag.getCountByItem(pc.itemId);
    if (!item || !isUsable(item) || held === 0) return;
    this.canUse = true;
    // With 30 held and a `use_upper` of 10 the limit is 10; with 4 held it is 4.
    const most = Math.min(held, item.use_upper);
    propDetilInfo.propCount_model = pc;
    // The limit is set before `updateView`, where the subclasses set the starting count.
    countCom.currentMax = most;
    // The count is read at the tap, not here, so later changes on the stepper are taken into
    // account.
    useBtn.RegisterClickFunction(() => this.OnClickHandler(item, countCom.count), this);
    this.updateView(item, most);
  }

  override AllSettleDone(): void {
    super.AllSettleDone();
    if (!this.canUse) this.SelfClose();
  }

  /**
   * `selIds` carries the chosen option's item id as text; uses without a choice leave it empty.
   * The dialog closes from the request's callback, not at the tap.
   */
  protected sendUse(item: CJ_items, count: number, selIds = ''): void {
    GameLogic.Modules.Bag.bagUseItem(() => this.SelfClose(), item.id, count, selIds);
  }
}
