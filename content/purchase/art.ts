/*
 * Draws the pictures of the shops, gift packs, offers and VIP screen from shapes and icons. The
 * larger scenes are built alike: a clipped backdrop with a gradient, mostly with rays, then
 * shadows and icons, and sparkles last. SVG paints in document order, so the order of the
 * arguments decides what covers what. Most colours are lightened or darkened from the one passed
 * in, so a caller picks a single colour for a whole picture.
 */
import { ICON_SIZE, iconAt } from '../art/icon';
import { lettering } from '../art/lettering';
import { darken, lighten, PALETTE as P } from '../art/palette';
import {
  circle,
  clip,
  ellipse,
  gradient,
  group,
  path,
  picture,
  place,
  rect,
  ring,
  shadow,
  sparkle,
  times,
} from '../art/svg';
import { giftBox } from '../items/packs';
import type { Picture } from '../pack';

/**
 * Some outlines below write 750 out, and the awning consists of ten stripes of 75, so a change
 * here has to be carried over to them.
 */
const SCREEN_WIDTH = 750;

/**
 * Each ray is a triangle with its tip at the centre, `reach` long and two ninths of that wide. The
 * rays may extend past the picture, so callers draw them inside a `clip`. In the path, the minus
 * before the second number also separates it from the first.
 */
const rays = (x: number, y: number, reach: number, opacity = 0.28) =>
  group({ x, y }, ring(12, path(`M0 0L${-reach / 9}-${reach}H${reach / 9}Z`, { fill: P.white, opacity })));

/** Hangs from the header of the exchange shops. */
export const awning = picture(
  SCREEN_WIDTH,
  110,
  times(10, (index) => {
    const color = index % 2 ? P.cream : P.leaf;
    // The arc closes the stripe with a half ellipse 34 deep. The darker copy hangs 7 lower and is
    // painted first, so it shows as a hem; it ends at 64 + 7 + 34 = 105, within the height of 110.
    const stripe = (drop: number, fill: string) => path(`M${75 * index} 0h75v${64 + drop}a37.5 34 0 0 1-75 0Z`, fill);
    return [stripe(7, darken(color, 0.14)), stripe(0, color)];
  }),
);

/**
 * The dark plate lies 6 below the bright one and shows as the card's thick lower edge.
 */
export function cardFace(color: string, emblem: string, word: string): Picture {
  return picture(
    240,
    160,
    rect(4, 8, 232, 150, darken(color, 0.2), 22),
    gradient([lighten(color, 0.45), color], (fill) => rect(4, 2, 232, 150, fill, 22)),
    rect(14, 12, 212, 130, { stroke: lighten(color, 0.8), strokeWidth: 3 }, 15),
    circle(70, 77, 46, lighten(color, 0.8)),
    iconAt(emblem, 70, 77, 66),
    lettering(word, 170, 77, 34, { outline: darken(color, 0.3) }),
    sparkle(204, 34, 12),
    sparkle(136, 122, 8),
  );
}

export const cardIcon = (face: Picture) => picture(ICON_SIZE, ICON_SIZE, place(face, 64, 64, 120, -10));

/** The top of a page of the recharge shop, with its wares on a lawn. The page shows through below. */
export function shopBanner(color: string, wares: readonly [left: string, middle: Picture, right: string]): Picture {
  const [left, middle, right] = wares;
  // The first shape given to `clip` is the outline and is not itself painted. Its lower edge sags
  // from 214 at the sides to 249 in the middle, just inside the height of 250. Wares and flowers
  // are drawn outside the clip, so the curve does not cut them.
  return picture(
    SCREEN_WIDTH,
    250,
    clip(
      path('M0 0H750V214Q375 284 0 214Z', P.white),
      gradient([lighten(color, 0.25), lighten(color, 0.7)], (fill) => rect(0, 0, SCREEN_WIDTH, 250, fill)),
      rays(375, 150, 460),
      times(7, (index) => circle(125 * index, 300 - 14 * (index % 2), 96, index % 2 ? P.leafLight : P.leaf)),
    ),
    [iconAt('tulip', 60, 180, 60), iconAt('blossom', 126, 196, 46)],
    [iconAt('rose', 690, 180, 60), iconAt('blossom', 624, 196, 46)],
    shadow(375, 218, 90, 12),
    [iconAt(left, 236, 166, 92), iconAt(right, 514, 166, 92), place(middle, 375, 140, 164)],
    [sparkle(160, 86, 16), sparkle(590, 78, 20), sparkle(668, 112, 10), sparkle(82, 108, 9)],
  );
}

