/*
 * Draws every flower head, and the bud, from a single colour. Each function is pure: it takes the
 * colour, derives lighter, darker or mixed tints from it, and returns nested shapes that are
 * painted in order, so what stands later in a list lies in front. Round flowers are mostly stacked
 * whorls with a centre on top, while flowers seen from the side are built from petals, fans and
 * hand-drawn paths. Parts that keep their own colour whatever is passed in, such as stamens or
 * leaves, come from the palette or a fixed value.
 */
import { darken, lighten, mix, PALETTE } from '../../art/palette';
import {
  circle,
  ellipse,
  group,
  line,
  mirrored,
  type Point,
  path,
  polar,
  ring,
  type Shapes,
  sparkle,
  times,
} from '../../art/svg';
import { edged, eye, fan, petal, stamens, whorls } from './petals';

/** Open flower heads. Each fills a circle of radius 50 about the origin, and its stem arrives from straight below. */

const { white, gold, yellow, orange, leaf, leafDark, leafLight, ink } = PALETTE;

/**
 * Two whorls of five, the outer one darker and the inner one lighter and staggered, surround a
 * dark heart. Three overlapping folds and a spiral line then suggest the rolled petals.
 */
export function rose(color: string): Shapes {
  const deep = darken(color, 0.38);
  return [
    whorls(
      { shape: 'round', count: 5, length: 51, width: 23, color: darken(color, 0.12) },
      { shape: 'round', count: 5, length: 41, width: 21, color: lighten(color, 0.08), staggered: true },
    ),
    circle(0, 0, 26, deep),
    ring(3, path('M-25 9C-33-16-6-35 18-22C-2-22-15-12-13 13Z', edged(lighten(color, 0.28)))),
    circle(0, 0, 15, edged(lighten(color, 0.1))),
    line('M1 1C-4 2-5-5 1-6C9-6 9 7 0 8C-7 8-11 2-10-4', deep, 2.6),
  ];
}

/**
 * The plain rose with sparkles laid over it, so a change to `rose` shows here as well.
 */
export function starlitRose(color: string): Shapes {
  return [rose(color), sparkle(-27, -24, 8), sparkle(31, 10, 6), sparkle(-12, 34, 4.5), circle(18, -32, 1.8, white)];
}

export function daisy(color: string): Shapes {
  // Shared by both whorls below, which differ only in tint and stagger. The `as const` keeps
  // 'round' a literal; as a plain string it would no longer fit the type of `shape`. The same
  // holds for the other `petals` constants.
  const petals = { shape: 'round', count: 9, length: 49, width: 9.5 } as const;
  return [
    whorls({ ...petals, color: mix(color, PALETTE.lilac, 0.16), staggered: true }, { ...petals, color }),
    eye(15),
  ];
}

/**
 * One small flower about its own origin, reaching 17 outwards. The caller places, turns and scales
 * it.
 */
function floret(color: string, count: number, centre: string): Shapes {
  return [
    whorls({ shape: 'round', count, length: 17, width: 8.5, color }),
    circle(0, 0, 5, white),
    circle(0, 0, 3.2, centre),
  ];
}

/**
 * A bunch of six florets on stalks that share one foot.
 */
export function forgetMeNot(color: string): Shapes {
  const spots: readonly Point[] = [
    [-2, -33],
    [-31, -15],
    [30, -17],
    [-23, 18],
    [25, 16],
    [0, -3],
  ];
  // All stalks are painted before the first floret, so none of them crosses a flower. The tint
  // goes round in three steps: 0, 0.16 and 0.32 lighter.
  return [
    spots.map(([x, y]) => line(`M0 46Q0 20 ${x} ${y}`, leafDark, 2.6)),
    spots.map(([x, y], index) =>
      group({ x, y, rotate: index * 25, scale: 1.05 }, floret(lighten(color, (index % 3) * 0.16), 5, gold)),
    ),
  ];
}

