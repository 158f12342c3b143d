/*
 * Builds the exchange tables twice, from the present catalogue and from a grown one, to hold goods
 * ids steady.
 */
import { expect, it, onTestFinished, vi } from 'vitest';
import * as catalogue from '../flowers/catalogue';
import { exchangeTables } from './exchangeShops';

it('keeps the ids of goods, under which purchases are stored, when a flower and a vase join them', async () => {
  const [flower, vase] = [catalogue.flower('rose'), ...catalogue.VASES];
  const grown = {
    ...catalogue,
    FLOWERS: [...catalogue.FLOWERS, { ...flower, cardId: flower.cardId + 900 }],
    VASES: [...catalogue.VASES, { ...vase, id: catalogue.STARTER.vaseId + 900 }],
  };
  // Without this the import below would return the module already loaded with the ungrown lists.
  vi.resetModules();
  vi.doMock('../flowers/catalogue', () => grown);
  onTestFinished(() => vi.doUnmock('../flowers/catalogue'));
  const later = (await import('./exchangeShops')).exchangeTables.exchange_item;

  expect(later).toEqual(expect.arrayContaining(exchangeTables.exchange_item));
  // The set drops duplicates, so a clash of ids would lower the count.
  expect(new Set(later.map(({ id }) => id)).size).toBe(exchangeTables.exchange_item.length + 2);
});
