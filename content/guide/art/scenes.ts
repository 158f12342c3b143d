/*
 * Paints the story backgrounds, and the meadow that the opening animation shares, from small
 * builders for sky, hills, trees, pots and shop fronts. Every scene is a list of shapes from back
 * to front, in which a later shape covers an earlier one, so the order of the arguments is the
 * depth. Positions are absolute in a picture of SCENE's size. What looks scattered comes from
 * remainders of an index, so the pictures come out the same each time.
 */
import { iconAt } from '../../art/icon';
import { darken, lighten, PALETTE as P } from '../../art/palette';
import {
  circle,
  clip,
  ellipse,
  gradient,
  group,
  heart,
  line,
  path,
  picture,
  rect,
  type Shapes,
  sparkle,
  times,
} from '../../art/svg';

/** As tall as the tallest screen; a shorter one loses the top and the bottom. */
export const SCENE = { width: 750, height: 1668 };
const { width: W, height: H } = SCENE;

const BLOOMS = ['tulip', 'sunflower', 'rose', 'blossom', 'hibiscus', 'cherry-blossom'];
const FLAGS = [P.pink, P.yellow, P.mint, P.lilac, P.white];
/**
 * Wraps round the list, so callers may count on past its end: index 9 of the six BLOOMS is entry
 * 3.
 */
const nth = (list: readonly string[], index: number) => list[index % list.length] ?? '';

const scene = (...shapes: Shapes[]) => picture(W, H, shapes);
/**
 * Reaches down to y = 1100 and no further; hills, floor or ground must cover the rest.
 */
const sky = (...colors: string[]) => gradient(colors, (fill) => rect(0, 0, W, 1100, fill));

function cloud(x: number, y: number, scale: number): Shapes {
  return group(
    { x, y, scale, opacity: 0.9 },
    path('M-70 26a24 24 0 0 1 6-47a36 36 0 0 1 66-14a30 30 0 0 1 52 16a23 23 0 0 1 10 45Z', P.white),
  );
}

function bunting(y: number): Shapes {
  // The height of the string at x. A quadratic curve whose control point hangs 180 down passes 90
  // down in the middle, hence the 90 here. Flag 5 at x = 375 hangs at y + 90 and upright; flag 0
  // at x = 35 hangs at about y + 16, turned by 22.5 degrees.
  const sag = (x: number) => y + 90 * (1 - ((x - W / 2) / (W / 2)) ** 2);
  return [
    line(`M0 ${y}Q${W / 2} ${y + 180} ${W} ${y}`, P.woodDark, 4),
    times(11, (index) => {
      const x = 35 + index * 68;
      return group({ x, y: Math.round(sag(x)), rotate: (5 - index) * 4.5 }, path('M-24 0H24L0 52Z', nth(FLAGS, index)));
    }),
  ];
}

/**
 * The point x, y is the middle of the pot's foot. The bloom is drawn first and reaches down to
 * -42, so the rim, which starts at -54, hides its lower end.
 */
function pot(x: number, y: number, size: number, bloom: string, color: string = P.woodDark): Shapes {
  return group(
    { x, y, scale: size / 100 },
    iconAt(bloom, 0, -92, 100),
    path('M-30-46H30L22 0H-22Z', color),
    rect(-35, -54, 70, 16, lighten(color, 0.25), 6),
  );
}

/**
 * The pots stand on the board's upper edge, y. The first is centred 48 from the left end and so is
 * the last from the right: two pots sit at 48 and 136 on a board of 184.
 */
function shelf(x: number, y: number, count: number, firstBloom: number): Shapes {
  return [
    times(count, (index) =>
      pot(
        x + 48 + index * 88,
        y,
        84,
        nth(BLOOMS, firstBloom + index),
        nth([P.woodDark, P.teal, P.rose], index + firstBloom),
      ),
    ),
    rect(x, y, count * 88 + 8, 18, P.wood, 8),
  ];
}

function flowerRow(y: number, size: number, bloom: string): Shapes {
  // One more than fits, so the row runs past the right edge. At size 80 the step is 64, which
  // gives 13 flowers, the last centred at 768.
  const count = Math.ceil(W / (size * 0.8)) + 1;
  return [
    rect(-20, y + size * 0.28, W + 40, size * 0.36, lighten(P.soil, 0.15), size * 0.18),
    times(count, (index) => iconAt(bloom, index * size * 0.8, y - (index % 2) * size * 0.1, size)),
  ];
}

/**
 * The point x, y is the foot of the trunk. The nine dots are spread over the crown by remainders:
 * index 3 lands at x = -84, y = -174.
 */
