import type { ItemAmount } from '@/config/ConfigUtil';
import { ActionCtrl } from '@/game/guide/ActionCtrl';
import { ActionID } from '@/game/guide/ActionID';
import { MoneyType } from '@/game/items/Money';
import { GameLogic } from '../GameLogic';
import { type UnLockTipData, UnLockTipType } from '../unlock/UnLockTipData';
import type { CanDoManager } from './CanDoManager';

export const Refuse = { None: 0, Locked: 1, NotBought: 2, NotAtHome: 3 } as const;

/** What a tap on a field or a sell table leads to. `params` is for the action; of a locked unit, the tip's text key. */
export type CanDo_Field_ClickHandleInfo<Params = unknown> = { readonly actionId: ActionID } & (
  | { readonly refuse: typeof Refuse.None; readonly params: Params }
  | { readonly refuse: typeof Refuse.Locked; readonly params: string }
  | { readonly refuse: typeof Refuse.NotBought; readonly params: UnLockTipData }
  | { readonly refuse: typeof Refuse.NotAtHome; readonly params?: undefined }
);

export interface SellTableTap {
  /** Counted from 0, as the sell view does. */
  readonly index: number;
  readonly state: number;
}

/** Empty and selling; a table that has sold out is collected from, not opened. */
const OPENABLE_SELL_STATES = [0, 1];

/** A rule of the tap-rule module. */
abstract class CanDo_base {
  constructor(protected readonly manager: CanDoManager) {}
}

/** Runs an action if its feature is open, and otherwise shows the feature's lock tip. */
export class CanDo_CheckAction extends CanDo_base {
  CheckAndDoAction(actionId: number): void {
    void ActionCtrl.Instance.DoActionById(actionId);
  }
}

/** The rule for a tap on a field. */
export class CanDo_Field extends CanDo_base {
  Can_Open_FarmingView(fieldIndex: number): CanDo_Field_ClickHandleInfo {
    if (!this.manager.homeCtrl.is_InMyHome) return notAtHome();
    const field = GameLogic.Modules.Field.getFieldStateData(fieldIndex);
    if (!field?.IsUnlock) return locked(field?.UnLockCfg?.unlock_tip);
    const { plant } = field;
    if (!plant) return forSale(UnLockTipType.Field, fieldIndex, { itemId: MoneyType.freeMoney, count: field.buyPrice });
    if (plant.flowerId > 0) return { refuse: Refuse.None, actionId: ActionID.Open_Field_OperationView, params: plant };
    return { refuse: Refuse.None, actionId: ActionID.Open_FarmingView, params: undefined };
  }
}

/** The rule for a tap on a sell table. */
export class CanDo_Table extends CanDo_base {
  Can_Open_SellTabelView(index: number): CanDo_Field_ClickHandleInfo<SellTableTap> {
    if (!this.manager.homeCtrl.is_InMyHome) return notAtHome();
    const table = GameLogic.Modules.FlowerSell.GetMapFlowerTableData(index);
    if (!table?.IsUnlock) return locked(table?.unlockTip);
    if (!table.IsHave) return forSale(UnLockTipType.SellTable, index, table.PropModel ?? undefined);
    const state = table.SellState;
    const actionId = OPENABLE_SELL_STATES.includes(state) ? ActionID.Open_FlowerSellView : ActionID.None;
    return { refuse: Refuse.None, actionId, params: { index: index - 1, state } };
  }
}

function notAtHome(): CanDo_Field_ClickHandleInfo<never> {
  return { refuse: Refuse.NotAtHome, actionId: ActionID.None };
}

function locked(tipKey = ''): CanDo_Field_ClickHandleInfo<never> {
  return { refuse: Refuse.Locked, actionId: ActionID.None, params: tipKey };
}

/** A unit without a price is free. */
function forSale(type: number, id: number, cost: ItemAmount | undefined): CanDo_Field_ClickHandleInfo<never> {
  const price = `${cost?.itemId ?? MoneyType.freeMoney}#${cost?.count ?? 0}`;
  return { refuse: Refuse.NotBought, actionId: ActionID.Open_UnlockTipView, params: { type, id, price } };
}
