/*
 * Plays the flower shop from end to end: arranging flowers, selling on tables, order board,
 * customers, shop level and scenes, and the tutorials for them. Most tests start a game with a
 * stocked florist, tap through the real screens, and compare requests, bag and module state with
 * sums worked out from the content tables. Many delay, lose or refuse an answer first, to check
 * that taps, pushes and late replies in another order still leave client and server with the same
 * state. Simulated time moves on when a test advances, skips or waits, so a fault has to be set
 * before the tap that it is meant for.
 */
import { ARRANGEMENTS, flower, STARTER } from '@content/flowers/catalogue';
import { Guide } from '@content/guide/catalogue';
import { COIN, EXP, GEM, ORDER_PROGRESS, TABLE_SPEED_UP } from '@content/items/catalogue';
import { stepThatStarts } from '@content/mainui/mainChain';
import { Scene, Unit } from '@content/map/layout';
import { ARRIVAL_TICKET, DISPLAY_TABLES } from '@content/shop/catalogue';
import { addProsperity } from '@server/rules/levels';
import { withFlowers } from '@tests/harness/arrange/flowers';
import { beginner } from '@tests/harness/arrange/guide';
import { onMainStep } from '@tests/harness/arrange/mainui';
import {
  florist,
  readyForSecondShopLevel,
  STARTER_STOCK,
  withEveryArrangement,
  withSale,
  withTables,
} from '@tests/harness/arrange/shop';
import { type Game, startGame } from '@tests/harness/Game';
import type { Arrangement } from '@tests/harness/Hands';
import { atLevel, owning, SETTLED, settledPlayer } from '@tests/harness/players';
import { itemName, sample, taskName } from '@tests/harness/sample';
import { assertAgreement } from '@tests/harness/shopkeeper/agreement';
import { goHome, visit } from '@tests/harness/steps/characters';
import { playGuide } from '@tests/harness/steps/guide';
import { closeReward, tapBlank } from '@tests/harness/steps/items';
import { claimMainTask } from '@tests/harness/steps/mainui';
import { lookAt } from '@tests/harness/steps/map';
import { tapUnit } from '@tests/harness/steps/mapunits';
import { confirm, makeArrangement, openShopLevel, pickFlowers } from '@tests/harness/steps/shop';
import { describe, expect, test, vi } from 'vitest';
import { SECONDS_PER_DAY } from '@/base/time';
import { Function_ID } from '@/core/unlock/Function_ID';
import { FlowerCloth_Sprite } from '@/game/flowers/pictures/FlowerCloth_Sprite';
import { BonusID } from '@/game/player/BonusID';
import { OrderState } from '@/game/shop/CustomerOrder';
import { OrderInfo } from '@/game/shop/customers/OrderInfo';
import { OrderItem } from '@/game/shop/customers/OrderItem';
import { FlowerSellState } from '@/game/shop/FlowerSell_Model';
import { ShopBuff } from '@/game/shop/shopApi';
import { ShopUpgrade_Btn } from '@/game/shop/upgrade/ShopUpgrade_Btn';
import type { ViewType } from '@/ui/ViewType';

const ART = STARTER.arrangementId;
/**
 * Joins the names of the given levels with a space, the way the texts of a view are joined below,
 * so the result can be put straight into a pattern for old and new level.
 */
const shopNames = (...levels: number[]) => levels.map((level) => sample.row('shop_lv', level).name).join(' ');
const ROSE = STARTER.flowers[0].id;
const FLOWER_NAMES = STARTER.flowers.map(({ name }) => name);
/**
 * The value of one starter arrangement is the sum of its flowers' prices. The expected earnings
 * below are multiples of it, so they follow the content when prices change.
 */
const ART_VALUE = STARTER.flowers.reduce((sum, { price }) => sum + price, 0);
const FIRST_STANDING_PLACE = { x: 61, y: 30 };

/**
 * Extra arrangements are applied after the florist, so they can add to or replace what the florist
 * was given, such as the orders on the board.
 */
const startFlorist = (...more: Arrangement[]) => startGame({ player: [settledPlayer, florist, ...more] });

/**
 * Waits for a change of map in two steps. Play has to stop first; waiting just for play would
 * succeed at once on the old map, before the change has begun. The last second lets the new map
 * settle.
 */
async function arrive(game: Game): Promise<void> {
  await game.until('the curtain', async () => !(await game.isPlaying()));
  await game.until('the other home', () => game.isPlaying(), 30);
  await game.advance({ seconds: 1 });
}

const openFlowerTable = (game: Game) => tapUnit(game, `${Unit.ArrangingTable}#1`);
const openDisplayTable = (game: Game, position: number) => tapUnit(game, `${Unit.SalesTable}#${position}`);
const openBoard = (game: Game) => tapUnit(game, `${Unit.OrderBoard}#1`);

/**
 * Takes the first user id that the server knows besides the player's own state, with 0 as a
 * fallback for the types. The visits need somebody else's home, not a particular one.
 */
const neighbourOf = (game: Game) => game.onServer((_player, { userIds }) => userIds[0] ?? 0);