/**
 * A closed cup seen from the side: one dark petal behind, then two that overlap in front. A petal
 * grows upwards from its origin, so the one at the back, 88 long, is moved down by 42 and its tip
 * ends at -46.
 */
export function tulip(color: string): Shapes {
  return [
    group({ y: 42 }, petal('pointed', 88, 27, edged(darken(color, 0.13)))),
    path('M-4 42C30 46 46 10 35-40C12-30-10-6-4 42Z', edged(color)),
    path('M6 42C-30 48-46 10-35-40C-6-28 24 8 6 42Z', edged(lighten(color, 0.2))),
    line('M-28-18Q-32 4-23 20', white, 4, 0.55),
  ];
}

export function cosmos(color: string): Shapes {
  return [
    whorls({ shape: 'ruffled', count: 8, length: 50, width: 12.5, color, blush: mix(color, '#c9277e', 0.55) }),
    eye(11),
  ];
}

/**
 * Thirteen orange-tinted petals lie staggered behind thirteen shorter ones in the given colour.
 * The brown disc and its two rings of seeds ignore the colour.
 */
export function sunflower(color: string): Shapes {
  const petals = { shape: 'pointed', count: 13, length: 52, width: 12 } as const;
  return [
    whorls({ ...petals, color: mix(color, orange, 0.6), staggered: true }, { ...petals, length: 49, color }),
    circle(0, 0, 24, '#7a4a2b'),
    circle(0, 0, 13, '#5e3622'),
    ring(12, circle(0, -18.5, 2, '#c98b46')),
    ring(6, circle(0, -7, 1.8, '#a8703b')),
  ];
}

export function lavender(color: string): Shapes {
  // Six tiers from -34 down to 36, growing from 0.68 to 1.08 in scale. They are painted from the
  // top, so each lower tier overlaps the one above.
  const tiers = times(6, (tier) =>
    group(
      { y: -34 + tier * 14, scale: 0.68 + tier * 0.08 },
      fan([55], petal('round', 21, 7, edged(darken(color, 0.08)))),
      group({ y: 3 }, petal('round', 20, 7, edged(lighten(color, 0.3)))),
    ),
  );
  const spike = [line('M0 48V-30', leafDark, 3), tiers];
  // The spike's foot lies at 48, so lifting the spike by 54 brings the foot close to the pivot,
  // and the side spikes lean from their feet and not about their middles. The outer group then
  // moves the whole bunch back down by 48.
  return group({ y: 48 }, fan([24], group({ scale: 0.8 }, group({ y: -54 }, spike))), group({ y: -50 }, spike));
}

export function carnation(color: string): Shapes {
  // The width follows the length, at 0.27 of it, so the shorter rows keep the same proportions: 62
  // long is about 17 wide. The four rows get shorter towards the front, and their angles differ so
  // that the frills fill each other's gaps.
  const frill = (length: number, tint: number) => petal('fringed', length, length * 0.27, edged(lighten(color, tint)));
  return [
    group(
      { y: 20 },
      fan([48, 16], frill(62, 0)),
      fan([68, 34, 0], frill(50, 0.2)),
      fan([88, 52, 18], frill(37, 0.38)),
      fan([42, 0], frill(24, 0.12)),
    ),
    path('M-13 14L-6 20L0 13L6 20L13 14Q12 40 0 44Q-12 40-13 14Z', edged(leaf)),
  ];
}

/**
 * Only the two upper petals show the full colour. Those at the sides are very pale, the lowest is
 * yellow in any case, and the dark `face` patches tie them together. The lowest petal is turned by
 * 180 degrees because petals point upwards.
 */
export function pansy(color: string): Shapes {
  const face = darken(color, 0.6);
  return [
    fan([28], petal('round', 50, 28, edged(color))),
    fan([88], [petal('round', 47, 25, edged(lighten(color, 0.72))), petal('ruffled', 23, 11, face)]),
    group({ rotate: 180 }, petal('ruffled', 46, 31, edged(yellow)), petal('ruffled', 25, 14, face)),
    eye(5.5, orange),
  ];
}

