/*
 * Draws the pictures for the mailbox: a sealed letter, an opened one and a parcel.
 */
import { icon, iconAt } from '../art/icon';
import { darken, lighten, PALETTE } from '../art/palette';
import { path, picture, rect } from '../art/svg';

const PAPER = lighten(PALETTE.gold, 0.72);
/**
 * With no fill, only the crease lines show. The sealed flap spreads this and sets its own fill,
 * painted last to cover the creases' upper ends.
 */
const fold = { fill: 'none', stroke: darken(PAPER, 0.2), strokeWidth: 3 };

export const sealedLetter = picture(
  128,
  128,
  rect(10, 26, 108, 76, PAPER, 10),
  path('M14 98L52 62M114 98L76 62', fold),
  path('M14 28H114L64 74Z', { ...fold, fill: lighten(PAPER, 0.4) }),
  iconAt('cherry-blossom', 64, 68, 40),
);

export const openedLetter = picture(
  128,
  128,
  path('M12 50L64 8L116 50Z', darken(PAPER, 0.14)),
  rect(10, 44, 108, 76, darken(PAPER, 0.14), 10),
  rect(26, 28, 76, 70, PALETTE.white, 6),
  rect(38, 42, 52, 5, PALETTE.pink, 2),
  rect(38, 55, 36, 5, PALETTE.pink, 2),
  path('M10 52L64 88L118 52V110Q118 120 108 120H20Q10 120 10 110Z', PAPER),
  path('M14 116L52 80M114 116L76 80', fold),
);

export const parcel = icon('wrapped-gift');
