import type { Channels } from '../../math/color';
import { lerp, type Point } from '../../math/Vec2';
import { Affine, IDENTITY, type Placement } from './Affine';
import type { BoneTimelines, Rig, RigAnimation, RigAttachment, RigBone, RigSlot, SlotTimelines } from './Rig';

const FULL_TURN = 360;
const REACH_SAMPLES = 12;

/** One bone at one moment. */
class BonePose implements Placement {
  x = 0;
  y = 0;
  rotation = 0;
  scaleX = 1;
  scaleY = 1;
  /** From the bone's space to the skeleton's. */
  readonly world = new Affine();

  constructor(
    readonly bone: RigBone,
    private readonly parent: Affine,
  ) {}

  update(timelines: BoneTimelines | undefined, time: number): void {
    const { setup } = this.bone;
    this.x = setup.x;
    this.y = setup.y;
    this.rotation = setup.rotation;
    this.scaleX = setup.scaleX;
    this.scaleY = setup.scaleY;
    timelines?.translate?.sample(time, this, translate);
    timelines?.rotate?.sample(time, this, rotate);
    timelines?.scale?.sample(time, this, scale);
    this.world.place(this.parent, this);
  }
}

/** One slot at one moment. Its colour channels run from 0 to 255. */
export class SlotPose {
  r = 0;
  g = 0;
  b = 0;
  a = 0;
  attachment: RigAttachment | undefined;
  /** Shown in place of whatever the rig and its animations attach. */
  replacement: RigAttachment | undefined;
  /** The attachment's corners in the skeleton's space; all zero while the slot is empty. */
  readonly corners = [0, 0, 0, 0, 0, 0, 0, 0];

  constructor(
    readonly slot: RigSlot,
    private readonly bone: Affine,
  ) {}

  update(timelines: SlotTimelines | undefined, time: number): void {
    recolor(this, this.slot.color, this.slot.color, 0);
    this.attachment = this.slot.attachment;
    timelines?.color?.sample(time, this, recolor);
    timelines?.attachment?.sample(time, this, attach);
    if (this.replacement) this.attachment = this.replacement;
    if (this.attachment) this.bone.apply(this.attachment.corners, this.corners);
    else this.corners.fill(0);
  }
}

/** A rig at one moment of one animation. It depends on nothing earlier, so moments that nobody sees can be skipped. */
export class Pose {
  readonly bones: BonePose[] = [];
  readonly slots: readonly SlotPose[];
  /** How often a slot's attachment has been replaced, by which the renderer knows that its pictures are stale. */
  replacements = 0;

  constructor(rig: Rig) {
    const worldOf = (index: number) => this.bones[index]?.world ?? IDENTITY;
    for (const bone of rig.bones) this.bones.push(new BonePose(bone, worldOf(bone.parent)));
    this.slots = rig.slots.map((slot) => new SlotPose(slot, worldOf(slot.bone)));
  }

  /** Without an animation this is the set-up pose. */
  update(animation: RigAnimation | undefined, time: number): this {
    const { bones, slots } = this;
    for (let index = 0; index < bones.length; index++) bones[index]?.update(animation?.bones[index], time);
    for (let index = 0; index < slots.length; index++) slots[index]?.update(animation?.slots[index], time);
    return this;
  }

  slot(name: string): SlotPose | undefined {
    return this.slots.find((pose) => pose.slot.name === name);
  }

  bone(name: string): Affine | undefined {
    return this.bones.find((pose) => pose.bone.name === name)?.world;
  }
}

/** About how far from its origin a rig ever draws, found by sampling its animations. */
export function reachOf(rig: Rig): number {
  const pose = new Pose(rig);
  let reach = 0;
  for (const animation of [undefined, ...rig.animations.values()]) {
    for (let step = 0; step <= REACH_SAMPLES; step++) {
      pose.update(animation, ((animation?.duration ?? 0) * step) / REACH_SAMPLES);
      for (const slot of pose.slots) reach = Math.max(reach, ...slot.corners.map(Math.abs));
    }
  }
  return reach * Math.SQRT2;
}

function translate(bone: Placement, from: Point, to: Point, ratio: number): void {
  bone.x += lerp(from.x, to.x, ratio);
  bone.y += lerp(from.y, to.y, ratio);
}

function rotate(bone: Placement, from: number, to: number, ratio: number): void {
  const turn = to - from;
  const shorter = Math.abs(turn) <= FULL_TURN / 2 ? turn : turn - Math.round(turn / FULL_TURN) * FULL_TURN;
  bone.rotation += from + shorter * ratio;
}

function scale(bone: Placement, from: Point, to: Point, ratio: number): void {
  bone.scaleX *= lerp(from.x, to.x, ratio);
  bone.scaleY *= lerp(from.y, to.y, ratio);
}

function recolor(slot: SlotPose, from: Channels, to: Channels, ratio: number): void {
  slot.r = lerp(from.r, to.r, ratio);
  slot.g = lerp(from.g, to.g, ratio);
  slot.b = lerp(from.b, to.b, ratio);
  slot.a = lerp(from.a, to.a, ratio);
}

function attach(slot: SlotPose, attachment: RigAttachment | undefined): void {
  slot.attachment = attachment;
}