describe('the flower table', () => {
  test('three flowers in a vase make two arrangements', async () => {
    const game = await startFlorist();
    await openFlowerTable(game);
    await pickFlowers(game, ...FLOWER_NAMES);
    await game.tapNamed('plus', { within: 'FlowerTableView' });
    await makeArrangement(game);
    expect(game.texts('FlowerTableMakeDoneView')).toEqual(
      expect.arrayContaining([itemName(STARTER.arrangementId), 'X2']),
    );
    // The count starts at 1 and one tap on plus makes it 2, so two of each flower are used and two
    // arrangements arrive. Going on afterwards shows the remaining stock against a need of 1,
    // which means that the count was reset.
    expect([game.bagCount(ROSE), game.bagCount(ART)]).toEqual([STARTER_STOCK - 2, 2]);
    await game.tapText('继续插花');
    expect(game.texts('FlowerTableView')).toContain(`${STARTER_STOCK - 2}/1`);
  });

  test('a count that is being typed stays while the bag changes', async () => {
    const game = await startFlorist();
    await openFlowerTable(game);
    await pickFlowers(game, ...FLOWER_NAMES);
    await game.tapNamed('plus', { within: 'FlowerTableView' });
    await game.tap({ text: '2', within: 'FlowerTableView' });
    // Types the number in steps, including the empty field in between, and changes the bag after
    // each one. A redraw that wrote the stored count back into the field would spoil the input,
    // and the request would not say 12.
    for (const typed of ['', '1', '12']) {
      game.platform.textInput.type(typed);
      game.modules.Bag.addToBagByStringArr([`${ROSE}#1`]);
      await game.advance({ seconds: 0.1 });
    }
    game.platform.textInput.end();
    await game.tapText('制作');
    expect(game.requests('ikebana.make')).toEqual([[ART, 12]]);
  });

  test('a cancel while the make is under way does not change what is presented', async () => {
    const game = await startFlorist();
    await openFlowerTable(game);
    await pickFlowers(game, ...FLOWER_NAMES);
    // The second between request and answer is where the cancel falls. The result view then has to
    // name the arrangement that was sent, not read it from a selection that is empty by now.
    game.server.faults.delay('ikebana.make', 1000);
    await game.tapText('制作');
    await game.tapText('取消');
    await game.waitFor({ text: itemName(STARTER.arrangementId), within: 'FlowerTableMakeDoneView' });
  });

  test('a second make that is answered under the first is presented instead, with its own picture', async () => {
    const game = await startFlorist(withFlowers(flower('tulip').id), owning({ [flower('tulip').id]: 1 }));
    await openFlowerTable(game);
    await pickFlowers(game, ...FLOWER_NAMES);
    // Both makes are delayed, so the second is chosen and sent before the first answer is
    // presented. The id is read from the second request, and name and picture are checked
    // separately because they could come from different makes.
    game.server.faults.delay('ikebana.make', 1000, 2);
    await game.tapText('制作');
    await pickFlowers(game, flower('tulip').name);
    await game.tapText('制作');
    await game.advance({ seconds: 4 });
    const second = Number(game.requests('ikebana.make')[1]?.[0]);
    expect(game.texts('FlowerTableMakeDoneView')).toContain(itemName(second));
    expect(game.find(FlowerCloth_Sprite).parts.sprite.frame?.texture.name).toContain(`${second}/`);
  });

  test('picks that make nothing leave the earlier match current, and what is made leads on to a free table', async () => {
    // Table 1 is busy with a sale of 3 for 600 seconds and table 2 is free, so the way from the
    // result to the tables has to end at 2号摆台 and not at the first table.
    const game = await startFlorist(withTables(1, 2), withSale(3, 600));
    await openFlowerTable(game);
    await pickFlowers(game, ...FLOWER_NAMES);
    // Every choice of the sample vases is a recipe.
    vi.spyOn(game.modules.Flowers, 'GetFlowerArtByFlowerIDGroup').mockReturnValue(null);
    await pickFlowers(game, flower('tulip').name);
    await makeArrangement(game);
    expect(game.requests('ikebana.make')).toEqual([[ART, 1]]);
    await game.tapText('前往摆台');
    await game.waitFor('2号摆台');
    expect(game.openViews()).not.toContain('FlowerTableView');
  });

  test('a missing flower opens its tip and sends nothing', async () => {
    const game = await startFlorist();
    await openFlowerTable(game);
    // Puts the tulip in place of the first starter flower. The choice is a valid recipe, but the
    // tulip is not in stock, so the client itself has to stop before sending.
    await pickFlowers(game, flower('tulip').name, ...FLOWER_NAMES.slice(1));
    await game.tapText('制作');
    await game.waitFor({ text: flower('tulip').name, within: 'PropTipView' });
    expect(game.requests('ikebana.make')).toEqual([]);
  });
});

