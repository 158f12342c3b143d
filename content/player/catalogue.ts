/** Ids of the profile decorations that other packs hand out. An id reads as 26, the decoration type and a serial. */

export const DEFAULT_HEAD = 26010001;
export const DEFAULT_FRAME = 26020001;
export const DEFAULT_BACKGROUND = 26040001;
export const DEFAULT_BUBBLE = 26050001;

export const CAT_HEAD = 26010002;
export const RABBIT_HEAD = 26010003;
export const BLOSSOM_FRAME = 26020002;
/** Lasts three days. */
export const STAR_FRAME = 26020005;
export const GARDENER_TITLE = 26030001;

export const WELCOME_CODE = 'FLOWER888';
