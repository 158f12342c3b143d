/*
 * Draws a person from a small description, as layers of plain shapes around x = 0. The look picks
 * a hairstyle and extras from two tables by name, while the body, arms and face are drawn from its
 * colours. All parts share one coordinate system with fixed heights, so hair, hats and glasses fit
 * the same head whichever are combined. The order of the layers makes the figure: hair behind,
 * then body, arms, face, fringe and extras.
 */
import { iconAt } from '../../art/icon';
import { darken, lighten, PALETTE as P } from '../../art/palette';
import {
  circle,
  ellipse,
  group,
  heart,
  line,
  mirrored,
  path,
  picture,
  rect,
  ring,
  type Shapes,
  star,
  times,
} from '../../art/svg';
import type { Picture } from '../../pack';

export interface PortraitLook {
  /**
   * The one hair colour; the shaded back, the sheen and the eyebrows are derived from it.
   */
  readonly hair: string;
  /**
   * Taken from the table's keys, so a new entry in HAIRSTYLES can be named here at once.
   */
  readonly hairstyle: keyof typeof HAIRSTYLES;
  /** Without a colour the eyes are closed in a smile. */
  readonly eyes?: string;
  readonly top: string;
  /**
   * Without one, the top shows a row of buttons instead.
   */
  readonly apron?: string;
  /** The name of an icon, carried in both hands. */
  readonly holds: string;
  /**
   * Drawn last and in this order, so a later one covers an earlier one.
   */
  readonly extras?: readonly (keyof typeof EXTRAS)[];
}

const WIDTH = 520;
/**
 * Equal to the y of the hips in person, so the picture's lower edge cuts the figure there.
 */
const HEIGHT = 760;
export const SKIN = '#ffe3cb';
const SKIN_SHADE = '#f6c5a6';

/**
 * The fringes are drawn in the head's own coordinates and shared by several hairstyles. A change
 * to one must still meet the sides of the face, at about x = 130 either way.
 */
const PARTED_FRINGE =
  'M-146 286C-176 60 176 60 146 286C136 232 112 204 92 184C70 214 28 232-8 236C4 220 12 204 14 188C-22 224-70 236-112 232C-128 246-140 266-146 286Z';
const FULL_FRINGE =
  'M-148 310C-182 56 182 56 148 310C132 282 122 256 118 228Q92 240 62 236L52 204L40 238Q0 244-40 238L-52 204L-62 236Q-92 240-118 228C-122 256-132 282-148 310Z';
const SWEPT_FRINGE = 'M-142 284C-172 66 172 66 142 284C124 230 50 226 0 172C-50 226-124 230-142 284Z';

/** What lies behind the body, and what lies over the face and shoulders. */
const HAIRSTYLES = {
  // Each braid is four knots, 44 apart and 62 high, so they overlap without gaps. They move
  // outward and narrow on the way down, from x = 134 and half-width 34 to x = 149 and 28; the odd
  // ones are darker to keep them apart.
  braids: (color: string) => ({
    back: ellipse(0, 262, 160, 158, darken(color, 0.15)),
    front: [
      mirrored(
        times(4, (knot) =>
          ellipse(134 + knot * 5, 374 + knot * 44, 34 - knot * 2, 31, knot % 2 ? darken(color, 0.08) : color),
        ),
        path('M150 532C116 570 136 600 152 612C170 596 186 566 150 532Z', color),
        rect(130, 526, 42, 16, P.rose, 8),
      ),
      path(PARTED_FRINGE, color),
    ],
  }),
  long: (color: string) => ({
    back: path(
      'M-160 250C-170 70 170 70 160 250C160 380 226 470 190 580C150 630-150 630-190 580C-226 470-160 380-160 250Z',
      darken(color, 0.15),
    ),
    front: [
      mirrored(path('M144 250C160 350 176 430 128 520C120 450 104 380 124 290Z', color)),
      path(SWEPT_FRINGE, color),
    ],
  }),
  bob: (color: string) => ({
    back: path(
      'M-162 260C-172 66 172 66 162 260C180 350 168 420 96 424H-96C-168 420-180 350-162 260Z',
      darken(color, 0.15),
    ),
    front: path(FULL_FRINGE, color),
  }),
  bun: (color: string) => ({
    back: [
      circle(0, 96, 64, darken(color, 0.1)),
      line('M-84 110L88 58', P.woodDark, 9),
      circle(92, 57, 12, P.teal),
      ellipse(0, 250, 152, 132, darken(color, 0.1)),
    ],
    front: path(SWEPT_FRINGE, color),
  }),
  twinTails: (color: string) => ({
    back: [
      mirrored(
        path('M120 170C230 110 262 260 240 380C230 450 250 490 226 530C150 480 160 330 140 250Z', darken(color, 0.08)),
        line('M196 220Q214 320 200 420', lighten(color, 0.25), 7),
      ),
      ellipse(0, 246, 152, 136, darken(color, 0.15)),
    ],
    front: [path(PARTED_FRINGE, color), mirrored(circle(142, 182, 17, P.leaf))],
  }),
  buns: (color: string) => ({
    back: [
      mirrored(circle(122, 128, 58, color), line('M168 170Q204 250 186 340', P.red, 9), circle(186, 348, 12, P.gold)),
      path('M-152 250C-160 80 160 80 152 250L160 520H-160Z', darken(color, 0.15)),
    ],
    front: path(FULL_FRINGE, color),
  }),
  neat: (color: string) => ({
    back: ellipse(0, 240, 148, 128, darken(color, 0.15)),
    front: path('M-142 288C-176 62 176 62 142 288C130 240 100 214 72 176C30 226-60 238-116 234L-142 288Z', color),
  }),
  short: (color: string) => ({
    back: ellipse(0, 240, 150, 130, darken(color, 0.15)),
    front: path(PARTED_FRINGE, color),
  }),
};

