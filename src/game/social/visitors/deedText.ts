/*
 * Turns one visitor action into its display texts: a clock time from t, and a sentence chosen by
 * the deed in b. Only a theft uses n, the amount, and f, the item.
 */
import { formatTimestamp } from '@/base/functions';
import { tlan } from '@/config/tlan';
import { VisitDeed } from '@/game/characters/charactersApi';
import { PropUtil } from '@/game/items/PropUtil';
import type { VisitAction } from './VisitUserInfo';

export function deedTime({ t }: VisitAction): string {
  return formatTimestamp(t, 'HH:mm');
}

export function deedText({ b, f, n }: VisitAction): string {
  switch (b) {
    case VisitDeed.Step:
      return tlan('caiyicai_tip');
    case VisitDeed.Like:
      return tlan('dianzan_tip');
    case VisitDeed.Steal:
      return tlan('偷取了{0}朵{1}', n, PropUtil.GetPropName(f));
    default:
      // An unknown deed gives an empty text, not an error.
      return '';
  }
}
