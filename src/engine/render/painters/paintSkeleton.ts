/*
 * Keeps one quad per slot of a skeleton's pose and refreshes it on each call. The patches are
 * cached by pose and rebuilt only when the texture, colour or replacement count differs. Otherwise
 * the same array comes back: positions are shared with the pose, while texture coordinates, tint
 * and alpha are written into the existing patches.
 */
import type { Texture } from 'pixi.js';
import type { Pose, SlotPose } from '../../animation/skeleton/Pose';
import type { Skeleton } from '../../animation/skeleton/Skeleton';
import { type Channels, type Color, channelsOf, WHITE } from '../../math/color';
import { type Patch, packTint, patch, QUAD_INDICES } from '../Patch';
import type { Textures } from '../Textures';

/**
 * Stands in until refresh assigns the attachment's own coordinates.
 */
const NO_UVS = [0, 0, 0, 0, 0, 0, 0, 0];
const FULL_SQUARED = 255 * 255;

/**
 * The patches of a pose with the values they were built from; a difference in texture, color or
 * replacements makes them stale.
 */
interface Painted {
  readonly texture: Texture;
  readonly color: Color;
  readonly replacements: number;
  readonly tint: Channels;
  readonly patches: readonly Patch[];
}

/** One patch per slot, empty or not, kept from frame to frame: playing never rebuilds a batch. */
const paintedPoses = new WeakMap<Pose, Painted>();

export function paintSkeleton(skeleton: Skeleton, textures: Textures): readonly Patch[] {
  const { data, pose, color } = skeleton;
  if (!data || !pose) return [];
  const texture = textures.picture(data.texture, skeleton.grayscale);
  let painted = paintedPoses.get(pose);
  // Also true on the first call, when nothing is cached. Textures are compared by identity, so
  // this relies on getting the same object for the same picture; a new one each time would rebuild
  // the patches on every call.
  if (painted?.texture !== texture || painted.color !== color || painted.replacements !== pose.replacements) {
    const pictureOf = ({ replacement }: SlotPose) =>
      replacement?.texture ? textures.picture(replacement.texture, skeleton.grayscale) : texture;
    const patches = pose.slots.map((slot) => slotPatch(slot, pictureOf(slot)));
    painted = { texture, color, replacements: pose.replacements, tint: channelsOf(color), patches };
    paintedPoses.set(pose, painted);
  }
  for (let index = 0; index < pose.slots.length; index++) {
    // Patches and slots are matched by index alone.
    refresh(painted.patches[index], pose.slots[index], painted.tint);
  }
  return painted.patches;
}

/** The patch shares the slot's corners, which posing overwrites in place. */
function slotPatch({ corners, slot }: SlotPose, texture: Texture): Patch {
  // White is only a start, as refresh writes the real tint and alpha.
  const quad = patch({ positions: corners, uvs: NO_UVS, indices: QUAD_INDICES }, texture, WHITE);
  quad.additive = slot.additive;
  return quad;
}

function refresh(quad: Patch | undefined, slot: SlotPose | undefined, tint: Channels): void {
  if (!quad || !slot?.attachment) return;
  const { uvs, color } = slot.attachment;
  quad.uvs = uvs;
  quad.tint = packTint(
    channel(slot.r, color.r, tint.r),
    channel(slot.g, color.g, tint.g),
    channel(slot.b, color.b, tint.b),
  );
  quad.alpha = channel(slot.a, color.a, tint.a);
}

/** An easing may overshoot, so the slot's own channel is cut to its range. */
function channel(slot: number, attachment: number, tint: number): number {
  // Three factors of up to 255 are divided by 255 twice, which leaves 0 to 255: 255, 128 and 255
  // give 128.
  return (Math.min(255, Math.max(0, slot)) * attachment * tint) / FULL_SQUARED;
}
