/*
 * Paints the scenery of the draw screens: two tall stages, the pool tabs, the guarantee banner,
 * the posters and a starry sky. Small helpers such as sky, stars, moon and meadow return loose
 * shapes, and the exported pictures stack them from back to front, so the order of arguments
 * decides what covers what. An Hour carries the colours, which lets the same helpers serve day,
 * night and dusk. Pictures that depend on a prize are functions; the rest are built once on
 * import.
 */
import { iconAt } from '../art/icon';
import { darken, lighten, mix, PALETTE as P } from '../art/palette';
import {
  circle,
  clip,
  ellipse,
  gradient,
  group,
  line,
  picture,
  place,
  polar,
  rect,
  type Shapes,
  sparkle,
  times,
} from '../art/svg';
import { LOOKS } from '../flowers/art/looks';
import { cardIcon, flowerPicture } from '../flowers/art/pictures';
import { type Flower, type FlowerKey, flower } from '../flowers/catalogue';
import { MOON_TICKET_ICON, WISH_TICKET_ICON } from './items';

/** Sky from top to bottom, and the grass beneath it. */
interface Hour {
  readonly sky: readonly string[];
  readonly grass: string;
  readonly accent: string;
}

export const DAY: Hour = { sky: [P.sky, lighten(P.sky, 0.5), P.blush], grass: P.leafLight, accent: P.pink };
export const NIGHT: Hour = {
  sky: [darken(P.navy, 0.45), P.navy, P.lilac],
  grass: mix(P.teal, P.navy, 0.45),
  accent: P.purple,
};

/**
 * Only the flower head, around its own origin, whereas plant places the whole flower picture.
 */
const blossom = (key: FlowerKey, x: number, y: number, scale: number) => group({ x, y, scale }, LOOKS[key].blossom);
/** A plant in bloom, standing on (x, y). */
const plant = (key: FlowerKey, x: number, y: number, size: number) =>
  place(flowerPicture(flower(key)), x, y - size * 0.45, size);
/**
 * Callers may stop the sky short of the picture's bottom, as long as it reaches under the meadow.
 * On the stages it ends at 940, while the solid grass begins at 900.
 */
const sky = ({ sky: shades }: Hour, width: number, height: number) =>
  gradient(shades, (fill) => rect(0, 0, width, height, fill));

/**
 * The clip cuts whatever sticks out, such as hills and halos, to a rectangle with corners of
 * radius 24.
 */
function framed(width: number, height: number, ...shapes: Shapes[]) {
  return picture(width, height, clip(rect(0, 0, width, height, P.white, 24), shapes));
}

/** Scattered evenly, and the same at every build. */
function stars(count: number, width: number, height: number): Shapes {
  return times(count, (index) => {
    // Multiples of two fractions, each taken modulo 1, spread the points without a random source.
    // In an area of 750 by 820, index 0 lands on (0, 0) and index 1 on (566, 467).
    const [x, y] = [Math.round(((index * 0.7549) % 1) * width), Math.round(((index * 0.5698) % 1) * height)];
    // Every third star is a sparkle of size 7 to 13; the others are dots of radius 2 or 3.
    return index % 3
      ? circle(x, y, 2 + (index % 2), { fill: P.cream, opacity: 0.7 })
      : sparkle(x, y, 7 + (index % 7), P.yellow);
  });
}

function moon(x: number, y: number, radius: number): Shapes {
  // The craters are laid out for a moon of radius 100 and scaled with it, by 2.15 for a radius of
  // 215. They sit in the upper half, away from the centre.
  const crater = { fill: P.sand, opacity: 0.45 };
  return [
    [1.3, 1.15].map((halo) => circle(x, y, radius * halo, { fill: P.cream, opacity: 0.12 })),
    gradient([P.cream, lighten(P.yellow, 0.35)], (fill) => circle(x, y, radius, fill)),
    group(
      { x, y, scale: radius / 100 },
      circle(-58, -42, 13, crater),
      circle(62, -26, 9, crater),
      circle(30, -72, 7, crater),
    ),
  ];
}

/**
 * Two hills go down first and rise above the front band, to top - 40 and top - 30. The band starts
 * at top + 50 with a height of bottom - top, so it ends 50 past the bottom and leaves no bare
 * strip there.
 */
function meadow({ grass }: Hour, width: number, top: number, bottom: number): Shapes {
  return [
    ellipse(width * 0.15, top + 70, width * 0.5, 110, lighten(grass, 0.2)),
    ellipse(width * 0.9, top + 80, width * 0.5, 110, lighten(grass, 0.1)),
    gradient([grass, darken(grass, 0.18)], (fill) => rect(0, top + 50, width, bottom - top, fill)),
  ];
}

/**
 * The point (x, y) is the centre of the upper face. The shadow, the base and the side must come
 * before that face, which hides their upper edges.
 */
function pedestal(x: number, y: number, top: string): Shapes {
  return [
    ellipse(x, y + 44, 230, 46, { fill: P.ink, opacity: 0.16 }),
    ellipse(x, y + 26, 205, 46, P.sand),
    rect(x - 205, y, 410, 26, P.sand),
    ellipse(x, y, 205, 46, P.cream),
    ellipse(x, y, 180, 35, top),
  ];
}

/**
 * x and y mark the centre of the pedestal's upper face. Both stages take it from here, so the
 * pedestal stays in the same place when the pool changes.
 */
