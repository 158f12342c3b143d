import { Component } from '@/engine';
import { FlowerSpineAnimName } from '../FlowerUtil';
import type { FlowerAnim } from './FlowerAnim';

export enum FlowerPreviewState {
  CardChosen = 1,
  JustStarted = 2,
  Growing = 3,
  Harvested = 4,
}

const GROWTH_KEYS: Readonly<Record<number, FlowerSpineAnimName>> = {
  [FlowerPreviewState.CardChosen]: FlowerSpineAnimName.a0,
  [FlowerPreviewState.JustStarted]: FlowerSpineAnimName.ab,
  [FlowerPreviewState.Growing]: FlowerSpineAnimName.bidle,
  [FlowerPreviewState.Harvested]: FlowerSpineAnimName.bc,
};

/** The big flower of the cultivation screen, which grows with the state of the cultivation. */
export class FlowerAni_Item extends Component<{ readonly anim: FlowerAnim }> {
  readonly anim = this.parts.anim;
  state = 0;

  /** The flower arrives in the state that was given last. */
  SetFlowerData({ id, state }: { readonly id: number; readonly state: number }): void {
    this.state = state;
    void this.anim.LoadFlowerSpine(id, () => this.RefreshAnim(this.state), this, true);
  }

  RefreshAnim(state: number): void {
    this.state = state;
    this.anim.play(GROWTH_KEYS[state] ?? FlowerSpineAnimName.None);
  }

  ClearAnim(): void {
    this.anim.ClearAnim();
  }
}
