/*
 * Draws the icons that take precedence over those of the icon set. Small builders return shapes
 * around (0, 0), and `OWN_ICONS` files the results under icon names, where `bodyOf` finds them.
 * Coordinates must stay within -64 to 64 to fit the square.
 */
import { darken, lighten, PALETTE } from './palette';
import { circle, ellipse, gradient, group, line, path, ring, type Shapes, sparkle } from './svg';

const { white, cream, gold, yellow, red, wood, sky, blue } = PALETTE;

export const outlined = (fill: string) => ({ fill, stroke: darken(fill, 0.22), strokeWidth: 3 });

/**
 * Drawn at radius 10, which the petals reach exactly (5.8 + 4.2), so `radius` is the true outer
 * size. The centre goes last to cover the place where the five petals meet.
 */
export function emblem(x: number, y: number, radius: number, color: string, centre: string): string {
  return group({ x, y, scale: radius / 10 }, ring(5, circle(0, -5.8, 4.2, color)), circle(0, 0, 3.4, centre));
}

export function coin(metal: string): Shapes {
  // The darker disc ends at y = 56 and the face at 49, which leaves a rim 7 pixels deep below.
  return [
    circle(0, 3, 53, darken(metal, 0.2)),
    circle(0, -3, 52, metal),
    circle(0, -3, 40, { fill: darken(metal, 0.08), stroke: lighten(metal, 0.45), strokeWidth: 4 }),
    emblem(0, -2, 28, lighten(metal, 0.6), metal),
    sparkle(-27, -29, 11),
  ];
}

export function drop(top: string, bottom: string): Shapes {
  const outline = 'M0-56C12-32 42-8 42 16C42 70-42 70-42 16C-42-8-12-32 0-56Z';
  // `fill` follows the spread so that the gradient replaces the flat colour, while the stroke
  // still derives from `bottom`.
  return [
    gradient([top, bottom], (fill) => path(outline, { ...outlined(bottom), fill })),
    line('M-27 12Q-29 32-12 40', white, 7, 0.75),
  ];
}

/** Tied with a cord of the same colour as its seal. */
function pouch(cloth: string, cord: string, flower: string): Shapes {
  // Order matters: the cord is drawn after neck and bag, and its 9 pixel stroke hides the gap
  // between them at y = -22 to -20.
  return [
    path('M-34-54Q-17-42 0-56Q17-42 34-54Q34-34 19-22H-19Q-34-34-34-54Z', outlined(lighten(cloth, 0.15))),
    path('M-19-20C-74 8-62 58-34 58H34C62 58 74 8 19-20Z', outlined(cloth)),
    line('M-42 22Q-42 38-32 46', white, 6, 0.5),
    circle(0, 20, 25, outlined(cord)),
    emblem(0, 20, 18, flower, cloth),
    [-15, 15].map((x) => ellipse(x, -13, 12, 7, outlined(cord))),
    line('M-22-20H22', cord, 9),
    circle(0, -18, 7, outlined(lighten(cord, 0.3))),
  ];
}

/** What the game draws in its own way wherever the icon is named, centred on a square of 128. */
export const OWN_ICONS: Readonly<Record<string, Shapes>> = {
  coin: coin(gold),
  droplet: drop(sky, blue),
  'lucky-bag': [pouch(red, gold, cream), sparkle(44, -34, 12, yellow)],
  'money-bag': pouch(wood, gold, cream),
};
