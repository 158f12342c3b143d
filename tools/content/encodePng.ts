import { promisify } from 'node:util';
import { crc32, deflate } from 'node:zlib';
import { toPalette } from './palette';

/** As the renderer gives it: rows of RGBA, the colours multiplied by their alpha. */
export interface Bitmap {
  readonly width: number;
  readonly height: number;
  readonly pixels: Buffer;
}

export type Encoding = 'palette' | '';

const SIGNATURE = Buffer.from('89504e470d0a1a0a', 'hex');
const EIGHT_BIT_RGBA = [8, 6, 0, 0, 0];
const EIGHT_BIT_PALETTE = [8, 3, 0, 0, 0];
const LARGE_PIXELS = 250_000;
const CHANNELS = 4;
const OPAQUE = 255;

function uint32(value: number): Buffer {
  const bytes = Buffer.alloc(4);
  bytes.writeUInt32BE(value);
  return bytes;
}

function chunk(type: string, data: Buffer): Buffer {
  const body = Buffer.concat([Buffer.from(type), data]);
  return Buffer.concat([uint32(data.length), body, uint32(crc32(body))]);
}

function divideByAlpha(pixels: Buffer): void {
  for (let start = 0; start < pixels.length; start += CHANNELS) {
    const alpha = pixels[start + 3] ?? 0;
    if (alpha === 0 || alpha === OPAQUE) continue;
    for (let at = start; at < start + 3; at++) pixels[at] = Math.round(((pixels[at] ?? 0) * OPAQUE) / alpha);
  }
}

/** Leaves the rows unfiltered. Flat art then comes out a third smaller than from the renderer's own encoder. */
async function png(
  width: number,
  height: number,
  format: number[],
  data: Buffer,
  ...tables: Buffer[]
): Promise<Buffer> {
  const stride = data.length / height;
  // Each row starts with the number of its filter, and 0 is none.
  const rows = Buffer.alloc((stride + 1) * height);
  for (let y = 0; y < height; y++) data.copy(rows, y * (stride + 1) + 1, y * stride, (y + 1) * stride);
  return Buffer.concat([
    SIGNATURE,
    chunk('IHDR', Buffer.concat([uint32(width), uint32(height), Buffer.from(format)])),
    ...tables,
    chunk('IDAT', await promisify(deflate)(rows, { level: 9 })),
    chunk('IEND', Buffer.alloc(0)),
  ]);
}

/** Whether a picture weighs enough for a palette to be looked for, which about halves it. */
export function isLarge({ width, height }: { readonly width: number; readonly height: number }): boolean {
  return width * height >= LARGE_PIXELS;
}

export function encodePng({ width, height, pixels }: Bitmap, encoding: Encoding): Promise<Buffer> {
  const paletted = encoding === 'palette' ? toPalette(pixels) : undefined;
  divideByAlpha(paletted?.palette ?? pixels);
  if (!paletted) return png(width, height, EIGHT_BIT_RGBA, pixels);
  const { palette, indices } = paletted;
  const isAlpha = (at: number) => at % CHANNELS === CHANNELS - 1;
  const colors = chunk('PLTE', Buffer.from(palette.filter((_, at) => !isAlpha(at))));
  const alphas = chunk('tRNS', Buffer.from(palette.filter((_, at) => isAlpha(at))));
  return png(width, height, EIGHT_BIT_PALETTE, indices, colors, alphas);
}
