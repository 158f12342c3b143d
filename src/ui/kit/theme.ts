import type { BoxStyle, Color, TextOptions } from '@/engine';

/** The game's whole look. Prefabs take every colour, type size and surface from here. */
export const colors = {
  ink: '#5b3a29',
  inkSoft: '#96755f',
  inkFaint: '#bfa58f',
  white: '#ffffff',
  cream: '#fff9ec',
  creamDeep: '#f6e8cf',
  sand: '#e9d3ae',
  wood: '#c99a66',
  woodDark: '#8f6238',
  leaf: '#74bd5a',
  leafLight: '#e4f4d2',
  leafDark: '#3f8a3a',
  petal: '#f58aa6',
  petalLight: '#ffe6ec',
  petalDark: '#cc4f76',
  sun: '#ffc94d',
  sunLight: '#fff1c4',
  sunDark: '#c9801a',
  sky: '#6fc0ee',
  skyLight: '#e0f3fd',
  skyDark: '#2f80b7',
  danger: '#e5533f',
  shade: '#00000099',
  /** Pales what lies beneath. */
  haze: '#ffffff66',
} as const satisfies Record<string, Color>;

/** Laid over the map's cells while decorating. */
export const mapTints = {
  gridLine: '#5b3a2955',
  free: '#3fd45aaa',
  covered: '#f23c4caa',
} as const satisfies Record<string, Color>;

export const space = { xs: 6, s: 12, m: 20, l: 32, xl: 48 } as const;

/** The smallest side of anything that is tapped. */
export const TOUCH_SIZE = 72;

const PILL = 999;
const dropShadow = { color: '#4a2a1440', blur: 18, drop: 6 } as const;
const softShadow = { color: '#7a4e2426', blur: 6, drop: 3 } as const;

/** Type styles: `label('…', text.heading)`, or `{ ...text.small, width: 200 }`. */
export const text = {
  title: { size: 38, bold: true, color: colors.white, outline: { color: colors.petalDark, width: 4 } },
  heading: { size: 32, bold: true, color: colors.ink },
  body: { size: 28, color: colors.ink },
  strong: { size: 28, bold: true, color: colors.ink },
  small: { size: 24, color: colors.inkSoft },
  tiny: { size: 20, color: colors.inkSoft },
  good: { size: 28, bold: true, color: colors.leafDark },
  accent: { size: 28, bold: true, color: colors.petalDark },
  warning: { size: 28, bold: true, color: colors.danger },
  /** Over pictures, the map or the dimmed backdrop. */
  overlay: { size: 26, bold: true, color: colors.white, outline: { color: colors.ink, width: 3 } },
  overlaySmall: { size: 22, bold: true, color: colors.white, outline: { color: colors.ink, width: 3 } },
} as const satisfies Record<string, TextOptions>;

export const surface = {
  /** A dialog's body. */
  panel: { fill: colors.cream, radius: 36, border: { color: colors.wood, width: 6 }, shadow: dropShadow },
  /** A sheet that rises from the bottom of the screen. */
  sheet: {
    fill: colors.cream,
    radius: { top: 40, bottom: 0 },
    border: { color: colors.sand, width: 4 },
    shadow: { ...dropShadow, drop: -2 },
  },
  /** The main screen's bar of feature buttons. */
  dock: {
    fill: [colors.white, colors.creamDeep],
    radius: 44,
    border: { color: colors.wood, width: 4 },
    shadow: dropShadow,
  },
  /** The background of a full-screen view. */
  page: { fill: ['#fff6e4', '#fbe3dc'] },
  /** Grass, under flower houses and their slots. */
  meadow: { fill: '#c0e48f' },
  /** A sunken area that holds a list or a group. */
  well: { fill: colors.creamDeep, radius: 24 },
  /** A row or tile. */
  card: { fill: colors.white, radius: 22, border: { color: colors.sand, width: 3 }, shadow: softShadow },
  cardSelected: { fill: colors.sunLight, radius: 22, border: { color: colors.sun, width: 5 }, shadow: softShadow },
  /** Laid over a tile to mark it as chosen. */
  selection: { radius: 22, border: { color: colors.leaf, width: 6 } },
  field: { fill: colors.white, radius: 18, border: { color: colors.sand, width: 3 } },
  /** A speech bubble or a tip over the map. */
  bubble: { fill: colors.white, radius: 26, border: { color: colors.wood, width: 4 }, shadow: softShadow },
  /** Inside a bubble, behind words in a bright colour. */
  plate: { fill: '#3d2415', radius: 16 },
  /** Behind a short value on a panel. */
  chip: { fill: colors.creamDeep, radius: PILL },
  /** Behind light text over the map or a picture. */
  darkChip: { fill: '#3d2415b3', radius: PILL },
  /** Holds a column of icons over the map. */
  tray: { fill: '#3d241566', radius: 40 },
  /** Dims a tile that is locked or used up. */
  veil: { fill: '#3d241580', radius: 22 },
  ribbon: {
    fill: ['#ffa3bb', colors.petal],
    radius: PILL,
    border: { color: colors.white, width: 4 },
    shadow: softShadow,
  },
  header: { fill: ['#ffa3bb', colors.petal], radius: { top: 0, bottom: 36 }, shadow: dropShadow },
  /** Behind a round icon button. */
  disc: { fill: colors.cream, radius: PILL, border: { color: colors.wood, width: 4 }, shadow: softShadow },
  track: { fill: colors.sand, radius: PILL },
  dot: { fill: ['#ff7a66', colors.danger], radius: PILL, border: { color: colors.white, width: 3 } },
  divider: { fill: colors.sand, radius: PILL },
  tabOff: { fill: colors.creamDeep, radius: 20, border: { color: colors.sand, width: 3 } },
  tabOn: { fill: ['#8fd271', colors.leaf], radius: 20, border: { color: colors.leafDark, width: 3 } },
} as const satisfies Record<string, BoxStyle>;

/** The colour families of buttons, bars and tags. */
export const tones = {
  green: { light: '#9bdb7c', main: colors.leaf, dark: colors.leafDark },
  pink: { light: '#ffadc2', main: colors.petal, dark: colors.petalDark },
  gold: { light: '#ffdf85', main: '#ffb93b', dark: colors.sunDark },
  blue: { light: '#9bd8f8', main: colors.sky, dark: colors.skyDark },
  wood: { light: '#e6c398', main: colors.wood, dark: colors.woodDark },
} as const;

export type Tone = keyof typeof tones;

export function buttonSurface(tone: Tone): BoxStyle {
  const { light, main, dark } = tones[tone];
  return { fill: [light, main], radius: PILL, lip: { color: dark, height: 6 }, shadow: softShadow };
}

/** The white rim keeps a round button visible on a surface of its own tone. */
export function roundSurface(tone: Tone): BoxStyle {
  const { main, dark } = tones[tone];
  return { fill: [main, dark], radius: PILL, border: { color: colors.white, width: 4 }, shadow: softShadow };
}

/** The fill of a bar, or a flat tag. */
export function pillSurface(tone: Tone): BoxStyle {
  return { fill: [tones[tone].light, tones[tone].main], radius: PILL };
}

/** Text on a surface of this tone. */
export function textOn(tone: Tone, size: number): TextOptions {
  return { size, bold: true, color: colors.white, outline: { color: tones[tone].dark, width: 3 } };
}

export const buttonSizes = {
  large: { width: 320, height: 96, font: 36 },
  normal: { width: 240, height: 84, font: 32 },
  small: { width: 160, height: TOUCH_SIZE, font: 28 },
} as const;
