/**
 * The skeleton file, as described in docs/skeletons.md. Y points up, angles are degrees counter-clockwise, times are
 * seconds, and colours are "rrggbbaa" or "rrggbb". Members that are not listed here are ignored.
 */
export interface SkeletonJson {
  /** Parents come before their children. */
  readonly bones: readonly BoneJson[];
  /** In drawing order, back to front. */
  readonly slots?: readonly SlotJson[];
  /** The skin named "default", or else the first, is the one shown. */
  readonly skins?: readonly SkinJson[];
  readonly animations?: Readonly<Record<string, AnimationJson>>;
}

/** A place relative to the parent bone. Absent values are 0, and 1 for scales. */
export interface PlacementJson {
  readonly x?: number;
  readonly y?: number;
  readonly rotation?: number;
  readonly scaleX?: number;
  readonly scaleY?: number;
}

export interface BoneJson extends PlacementJson {
  readonly name: string;
  readonly parent?: string;
}

export interface SlotJson {
  readonly name: string;
  readonly bone: string;
  /** What the slot shows in the set-up pose; nothing when absent. */
  readonly attachment?: string;
  readonly color?: string;
  /** "additive" makes a glow; anything else is drawn normally. */
  readonly blend?: string;
}

export interface SkinJson {
  readonly name: string;
  /** By slot name, then by attachment name. */
  readonly attachments: Readonly<Record<string, Readonly<Record<string, AttachmentJson>>>>;
}

/** A rectangle of the atlas. Its placement is that of its centre, relative to the slot's bone. */
export interface AttachmentJson extends PlacementJson {
  /** Only "region", the default, is drawn. */
  readonly type?: string;
  /** The atlas region; the attachment's own name when absent. */
  readonly path?: string;
  /** The size in skeleton units; the region's size in pixels when absent. */
  readonly width?: number;
  readonly height?: number;
  readonly color?: string;
}

export interface AnimationJson {
  readonly bones?: Readonly<Record<string, BoneTimelinesJson>>;
  readonly slots?: Readonly<Record<string, SlotTimelinesJson>>;
}

export interface BoneTimelinesJson {
  /** Added to the set-up position. */
  readonly translate?: readonly VectorKeyJson[];
  /** Added to the set-up rotation. Between keys the bone turns the shorter way round. */
  readonly rotate?: readonly RotateKeyJson[];
  /** Multiplied with the set-up scale. */
  readonly scale?: readonly VectorKeyJson[];
}

export interface SlotTimelinesJson {
  /** Replaces the slot's colour. */
  readonly color?: readonly ColorKeyJson[];
  readonly attachment?: readonly AttachmentKeyJson[];
}

export interface KeyJson {
  /** 0 when absent. */
  readonly time?: number;
  /**
   * The way to the next key: straight when absent, a jump for "stepped", or a cubic Bézier easing given by its control
   * points, either as [x1, y1, x2, y2] or spread over `curve`, `c2`, `c3` and `c4`.
   */
  readonly curve?: 'stepped' | number | readonly number[];
  readonly c2?: number;
  readonly c3?: number;
  readonly c4?: number;
}

export interface VectorKeyJson extends KeyJson {
  readonly x?: number;
  readonly y?: number;
}

export interface RotateKeyJson extends KeyJson {
  readonly angle?: number;
}

export interface ColorKeyJson extends KeyJson {
  readonly color: string;
}

export interface AttachmentKeyJson {
  readonly time?: number;
  /** `null` empties the slot. */
  readonly name: string | null;
}

/** A rectangle of the picture, in pixels from its top left corner. */
export interface AtlasRect {
  readonly name: string;
  readonly x: number;
  readonly y: number;
  readonly width: number;
  readonly height: number;
}

/** The atlas text for one picture whose regions are neither turned nor trimmed. */
export function writeAtlas(
  page: { readonly file: string; readonly width: number; readonly height: number },
  regions: readonly AtlasRect[],
): string {
  const lines = regions.flatMap(({ name, x, y, width, height }) => [
    name,
    `  xy: ${x}, ${y}`,
    `  size: ${width}, ${height}`,
  ]);
  return `${[page.file, `size: ${page.width}, ${page.height}`, ...lines].join('\n')}\n`;
}