/**
 * Drawn about ten units in radius and then scaled, so size is roughly the flower's radius in the
 * portrait: at 34 the petals reach 10.6 * 3.4, about 36.
 */
const hairFlower = (x: number, y: number, size: number, color: string) =>
  group({ x, y, scale: size / 10 }, ring(5, circle(0, -6, 4.6, color)), circle(0, 0, 3.4, P.gold));

/**
 * Built once when the module loads, with fixed colours, so people who wear the same extra share
 * the same shapes.
 */
const EXTRAS = {
  strawHat: group(
    { y: 150, rotate: -7 },
    path('M-128 4C-134-140 134-140 128 4Z', '#f3cf8b'),
    path('M-128 0L-124-40Q0-70 124-40L128 0Z', P.rose),
    path('M-232 40C-200-42 200-42 232 40C150 8-150 8-232 40Z', { fill: '#f8dda3', stroke: '#f8dda3', strokeWidth: 18 }),
    hairFlower(92, -36, 32, P.white),
    hairFlower(128, -14, 20, P.yellow),
  ),
  beret: group(
    { x: 14, y: 132, rotate: 10 },
    line('M0-58V-78', darken(P.teal), 12),
    ellipse(0, 0, 152, 60, P.teal),
    line('M-118 38Q0 8 118 38', darken(P.teal), 16),
  ),
  cap: [
    path('M-142 196C-156 40 156 40 142 196Z', P.orange),
    path('M-150 190Q0 140 150 190Q190 226 120 216Q0 186-120 216Q-190 226-150 190Z', darken(P.orange)),
    heart(0, 128, 22, P.white),
  ],
  flowers: [hairFlower(-112, 178, 34, P.white), hairFlower(-76, 142, 24, P.pink), hairFlower(-140, 220, 20, P.yellow)],
  bow: group(
    { y: 108, rotate: -6 },
    mirrored(path('M0 0C30-56 92-52 86-4C84 36 30 30 0 0Z', P.red), line('M22-4L54-12', darken(P.red), 5)),
    circle(0, 0, 17, darken(P.red, 0.12)),
  ),
  sprout: [
    line('M0 118Q-4 84 6 62', P.leafDark, 8),
    path('M6 66C10 20 60 14 78 28C70 66 34 76 6 66Z', P.leaf),
    path('M2 76C-6 40-44 34-60 46C-52 78-22 84 2 76Z', P.leafLight),
  ],
  catEars: mirrored(
    path('M52 122L128 52L140 172Z', { fill: '#b57c5c', stroke: '#b57c5c', strokeWidth: 16 }),
    path('M82 122L120 84L126 146Z', { fill: P.pink, stroke: P.pink, strokeWidth: 6 }),
  ),
  witchHat: group(
    { y: 156, rotate: -6 },
    path('M-122-6C-90-80-40-146 40-146Q110-146 138-96Q96-112 72-96L122-6Z', '#51449e'),
    path('M-124-2L-104-40Q0-62 104-40L124-2Z', P.gold),
    path('M-226 32C-190-40 190-40 226 32C150 6-150 6-226 32Z', { fill: '#6b5bc4', stroke: '#6b5bc4', strokeWidth: 18 }),
    star(144, -78, 22, P.yellow),
  ),
  glasses: [
    mirrored(circle(58, 296, 42, { stroke: P.woodDark, strokeWidth: 5 })),
    line('M-16 292Q0 282 16 292', P.woodDark, 5),
  ],
};