describe('the display tables', () => {
  test('a table is bought, stocked, sped up and collected from', async () => {
    const game = await startFlorist(owning({ [ART]: 5, [TABLE_SPEED_UP]: 5 }));
    await openDisplayTable(game, 2);
    await game.tapText(/^(确定|解锁)$/, { within: 'UnLockTipView' });
    await openDisplayTable(game, 2);
    await game.tapText(itemName(STARTER.arrangementId));
    await game.tapText('最大');
    await game.tapText('上架');
    // Table 2 takes three pieces at most, so 最大 chooses 3 of the 5 and leaves 2. Speeding up uses
    // one item for each piece, 3 of 5, which also leaves 2.
    expect(game.requests('ikebana.onSell')).toEqual([[2, ART, 3]]);
    await game.tapText('一键加速');
    await confirm(game);
    await game.tapText('领取收益');
    await game.waitFor('上架');
    expect([game.bagCount(ART), game.bagCount(TABLE_SPEED_UP)]).toEqual([2, 2]);
    // The starting gold less the price of the second table, plus three arrangements at full value.
    // Speeding up costs items and does not lower what the sale brings.
    expect(game.bagCount(COIN)).toBe(SETTLED.gold - DISPLAY_TABLES[1].price + 3 * ART_VALUE);
  });

  test('a sale that is left open shows its last second and then sells out', async () => {
    const game = await startFlorist(withSale(1, 15));
    await openDisplayTable(game, 1);
    // At zero on the clock the sale still counts as running, and 已售空 follows within about a
    // second. The two waits fix that order, so the last second is neither skipped nor shown as
    // sold out.
    await game.waitFor('00:00:00', 20);
    expect(game.texts()).toContain('正在出售中');
    await game.waitFor('已售空', 1.2);
  });

  test('an empty picker sends nothing, and its last cell leads to a preselected tableful', async () => {
    const game = await startFlorist();
    await openDisplayTable(game, 1);
    await game.tapText('上架');
    await game.waitFor('请先选择一件花艺品');
    await game.tapText('开始插花');
    await makeArrangement(game);
    expect([game.requests('ikebana.onSell'), game.requests('ikebana.make')]).toEqual([[], [[ART, 3]]]);
  });

  test('too few speed-up items shorten the sale, and taking it off pays for what is sold', async () => {
    // Three pieces are on sale and there is one speed-up item, enough for one piece. Taking the
    // sale off then returns the 2 unsold pieces to the bag and pays the value of the 1 that was
    // sold.
    const game = await startFlorist(withSale(3, 60), owning({ [TABLE_SPEED_UP]: 1 }));
    await openDisplayTable(game, 1);
    await game.tapText('一键加速');
    await game.tapText('继续使用');
    await game.tapText('下架');
    await confirm(game);
    expect([game.bagCount(ART), game.bagCount(COIN)]).toEqual([2, SETTLED.gold + ART_VALUE]);
  });

  test('the choice outlasts a scroll, and one key fills the empty tables', async () => {
    const game = await startFlorist(withEveryArrangement(4), withTables(1, 4, 2));
    await openDisplayTable(game, 1);
    await game.tapNamed('left');
    expect(game.texts()).toContain('4号摆台');
    const { point } = await game.waitFor(itemName(STARTER.arrangementId));
    await game.tapAt(point);
    // Drags the list 600 units from the chosen cell, so its cells move and are redrawn. The choice
    // has to hang on the arrangement and not on the cell, or the next button would have nothing to
    // put out.
    await game.drag(point, { x: point.x, y: point.y + 600 });
    await game.tapText('一键上架');
    // Four pieces are in stock and a table holds three, so the first gets 3, the next the
    // remaining 1, and the last stays empty. The second kind of arrangement still has all 4, so it
    // was not used to fill up.
    expect(game.modules.FlowerSell.FlowerSellDataMap.map((table) => [table.flowerArtId, table.count])).toEqual([
      [ART, 3],
      [ART, 1],
      [0, 0],
    ]);
    expect(game.bagCount(ARRANGEMENTS[1]?.id ?? 0)).toBe(4);
  });

  test('a table that was cleared and filled again is full, whichever answer comes last', async () => {
    const game = await startFlorist(withTables(1, 2), withSale(3, 60), owning({ [ART]: 9 }));
    await openDisplayTable(game, 1);
    // Taking table 1 off is answered after 3 seconds, while filling all empty tables is tapped
    // well before. If the late answer cleared the table once more, the first count would be 0
    // instead of 3.
    game.server.faults.delay('ikebana.offSell', 3000);
    await game.tapText('下架');
    await confirm(game);
    await game.tapNamed('right');
    await game.tapText(itemName(STARTER.arrangementId));
    await game.tapText('一键上架');
    await game.advance({ seconds: 4 });
    expect(game.modules.FlowerSell.FlowerSellDataMap.map(({ count }) => count)).toEqual([3, 3]);
    await assertAgreement(game);
  });

  test('two tables are stocked faster than the server answers, and news of another leaves the choice', async () => {
    const game = await startFlorist(withTables(1, 2, 3), owning({ [ART]: 9 }));
    await openDisplayTable(game, 1);
    // Two placements are held up for 1.5 seconds each while the player moves on to table 3 and
    // chooses the maximum there. Their answers arrive during the 4 seconds of waiting and must not
    // set that choice back to 1, hence the expected 1, 1, 3.
    game.server.faults.delay('ikebana.onSell', 1500, 2);
    for (const _ of [1, 2]) {
      await game.tapText(itemName(ART));
      await game.tapText('上架');
      await game.tapNamed('right');
    }
    await game.tapText(itemName(ART));
    await game.tapText('最大');
    await game.advance({ seconds: 4 });
    await game.tapText('上架');
    expect(game.modules.FlowerSell.FlowerSellDataMap.map(({ count }) => count)).toEqual([1, 1, 3]);
  });

  test('a reply that lands during a visit goes to the own tables', async () => {
    const game = await startFlorist(owning({ [ART]: 3 }));
    const { FlowerSell, Home } = game.modules;
    void Home.req_visit(neighbourOf(game));
    await arrive(game);
    // A deep copy, because the module may change its records in place. Comparing the live list
    // with itself would pass even if the reply had been written into the neighbour's tables.
    const hosts = structuredClone(FlowerSell.FlowerSellDataMap);
    FlowerSell.SendSellOnSellMsg(1, ART, 3, vi.fn());
    await game.advance({ seconds: 0.5 });
    expect(FlowerSell.FlowerSellDataMap).toEqual(hosts);
    void Home.req_leaveVisit(neighbourOf(game));
    await arrive(game);
    expect(FlowerSell.FlowerSellDataMap).toMatchObject([{ position: 1, count: 3 }]);
  });
});

