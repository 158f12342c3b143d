/*
 * Walks through the shop's screens in four scenarios: arranging flowers at a table, selling them,
 * serving orders and raising the shop's level. They share the base `player`, and all but `table`
 * add arrangements that put the shop into the state to be pictured. Each `visit` then works one
 * running game from view to view, so a popup opened for a picture has to be dismissed before the
 * next tap underneath it.
 */
import { STARTER } from '@content/flowers/catalogue';
import { ORDER_PROGRESS, TABLE_SPEED_UP } from '@content/items/catalogue';
import {
  florist,
  readyForSecondShopLevel,
  withEveryArrangement,
  withSale,
  withTables,
} from '@tests/harness/arrange/shop';
import type { Arrangement } from '@tests/harness/Hands';
import { owning, settledPlayer } from '@tests/harness/players';
import { tapBlank } from '@tests/harness/steps/items';
import { makeArrangement, openShopLevel, pickFlowers } from '@tests/harness/steps/shop';
import { defineScreens } from '@tools/screens/defineScreens';

const player = [settledPlayer, florist];

/**
 * Replaces the board's orders instead of adding to them, so this one at position 1 is the sole
 * entry. The reward is written as an item id, a `#` and the amount, here 1.
 */
const withAdvertOrder: Arrangement = ({ orderBoard }) => {
  orderBoard.orders = [{ position: 1, npcId: 1, cost: '', reward: `${TABLE_SPEED_UP}#1`, status: 0, cooldown: 0 }];
};

/**
 * Adds to the tables already there, so the entry comes on top of them. Its `refreshTime` lies 5
 * before `now` and has thus passed when the game starts.
 */
const withSoldOutTable: Arrangement = ({ displayTables }, { now }) => {
  displayTables.push({ position: 3, flowerArtId: STARTER.arrangementId, count: 3, refreshTime: now - 5 });
};

export default defineScreens({
  table: {
    player,
    async visit(game, snap) {
      await game.open('FlowerTableView');
      await game.tapText('藤编花篮');
      await snap('FlowerTableView-locked');
      await game.tapText('暖陶罐');
      // The names come from the same `STARTER` entry that the catalogue holds, so a change of its
      // flowers carries over to what is picked here.
      await pickFlowers(game, ...STARTER.flowers.map(({ name }) => name));
      await game.advance({ seconds: 0.6 });
      await snap('FlowerTableView');
      await makeArrangement(game);
      await game.waitFor('继续插花');
      await snap('FlowerTableMakeDoneView');
    },
  },
  sell: {
    player: [
      ...player,
      withEveryArrangement(4),
      owning({ [TABLE_SPEED_UP]: 1 }),
      withTables(1, 2),
      withSale(30, 600),
      withSoldOutTable,
    ],
    async visit(game, snap) {
      await game.open('FlowerSellView');
      await snap('FlowerSellView-selling');
      await game.tapText('一键加速');
      await game.waitForView('FlowerSellSpeedUpTipView');
      await snap('FlowerSellSpeedUpTipView');
      // Leaves the speed-up tip, which would otherwise still lie open when `right` is tapped.
      await tapBlank(game);
      await game.tapNamed('right');
      await game.tapText('春日来信');
      await snap('FlowerSellView');
      await game.tapNamed('right');
      await snap('FlowerSellView-soldOut');
    },
  },
  orders: {
    player: [...player, owning({ [ORDER_PROGRESS]: 4 }), withAdvertOrder],
    async visit(game, snap) {
      await game.open('FlowerOrderView');
      await game.tapText('提交', { nth: 1 });
      await game.advance({ seconds: 2 });
      await game.tapNamed('milestoneBox', { nth: 2 });
      await snap('FlowerOrderView');
      await tapBlank(game);
      await game.tapNamed('close');
      await game.open('CustomerOrderView');
      await snap('CustomerOrderView');
      await game.tapNamed('customerTab', { nth: 1 });
      await snap('CustomerOrderView-onTheWay');
    },
  },
  level: {
    player: [...player, readyForSecondShopLevel],
    async visit(game, snap) {
      // Taken before any tap, so it shows what the player meets right after the start.
      await snap('ShopUpgrade_Btn');
      await openShopLevel(game);
      await game.tapText('培育鲜花');
      await game.waitForView('ShopUpgradeTaskInfoView');
      await snap('ShopUpgradeTaskInfoView');
      await tapBlank(game);
      await game.tapText('晋升');
      await game.waitForView('ShopUpgradeSucceedView');
      await snap('ShopUpgradeSucceedView');
      // Takes the success view away, so that the next picture shows the upgrade view it was opened
      // from.
      await tapBlank(game);
      await snap('ShopUpgradeView');
      await game.tapText('更换店铺');
      await game.tapText('金秋枫苑');
      await snap('ShopUpgradeView-scenes');
    },
  },
});
