/*
 * Draws an employee either at full length or as a bust. Both go through person, which draws the
 * upper body; fullFigure also hands it a lower half chosen from LOWER_HALVES by the look's wears
 * key, and bust leaves that out. The lower halves are drawn around x = 0, so one side can be
 * mirrored into the other, and fullFigure then moves the figure to the middle.
 */
import { darken, lighten, PALETTE as P } from '../../art/palette';
import {
  circle,
  clip,
  ellipse,
  group,
  line,
  mirrored,
  path,
  picture,
  rect,
  type Shapes,
  shadow,
  sparkle,
  times,
} from '../../art/svg';
import { type PortraitLook, person, SKIN } from '../../guide/art/portrait';
import type { Picture } from '../../pack';

export interface FigureLook extends PortraitLook {
  /**
   * Taken from the keys of LOWER_HALVES, so a new garment there can be used in a look at once.
   */
  readonly wears: keyof typeof LOWER_HALVES;
  readonly bottom: string;
  readonly shoes: string;
}

interface Colours {
  readonly top: string;
  /**
   * Among the lower halves only the skirt draws this; trousers and gown ignore it.
   */
  readonly apron?: string;
  readonly bottom: string;
  readonly shoes: string;
}

const WIDTH = 520;
const HEIGHT = 1100;

/**
 * One foot, to the right of x = 0. The garments pass it through mirrored to get the pair.
 */
const shoe = (color: string) => [
  path('M20 1062V1020Q52 1000 84 1020Q112 1036 106 1062Z', color),
  line('M22 1064H104', darken(color, 0.35), 10),
  ellipse(78, 1034, 11, 6, { fill: P.white, opacity: 0.5 }),
];

/** Everything from the waist down. */
const LOWER_HALVES = {
  // Legs and shoes come first so that the skirt covers their tops. The white scallops follow the
  // curve of the hem, from y = 884 in the middle up to 855 at the ends, and the skirt laid over
  // them leaves only a frill.
  skirt: ({ bottom, apron, shoes }: Colours): Shapes => [
    mirrored(line('M54 860L52 1010', SKIN, 56), rect(22, 956, 60, 70, P.white, 10), line('M26 974H78', bottom, 7)),
    mirrored(shoe(shoes)),
    times(9, (index) => circle(44 * (index - 4), 884 - (index - 4) ** 2 * 1.8, 26, P.white)),
    path('M-124 676H124Q176 760 200 850Q0 916-200 850Q-176 760-124 676Z', bottom),
    mirrored(line('M118 740L150 856', darken(bottom, 0.15), 6)),
    apron
      ? [path('M-94 660H94Q130 830 0 838Q-130 830-94 660Z', apron), rect(-40, 740, 80, 54, darken(apron, 0.1), 18)]
      : [],
  ],
  trousers: ({ bottom, shoes }: Colours): Shapes => [
    mirrored(shoe(shoes)),
    path('M-138 742H138Q136 860 98 1004H14L0 850L-14 1004H-98Q-136 860-138 742Z', bottom),
    mirrored(rect(10, 984, 92, 30, lighten(bottom, 0.35), 10), line('M128 790Q92 790 86 762', darken(bottom), 5)),
    rect(-140, 734, 280, 24, darken(bottom, 0.3), 8),
    rect(-20, 730, 40, 32, P.gold, 8),
  ],
  // The side panels take the colour of the top, which ties the gown to the bodice above it.
  gown: ({ top, bottom, shoes }: Colours): Shapes => [
    mirrored(shoe(shoes)),
    path('M-124 690H124Q190 860 214 1006Q0 1066-214 1006Q-190 860-124 690Z', bottom),
    line('M-208 992Q0 1050 208 992', P.gold, 10),
    mirrored(
      path('M10 690H126Q184 820 204 944Q70 940 10 690Z', top),
      line('M14 704Q72 936 202 942', P.gold, 7),
      sparkle(130, 850, 20, P.yellow),
      sparkle(92, 780, 12, P.yellow),
      sparkle(44, 960, 14, P.gold),
    ),
    rect(-128, 684, 256, 30, P.gold, 12),
  ],
};

export function fullFigure(look: FigureLook): Picture {
  // The look serves twice, as the portrait for person and as the colours for the garment.
  const standing = person(look, LOWER_HALVES[look.wears](look));
  return picture(WIDTH, HEIGHT, group({ x: WIDTH / 2 }, shadow(0, 1066, 180, 28), standing));
}

/** Head and shoulders, cut to the inside of a grade frame. */
export function bust(look: FigureLook, size: number): Picture {
  const inside = rect(0, 0, size, size, P.white, size * 0.16);
  // The scale fits a width of 530 units into the square, so a bust of 128 is drawn at about 0.24.
  return picture(size, size, clip(inside, group({ x: size / 2, scale: size / 530 }, person(look))));
}