const STAGE = { width: 750, height: 1700, x: 375, y: 940 };
const ARCH_FLOWERS: readonly FlowerKey[] = ['cherry', 'rose', 'daisy', 'peony', 'cosmos'];

function arch(): Shapes {
  const radius = 225;
  // Fifteen tufts sit 15 degrees apart, from -105 to 105 with index 7 at 0. That is 15 degrees
  // more at either end than the half circle of the frame, so the garland hangs a little way down
  // the posts.
  const garland = times(15, (index) => {
    const [x, y] = polar(radius, 15 * (index - 7));
    return [circle(x, y, 34, index % 2 ? P.leaf : P.leafDark), blossom(ARCH_FLOWERS[index % 5] ?? 'rose', x, y, 0.6)];
  });
  // Stroked twice, 28 wide in sand and then 18 in white, which leaves a sand edge of 5 on both
  // sides.
  const frame = `M-${radius} 270V0A${radius} ${radius} 0 0 1 ${radius} 0V270`;
  return group({ x: STAGE.x, y: STAGE.y - 250 }, line(frame, P.sand, 28), line(frame, P.white, 18), garland);
}

/** The standard pool has no animation in its middle, so its flowers are part of the picture. */
export const wishingArch = picture(
  STAGE.width,
  STAGE.height,
  sky(DAY, STAGE.width, STAGE.y),
  [iconAt('cloud', 90, 470, 150), iconAt('cloud', 600, 300, 190), iconAt('cloud', 190, 150, 170)],
  meadow(DAY, STAGE.width, STAGE.y - 90, STAGE.height),
  arch(),
  pedestal(STAGE.x, STAGE.y, P.sky),
  plant('lotus', STAGE.x, STAGE.y + 6, 400),
  [plant('iris', 70, STAGE.y + 70, 210), plant('peony', 684, STAGE.y + 70, 210)],
  [iconAt('butterfly', 84, 690, 56), sparkle(250, 610, 16), sparkle(510, 650, 13)],
);

/**
 * Plants stand only at the sides here; the space above the pedestal stays empty but for the moon.
 */
export const moonlitStage = picture(
  STAGE.width,
  STAGE.height,
  sky(NIGHT, STAGE.width, STAGE.y),
  stars(60, STAGE.width, STAGE.y - 120),
  moon(STAGE.x, STAGE.y - 280, 215),
  meadow(NIGHT, STAGE.width, STAGE.y - 90, STAGE.height),
  pedestal(STAGE.x, STAGE.y, P.lilac),
  [plant('spiderLily', 70, STAGE.y + 70, 210), plant('blueRose', 684, STAGE.y + 70, 210)],
);

/** The screen writes over its right part. */
export function poolTab(hour: Hour, { key }: Flower) {
  return framed(
    336,
    120,
    sky(hour, 336, 120),
    stars(9, 336, 120),
    circle(64, 60, 48, { fill: P.cream, opacity: 0.55 }),
    blossom(key, 64, 60, 0.95),
  );
}

export function guaranteeBanner({ accent }: Hour, prize: Flower) {
  // The border is 4 wide and centred on the edge of its rectangle, so the inset of 2 keeps it from
  // being cut off.
  return picture(
    690,
    136,
    rect(2, 2, 686, 132, { fill: P.cream, stroke: accent, strokeWidth: 4 }, 30),
    circle(80, 68, 56, lighten(accent, 0.7)),
    place(cardIcon(prize), 80, 68, 116),
    sparkle(134, 26, 12, P.gold),
  );
}

export function limitedPoster(prize: Flower) {
  return framed(
    600,
    680,
    sky(NIGHT, 600, 600),
    stars(40, 600, 480),
    moon(300, 370, 165),
    meadow(NIGHT, 600, 500, 680),
    plant(prize.key, 300, 600, 400),
    [place(cardIcon(flower('blueRose')), 84, 500, 150, -20), place(cardIcon(flower('spiderLily')), 516, 500, 150, 8)],
  );
}

/**
 * Reads from left to right: the prize as a plant, an arrow, then a bouquet. The dusk colours
 * replace only the sky of DAY and keep its grass.
 */
export function realFlowerPoster(prize: Flower) {
  const dusk = { ...DAY, sky: [P.lilac, P.blush, lighten(P.orange, 0.6)] };
  return framed(
    600,
    540,
    sky(dusk, 600, 460),
    stars(18, 600, 300),
    moon(300, 260, 125),
    meadow(dusk, 600, 380, 540),
    plant(prize.key, 145, 460, 280),
    line('M288 330H344M326 312L346 330L326 348', P.rose, 10),
    iconAt('bouquet', 470, 335, 210),
  );
}

export const freeDrawsBanner = framed(
  600,
  170,
  gradient([P.blush, lighten(P.yellow, 0.4)], (fill) => rect(0, 0, 600, 170, fill), 'right'),
  circle(510, 85, 100, { fill: P.white, opacity: 0.5 }),
  [place(MOON_TICKET_ICON, 524, 58, 124, 24), place(WISH_TICKET_ICON, 480, 108, 132)],
);

/**
 * The stars are laid out over 750 by 1500 and shrunk by 2/3 to fill 500 by 1000, which makes the
 * stars themselves finer too.
 */
export const starrySky = picture(
  500,
  1000,
  sky({ ...NIGHT, sky: [darken(P.navy, 0.55), P.navy, P.purple] }, 500, 1000),
  group({ scale: 2 / 3 }, stars(70, 750, 1500)),
);
