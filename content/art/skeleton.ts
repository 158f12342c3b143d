import {
  type AnimationJson,
  type AtlasRect,
  type AttachmentJson,
  type BoneJson,
  type RotateKeyJson,
  type SkeletonJson,
  type SlotJson,
  writeAtlas,
} from '@/engine/animation/skeleton/format';
import type { SkeletonFiles } from '../pack';
import { type Box, clip, group, picture, rect, round, type Shapes } from './svg';

/** A drawing whose origin sits on its bone. As in all SVG, y points down; what lies outside `box` is cut off. */
export interface Part {
  readonly box: Box;
  readonly shapes: Shapes;
}

export interface SlotSource extends SlotJson {
  /** Further parts that animations may put into the slot. */
  readonly alternatives?: readonly string[];
}

/** Bones and animations are those of the skeleton file: y points up and angles run counter-clockwise. */
export interface SkeletonSource {
  readonly parts: Readonly<Record<string, Part>>;
  readonly bones: readonly BoneJson[];
  /** Back to front; `attachment` names a part. */
  readonly slots: readonly SlotSource[];
  readonly animations: Readonly<Record<string, AnimationJson>>;
  /** Pixels of the atlas picture for one unit of the drawings. */
  readonly density?: number;
}

/** Curves for keys: slow at both ends, and a little beyond the target before settling. */
export const EASE = [0.42, 0, 0.58, 1] as const;
export const OVERSHOOT = [0.3, 1.5, 0.6, 1] as const;

/** Keeps filtering from bleeding one region into the next. */
const GUTTER = 2;

export function part(x: number, y: number, width: number, height: number, ...shapes: Shapes[]): Part {
  return { box: { x, y, width, height }, shapes };
}

/** One swing to either side, beginning and ending at rest so that it loops and joins other clips without a jump. */
export function swing(angle: number, seconds: number): RotateKeyJson[] {
  return [
    { time: 0, angle: 0, curve: [0.39, 0.58, 0.57, 1] },
    { time: round(seconds * 0.25), angle, curve: EASE },
    { time: round(seconds * 0.75), angle: -angle, curve: [0.43, 0, 0.61, 0.42] },
    { time: seconds, angle: 0 },
  ];
}

/** Lays the parts out in shelves, the tallest first, on a roughly square sheet. */
function packRegions(parts: SkeletonSource['parts'], density: number) {
  const sized = Object.entries(parts)
    .map(([name, source]) => ({
      name,
      source,
      width: Math.ceil(source.box.width * density),
      height: Math.ceil(source.box.height * density),
    }))
    .sort((a, b) => b.height - a.height);
  const area = sized.reduce((sum, { width, height }) => sum + (width + GUTTER) * (height + GUTTER), 0);
  const shelfWidth = Math.sqrt(area) * 1.2;
  let x = GUTTER;
  let y = GUTTER;
  let bottom = GUTTER;
  let right = GUTTER;
  const regions = sized.map((region): AtlasRect & { source: Part } => {
    if (x + region.width > shelfWidth) [x, y] = [GUTTER, bottom];
    const placed = { ...region, x, y };
    x += region.width + GUTTER;
    right = Math.max(right, x);
    bottom = Math.max(bottom, y + region.height + GUTTER);
    return placed;
  });
  return { regions, width: right, height: bottom };
}

function attachmentsOf({ name, attachment, alternatives = [] }: SlotSource, parts: SkeletonSource['parts']) {
  const entries = [...(attachment ? [attachment] : []), ...alternatives].map((partName): [string, AttachmentJson] => {
    const box = parts[partName]?.box;
    if (!box) throw new Error(`slot "${name}" shows "${partName}", which is no part of its skeleton`);
    const { x, y, width, height } = box;
    return [partName, { x: x + width / 2, y: -(y + height / 2), width, height }];
  });
  return Object.fromEntries(entries);
}

/** Packs the parts into one picture and writes the atlas and the skeleton file that go with it. */
export function skeleton({ parts, bones, slots, animations, density = 1 }: SkeletonSource): SkeletonFiles {
  const { regions, width, height } = packRegions(parts, density);
  const drawn = regions.map(({ source: { box, shapes }, ...region }) =>
    group(
      { x: region.x, y: region.y, scale: [region.width / box.width, region.height / box.height] },
      clip(rect(0, 0, box.width, box.height, '#000000'), group({ x: -box.x, y: -box.y }, shapes)),
    ),
  );
  const attachments = Object.fromEntries(slots.map((slot) => [slot.name, attachmentsOf(slot, parts)]));
  const data: SkeletonJson = {
    bones,
    slots: slots.map(({ alternatives: _, ...slot }) => slot),
    skins: [{ name: 'default', attachments }],
    animations,
  };
  return {
    kind: 'skeleton',
    sheet: picture(width, height, drawn),
    data,
    atlas: (file) => writeAtlas({ file, width, height }, regions),
  };
}