function blossomTree(x: number, y: number, scale: number, crown: string): Shapes {
  const puffs = 'M-90-110a62 62 0 0 1 4-120a88 88 0 0 1 172 0a62 62 0 0 1 4 120Z';
  return group(
    { x, y, scale },
    rect(-13, -130, 26, 130, P.woodDark, 8),
    path(puffs, crown),
    times(9, (index) => circle(((index * 67) % 190) - 95, -135 - ((index * index * 31) % 120), 8, lighten(crown, 0.7))),
  );
}

/**
 * Both hills go down to the bottom edge, so they also fill what the sky leaves open. The tint lets
 * a scene change their light and keep their outline.
 */
function hills(tint = (color: string) => color): Shapes {
  return [
    path(`M0 760Q170 620 380 740T${W} 700V${H}H0Z`, tint('#bfe3b4')),
    path(`M0 840Q250 760 470 830T${W} 810V${H}H0Z`, tint('#a9db84')),
  ];
}

function shopFront(glass: string): Shapes {
  // The window's own x also picks its flowers: 104 starts at bloom 2 and 496 at bloom 4, so the
  // two windows differ. Moving a window changes what it shows.
  const window = (x: number) => [
    rect(x, 800, 150, 170, { fill: glass, stroke: P.woodDark, strokeWidth: 8 }, 14),
    times(3, (index) => iconAt(nth(BLOOMS, index + x), x + 30 + index * 45, 932, 70)),
    rect(x - 10, 956, 170, 36, P.wood, 10),
  ];
  // The rows of tiles widen evenly about x = 375: ten arcs of 50 from 125 to 625, then eleven from
  // 100 to 650, then twelve from 75 to 675. The awning comes last to hang over windows and door.
  return [
    rect(70, 600, 610, 470, P.cream),
    path('M30 620L130 430H620L720 620Z', { fill: '#f2847e', stroke: '#f2847e', strokeWidth: 24 }),
    times(3, (tier) => line(`M${125 - tier * 25} ${468 + tier * 50}${'q25 32 50 0'.repeat(10 + tier)}`, '#dc6a6c', 5)),
    rect(245, 520, 260, 130, { fill: P.cream, stroke: P.wood, strokeWidth: 10 }, 60),
    [iconAt('tulip', 310, 586, 66), iconAt('bouquet', 375, 584, 88), iconAt('sunflower', 442, 586, 66)],
    window(104),
    window(496),
    rect(305, 790, 140, 280, { fill: P.teal, stroke: darken(P.teal), strokeWidth: 8 }, 16),
    rect(330, 820, 90, 120, glass, 12),
    heart(375, 880, 22, P.pink),
    circle(424, 972, 8, P.gold),
    times(10, (index) => path(`M${50 + index * 65} 680h65v70a32.5 30 0 0 1-65 0Z`, index % 2 ? P.white : P.pink)),
  ];
}

function pavement(color: string): Shapes {
  // Six stones to a row, with odd rows shifted left by half a step like brickwork. There the sixth
  // stone, at x = 675, closes the gap on the right; in an even row it starts at 750, outside the
  // picture. Seven rows end at 1670, just past the bottom.
  const stone = (index: number) => {
    const tier = Math.floor(index / 6);
    return rect((index % 6) * 150 - (tier % 2) * 75, 1100 + tier * 84, 134, 66, lighten(color, 0.3), 26);
  };
  return [
    rect(0, 1068, W, H, color),
    times(42, stone),
    pot(60, 1110, 130, 'sunflower'),
    pot(690, 1110, 130, 'tulip', P.teal),
  ];
}

const street = scene(
  sky('#8fd0f5', '#e6f6ff', '#fff3e0'),
  [cloud(130, 290, 1.4), cloud(610, 370, 1.1), cloud(440, 150, 0.9)],
  hills(),
  [blossomTree(20, 960, 1.7, P.blush), blossomTree(740, 940, 1.6, lighten(P.pink))],
  shopFront('#d9f2fc'),
  pavement(P.sand),
);

/**
 * The street's layout in dusk colours, with lit yellow glass. The thin purple sheet must stay last
 * to tint everything below it.
 */
const evening = scene(
  sky('#6f63b8', '#e79ac0', '#ffd9a0'),
  iconAt('crescent-moon', 130, 330, 100),
  times(14, (index) => sparkle((index * 173) % W, 90 + ((index * 97) % 340), 7 + (index % 3) * 4, P.cream)),
  hills((color) => darken(color, 0.3)),
  [blossomTree(20, 960, 1.7, P.lilac), blossomTree(740, 940, 1.6, P.lilac)],
  shopFront(P.yellow),
  pavement('#dcbcae'),
  bunting(590),
  rect(0, 0, W, H, { fill: P.purple, opacity: 0.1 }),
);

