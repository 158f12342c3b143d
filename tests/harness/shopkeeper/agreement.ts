import { deepStrictEqual } from 'node:assert';
import { isDeepStrictEqual } from 'node:util';
import type { PlantRecord } from '@/game/farm/farmApi';
import type { FlowerSellData } from '@/game/shop/shopApi';
import { type AnyGame, inClient } from '../inClient';
import { CURRENCIES } from './situation';

interface Holdings {
  readonly items: readonly (readonly [itemId: number, count: number])[];
  readonly level: number;
  readonly fields: readonly Pick<PlantRecord, 'plantId' | 'flowerId' | 'harvestTime' | 'status'>[];
  readonly tables: readonly FlowerSellData[];
}

function comparable({ items, level, fields, tables }: Holdings) {
  return {
    level,
    items: Object.fromEntries(items.filter(([, count]) => count > 0)),
    fields: Object.fromEntries(fields.map((each) => [each.plantId, [each.flowerId, each.harvestTime, each.status]])),
    tables: Object.fromEntries(tables.map((each) => [each.position, [each.flowerArtId, each.count, each.refreshTime]])),
  };
}

/** The level, bag, currencies, fields and display tables, as each side has them. */
async function bothSides(game: AnyGame) {
  const client = await inClient(
    game,
    ({ Bag, Field, FlowerSell, User }, currencies): Holdings => ({
      items: [...currencies, ...Bag.GetBagAllItem.map(({ itemId }) => itemId)].map((id) => [
        id,
        Bag.getCountByItem(id),
      ]),
      level: User.userInfo.level,
      fields: Field.plantDatas,
      tables: FlowerSell.FlowerSellDataMap,
    }),
    CURRENCIES,
  );
  const server = game.onServer(
    ({ level, plants, displayTables }, { items }): Holdings => ({
      items: [...CURRENCIES, ...[...items.bag, ...items.timeBag].map(({ itemId }) => itemId)].map((id) => [
        id,
        items.count(id),
      ]),
      level,
      fields: plants,
      tables: displayTables,
    }),
  );
  return { client: comparable(client), server: comparable(server) };
}

export async function assertAgreement(game: AnyGame): Promise<void> {
  const first = await bothSides(game);
  if (isDeepStrictEqual(first.client, first.server)) return;
  // Each side counts the water up by itself, and they need not do so in the same frame.
  await game.idle(1.5);
  const { client, server } = await bothSides(game);
  deepStrictEqual(client, server);
}
