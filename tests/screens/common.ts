/*
 * Takes pictures of dialogs that many features share: the question dialog, the notes, the prompt
 * after a lost connection, the unlock and item tips, and the curtain between scenes. Some are
 * opened directly with made-up data, others are reached by playing up to the point where the game
 * shows them itself.
 */
import { CLOTHES } from '@content/characters/wardrobe';
import { COIN, GEM } from '@content/items/catalogue';
import { withFullBag } from '@tests/harness/arrange/items';
import { settledPlayer } from '@tests/harness/players';
import { openBag, tapBlank } from '@tests/harness/steps/items';
import { tapInMenu } from '@tests/harness/steps/mainui';
import { defineScreens } from '@tools/screens/defineScreens';
import { Tip_TodayHintEnum } from '@/core/tips/Tip_TodayHintEnum';
import { UnLockTipType } from '@/core/unlock/UnLockTipData';

export default defineScreens({
  dialogs: {
    player: settledPlayer,
    async visit(game, snap) {
      const hintType = Tip_TodayHintEnum.FlowerOrderRefresh;
      // The `;` marks the place of the cost within the sentence, between "spend" and "to refresh
      // the orders?".
      const txtTip = '确定消耗;刷新订单吗？';
      await game.open('TipView', { isShowConsume: true, txtTip, itemID: GEM, consumeNum: 12, hintType });
      await game.tapText('今日不再提示');
      await snap('TipView-cost');
      await game.tapText('取消');
      await tapInMenu(game, '衣柜');
      await game.tapNamed('help');
      await game.waitForView('UINotesView');
      await snap('UINotesView');
      await tapBlank(game);
      // Closing the wardrobe with an unsaved piece on makes the game ask by itself, so this
      // TipView is not opened by the visit.
      await game.tapText(CLOTHES.tousled.name);
      await game.tapNamed('close', { within: 'ClothView' });
      await game.waitForView('TipView');
      await snap('TipView');
      await game.tapText('确定');
      // The server drops the player, and the prompt follows without a tap.
      game.server.dismiss(game.userId);
      await game.waitForView('PromptView');
      await snap('PromptView');
    },
  },
  unlocks: {
    player: [settledPlayer, withFullBag, (player) => Object.assign(player, { level: 2 })],
    async visit(game, snap) {
      // The price is written as item id, `#` and amount, here 200 coins.
      await game.open('UnLockTipView', { type: UnLockTipType.Field, id: 7, price: `${COIN}#200` });
      await snap('UnLockTipView');
      await game.tapText('取消');
      await game.tapText('成长之路');
      await game.waitForView('GrowPathView');
      await game.advance({ seconds: 1 });
      await game.tapText('换装');
      await game.waitForView('ActionOpenTipView');
      await snap('ActionOpenTipView');
      await tapBlank(game);
      await game.tapNamed('close');
      await openBag(game);
      await game.tapText('营养土');
      await game.waitForView('PropTipView');
      await snap('JumpItem');
      await tapBlank(game);
      await game.tapText('花神的馈赠');
      await game.waitForView('PropTipView');
      await snap('ZqScrollView');
    },
  },
  curtain: {
    player: settledPlayer,
    async visit(game, snap) {
      // Kept as text because it runs in the page, where the module path is resolved.
      const wait = `({ EventMgr }) => EventMgr.Instance.wait('SWITCH_SCENE_CALLCLOSE_DONE')`;
      // Not awaited here, as that would hold up the very step that opens the curtain. Both
      // promises are awaited together below.
      const covered = game.page.evaluate(`import('/src/base/EventMgr.ts').then(${wait})`);
      await Promise.all([covered, game.open('SwitchSceneView')]);
      await snap('SwitchSceneView');
    },
  },
});
