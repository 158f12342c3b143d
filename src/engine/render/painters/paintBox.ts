/*
 * Paints a plain box as one solid quad, and a rounded, bordered, shadowed or gradient box as a
 * small texture stretched over its area. The smallest sufficient sample is worked out first and is
 * part of the texture's key, so boxes of different sizes can share a painting. A grid of three by
 * three rectangles then keeps corners and edges at their size and stretches the middle. The canvas
 * is painted in the order fill, lip, border, shadow, and the shadow has to come last.
 */
import type { Box, BoxStyle } from '../../controls/Box';
import type { Color } from '../../math/color';
import type { Size } from '../../math/Vec2';
import type { Brush } from '../../platform/browser/canvas';
import { grid, type Span } from '../grid';
import { multiply, type Patch, patch, QUAD_INDICES, shade, solidPatch } from '../Patch';
import type { Textures } from '../Textures';

/** Room around the painting and on both sides of its middle, so that filtering picks up nothing foreign. */
const BLEED = 2;
/** Gradients are painted at heights of this step, so that boxes of about one height share a texture. */
const GRADIENT_STEP = 16;
/** Far enough outside any painting that only the shadow of what is drawn there falls on it. */
const OFFSTAGE = 4096;

/** The smallest box that looks like the real one when its middle row and column are stretched. */
interface Sample extends Size {
  /**
   * Radii of the two upper and the two lower corners, already cut to what the box has room for.
   */
  readonly top: number;
  readonly bottom: number;
  /**
   * Room outside the box on each side, which the shadow may fill.
   */
  readonly margin: number;
}

export function paintBox(box: Box, textures: Textures): Patch[] {
  const { style, grayscale } = box;
  const { x, y, width, height } = box.node.bounds;
  // Put this way round, the test turns away NaN as well as zero and negative sizes.
  if (!(width > 0 && height > 0)) return [];
  if (!style.radius && !style.border && !style.lip && !style.shadow && typeof style.fill !== 'object') {
    if (!style.fill) return [];
    const corners = [x, y, x + width, y, x + width, y + height, x, y + height];
    return [solidPatch(corners, QUAD_INDICES, multiply(shade(style.fill, grayscale), box.color))];
  }
  const sample = sampleOf(style, { width, height }, textures);
  const size = { width: sample.width + 2 * sample.margin, height: sample.height + 2 * sample.margin };
  // The box's own colour is not in the key: it goes into the patch, so boxes that differ only in
  // it share the texture.
  const texture = textures.painting(JSON.stringify([style, sample, grayscale]), size, (context) =>
    drawSample(context, style, sample, (color) => shade(color, grayscale)),
  );
  const columns = stretched(x, width, sample.width, sample.margin, 0, 1);
  // Canvas rows run downwards while the node's y runs upwards, so v falls from 1 at the bottom to
  // 0 at the top.
  const rows = stretched(y, height, sample.height, sample.margin, 1, 0);
  return [patch(grid(columns, rows), texture, box.color)];
}

function sampleOf({ radius = 0, fill, border, lip, shadow }: BoxStyle, size: Size, textures: Textures): Sample {
  const width = Math.ceil(size.width);
  const height = Math.ceil(size.height);
  const radii = typeof radius === 'number' ? { top: radius, bottom: radius } : radius;
  // Two corners on one side may not overlap: a radius of 50 on a box of 60 by 20 becomes 10.
  const top = Math.min(radii.top, width / 2, height / 2);
  const bottom = Math.min(radii.bottom, width / 2, height / 2);
  const shadowReach = shadow ? shadow.blur * 1.5 + Math.abs(shadow.drop) : 0;
  // Everything that must not be stretched, counted for both ends: radius 10 and border 2 give 2 *
  // (10 + 2 + 2) = 28, so a box 300 wide is sampled at 28, before rounding to whole pixels.
  const least = 2 * (Math.max(top, bottom) + (border?.width ?? 0) + (lip?.height ?? 0) + shadowReach + BLEED);
  // A gradient changes along the whole height, so nearly all of it is painted: 100 becomes 96, and
  // the middle row stretches over the other 4.
  const gradientHeight = typeof fill === 'object' ? height - (height % GRADIENT_STEP) : 0;
  return {
    width: textures.wholePixels(Math.min(width, least)),
    height: textures.wholePixels(Math.min(height, Math.max(least, gradientHeight))),
    top,
    bottom,
    margin: textures.wholePixels(shadowReach + BLEED),
  };
}

