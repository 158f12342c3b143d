/*
 * Assembles the maps' part of the content pack: table rows, texts, CDN files, a bundled resource
 * and the rules that turn picture columns into paths. `SCENES` supplies what a player can own,
 * namely the items, the `shop_map` rows and the previews. `MAPS` supplies the built maps with
 * their units, and it also holds the guild's, which has no item or `shop_map` row.
 */
import { group, picture } from '../art/svg';
import { BagTab, Grade } from '../items/catalogue';
import { defineItems, defineItemTypes, itemNameKey } from '../items/defineItems';
import { Jump } from '../jumps/catalogue';
import { collect, defineContent, json } from '../pack';
import { PUTTING_ID } from './defineUnits';
import { Scene } from './layout';
import { MAPS } from './maps';
import { scenePreview } from './preview';
import { AUTUMN, SPRING } from './themes';

/**
 * Each entry spreads its `Scene` ids, so `id`, `map` and `item` come from the layout. The map
 * named here is looked up as `map_res/map1/map1.json`.
 */
const SCENES = [
  {
    ...Scene.Spring,
    theme: SPRING,
    grade: Grade.B,
    name: '春樱小院',
    description: '樱花树下的小花店，故事从这里开始。',
  },
  { ...Scene.Autumn, theme: AUTUMN, grade: Grade.S, name: '金秋枫苑', description: '把花店搬进枫叶与金色草地之间。' },
];

/**
 * The preview is drawn for 120 and shifted by 4, which centres it across the 128 pixel icon.
 */
const items = defineItems(
  SCENES.map(({ item, name, description, grade, theme }) => ({
    id: item,
    name,
    description,
    grade,
    icon: picture(128, 128, group({ x: 4, y: 18 }, scenePreview(theme, 120).body)),
    cells: { package_type: BagTab.None },
  })),
);
const types = defineItemTypes({ '12#4': '店铺场景' });
const maps = Object.values(MAPS);
/**
 * Used both to name the files and to resolve `pic1` and `pic2`, so the two cannot drift apart:
 * `scene_1` gives `uiview_res/shopupgradeview/scene_1.png`.
 */
const previewPath = (name: string) => `uiview_res/shopupgradeview/${name}.png`;

/** The two shop scenes and the guild home. */
export default defineContent({
  tables: {
    shop_map: SCENES.map(({ id, map, item }) => ({
      id,
      flower_task: map,
      pic1: `scene_${id}`,
      pic2: `scene_${id}_small`,
      name: itemNameKey(item),
      item,
      jump: Jump.ShopUpgrade,
    })),
    items: items.rows,
    item_type_config: types.rows,
    globalconfig: [{ id: 'SCENE_ITEMID', neirong1: Scene.Spring.item }],
    house_item: maps.flatMap((map) => map.rows),
    map_putting_config: [{ id: PUTTING_ID }],
  },
  texts: { ...items.texts, ...types.texts },
  cdn: {
    ...items.cdn,
    ...collect(maps, (map) => map.cdn),
    ...collect(SCENES, ({ id, theme }) => ({
      [previewPath(`scene_${id}`)]: scenePreview(theme, 690),
      [previewPath(`scene_${id}_small`)]: scenePreview(theme, 230),
    })),
  },
  bundles: { resources: { houseInfo: json(collect(maps, (map) => map.houseInfo)) } },
  pictureColumns: [
    { table: 'shop_map', column: 'flower_task', path: (name) => `map_res/${name}/${name}.json` },
    { table: 'shop_map', column: 'pic1', path: previewPath },
    { table: 'shop_map', column: 'pic2', path: previewPath },
    { table: 'house_item', column: 'url', path: (url) => [`map_res/${url}.json`, `map_res/${url}.png`] },
  ],
});