/** The countryside without its beds; the intro plants its own. */
export const meadow: Shapes = [
  sky('#8fd0f5', '#e6f6ff', '#fff8dc'),
  [circle(590, 400, 120, { fill: P.cream, opacity: 0.6 }), circle(590, 400, 72, P.yellow)],
  [cloud(140, 340, 1.5), cloud(500, 480, 1.1), cloud(330, 160, 0.9)],
  hills(),
  [
    blossomTree(90, 860, 0.9, P.blush),
    blossomTree(210, 820, 0.55, P.leaf),
    blossomTree(700, 850, 0.75, lighten(P.pink)),
  ],
  iconAt('house-with-garden', 540, 770, 170),
  rect(0, 920, W, H, '#98d26f'),
  rect(0, 900, W, 14, P.cream),
  times(16, (index) => path(`M${index * 50} 950v-68l13-16l13 16v68Z`, P.white)),
];

/**
 * Rows grow from 80 to 180 on the way down and are listed from far to near, so the closer flowers
 * overlap those behind.
 */
const field = scene(
  meadow,
  [
    flowerRow(1000, 80, 'tulip'),
    flowerRow(1120, 110, 'sunflower'),
    flowerRow(1280, 140, 'rose'),
    flowerRow(1490, 180, 'tulip'),
  ],
  iconAt('butterfly', 110, 600, 64),
);

/**
 * Serves as the clipping shape and as the frame stroked over the cut edge, so the two stay
 * aligned. Its sides lie 20 outside the picture.
 */
const DOME = 'M-20 1120V560Q-20 200 375 130Q770 200 770 560V1120Z';
const hangingBasket = (x: number, y: number, bloom: string) => [
  line(`M${x} 0V${y - 110}L${x - 44} ${y}M${x} ${y - 110}L${x + 44} ${y}`, P.woodDark, 4),
  [iconAt('herb', x - 36, y - 14, 80), iconAt(bloom, x + 10, y - 24, 76)],
  path(`M${x - 56} ${y}h112a56 52 0 0 1-112 0Z`, P.wood),
];

const greenhouse = scene(
  rect(0, 0, W, H, '#bfe6d2'),
  clip(
    path(DOME, P.white),
    sky('#b5e4fa', '#f0fbf2'),
    [cloud(220, 420, 1.2), cloud(580, 560, 0.9)],
    hills((color) => lighten(color, 0.35)),
    line(
      'M375 130V1120M375 130Q180 260 180 560V1120M375 130Q570 260 570 560V1120M0 560H750M0 840H750M40 350H710',
      P.white,
      12,
    ),
    path('M120 200L330 130L750 900V1120H600Z', { fill: P.cream, opacity: 0.35 }),
  ),
  line(DOME, P.white, 24),
  [hangingBasket(100, 470, 'hibiscus'), hangingBasket(650, 420, 'cherry-blossom')],
  rect(0, 1020, W, 110, '#e7b79a'),
  [shelf(-30, 780, 2, 0), shelf(596, 780, 2, 2), shelf(-24, 1010, 9, 3)],
  rect(0, 1120, W, H, P.sand),
  times(6, (index) => line(`M0 ${1170 + index * 90}H${W}`, lighten(P.sand, 0.4), 6)),
  [iconAt('potted-plant', 70, 1190, 220), iconAt('potted-plant', 690, 1200, 200)],
);

/**
 * Used to cut the view and, with two bars added, as the frame. The upright bar starts at 410, the
 * top of the arch: 560 less the radius of 150.
 */
const WINDOW = 'M225 900V560a150 150 0 0 1 300 0V900Z';
const shop = scene(
  rect(0, 0, W, H, '#fff1df'),
  times(8, (index) => rect(index * 100, 0, 50, 1000, '#ffe6d9')),
  clip(
    path(WINDOW, P.white),
    sky('#8fd0f5', '#e6f6ff'),
    cloud(330, 540, 0.9),
    hills(),
    blossomTree(480, 900, 0.9, P.blush),
  ),
  line(`${WINDOW}M375 410V900M225 640H525`, P.wood, 16),
  bunting(230),
  [shelf(10, 580, 2, 0), shelf(10, 800, 2, 2), shelf(556, 580, 2, 4), shelf(556, 800, 2, 1)],
  rect(0, 940, W, 190, P.mint),
  times(5, (index) => rect(22 + index * 146, 976, 122, 120, lighten(P.mint, 0.35), 12)),
  rect(0, 926, W, 24, P.white),
  rect(0, 1126, W, H, lighten(P.wood, 0.2)),
  times(7, (index) => line(`M0 ${1180 + index * 76}H${W}`, P.wood, 4)),
  ellipse(375, 1400, 340, 130, { fill: P.blush, stroke: P.white, strokeWidth: 12 }),
  [iconAt('potted-plant', 66, 1120, 220), pot(680, 1220, 160, 'bouquet', P.blue)],
);

/** The story backgrounds by the name that a step gives. "bg" is shown for a step that names none. */
export const SCENES = { bg: shop, street, evening, field, greenhouse };
