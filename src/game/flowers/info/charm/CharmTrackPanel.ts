import { GameLogic } from '@/core/GameLogic';
import { Component, type Label, type Node } from '@/engine';
import type { PropCount_Model } from '@/game/items/PropCount_Model';
import { renewIfShort } from '@/game/items/renewIfShort';
import type { SimpleButton } from '@/widgets/SimpleButton';
import type { FlowerInfoData } from '../../Flowers';
import type { FlowerBook_jobs } from '../../pictures/FlowerBook_jobs';

export interface CharmTrackParts {
  readonly jobs: FlowerBook_jobs;
  readonly charmValLab: Label;
  readonly levelLab: Label;
  /** Holds an arrow and the value after the next step. */
  readonly nextNode: Node;
  readonly maxNode: Node;
  readonly upNode: Node;
  readonly upLvBtn: SimpleButton;
}

type StepRequest = 'req_strengthenUpgrade' | 'req_strengthenBreak' | 'req_starUpgreade';

/** What the bloom and the fragrance panel share: both raise a level of their own, and with it the flower's charm. */
export abstract class CharmTrackPanel<Parts extends CharmTrackParts> extends Component<Parts> {
  protected flowerInfoData: FlowerInfoData | null = null;
  /** Of the next step. */
  protected abstract readonly price: readonly PropCount_Model[];

  protected abstract upgradeEnd_changeView(): void;

  updateView(entry: FlowerInfoData): void {
    this.flowerInfoData = entry;
    this.parts.jobs.setData(entry.flowerCfg.flowers_job);
    this.upgradeEnd_changeView();
  }

  protected showStanding(level: number, isMaxLv: boolean): void {
    const { charmValLab, levelLab, nextNode, maxNode, upNode } = this.parts;
    charmValLab.text = this.flowerInfoData?.flowerUnLockData?.charmVal ?? 0;
    levelLab.text = `LV.${level}`;
    maxNode.active = isMaxLv;
    upNode.active = !isMaxLv;
    nextNode.active = !isMaxLv;
  }

  /** Sends the step, or else opens the tip of the first item of the price that the player is short of. */
  protected takeStep(request: StepRequest): void {
    const { Bag, Flowers } = GameLogic.Modules;
    if (this.flowerInfoData && Bag.checkIsEnough_arr(this.price, false, true))
      Flowers[request](this.flowerInfoData.flowerID, () => renewIfShort(this.parts.upLvBtn.node, this.price));
  }
}
