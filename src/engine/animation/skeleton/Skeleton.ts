import { Drawable } from '../../scene/Drawable';
import type { Node } from '../../scene/Node';
import { Signal } from '../../scene/Signal';
import { Pose } from './Pose';
import type { RigAnimation, RigAttachment } from './Rig';
import type { SkeletonData } from './SkeletonData';

/** Absorbs the rounding of summed frame times. */
const EPSILON = 1e-6;

interface Playback {
  readonly animation: RigAnimation;
  readonly loop: boolean;
}

export interface SkeletonOptions {
  readonly data?: SkeletonData;
  /** Played at once. */
  readonly animation?: string;
  readonly loop?: boolean;
}

/**
 * Plays a skeleton's animations, one at a time. A frame only moves its clock: the bones are posed when something
 * looks at them, so a skeleton that is headless or off the screen costs next to nothing. `color` tints it.
 */
export class Skeleton extends Drawable<SkeletonOptions> {
  /** Fires with the animation's name when it reaches its end, and for a looping one on every loop. */
  readonly completed = new Signal<[animationName: string]>();
  paused = false;
  timeScale = 1;
  /** @internal Set by the renderer while the skeleton lies outside the screen. */
  culled = false;

  private source: SkeletonData | undefined;
  private playing: Playback | undefined;
  private readonly queue: Playback[] = [];
  /** What the pose shows; it stays when the playback has ended. */
  private shown: RigAnimation | undefined;
  private time = 0;
  private cachedPose: Pose | undefined;
  private poseIsStale = true;
  private readonly followers = new Map<Node, string>();

  constructor(node: Node, options: SkeletonOptions = {}) {
    super(node, options);
    this.data = options.data;
    if (options.animation) this.setAnimation(options.animation, options.loop);
    this.addCleanup(() => this.hold(undefined));
  }

  get data(): SkeletonData | undefined {
    return this.source;
  }

  /** Other data starts in its set-up pose, with nothing playing. */
  set data(value: SkeletonData | undefined) {
    if (value !== this.source && this.isValid) this.hold(value);
  }

  /** The animation that plays, or whose last pose is held. */
  get animationName(): string | undefined {
    return this.shown?.name;
  }

  get isPlaying(): boolean {
    return this.playing !== undefined;
  }

  /** The bones and slots as they stand now. */
  get pose(): Pose | undefined {
    if (!this.source) return undefined;
    this.cachedPose ??= new Pose(this.source.rig);
    if (this.poseIsStale) this.cachedPose.update(this.shown, this.time);
    this.poseIsStale = false;
    return this.cachedPose;
  }

  hasAnimation(name: string): boolean {
    return this.source?.hasAnimation(name) ?? false;
  }

  /** Plays from the start and drops the queue. Returns false, and changes nothing, when there is no such animation. */
  setAnimation(name: string, loop = false): boolean {
    if (!this.hasAnimation(name)) return false;
    this.clearAnimations();
    return this.addAnimation(name, loop);
  }

  /** Plays after what is playing and queued; a looping animation gives way at the end of its loop. */
  addAnimation(name: string, loop = false): boolean {
    const animation = this.source?.rig.animations.get(name);
    if (!animation) return false;
    if (this.playing) this.queue.push({ animation, loop });
    else this.begin({ animation, loop }, 0);
    return true;
  }

  /** Stops in the present pose and drops the queue. */
  clearAnimations(): void {
    this.playing = undefined;
    this.queue.length = 0;
  }

  /** Keeps a child of the skeleton's node on a bone, in place, angle and scale, whenever the data has that bone. */
  follow(boneName: string, follower: Node): void {
    this.followers.set(follower, boneName);
    this.moveFollowers();
  }

  /** Shows an attachment in a slot until the data changes, whatever plays. Returns false when there is no such slot. */
  setAttachment(slotName: string, attachment: RigAttachment): boolean {
    const { pose } = this;
    const slot = pose?.slot(slotName);
    if (!pose || !slot) return false;
    attachment.texture?.retain();
    slot.replacement?.texture?.release();
    slot.replacement = attachment;
    pose.replacements++;
    this.showPose();
    return true;
  }

  override update(dt: number): void {
    const { playing } = this;
    if (!playing || this.paused || this.timeScale <= 0) return;
    const { duration } = playing.animation;
    this.time += dt * this.timeScale;
    if (this.time >= duration - EPSILON) this.complete(playing);
    else this.moved();
  }

  /** Moves on before telling the listeners, so that what they play or queue has the last word. */
  private complete({ animation, loop }: Playback): void {
    const overrun = Math.max(0, this.time - animation.duration);
    const next = this.queue.shift();
    if (next) {
      this.begin(next, overrun);
    } else if (!loop) {
      this.playing = undefined;
      this.time = animation.duration;
      this.showPose();
    } else if (animation.duration > 0) {
      this.time = overrun % animation.duration;
      this.moved();
    }
    this.completed.emit(animation.name);
  }

  private begin(playback: Playback, time: number): void {
    this.playing = playback;
    this.shown = playback.animation;
    this.time = time;
    this.showPose();
  }

  private hold(data: SkeletonData | undefined): void {
    data?.retain();
    this.source?.release();
    this.source = data;
    for (const slot of this.cachedPose?.slots ?? []) slot.replacement?.texture?.release();
    this.cachedPose = undefined;
    this.shown = undefined;
    this.clearAnimations();
    this.showPose();
  }

  private moved(): void {
    if (this.culled) this.poseIsStale = true;
    else this.showPose();
  }

  private showPose(): void {
    this.poseIsStale = true;
    this.redraw();
    if (this.followers.size > 0) this.moveFollowers();
  }

  private moveFollowers(): void {
    for (const [follower, boneName] of this.followers) {
      if (!follower.isValid) this.followers.delete(follower);
      const place = this.pose?.bone(boneName)?.toPlacement();
      if (!place) continue;
      follower.setPosition(place.x, place.y);
      follower.setScale(place.scaleX, place.scaleY);
      follower.angle = place.rotation;
    }
  }
}
