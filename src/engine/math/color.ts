import { lerp } from './Vec2';

/** "#rrggbb" or "#rrggbbaa". Text, so that colours compare with `===` and go straight into rich text. */
export type Color = string;

export const WHITE: Color = '#ffffff';

export interface Channels {
  readonly r: number;
  readonly g: number;
  readonly b: number;
  readonly a: number;
}

/** Channels run from 0 to 255. */
export function rgba(r: number, g: number, b: number, a = 255): Color {
  const hex = (channel: number) =>
    Math.round(Math.min(255, Math.max(0, channel)))
      .toString(16)
      .padStart(2, '0');
  return `#${hex(r)}${hex(g)}${hex(b)}${a >= 255 ? '' : hex(a)}`;
}

/** Reads 3, 6 or 8 hex digits, with or without "#"; anything else is white. */
export function channelsOf(color: Color): Channels {
  const written = color.replace('#', '');
  const digits = written.length === 3 ? written.replace(/./g, '$&$&') : written;
  if (!/^[\da-f]{6}([\da-f]{2})?$/i.test(digits)) return { r: 255, g: 255, b: 255, a: 255 };
  const at = (index: number) => Number.parseInt(digits.slice(index, index + 2) || 'ff', 16);
  return { r: at(0), g: at(2), b: at(4), a: at(6) };
}

export function mixColors(from: Color, to: Color, ratio: number): Color {
  const a = channelsOf(from);
  const b = channelsOf(to);
  return rgba(lerp(a.r, b.r, ratio), lerp(a.g, b.g, ratio), lerp(a.b, b.b, ratio), lerp(a.a, b.a, ratio));
}
