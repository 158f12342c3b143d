/*
 * Tours the bag, item packs and reward pop-ups with a player whose bag is full. The bag and packs
 * tours go through the bag as a player would, while bubbles opens a reward view directly with
 * made-up contents. Tips and pop-ups are dismissed with a blank tap before the next item is
 * touched, because they lie over it.
 */
import { COIN, EXP, LUCKY_BAG, MORNING_BASKET } from '@content/items/catalogue';
import { withFullBag } from '@tests/harness/arrange/items';
import { settledPlayer } from '@tests/harness/players';
import { openBag, startUsing, tapBlank, waitForReward } from '@tests/harness/steps/items';
import { tapInMenu } from '@tests/harness/steps/mainui';
import { defineScreens } from '@tools/screens/defineScreens';

/**
 * Passed as gettype to GetRewardView, where it selects the battle heading.
 */
const BATTLE_HEADER = 1;
const player = [settledPlayer, withFullBag];

export default defineScreens({
  bag: {
    player,
    async visit(game, snap) {
      await openBag(game);
      await snap('BagView');
      await game.tapText('营养土');
      await game.waitForView('PropTipView');
      await snap('PropTipView');
      await tapBlank(game);
      // 所有 may appear more than once in the bag; the first match is the one that unfolds the
      // grades.
      await game.tapText('所有', { nth: 0 });
      await snap('BagView-grades');
      await tapBlank(game);
      await game.tapText('花艺', { within: 'BagView' });
      await snap('BagView-arrangements');
      await game.tapText('合成', { within: 'BagView' });
      await snap('BagView-fusion');
      await game.tapText('突破晶石');
      await game.waitForView('PropFusionItemTipView');
      await snap('PropFusionItemTipView');
      // The bag's own tab is also labelled 合成, so the search is limited to the tip. Within the tip
      // the second match is wanted, as nth counts from 0.
      await game.tapText('合成', { within: 'PropFusionItemTipView', nth: 1 });
      await waitForReward(game);
      await snap('GetRewardView');
    },
  },
  packs: {
    player,
    async visit(game, snap) {
      await openBag(game);
      await game.tapText('好运福袋');
      await game.waitForView('PropTipView');
      await snap('PropTipView-pack');
      await tapBlank(game);
      // This pack is only opened for its selection dialog and then dismissed. The next one is
      // confirmed with 使用, because its long reward list is what the tour is after.
      await startUsing(game, '鲜花自选礼盒');
      await snap('PropUseSelItemTipView');
      await tapBlank(game);
      await startUsing(game, '花神的馈赠');
      await snap('PropUseCommonTipView');
      await game.tapText('使用');
      await waitForReward(game);
      await snap('GetRewardView-long');
      await tapBlank(game);
      // Opened by name with the bag's item id, without a route through the buttons.
      await game.open('DropProbabilityView', LUCKY_BAG);
      await snap('DropProbabilityView');
    },
  },
  bubbles: {
    player,
    async visit(game, snap) {
      await tapInMenu(game, '任务');
      await game.tapNamed('milestoneBox');
      await snap('ProgressRewardTip');
      await tapBlank(game);
      await game.tapNamed('close');
      // The expiry comes from the server's clock, read through the return value of onServer, so it
      // does not depend on the clock of the machine running the tour. It makes the basket a timed
      // item, whose tip is snapped last.
      const basket = { itemId: MORNING_BASKET, count: 1, id: 1, expireTime: game.onServer((_player, { now }) => now) };
      const items = [{ itemId: COIN, count: 1200 }, { itemId: EXP, count: 80 }, basket];
      await game.open('GetRewardView', { items, emps: [], gettype: BATTLE_HEADER });
      await waitForReward(game);
      await snap('GetRewardView-battle');
      await game.tapText('清晨小篮');
      await game.waitForView('PropTipView');
      await snap('PropTipView-timed');
    },
  },
});
