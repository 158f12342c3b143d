/*
 * Lays a sprite's picture out over its node and returns it as one patch, or none if nothing shows.
 * Both axes are handled alike: each is described by an Axis and cut into spans, according to the
 * slices or the fit. The grid joins the spans to rectangles and clips them to the windows of a
 * partial fill.
 */
import type { Sprite, SpriteFill } from '../../controls/Sprite';
import { clamp, lerp, type Point, type Rect } from '../../math/Vec2';
import { type Edge, grid, type Span } from '../grid';
import { type Patch, patch } from '../Patch';
import type { Textures } from '../Textures';

/** One axis of a sprite: the node's extent, and the picture's length and texture coordinates along it. */
interface Axis {
  readonly from: number;
  readonly length: number;
  readonly pixels: number;
  readonly uvFrom: number;
  readonly uvTo: number;
}

export function paintSprite(sprite: Sprite, textures: Textures): Patch[] {
  const { frame } = sprite;
  const area = sprite.node.bounds;
  if (!frame || area.width <= 0 || area.height <= 0 || frame.width <= 0 || frame.height <= 0) return [];
  const { region, texture } = frame;
  const across = {
    from: area.x,
    length: area.width,
    pixels: region.width,
    uvFrom: region.x / texture.width,
    uvTo: (region.x + region.width) / texture.width,
  };
  // Picture rows run downwards and the node's y upwards, so the axis starts at the region's lower
  // edge.
  const up = {
    from: area.y,
    length: area.height,
    pixels: region.height,
    uvFrom: (region.y + region.height) / texture.height,
    uvTo: region.y / texture.height,
  };
  const [columns, rows] = layOut(sprite, across, up);
  // Without a fill, undefined makes grid use its default, a single window without edges that keeps
  // everything.
  const triangles = grid(columns, rows, sprite.fill && fillWindows(sprite.fill, extentOf(columns, rows)));
  if (triangles.indices.length === 0) return [];
  return [patch(triangles, textures.picture(texture, sprite.grayscale), sprite.color)];
}

function layOut({ fit, slice }: Sprite, across: Axis, up: Axis): [columns: Span[], rows: Span[]] {
  // Slices take precedence over fit. The vertical axis starts at the bottom, so that slice is its
  // head.
  if (slice) return [sliced(across, slice.left, slice.right), sliced(up, slice.bottom, slice.top)];
  if (fit === 'tile') return [tiled(across), tiled(up)];
  const scaleX = across.length / across.pixels;
  const scaleY = up.length / up.pixels;
  // Any other fit stretches each axis by its own scale, which leaves neither margin nor cropping.
  if (fit !== 'contain' && fit !== 'cover') return [centred(across, scaleX), centred(up, scaleY)];
  const scale = fit === 'contain' ? Math.min(scaleX, scaleY) : Math.max(scaleX, scaleY);
  return [centred(across, scale), centred(up, scale)];
}

/** Shows the picture's pixels from `first` to `last` between two distances from the node's edge. */
function span(axis: Axis, from: number, to: number, first: number, last: number): Span {
  const uvAt = (pixel: number) => lerp(axis.uvFrom, axis.uvTo, pixel / axis.pixels);
  return [axis.from + from, axis.from + to, uvAt(first), uvAt(last)];
}

/**
 * Centres the scaled picture, leaving a margin if it is too short and cropping it if too long. At
 * length 100, 50 pixels at scale 1 lie from 25 to 75; 100 pixels at scale 2 fill the length with
 * pixels 25 to 75.
 */
function centred(axis: Axis, scale: number): Span[] {
  const spare = (axis.length - axis.pixels * scale) / 2;
  const margin = Math.max(0, spare);
  const cropped = Math.max(0, -spare) / scale;
  return [span(axis, margin, axis.length - margin, cropped, axis.pixels - cropped)];
}

function sliced(axis: Axis, head: number, tail: number): Span[] {
  const { length, pixels } = axis;
  // Ends that do not fit shrink together: 20 and 20 on a length of 30 become 15 each, and the
  // middle vanishes. Ends of 0 give Infinity, which is cut to 1.
  const squeeze = Math.min(1, length / (head + tail));
  return [
    span(axis, 0, head * squeeze, 0, head),
    span(axis, head * squeeze, length - tail * squeeze, head, pixels - tail),
    span(axis, length - tail * squeeze, length, pixels - tail, pixels),
  ];
}

function tiled(axis: Axis): Span[] {
  return Array.from({ length: Math.ceil(axis.length / axis.pixels) }, (_, index) => {
    const from = index * axis.pixels;
    // The last tile is cut, not squeezed: pictures of 100 on a length of 250 end with 50 units
    // showing the first 50 pixels.
    const shown = Math.min(axis.pixels, axis.length - from);
    return span(axis, from, from + shown, 0, shown);
  });
}

/**
 * Measures what the picture covers, not the node, so the margins of a contained picture do not
 * count towards a fill. Relies on the spans being in ascending order.
 */
function extentOf(columns: readonly Span[], rows: readonly Span[]): Rect {
  const x = columns[0]?.[0] ?? 0;
  const y = rows[0]?.[0] ?? 0;
  return { x, y, width: (columns.at(-1)?.[1] ?? x) - x, height: (rows.at(-1)?.[1] ?? y) - y };
}

function fillWindows({ kind, start, range }: SpriteFill, area: Rect): Edge[][] {
  const length = clamp(Math.abs(range), 0, 1);
  // No windows at all means that grid keeps nothing.
  if (!(length > 0)) return [];
  // A negative range runs backwards: start 1 and range -0.25 keep 0.75 to 1.
  const from = range < 0 ? start - length : start;
  const xOf = (point: Point) => (point.x - area.x) / area.width;
  const yOf = (point: Point) => (point.y - area.y) / area.height;
  if (kind !== 'radial') {
    const along = kind === 'horizontal' ? xOf : yOf;
    return [[(point) => along(point) - from, (point) => from + length - along(point)]];
  }
  // Positive if the point lies counter-clockwise of the ray from the centre, where 0 turns points
  // right and 0.25 up. Both axes are scaled to 1, so an eighth of a turn meets the corner of any
  // rectangle.
  const leftOf = (turns: number, point: Point) =>
    Math.cos(turns * 2 * Math.PI) * (yOf(point) - 0.5) - Math.sin(turns * 2 * Math.PI) * (xOf(point) - 0.5);
  // Two wedges, because a window must be convex.
  return [from, from + length / 2].map((first) => [
    (point) => leftOf(first, point),
    (point) => -leftOf(first + length / 2, point),
  ]);
}
