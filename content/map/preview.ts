/*
 * Paints a fixed 2760 by 2100 scene from back to front, then scales the finished picture to the
 * requested size. Positions are literal scene units, so the requested size never affects the
 * layout.
 */
import { isoBox, standing } from '../art/iso';
import { PALETTE } from '../art/palette';
import { clip, group, picture, place, rect, resize, type Shapes, times } from '../art/svg';
import type { Picture } from '../pack';
import { housePicture } from './house';
import * as art from './nature';
import type { Theme } from './themes';

const VIEW = { width: 2760, height: 2100 };

/** The shop among its trees, `size` pixels wide. */
export function scenePreview(theme: Theme, size: number): Picture {
  const { width, height } = VIEW;
  const grown = (x: number, y: number, shapes: Shapes) => group({ x, y, scale: 1.7 }, shapes);
  // The bush is drawn after its box and centred on it, with its foot at 50, which is 10 below the
  // box's top.
  const planter = (x: number, y: number, color: string) => [
    isoBox({ x, y, width: 3, depth: 3, height: 60 }, PALETTE.wood),
    standing(x + 1.5, y + 1.5, 50, group({ scale: 1.4 }, art.bush(theme.bush, color))),
  ];
  // Later entries cover earlier ones. The planters start at x 14, 9 and 4, leaving gaps of 2
  // between boxes 3 wide.
  const drawing = [
    rect(0, 0, width, height, theme.grass),
    [
      grown(260, 820, art.tree('leafy', theme)),
      grown(640, 640, art.tree('blossom', theme)),
      grown(2200, 640, art.tree('slim', theme)),
      grown(2520, 900, art.tree('blossom', theme)),
    ],
    place(housePicture(theme), width / 2, 980, 2100),
    group(
      { x: 550, y: 1500 },
      times(3, (n) => planter(14 - n * 5, 4, theme.flowers[n] ?? PALETTE.white)),
    ),
    [grown(200, 1750, art.tree('blossom', theme)), grown(2520, 1800, art.tree('leafy', theme))],
    theme.flowers.map((color, n) => grown([620, 1850, 2200][n] ?? 0, 1960 - n * 40, art.flowerDrift(theme, color, n))),
  ];
  // The clip cuts off whatever spills past the rounded frame.
  return resize(picture(width, height, clip(rect(0, 0, width, height, theme.grass, 120), drawing)), size);
}
