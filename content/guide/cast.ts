/*
 * Describes each person who appears in the stories: an id, a name, a large portrait and a small
 * dressed figure. The id links them all, as the profile row, the name's text key, the portrait
 * file and the speaker in a story are derived from it, so it must be unique.
 */
import { PALETTE as P } from '../art/palette';
import type { Outfit } from '../characters/wardrobe';
import type { PortraitLook } from './art/portrait';

/**
 * The table is checked against this shape, yet keeps its exact keys and ids as types.
 */
interface Character {
  /** The id of the `customer_profile` row, and of the portrait. */
  readonly id: number;
  /**
   * The text itself; the profile row holds a key that leads to it.
   */
  readonly name: string;
  /**
   * Drawn apart from the outfit, so a change of clothes has to be made in both.
   */
  readonly look: PortraitLook;
  /** For their small figure. */
  readonly outfit: Outfit;
}

/** The people of the stories. The helper also speaks the tutorial. */
export const CAST = {
  helper: {
    id: 1001,
    name: '小满',
    outfit: ['fairSkin', 'helperHair', 'strawHat', 'apron', 'jeans', 'rainBoots'],
    look: {
      hair: '#a8683f',
      hairstyle: 'braids',
      eyes: '#b9743f',
      top: P.cream,
      apron: P.leaf,
      holds: 'bouquet',
      extras: ['strawHat'],
    },
  },
  granny: {
    id: 9001,
    name: '兰奶奶',
    outfit: ['fairSkin', 'silverBun', 'glasses', 'cardigan', 'slacks', 'leatherShoes'],
    look: { hair: '#ddd6e0', hairstyle: 'bun', top: P.lilac, holds: 'potted-plant', extras: ['glasses'] },
  },
  courier: {
    id: 9002,
    name: '阿风',
    outfit: ['fairSkin', 'tousled', 'stripes', 'jeans', 'trainers'],
    look: {
      hair: '#5d4a5e',
      hairstyle: 'short',
      eyes: P.blue,
      top: P.sky,
      apron: P.navy,
      holds: 'package',
      extras: ['cap'],
    },
  },
  painter: {
    id: 9003,
    name: '林画家',
    outfit: ['fairSkin', 'longHair', 'beret', 'blouse', 'navySkirt', 'leatherShoes'],
    look: {
      hair: '#f2c265',
      hairstyle: 'long',
      eyes: P.purple,
      top: P.yellow,
      holds: 'artist-palette',
      extras: ['beret'],
    },
  },
  baker: {
    id: 9004,
    name: '糖糖',
    outfit: ['fairSkin', 'twinTails', 'wreath', 'floralDress', 'leatherShoes'],
    look: {
      hair: '#f29aa8',
      hairstyle: 'bob',
      eyes: P.orange,
      top: P.white,
      apron: P.rose,
      holds: 'shortcake',
      extras: ['flowers'],
    },
  },
} as const satisfies Record<string, Character>;
