import { settledPlayer } from '@tests/harness/players';
import { closeReward } from '@tests/harness/steps/items';
import { defineScreens } from '@tools/screens/defineScreens';

export default defineScreens({
  exchange: {
    player: settledPlayer,
    async visit(game, snap) {
      await game.tapNamed('BtnExchangeShop');
      await game.tapText('秒杀');
      await game.tapText('购买');
      await closeReward(game);
      await snap('ExchangeShopView');
      await game.tapText('花卡装扮');
      await game.waitFor('兔耳发箍');
      await snap('ExchangeShopView-collection');
      await game.tapText('材料商店');
      await game.waitFor('催花剂');
      await snap('ExchangeShopView-materials');
      await game.tapText('营养土');
      await game.waitForView('ExchangeShopTipView');
      await snap('ExchangeShopTipView');
    },
  },
});
