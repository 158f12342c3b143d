import { Component } from '../scene/Component';
import type { Node } from '../scene/Node';
import { Signal } from '../scene/Signal';
import { type Tween, tween } from './Tween';

/** A named animation that a prefab defines, as a pose for every moment. */
export interface Clip {
  readonly name: string;
  /** Seconds. */
  readonly duration: number;
  readonly loop?: boolean;
  /** Poses the node for a ratio of the duration, from 0 to 1. */
  pose(node: Node, ratio: number): void;
}

/** Plays one clip at a time on its node. */
export class ClipPlayer extends Component<readonly Clip[]> {
  /** Fires with the clip's name when a clip that does not loop has reached its end. */
  readonly finished = new Signal<[name: string]>();
  private readonly clips: Map<string, Clip>;
  private playback: Tween<ClipPlayer> | undefined;

  constructor(node: Node, clips: readonly Clip[] = []) {
    super(node, clips);
    this.clips = new Map(clips.map((clip) => [clip.name, clip]));
  }

  addClip(clip: Clip): void {
    this.clips.set(clip.name, clip);
  }

  /** Shows the first pose at once. Returns false, and changes nothing, when there is no such clip. */
  play(name: string): boolean {
    const clip = this.clips.get(name);
    if (!clip) return false;
    this.stop();
    clip.pose(this.node, 0);
    const playback = tween<ClipPlayer>(this).to(
      clip.duration,
      {},
      { onUpdate: (ratio) => clip.pose(this.node, ratio) },
    );
    this.playback = clip.loop ? playback.repeat() : playback.call(() => this.finished.emit(name));
    playback.start();
    return true;
  }

  stop(): void {
    this.playback?.stop();
  }
}
