import type { CJ_pay } from '@/config/CJ_ConfigFile';
import { CJTable } from '@/config/CJTable';
import type { Function_ID } from '@/core/unlock/Function_ID';

/** What one shop sells, in the table's order. */
export function productsOf(shop: Function_ID): CJ_pay[] {
  return CJTable.Instance.Config_pay_map.values().filter(({ pay_shop }) => pay_shop === shop);
}

export function yuan(amount: number): string {
  return `${amount}元`;
}
