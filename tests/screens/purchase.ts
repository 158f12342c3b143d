/*
 * Tours the places where things are bought: the exchange shop, the recharge shop, the monthly
 * cards and the limited offers. Some purchases are made along the way so that views are seen after
 * buying as well as before. Order matters most in the cards tour, which must look at the locked
 * shop before it buys a card. Purchases through take go straight on to the next step, while those
 * made by a plain tap deal with the reward themselves.
 */
import { WELFARE_DAYS } from '@content/purchase/catalogue';
import { withGiftsOnOffer } from '@tests/harness/arrange/purchase';
import { owning, settledPlayer } from '@tests/harness/players';
import { closeReward, tapBlank } from '@tests/harness/steps/items';
import { openRechargeShop, take } from '@tests/harness/steps/purchase';
import { defineScreens } from '@tools/screens/defineScreens';

export default defineScreens({
  exchange: {
    player: settledPlayer,
    async visit(game, snap) {
      await game.tapNamed('BtnExchangeShop');
      await game.tapText('秒杀');
      // Buys from the flash sale before the first snap, so the shop is shown with one purchase
      // already made.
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
  recharge: {
    player: settledPlayer,
    async visit(game, snap) {
      await openRechargeShop(game);
      await take(game, '18元');
      await snap('ActivityShopView');
      await game.tapText('直购礼包');
      await take(game, '免费');
      await snap('ActivityShopView-packs');
      await game.tapText('广告礼包');
      await game.waitFor('钻石小礼');
      // Takes the advert pack three times through its first 观看 button, to show the tab with videos
      // already watched.
      for (let video = 0; video < 3; video++) await take(game, '观看', 0);
      await snap('ActivityShopView-adverts');
      await game.tapText('祈愿礼包');
      await snap('ActivityShopView-wishes');
    },
  },
  cards: {
    player: [settledPlayer, owning({ [WELFARE_DAYS]: 7 })],
    async visit(game, snap) {
      await game.open('BuyMonthCardView');
      await snap('BuyMonthCardView');
      await game.tapText('前往购买');
      await game.tapText('权益商店');
      await game.waitFor('权益卡专享');
      // The card shop is visited while the player still has no card, which gives the locked state;
      // buying the card below would end it.
      await snap('ExchangeShopView-locked');
      await game.tapNamed('close', { within: 'ExchangeShopView' });
      await take(game, '30元');
      await snap('ActivityShopView-cards');
      await take(game, '领取');
      // The second purchase of the same card is a renewal. It is tapped directly instead of going
      // through take, so that the reward stays open for its snap and is closed by hand afterwards.
      await game.tapText('30元');
      await game.waitForView('GetRewardView');
      await game.advance({ seconds: 1 });
      await snap('GetRewardView-renewal');
      await closeReward(game);
      await game.tapText('查看权益', { nth: 0 });
      await snap('BonusTip-month');
      // A tap on a bare point closes the benefits bubble, which would otherwise lie over the next
      // button.
      await game.tapAt({ x: 375, y: 700 });
      await game.tapText('查看权益', { nth: 1 });
      await snap('BonusTip');
      await game.tapAt({ x: 375, y: 700 });
      await game.tapText('花店福利');
      await game.tapNamed('milestoneBox', { nth: 0 });
      await closeReward(game);
      // Box 0 was claimed with the 7 arranged days; box 3 is tapped for the bubble that the snap
      // should show.
      await game.tapNamed('milestoneBox', { nth: 3 });
      await snap('ActivityShopView-welfare');
    },
  },
  offers: {
    player: [settledPlayer, withGiftsOnOffer(3)],
    async visit(game, snap) {
      await game.tapNamed('BtnLimitTime');
      await game.waitForView('TriggerGiftView');
      await snap('TriggerGiftView');
      // The offer view opens over the main screen and has to go before 首充礼包 can be tapped there.
      await tapBlank(game);
      await game.tapText('首充礼包');
      await game.waitFor('第1天');
      await snap('FirstChargeGiftView');
      await take(game, '6元');
      // Leaves the first-charge view after the purchase, so the next snap shows the main screen
      // with its offers as they stand then.
      await tapBlank(game);
      await snap('MainView-offers');
      await game.tapNamed('vip');
      await game.waitFor('领取');
      await snap('VIPView');
      await take(game, '领取');
      await game.tapNamed('left');
      // Lets the page turn move on for 0.3 seconds of game time before the snap.
      await game.advance({ seconds: 0.3 });
      await snap('VIPView-top');
      await game.open('ChargeView');
      await snap('ChargeView');
    },
  },
});
