/*
 * Draws the small pictures that go with the units rather than the units themselves. The bubbles
 * and markers are fixed tables, built once when the module loads and spread by index.ts into its
 * CDN files and its pictures. The other two functions make item icons of ICON_SIZE square:
 * goods.ts calls swatch() for wallpapers and floors, and index.ts falls back on unitIcon() for
 * goods without an icon.
 */
import { ICON_SIZE, iconAt } from '../../art/icon';
import { PALETTE } from '../../art/palette';
import { circle, clip, ellipse, group, line, path, picture, rect, type Shapes } from '../../art/svg';
import type { SurfacePattern, UnitShape } from '../../map/defineUnits';
import type { Picture } from '../../pack';

const { cream, gold, leaf, rose, white, wood, woodDark } = PALETTE;
const BUBBLE = 160;

/** A speech bubble that points down at its unit, around a drawing made about (0, 0). */
function bubble(rim: string, scale: number, ...shapes: Shapes[]): Picture {
  // The arc has radius 56 and leaves a gap 30 wide at the bottom, which puts its centre at about
  // (0, 0), where the drawing sits. The tail's tip is at (0, 74).
  const body = path('M-15 54A56 56 0 1 1 15 54L0 74Z', { fill: cream, stroke: rim, strokeWidth: 7 });
  // The offset follows the scale so that the tip stays put: at scale 1 it lands on 78 + 74 = 152,
  // at 0.7 on 100.8 + 51.8 = 152.6.
  return picture(BUBBLE, BUBBLE, group({ x: BUBBLE / 2, y: BUBBLE - 6 - 76 * scale, scale }, body, shapes));
}

const sign = (icon: string, rim: string = wood, scale = 1) => bubble(rim, scale, iconAt(icon, 0, 0, 76));

/** The CDN pictures that hang over units, by path. */
export const STATE_ICONS = {
  'mapitem_state/sell_1.png': sign('locked', PALETTE.stone, 0.7),
  'mapitem_state/sell_2.png': bubble(
    gold,
    0.85,
    iconAt('coin', -4, -4, 70),
    circle(26, 24, 21, leaf),
    line('M15 24H37M26 13V35', white, 7),
  ),
  'mapitem_state/sell_3.png': bubble(leaf, 0.85, line('M-26 0H26M0-26V26', leaf, 17)),
  'mapitem_state/zjm_bt_hyt.png': sign('bouquet', rose),
  'mapitem_state/flowerOrder.png': sign('clipboard'),
  'mapitem_state/1.png': sign('seedling', leaf),
  'mapitem_state/zjm_hcxy_btn2.png': sign('world-map', PALETTE.teal),
  'mapitem_state/zjm_bt_hp.png': sign('bellhop-bell'),
  'map_res/6_changjingUI/ui_sd_icon.png': sign('droplet', PALETTE.blue),
  'map_res/6_changjingUI/jybf_btn_zh.png': sign('pinching-hand', rose),
};

export const MARKERS = {
  'art/map/walkPin': picture(
    64,
    64,
    path('M32 60L10 30H22V6H42V30H54Z', { fill: gold, stroke: white, strokeWidth: 5 }),
  ),
  'art/map/walkRing': picture(
    110,
    60,
    ellipse(55, 30, 48, 25, { fill: PALETTE.yellow, opacity: 0.35 }),
    ellipse(55, 30, 48, 25, { stroke: white, strokeWidth: 6 }),
  ),
  'art/map/gauge': picture(96, 96, circle(48, 48, 40, { stroke: leaf, strokeWidth: 14 })),
  'art/map/turn': picture(
    96,
    96,
    line('M18 42A31 31 0 0 1 74 30M78 54A31 31 0 0 1 22 66M78 12V33H57M18 84V63H39', woodDark, 11),
  ),
} as const;

/** A unit's own picture, cut down to what it shows. */
export function unitIcon({ picture: source, outline }: UnitShape): Picture {
  // The outline needs at least one point, since the middle of an empty list is NaN.
  const span = (values: number[]) => ({
    middle: (Math.min(...values) + Math.max(...values)) / 2,
    length: Math.max(...values) - Math.min(...values),
  });
  const [across, up] = [span(outline.map(({ x }) => x)), span(outline.map(({ y }) => y))];
  // The longer side decides, so the shape keeps its proportions: an outline 200 across and 100 up
  // fills the icon's width and half its height.
  const scale = ICON_SIZE / Math.max(across.length, up.length);
  // The outline is measured from the picture's centre with y pointing up, while the drawing's y
  // points down, hence the opposite signs of the two middles.
  const centred = group({ x: -source.width / 2 - across.middle, y: -source.height / 2 + up.middle }, source.body);
  return picture(ICON_SIZE, ICON_SIZE, group({ x: ICON_SIZE / 2, y: ICON_SIZE / 2, scale }, centred));
}

/** A sample of a wallpaper or a floor. */
export function swatch(pattern: SurfacePattern): Picture {
  const card = (paint: Parameters<typeof rect>[4]) => rect(10, 10, 108, 108, paint, 16);
  // The pattern is drawn 324 wide and high, then shrunk to a third to fill the card's 108. The
  // border comes last and covers the clipped edge.
  return picture(
    ICON_SIZE,
    ICON_SIZE,
    clip(card(white), group({ x: 10, y: 10, scale: 1 / 3 }, pattern(324, 324))),
    card({ stroke: white, strokeWidth: 6 }),
  );
}
