import { crc32 } from 'node:zlib';

/** The signature, and the start of the part that holds the size. */
const START = Buffer.from('89504e470d0a1a0a0000000d49484452', 'hex');
const SIGNATURE_BYTES = 8;
/** Beyond it, phones refuse a picture. */
const LONGEST_SIDE = 4096;

/** The length, the name and the checksum of a part, which stand around its data. */
const FRAME_BYTES = 12;

/** Every part of the file is there as it was saved. What follows the last one does no harm. */
function isWhole(png: Buffer): boolean {
  for (let start = SIGNATURE_BYTES; start + FRAME_BYTES <= png.length; ) {
    const end = start + FRAME_BYTES + png.readUInt32BE(start);
    if (end > png.length || crc32(png.subarray(start + 4, end - 4)) !== png.readUInt32BE(end - 4)) return false;
    if (png.toString('latin1', start + 4, start + 8) === 'IEND') return true;
    start = end;
  }
  return false;
}

/** The pixels of a painted picture. One that the game could not show is refused, under the name of its file. */
export function pngSize(file: string, png: Buffer): { readonly width: number; readonly height: number } {
  if (!png.subarray(0, START.length).equals(START)) throw new Error(`"${file}" holds no PNG picture`);
  if (!isWhole(png)) throw new Error(`"${file}" is damaged or cut short: save the picture anew`);
  const [width, height] = [png.readUInt32BE(16), png.readUInt32BE(20)];
  if (Math.max(width, height) <= LONGEST_SIDE) return { width, height };
  throw new Error(`"${file}" has ${width} × ${height} pixels: at most ${LONGEST_SIDE} a side can be shown`);
}
