/*
 * Composes still pictures from the character drawings: cloth icons, a bubble with its tail, and
 * the fitting room. An icon first gets a model to be shown on, if its type has one, and then a
 * square is cut from the standing figure. In that figure the origin lies between the feet and y
 * grows downwards, so frame centres have negative heights.
 */
import { ClothType } from '@/game/characters/avatar/ClothType';
import { iconAt } from '../../art/icon';
import { lighten, PALETTE } from '../../art/palette';
import { ellipse, gradient, group, line, mirrored, path, picture, rect, sparkle, times } from '../../art/svg';
import type { Picture } from '../../pack';
import { blossom, hair, skin } from './heads';
import { Depth, type Layer, still } from './rig';

/** A square of the standing figure: its centre and its side. */
type Frame = readonly [x: number, y: number, side: number];

const ICON_FRAMES: Readonly<Record<ClothType, Frame>> = {
  [ClothType.Type1_Hair]: [0, -170, 220],
  [ClothType.Type2_Headdress]: [0, -206, 200],
  [ClothType.Type3_Up_Dress]: [0, -84, 104],
  [ClothType.Type4_Trinket]: [0, -180, 166],
  [ClothType.Type5_Bottom_Dress]: [0, -48, 98],
  [ClothType.Type6_Shoes]: [3, -14, 66],
  [ClothType.Type7_Back_trinket]: [0, -98, 190],
  [ClothType.Type8_Suit]: [0, -72, 124],
  [ClothType.Type9_Body_Skin]: [0, -180, 166],
  [ClothType.Type10_kettle]: [55, -50, 84],
  [ClothType.Type11_Plant_Bag]: [-27, -55, 40],
};

const MODEL_SKIN = skin(PALETTE.skin, PALETTE.woodDark);
const MODEL_HAIR = hair('bob', PALETTE.wood);

/** What a cloth that means little by itself is shown on. */
const MODELS: Partial<Record<ClothType, readonly Layer[]>> = {
  [ClothType.Type1_Hair]: MODEL_SKIN,
  [ClothType.Type2_Headdress]: [...MODEL_SKIN, ...MODEL_HAIR],
  [ClothType.Type4_Trinket]: [...MODEL_SKIN, ...MODEL_HAIR],
  [ClothType.Type9_Body_Skin]: MODEL_HAIR,
};

/**
 * The inner group brings the frame's centre to the origin and the outer one enlarges it to fill
 * the picture. For shoes, [3, -14, 66] shows x from -30 to 36 and y from -47 to 19, scaled by 128
 * / 66, about 1.94.
 */
export function framed(layers: readonly Layer[], [x, y, side]: Frame, size: number): Picture {
  return picture(
    size,
    size,
    group({ x: size / 2, y: size / 2, scale: size / side }, group({ x: -x, y: -y }, still(layers))),
  );
}

export function clothIcon(type: ClothType, layers: readonly Layer[]): Picture {
  // Dropping Depth.body removes the shadow, trunk and limbs of a skin, whether model or cloth, so
  // only its head is shown. The order of the list does not matter across depths, since `still`
  // sorts the layers.
  const shown = [...(MODELS[type] ?? []), ...layers].filter(({ depth }) => depth !== Depth.body);
  return framed(shown, ICON_FRAMES[type], 128);
}

const BUBBLE_PAINT = { fill: PALETTE.white, stroke: '#c99a66', strokeWidth: 5 };

export const bubble = picture(132, 148, path('M52 122A60 60 0 1 1 80 122L66 143Z', BUBBLE_PAINT));

/** It covers a stretch of its bubble's lower edge. */
export const bubbleTail = picture(
  36,
  26,
  path('M2 0H34V4L18 23L2 4Z', PALETTE.white),
  line('M2 4L18 23L34 4', BUBBLE_PAINT.stroke, 4),
);

const drape = [
  path('M375-280H205Q215 230 335 400Q305 560 325 760H375Z', PALETTE.pink),
  line('M262-280Q262 210 350 390M320-280Q320 220 362 385M350 420Q335 580 350 760', PALETTE.rose, 5, 0.45),
  rect(318, 386, 64, 24, PALETTE.gold, 12),
];

/**
 * The flowers turn about (0, 290), the centre of the mirror's arch, from -80 to 80 degrees. At a
 * distance of 190 they sit on the frame, between the glass at 178 and the outer edge at 200.
 */
const garland = times(9, (index) => {
  const flower = index % 2 ? blossom(0, -190, 18, PALETTE.white) : blossom(0, -190, 25, PALETTE.pink);
  return group({ y: 290, rotate: index * 20 - 80 }, ellipse(30, -188, 20, 9, PALETTE.leaf), flower);
});

const mirror = [
  path('M-200 650V290A200 200 0 0 1 200 290V650Z', { fill: PALETTE.sand, stroke: PALETTE.wood, strokeWidth: 5 }),
  gradient([lighten(PALETTE.sky, 0.45), PALETTE.white], (glass) =>
    path('M-178 648V290A178 178 0 0 1 178 290V648Z', glass),
  ),
  garland,
];

const floorboards = times(10, (row) => {
  // Odd rows are moved by 130, half the distance between joints, so the joints of neighbouring
  // rows do not line up.
  const joints = times(3, (index) => `M${index * 260 - (row % 2 ? 290 : 160)} ${664 + row * 64}v64`);
  return line(`M-375 ${728 + row * 64}h750${joints.join('')}`, PALETTE.wood, 2, 0.45);
});

/**
 * Towards the side the flowers grow from 110 to 146 and rise from y = 1250 to about 1164. The room
 * mirrors the bed, so this is only the right half.
 */
const flowerBed = times(7, (index) =>
  iconAt(index % 2 ? 'tulip' : 'sunflower', 40 + index * 52, 1250 - index ** 2 * 2.4, 110 + index * 6),
);

/** The fitting room, high enough for the tallest screen. The middle of its rug lies 560 above the lower edge. */
export const fittingRoom = picture(
  750,
  1560,
  group(
    { x: 375, y: 278 },
    rect(-375, 660, 750, 630, '#f0d2a6'),
    floorboards,
    rect(-375, 644, 750, 20, PALETTE.white),
    mirror,
    ellipse(0, 722, 230, 54, PALETTE.blush),
    ellipse(0, 722, 200, 42, { stroke: PALETTE.white, strokeWidth: 5 }),
    mirrored(drape, flowerBed, sparkle(240, 470, 16, PALETTE.gold), sparkle(270, 540, 10, PALETTE.gold)),
  ),
);
