/*
 * Draws a picture, encodes it, draws the PNG again and compares the two, so both the chosen format
 * and the look are checked.
 */
import { Resvg } from '@resvg/resvg-js';
import { expect, it } from 'vitest';
import { encodePng } from './encodePng';

/**
 * A PNG has 8 bytes of signature, 8 of chunk length and type, 8 of size and 1 of bit depth before
 * this one.
 */
const COLOR_TYPE_AT = 25;
const draw = (body: string) => {
  const svg = `<svg xmlns="http://www.w3.org/2000/svg" width="500" height="500">${body}</svg>`;
  return new Resvg(svg, { font: { loadSystemFonts: false } }).render();
};
const flat = ['#f58aa8', '#5cb544', '#3366cc80', '#ffd45c'].map(
  (fill, n) => `<circle cx="${130 + 80 * n}" cy="250" r="120" fill="${fill}"/>`,
);
const noisy =
  '<filter id="f"><feTurbulence baseFrequency="0.2"/></filter><rect width="500" height="500" filter="url(#f)"/>';

it.each([
  ['flat art in a palette', flat.join(''), 3],
  ['a picture of many colours in full', noisy, 6],
])('keeps %s, and its look', async (_name, body, colorType) => {
  // Encoding in full divides the colours by alpha in the given buffer itself, so the pixels to
  // compare with must come from a fresh drawing.
  const png = await encodePng(draw(body), 'palette');
  const { pixels: before } = draw(body);
  const { pixels: after } = draw(
    `<image width="500" height="500" href="data:image/png;base64,${png.toString('base64')}"/>`,
  );
  // The sum is over all 1,000,000 channel bytes, so it must stay below 50,000.
  const error = before.reduce((sum, value, at) => sum + Math.abs(value - (after[at] ?? 0)), 0);
  expect(png[COLOR_TYPE_AT]).toBe(colorType);
  expect(error / before.length).toBeLessThan(0.05);
});
