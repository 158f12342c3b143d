/*
 * Draws the bare figure with its face, the hair, and what is worn on the head or face. The skin
 * puts the trunk and limbs in one layer and the head in a later one, so that clothes can be
 * painted between them. Hair likewise splits into a part behind the body and a part over the head.
 * Hats and face trinkets pass their shapes to two small helpers that choose bone, box and depth.
 * What belongs to the face is shifted by one shared offset, so eyes, cheeks and glasses stay
 * aligned.
 */
import { darken, lighten, PALETTE } from '../../art/palette';
import {
  circle,
  ellipse,
  group,
  line,
  mirrored,
  path,
  polar,
  rect,
  ring,
  type Shapes,
  shadow,
  times,
} from '../../art/svg';
import { box, Depth, inked, type Layer, onBoth } from './rig';

// Drawings on the head have their origin at the chin; those on the hair bone, in the middle of the head.

const HEAD_BOX = box(-74, -132, 148, 136);
/** The face sits to the right of the middle, since the figure is turned a little. */
const FACE_X = 8;
const DARK = '#4a2a26';

/**
 * The eye is copied to both sides, not mirrored, so its highlights fall on the same side in each.
 * With the face's offset the eyes end up at x = -16 and 32, and the mouth is measured from eye
 * height.
 */
function eyes(eye: Shapes, mouth: Shapes): Shapes {
  return group(
    { x: FACE_X, y: -42 },
    [-24, 24].map((x) => group({ x }, eye)),
    mouth,
  );
}

/** A small flower, for patterns and ornaments. */
export function blossom(x: number, y: number, radius: number, color: string): string {
  // The petals reach 5.5 + 4.6, about 10 units, from the middle, which is why the scale is radius
  // / 10. The outline is thinner than usual because it is scaled too: 0.9 becomes 1.26 at radius
  // 14.
  const petals = ring(5, circle(0, -5.5, 4.6, { ...inked(color), strokeWidth: 0.9 }));
  return group({ x, y, scale: radius / 10 }, petals, circle(0, 0, 3.4, PALETTE.gold));
}

export function skin(color: string, iris: string): Layer[] {
  const paint = inked(color);
  const smile = line('M-6 19Q0 25 6 19', '#b5524f', 2.6);
  const open = [
    ellipse(0, 0, 9.5, 12.5, DARK),
    ellipse(0, 4.5, 6.5, 6.5, iris),
    circle(-3, -5, 4, PALETTE.white),
    circle(4, 5, 1.8, PALETTE.white),
  ];
  const skull = [
    mirrored(ellipse(61, -42, 8, 10, paint)),
    path('M-62-56C-62-130 62-130 62-56C64-14 36 0 0 0C-36 0-64-14-62-56Z', paint),
  ];
  const cheeks = group({ x: FACE_X }, mirrored(ellipse(37, -23, 10, 6, { fill: PALETTE.pink, opacity: 0.5 })));
  // The work motions last 1.5 seconds, so the laugh ends just before they do. Naming 'front'
  // brings the open eyes back; without that step the face would keep laughing until the end.
  const laughing = [
    [0.6, 'happy'],
    [1.4, 'front'],
  ] as const;
  // The shadow hangs on the root, so it stays on the ground while the hip bobs. The eyes are a
  // piece apart from the skull, so a blink swaps only them, and null removes them from behind.
  // Clothes icons leave out whatever lies at Depth.body, so the head must keep its own layer.
  return [
    {
      depth: Depth.body,
      pieces: [
        { bone: 'root', box: box(-54, -16, 108, 32), front: shadow(0, 0, 50, 14) },
        ...onBoth('leg', box(-13, -6, 30, 70), [rect(-9, -4, 18, 60, paint, 9), ellipse(3, 55, 12, 7, paint)]),
        ...onBoth('arm', box(-12, -8, 24, 64), [rect(-7, -6, 14, 48, paint, 7), circle(0, 44, 9, paint)]),
        { bone: 'body', box: box(-28, -66, 56, 80), front: rect(-23, -62, 46, 72, inked(PALETTE.cream), 18) },
      ],
    },
    {
      depth: Depth.head,
      pieces: [
        { bone: 'head', box: HEAD_BOX, front: [skull, cheeks] },
        {
          bone: 'head',
          box: box(-32, -60, 80, 54),
          front: eyes(open, smile),
          back: null,
          others: {
            shut: eyes(line('M-9 2Q0 9 9 2', DARK, 3.4), smile),
            happy: eyes(line('M-9 4Q0-9 9 4', DARK, 3.6), path('M-8 17H8Q7 30 0 30T-8 17Z', '#d9605f')),
          },
          changes: {
            idle: [
              [2.2, 'shut'],
              [2.34, 'front'],
            ],
            shouhuo: laughing,
            dongzuo1: laughing,
            dongzuo2: laughing,
          },
        },
      ],
    },
  ];
}

