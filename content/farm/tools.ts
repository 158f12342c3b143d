/*
 * Draws the three farm tools as square pictures of one size, each built from back to front so that
 * later shapes hide the ends of earlier ones.
 */
import { iconAt } from '../art/icon';
import { darken, lighten, PALETTE } from '../art/palette';
import { circle, ellipse, group, line, path, picture, rect } from '../art/svg';

const SIZE = 128;
const { blue, sky, wood, woodDark, stone, white } = PALETTE;

/**
 * Handles and spout come first, and the body then covers the places where they join it. The gold
 * rose is turned by -40 degrees to sit across the spout's mouth.
 */
export const wateringCan = picture(
  SIZE,
  SIZE,
  line('M98 56C128 50 128 98 100 98', darken(blue, 0.15), 9),
  line('M58 46C58 16 96 16 96 46', darken(blue, 0.15), 7),
  path('M52 102L16 58L25 50L56 76Z', blue),
  group({ x: 18, y: 51, rotate: -40 }, rect(-16, -8, 32, 14, PALETTE.gold, 7)),
  path('M52 46H102L108 106Q108 114 100 114H54Q46 114 46 106Z', blue),
  ellipse(77, 46, 26, 8, sky),
  ellipse(77, 46, 19, 4.5, PALETTE.navy),
  line('M57 62L54 102', white, 5, 0.45),
  iconAt('blossom', 80, 84, 34),
);

/**
 * The flowers are painted before the basket, which hides their lower parts. The rim comes last,
 * over the basket's upper edge and the ends of the handle.
 */
export const harvestBasket = picture(
  SIZE,
  SIZE,
  line('M24 70C24 0 104 0 104 70', woodDark, 8),
  iconAt('tulip', 42, 50, 46),
  iconAt('rose', 86, 50, 46),
  iconAt('blossom', 64, 54, 44),
  path('M18 72H110L100 110Q98 118 88 118H40Q30 118 28 110Z', wood),
  line('M24 90H104M28 104H100M42 74L46 116M64 74V116M86 74L82 116', darken(wood, 0.18), 3),
  rect(12, 64, 104, 15, lighten(wood, 0.25), 7),
);

/**
 * Drawn upright about the origin, then tilted by 40 degrees and moved to the middle of the canvas.
 * The left half of the blade is painted again in a lighter grey, which gives it a ridge.
 */
export const shovel = picture(
  SIZE,
  SIZE,
  group(
    { x: 64, y: 64, rotate: 40 },
    rect(-9, -66, 18, 54, wood, 9),
    circle(0, -55, 3.5, woodDark),
    rect(-5, -16, 10, 22, darken(stone, 0.3)),
    path('M-25 0H25Q31 42 0 68Q-31 42-25 0Z', darken(stone, 0.12)),
    path('M-25 0H0V68Q-31 42-25 0Z', stone),
    line('M0 2V30', darken(stone, 0.3), 6),
  ),
);
