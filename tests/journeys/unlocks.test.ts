/*
 * Plays three journeys through locked content: the lock tips on the growth path, the purchase of a
 * field, and a jump from an item's sources to a shut feature. Each test starts its own game from
 * the settled player plus arrangements that put the player just short of a limit, then taps
 * through the interface by the captions on screen. The outcome is read from the open views, the
 * recorded requests and the coin count.
 */
import { FIRST_FIELDS } from '@content/farm/catalogue';
import { COIN, RICH_SOIL } from '@content/items/catalogue';
import { Unit } from '@content/map/layout';
import { withFullBag } from '@tests/harness/arrange/items';
import { onMainStep } from '@tests/harness/arrange/mainui';
import { startGame } from '@tests/harness/Game';
import type { Arrangement } from '@tests/harness/Hands';
import { settledPlayer } from '@tests/harness/players';
import { itemName, textOf } from '@tests/harness/sample';
import { openBag, tapBlank } from '@tests/harness/steps/items';
import { tapUnit } from '@tests/harness/steps/mapunits';
import { expect, it } from 'vitest';
import { ActionOpenTipView } from '@/core/unlock/ActionOpenTipView';

/**
 * One past FIRST_FIELDS, so the choice moves along when the catalogue changes that number.
 */
const FIELD_FOR_SALE = FIRST_FIELDS + 1;
const FIELD_UNIT = `${Unit.Field}#${FIELD_FOR_SALE}`;

it('tells on the growth path what opens a locked feature, and says nothing of an open one', async () => {
  // Level 3 lies between the two features tapped below: 1014 is open by then and 1018 is still
  // locked.
  const atThirdLevel: Arrangement = (player) => {
    player.level = 3;
  };
  const game = await startGame({ player: [settledPlayer, atThirdLevel] });
  await game.tapText('成长之路');
  await game.waitForView('GrowPathView');
  await game.advance({ seconds: 1 });
  await game.tapText(textOf('unlock_name_1014'));
  expect(game.openViews()).not.toContain('ActionOpenTipView');
  await game.tapText(textOf('unlock_name_1018'), { within: 'GrowPathView' });
  await game.waitFor(textOf('unlock_no_say_1018'));
  expect(game.find(ActionOpenTipView).parts.btnJump.node.drawable?.grayscale).toBe(true);
  await tapBlank(game);
  expect(game.openViews()).not.toContain('ActionOpenTipView');
});

it('sells a field only for its full price, and keeps the offer open while coins are short', async () => {
  // The price comes from the config table, so a new price needs no change here. A price of 200
  // would leave the player with 199 coins.
  const oneCoinShort: Arrangement = (_player, ctx) =>
    void ctx.items.set(COIN, ctx.tables.row('field_unlock_config', FIELD_FOR_SALE).buy_price - 1);
  const game = await startGame({ player: [settledPlayer, oneCoinShort] });
  await tapUnit(game, FIELD_UNIT);
  await game.tapText('确定', { within: 'UnLockTipView' });
  await game.waitForView('PropTipView');
  // The client turns the purchase down by itself: no request has left for the server.
  expect(game.requests('building.unlock')).toEqual([]);
  expect(game.openViews()).toContain('UnLockTipView');

  // The missing coin is given on the server, so the balance now equals the price. The reload
  // restarts the client, which is why the field has to be tapped again.
  game.onServer((_player, ctx) => ctx.items.give(COIN, 1));
  await game.reload();
  await tapUnit(game, FIELD_UNIT);
  await game.tapText('确定', { within: 'UnLockTipView' });
  // Price minus one, plus one, minus the price gives 0, so an empty purse shows that the full
  // price was taken.
  await game.until('the purchase', () => game.modules.Bag.getCountByItem(COIN) === 0);
  expect(game.requests('building.unlock')).toEqual([[FIELD_FOR_SALE]]);
  expect(game.openViews()).not.toContain('UnLockTipView');
});

it("closes the bag on a jump from an item's sources, and gives the lock tip of a feature that is shut", async () => {
  const game = await startGame({ player: [settledPlayer, withFullBag, onMainStep(1)] });
  await openBag(game);
  await game.tapText(itemName(RICH_SOIL));
  await game.waitFor(textOf('JumpName_21001'));
  await game.tapText('前往', { within: 'PropTipView' });
  await game.waitFor(/解锁兑换商店/);
  expect(game.openViews()).not.toContain('BagView');
});