/**
 * An open outline from the left temple over the top to the right one. Each fringe carries on from
 * there back to the left and closes the path, so a fringe must begin with a line or curve and
 * never with a move.
 */
const CROWN = 'M-68-42C-78-102-42-124 0-124C42-124 78-102 68-42';
const FRINGES = {
  bangs: 'L63-34Q60-54 55-70Q46-61 31-62L27-77Q18-60-5-62L-11-77Q-21-60-44-62Q-52-50-59-28Z',
  swept: 'L63-36Q61-66 40-88Q12-58-46-62Q-52-48-59-30Z',
  tousled: 'L62-46L55-72L43-62L33-80L17-61L7-79L-11-61L-19-77L-39-59L-48-67L-59-42Z',
  parted: 'L63-34Q56-74 10-92Q-42-76-59-30Z',
};

/**
 * The second entry is a function because `hair` paints it in two shades: slightly darker when it
 * hangs behind the body, and in the plain colour when seen from behind.
 */
type Hairdo = readonly [fringe: keyof typeof FRINGES, behind: (color: string) => Shapes];

const HAIRDOS = {
  bob: ['bangs', (color) => path('M-68-14C-84 30-72 58-42 58H42C72 58 84 30 68-14Z', inked(color))],
  long: [
    'parted',
    (color) =>
      path(
        'M-68-14C-86 30-62 52-74 84Q-72 108-44 104Q-22 114 0 106Q22 114 44 104Q72 108 74 84C62 52 86 30 68-14Z',
        inked(color),
      ),
  ],
  twinTails: [
    'bangs',
    (color) =>
      mirrored(
        path('M58-36C104-52 108 10 94 44Q88 70 98 88C62 84 62 40 64 6Z', inked(color)),
        blossom(70, -38, 14, PALETTE.white),
      ),
  ],
  braids: [
    'parted',
    (color) =>
      mirrored(
        times(4, (knot) => ellipse(57 - knot * 2, 4 + knot * 16, 13 - knot, 12, inked(color))),
        ellipse(49, 74, 8, 13, inked(color)),
        line('M42 62H57', PALETTE.rose, 7),
      ),
  ],
  bun: ['parted', (color) => [circle(-6, -72, 27, inked(color)), line('M-22-78Q-6-94 10-80', lighten(color), 3)]],
  buns: [
    'bangs',
    (color) => mirrored(circle(54, -54, 25, inked(color)), line('M44-66Q58-76 68-60', lighten(color), 3)),
  ],
  ponytail: [
    'swept',
    (color) => [
      path('M-44-56C-104-84-112-8-96 26Q-88 50-100 70C-56 62-58 10-58-20Z', inked(color)),
      circle(-58, -50, 11, inked(PALETTE.red)),
    ],
  ],
  curls: ['swept', (color) => times(11, (index) => circle(...polar(62, index * 26 - 130), 21, inked(color)))],
  short: ['tousled', (color) => path('M-8-64Q-8-86 14-86Q4-76 10-64Z', inked(color))],
  neat: ['swept', (color) => mirrored(ellipse(60, -6, 10, 24, inked(color)))],
} as const satisfies Record<string, Hairdo>;

export function hair(style: keyof typeof HAIRDOS, color: string): Layer[] {
  const [fringe, behind] = HAIRDOS[style];
  // This box must hold the largest style. The hair of `long` hangs to about y = 110 from the
  // middle of the head, and the box ends at 116.
  const area = box(-112, -104, 224, 220);
  const shine = line('M-46-94Q-34-108-14-111M-2-112H6', lighten(color, 0.45), 5, 0.8);
  const nape = [
    path(`${CROWN}Q62-2 0-2Q-62-2-68-42Z`, inked(color)),
    line('M-26-60Q-30-30-20-10M24-60Q28-30 18-10', darken(color, 0.15), 2.2),
  ];
  // From the front, the hanging hair lies beneath the body. From behind, that layer is hidden and
  // the same shape is painted in the later layer, over the clothes. There the cap on the head bone
  // follows it, with the nape covering the face in place of a fringe.
  return [
    { depth: Depth.backHair, pieces: [{ bone: 'hair', box: area, front: behind(darken(color, 0.08)), back: null }] },
    {
      depth: Depth.hair,
      pieces: [
        { bone: 'hair', box: area, back: behind(color) },
        {
          bone: 'head',
          box: HEAD_BOX,
          front: [path(CROWN + FRINGES[fringe], inked(color)), shine],
          back: [nape, shine],
        },
      ],
    },
  ];
}

/**
 * With no back drawing, a hat looks the same from both sides. The box ends at y = -180, only a
 * little above the tips of the bunny ears at about -174.
 */
