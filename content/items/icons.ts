/*
 * Draws the icons of the shared items, keyed by the short names that the item list refers to. Most
 * are composed around a centred origin from emoji-like icons, hand-drawn paths and sparkles, and a
 * few are a ready-made icon on its own. Flasks and pills each have a common builder, so that
 * variants differ only in outline, colour and mark. Everything is drawn once, when the module
 * loads.
 */
import { ICON_SIZE, icon, iconAt } from '../art/icon';
import { lettering } from '../art/lettering';
import { coin, drop, emblem, outlined } from '../art/ownIcons';
import { darken, lighten, PALETTE } from '../art/palette';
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
  star,
} from '../art/svg';
import type { Picture } from '../pack';

const { white, cream, gold, yellow, leaf, leafLight, wood, soil, sky, blue, pink, rose, purple, lilac } = PALETTE;

/**
 * Moves the origin to the middle of the canvas, so shapes use coordinates on both sides of zero
 * and turn or scale about the centre.
 */
function centred(...shapes: Shapes[]): Picture {
  return picture(ICON_SIZE, ICON_SIZE, group({ x: ICON_SIZE / 2, y: ICON_SIZE / 2 }, shapes));
}

/**
 * The outline is used three times: as pale glass, as the clip that cuts the liquid to shape, and
 * as a stroke drawn afterwards so the liquid cannot cover the edge. The liquid itself is a wide
 * block with a wavy top near -6. The collar and label come last, hiding the joint at the neck.
 */
function flask(outline: string, liquid: string, label: Shapes): Shapes {
  return [
    rect(-13, -60, 26, 20, outlined(wood), 6),
    path(outline, '#f1faff'),
    clip(
      path(outline, white),
      gradient([lighten(liquid, 0.25), liquid], (fill) => path('M-60-6Q-30-16 0-6T60-6V60H-60Z', fill)),
    ),
    path(outline, { stroke: darken(liquid, 0.12), strokeWidth: 3.5 }),
    rect(-21, -47, 42, 10, outlined(lighten(liquid, 0.6)), 5),
    label,
  ];
}

/**
 * The gold dish comes first so that the ball sits in it. The gradient must follow the spread,
 * since the later fill replaces the flat one from the outline style.
 */
function pill(color: string, mark: Shapes): Picture {
  return centred(
    path('M-54 30Q-40 58 0 58Q40 58 54 30Z', outlined(gold)),
    gradient([lighten(color, 0.45), color], (fill) => circle(0, -4, 43, { ...outlined(color), fill })),
    line('M-30-14Q-26-32-10-36', white, 6, 0.7),
    mark,
    sparkle(48, -44, 12, yellow),
  );
}

/**
 * Centred on the origin, 30 wide and 48 high, so a group can place and scale it on a flask or a
 * clock.
 */
const BOLT = 'M6-24L-15 4H-2L-6 24L15-6H2Z';
/**
 * Each flask outline starts its neck at -40, about 15 to either side, where the shared collar
 * covers the opening. A new outline has to keep that neck to fit the stopper.
 */
const ROUND_FLASK = 'M-15-40V-28C-62-10-52 58 0 58C52 58 62-10 15-28V-40Z';
const TAPERED_FLASK = 'M-15-40V-24L-46 38Q-52 57-32 57H32Q52 57 46 38L15-24V-40Z';
const SQUARE_FLASK = 'M-14-40V-30H-26Q-44-30-44-12V40Q-44 57-26 57H26Q44 57 44 40V-12Q44-30 26-30H14V-40Z';

/**
 * Item rows pick an icon by key and their type is derived from this object, so renaming a key
 * breaks the item list at compile time. In the crystal cluster, an angle of 0 counts as false and
 * selects full size. That crystal is listed last to stand in front of the two smaller, tilted
 * ones.
 */
export const ICONS = {
  gem: centred(iconAt('gem-stone', 0, 2, 124), sparkle(40, -42, 14, yellow)),
  coin: icon('coin'),
  guildGold: centred(coin('#5cc9a7')),
  water: icon('droplet'),
  exp: centred(
    star(0, 7, 64, darken(leaf, 0.1)),
    star(0, 2, 60, leafLight),
    lettering('EXP', 0, 6, 22, { outline: PALETTE.leafDark }),
  ),
  plantSpeedUp: centred(flask(TAPERED_FLASK, leaf, group({ y: 25 }, path(BOLT, outlined(yellow))))),
  tableSpeedUp: centred(
    iconAt('alarm-clock', -4, -2, 116),
    group({ x: 38, y: 30, scale: 1.2 }, path(BOLT, outlined(yellow))),
  ),
  orderProgress: centred(iconAt('clipboard', 0, 0, 120), emblem(28, 32, 26, pink, yellow)),
  richSoil: centred(
    path('M-56 40C-48-14 48-14 56 40C40 60-40 60-56 40Z', outlined(soil)),
    [-30, -4, 26].map((x, index) => ellipse(x, 28 + (index % 2) * 11, 7, 4, lighten(soil, 0.25))),
    iconAt('seedling', 0, -22, 74),
  ),
  morningDew: centred(
    path('M-58 38C-40-4 30-2 60 22C36 62-24 66-58 38Z', outlined(leaf)),
    line('M-50 38Q0 44 46 25', leafLight, 3),
    group({ y: -12, scale: 0.72 }, drop(white, PALETTE.mint)),
    sparkle(42, -30, 12, sky),
  ),
  sunlight: centred(iconAt('sun-with-face', 0, 0, 126)),
  honey: centred(iconAt('honey-pot', 0, 0, 122)),
  moonlight: centred(iconAt('crescent-moon', -4, 2, 116), sparkle(-22, -26, 17, lilac), sparkle(-44, 4, 9, sky)),
  rainbowDust: centred(iconAt('rainbow', 0, -2, 112), sparkle(30, 28, 22, yellow), sparkle(-42, -42, 13, pink)),
  bloomEssence: centred(flask(ROUND_FLASK, rose, emblem(0, 24, 21, cream, gold))),
  breakCrystal: centred(
    [-34, 34, 0].map((rotate) =>
      group(
        { y: 52, rotate, scale: rotate ? 0.76 : 1 },
        path('M-12 0L-24-76L0-108L24-76L12 0Z', outlined(lilac)),
        path('M0-106L22-76L11-1H0Z', purple),
      ),
    ),
    sparkle(-12, -22, 12),
    sparkle(44, -42, 11, yellow),
  ),
  fragranceOil: centred(flask(SQUARE_FLASK, purple, [rect(-24, 6, 48, 36, cream, 9), heart(0, 25, 15, pink)])),
  chosenPill: pill(rose, heart(2, -1, 24, cream)),
  randomPill: pill(blue, star(2, -1, 23, cream)),
};
