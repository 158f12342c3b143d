/*
 * Supplies four red point checks for trying out badges: a boolean and a numeric one that inherit
 * their check unchanged, and a twin of each that hands the same check to a timer.
 */
import { CDHelper } from '@/base/CDHelper';
import { RedPoint_Boolean } from '@/core/redpoint/RedPoint_Boolean';
import { RedPoint_Number } from '@/core/redpoint/RedPoint_Number';
import type { RedPointParams } from '@/core/redpoint/RedPointManager';

const DELAY_SECONDS = 2;

export class GMRedPoint_Demo1 extends RedPoint_Boolean {}

export class GMRedPoint_Demo1_delay extends RedPoint_Boolean {
  override onCheckByParam(params: RedPointParams): void {
    // The arrow function keeps `super` and `params` for the later call.
    CDHelper.Instance.Once(() => super.onCheckByParam(params), undefined, DELAY_SECONDS);
  }
}

export class GMRedPoint_Demo2 extends RedPoint_Number {}

export class GMRedPoint_Demo2_delay extends RedPoint_Number {
  override onCheckByParam(params: RedPointParams): void {
    CDHelper.Instance.Once(() => super.onCheckByParam(params), undefined, DELAY_SECONDS);
  }
}