describe('the order board', () => {
  test('a served order rests its slot and fills the bar, whose box pays once', async () => {
    const game = await startFlorist(owning({ [ORDER_PROGRESS]: 2 }));
    await openBoard(game);
    await game.tapText('提交', { nth: 0 });
    await game.waitFor(/^\d+S后刷新$/);
    expect(game.bagCount(ORDER_PROGRESS)).toBe(3);
    await game.advance({ seconds: 2 });
    // With 2 points arranged and 1 from the order, the bar stands at 3, enough for the first box.
    // The same box is tapped again after its reward, and one request in total shows that a claimed
    // box sends nothing.
    await game.tapNamed('milestoneBox', { nth: 0 });
    await closeReward(game);
    await game.tapNamed('milestoneBox', { nth: 0 });
    expect(game.requests('game.progress')).toHaveLength(1);
    await game.skip({ seconds: 100 });
    expect(game.texts()).not.toContain('订单刷新中...');
  });

  test("yesterday's points and claims are gone, though the game stayed open", async () => {
    const game = await startFlorist(owning({ [ORDER_PROGRESS]: 3 }));
    await openBoard(game);
    await game.tapNamed('milestoneBox', { nth: 0 });
    await closeReward(game);
    // Counts the slots while the board is still fresh. After the day has changed, each slot has to
    // offer a refresh button again, which also proves that no slot is left in its rest.
    const slots = game.modules.FlowerOrder.totalOrderData?.orderList.values().length ?? 0;
    await game.tapText('刷新', { nth: 0 });
    await game.waitFor('免费刷新 2/3');
    await game.skip({ seconds: SECONDS_PER_DAY });
    await game.waitFor('免费刷新 3/3');
    expect(game.bagCount(ORDER_PROGRESS)).toBe(0);
    expect(game.texts().filter((text) => text === '刷新')).toHaveLength(slots);
    await game.tapText('提交', { nth: 0 });
    await game.waitFor(/^\d+S后刷新$/);
    expect(game.bagCount(ORDER_PROGRESS)).toBe(1);

    // The same change of day, now with the board closed: the points and claims have to be gone
    // when it opens again, without a view that was there to notice midnight.
    await game.tapNamed('close', { within: 'FlowerOrderView' });
    await game.skip({ seconds: SECONDS_PER_DAY });
    await openBoard(game);
    await game.waitFor('免费刷新 3/3');
    expect([game.bagCount(ORDER_PROGRESS), game.modules.FlowerOrder.totalOrderData?.hasReward]).toEqual([0, []]);

    // A client that starts after midnight has nothing to take away.
    await game.tapText('提交', { nth: 0 });
    await game.skip({ seconds: SECONDS_PER_DAY });
    await game.reload();
    expect(game.bagCount(ORDER_PROGRESS)).toBe(0);
  });

  test('refreshes turn paid after the free ones', async () => {
    const game = await startFlorist();
    await openBoard(game);
    // Uses up the three free refreshes, checking the counter before each. The diamonds are
    // compared before the fourth one, so a charge for a free refresh cannot hide in the final sum;
    // the fourth costs 2 after a confirmation.
    for (const left of [3, 2, 1]) {
      await game.waitFor(`免费刷新 ${left}/3`);
      await game.tapText('刷新', { nth: 0 });
    }
    expect(game.bagCount(GEM)).toBe(SETTLED.diamonds);
    await game.tapText('刷新', { nth: 0 });
    await confirm(game);
    expect(game.bagCount(GEM)).toBe(SETTLED.diamonds - 2);
  });

  test('a refresh that waits for another costs what the player has agreed to, or asks again', async () => {
    const game = await startFlorist(({ orderBoard }) => {
      // Two of the three free refreshes are used, so one is left. While it is under way the client
      // cannot yet know whether the next one is free.
      orderBoard.refreshes = 2;
    });
    await openBoard(game);
    game.server.faults.delay('order.flowerRefresh', 1500, Infinity);
    await game.tapText('刷新', { nth: 0 });
    await game.tapText('刷新', { nth: 1 });
    await game.waitFor({ text: '2', within: 'TipView' }, 3);
    await confirm(game);
    await game.tapText('刷新', { nth: 2 });
    // The third refresh is agreed to while the second is pending, at the price known then. Once
    // the second is charged the price has risen to 4, so the player is asked again and the
    // diamonds still stand at minus 2. After the second yes the total is 2 + 4 = 6.
    await confirm(game);
    await game.waitFor({ text: '4', within: 'TipView' }, 3);
    expect(game.bagCount(GEM)).toBe(SETTLED.diamonds - 2);
    await confirm(game);
    await game.advance({ seconds: 2 });
    expect([game.requests('order.flowerRefresh'), game.bagCount(GEM)]).toEqual([[[1], [2], [3]], SETTLED.diamonds - 6]);
  });

  test('another refresh costs nothing unasked while nobody knows whether the last free one is used', async () => {
    const game = await startFlorist(({ orderBoard }) => {
      orderBoard.refreshes = 2;
    });
    await openBoard(game);
    // The last free refresh hangs for 9 seconds, long enough for the client to show that it is
    // checking. A second refresh tapped in that state must not be charged, as no price has been
    // confirmed for it.
    game.server.faults.delay('order.flowerRefresh', 9000);
    await game.tapText('刷新', { nth: 0 });
    await game.waitFor('网络不稳定，正在核对…');
    game.server.faults.delay(/^[^/]/, 1500, Infinity);
    await game.tapText('刷新', { nth: 1 });
    await game.idle(10);
    expect(game.bagCount(GEM)).toBe(SETTLED.diamonds);
  });

  // Replaces the whole board with one order for each cost and sets the stock of roses. Positions
  // start at 1, so the button with index 4 belongs to position 5 in the requests.
  function withRoseOrders(roses: number, ...costs: readonly number[]): Arrangement {
    return ({ orderBoard }, { items }) => {
      const order = { npcId: 1, reward: `${COIN}#1`, status: 0, cooldown: 0 };
      orderBoard.orders = costs.map((cost, index) => ({ ...order, position: index + 1, cost: `${ROSE}#${cost}` }));
      items.set(ROSE, roses);
    };
  }

  test('orders that are handed in faster than the server answers end with the tip of the flower that ran out', async () => {
    const game = await startFlorist(withRoseOrders(5, 6, 2, 2, 2, 2));
    const expectTip = async () => {
      await game.waitFor({ text: itemName(ROSE), within: 'PropTipView' }, 5);
      await tapBlank(game);
      expect(game.openViews()).toEqual(['FlowerOrderView']);
    };
    await openBoard(game);
    await game.tapText('提交', { nth: 0 });
    await expectTip();
    game.server.faults.delay('order.flowerComplete', 1500, Infinity);
    // Five roses, and the orders cost 6, 2, 2, 2 and 2. The first one fails at once with 6 against
    // 5. Then the taps run from the bottom upwards, so a button that vanishes does not shift those
    // still to be tapped: 5 becomes 3, then 1, and the next order lacks a rose. Sent were
    // positions 5 and 4, and 1 rose remains.
    for (const nth of [4, 3, 2, 1]) await game.tapText('提交', { nth });
    await expectTip();
    expect([game.requests('order.flowerComplete'), game.bagCount(ROSE)]).toEqual([[[5], [4]], 1]);
  });

  test('a second tap on an order does not hand in the next one of its slot, or tell what that one lacks', async () => {
    const game = await startFlorist(withRoseOrders(4, 2, 2));
    await openBoard(game);
    game.server.faults.delay('order.flowerComplete', 1500, Infinity);
    // Four roses cover both orders of 2 exactly. The third tap hits the first slot again while its
    // answer is pending. It must neither become a request for the slot's next order nor open a
    // tip, since the player had not seen that order.
    for (const nth of [0, 1, 0]) await game.tapText('提交', { nth });
    await game.advance({ seconds: 5 });
    expect([game.requests('order.flowerComplete'), game.openViews()]).toEqual([[[1], [2]], ['FlowerOrderView']]);
  });

  test('an advert pays its order, and is watched once for each, however often the player taps', async () => {
    const offerAdvert: Arrangement = ({ orderBoard }, { now }) => {
      orderBoard.orders[0] = { position: 1, npcId: 1, cost: '', reward: `${GEM}#5`, status: 0, cooldown: now - 1 };
    };
    const game = await startFlorist(offerAdvert);
    game.allowErrors(/flowerAdStatus/);
    await openBoard(game);
    // The advert is watched, but the call that reports it is lost. Further taps on 观看 have to
    // catch up on the report without playing the advert again, which the single
    // recordAdvertisingView shows.
    game.server.faults.lose('order.flowerAdStatus');
    await game.tapText('观看');
    await game.tapText('观看');
    await game.advance({ seconds: 8 });
    await game.tapText('观看');
    game.server.faults.delayReply('order.flowerComplete', 6000);
    await game.tapText('领取', { within: 'FlowerOrderView' });
    await game.advance({ seconds: 7 });
    await closeReward(game);
    expect(game.requests('advertising.recordAdvertisingView')).toHaveLength(1);
    expect(game.bagCount(GEM)).toBe(SETTLED.diamonds + 5);

    // Puts a second advert order into the same slot on the server and loads the board again. The
    // count of views rises to 2, so what was remembered as watched belongs to the one order and
    // not to the slot.
    game.onServer(offerAdvert);
    await game.tapNamed('close', { within: 'FlowerOrderView' });
    void game.modules.FlowerOrder.load();
    await openBoard(game);
    await game.tapText('观看');
    expect(game.requests('advertising.recordAdvertisingView')).toHaveLength(2);
  });

  test('without a board, or a fresh shop record, the screens still open and close', async () => {
    // The game is created without entering it, because the faults have to be in place before the
    // client asks for board and shop during login. The 9 progress points would make boxes
    // claimable if the client judged by points alone.
    const game = await startGame({ player: [settledPlayer, owning({ [ORDER_PROGRESS]: 9 })], enter: false });
    game.allowErrors(/order\.flowerInfo|shop\.shopInit|1010/);
    game.server.faults.fail('order.flowerInfo');
    game.server.faults.fail('shop.shopInit');
    await game.enterGame();
    const { FlowerOrder } = game.modules;
    const boxes = game.modules.ProgressReward.getProgressRewardArray(Function_ID.FlowerOrder_1004) ?? [];
    expect([FlowerOrder.getRedPointState(1), ...boxes.map((box) => FlowerOrder.isBoxClaimable(box))]).not.toContain(
      true,
    );
    for (const view of ['FlowerOrderView', 'ShopUpgradeView'] as const) {
      await game.open(view);
      await game.tapNamed('close', { within: view });
      expect(game.openViews()).not.toContain(view);
    }

    // Opening the board again shows orders at last, so the refused first load has not left the
    // module stuck without data.
    await game.open('FlowerOrderView');
    await game.waitFor({ text: '提交', within: 'FlowerOrderView' });
  });
});

