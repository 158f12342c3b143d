/*
 * Runs the panel of a sale in progress: it counts down, shows what a speed-up costs at this
 * moment, and handles taking the batch off sale or ending it early. `UpdateSell` stores the sale
 * and starts the clock in `costView`, whose ticks come back to `onSecond` and keep `consumeNum`
 * current. `onSpeedUp` relies on that number, and the end of the clock is announced by event for
 * the whole view to redraw.
 */
import { EventID } from '@/base/EventID';
import { EventMgr } from '@/base/EventMgr';
import { CJTable } from '@/config/CJTable';
import { GameLogic } from '@/core/GameLogic';
import { confirmUnlessSilenced } from '@/core/tips/confirmUnlessSilenced';
import { Tip_TodayHintEnum } from '@/core/tips/Tip_TodayHintEnum';
import { TipsUtil } from '@/core/tips/TipsUtil';
import { Component } from '@/engine';
import type { Prop_NumberLabel } from '@/game/items/Prop_NumberLabel';
import type { PropImgSimple } from '@/game/items/PropImgSimple';
import { PropUtil } from '@/game/items/PropUtil';
import { UIManager } from '@/ui/UIManager';
import { ViewType } from '@/ui/ViewType';
import type { SimpleButton } from '@/widgets/SimpleButton';
import type { FlowerSellData } from '../shopApi';
import { batchValue, type SellCostView } from './SellCostView';

export interface SellSpeedUpParts {
  readonly btnOffSell: SimpleButton;
  readonly btnSpeed: SimpleButton;
  readonly icon: PropImgSimple;
  readonly txtNum: Prop_NumberLabel;
  readonly costView: SellCostView;
}

/**
 * A function and not a constant, so that the id is read at each use and not while the module
 * loads.
 */
const speedUpItem = () => GameLogic.Modules.Global.TableSell_SpeedUp_ItemID;

/** The panel of a table whose batch is selling: its countdown, and the two ways to end it early. */
export class SellSpeedUpView extends Component<SellSpeedUpParts> {
  private flowerSellData: FlowerSellData | undefined;
  /** The speed-up items that the rest of the sale takes: one for each piece. */
  private consumeNum = 0;

  override onLoad(): void {
    const { btnOffSell, btnSpeed, costView } = this.parts;
    btnOffSell.RegisterClickFunction(this.onOffSell, this);
    btnSpeed.RegisterClickFunction(this.onSpeedUp, this);
    costView.RegiserTimeHandler(this.onSecond, this);
    costView.RegiserTimeDoneHandler(() => EventMgr.emit(EventID.FLOWERSELL_SPEEDUPDONE), this);
  }

  UpdateSell(sale: FlowerSellData): void {
    // Stored before the clock starts, because `onSecond` looks up the arrangement through this
    // field.
    this.flowerSellData = sale;
    this.parts.icon.SetPropID(speedUpItem());
    // With `true` the time is taken as the moment the sale ends and starts a countdown, not as a
    // span to print.
    this.parts.costView.SetCost(batchValue(sale.flowerArtId, sale.count), sale.refreshTime, true);
  }

  private onSecond(secondsLeft: number): void {
    const artCfg = CJTable.Instance.Config_flower_art_map.get(this.flowerSellData?.flowerArtId ?? 0);
    // A piece that is partly through its time still costs a whole item: 130 seconds left at a
    // `sale_time` of 60 give 2.17, rounded up to 3. Without a config row the need is 0.
    this.consumeNum = artCfg ? Math.ceil(secondsLeft / artCfg.sale_time) : 0;
    this.parts.txtNum.SetPropIdAndNeedCount(speedUpItem(), this.consumeNum);
  }

  private onOffSell(): void {
    const sale = this.flowerSellData;
    if (!sale) return;
    // The answer comes later, so the handler uses the sale that was on show when the question was
    // asked, even if `UpdateSell` has replaced the field since.
    const onAnswer = (confirmed: boolean) =>
      confirmed && GameLogic.Modules.FlowerSell.SendSellOffSellMsg(sale.position);
    TipsUtil.ShowConfirm('确定下架当前正在出售的花艺品?', onAnswer, this);
  }

  /**
   * Chooses by what the player owns. If 5 items are needed, owning 0 opens the item's tip, owning
   * 3 opens the dialog that offers a partial speed-up, and owning 5 or more asks for confirmation
   * before sending.
   */
  private onSpeedUp(): void {
    // Copies the need as it stands at the tap, since `onSecond` goes on lowering the field while a
    // dialog is open.
    const { flowerSellData: data, consumeNum: count } = this;
    const itemId = speedUpItem();
    const owned = PropUtil.getItemCount_ByItemId(itemId);
    if (!data) return;
    if (owned <= 0) {
      PropUtil.ShowPropTip({ itemId, count: 0 });
    } else if (owned < count) {
      UIManager.Instance.Open(ViewType.FlowerSellSpeedUpTipView, { params: { data, num: owned } });
    } else {
      confirmUnlessSilenced(Tip_TodayHintEnum.NpcOrderTimeUp, '是否消耗;清除时间?', { itemId, count }, () =>
        GameLogic.Modules.FlowerSell.SendSellSpeedUpMsg(data.position),
      );
    }
  }
}