/**
 * Two whorls of three, with the redder one staggered behind. The light creases, the dark centre
 * and the stamens turn by 20 degrees along with the petals.
 */
export function poppy(color: string): Shapes {
  const petals = { shape: 'round', count: 3, length: 48, width: 29 } as const;
  return group(
    { rotate: 20 },
    whorls(
      { ...petals, color: mix(color, PALETTE.red, 0.45), staggered: true },
      { ...petals, length: 45, width: 25, color },
    ),
    ring(3, fan([16, 0], line('M0-24V-35', lighten(color, 0.35), 2))),
    circle(0, 0, 14, '#54283a'),
    stamens(12, 17, '#54283a', yellow),
    eye(7.5, leafLight),
  );
}

/**
 * The colour reaches only the six outer petals, drawn as two whorls of three. The cup stays gold
 * and orange.
 */
export function narcissus(color: string): Shapes {
  const petals = { shape: 'pointed', count: 3, length: 51, width: 21, color, blush: lighten(yellow, 0.35) } as const;
  return [
    whorls({ ...petals, staggered: true }, petals, { shape: 'ruffled', count: 6, length: 21, width: 11, color: gold }),
    circle(0, 0, 12, orange),
    ring(3, circle(0, -4, 2.6, yellow)),
  ];
}

/**
 * Six petals in two whorls, the back three a little pinker. The speckles are drawn for one petal,
 * mirrored about its middle and repeated six times.
 */
export function lily(color: string): Shapes {
  const petals = { shape: 'pointed', count: 3, length: 54, width: 16, blush: PALETTE.rose } as const;
  return [
    whorls({ ...petals, color: mix(color, PALETTE.pink, 0.3), staggered: true }, { ...petals, color }),
    ring(6, mirrored(circle(8, -27, 1.3, '#b82f5e'), circle(4, -36, 1.1, '#b82f5e'))),
    stamens(6, 20, '#fff4b8', '#d9731f'),
    eye(5, leafLight),
  ];
}

export function bellflower(color: string): Shapes {
  // Hangs from its own origin, so a bell is placed by giving the end of its stalk. The opening and
  // the clapper are painted before the front, which covers all but their lower parts.
  const bell = (tint: number) => [
    ellipse(0, 33, 17, 6, darken(color, 0.3)),
    line('M0 30V40', yellow, 2),
    circle(0, 41, 3, gold),
    path('M0 0C-19 0-11 22-23 33Q-13 37-8 30Q0 42 8 30Q13 37 23 33C11 22 19 0 0 0Z', edged(lighten(color, tint))),
    line('M-6 8Q-9 14-9 22', white, 2.4, 0.55),
    path('M-9 6Q0-9 9 6L3 3L0 8L-3 3Z', leafDark),
  ];
  // The three strokes end at (18, -46), (-22, -34) and (24, 2), exactly where the bells are
  // placed. Move a stroke's end and its bell together.
  return [
    line('M0 48V-20Q0-52 18-46M0-14Q-6-40-22-34M0 22Q8-4 24 2', leafDark, 3.2),
    group({ x: 18, y: -46, rotate: -22, scale: 0.85 }, bell(0.32)),
    group({ x: -22, y: -34, rotate: 14, scale: 1.08 }, bell(0)),
    group({ x: 24, y: 2, rotate: -12, scale: 1 }, bell(0.14)),
  ];
}

