import { localize } from '@/base/localization';
import { tlan } from '@/config/tlan';

/** The shown text of a row's text key, with its placeholders filled; empty when there is no row. */
export function rowText(key: string | undefined, ...values: string[]): string {
  return key ? localize(tlan(key, ...values)) : '';
}
