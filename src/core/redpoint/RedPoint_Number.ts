import { RedPointBase, type RedPointParts } from './RedPointBase';

interface Parts extends RedPointParts {
  readonly initNumber?: number;
  /** 1 when absent. */
  readonly TargetNumber?: number;
}

/** A badge that shows while the number last emitted equals its target. */
export class RedPoint_Number extends RedPointBase<Parts> {
  private initNumber = this.parts.initNumber ?? 0;

  set RedPoint_Number(value: number) {
    this.initNumber = value;
    this.SetActive1(value);
  }

  SetActive1(value: number): void {
    this.onCheckByParam({ param1: value });
  }

  checkRedPointState(): boolean {
    return Number(this.params ? this.params.param1 : this.initNumber) === (this.parts.TargetNumber ?? 1);
  }
}