export function hydrangea(color: string): Shapes {
  // Eleven florets on the outer circle, six on the inner one and one in the middle. The order
  // matters, because the tint below tells outer from inner by the index.
  const spots: Point[] = [
    ...times(11, (i) => polar(35, (i * 360) / 11)),
    ...times(6, (i) => polar(19, i * 60 + 20)),
    [0, 0],
  ];
  // Fills the gaps between the florets with shade.
  return [
    circle(0, 0, 42, darken(color, 0.2)),
    spots.map(([x, y], index) => {
      // The mix runs across the head from upper left to lower right. In the middle it is 50 / 110,
      // about 0.45; at a distance of 35 the sum of x and y stays within 49.5 either way, so the
      // share remains between 0 and about 0.9. Indexes above 10 are the inner seven, which are
      // lighter and so seem to bulge forward.
      const tint = lighten(mix(color, '#f2a0dc', (x + y + 50) / 110), index > 10 ? 0.35 : 0.1);
      const petals = whorls({ shape: 'pointed', count: 4, length: 15, width: 8, color: tint });
      return group({ x, y, rotate: index * 37 }, petals, circle(0, 0, 2.2, white));
    }),
  ];
}

/**
 * The order wraps the petal round the spike: first the back and the pale throat, then the gold
 * spike, then the two front folds that cover its foot, and last the green base.
 */
export function calla(color: string): Shapes {
  return [
    path('M0 46C-6 26-38 10-34-16C-30-42 8-36 26-54C24-38 40-28 35-8C30 12 6 26 0 46Z', edged(color)),
    path('M0 22C-20 6-22-20 0-24C22-22 20 4 0 22Z', lighten(yellow, 0.45)),
    line('M0 16Q-1-4 3-20', gold, 8),
    path('M0 46C-6 26-32 14-34-10C-26 4-8 6 9 27Z', edged(mix(color, leafLight, 0.12))),
    path('M0 46C6 26 30 14 35-8C22 6 4 6-7 30Z', edged(color)),
    path('M-7 32Q0 38 7 32L3 50H-3Z', leaf),
  ];
}

export function iris(color: string): Shapes {
  // One hanging petal with a white and a gold mark, each shorter than the one beneath. It is used
  // at both sides and, at 180 degrees, straight down.
  const fall = [petal('round', 46, 19, edged(color)), petal('pointed', 31, 8, white), petal('pointed', 25, 5, gold)];
  return group(
    { y: 3 },
    fan([32], petal('pointed', 46, 15, edged(lighten(color, 0.22)))),
    petal('pointed', 55, 18, edged(lighten(color, 0.42))),
    line('M0-6V-36', lighten(color, 0.15), 2),
    fan([108, 180], fall),
    fan([70], petal('round', 15, 6, edged(lighten(color, 0.5)))),
  );
}

export function lilyOfTheValley(color: string): Shapes {
  // The short line above the origin is the bell's own stalk, which joins it to the stem.
  const bell = [
    line('M0-6V2', leafDark, 2),
    path('M0 0C-15 0-14 14-12 19L-15 24Q-9 27-5 23Q0 29 5 23Q9 27 15 24L12 19C14 14 15 0 0 0Z', edged(color)),
    line('M7 7Q10 12 8 18', PALETTE.mint, 2.2, 0.6),
  ];
  // Position, tilt and scale. The bells shrink from 1.1 near the foot to 0.75 at the tip of the
  // arching stem, and each must stay near a side twig or the stem itself.
  const bells = [
    [-13, 10, 20, 1.1],
    [13, -2, -18, 1.05],
    [-14, -24, 28, 1],
    [15, -39, -4, 0.9],
    [40, -36, -16, 0.75],
  ] as const;
  return [
    group({ y: 48, rotate: 8 }, petal('pointed', 92, 22, leafLight)),
    line('M0 48C0 0-14-44 14-46Q30-48 39-41M-1 8L-10 5M-2-4L11-7M-4-26L-11-29', leafDark, 3.2),
    bells.map(([x, y, rotate, scale]) => group({ x, y, rotate, scale }, bell)),
  ];
}

/**
 * A twig with three open flowers and two buds. The buds sit on the ends of the twig and stay pink
 * whatever the colour; the blooms differ in tint so that they stand out where they overlap.
 */
