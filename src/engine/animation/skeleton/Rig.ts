/*
 * Turns a skeleton's JSON and atlas text into the bones, slots and timelines that poses are
 * computed from. Bones and slots are read first, because the animations are then matched against
 * them by name. The results refer to bones by index and to attachments by object, so posing a
 * frame needs no search by name. Corners and texture coordinates are also worked out here, once
 * per attachment.
 */
import type { Texture } from '../../assets/Asset';
import { type Channels, channelsOf, WHITE } from '../../math/color';
import type { Point, Size } from '../../math/Vec2';
import { Affine, IDENTITY, type Placement } from './Affine';
import { type AtlasRegion, parseAtlas } from './atlas';
import type { AnimationJson, AttachmentJson, PlacementJson, SkeletonJson } from './format';
import { Timeline } from './Timeline';

export interface RigBone {
  readonly name: string;
  /** An index into the bones; -1 for a root. */
  readonly parent: number;
  readonly setup: Readonly<Placement>;
}

/** A textured quad. Its corners run counter-clockwise from the bottom left, as x, y pairs. */
export interface RigAttachment {
  readonly name: string;
  /** The picture that `uvs` refer to, for an attachment taken from another skeleton. */
  readonly texture?: Texture;
  /** In the space of the slot's bone. */
  readonly corners: readonly number[];
  /**
   * Fractions of the picture's size, paired with `corners` in the same order. The vertical one
   * grows downwards, so the bottom edge has the larger value.
   */
  readonly uvs: number[];
  readonly color: Channels;
}

export interface RigSlot {
  readonly name: string;
  /**
   * An index into the bones, and never -1: an unknown bone name throws while the slots are read.
   */
  readonly bone: number;
  readonly color: Channels;
  readonly additive: boolean;
  /**
   * What the set-up pose shows; undefined leaves the slot empty until a key attaches something.
   */
  readonly attachment: RigAttachment | undefined;
  /**
   * Keyed by the name in the skin, which is what the keys of an animation look up.
   */
  readonly attachments: ReadonlyMap<string, RigAttachment>;
}

export interface BoneTimelines {
  /**
   * Undefined for a bone without such keys, which then keeps its set-up value.
   */
  readonly translate: Timeline<Point> | undefined;
  readonly rotate: Timeline<number> | undefined;
  readonly scale: Timeline<Point> | undefined;
}

export interface SlotTimelines {
  readonly color: Timeline<Channels> | undefined;
  readonly attachment: Timeline<RigAttachment | undefined> | undefined;
}

/** The timelines are listed in the order of the rig's bones and slots. */
export interface RigAnimation {
  readonly name: string;
  readonly duration: number;
  readonly bones: readonly BoneTimelines[];
  readonly slots: readonly SlotTimelines[];
}

/** A skeleton's files with every name resolved. It never changes, so any number of skeletons share one. */
export class Rig {
  readonly bones: readonly RigBone[];
  readonly slots: readonly RigSlot[];
  readonly animations: ReadonlyMap<string, RigAnimation>;

  /** Throws when the files refer to a bone or a region that they lack. */
  constructor(json: SkeletonJson, atlasText: string, picture: Size) {
    // A parent is searched for only among the bones before it, so a bone that names itself or a
    // later one throws. `Pose` relies on this order: it creates and updates bones front to back,
    // and a child reads its parent's finished transform.
    this.bones = json.bones.map((bone, index) => ({
      name: bone.name,
      parent: bone.parent === undefined ? -1 : indexOfBone(json.bones.slice(0, index), bone.parent),
      setup: placementOf(bone),
    }));
    this.slots = readSlots(json, parseAtlas(atlasText), picture);
    this.animations = new Map(
      Object.entries(json.animations ?? {}).map(([name, animation]) => [name, this.readAnimation(name, animation)]),
    );
  }

