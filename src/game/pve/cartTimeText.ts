import { formatTimespan } from '@/base/functions';
import { localize } from '@/base/localization';
import type { PveHuacheData } from './PveHuacheData';

/** How long the cart goes on earning. */
export function cartTimeText(cart: PveHuacheData | undefined): string {
  return `${localize('剩余时间')}:${formatTimespan(cart?.getLastRecordTime() ?? 0)}`;
}