describe('the customers', () => {
  test('a customer walks in, has their order made, and walks out', async () => {
    const game = await startFlorist();
    const { CustomerOrder, NPC } = game.modules;
    // Remembers which customer comes and how many pieces they ask for before anything is shown.
    // The defaults of 0 serve the types; the id is needed at the end to see that the figure has
    // left the map.
    const { id = 0, count: asked = 0 } = CustomerOrder.GetOrderInfobyIndex(1) ?? {};
    await lookAt(game, FIRST_STANDING_PLACE);
    await game.waitFor({ name: 'orderBubble' }, 40);
    // A reload of the orders replaces the record that the customer came with.
    void CustomerOrder.SendOrderInit();
    await game.tapNamed('orderBubble');
    expect(game.find(OrderInfo).parts.btnCanel.node.drawable?.grayscale).toBe(true);
    await game.tapText('拒绝');
    await game.tapText('前往制作');
    await makeArrangement(game);
    // The arranging screen opens with the customer's arrangement and count filled in, so the
    // request has to carry exactly the number asked for. The payment checked below is twice the
    // value of those pieces.
    expect(game.requests('ikebana.make')).toEqual([[ART, asked]]);
    await game.tapText('确定');
    await game.tapNamed('close', { within: 'FlowerTableView' });
    await game.tapNamed('orderBubble');
    await game.tapText('提交');
    expect(game.texts()).toEqual(expect.arrayContaining(['立即到达', '每日可招待次数12/13']));
    expect(game.bagCount(COIN)).toBe(SETTLED.gold + 2 * asked * ART_VALUE);
    await game.until('the customer to leave', () => !NPC.FO?.GetFo(id), 40);
  });

  test('a ticket brings a customer; the last serve sends all away, and a bought one brings them back', async () => {
    const game = await startFlorist(owning({ [ART]: 9, [ARRIVAL_TICKET]: 1 }), ({ customers }) => {
      // With 12 of 13 serves used, the one below is the last of the day. Afterwards the room is
      // empty although other customers had been due, and a bought serve shows 1/13 and brings
      // three of them back.
      customers.servedToday = 12;
    });
    await game.open('CustomerOrderView', 1);
    await game.tapText('立即到达');
    await confirm(game);
    await game.tapText('提交');
    await game.waitFor('暂时没有顾客');
    await game.advance({ seconds: 2 });
    await game.tapNamed('plus', { within: 'CustomerOrderView' });
    await confirm(game);
    await game.waitFor('每日可招待次数1/13');
    expect(game.modules.CustomerOrder.OrderList.map(({ flowerArtId }) => flowerArtId)).toEqual([ART, ART, ART]);
  });

  test('a last serve that raises the level sends all away, though it is told of the new limit first', async () => {
    const nearlyLevel12: Arrangement = ({ customers }, ctx) => {
      customers.servedToday = 12;
      // One point of experience short of level 12, so the last serve also raises the level and
      // with it the daily limit. The reply is held back for a second to let the news of the level
      // come first.
      ctx.items.set(EXP, ctx.tables.row('player_level', 11).exp - 1);
    };
    const game = await startFlorist(atLevel(11), owning({ [ART]: 9 }), nearlyLevel12);
    await game.open('CustomerOrderView');
    game.server.faults.delayReply('order.npcComplete', 1000);
    await game.tapText('提交');
    await game.advance({ seconds: 2 });
    const served = game.onServer(({ customers }) => customers.orders.map(({ flowerArtId }) => flowerArtId));
    expect(game.modules.CustomerOrder.RemainingNum).toBe(1);
    // Thirteen serves were used and 1 remains, so the limit has become 14. The client's customers
    // are compared with the server's list, which shows whether the last serve was judged by the
    // old limit as it is there.
    expect(game.modules.CustomerOrder.OrderList.map(({ flowerArtId }) => flowerArtId)).toEqual(served);
  });

  test('two who are served faster than the server answers are both served', async () => {
    const game = await startFlorist(owning({ [ART]: 9 }));
    // Two minutes bring in a second customer, so there are two to serve. Both calls are delayed by
    // 1.5 seconds, and 11 of 13 afterwards means that neither was swallowed.
    await game.skip({ seconds: 120 });
    await game.open('CustomerOrderView');
    game.server.faults.delay('order.npcComplete', 1500, 2);
    await game.tapText('提交');
    await game.tap(game.findAll(OrderItem)[1] ?? expect.unreachable());
    await game.tapText('提交');
    await game.waitFor('每日可招待次数11/13', 4);
    expect(game.bagCount(COIN)).toBeGreaterThan(SETTLED.gold);
  });

  test('a double tap serves one customer, also when the next one is there at once', async () => {
    const game = await startGame({
      player: [settledPlayer, florist, owning({ [ART]: 9 })],
      // Sets the interval between customers to 0 in the content tables, so the next one stands
      // there as soon as one is served. The second tap falls on the same point, where a button for
      // the next customer may already be, and has to be ignored.
      tables: (_name, rows) => rows.map((row) => (row.id === 'npc_order_interval' ? { ...row, neirong1: 0 } : row)),
    });
    await game.open('CustomerOrderView');
    const { point } = await game.waitFor('提交');
    await game.tapAt(point);
    await game.tapAt(point);
    expect(game.requests('order.npcComplete')).toHaveLength(1);
    await game.tapText('提交');
    expect(game.requests('order.npcComplete')).toHaveLength(2);
  });

  test('a refused submit does not move the tutorial on', async () => {
    const game = await startFlorist(owning({ [ART]: 9 }));
    // Spies on the step check of the tutorial without replacing it. A refused order must not
    // report success, or the tutorial would go on while the customer is still waiting.
    const report = vi.spyOn(game.modules.Guide, 'checkUINextStep');
    game.allowErrors(/order\.npcComplete|1010/);
    game.server.faults.fail('order.npcComplete');
    await game.open('CustomerOrderView');
    await game.tapText('提交');
    expect(report).not.toHaveBeenCalled();
  });
});

