/*
 * Snaps the shop and its plots at work, then goes through decorating it. The working tour only
 * moves the camera over a prepared shop; the decorating tour holds a press on the bookshelf to
 * enter the fitment view and then tries skins, tables and wall pieces. Camera positions are fixed,
 * so the snaps depend on the layout of the map.
 */
import { flower } from '@content/flowers/catalogue';
import { Furniture } from '@content/mapunits/catalogue';
import { withPlanted } from '@tests/harness/arrange/farm';
import { florist, withSale, withTables } from '@tests/harness/arrange/shop';
import type { BrowserGame } from '@tests/harness/BrowserGame';
import { owning, settledPlayer } from '@tests/harness/players';
import { defineScreens } from '@tools/screens/defineScreens';

/**
 * Joins the item id and a number in the form the map uses as key: an id of 12 would give 12#1.
 */
const BOOKSHELF = `${Furniture.Bookshelf}#1`;

/**
 * Centres the camera on a map point at a fixed zoom. The check on point satisfies the optional
 * argument of inPage; here a point is always passed.
 */
async function lookAt(game: BrowserGame, x: number, y: number): Promise<void> {
  await game.inPage(({ Map: map }, point) => point && map.groundroot.DoCamMoveAction({ point, camOrtho: 1200 }), {
    x,
    y,
  });
}

const [rose, tulip, lily] = [flower('rose'), flower('tulip'), flower('lily')];

export default defineScreens({
  working: {
    player: [
      settledPlayer,
      florist,
      owning({ [lily.cardId]: 1 }),
      withTables(1, 2, 3),
      withSale(2, 600),
      withPlanted(rose.id, [1, 2, 3], 0),
      withPlanted(tulip.id, [4, 5], 600),
      withPlanted(rose.id, [6]),
    ],
    // The arrangement fills six plots: roses in 1 to 3, tulips in 4 and 5, and a rose in 6,
    // planted with differing times so that several stages are in view together.
    async visit(game, snap) {
      await game.advance({ seconds: 1.2 });
      await snap('start');
      await lookAt(game, 71, 45);
      await snap('plants');
      await lookAt(game, 85, 31);
      await snap('sales');
    },
  },
  decorating: {
    player: settledPlayer,
    async visit(game, snap) {
      await lookAt(game, 72, 38);
      await snap('facilities');
      await lookAt(game, 90, 26);
      // Asks the page where the bookshelf is on the screen. This has to follow lookAt, since the
      // answer changes with the camera. An unknown key gives undefined.
      const point = await game.inPage(
        ({ Map: map }, key = '') => map.mapItemRoot.GetMapItem(key)?.node.localToScreen(),
        BOOKSHELF,
      );
      // Stops with a clear message, as the presses below need a real position.
      if (!point) throw new Error('The shop has no bookshelf');
      await game.pointer('down', point);
      // Waiting between down and up keeps the press held until the fitment view opens; releasing
      // sooner would make it a short tap.
      await game.waitForView('FitmentView');
      await game.pointer('up', point);
      await snap('selected');
      await game.tapNamed('btn_cancel');
      await game.tapText('建造');
      await game.tapText('樱花墙纸');
      await game.tapText('地板');
      await game.tapText('薄荷格子砖');
      await snap('skins');
      await game.tapText('设施');
      await game.tapText('樱粉花台');
      await snap('tables');
      await game.tapText('家具');
      await game.tapText('墙饰');
      await game.tapText('海景挂画');
      await game.advance({ seconds: 1.2 });
      await snap('wall');
    },
  },
});
