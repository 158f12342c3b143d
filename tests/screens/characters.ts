/*
 * Takes pictures of the player's character at work, of customers and a passer-by, and of the
 * wardrobe. Each entry pairs a prepared player with a visit that brings the game to a state and
 * then names the picture through `snap`. The map scenes are reached by calling the page's own
 * modules, the wardrobe by tapping captions.
 */
import { withCustomers } from '@tests/harness/arrange/characters';
import { withSale } from '@tests/harness/arrange/shop';
import { settledPlayer } from '@tests/harness/players';
import { tapInMenu } from '@tests/harness/steps/mainui';
import { defineScreens } from '@tools/screens/defineScreens';

export default defineScreens({
  onTheMap: {
    player: settledPlayer,
    async visit(game, snap) {
      await game.inPage(({ Map: map, Player }) =>
        map.groundroot.DoCamMoveAction({ point: Player.me.property.NowPoint, camOrtho: 950 }),
      );
      // The found point is at the character's feet and y grows upwards, so the tap goes 80 higher
      // to land on the body: feet at y 500 give a tap at y 580.
      const { point: feet } = await game.waitFor({ name: 'animRoot' });
      await game.tapAt({ x: feet.x, y: feet.y + 80 });
      await snap('HUD_EmjoyRoulette');
      await game.tapNamed('emote', { nth: 0 });
      await snap('HUD_Emjoy');
      for (const work of ['Check_Plant', 'Check_Water', 'Check_Harvest'] as const) {
        // The action's name travels as an argument because the callback runs in the page, where
        // this loop's variables do not exist.
        await game.inPage(({ Player: { me } }, name) => me.action[name](me.property.NowPoint), work);
        await game.advance({ seconds: 0.3 });
        await snap(work);
      }
      await game.inPage(({ Player }) => Player.me.action.Check_WalkTo({ x: 75, y: 36 }, 60));
      await snap('walking-away');
    },
  },
  townsfolk: {
    player: [settledPlayer, withCustomers(1, 2, 4), withSale(3, 600)],
    async visit(game, snap) {
      await game.inPage(({ Map: map }) => map.groundroot.DoCamMoveAction({ point: { x: 60, y: 30 }, camOrtho: 1000 }));
      // `nth` counts from 0, so 2 waits for the third bubble, one for each of the three customers
      // arranged above.
      await game.waitFor({ name: 'orderBubble', nth: 2 });
      await snap('customers');
      await game.inPage(({ Map: map }) => map.groundroot.DoCamMoveAction({ point: { x: 86, y: 30 }, camOrtho: 1500 }));
      await game.waitFor({ name: 'chatBubble' }, 60);
      await snap('passer-by');
    },
  },
  dressUp: {
    player: settledPlayer,
    async visit(game, snap) {
      await tapInMenu(game, '衣柜');
      await game.waitForView('ClothView');
      await game.advance({ seconds: 1 });
      await snap('ClothView');
      for (const [tab, cloth] of [
        ['头饰', '春日花环'],
        ['背饰', '蝴蝶之翼'],
        ['套装', '薄荷碎花裙'],
      ] as const) {
        // The tab comes first, since the piece of clothing is looked for by its caption in the
        // list that the tab shows.
        await game.tapText(tab);
        await game.tapText(cloth);
      }
      await game.tapText('保存');
      await game.advance({ seconds: 1 });
      await snap('ClothView-dressed');
      await game.tapText('欣赏');
      await snap('ClothView-look');
    },
  },
});