export function cherry(color: string): Shapes {
  const bloom = (tint: number) => [
    whorls({ shape: 'notched', count: 5, length: 25, width: 11, color: lighten(color, tint), blush: PALETTE.pink }),
    stamens(5, 9, PALETTE.rose, yellow),
    circle(0, 0, 3.4, PALETTE.rose),
  ];
  return [
    line('M0 48Q2 10-8-20M0 24L24 0M-2 0Q10-24 26-40M0 34L-36 20', PALETTE.soil, 4),
    circle(27, -41, 6, edged(PALETTE.pink)),
    circle(-38, 19, 5.5, edged(PALETTE.pink)),
    group({ x: -14, y: -27, rotate: -15 }, bloom(0.1)),
    group({ x: 26, y: -5, rotate: 20, scale: 0.95 }, bloom(0)),
    group({ x: -11, y: 14, rotate: 8, scale: 0.9 }, bloom(0.4)),
  ];
}

export function dahlia(color: string): Shapes {
  // Each ring is 9 shorter and 2 narrower than the last: lengths 52, 43, 34, 25 and 16. The share
  // of pale orange grows from 0 to 0.84 towards the middle, and the two innermost rings have fewer
  // petals since there is less room.
  const rings = times(5, (index) => ({
    shape: 'pointed' as const,
    count: index < 3 ? 14 : 9,
    length: 52 - index * 9,
    width: 14 - index * 2,
    color: mix(color, '#ffd9a0', index * 0.21),
    staggered: index % 2 === 1,
  }));
  return [whorls(...rings), eye(5)];
}

export function lotus(color: string): Shapes {
  // A petal with a paler one inside it. The inner tint adds 0.35, so the lightest cup, at 0.45,
  // reaches 0.8; much higher tints would wash it out to white.
  const cup = (length: number, tint: number) => [
    petal('pointed', length, length * 0.27, edged(lighten(color, tint))),
    petal('pointed', length * 0.66, length * 0.16, lighten(color, tint + 0.35)),
  ];
  // Painted from the back: the tall petals, then the yellow centre with its seeds, then the nearer
  // petals, which hide the centre's lower part. Shorter cups are lighter, which sets the front off
  // from the back.
  return group(
    { y: 26 },
    fan([104], cup(46, 0.05)),
    fan([24, 0], cup(72, 0)),
    ellipse(0, -40, 17, 8, edged(yellow)),
    [-8, 0, 8].map((x) => circle(x, -42, 1.8, leaf)),
    fan([74], cup(55, 0.15)),
    fan([44], cup(60, 0.3)),
    cup(42, 0.45),
  );
}

/**
 * The full colour belongs to the two broad side petals. The three narrow ones behind them are
 * lightened by 0.55, and the lip is a fixed dark pink.
 */
export function orchid(color: string): Shapes {
  const veins = fan([20, 0], line('M0-10V-32', darken(color, 0.12), 1.2, 0.7));
  const lip = '#b3206e';
  return [
    fan([142, 0], petal('pointed', 50, 17, edged(lighten(color, 0.55)))),
    fan([80], [petal('round', 51, 32, edged(color)), petal('round', 27, 15, lighten(color, 0.6)), veins]),
    fan([125], petal('round', 17, 7, edged(gold))),
    group({ rotate: 180 }, petal('notched', 27, 9, lip)),
    circle(0, -1, 5.5, edged(white)),
  ];
}

