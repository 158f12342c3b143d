/*
 * Draws the clothes worn below the head, plus the kettle and the seed bag, as layers of shapes
 * tied to rig bones. Shirts and the dress share one helper that adds sleeves and a torso, while
 * skirts, trousers and shoes take lower depths and so lie beneath them. Wings and the basket give
 * two layers, one for each side of the figure. The kettle and the bag also carry falling specks,
 * whose times must agree with the bone movements in the motion tables. Within a list, later shapes
 * and pieces paint over earlier ones.
 */
import { iconAt } from '../../art/icon';
import { darken, lighten, PALETTE } from '../../art/palette';
import { circle, clip, ellipse, group, line, mirrored, path, rect, type Shapes, sparkle, times } from '../../art/svg';
import { blossom } from './heads';
import { box, Depth, inked, type Layer, onBoth, type Piece, SPECKS } from './rig';

// Drawings on the body have their origin at the hip; those on a limb, at its joint.

const TORSO = 'M-16-60Q-26-58-26-44L-28 0Q0 8 28 0L26-44Q26-58 16-60Z';
const BODY_BOX = box(-58, -66, 116, 116);

type Sleeve = 'puff' | 'long';

function sleeves(kind: Sleeve, color: string): Piece[] {
  const puff = [rect(-9, 12, 18, 8, inked(PALETTE.white), 4), ellipse(0, 4, 12, 13, inked(color))];
  const long = [rect(-9.5, -8, 19, 43, inked(color), 9), rect(-10, 30, 20, 7, inked(lighten(color, 0.5)), 3)];
  return onBoth('arm', box(-15, -12, 30, 52), kind === 'puff' ? puff : long);
}

/**
 * `front` and `back` are both laid over the same torso. Without `back`, the torso is plain from
 * behind, so buttons or pockets do not appear there.
 */
function top(color: string, sleeve: Sleeve, front: Shapes, back: Shapes = ''): Layer[] {
  const torso = path(TORSO, inked(color));
  const body: Piece = { bone: 'body', box: BODY_BOX, front: [torso, front], back: [torso, back] };
  return [{ depth: Depth.top, pieces: [...sleeves(sleeve, color), body] }];
}

const collar = (color: string) => group({ x: 2 }, mirrored(path('M0-57Q2-43 14-46Q21-50 18-59Z', inked(color))));
const buttons = (color: string) => times(3, (index) => circle(3, -36 + index * 12, 2.4, color));
const backBow = (color: string) => group({ y: -10 }, mirrored(path('M0 0Q20-16 20 0T0 0L10 20L3 20Z', inked(color))));

export function apron(shirt: string, color: string): Layer[] {
  const straps = mirrored(line('M13-40L16-57', darken(color, 0.1), 4.5));
  const bib = path('M-15-42H15L17-16L25-12L29 16Q0 26-29 16L-25-12L-17-16Z', inked(color));
  const pocket = path('M-12-4H12V5Q0 16-12 5Z', inked(lighten(color)));
  const tied = [line('M-16-56L14-12M16-56L-14-12M-26-10H26', color, 4.5), backBow(color)];
  return top(shirt, 'puff', group({ x: 2 }, straps, bib, pocket, blossom(0, -28, 9, PALETTE.white)), tied);
}

export function blouse(color: string, ribbon: string): Layer[] {
  const knot = group({ x: 2, y: -46 }, mirrored(path('M0 0L11-4V7Z', inked(ribbon))));
  return top(color, 'puff', [buttons(ribbon), collar(PALETTE.white), knot]);
}

export function stripedShirt(color: string): Layer[] {
  const stripes = clip(
    path(TORSO, color),
    times(5, (index) => line(`M-30 ${index * 11 - 49}q30 6 60 0`, color, 4.5)),
  );
  return top(PALETTE.white, 'long', stripes, stripes);
}

