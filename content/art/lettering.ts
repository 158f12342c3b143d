/*
 * Draws a word as stroked paths, one glyph per character, centred on a point. Glyphs are placed in
 * grid units around the origin, and one outer group then scales and moves the whole word.
 */
import { PALETTE } from './palette';
import { group, line } from './svg';

const GLYPH_HEIGHT = 14;
const ADVANCE = 12.5;
/**
 * Half of what an advance leaves beside a glyph 8 wide: (12.5 - 8) / 2.
 */
const SIDE_BEARING = 2.25;

/** Centre lines on a grid of 8 by 14. */
const GLYPHS: Readonly<Record<string, string>> = {
  ' ': '',
  '+': 'M0 7H8M4 3V11',
  '-': 'M1 7H7',
  '%': 'M8 0L0 14M1 2V2.5M7 11.5V12',
  '!': 'M4 0V9M4 13.8V14',
  '0': 'M4 0C-1.5 0-1.5 14 4 14C9.5 14 9.5 0 4 0',
  '1': 'M1.5 2.5L5 0V14',
  '2': 'M0 3C1-2 9-1 7.5 5Q6 9 0 14H8',
  '3': 'M0.5 1.5C7-3 11 6 3.5 6.5C12 7 8 18 0 12.5',
  '4': 'M6 14V0L0 10H8.5',
  '5': 'M7.5 0H1L0.5 6C11 3 10 18 0 13',
  '6': 'M6.5 0C-2 1-1.5 14 4 14C10 14 9 2.5 0.3 8',
  '7': 'M0 0H8L3 14',
  '8': 'M4 6.5C-1 6-0.5 0 4 0C8.5 0 9 6 4 6.5C-1.5 7-1.5 14 4 14C9.5 14 9.5 7 4 6.5',
  '9': 'M1.5 14C10 13 9.5 0 4 0C-2 0-1 11.5 7.7 6',
  A: 'M-0.5 14L4 0L8.5 14M1 10H7',
  B: 'M0 0V14H4C10 14 10 6.5 3 6.5H0H3C9 6.5 9 0 3 0Z',
  C: 'M8 1.5C-3-5-3 19 8 12.5',
  D: 'M0 0V14H2C10.5 14 10.5 0 2 0Z',
  E: 'M7.5 0H0V14H7.5M0 7H6',
  F: 'M7.5 0H0V14M0 7H6',
  G: 'M8 1.5C-3-5-3 19 8 13V8H5',
  H: 'M0 0V14M8 0V14M0 7H8',
  I: 'M4 0V14M1.5 0H6.5M1.5 14H6.5',
  K: 'M0 0V14M8 0L0 8M3 6L8 14',
  L: 'M0.5 0V14H8',
  M: 'M-0.5 14V0L4 9L8.5 0V14',
  N: 'M0 14V0L8 14V0',
  O: 'M4 0C-2 0-2 14 4 14C10 14 10 0 4 0',
  P: 'M0 14V0H3C10 0 10 8 3 8H0',
  R: 'M0 14V0H3C9.5 0 9.5 7.5 3 7.5H0M4 8L8 14',
  S: 'M7.5 1.5C1-3-3.5 4.5 4 7C11.5 9.5 7 17 0 12.5',
  T: 'M0 0H8M4 0V14',
  U: 'M0 0V9C0 15.7 8 15.7 8 9V0',
  V: 'M-0.5 0L4 14L8.5 0',
  W: 'M-1 0L1 14L4 5L7 14L9 0',
  X: 'M0 0L8 14M8 0L0 14',
  Y: 'M0 0L4 7.5L8 0M4 7.5V14',
};

export interface LetteringStyle {
  readonly color?: string;
  /**
   * Without it the letters are drawn once, with no border.
   */
  readonly outline?: string;
}

/**
 * Rounded capitals and digits centred on (x, y). They are drawn as paths because a font would make the
 * build depend on the machine; Chinese belongs in labels, not in pictures.
 */
export function lettering(word: string, x: number, y: number, height: number, style: LetteringStyle = {}): string {
  const { color = PALETTE.white, outline } = style;
  // Called once for each layer, so outline and letters share the same positions.
  const strokes = (stroke: string, width: number) =>
    [...word].map((letter, index) => {
      const glyph = GLYPHS[letter];
      // Compared with `undefined` because the space is an empty path and must pass. Lower-case
      // letters and J, Q and Z have no glyph and throw.
      if (glyph === undefined) throw new Error(`lettering has no "${letter}"`);
      // One letter starts at -4 and so spans -4 to 4; two start at -10.25 and 2.25 and span -10.25
      // to 10.25.
      const left = (index - word.length / 2) * ADVANCE + SIDE_BEARING;
      return group({ x: left, y: -GLYPH_HEIGHT / 2 }, line(glyph, stroke, width));
    });
  // The whole outline comes first, so no letter's border covers its neighbour. It shows 1.8 grid
  // units on each side of the stroke: (6.6 - 3) / 2. A height of 28 doubles everything, stroke
  // widths included.
  return group({ x, y, scale: height / GLYPH_HEIGHT }, outline ? strokes(outline, 6.6) : [], strokes(color, 3));
}
