import { formatTimespan } from '@/base/functions';
import type { CJ_flower_lv } from '@/config/CJ_ConfigFile';
import { Component, type Label, type Node, type RichText } from '@/engine';
import { levelYields } from './levelYields';

export interface FlowerLevelInfoParts {
  /** The backgrounds of odd and of even rows. */
  readonly state01: Node;
  readonly state02: Node;
  readonly txtLV: Label;
  /** Seeds per harvest. */
  readonly txtNum: RichText;
  readonly txtFlower: RichText;
  /** Harvests per planting. */
  readonly txtGetNum: RichText;
  readonly txtTime: RichText;
}

const IMPROVED = '#33B934';
const UNCHANGED = '#694D2A';

/** One level in the preview. What is better than in the row above is green. */
export class FlowerLevelInfoItem extends Component<FlowerLevelInfoParts> {
  /** `index` counts from 1. */
  SetFlowerLevelData(row: CJ_flower_lv, previous: CJ_flower_lv, index: number): void {
    const { state01, state02, txtLV, txtNum, txtFlower, txtGetNum, txtTime } = this.parts;
    const now = levelYields(row);
    const before = levelYields(previous);
    state02.active = index % 2 === 0;
    state01.active = !state02.active;
    txtLV.text = row.flower_lv;
    txtNum.text = ChangeTxtColor(now.seeds > before.seeds, now.seeds);
    txtFlower.text = ChangeTxtColor(now.flowers > before.flowers, now.flowers);
    txtGetNum.text = ChangeTxtColor(now.harvests > before.harvests, now.harvests);
    txtTime.text = ChangeTxtColor(now.seconds < before.seconds, formatTimespan(now.seconds));
  }
}

function ChangeTxtColor(isChange: boolean, text: string | number): string {
  return `<color=${isChange ? IMPROVED : UNCHANGED}>${text}</color>`;
}
