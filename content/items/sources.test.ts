/*
 * Checks the built content tables against each other, reading them once from the content output
 * when the module loads, so the content must be built first. One test gathers the item ids found
 * in paying columns and looks for keepable items that none of them names. The other follows an
 * item's jumps to the exchange shop and expects the goods to be on offer there.
 */
import { Tables } from '@server/core/Tables';
import { CONTENT_OUT } from '@tools/content/paths';
import { expect, it } from 'vitest';
import { TABLES, type TableName } from '@/config/tables';
import { ViewType } from '@/ui/ViewType';
import { BOUQUET_VOUCHER } from '../draws/catalogue';
import { BagTab } from './catalogue';

const FLOWER_KINDS = 11;
const [FLOWER, ARRANGEMENT] = [2, 5];
const CLOTH = 14;
const DECORATION = 16;
/** The columns whose items are handed to the player. */
const PAYING_COLUMN = /reward|^drop_content$|^output$|^item_id$|^chip$|^pool_draw_score$|^neirong2$/;

const tables = Tables.fromContent(CONTENT_OUT);
const items = tables.rows('items');
/**
 * Takes eight-digit ids out of a cell of any shape: `[[11000001,5]]` becomes the string
 * "11000001,5" and gives 11000001, while the count 5 is too short to match. An empty or null cell
 * gives an empty list.
 */
const idsIn = (cell: unknown) => (String(cell).match(/\d{8}/g) ?? []).map(Number);

it('hands out everything that a player can keep or wear', () => {
  // The table's name is dropped here, so a paying column counts in whichever table it stands.
  const cells = (Object.keys(TABLES) as TableName[]).flatMap((name) => tables.rows(name).flatMap(Object.entries));
  const paid = new Set(cells.flatMap(([column, cell]) => (PAYING_COLUMN.test(column) ? idsIn(cell) : [])));
  // The stand-in mails it.
  paid.add(BOUQUET_VOUCHER);
  // Arrangements drop out first, even those in the props tab.
  const wanted = items
    .filter(({ item_type, item_subtype }) => item_type !== FLOWER_KINDS || item_subtype !== ARRANGEMENT)
    .filter(
      ({ package_type, item_type }) =>
        package_type === BagTab.Props || [FLOWER_KINDS, CLOTH, DECORATION].includes(item_type),
    );
  // Comparing lists of ids, not a count, makes a failure print the items that nothing pays out.
  expect(wanted.filter(({ id }) => !paid.has(id)).map(({ id }) => id)).toEqual([]);
});

it('sells an item in the shop that its tip leads to', () => {
  for (const { id, jump_id, item_type, item_subtype } of items) {
    // A flower's tip leads to its card.
    const isFlower = item_type === FLOWER_KINDS && item_subtype === FLOWER;
    // The shop sells a flower's card, not the flower, so the card's id is the one to look for.
    const goodsId = isFlower ? tables.row('flowers', id).need_flower_cardId : id;
    const jumps = (String(jump_id).match(/\d+/g) ?? []).map((jumpId) => tables.row('jumpto', Number(jumpId)));
    for (const { jump_tag_value } of jumps.filter(({ Actionid }) => Actionid === ViewType.ExchangeShopView)) {
      const offer = tables.rows('exchange_item').filter(({ store_id }) => store_id === Number(jump_tag_value));
      expect(offer.flatMap(({ item_id }) => idsIn(item_id))).toContain(goodsId);
    }
  }
});
