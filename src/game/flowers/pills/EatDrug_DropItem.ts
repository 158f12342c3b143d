/*
 * Shows one flower with its charm and job, and passes taps on its button to the owner.
 * `InitFlower` stores the flower id and the tap handler reads it only when it runs, so a row that
 * is filled again reports its new flower.
 */
import { localize } from '@/base/localization';
import { Component, type Label } from '@/engine';
import type { Prop_TotalItem } from '@/game/items/Prop_TotalItem';
import type { SimpleButton } from '@/widgets/SimpleButton';
import type { FlowerUnlockData } from '../Flowers';
import { FlowerUtil } from '../FlowerUtil';
import type { FlowerBook_jobs } from '../pictures/FlowerBook_jobs';

export interface EatDrug_DropItemParts {
  readonly item: Prop_TotalItem;
  readonly txtNum: Label;
  readonly job: FlowerBook_jobs;
  readonly btnUse: SimpleButton;
}

/** A flower that pills can be used on. */
export class EatDrug_DropItem extends Component<EatDrug_DropItemParts> {
  private flowerId = 0;

  InitFlower({ flowerId, charmVal }: FlowerUnlockData): void {
    const { item, txtNum, job } = this.parts;
    this.flowerId = flowerId;
    item.SetPropID(flowerId);
    txtNum.text = localize('魅力值:') + charmVal;
    // A flower without a config row counts as job 0, for which `FlowerBook_jobs` shows no picture.
    job.setData(FlowerUtil.getFlowerConfigByFlowerId(flowerId)?.flowers_job ?? 0);
  }

  RegisterClickFunction(callback: (flowerId: number) => unknown, target: object): void {
    this.parts.btnUse.RegisterClickFunction(() => callback.call(target, this.flowerId), this);
  }
}