  private readAnimation(name: string, json: AnimationJson): RigAnimation {
    // Runs over the rig's bones rather than the JSON's keys, so that the lists line up by index.
    // Missing fields fall back to values that change nothing, 0 for what a pose adds and 1 for the
    // scale it multiplies by.
    const bones = this.bones.map((bone) => {
      const keys = json.bones?.[bone.name];
      return {
        translate: Timeline.of(keys?.translate, ({ x = 0, y = 0 }) => ({ x, y })),
        rotate: Timeline.of(keys?.rotate, ({ angle = 0 }) => angle),
        scale: Timeline.of(keys?.scale, ({ x = 1, y = 1 }) => ({ x, y })),
      };
    });
    // Attachment keys resolve within their own slot; a name that the slot lacks gives undefined
    // and so empties it.
    const slots = this.slots.map((slot) => {
      const keys = json.slots?.[slot.name];
      return {
        color: Timeline.of(keys?.color, (key) => channelsOf(key.color)),
        attachment: Timeline.of(keys?.attachment, (key) => slot.attachments.get(key.name ?? '')),
      };
    });
    const timelines = [...bones, ...slots].flatMap((owner) => Object.values(owner));
    // The longest timeline sets the length; the leading 0 keeps an animation without keys from
    // lasting -Infinity.
    return { name, bones, slots, duration: Math.max(0, ...timelines.map((timeline) => timeline?.duration ?? 0)) };
  }
}

function indexOfBone(bones: SkeletonJson['bones'], name: string): number {
  const index = bones.findIndex((bone) => bone.name === name);
  if (index < 0) throw new Error(`The skeleton uses the bone "${name}" before it is declared`);
  return index;
}

function placementOf({ x = 0, y = 0, rotation = 0, scaleX = 1, scaleY = 1 }: PlacementJson): Placement {
  return { x, y, rotation, scaleX, scaleY };
}

function readSlots(json: SkeletonJson, regions: ReadonlyMap<string, AtlasRegion>, picture: Size): RigSlot[] {
  // Only one skin is read: the one called "default", or else the first.
  const skin = json.skins?.find(({ name }) => name === 'default') ?? json.skins?.[0];
  return (json.slots ?? []).map((slot) => {
    const attachments = new Map<string, RigAttachment>();
    for (const [name, attachment] of Object.entries(skin?.attachments[slot.name] ?? {})) {
      // Other types are left out, so a slot that names one of them starts empty.
      if ((attachment.type ?? 'region') !== 'region') continue;
      // `path` lets an attachment use a region of another name; it is still stored under its own.
      const region = regions.get(attachment.path ?? name);
      if (!region) throw new Error(`The atlas has no region "${attachment.path ?? name}"`);
      attachments.set(name, {
        name,
        corners: cornersOf(attachment, region),
        uvs: uvsOf(region, picture),
        color: channelsOf(attachment.color ?? WHITE),
      });
    }
    return {
      name: slot.name,
      bone: indexOfBone(json.bones, slot.bone),
      color: channelsOf(slot.color ?? WHITE),
      additive: slot.blend === 'additive',
      attachment: attachments.get(slot.attachment ?? ''),
      attachments,
    };
  });
}

/**
 * Region sizes are measured against the untrimmed picture and scaled to the attachment's size. A
 * region 20 wide, cut 20 from the left of a full width of 40, runs from (20 / 40 - 0.5) * 40 = 0
 * to 20, so trimming doesn't shift the image.
 */
function cornersOf(attachment: AttachmentJson, region: AtlasRegion): number[] {
  const { width = region.fullWidth, height = region.fullHeight } = attachment;
  const left = (region.cutLeft / region.fullWidth - 0.5) * width;
  const bottom = (region.cutBottom / region.fullHeight - 0.5) * height;
  const right = left + (region.width / region.fullWidth) * width;
  const top = bottom + (region.height / region.fullHeight) * height;
  const corners = [left, bottom, right, bottom, right, top, left, top];
  // The attachment's own placement is applied here, which leaves a pose only the bone's transform
  // to apply.
  return new Affine().place(IDENTITY, placementOf(attachment)).apply(corners, []);
}

/**
 * `width` and `height` describe the upright region, so a turned one covers them swapped in the
 * picture, and its corners start at the bottom right to turn it back. At 10, 20 with size 20 by 10
 * in a 100 by 100 picture it spans 0.1 to 0.2 across and 0.2 to 0.4 down.
 */
function uvsOf({ x, y, width, height, turned }: AtlasRegion, picture: Size): number[] {
  const left = x / picture.width;
  const top = y / picture.height;
  const right = (x + (turned ? height : width)) / picture.width;
  const bottom = (y + (turned ? width : height)) / picture.height;
  return turned
    ? [right, bottom, right, top, left, top, left, bottom]
    : [left, bottom, right, bottom, right, top, left, top];
}
