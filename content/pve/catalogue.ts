/** Spent on an inspire, and on the cart's levels. */
export const CHEER_RIBBON = 13390901;
export const CART_PART = 13390902;

/** In the order of the flowers' jobs, which are their ids. */
export const AREAS = [
  { name: '暖阳花田', chapters: ['晨光小径', '金色麦浪', '向阳山坡'] },
  { name: '清露湖畔', chapters: ['露珠浅滩', '睡莲水湾', '彩虹飞瀑'] },
  { name: '和风原野', chapters: ['青草牧场', '风铃山丘', '云端风车'] },
  { name: '蝶舞花谷', chapters: ['樱花长廊', '蝴蝶花径', '缤纷游园'] },
  { name: '月影森林', chapters: ['萤火林地', '蘑菇秘境', '星月古堡'] },
  { name: '初雪山庄', chapters: ['松林雪道', '暖炉小屋', '冰晶之巅'] },
].map((area, index) => ({ ...area, id: index + 1 }));

export const LEVELS_PER_CHAPTER = 12;
export const CART_LEVELS = 12;

/** In diamonds, by the number of inspires made. */
export const INSPIRE_PRICES = [5, 10, 15, 20, 30] as const;
export const ITEM_INSPIRES = 3;

/** The seconds between two yields of the cart's fixed output, and of its random one. */
export const CART_INTERVALS = { fixed: 600, random: 1800 } as const;