export function cardigan(color: string, under: string): Layer[] {
  // The V ends at (3, -34), where the front seam starts. The buttons are shifted by 3 and 8 to
  // follow that seam, which puts them at y = -28, -16 and -4.
  const opening = path('M-10-59H14L3-34Z', inked(under));
  const pockets = group({ x: 2 }, mirrored(rect(9, -16, 12, 11, inked(lighten(color, 0.25)), 3)));
  return top(color, 'long', [
    opening,
    line('M3-34V3', darken(color), 2),
    pockets,
    group({ x: 3, y: 8 }, buttons(PALETTE.cream)),
  ]);
}

function flared(color: string, length: number, width: number): Shapes {
  // The squared term lifts the outer circles so that they follow the hem, whose lowest point is
  // length + 5. For the skirt, 23 long and 42 wide, the middle circle sits at y = 28 and the end
  // ones near x = 37 and -37 at y = 21.7. The cloth is painted next and hides their upper halves.
  const frill = times(7, (index) =>
    circle(((index - 3) * width) / 3.4, length + 5 - (index - 3) ** 2 * 0.7, width / 6, inked(PALETTE.white)),
  );
  const pleats = mirrored(line(`M10 2L${width * 0.4} ${length}`, darken(color, 0.14), 2));
  return [
    frill,
    path(
      `M-25-12H25Q${width - 4} 6 ${width} ${length - 3}Q0 ${length + 13} ${-width} ${length - 3}Q${4 - width} 6-25-12Z`,
      inked(color),
    ),
    pleats,
  ];
}

export function skirt(color: string): Layer[] {
  return [{ depth: Depth.bottom, pieces: [{ bone: 'hip', box: BODY_BOX, front: flared(color, 23, 42) }] }];
}

/** `length` runs from the hip; the ankle is at 46. */
export function trousers(color: string, length: number): Layer[] {
  const leg = [
    rect(-11.5, -4, 23, length + 4, inked(color), 6),
    rect(-12.5, length - 6, 25, 7, inked(lighten(color)), 3),
  ];
  // The seat gets a plain colour without an outline and comes after the legs, so it covers the
  // lines where the two legs meet.
  const seat: Piece = { bone: 'hip', box: box(-28, -10, 56, 26), front: rect(-24, -8, 48, 20, color, 6) };
  return [{ depth: Depth.bottom, pieces: [...onBoth('leg', box(-15, -6, 30, 58), leg), seat] }];
}

/** It is wide enough to hide any skirt beneath it. */
export function dress(color: string, sash: string, motif: 'flowers' | 'stars'): Layer[] {
  const mark = (x: number, y: number) =>
    motif === 'stars' ? sparkle(x, y, 7, PALETTE.yellow) : blossom(x, y, 6.5, PALETTE.white);
  const gown = [
    flared(color, 34, 50),
    mark(-30, 22),
    mark(-13, 8),
    mark(2, 28),
    mark(18, 8),
    mark(32, 22),
    rect(-27, -17, 54, 9, inked(sash), 4),
  ];
  return top(color, 'puff', [gown, collar(PALETTE.white), blossom(16, -13, 9, sash)], [gown, backBow(sash)]);
}

export function shoes(color: string, kind: 'strap' | 'boot' | 'trainer'): Layer[] {
  const shaft =
    kind === 'boot' ? rect(-11, 32, 22, 24, inked(color), 4) : rect(-9.5, 40, 19, 14, inked(PALETTE.white), 3);
  const foot = path('M-11 49Q0 52 8 48Q19 50 18 61H-11Z', inked(color));
  // The hip stands 62 above the ground, so a sole at y = 61 that is 3.5 thick ends about where the
  // figure stands.
  const sole = line('M-10 61H17', kind === 'trainer' ? PALETTE.white : darken(color, 0.4), 3.5);
  const trim =
    kind === 'boot' ? rect(-12, 30, 24, 7, inked(lighten(color, 0.5)), 3) : circle(8, 52, 2.4, PALETTE.cream);
  return [{ depth: Depth.shoes, pieces: onBoth('leg', box(-15, 26, 37, 40), [shaft, foot, sole, trim]) }];
}

/** Behind the figure from the front, and over it from behind. */
function onBack(shapes: Shapes): Layer[] {
  const area = box(-96, -92, 192, 116);
  // A layer has a single depth, so each side needs its own. From the front, the second layer has
  // nothing to show. In `walk_back`, null hides the first and the second comes on above the hair.
  return [
    { depth: Depth.behind, pieces: [{ bone: 'body', box: area, front: shapes, back: null }] },
    { depth: Depth.onBack, pieces: [{ bone: 'body', box: area, back: shapes }] },
  ];
}