/**
 * Splits an axis into head, middle and tail. Length 300, sample 28 and margin 2 from 0 give -2 to
 * 14, 14 to 286 and 286 to 302; the middle repeats the texture's centre line. If rounding made the
 * sample longer than the box, the middle shrinks to nothing.
 */
function stretched(
  from: number,
  length: number,
  sampled: number,
  margin: number,
  uvFrom: number,
  uvTo: number,
): Span[] {
  const half = Math.min(length, sampled) / 2;
  const to = from + length;
  return [
    [from - margin, from + half, uvFrom, 0.5],
    [from + half, to - half, 0.5, 0.5],
    [to - half, to + margin, 0.5, uvTo],
  ];
}

function drawSample(
  context: Brush,
  { fill, border, lip, shadow }: BoxStyle,
  sample: Sample,
  ink: (color: Color) => string,
): void {
  const outline = roundedRect(sample, 0);
  // Paths count from the box's corner, not the canvas's, so the margin is added once here.
  context.translate(sample.margin, sample.margin);
  if (typeof fill === 'object') {
    const gradient = context.createLinearGradient(0, 0, 0, sample.height);
    for (const [stop, color] of fill.entries()) gradient.addColorStop(stop, ink(color));
    context.fillStyle = gradient;
  } else {
    context.fillStyle = fill ? ink(fill) : 'transparent';
  }
  // Under a border the fill stops short of the edge, or its colour would fringe the outside.
  const isOpaqueBorder = border !== undefined && ink(border.color).length === '#rrggbb'.length;
  const body = isOpaqueBorder ? roundedRect(sample, border.width / 2) : outline;
  context.fill(body);
  // The border hides the lowest half border width of an inset body, so the lip grows by as much to
  // show its full height.
  if (lip) drawLip(context, body, lip.height + (isOpaqueBorder ? border.width / 2 : 0), ink(lip.color));
  if (border) {
    context.strokeStyle = ink(border.color);
    context.lineWidth = border.width;
    // A stroke straddles its path; half a width inwards, its outer side meets the box's edge.
    context.stroke(roundedRect(sample, border.width / 2));
  }
  if (shadow) drawShadow(context, outline, { ...shadow, color: ink(shadow.color) });
}

function drawLip(context: Brush, body: Path2D, height: number, color: string): void {
  const belowRaisedBody = new Path2D();
  belowRaisedBody.rect(-OFFSTAGE, -OFFSTAGE, 3 * OFFSTAGE, 3 * OFFSTAGE);
  // Under the even-odd rule the raised body, lying inside the rectangle, counts twice and drops
  // out. Of the body itself only the strip below its raised copy is then filled.
  belowRaisedBody.addPath(body, { f: -height });
  context.save();
  context.clip(belowRaisedBody, 'evenodd');
  context.fillStyle = color;
  context.fill(body);
  // Lifts the clip again, or the border and shadow would be cut by it too.
  context.restore();
}

function drawShadow(context: Brush, outline: Path2D, shadow: NonNullable<BoxStyle['shadow']>): void {
  // Shadows are measured in pixels, whatever the transform.
  const { a: scaleX, d: scaleY } = context.getTransform();
  // Puts the shadow beneath what is already painted. This mode and the shift below are not undone,
  // so nothing may be drawn afterwards.
  context.globalCompositeOperation = 'destination-over';
  context.shadowColor = shadow.color;
  context.shadowBlur = shadow.blur * scaleX;
  // The shape is moved out of sight to the left and its shadow thrown back by the same distance,
  // so the black fill itself never shows.
  context.shadowOffsetX = OFFSTAGE * scaleX;
  context.shadowOffsetY = shadow.drop * scaleY;
  context.fillStyle = 'black';
  context.translate(-OFFSTAGE, 0);
  context.fill(outline);
}

function roundedRect(sample: Sample, inset: number): Path2D {
  const right = sample.width - inset;
  const low = sample.height - inset;
  // Shrinking the radius with the inset keeps the curves concentric; the floor of 0 is needed
  // because arcTo throws on a negative radius.
  const top = Math.max(0, sample.top - inset);
  const bottom = Math.max(0, sample.bottom - inset);
  const path = new Path2D();
  path.moveTo(sample.width / 2, inset);
  path.arcTo(right, inset, right, low, top);
  path.arcTo(right, low, inset, low, bottom);
  path.arcTo(inset, low, inset, inset, bottom);
  path.arcTo(inset, inset, right, inset, top);
  path.closePath();
  return path;
}