function hat(...front: Shapes[]): Layer[] {
  return [{ depth: Depth.hat, pieces: [{ bone: 'head', box: box(-104, -180, 208, 116), front }] }];
}

export function strawHat(band: string): Layer[] {
  const straw = inked('#f7d98b');
  const dome = [
    path('M-52 0C-54-58 54-58 52 0Q0 14-52 0Z', straw),
    path('M-51-14Q0 0 51-14L52 0Q0 14-52 0Z', inked(band)),
  ];
  return hat(group({ y: -106, rotate: -6 }, ellipse(0, 2, 96, 22, straw), dome, blossom(34, -6, 14, PALETTE.white)));
}

export function wreath(...colors: string[]): Layer[] {
  // The spots form an arch: x runs from -57 to 57 in steps of 19, and y goes from -104 in the
  // middle to -88.7 at both ends.
  const spots = times(7, (index) => [index * 19 - 57, -104 + (index - 3) ** 2 * 1.7] as const);
  const leaves = spots.map(([x, y], index) =>
    group({ x: x + 9, y, rotate: index % 2 ? 50 : -50 }, ellipse(0, 0, 14, 6, inked(PALETTE.leaf))),
  );
  // Colours repeat when there are fewer than seven. With none at all, the index becomes NaN and
  // the lookup gives undefined, so the flowers turn white.
  return hat(
    leaves,
    spots.map(([x, y], index) => blossom(x, y, index % 2 ? 11 : 14, colors[index % colors.length] ?? PALETTE.white)),
  );
}

export function bow(color: string): Layer[] {
  const loop = path('M0 0C14-26 38-24 36 0C38 22 14 22 0 0Z', inked(color));
  return hat(group({ x: 34, y: -116, rotate: 20 }, mirrored(loop), circle(0, 0, 8, inked(lighten(color)))));
}

export function beret(color: string): Layer[] {
  return hat(
    group(
      { x: -6, y: -108, rotate: -10 },
      rect(-3, -42, 7, 14, inked(color), 3),
      path('M-58 10C-96-8-50-34 0-34S92-8 58 10Q0-4-58 10Z', inked(color)),
    ),
  );
}

export function bunnyEars(): Layer[] {
  const ear = group(
    { x: 24, y: -116, rotate: 14 },
    ellipse(0, -28, 14, 32, inked(PALETTE.white)),
    ellipse(0, -26, 7, 22, PALETTE.blush),
  );
  return hat(mirrored(ear), line('M-56-92Q0-144 56-92', PALETTE.pink, 8));
}

export function catEars(color: string): Layer[] {
  return hat(mirrored(path('M18-122L58-158L66-100Z', inked(color)), path('M32-122L54-143L58-108Z', PALETTE.pink)));
}

export function sprout(): Layer[] {
  const leaf = path('M0 0C2-22 28-28 40-18C36 0 16 8 0 0Z', inked(PALETTE.leaf));
  // The negative scale turns the second leaf half a circle, to the other side of the stem, and
  // makes it a fifth smaller.
  return hat(
    line('M0-122Q-3-138 2-150', PALETTE.leafDark, 5),
    group({ x: 2, y: -146 }, leaf, group({ scale: -0.8 }, leaf)),
  );
}

export function witchHat(color: string, band: string): Layer[] {
  const brim = ellipse(0, 2, 96, 20, inked(color));
  const cone = path('M-52 0C-42-40-24-66 14-66Q46-66 58-44Q38-50 30-42L52 0Q0 14-52 0Z', inked(color));
  return hat(group({ y: -106, rotate: -6 }, brim, cone, path('M-51-12Q0 2 46-12L52 0Q0 14-52 0Z', inked(band))));
}

/**
 * Shapes are drawn around the middle of the face and shifted here. The layer lies above the hair,
 * so a fringe cannot cover it, and null removes it from behind.
 */
function onFace(...shapes: Shapes[]): Layer[] {
  return [
    {
      depth: Depth.face,
      pieces: [{ bone: 'head', box: box(-50, -66, 116, 62), front: group({ x: FACE_X }, shapes), back: null }],
    },
  ];
}

export function glasses(color: string): Layer[] {
  // The lenses are centred on the eyes, 24 to each side at y = -42. Glass and rim are separate
  // circles so that the faint opacity affects only the glass.
  const lens = [
    circle(24, -42, 18, { fill: PALETTE.white, opacity: 0.2 }),
    circle(24, -42, 18, { stroke: color, strokeWidth: 3 }),
  ];
  return onFace(mirrored(lens, line('M42-45L53-49M0-46Q4-46 6-44', color, 3)));
}

export function moustache(color: string): Layer[] {
  return onFace(mirrored(path('M0-28Q12-36 18-26Q22-22 28-25Q20-10 0-22Z', inked(color))));
}
