import type { ConfigObjectParam } from '@/config/ConfigObjectParam';
import { ConfigUtil } from '@/config/ConfigUtil';
import type { PropCount_Model } from '../PropCount_Model';
import { PropUtil } from '../PropUtil';

export interface Chance {
  readonly entry: PropCount_Model;
  /** From 0 to 1. */
  readonly share: number;
}

export interface GradeOdds {
  readonly grade: number;
  readonly chances: readonly Chance[];
}

const GRADES_SHOWN = [6, 5, 4, 3, 2, 1];

/** A drop's chances by grade, best first. An entry of any other grade is not listed, but its weight counts. */
export function dropOdds(content: readonly ConfigObjectParam[]): GradeOdds[] {
  // In a drop, the field of the instance id holds the weight. A negative or missing one means "certain".
  const entries = PropUtil.GetPropCount_ByConfigObjectParamArr(content).map((entry) => ({
    entry,
    weight: entry.id ?? -1,
    grade: ConfigUtil.getConfigByItemId(entry.itemId)?.item_grade_id,
  }));
  const total = entries.reduce((sum, { weight }) => sum + Math.max(0, weight), 0);
  return GRADES_SHOWN.map((grade) => ({
    grade,
    chances: entries
      .filter((each) => each.grade === grade)
      .map(({ entry, weight }) => ({ entry, share: weight < 0 ? 1 : weight / (total || 1) })),
  })).filter(({ chances }) => chances.length > 0);
}
