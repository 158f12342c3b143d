import { Texture } from 'pixi.js';
import { type Color, channelsOf, rgba } from '../math/color';

/** Textured triangles in a node's space. Positions and texture coordinates are lists of x, y pairs. */
export interface Triangles {
  positions: number[];
  uvs: number[];
  indices: number[];
}

/** Triangles of one texture and one tint. Every drawable comes down to a list of these, so everything batches. */
export interface Patch extends Triangles {
  texture: Texture;
  /** 0xbbggrr, as the GPU takes it. */
  tint: number;
  /** 0 to 255. */
  alpha: number;
  additive: boolean;
  /** Puts the corners on whole pixels, which keeps text sharp. */
  snapped: boolean;
}

export const QUAD_INDICES = [0, 1, 2, 0, 2, 3];

export function packTint(r: number, g: number, b: number): number {
  return (b << 16) | (g << 8) | r;
}

export function patch({ positions, uvs, indices }: Triangles, texture: Texture, color: Color): Patch {
  const { r, g, b, a } = channelsOf(color);
  return { positions, uvs, indices, texture, tint: packTint(r, g, b), alpha: a, additive: false, snapped: false };
}

/** Triangles of one plain colour. */
export function solidPatch(positions: number[], indices: number[], color: Color): Patch {
  return patch({ positions, indices, uvs: positions.map(() => 0.5) }, Texture.WHITE, color);
}

export function luminance(r: number, g: number, b: number): number {
  return 0.299 * r + 0.587 * g + 0.114 * b;
}

/** A colour as it is drawn, in the form that a canvas reads. */
export function shade(color: Color, gray: boolean): Color {
  const { r, g, b, a } = channelsOf(color);
  const level = luminance(r, g, b);
  return gray ? rgba(level, level, level, a) : rgba(r, g, b, a);
}

export function multiply(first: Color, second: Color): Color {
  const one = channelsOf(first);
  const other = channelsOf(second);
  return rgba((one.r * other.r) / 255, (one.g * other.g) / 255, (one.b * other.b) / 255, (one.a * other.a) / 255);
}
