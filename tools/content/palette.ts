const PALETTE_SIZE = 256;
const CHANNEL_SHIFTS = [0, 8, 16, 24];
/** The mean squared error of a visible pixel, over its four channels. Beyond it a gradient may show bands. */
const MOST_ERROR = 8;

export interface Paletted {
  /** Four bytes a colour, in the form of the pixels. */
  readonly palette: Buffer;
  /** One byte a pixel. */
  readonly indices: Buffer;
}

interface Shade {
  readonly color: number;
  count: number;
  /** Its nearest entry of the palette so far, and the squared distance to that. */
  index: number;
  error: number;
}

function distance(first: number, second: number): number {
  let sum = 0;
  for (const shift of CHANNEL_SHIFTS) sum += (((first >>> shift) & 255) - ((second >>> shift) & 255)) ** 2;
  return sum;
}

/**
 * RGBA pixels in 256 colours, unless the difference could be seen. Each entry goes to the colour whose pixels are
 * worst off, so flat areas stay exact and only the blends along edges are rounded.
 */
export function toPalette(pixels: Buffer): Paletted | undefined {
  const colors = new Uint32Array(Uint8Array.from(pixels).buffer);
  // Entry 0 is nothing at all, which must stay exact.
  const blank: Shade = { color: 0, count: 0, index: 0, error: 0 };
  const shades = new Map([[0, blank]]);
  for (const color of colors) {
    const known = shades.get(color);
    if (known) known.count++;
    else shades.set(color, { color, count: 1, index: 0, error: distance(color, 0) });
  }

  const all = [...shades.values()];
  const loss = ({ count, error }: Shade) => count * error;
  const palette = [0];
  while (palette.length < PALETTE_SIZE) {
    const { color, error: worst } = all.reduce((one, other) => (loss(other) > loss(one) ? other : one));
    if (worst === 0) break;
    for (const shade of all) {
      const error = distance(shade.color, color);
      if (error < shade.error) Object.assign(shade, { error, index: palette.length });
    }
    palette.push(color);
  }
  if (all.reduce((sum, shade) => sum + loss(shade), 0) > MOST_ERROR * (colors.length - blank.count)) return undefined;

  const indices = Buffer.alloc(colors.length);
  colors.forEach((color, at) => {
    indices[at] = shades.get(color)?.index ?? 0;
  });
  return { palette: Buffer.from(Uint32Array.from(palette).buffer), indices };
}
