/*
 * Paints the backdrop of the flower house, the sheet for its pages, and the burst that plays when
 * a flower opens. The backdrop is stacked from far to near: sky, garden, hedge, glazing, a glow,
 * vines, bench and finally the pot, so the order of the arguments decides what hides what. Its
 * heights hang on `SOIL_Y` and `BENCH_Y`, both counted up from the bottom edge. The burst is a
 * skeleton with one bone and one slot for each piece of `confetti`.
 */
import { iconAt } from '../art/icon';
import { darken, lighten, PALETTE } from '../art/palette';
import { part, skeleton } from '../art/skeleton';
import { circle, ellipse, gradient, group, line, path, picture, polar, rect, shadow, sparkle, times } from '../art/svg';

const { cream, white, wood, woodDark, leaf, leafLight, leafDark, sand, soil } = PALETTE;
const WIDTH = 750;
/** The tallest screen; shorter ones lose the top. */
const HEIGHT = 1668;
/** Measured from the top. The screen stands its flower on the pot's soil. */
const SOIL_Y = HEIGHT - 690;
/**
 * Comes to 1078, which is 100 below the soil at 978. The bench itself is painted from 30 higher,
 * so it covers the lower ends of hedge and glazing.
 */
const BENCH_Y = HEIGHT - 590;
const CLAY = '#e08a5e';

/**
 * Each row is x, y and radius; a radius of 60 gives a flat cloud with half-axes of 84 and 42. The
 * defaults only satisfy the type checker, as no row is short.
 */
const garden = [
  [90, 520, 60],
  [170, 540, 44],
  [640, 640, 52],
  [570, 655, 38],
].map(([x = 0, y = 0, radius = 0]) => ellipse(x, y, radius * 1.4, radius * 0.7, { fill: white, opacity: 0.8 }));

/**
 * Seven circles 125 apart run from 0 to 750, the whole width, and their radii alternate between
 * 120 and 160 for an uneven top.
 */
const hedge = times(7, (index) => circle(index * 125, BENCH_Y - 20, 120 + (index % 2) * 40, lighten(leafLight, 0.35)));

/**
 * The upright bars run down to `BENCH_Y`, which lies behind the bench, so their ends don't show.
 */
const glazing = [
  line(`M125 0V${BENCH_Y}M625 0V${BENCH_Y}M0 420H750M0 760H125M625 760H750`, cream, 16),
  line('M125 700Q125 420 375 420Q625 420 625 700M375 0V420M125 210L375 20L625 210', cream, 12),
];

/**
 * Hangs from the top edge at `x`, with its flower at the very end.
 */
function vine(x: number, length: number, flower: string): string[] {
  // Leaves sit 44 apart and change sides each time. A length of 780 gives 17 of them, the last at
  // 734, and rounding down keeps the last leaf at least 14 above the flower.
  const leaves = times(Math.floor(length / 44), (index) =>
    group({ x, y: 30 + index * 44, rotate: index % 2 ? 35 : 145 }, ellipse(18, 0, 20, 10, index % 3 ? leaf : leafDark)),
  );
  return [line(`M${x} 0V${length}`, leafDark, 4), ...leaves, iconAt(flower, x, length, 46)];
}

/**
 * The origin is the middle of the soil, so the whole pot follows `SOIL_Y`. The rim is painted over
 * the body, and the soil over the rim's opening. The foot ends at 114, or 1092 on the screen, and
 * so rests on the bench, whose edge is at 1048.
 */
const pot = group(
  { x: WIDTH / 2, y: SOIL_Y },
  shadow(0, 112, 150, 16),
  path('M-128 20H128L106 100Q102 114 86 114H-86Q-102 114-106 100Z', CLAY),
  path('M-128 20H128L122 52H-122Z', darken(CLAY, 0.14)),
  rect(-146, -4, 292, 44, lighten(CLAY, 0.15), 20),
  ellipse(0, 0, 144, 22, lighten(CLAY, 0.35)),
  ellipse(0, 0, 126, 15, soil),
  iconAt('cherry-blossom', 0, 80, 44),
);

/** The inside of the flower house, with the pot in which the card's flower grows. */
export const greenhouse = picture(
  WIDTH,
  HEIGHT,
  gradient([PALETTE.sky, lighten(PALETTE.sky, 0.6), cream], (fill) => rect(0, 0, WIDTH, BENCH_Y, fill)),
  garden,
  hedge,
  glazing,
  [260, 200].map((radius) => circle(WIDTH / 2, SOIL_Y - 210, radius, { fill: white, opacity: 0.28 })),
  [vine(34, 780, 'cherry-blossom'), vine(84, 620, 'blossom'), vine(716, 820, 'blossom'), vine(668, 600, 'hibiscus')],
  rect(0, BENCH_Y - 30, WIDTH, HEIGHT, wood),
  rect(0, BENCH_Y - 30, WIDTH, 12, lighten(wood, 0.3)),
  iconAt('potted-plant', 92, BENCH_Y - 62, 140),
  iconAt('potted-plant', 664, BENCH_Y - 46, 110),
  pot,
);

/** The sheet that the pages of the flower house stand on. */
export const workbench = picture(
  WIDTH,
  560,
  rect(3, 3, WIDTH - 6, 620, { fill: cream, stroke: woodDark, strokeWidth: 6 }, 44),
  rect(16, 16, WIDTH - 32, 620, { stroke: sand, strokeWidth: 3 }, 32),
  group(
    { opacity: 0.5 },
    iconAt('herb', 62, 512, 84),
    group({ x: WIDTH, scale: [-1, 1] }, iconAt('herb', 62, 512, 84)),
  ),
);

/**
 * The pieces fly out until 0.9, sink by 50 until this time, and fade from second 1 onwards.
 */
const BLOOM_SECONDS = 1.6;
const EASE_OUT = [0.1, 0.8, 0.3, 1] as const;
/**
 * Twenty steps of 18 degrees close the circle. Odd pieces fly 220 far and even ones 320, which
 * makes two rings. Each third piece, from the first on, is a glint. The slots start out
 * transparent, so nothing shows before the animation plays.
 */
const confetti = times(20, (index) => {
  const [x, y] = polar(index % 2 ? 220 : 320, index * 18);
  return { name: `bit${index}`, attachment: index % 3 ? 'petal' : 'glint', x, y, angle: index * 70 - 600 };
});

/** Petals and glints that burst from a flower as it opens. */
export const bloomBurst = skeleton({
  parts: {
    petal: part(-16, -22, 32, 44, path('M0-20Q24 0 0 20Q-24 0 0-20', PALETTE.pink)),
    glint: part(-28, -28, 56, 56, sparkle(0, 0, 26, PALETTE.gold), sparkle(0, 0, 13)),
  },
  bones: [{ name: 'root' }, ...confetti.map(({ name }) => ({ name, parent: 'root' }))],
  slots: confetti.map(({ name, attachment }) => ({ name, bone: name, attachment, color: 'ffffff00' })),
  animations: {
    animation: {
      bones: Object.fromEntries(
        confetti.map(({ name, x, y, angle }) => [
          name,
          {
            translate: [{ curve: EASE_OUT }, { time: 0.9, x, y }, { time: BLOOM_SECONDS, x, y: y - 50 }],
            rotate: [{ angle: 0 }, { time: BLOOM_SECONDS, angle }],
          },
        ]),
      ),
      slots: Object.fromEntries(
        confetti.map(({ name }) => [
          name,
          {
            color: [{ color: 'ffffffff' }, { time: 1, color: 'ffffffff' }, { time: BLOOM_SECONDS, color: 'ffffff00' }],
          },
        ]),
      ),
    },
  },
});
