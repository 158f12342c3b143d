/*
 * Builds the maps when imported. Both shops share one garden and so one plan, differing in name,
 * theme and ornament ids; the guild has its own garden.
 */
import { defineMap } from './defineMap';
import { GUILD_GARDEN, SHOP_GARDEN } from './gardens';
import { GUILD_MAP, Scene } from './layout';
import { AUTUMN, LAVENDER, SPRING } from './themes';

export const MAPS = {
  spring: defineMap({ name: Scene.Spring.map, theme: SPRING, garden: SHOP_GARDEN, ornamentBase: 41110, isShop: true }),
  autumn: defineMap({ name: Scene.Autumn.map, theme: AUTUMN, garden: SHOP_GARDEN, ornamentBase: 41120, isShop: true }),
  guild: defineMap({ name: GUILD_MAP, theme: LAVENDER, garden: GUILD_GARDEN, ornamentBase: 41140, isShop: false }),
};
