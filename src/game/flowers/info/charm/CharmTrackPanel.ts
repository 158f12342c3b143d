import { GameLogic } from '@/core/GameLogic';
import { Component, type Label, type Node } from '@/engine';
import type { PropCount_Model } from '@/game/items/PropCount_Model';
import type { RewardRow } from '@/game/items/RewardRow';
import type { SimpleButton } from '@/widgets/SimpleButton';
import type { FlowerInfoData } from '../../Flowers';
import type { FlowerBook_jobs } from '../../pictures/FlowerBook_jobs';

export interface CharmTrackParts {
  readonly jobs: FlowerBook_jobs;
  readonly charmValLab: Label;
  readonly levelLab: Label;
  readonly valueLab: Label;
  /** Holds the arrow and `nextLab`. */
  readonly nextNode: Node;
  readonly nextLab: Label;
  readonly maxNode: Node;
  readonly upNode: Node;
  readonly costList: RewardRow;
  readonly upLvBtn: SimpleButton;
}

export interface TrackStep {
  readonly value: number;
  readonly price: readonly PropCount_Model[];
}

/** Where a flower stands on a track; at the top there is no next step. */
export interface TrackStanding {
  readonly level: number;
  readonly valueText: string;
  readonly next: TrackStep | undefined;
}

/** What the bloom and the fragrance panel share: both raise a level of their own, and with it the flower's charm. */
export abstract class CharmTrackPanel<Parts extends CharmTrackParts = CharmTrackParts> extends Component<Parts> {
  protected flowerInfoData: FlowerInfoData | null = null;
  private costArr: readonly PropCount_Model[] = [];

  /** Draws the current standing, as a rule through `showStanding`. */
  protected abstract upgradeEnd_changeView(): void;

  updateView(entry: FlowerInfoData): void {
    this.flowerInfoData = entry;
    this.parts.jobs.setData(entry.flowerCfg.flowers_job);
    this.upgradeEnd_changeView();
  }

  protected showStanding({ level, valueText, next }: TrackStanding): void {
    const { charmValLab, levelLab, valueLab, nextNode, nextLab, maxNode, upNode, costList } = this.parts;
    charmValLab.text = this.flowerInfoData?.flowerUnLockData?.charmVal ?? 0;
    levelLab.text = `LV.${level}`;
    valueLab.text = valueText;
    maxNode.active = !next;
    upNode.active = Boolean(next);
    nextNode.active = Boolean(next);
    nextLab.text = next?.value ?? '';
    this.costArr = next?.price ?? [];
    costList.show(this.costArr);
  }

  /** A tap sends the step, or else opens the tip of the first item of the shown price that the player is short of. */
  protected bindStep(
    button: SimpleButton,
    step: 'req_strengthenUpgrade' | 'req_strengthenBreak' | 'req_starUpgreade',
  ): void {
    button.RegisterClickFunction(() => {
      const { Bag, Flowers } = GameLogic.Modules;
      if (!this.flowerInfoData || !Bag.checkIsEnough_arr(this.costArr, false, true)) return;
      Flowers[step](this.flowerInfoData.flowerID, () => this.isValid && this.upgradeEnd_changeView());
    }, this);
  }
}
