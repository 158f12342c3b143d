import { type Clip, Component } from '@/engine';

/** Keeps animation clips for code to pick by index. */
export class EffectOriHolder extends Component<{ readonly animClips?: readonly Clip[] } | void> {
  readonly animClips = this.parts?.animClips ?? [];

  GetEffectByIndex(index: number): Clip | undefined {
    return this.animClips[index];
  }
}
