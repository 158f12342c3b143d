/*
 * Shows the flower on the selected field, its time and the crops left, and runs the work that is
 * chosen for it. The record from the opening and every later update of the same field pass through
 * onUpdateData, which stores it and redraws the view from it. While a crop grows, a timer rewrites
 * the remaining time each second. A button reports only its index, which leads to its entry in
 * FIELD_OPERATIONS for the caption, lock, number, click and drag.
 */
import { EventID, type EventPayload } from '@/base/EventID';
import { listen } from '@/base/EventMgr';
import { formatTimespan } from '@/base/functions';
import { localize } from '@/base/localization';
import { toInt } from '@/config/ConfigObjectParam';
import { GameLogic } from '@/core/GameLogic';
import type { Label, Node, Point, Timer } from '@/engine';
import { FlowerUtil } from '@/game/flowers/FlowerUtil';
import { ActionCtrl } from '@/game/guide/ActionCtrl';
import type { Item_GradeWord_Img } from '@/game/items/Item_GradeWord_Img';
import type { Prop_TotalItem } from '@/game/items/Prop_TotalItem';
import { ZqCore } from '@/launcher/ZqCore';
import { UIViewBase } from '@/ui/UIViewBase';
import type { ViewType } from '@/ui/ViewType';
import { DRAG_OUT_DISTANCE } from '../Action_DragPlant';
import { isOpenOrOffered } from '../oneKeyOffer';
import { Plant_Operation_Type, PlantData } from '../PlantData';
import type { FarmOperation_Btn } from './FarmOperation_Btn';
import { FIELD_OPERATIONS } from './fieldOperations';

declare module '@/ui/ViewType' {
  interface ViewParams {
    /** The record of the selected field. */
    [ViewType.MainUIFarmOperationView]: PlantData;
  }
}

export interface MainUIFarmOperationParts {
  readonly flowerIcon: Prop_TotalItem;
  readonly titleLabel: Label;
  readonly gradeWord: Item_GradeWord_Img;
  /** The caption and value of the time, then those of the crops left. */
  readonly detail1: Label;
  readonly detail2: Label;
  readonly detail3: Label;
  readonly detail4: Label;
  readonly wateringNode: Node;
  readonly finishNode: Node;
  readonly speedUpNode: Node;
  /** One for each of `FIELD_OPERATIONS`. */
  readonly operationBtns: readonly FarmOperation_Btn[];
}

const { CanWater, CanHarvest, WaitHarvest } = Plant_Operation_Type;

const CAPTIONS: Partial<Record<Plant_Operation_Type, readonly [time: string, crops: string]>> = {
  [CanWater]: ['预计成熟时间：', '预计可收获茬数：'],
  [CanHarvest]: ['剩余成熟时间：', '剩余可收获茬数：'],
  [WaitHarvest]: ['成熟倒计时：', '剩余可收获茬数'],
};

/** What grows on the selected field, and the work that can be done on it. */
export class MainUIFarmOperationView extends UIViewBase<MainUIFarmOperationParts, ViewType.MainUIFarmOperationView> {
  private plantData = new PlantData();
  private countdown: Timer | undefined;

  override OnEnterStart(): void {
    listen(this, EventID.MAP_GROUND_TOUCH_END, this.SelfClose);
    listen(this, EventID.MAP_PLANT_UPDATE, this.checkUpdate);
    listen(this, EventID.CAUGHT_UP, this.RefreshBtn);
    // Opened ahead of any drag, because the overlay must already take part in the touch that
    // moveAction turns into one.
    ActionCtrl.Instance.showPlantDragView();
    for (const [index, button] of this.parts.operationBtns.entries()) {
      button.parts.btn.SetLabal(localize(FIELD_OPERATIONS[index]?.caption ?? ''));
      button.setIndex(index);
      button.RegisterClickAction(this.doaction, this);
      button.RegisterTouchMove(this.moveAction, this);
    }
    // The selection may have moved while the view was loading.
    this.onUpdateData(GameLogic.Modules.Field.CurrentSelectPlant ?? this.GetParam());
  }

  /**
   * The record is stored before the test, and the delayed callback reads the field again instead
   * of the argument. If a planted record arrives in between, the selection is kept.
   */
  override onUpdateData(plant: PlantData): void {
    this.plantData = plant;
    if (plant.hasPlant) this.updateView();
    // After the player's own work the selection moves on at once; after an employee's, nothing else would close this.
    else this.after(0, () => this.plantData.hasPlant || GameLogic.Modules.Field.cancelSelect());
  }