/**
 * Called for each eye instead of being mirrored, so that the white highlights lie on the same side
 * in both, as from one light.
 */
function eye(color: string | undefined, x: number): Shapes {
  // A missing colour gives a single upward arc, the closed eye.
  if (!color) return line(`M${x - 22} 302q22-28 44 0`, P.ink, 7);
  // Turns the lash line outward. For x = -58 it runs from -33 to -86 and flicks further left; for
  // 58 it runs from 33 to 86 and flicks right. At x = 0 it would collapse.
  const side = Math.sign(x);
  return [
    ellipse(x, 298, 26, 29, P.white),
    ellipse(x, 298, 21, 28, darken(color, 0.35)),
    ellipse(x, 309, 16, 15, color),
    ellipse(x, 297, 10, 14, P.ink),
    circle(x - 8, 286, 8, P.white),
    circle(x + 9, 311, 4, P.white),
    line(`M${x - 25 * side} 284Q${x} 254 ${x + 28 * side} 286l${7 * side}-5`, P.ink, 7),
  ];
}

function face({ eyes, hair }: PortraitLook): Shapes {
  return [
    mirrored(circle(130, 300, 22, SKIN_SHADE)),
    path('M-130 240C-130 130 130 130 130 240C138 340 84 402 0 406C-84 402-138 340-130 240Z', SKIN),
    mirrored(ellipse(86, 344, 25, 14, { fill: P.pink, opacity: 0.5 }), line('M40 250q20-10 40-1', darken(hair), 5)),
    eye(eyes, -58),
    eye(eyes, 58),
    ellipse(0, 330, 4, 3, SKIN_SHADE),
    path('M-20 352Q0 358 20 352Q16 378 0 378Q-16 378-20 352Z', '#d9566f'),
    ellipse(0, 372, 10, 6, P.pink),
  ];
}

/**
 * The neck comes first, so the top covers its lower end, and the face, drawn later, covers its
 * upper end. The collar goes last to lie over the apron's straps. The four buttons sit at y = 500
 * to 710, above the lower edge.
 */
function body({ top, apron }: PortraitLook): Shapes {
  return [
    rect(-28, 384, 56, 70, SKIN_SHADE, 20),
    path(
      'M-140 760C-128 680-112 640-116 590L-112 462Q-70 436-30 432Q0 460 30 432Q70 436 112 462L116 590C112 640 128 680 140 760Z',
      top,
    ),
    apron
      ? [
          mirrored(line('M60 520L72 448', apron, 18)),
          path('M-74 512H74L86 620Q116 690 122 760H-122Q-116 690-86 620Z', apron),
          mirrored(circle(58, 528, 7, P.cream)),
        ]
      : times(4, (index) => circle(0, 500 + index * 70, 7, P.cream)),
    mirrored(path('M0 452Q14 446 30 426Q62 430 72 446Q60 496 0 452Z', P.white)),
  ];
}

/**
 * The held icon lies between sleeves and hands, so the hands, at y = 664, cover its lower part and
 * seem to grip it.
 */
function arms({ top, holds }: PortraitLook): Shapes {
  // Stroked twice, 66 wide in a darker shade and then 56 wide, which leaves a rim of 5 on both
  // sides.
  const sleeve = 'M112 490Q158 560 150 620Q140 660 84 664';
  return [
    mirrored(line(sleeve, darken(top, 0.12), 66), line(sleeve, top, 56), line('M84 642V686', P.white, 16)),
    iconAt(holds, 0, 596, 190),
    mirrored(ellipse(58, 664, 27, 23, SKIN)),
  ];
}

/** A person from the hips up, centred on x = 0, with the hips at y = 760. `lower` lies between body and arms. */
export function person(look: PortraitLook, lower: Shapes = []): Shapes {
  const { back, front } = HAIRSTYLES[look.hairstyle](look.hair);
  const sheen = line('M-92 168Q-66 140-30 134M-6 132h14', lighten(look.hair, 0.35), 9);
  const extras = look.extras?.map((name) => EXTRAS[name]) ?? [];
  // Later layers cover earlier ones: the fringe must follow the face to fall over the forehead,
  // and the back hair must precede the body.
  return [back, body(look), lower, arms(look), face(look), front, sheen, extras];
}

/** A half-length figure that stands on the picture's lower edge. */
export function portrait(look: PortraitLook): Picture {
  // A person is centred on x = 0, so without this shift the left half would fall outside the
  // picture.
  return picture(WIDTH, HEIGHT, group({ x: WIDTH / 2 }, person(look)));
}