export function birdOfParadise(color: string): Shapes {
  // Angle, length and share of yellow for each upright petal. The uneven shares keep neighbours
  // apart, as a share of 0 leaves the colour as given.
  const crest = [
    [-32, 58, 0.5],
    [-6, 68, 0],
    [20, 64, 0.6],
    [44, 56, 0.1],
  ] as const;
  // The crest fans out from (-10, 16), and the beak painted after it covers the point where the
  // petals meet.
  return [
    group(
      { x: -10, y: 16 },
      crest.map(([rotate, length, tint]) =>
        group({ rotate }, petal('pointed', length, 9, edged(mix(color, yellow, tint)))),
      ),
      group({ rotate: 64 }, petal('pointed', 54, 6, edged('#4a63d8'))),
    ),
    path('M-4 50C-4 38-26 36-22 16Q-18 6 0 10L52 12Q30 28 8 30Q2 36 4 50Z', edged(PALETTE.teal)),
    line('M-19 13Q-14 7 0 10L50 12', PALETTE.rose, 3.6),
  ];
}

export function spiderLily(color: string): Shapes {
  // The tip drops as the reach grows: a reach of 8 ends at -57.2 and one of 51 at -31.4, so the
  // tips form an arch. The gold dot repeats the same sum and has to change with it.
  const whisker = (reach: number) => [
    line(`M0 0Q${reach} 6 ${reach} ${-62 + reach * 0.6}`, color, 1.6),
    circle(reach, -62 + reach * 0.6, 2.3, gold),
  ];
  // The same stroke twice, the darker one 2.5 wider, leaves a rim of 1.25 on either side as an
  // outline.
  const curl = (tint: string) => [
    line('M0 0C-2-16 2-34 13-31C20-28 16-19 11-21', darken(tint, 0.2), 7.5),
    line('M0 0C-2-16 2-34 13-31C20-28 16-19 11-21', tint, 5),
  ];
  return group(
    { y: 12 },
    mirrored([8, 22, 34, 44, 51].map(whisker)),
    mirrored(
      [100, 68, 38, 8].map((rotate, index) => group({ rotate, scale: 1.1 }, curl(lighten(color, (index % 2) * 0.22)))),
    ),
    circle(0, 0, 5, darken(color, 0.25)),
  );
}

export function peony(color: string): Shapes {
  // Seven, six, five and four petals, from 52 down to 23.5 long, each ring 0.2 lighter than the
  // one outside it. Odd rings are staggered to cover the gaps.
  const rings = times(4, (index) => ({
    shape: 'ruffled' as const,
    count: 7 - index,
    length: 52 - index * 9.5,
    width: 20 - index * 1.6,
    color: lighten(color, index * 0.2),
    staggered: index % 2 === 1,
  }));
  return [whorls(...rings), circle(0, 0, 12, darken(color, 0.1)), stamens(11, 10, yellow, yellow), eye(5.5)];
}

/**
 * The given colour appears in the two middle whorls, mixed with sky blue in the outer of them. The
 * thin outer petals are always violet, and the faint disc behind them makes a glow.
 */
export function nightCereus(color: string): Shapes {
  return [
    circle(0, 0, 50, { fill: PALETTE.lilac, opacity: 0.3 }),
    whorls(
      { shape: 'pointed', count: 16, length: 55, width: 5, color: '#b48be8', staggered: true },
      { shape: 'pointed', count: 10, length: 46, width: 13, color: mix(color, PALETTE.sky, 0.45) },
      { shape: 'pointed', count: 10, length: 37, width: 12, color, staggered: true },
      { shape: 'pointed', count: 7, length: 25, width: 9, color: lighten(yellow, 0.75) },
    ),
    stamens(9, 11, gold, yellow),
    sparkle(0, 0, 7, mix(gold, ink, 0.1)),
  ];
}

/** A closed bud that already shows the colour to come. */
export function bud(color: string): Shapes {
  // The petal starts at 40 and is 62 long, so its tip ends at -22. The green sepals come last and
  // clasp its lower part.
  return group(
    { y: 40 },
    petal('pointed', 62, 21, edged(color)),
    line('M2-54Q12-34 2-14', darken(color, 0.17), 1.6),
    fan([24], petal('pointed', 38, 11, edged(leaf))),
  );
}