describe("the shop's level", () => {
  test('an unfinished task is pointed at', async () => {
    const game = await startFlorist();
    await openShopLevel(game);
    await game.tapText('晋升');
    await game.waitFor({ name: 'pointer', within: 'ShopUpgradeView' });
    expect(game.requests('shop.upgradeShop')).toEqual([]);
  });

  test('a level-up counts once, though it is tapped twice and its pushes come first', async () => {
    const game = await startFlorist(readyForSecondShopLevel);
    await openShopLevel(game);
    // The reply comes 1.5 seconds after the tap while pushes are not held back. The second tap
    // after 1 second falls between the two, when the client may already know the new level but the
    // call is still open.
    game.server.faults.delayReply('shop.upgradeShop', 1500);
    await game.tapText('晋升');
    await game.advance({ seconds: 1 });
    await game.tapText('晋升');
    await game.waitForView('ShopUpgradeSucceedView');
    expect(game.texts('ShopUpgradeSucceedView').join(' ')).toMatch(new RegExp(`${shopNames(1, 2)} \\S+ 3 4`));
    expect(game.requests('shop.upgradeShop')).toHaveLength(1);
    await assertAgreement(game);
  });

  test('at the last level its dot goes out with the last reward', async () => {
    const game = await startGame({
      player: [settledPlayer, florist, readyForSecondShopLevel],
      // Cuts the level table down to its first row, so the player is at the last level and there
      // is nothing to rise to. The dot may then depend on unclaimed rewards alone, and has to go
      // out with the last of them.
      tables: (name, rows) => (name === 'shop_lv' ? rows.slice(0, 1) : rows),
    });
    const { ShopUpgrade, RedPoint } = game.modules;
    expect(RedPoint.RedDotData.shop).toBe(1);
    for (const { taskId } of ShopUpgrade.UpgradeTaskMap) ShopUpgrade.ShopUpgradeTaskReward(taskId, () => {});
    await game.advance({ seconds: 1 });
    expect(RedPoint.RedDotData.shop).toBe(0);
  });

  test.each([100, 400, 1500])(
    'a scene is entered as soon as its answer comes after %i ms, under a notice',
    async (ms) => {
      const game = await startFlorist(owning({ [Scene.Autumn.item]: 1 }));
      await openShopLevel(game);
      await game.tapText('更换店铺');
      await game.tapText(itemName(Scene.Autumn.item));
      // Raises the prosperity on the server, which brings up a notice over the scene picker. The
      // change of scene must not wait for that notice to close.
      game.onServer((_, ctx) => addProsperity(ctx, 50));
      await game.waitForView('FightingUpView');
      game.server.faults.delay('shop.changeScene', ms);
      await game.tapText('选择');
      // The limit is the delay plus a tenth of a second, for example 0.5 seconds at 400 ms. A
      // client that waited for a timer or an animation after the answer would miss it.
      await game.until('the curtain', async () => !(await game.isPlaying()), ms / 1000 + 0.1);
    },
  );

  test('a scene that is answered during a visit waits at home, without the old furniture', async () => {
    const game = await startFlorist(owning({ [Scene.Autumn.item]: 1 }));
    const { Home, Map: map } = game.modules;
    Home.HomeData.Deco = 'the old layout';
    await openShopLevel(game);
    await game.tapText('更换店铺');
    await game.tapText(itemName(Scene.Autumn.item));
    game.server.faults.delay('shop.changeScene', 4000);
    await game.tapText('选择');
    await game.tapNamed('close', { within: 'ShopUpgradeView' });
    // The visit begins inside the 4 seconds before the answer. The answer therefore arrives on the
    // neighbour's map, which has to stay as it is; the autumn map appears after going home, with
    // an empty layout because the old furniture belongs to the old scene.
    await visit(game, neighbourOf(game));
    const hostsMap = map.mapName;
    await game.advance({ seconds: 4 });
    expect([map.mapName, Home.is_InMyHome, game.requests('shop.changeScene')]).toEqual([hostsMap, false, [[2]]]);
    await goHome(game);
    expect([map.mapName, Home.Deco]).toEqual([Scene.Autumn.map, '']);
  });

  test.each([false, true])(
    'a scene whose change went unheard is entered once nothing is interrupted by it; opened again: %s',
    async (isReopened) => {
      const game = await startFlorist(owning({ [Scene.Autumn.item]: 1 }));
      game.allowErrors(/changeScene/);
      await openShopLevel(game);
      await game.tapText('更换店铺');
      await game.tapText(itemName(Scene.Autumn.item));
      game.server.faults.delay('shop.changeScene', 9000);
      await game.tapText('选择');
      if (isReopened) {
        await game.tapNamed('close', { within: 'ShopUpgradeView' });
        await openShopLevel(game);
        await game.tapText('更换店铺');
      }
      await game.advance({ seconds: 8 });
      // After 8 seconds the shop view is still open and not torn down by a change of map, while
      // the button to choose is gone. The new scene is entered once the view is closed, as from
      // then on nothing is interrupted.
      expect([game.openViews(), await game.sees('选择')]).toEqual([['ShopUpgradeView'], false]);
      await game.tapNamed('close', { within: 'ShopUpgradeView' });
      await arrive(game);
      expect(game.modules.Map.mapName).toBe(Scene.Autumn.map);
    },
  );

  test('a layout that was saved unheard is taken over, though the shop was looked at before the catch-up', async () => {
    const game = await startFlorist();
    const { Home } = game.modules;
    // Changes the layout on the server directly, so the client has not heard of it. Opening the
    // shop level loads fresh shop data before the connection drops, and the catch-up must not take
    // that as proof that everything is up to date.
    game.onServer(({ decoration }) => Object.assign(decoration, { decorate: 'the saved layout' }));
    await openShopLevel(game);
    game.server.dropSockets('msg');
    await game.until('the saved layout', () => Home.Deco === 'the saved layout');
  });

  test('finished tasks raise it, and the scene that it brings survives a visit and a reload', async () => {
    const game = await startFlorist(readyForSecondShopLevel);
    await game.waitFor('100%');
    await openShopLevel(game);
    await game.tapText(taskName(sample.row('shop_lv', 1).lv_task));
    await game.tapText('领取', { within: 'ShopUpgradeTaskInfoView' });
    await closeReward(game);
    await game.waitFor('已领取');
    await tapBlank(game);
    await game.tapText('晋升');
    await game.waitForView('ShopUpgradeSucceedView');
    // The numbers are old and new values side by side: pieces on a table from 3 to 4, and the
    // second bonus from 0 to 5. The same 4 and 5 are read from the bonus module after the reload
    // at the end.
    expect(game.texts('ShopUpgradeSucceedView').join(' ')).toMatch(
      new RegExp(`${shopNames(1, 2)} \\S+ 3 4 全部\\S+ 0 5`),
    );
    await tapBlank(game);
    expect(game.texts('ShopUpgradeView').join(' ')).toMatch(new RegExp(`${shopNames(2, 3)} \\S+ 4 5 全部\\S+ 5 10`));

    await game.tapText('更换店铺');
    await game.tapText(itemName(Scene.Autumn.item));
    await game.tapText('选择');
    await arrive(game);
    expect(game.modules.ShopUpgrade.GetCurrentShopMapCfg()?.id).toBe(Scene.Autumn.id);
    // Client and server must both have dropped the layout. If one kept it, the visit or the reload
    // below would bring the old furniture back into the new scene.
    expect([game.modules.Home.Deco, game.onServer(({ decoration }) => decoration.decorate)]).toEqual(['', '']);
    await openDisplayTable(game, 1);
    await game.tapNamed('close', { within: 'FlowerSellView' });
    void game.modules.Home.req_visit(neighbourOf(game));
    await arrive(game);
    void game.modules.Home.req_leaveVisit(neighbourOf(game));
    await arrive(game);
    expect(game.modules.Map.mapName).toBe(Scene.Autumn.map);
    await game.reload();
    const { Map: map, Bonus } = game.modules;
    expect(map.mapName).toBe(Scene.Autumn.map);
    expect([BonusID.B4_SingleTableArtPutNum, ShopBuff.OrderGold].map((id) => Bonus.GetBonusTotalValue(id))).toEqual([
      4, 5,
    ]);
  });
});

