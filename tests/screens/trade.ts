/*
 * Prepares a player whose stalls are in four different states, then pictures the market, an empty
 * listing, the player's own shop, its log and the form for a new offer. The purchase made by
 * `trading` before the visit is what the log later shows.
 */
import { FLOWERS, STARTER } from '@content/flowers/catalogue';
import { COIN } from '@content/items/catalogue';
import { withFriends } from '@tests/harness/arrange/friends';
import type { Arrangement } from '@tests/harness/Hands';
import { owning, settledPlayer } from '@tests/harness/players';
import { offer, openMarket, openOwnShop } from '@tests/harness/steps/trade';
import { defineScreens } from '@tools/screens/defineScreens';
import { SellerList } from '@/game/social/trade/tradeApi';

const [rose, daisy] = STARTER.flowers;

/** One stall sold, one on sale, one empty and one locked. */
const trading: Arrangement = (player, ctx) => {
  // Reads the friends, so `withFriends` has to stand before `trading` in the player's list; the
  // flowers to sell must be owned by then as well.
  const buyer = ctx.other(player.friends[0] ?? 0);
  ctx.call('tradeItem.unlock', 3);
  // The last argument is twice the catalogue price: a rose priced 10 would be put up with 20.
  ctx.call('tradeItem.onSell', 1, rose.id, 5, 2 * rose.price);
  ctx.call('tradeItem.onSell', 2, daisy.id, 12, 2 * daisy.price);
  // The buyer needs the coins before the purchase below can be paid.
  buyer.items.give(COIN, 1000);
  buyer.call('tradeItem.list', SellerList.Friends);
  buyer.call('tradeItem.buy', 1, ctx.userId);
};

export default defineScreens({
  market: {
    player: [
      settledPlayer,
      withFriends(4),
      owning(Object.fromEntries(FLOWERS.slice(0, 12).map(({ id }) => [id, 40]))),
      trading,
    ],
    async visit(game, snap) {
      await openMarket(game);
      await game.waitFor({ name: 'stockedStall' });
      await snap('TradeView');
      await game.tapText('公会交易');
      await game.waitFor('暂无商会成员上架商品~');
      await snap('TradeView-empty');
      await openOwnShop(game);
      await snap('TradeView-own');
      await game.tapText('交易信息');
      // The log line includes more than these words, so a pattern is matched instead of a whole
      // text.
      await game.waitFor(/购买了/);
      await snap('TradeLogView');
      await game.tapNamed('close', { within: 'TradeLogView' });
      await offer(game, rose.name);
      await snap('TradeSellView');
    },
  },
});