  /**
   * The event carries only changed records, possibly of other fields; without one for the field on
   * show, nothing is redrawn.
   */
  private checkUpdate({ Params1: plants }: EventPayload<EventID.MAP_PLANT_UPDATE>): void {
    const current = plants.find(({ plantId }) => plantId === this.plantData.plantId);
    if (current) this.onUpdateData(current);
  }

  private updateView(): void {
    const { flowerIcon, titleLabel, gradeWord, wateringNode, finishNode, speedUpNode } = this.parts;
    const { flowerId } = this.plantData;
    const type = this.getOperationType();
    flowerIcon.SetPropID(flowerId);
    gradeWord.SetGradeID(FlowerUtil.getFlowerConfigByFlowerId(flowerId)?.flower_grade_id ?? 0);
    titleLabel.text = FlowerUtil.getFlowerName(flowerId);
    wateringNode.active = type === CanWater;
    finishNode.active = type === CanHarvest;
    speedUpNode.active = type === WaitHarvest;
    this.updateDetails(type);
    this.RefreshBtn();
  }

  /**
   * The second value depends on the stage: a running countdown while the crop grows, a fixed word
   * once it is ripe, and otherwise the wait that would follow watering.
   */
  private updateDetails(type: Plant_Operation_Type): void {
    const { detail1, detail2, detail3, detail4 } = this.parts;
    const level = GameLogic.Modules.Flowers.getFlowerLvCfg(this.plantData.flowerId);
    const [timeCaption = '', cropsCaption = ''] = CAPTIONS[type] ?? [];
    detail1.text = localize(timeCaption);
    detail3.text = localize(cropsCaption);
    // With 3 pickings in the level's config and 1 already taken, 2 are left.
    detail4.text = (level?.pick_times ?? 0) - this.plantData.status;
    // Runs on every redraw, before a new timer may start. Otherwise repeated updates would pile up
    // timers, and an old one would overwrite the text of a ripe crop.
    this.clearLoop();
    if (type === WaitHarvest) this.startLoop();
    else detail2.text = type === CanHarvest ? localize('已成熟') : expectedWait(toInt(level?.pick_interval ?? 0));
  }

  private getOperationType(): Plant_Operation_Type {
    return this.plantData.hasPlant ? this.plantData.ProgressType : Plant_Operation_Type.None;
  }

  private get getLastTime(): number {
    return this.plantData.harvestTime - ZqCore.now;
  }

  /**
   * The direct call fills in the time at once; the timer alone would leave the old text for a
   * second.
   */
  private startLoop(): void {
    this.countdown = this.every(1, () => this.updateHarvestTime());
    this.updateHarvestTime();
  }

  private clearLoop(): void {
    this.countdown?.cancel();
  }

  /**
   * The clock can pass harvestTime before the ripened record arrives. With 5 seconds overdue the
   * text stays at zero instead of showing -5, and the buttons change only with that record.
   */
  private updateHarvestTime(): void {
    this.parts.detail2.text = formatTimespan(Math.max(0, this.getLastTime));
  }

  /**
   * An operation without a feature is never locked. Numbers are computed afresh on each call, and
   * only for operations that have a count.
   */
  private RefreshBtn(): void {
    for (const [index, { feature, count }] of FIELD_OPERATIONS.entries()) {
      const button = this.parts.operationBtns[index];
      button?.setUnLock(feature === undefined || GameLogic.Modules.Unlock.checkIsUnlock(feature));
      if (count) button?.showNum(count());
    }
  }

  /**
   * A tap on a locked button checks the feature again, as it may have opened since the last
   * refresh. In that case this tap only updates the locks, and the next one does the work; if it
   * is still closed, the offer opens.
   */
  private doaction(index: number, unlocked: boolean): void {
    const operation = FIELD_OPERATIONS[index];
    if (unlocked) operation?.run(GameLogic.Modules.Field);
    else if (operation?.feature && isOpenOrOffered(operation.feature)) this.RefreshBtn();
  }

  /**
   * The movement is the sum since the touch began, so slow drags count too. Only the upward part
   * matters: a sideways swipe never starts a drag. Once the drag has begun, the sheet closes and
   * uncovers the map.
   */
  private moveAction(index: number, movement: Point): void {
    const drag = FIELD_OPERATIONS[index]?.drag;
    if (!drag || movement.y <= DRAG_OUT_DISTANCE) return;
    drag(ActionCtrl.Instance);
    this.SelfClose();
  }
}

/** The wait that watering will start. */
function expectedWait(seconds: number): string {
  // A wait of zero, which also results when the level has no config, reads as ready for harvest at
  // once.
  return seconds > 0 ? formatTimespan(seconds) : localize('立即收获');
}
