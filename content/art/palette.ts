/** The colours of our own art: warm, flat, and at home beside the icon set. */
export const PALETTE = {
  white: '#ffffff',
  cream: '#fff8e7',
  sand: '#f3dfb8',
  wood: '#d9a066',
  woodDark: '#a56953',
  soil: '#8d5b3e',
  ink: '#5b3a29',
  leafLight: '#a5d95f',
  leaf: '#6dbb4a',
  leafDark: '#3f9448',
  mint: '#8fdcc2',
  teal: '#3fb5ad',
  sky: '#a8dcf7',
  blue: '#4f9fe8',
  navy: '#3d5aa8',
  lilac: '#c9a7f0',
  purple: '#9563d6',
  blush: '#ffd3df',
  pink: '#ff8fb1',
  rose: '#f0588a',
  red: '#ee4450',
  orange: '#ff9440',
  gold: '#ffbe32',
  yellow: '#ffe066',
  stone: '#c9c2b8',
  skin: '#ffd9b8',
} as const;

const COLOR = /^#[\da-f]{6}$/i;
const CHANNEL_OFFSETS = [1, 3, 5];
/** Shadows lean towards plum rather than black, which keeps darkened colours from turning muddy. */
const SHADOW = '#4a1f3d';

/** The colour `amount` (0 to 1) of the way between two "#rrggbb" colours. */
export function mix(from: string, to: string, amount: number): string {
  const wrong = [from, to].find((color) => !COLOR.test(color));
  if (wrong !== undefined) throw new Error(`"${wrong}" is no colour like "#ffd23e"`);
  const channels = CHANNEL_OFFSETS.map((offset) => {
    const start = Number.parseInt(from.slice(offset, offset + 2), 16);
    const end = Number.parseInt(to.slice(offset, offset + 2), 16);
    return Math.round(start + (end - start) * amount);
  });
  return `#${channels.map((channel) => channel.toString(16).padStart(2, '0')).join('')}`;
}

export function lighten(color: string, amount = 0.3): string {
  return mix(color, PALETTE.white, amount);
}

export function darken(color: string, amount = 0.2): string {
  return mix(color, SHADOW, amount);
}
