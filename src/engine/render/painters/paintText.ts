/*
 * Paints each visible text run into a texture of its own size and places it as a quad around the
 * run's middle line. Colours and outline are painted in and belong to the key along with the text,
 * but the position does not, so equal runs can share a texture.
 */
import type { TextDrawable, TextRun } from '../../controls/TextDrawable';
import { WHITE } from '../../math/color';
import { createCanvas, cssFont } from '../../platform/browser/canvas';
import { grid } from '../grid';
import { type Patch, patch, shade } from '../Patch';
import type { Textures } from '../Textures';

// In ems.
const HALF_LINE = 0.72;
/**
 * Space on each side for strokes that reach beyond the measured width.
 */
const OVERHANG = 0.12;
const UNDERLINE_DROP = 0.54;
const UNDERLINE_THICKNESS = 0.06;

/**
 * Measured on first use, then used for every size and weight.
 */
let measuredBaseline: number | undefined;

/** How far the baseline lies below the middle of a Chinese character, in ems. Fonts disagree about "middle". */
function baselineDrop(): number {
  if (measuredBaseline !== undefined) return measuredBaseline;
  const size = 100;
  const context = createCanvas(1, 1);
  context.font = cssFont({ size, bold: false });
  const ink = context.measureText('国');
  // With 84 above the baseline and 8 below, the middle is (84 - 8) / 2 = 38 up, or 0.38 em.
  measuredBaseline = (ink.actualBoundingBoxAscent - ink.actualBoundingBoxDescent) / 2 / size;
  return measuredBaseline;
}

export function paintText(drawable: TextDrawable, textures: Textures): Patch[] {
  // Blank runs are dropped unless underlined, as the line still has to show.
  return drawable.runs
    .filter((run) => run.width > 0 && run.size > 0 && (run.underline || run.text.trim() !== ''))
    .map((run) => paintRun(run, drawable, textures));
}

function paintRun(run: TextRun, { color, grayscale }: TextDrawable, textures: Textures): Patch {
  const ink = shade(run.color ?? color, grayscale);
  const rim = run.outline?.width ?? 0;
  const rimInk = run.outline ? shade(run.outline.color, grayscale) : '';
  // The outline needs room too: size 20 and rim 2 give 4.4, before rounding to whole pixels.
  const margin = textures.wholePixels(run.size * OVERHANG + rim);
  const middle = textures.wholePixels(run.size * HALF_LINE + rim);
  const width = textures.wholePixels(run.width + 2 * margin);
  // The text comes last, so a separator inside it cannot blur the fields before it.
  const key = [run.size, run.bold, ink, rim, rimInk, run.underline, width, run.text].join('|');

  const texture = textures.painting(key, { width, height: 2 * middle }, (context) => {
    const baseline = middle + run.size * baselineDrop();
    context.font = cssFont(run);
    if (rim > 0) {
      context.lineJoin = 'round';
      // The stroke straddles the glyph's edge and the fill painted next covers its inner half, so
      // twice the rim leaves one rim outside.
      context.lineWidth = 2 * rim;
      context.strokeStyle = rimInk;
      context.strokeText(run.text, margin, baseline);
    }
    context.fillStyle = ink;
    context.fillText(run.text, margin, baseline);
    if (run.underline) {
      context.fillRect(margin, middle + run.size * UNDERLINE_DROP, run.width, run.size * UNDERLINE_THICKNESS);
    }
  });
  const left = run.x - margin;
  // Flips v, because the canvas counts downwards from its top.
  const quad = grid([[left, left + width, 0, 1]], [[run.y - middle, run.y + middle, 1, 0]]);
  // White leaves the painted colours as they are.
  return { ...patch(quad, texture, WHITE), snapped: true };
}