export function wings(color: string): Layer[] {
  const upper = path('M2-34C30-92 100-94 90-48Q80-22 2-30Z', inked(color));
  const lower = path('M2-30Q76-34 72-2C62 28 20 8 2-26Z', inked(lighten(color)));
  return onBack(mirrored(lower, upper, circle(68, -54, 9, PALETTE.white), circle(54, -8, 6, PALETTE.white)));
}

export function flowerBasket(): Layer[] {
  const flowers = [
    blossom(-44, -52, 14, PALETTE.pink),
    blossom(-22, -58, 13, PALETTE.yellow),
    blossom(0, -54, 13, PALETTE.lilac),
  ];
  const weave = line('M-48-32H10M-45-18H8M-30-44V-4M-8-44V-4', darken(PALETTE.wood), 2);
  return onBack([flowers, path('M-54-46H16L8-2H-44Z', inked(PALETTE.wood)), weave]);
}

/** Specks that fall during one animation. */
function specks(animation: string, speck: Shapes): Piece[] {
  // A speck has no front, so it is invisible outside these times, which sit just inside the falls
  // of `shower`. The first speck starts to fall at 0.30 and lands for the last time at 1.13, so it
  // shows from 0.31 to 1.12; each further one runs 0.08 later. Changing one set of times alone
  // would show specks away from their falls.
  return SPECKS.map((bone, index) => ({
    bone,
    box: box(-10, -14, 20, 26),
    others: { speck },
    changes: {
      [animation]: [
        [0.31 + index * 0.08, 'speck'],
        [1.12 + index * 0.08, null],
      ],
    },
  }));
}

export function kettle(color: string): Layer[] {
  const can = [
    line('M-11 14C-14-8 18-8 15 14', darken(color), 4.5),
    path('M18 32L42 11L46 16L19 41Z', inked(color)),
    group({ x: 46, y: 11, rotate: 45 }, ellipse(0, 0, 9, 4.5, inked(lighten(color)))),
    rect(-16, 11, 37, 33, inked(color), 8),
    blossom(2, 28, 9, PALETTE.white),
  ];
  // A single null at time 0 hides the kettle for the whole animation. It is used for the two in
  // which the seed bag has something to show.
  const putAway = [[0, null]] as const;
  const drop = path('M0-12Q13 8 0 9Q-13 8 0-12Z', inked('#7fd0ff'));
  const held: Piece = {
    bone: 'hand',
    box: box(-20, -8, 78, 56),
    front: can,
    back: null,
    changes: { shifei: putAway, shouhuo: putAway },
  };
  return [{ depth: Depth.kettle, pieces: [held, ...specks('jiaoshui', drop)] }];
}

/** The pouch on the hip, with the seeds that come out of it and the flowers that are picked. */
export function seedBag(color: string): Layer[] {
  const sprout = group({ x: -27, y: 10 }, mirrored(path('M0 3Q0-5 7-4Q7 3 0 3Z', PALETTE.leafDark)));
  const pouch = [rect(-39, -4, 24, 24, inked(color), 8), rect(-40, -6, 26, 9, inked(lighten(color)), 4), sprout];
  // The pouch has no `back`, so it stays as it is from behind. The flowers have no `front`: they
  // come on at 0.5, when the crouch of `shouhuo` ends, and go at 1.4, shortly before the motion is
  // over at 1.5.
  const pieces: Piece[] = [
    { bone: 'body', box: box(-44, -10, 34, 34), front: pouch },
    {
      bone: 'hand',
      box: box(-30, -62, 76, 78),
      others: { flowers: iconAt('bouquet', 8, -22, 72) },
      changes: {
        shouhuo: [
          [0.5, 'flowers'],
          [1.4, null],
        ],
      },
    },
    ...specks('shifei', ellipse(0, 0, 5, 7, inked(PALETTE.gold))),
  ];
  return [{ depth: Depth.bag, pieces }];
}
