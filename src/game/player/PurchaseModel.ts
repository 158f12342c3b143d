/*
 * Counts purchases per feature and finds the matching rung of each feature's price ladder.
 * `InitPurchase` sets every feature of the table to 0 and then applies the server's counts.
 */
import type { CJ_purchase_frequency } from '@/config/CJ_ConfigFile';
import { CJTable } from '@/config/CJTable';
import { ProfileBase } from './ProfileBase';
import { PurchaseFrequencyUtil } from './PurchaseFrequencyUtil';
import type { ProfileRecord } from './playerApi';

/** The purchases made (`info`) of one feature (`infoType`). */
export class NormalPurchase extends ProfileBase<number> {
  get PurchaseCfg(): CJ_purchase_frequency | undefined {
    return PurchaseFrequencyUtil.getCfg(this.infoType, this.info);
  }

  /**
   * With rungs at 1, 2 and 5 and 4 purchases made, the current rung is 2 and the next is 5. With
   * none made, both are rung 1.
   */
  get NextPurchaseCfg(): CJ_purchase_frequency | undefined {
    return PurchaseFrequencyUtil.getCfg(this.infoType, this.info + 1);
  }
}

/** The player's purchase counters. They only choose the price to show. */
export class PurchaseModel {
  private readonly counters = new Map<number, NormalPurchase>();

  InitPurchase(records: readonly ProfileRecord<number>[]): void {
    this.counters.clear();
    // A feature has a row for each rung, so it may be set to 0 repeatedly. This has to precede the
    // server's records, which it would otherwise wipe out.
    for (const { function_id } of CJTable.Instance.Config_purchase_frequency_map.values()) {
      this.SetPurchase({ infoType: function_id, info: 0 });
    }
    for (const record of records) this.SetPurchase(record);
  }

  SetPurchase(record: ProfileRecord<number>): void {
    const counter = this.counters.get(record.infoType);
    if (counter) counter.SetInfo(record.info);
    else this.counters.set(record.infoType, new NormalPurchase(record));
  }

  GetPurchase(functionId: number): NormalPurchase | undefined {
    return this.counters.get(functionId);
  }

  /**
   * Does nothing for a feature that has neither a ladder nor a server record.
   */
  AddPurchase(functionId: number, count: number): void {
    this.counters.get(functionId)?.AddInfo(count);
  }
}
