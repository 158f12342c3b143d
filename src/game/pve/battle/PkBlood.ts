import { Component, type Label, type ProgressBar, stopTweensOf, tween } from '@/engine';

const DRAIN_SECONDS = 3.5;

/** One side's power bar. That of a side without power is empty. */
export class PkBlood extends Component<{ readonly bloodlabel: Label; readonly progress: ProgressBar }> {
  private maxPower = 0;

  SetPower(power: number): void {
    this.maxPower = power;
    this.show(power);
  }

  /** Always from the full bar. */
  playBloodto(target: number): Promise<void> {
    const onUpdate = (ratio: number) => this.show(this.maxPower + (target - this.maxPower) * ratio);
    return tween(this.node).to(DRAIN_SECONDS, {}, { onUpdate }).play();
  }

  onRelease(): void {
    stopTweensOf(this.node);
  }

  private show(power: number): void {
    this.parts.bloodlabel.text = `${Math.ceil(power)}/${this.maxPower}`;
    this.parts.progress.progress = this.maxPower > 0 ? power / this.maxPower : 0;
  }
}
