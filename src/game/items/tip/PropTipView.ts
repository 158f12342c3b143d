/*
 * Shows one item and decides from its config which sections and buttons appear. On entry the view
 * registers its buttons and its bag listener, then passes the opening parameter through
 * `onUpdateData`, which stores the request and redraws everything. A bag change redraws just the
 * head. The use button hands the item to a use dialog, if there is one for it, and closes the tip.
 */
import { EventID, type EventPayload } from '@/base/EventID';
import { listen } from '@/base/EventMgr';
import type { CJ_items } from '@/config/CJ_ConfigFile';
import { ConfigUtil } from '@/config/ConfigUtil';
import { ZqCore } from '@/launcher/ZqCore';
import { UIManager } from '@/ui/UIManager';
import { UIViewBase } from '@/ui/UIViewBase';
import { ViewType } from '@/ui/ViewType';
import type { SimpleButton } from '@/widgets/SimpleButton';
import { ItemDropUtil } from '../ItemDropUtil';
import { isPill, isUsable, UseType } from '../itemsApi';
import type { PropCount_Model } from '../PropCount_Model';
import { PropUtil } from '../PropUtil';
import type { PropDetilInfo } from './PropDetilInfo';
import type { PropJumpList } from './PropJumpList';
import type { PropUseGetList } from './PropUseGetList';

export interface TipRequest {
  readonly pc: PropCount_Model;
  /** Whether the tip offers to use the item. */
  readonly isUse: boolean;
}

/**
 * Ties both view types to the same request, so the view can read its parameter without asking
 * which of the two it was opened as.
 */
declare module '@/ui/ViewType' {
  interface ViewParams {
    [ViewType.PropTipView]: TipRequest;
    [ViewType.PropTipView_1]: TipRequest;
  }
}

export interface PropTipParts {
  readonly propDetilInfo: PropDetilInfo;
  readonly btnJump: SimpleButton;
  readonly btnUse: SimpleButton;
  readonly useGetList: PropUseGetList;
  readonly jumpList: PropJumpList;
}

/**
 * The drop type whose contents the tip lists. A drop of another type leaves that section hidden.
 */
const DROP_OF_ITEMS = 1;

/** Describes an item, what it holds and where it comes from. It serves two view types, so that tips can stack. */
export class PropTipView extends UIViewBase<PropTipParts, ViewType.PropTipView | ViewType.PropTipView_1> {
  /**
   * A placeholder until a valid request comes. Its item id of 0 is one that `onUpdateData` turns
   * away.
   */
  private tipParmas: TipRequest = { pc: { itemId: 0, count: 0 }, isUse: false };

  override OnEnterStart(): void {
    this.parts.btnJump.RegisterClickFunction(this.OnJumpHandler, this);
    this.parts.btnUse.RegisterClickFunction(this.OnCLickHandler, this);
    listen(this, EventID.BAG_ITEMS_UPDATE, this.UpdateCount);
    this.onUpdateData(this.GetParam());
  }

  /**
   * A request without an item id is ignored, and what was shown before stays. A missing `isUse`
   * counts as false, so `{ pc }` alone gives a tip without a use button.
   */
  override onUpdateData(request: Partial<TipRequest> | undefined): void {
    if (!request?.pc?.itemId) return;
    this.tipParmas = { pc: request.pc, isUse: request.isUse === true };
    this.updateView();
  }

  private updateView(): void {
    const { propDetilInfo, btnJump, btnUse, useGetList, jumpList } = this.parts;
    const { pc, isUse } = this.tipParmas;
    propDetilInfo.propCount_model = pc;
    const item = ConfigUtil.getConfigByItemId(pc.itemId);
    btnJump.node.active = isUse && item !== null && isUsable(item) && item.use_type === UseType.Jump;
    btnUse.node.active = isUse;
    // The node's active flag doubles as the condition for the next step: a section is given data
    // when it is shown, and a hidden one keeps its former rows.
    useGetList.node.active = item !== null && holdsItems(item);
    if (useGetList.node.active) useGetList.pc = pc;
    jumpList.node.active = item !== null && item.jump_id.length > 0;
    if (jumpList.node.active) jumpList.SetJumpData(pc.itemId);
  }

  /**
   * One matching change is enough, however many the event carries. Assigning the same `pc` again
   * makes the head count anew; the lists below do not depend on the count and are left alone.
   */
  private UpdateCount({ Params1: deltas }: EventPayload<EventID.BAG_ITEMS_UPDATE>): void {
    const { pc } = this.tipParmas;
    if (deltas.some((delta) => PropUtil.isEqualsPC(delta, pc))) this.parts.propDetilInfo.propCount_model = pc;
  }

  /**
   * An item with no use dialog opens nothing, but the tip closes all the same.
   */
  private OnCLickHandler(): void {
    const { pc } = this.tipParmas;
    const item = ConfigUtil.getConfigByItemId(pc.itemId);
    const dialog = item && useDialogOf(item);
    if (dialog) UIManager.Instance.Open(dialog, { params: pc });
    this.SelfClose();
  }

  private OnJumpHandler(): void {
    ZqCore.todo('跳转使用');
  }
}

/**
 * Jump items are ruled out first, so `use_params` is looked up as a drop just for the other usable
 * items. A missing drop config gives false.
 */
function holdsItems(item: CJ_items): boolean {
  if (!isUsable(item) || item.use_type === UseType.Jump) return false;
  return ItemDropUtil.GetDropCfg(item.use_params)?.type === DROP_OF_ITEMS;
}

/**
 * A pack with a choice needs the dialog that shows its options. Random packs, whole packs and
 * pills need no more than a number and share the other dialog. Any other use type gets undefined,
 * which the caller takes as nothing to open.
 */
function useDialogOf(item: CJ_items): ViewType.PropUseCommonTipView | ViewType.PropUseSelItemTipView | undefined {
  if (!isUsable(item)) return undefined;
  if (item.use_type === UseType.ChosenDrop) return ViewType.PropUseSelItemTipView;
  const needsCountOnly = item.use_type === UseType.RandomDrop || item.use_type === UseType.WholeDrop || isPill(item);
  return needsCountOnly ? ViewType.PropUseCommonTipView : undefined;
}
