/*
 * Takes pictures of the draws and of the events around them. The first visit follows the limited
 * pool through ten draws and one more, then turns to the standing pool, its notes and its exchange
 * shop. The second goes through the activity list and the sign-in calendar. The arrangements give
 * each visit its counters, tickets and signed days, so the views have progress to show.
 */
import { MOON_TICKET, WISH_TICKET } from '@content/draws/catalogue';
import { FLOWERS } from '@content/flowers/catalogue';
import { DAYS_SIGNED } from '@content/signIn';
import { dayOfMonth } from '@server/rules/calendar';
import { withFlowers } from '@tests/harness/arrange/flowers';
import type { Arrangement } from '@tests/harness/Hands';
import { owning, settledPlayer } from '@tests/harness/players';
import { openFromActivityList, scrollDialog, turnCards } from '@tests/harness/steps/draws';
import { closeReward, tapBlank } from '@tests/harness/steps/items';
import { tapInMenu } from '@tests/harness/steps/mainui';
import { defineScreens } from '@tools/screens/defineScreens';
import { LIMITED_POOL } from '@/game/activity/draws/drawsApi';

const nearThePrize: Arrangement = (player) => {
  player.drawsSincePrize[LIMITED_POOL] = 35;
};

/**
 * Signs the days before today except each third one. On the 11th the list runs from 1 to 10 and
 * loses 3, 6 and 9, which leaves seven days. Today is left out, so it can still be signed; on the
 * 1st the list is empty.
 */
const missingEveryThirdDay: Arrangement = (player, { now, items }) => {
  player.signedDays = Array.from({ length: dayOfMonth(now) - 1 }, (_, index) => index + 1).filter((day) => day % 3);
  // The item counts the signed days, so its amount has to match the list.
  items.give(DAYS_SIGNED, player.signedDays.length);
};

export default defineScreens({
  pools: {
    player: [settledPlayer, owning({ [MOON_TICKET]: 12, [WISH_TICKET]: 3 }), nearThePrize],
    async visit(game, snap) {
      await game.open('LimitCardFaceView');
      await snap('LimitCardFaceView');
      await game.tapText('前往祈愿');
      await game.waitForView('FlowerWishView');
      await game.advance({ seconds: 0.5 });
      await snap('FlowerWishView-limited');
      await game.tapText('跳过动画');
      await game.tapText('抽10次');
      // Four of the ten cards are turned, so the next picture shows a mix of open and closed ones.
      await turnCards(game, 0, 2, 4, 5);
      await game.advance({ seconds: 1 });
      await snap('LotteryView-turning');
      // These are the other six. The caption for drawing ten again is awaited only after the last
      // card is open.
      await turnCards(game, 1, 3, 6, 7, 8, 9);
      await game.waitFor('再抽十次');
      await snap('LotteryView-ten');
      await game.tapText('再抽一次');
      await turnCards(game, 0);
      await game.waitFor('再抽一次');
      await snap('LotteryView-one');
      await game.tapNamed('close', { within: 'LotteryView' });
      await game.tapText('常驻祈愿');
      await snap('FlowerWishView');
      await game.tapText('概率说明');
      await game.waitForView('DropProbabilityView');
      await snap('DropProbabilityView');
      await tapBlank(game);
      // Three WISH_TICKET do not pay for ten draws, so the tap brings up the ticket's tip instead
      // of cards.
      await game.tapText('抽10次');
      await game.waitForView('PropTipView');
      await snap('PropTipView-ticket');
      await tapBlank(game);
      await game.tapNamed('help', { within: 'FlowerWishView' });
      await game.waitForView('UINotesView');
      await snap('UINotesView-draws');
      await tapBlank(game);
      await game.tapText('兑换商店', { within: 'FlowerWishView' });
      await game.waitForView('ExchangeShopView');
      await snap('ExchangeShopView-petals');
    },
  },
  events: {
    player: [settledPlayer, withFlowers(...FLOWERS.slice(0, 9).map(({ id }) => id)), missingEveryThirdDay],
    async visit(game, snap) {
      await game.tapNamed('MainUI_ActivityBar/expand');
      await game.advance({ seconds: 0.5 });
      await snap('entrances');
      await game.tapText('活动');
      await game.waitForView('ActivityEnterView');
      await scrollDialog(game);
      await snap('ActivityEnterView');
      await tapBlank(game);
      await openFromActivityList(game, '疯狂抽卡');
      await game.tapText('领取', { within: 'ActivityCrazyGachaView', nth: 0 });
      // The reward covers the view behind it and has to go before the picture.
      await closeReward(game);
      await snap('ActivityCrazyGachaView');
      await scrollDialog(game, 720);
      await scrollDialog(game, 720);
      await snap('ActivityCrazyGachaView-end');
      await tapBlank(game);
      await openFromActivityList(game, '种花赢鲜花');
      await game.waitFor(/获得实体鲜花/);
      await snap('ActivityWinRealFlowerView');
      await tapBlank(game);
      await tapInMenu(game, '签到');
      // The pattern spans the whole caption, such as "7天", so a longer sentence that contains a
      // number of days does not end the wait.
      await game.waitFor(/^\d+天$/);
      await snap('DailySignInView');
      await game.tapNamed('milestoneBox', { nth: 4 });
      await snap('DailySignInView-box');
    },
  },
});
