import type { TableRowInput } from '@/config/tables';
import { collect, type Picture } from '../pack';
import { BagTab, COIN } from './catalogue';

type ItemRow = TableRowInput<'items'>;

export interface ItemSource {
  readonly id: number;
  /** The Chinese texts themselves; their keys are made from the id. */
  readonly name: string;
  readonly description: string;
  readonly grade: number;
  /** 128 by 128. */
  readonly icon: Picture;
  /** Cells that differ from those of a plain prop in the bag. */
  readonly cells?: Partial<ItemRow>;
}

const MOST_PER_LISTING = 99;

export function itemNameKey(id: number): string {
  return `item_name_${id}`;
}

export function itemDescriptionKey(id: number): string {
  return `item_desc_${id}`;
}

/** The cells that let an item be listed on the trade market, around its usual price in coins. */
export function tradable(kind: 'prop' | 'flower', price: number): Partial<ItemRow> {
  return {
    list_type: kind === 'prop' ? 1 : 2,
    down_price: [[COIN, Math.ceil(price / 2)]],
    up_price: [[COIN, price * 2]],
    price_number: MOST_PER_LISTING,
  };
}

/** The `items` rows, texts and icons of some items. An id reads as type (two digits), sub type (two) and serial (four). */
export function defineItems(items: readonly ItemSource[]) {
  const rows = items.map(
    ({ id, grade, cells }): ItemRow => ({
      id,
      name: itemNameKey(id),
      description: itemDescriptionKey(id),
      icon_url: id,
      item_grade_id: grade,
      item_type: Math.floor(id / 1_000_000),
      item_subtype: Math.floor(id / 10_000) % 100,
      sortby: id,
      package_type: BagTab.Props,
      ...cells,
    }),
  );
  return {
    rows,
    texts: collect(items, ({ id, name, description }) => ({
      [itemNameKey(id)]: name,
      [itemDescriptionKey(id)]: description,
    })),
    cdn: collect(items, ({ id, icon }) => ({ [`h5icon/${id}.png`]: icon })),
  };
}

/** The `item_type_config` rows and texts for labels given by "type#subtype". */
export function defineItemTypes(labels: Readonly<Record<string, string>>) {
  const keyOf = (type: string) => `item_type_${type.replace('#', '_')}`;
  return {
    rows: Object.keys(labels).map((type) => ({ type_id: type, descriptionKey: keyOf(type) })),
    texts: collect(Object.entries(labels), ([type, label]) => ({ [keyOf(type)]: label })),
  };
}