test.each<[string, keyof typeof ViewType, (game: Game) => Promise<unknown>]>([
  [
    'the flowers and the count for an arrangement',
    'FlowerTableView',
    async (game) => {
      await openFlowerTable(game);
      await pickFlowers(game, ...FLOWER_NAMES);
      await game.tapNamed('plus', { within: 'FlowerTableView' });
    },
  ],
  [
    'the goods for a table',
    'FlowerSellView',
    async (game) => {
      await openDisplayTable(game, 1);
      await game.tapText(itemName(ART));
      await game.tapNamed('plus', { within: 'FlowerSellView' });
    },
  ],
  [
    'a scene',
    'ShopUpgradeView',
    async (game) => {
      await openShopLevel(game);
      await game.tapText('更换店铺');
      await game.tapText(itemName(Scene.Autumn.item));
    },
  ],
  ['a customer, who says no new line', 'CustomerOrderView', (game) => game.open('CustomerOrderView')],
])('a catch-up leaves the choice of %s', async (_choice, view, choose) => {
  const game = await startFlorist(owning({ [ART]: 5, [Scene.Autumn.item]: 1 }));
  await choose(game);
  await game.advance({ seconds: 1 });
  // Leaves out texts that contain a clock time, since these count on by themselves and would
  // differ after the wait even if the choice had stayed.
  const texts = () => game.texts(view).filter((text) => !/\d:\d/.test(text));
  const chosen = texts();
  // Changes coins, claimed tasks and tables on the server while the choice is open. The added
  // second table also serves as the signal below: once the client lists two tables, the catch-up
  // has been applied and the texts can be compared.
  game.onServer((player, ctx) => {
    ctx.items.give(COIN, 1);
    player.shop.claimedTasks = [0];
    player.displayTables.push({ position: 2, flowerArtId: 0, count: 0, refreshTime: 0 });
  });
  game.server.dropSockets();
  await game.until('the catch-up', () => game.modules.FlowerSell.FlowerSellDataMap.length === 2, 10);
  expect(texts()).toEqual(chosen);
});

