/*
 * Assembles the content pack of the shop's map from the goods, the fixtures and the drawn marks.
 * Goods pass through twice, once as map units and once as bag items, and itemOf() links the two.
 * The rows, texts, pictures and colliders that result are merged into one definition, together
 * with what a new player starts with.
 */
import { DecoType } from '@/game/mapunits/deco/DecoType';
import { BagTab } from '../items/catalogue';
import { defineItems, defineItemTypes } from '../items/defineItems';
import { defineUnits } from '../map/defineUnits';
import { Unit } from '../map/layout';
import { compound, defineContent, json } from '../pack';
import { dampSoil, fieldSelection } from './art/facilities';
import { MARKERS, STATE_ICONS, unitIcon } from './art/marks';
import { DECORATION_ITEM_TYPE, Furniture, itemOf } from './catalogue';
import { FIXTURES, GOODS } from './goods';

const LISTED = -1;
/**
 * In the first layout, floor pieces face Di or mDi, and wall pieces take one of the two Qiang
 * values.
 */
const { Di, mDi, Qiang1, Qiang2 } = DecoType;

/**
 * These ids are the first of their series, so a new player gets the first design of each.
 */
const FIRST_SKINS = [Unit.OrderBoard, Unit.FlowerHouse, Unit.Wallpaper, Unit.Floor, Unit.Railing];

/** What stands in a new shop, along the walls and clear of the tables: house item, x, y and facing. */
const FIRST_LAYOUT = [
  [Furniture.Palm, 78, 22, Di],
  [Furniture.FlowerStand, 83, 22, Di],
  [Furniture.Bookshelf, 92, 22, Di],
  [Furniture.Palm, 96, 22, mDi],
  [Furniture.FlowerBuckets, 96, 35, Di],
  [Furniture.Doormat, 86, 35, Di],
  [Furniture.WallShelf, 1, 4, Qiang1],
  [Furniture.Window, 8, 3, Qiang1],
  [Furniture.Clock, 15, 5, Qiang1],
  [Furniture.Window, 2, 3, Qiang2],
  [Furniture.SunflowerPicture, 10, 4, Qiang2],
];

/**
 * The link to the item is written after the goods' own cells, so it wins over them: the chair
 * 31001 gets item 16031001. Fixtures get no such link.
 */
const units = defineUnits([
  ...GOODS.map((goods) => ({ ...goods, cells: { ...goods.cells, item: itemOf(goods.id), isbag_show: LISTED } })),
  ...FIXTURES,
]);

/**
 * The default is worked out only for goods without an icon, so coverings keep their swatches.
 */
const items = defineItems(
  GOODS.map(({ id, name, description, grade, shape, icon = unitIcon(shape) }) => ({
    id: itemOf(id),
    name,
    description,
    grade,
    icon,
    cells: { package_type: BagTab.None },
  })),
);

const types = defineItemTypes({
  [`${DECORATION_ITEM_TYPE}#1`]: '设施',
  [`${DECORATION_ITEM_TYPE}#2`]: '建造',
  [`${DECORATION_ITEM_TYPE}#3`]: '家具',
});

/** All that stands on a shop's map: fields, facilities with their designs, and furniture. */
export default defineContent({
  tables: {
    house_item: units.rows,
    items: items.rows,
    item_type_config: types.rows,
    globalconfig: [
      { id: 'starting_decorations', neirong2: compound(GOODS.map(({ id, given }) => [itemOf(id), given])) },
      { id: 'starting_skins', neirong2: compound(FIRST_SKINS.map((id) => [itemOf(id), 1])) },
      { id: 'starting_layout', neirong2: compound(FIRST_LAYOUT) },
    ],
  },
  texts: { ...items.texts, ...types.texts },
  cdn: {
    ...units.cdn,
    ...items.cdn,
    ...STATE_ICONS,
    'map_res/6_changjingUI/selectField.png': fieldSelection().picture,
  },
  pictures: { ...MARKERS, 'art/map/dampSoil': dampSoil().picture },
  bundles: { resources: { unit_Collider: json(units.colliders) } },
});