/** Where each stone of a heap lies, from the first to the last, and how large it is. */
const HEAP = [
  [100, 118, 84],
  [52, 132, 60],
  [150, 132, 60],
  [72, 84, 62],
  [130, 84, 62],
  [100, 46, 62],
] as const;

/**
 * Takes 1 to 6 stones, as many as `HEAP` has places. They are painted in reverse, so the first and
 * largest one ends up in front of the others. The shadow grows with the heap, from 44 for one
 * stone to 84 for six.
 */
export function diamondHeap(stones: number): Picture {
  const heap = HEAP.slice(0, stones).map(([x, y, size]) => iconAt('gem-stone', x, y, size));
  return picture(
    200,
    180,
    circle(100, 96, 78, lighten(P.sky, 0.6)),
    shadow(100, 160, 36 + 8 * stones, 10),
    [...heap].reverse(),
    [sparkle(166, 48, 13, P.gold), sparkle(32, 70, 9, P.gold)],
  );
}

/** Behind a gift pack's title, contents and button. */
export function giftCard(color: string, emblem: Picture): Picture {
  // The inner shape is inset by 3 on each side, which leaves a coloured border; its radius of 23
  // is the outer 26 less 3, so the border stays even around the corners. The coloured panel on the
  // left bulges to 165 at mid-height, behind the emblem.
  return picture(
    702,
    188,
    rect(0, 0, 702, 188, lighten(color, 0.2), 26),
    clip(
      rect(3, 3, 696, 182, P.white, 23),
      rect(0, 0, 702, 188, P.white),
      gradient([lighten(color, 0.3), lighten(color, 0.7)], (fill) => path('M0 0H150Q180 94 150 188H0Z', fill)),
      rays(80, 94, 130),
    ),
    place(emblem, 82, 94, 116),
  );
}

/** The picture at the top of an offer's dialog. */
export function offerScene(color: string, middle: Picture, ...beside: readonly [string, string, string, string]) {
  // The four icons go from left to right and mirror each other about the middle at 300. The outer
  // two are smaller and stand lower than the inner two.
  const [farLeft, left, right, farRight] = beside;
  return picture(
    600,
    280,
    clip(
      rect(0, 0, 600, 280, P.white, 28),
      gradient([lighten(color, 0.15), lighten(color, 0.7)], (fill) => rect(0, 0, 600, 280, fill)),
      rays(300, 150, 380),
      ellipse(300, 310, 400, 80, lighten(color, 0.85)),
    ),
    shadow(300, 248, 110, 14),
    [
      iconAt(farLeft, 62, 216, 68),
      iconAt(left, 146, 192, 92),
      iconAt(right, 454, 192, 92),
      iconAt(farRight, 538, 216, 68),
    ],
    place(middle, 300, 144, 216),
    [sparkle(120, 80, 18), sparkle(190, 42, 10), sparkle(430, 56, 14), sparkle(520, 104, 10)],
  );
}

export const PRESENTS = {
  pink: giftBox(P.pink, P.gold, 'tulip'),
  gold: giftBox(P.gold, P.rose, 'gem-stone'),
  blue: giftBox(P.blue, P.yellow, 'clapper-board'),
  purple: giftBox(P.purple, P.gold, 'shooting-star'),
};

/** A level's medal in the strip of the VIP screen. */
export function vipMedal(level: number, isChosen: boolean): Picture {
  // The choice changes only this base colour; the other tints follow from it, so both states have
  // the same shape.
  const color = isChosen ? P.gold : P.sand;
  // The ten circles reach 40 + 15 = 55 from the centre, while the disc with its outline covers 46,
  // so they show as a scalloped rim. The disc has to come after them.
  return picture(
    120,
    120,
    group({ x: 60, y: 62 }, ring(10, circle(0, -40, 15, darken(color, 0.12)))),
    circle(60, 62, 44, { fill: lighten(color, 0.25), stroke: P.white, strokeWidth: 4 }),
    iconAt('crown', 60, 42, 36),
    lettering(`V${level}`, 60, 78, 22, { outline: darken(color, 0.45) }),
  );
}

/**
 * The lower edge curves from 770 at the sides to 815 in the middle, within the height of 820. The
 * sparkles lie outside the clip.
 */
export const vipHall = picture(
  SCREEN_WIDTH,
  820,
  clip(
    path('M0 0H750V770Q375 860 0 770Z', P.white),
    gradient([lighten(P.purple, 0.35), lighten(P.lilac, 0.6), lighten(P.gold, 0.7)], (fill) =>
      rect(0, 0, 750, 820, fill),
    ),
    rays(210, 470, 800, 0.2),
  ),
  [sparkle(60, 300, 16), sparkle(350, 270, 12), sparkle(44, 610, 10), sparkle(716, 250, 10)],
);
