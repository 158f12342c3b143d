/*
 * Shows a flower on offer with its grade, picture and level, and marks it while it is in a slot.
 * The mark follows the event for single slots, matched by flower id whatever the position, so
 * these cells and the slot cells agree without knowing each other.
 */
import { EventID } from '@/base/EventID';
import { listen } from '@/base/EventMgr';
import { Component, type Label, type Node } from '@/engine';
import { FlowerUtil } from '@/game/flowers/FlowerUtil';
import type { FlowerUnlockData } from '@/game/flowers/flowersApi';
import { type Item_Grade_BG, ItemBgURLType } from '@/game/items/Item_Grade_BG';
import type { PropImgSimple } from '@/game/items/PropImgSimple';
import type { SimpleButton } from '@/widgets/SimpleButton';
import { NO_FLOWER } from '../guildecoApi';

export interface PlantFlowerItemParts {
  readonly gradeBg: Item_Grade_BG;
  readonly icon: PropImgSimple;
  /** Shown while the flower is in a slot. */
  readonly tip: Node;
  readonly txtLv: Label;
  readonly btnSelect: SimpleButton;
}

/**
 * A flower without a config has grade 0.
 */
export function gradeOfFlower(flowerId: number): number {
  return FlowerUtil.getFlowerConfigByFlowerId(flowerId)?.flower_grade_id ?? 0;
}

/** A flower that the player may put into a slot. */
export class PlantFlowerItem extends Component<PlantFlowerItemParts> {
  private flowerId = NO_FLOWER;
  private isUse = false;

  get FlowerID(): number {
    return this.flowerId;
  }

  override onLoad(): void {
    listen(this, EventID.GUILD_PLANTHOUSE_SINGLEPLANTPOS_UPDATE, ({ Params2, Params3 }) => {
      if (Params2 === this.flowerId) this.ChangeUseState(Params3);
    });
  }

  /**
   * The event tells only of changes, so whoever fills the cell with a flower that is already in a
   * slot must pass `isUse` as true.
   */
  InitFlowerInfo({ flowerId, level }: FlowerUnlockData, isUse = false): void {
    const { gradeBg, icon, txtLv } = this.parts;
    this.flowerId = flowerId;
    gradeBg.SetGradeID(gradeOfFlower(flowerId), ItemBgURLType.FlowerBg2);
    icon.SetPropID(flowerId);
    txtLv.text = level;
    this.ChangeUseState(isUse);
  }

  ChangeUseState(isUse: boolean): void {
    this.isUse = isUse;
    this.parts.tip.active = isUse;
  }

  RegisterClickFunction(handler: (cell: PlantFlowerItem) => void, target: object): void {
    // A flower in use stops at the left side of the `||`, so the handler gets only flowers that
    // are free at the moment of the tap.
    this.parts.btnSelect.RegisterClickFunction(() => this.isUse || handler.call(target, this), this);
  }
}
