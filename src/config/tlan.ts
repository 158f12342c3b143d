import { wlan } from '@/base/functions';
import { CJTable } from './CJTable';

/** The display text of a text key, with "{0}", "{1}" filled from the values. A key without a text shows itself. */
export function tlan(key: string, ...values: (string | number)[]): string {
  const text = CJTable.Instance.Config_zh_Hans_map.get(key)?.word ?? key;
  return values.length > 0 ? wlan(text, ...values) : text;
}
