/** The ids of the draws. Other packs import these to hand out tickets and to price their shops. */

/** One draw of the standard pool, and one of the limited pool. */
export const WISH_TICKET = 13410601;
export const MOON_TICKET = 13410602;
/** Every draw leaves one, of its pool's kind. The pools' exchange shops (3011 and 3010) take them. */
export const WISH_PETAL = 13410603;
export const MOON_PETAL = 13410604;
/** The prize of the real-flower event. */
export const BOUQUET_VOUCHER = 13410605;
