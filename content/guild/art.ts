import { iconAt } from '../art/icon';
import { darken, lighten, PALETTE } from '../art/palette';
import { circle, gradient, line, path, picture, rect } from '../art/svg';
import type { Picture } from '../pack';

/** The lower edge of a banner, from its right side to its left. */
const HEMS = { swallowtail: 'V184L80 156L22 184', pointed: 'V154L80 186L22 154', round: 'V140C138 200 22 200 22 140' };
export const BANNER_HEMS = Object.values(HEMS);

/** A banner on its rod, with an emblem of the icon set. */
export function banner(color: string, emblem: string, hem: string): Picture {
  const cloth = `M22 20H138${hem}Z`;
  return picture(
    160,
    192,
    line('M34 20L80 4L126 20', PALETTE.woodDark, 3),
    gradient([lighten(color, 0.2), color], (fill) => path(cloth, { fill, stroke: darken(color), strokeWidth: 5 })),
    line('M34 38H126', lighten(color, 0.7), 4),
    circle(80, 94, 44, { fill: PALETTE.cream, stroke: PALETTE.gold, strokeWidth: 5 }),
    iconAt(emblem, 80, 94, 62),
    rect(10, 14, 140, 12, PALETTE.woodDark, 6),
    [10, 150].map((x) => circle(x, 20, 9, PALETTE.gold)),
  );
}

export function postBadge(color: string, emblem: string): Picture {
  return picture(
    64,
    64,
    circle(32, 32, 29, { fill: lighten(color, 0.6), stroke: color, strokeWidth: 4 }),
    iconAt(emblem, 32, 32, 40),
  );
}
