import type { CJ_purchase_frequency } from '@/config/CJ_ConfigFile';
import { CJTable } from '@/config/CJTable';
import { firstAmount, type ItemAmount } from '@/config/ConfigUtil';

/** Price ladders that belong to no feature id of their own name. */
export enum PurchaseType {
  /** The battle's inspire. */
  PKBuff1 = 1039,
}

/** Lookups in the price ladders of `purchase_frequency`. */
export class PurchaseFrequencyUtil {
  /** The highest rung at or below the count; the first rung for a count below them all. */
  static getCfg(functionId: number, count: number): CJ_purchase_frequency | undefined {
    const rungs = PurchaseFrequencyUtil.getCfgArrByFunId(functionId).sort(
      (a, b) => a.purchase_count - b.purchase_count,
    );
    return rungs.filter((rung) => rung.purchase_count <= count).at(-1) ?? rungs[0];
  }

  static getCfgArrByFunId(functionId: number): CJ_purchase_frequency[] {
    return CJTable.Instance.Config_purchase_frequency_map.values().filter((row) => row.function_id === functionId);
  }

  static getCfgByIdAndCount(functionId: number, count: number): CJ_purchase_frequency | undefined {
    return CJTable.Instance.Config_purchase_frequency_map.get(`${functionId}#${count}`);
  }

  static getCostByIdAndCount(functionId: number, count: number): ItemAmount | undefined {
    return firstAmount(PurchaseFrequencyUtil.getCfgByIdAndCount(functionId, count)?.cost);
  }

  static getRewardByIdAndCount(functionId: number, count: number): ItemAmount | undefined {
    return firstAmount(PurchaseFrequencyUtil.getCfgByIdAndCount(functionId, count)?.reward);
  }
}