test('in its very second a sale is still on, while a customer has arrived', async () => {
  const { FlowerSell, CustomerOrder } = (await startFlorist()).modules;
  const { ZqCore } = await import('@/launcher/ZqCore');
  // One record with a refresh time equal to the present second serves both modules. At that
  // boundary they have to differ: the sale counts as still running, while the customer counts as
  // arrived and can be served.
  const record = { id: 1, position: 1, flowerArtId: ART, count: 1, refreshTime: ZqCore.now, npcId: 1, reward: '' };
  expect(FlowerSell.State(record)).toBe(FlowerSellState.Selling);
  CustomerOrder.SetOrderInfo(record);
  expect(CustomerOrder.State(CustomerOrder.GetOrderInfobyIndex(1))).toBe(OrderState.OrderNotSubmit);
});

test.each([
  { guide: Guide.Orders, api: 'order.flowerComplete', calls: 2 },
  { guide: Guide.Arrange, api: 'ikebana.make', calls: 1 },
  { guide: Guide.Sell, api: 'ikebana.onSell', calls: 1 },
  { guide: Guide.Customer, api: 'order.npcComplete', calls: 1 },
])('the tutorial that ends in $api plays from the claim that opens its feature', async ({ guide, api, calls }) => {
  const step = stepThatStarts(guide);
  const game = await startFlorist(onMainStep(step?.id ?? 0), ({ deeds }) => {
    // Marks the goal of the main step as reached once, so its reward can be claimed. The key is
    // the goal's type and its numbers without the last, joined by colons: a type t with the
    // numbers a and b becomes t:a.
    deeds.ever[[step?.goal.type, ...(step?.goal.number.slice(0, -1) ?? [])].join(':')] = 1;
  });
  await claimMainTask(game);
  await game.until('the tutorial', () => game.modules.Guide.runingGuideID === guide);
  await playGuide(game);
  expect(game.requests(api)).toHaveLength(calls);
});

test("the shop's tasks follow a change that overtakes the answer about the one before", async () => {
  const game = await startGame({ player: beginner });
  // The answer about the first change takes a second, and the second change follows after half of
  // that. Its answer can therefore arrive first, and the older one must not replace the newer
  // tasks when it comes in late.
  game.server.faults.delay('shop.shopInit', 1000);
  for (let changes = 0; changes < 2; changes++) {
    game.onServer((_player, ctx) => addProsperity(ctx, 5));
    await game.advance({ seconds: 0.5 });
  }
  await game.advance({ seconds: 2 });
  // Asks the server for the task list through the same call that the client uses, so both sides
  // are compared in the same shape without sending a request through the network faults.
  const { taskList } = game.onServer((_player, ctx) => ctx.call('shop.shopInit'));
  expect(game.modules.ShopUpgrade.UpgradeTaskMap).toEqual(taskList);
});

test("the shop's percentage follows tasks that are not finished yet, and lights no badge for them", async () => {
  const game = await startGame({ player: beginner });
  // Reads the number from the text on the button. parseInt stops at the first character that is
  // not a digit, so a text like 40% gives 40.
  const percentage = () => Number.parseInt(game.find(ShopUpgrade_Btn).parts.txtProgress.text, 10);
  let before = percentage();
  game.onServer((_player, ctx) => addProsperity(ctx, 10));
  await game.until('the prosperity to count', () => percentage() > before);
  expect(game.modules.RedPoint.RedDotData.shop).toBe(0);

  before = percentage();
  game.onServer((_player, ctx) => ctx.items.give(STARTER.vaseId));
  // The vase is given on the server and then also put into the client's bag, as the change on the
  // server is made outside a request. The progress then has to follow from the client noticing its
  // new vase.
  game.modules.Bag.addToBagByStringArr([`${STARTER.vaseId}#1`]);
  await game.until('the vase to count', () => percentage() > before);
});
