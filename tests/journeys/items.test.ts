/*
 * Checks the bag, the item tips and the reward displays in a running client with a server behind
 * it. Nearly every test begins with start, which clears the bag before adding the test's own
 * items, so that lists and counts can be compared exactly. Some tests tap their way through the
 * screens, while others call PropUtil or ShowReward directly, as other parts of the game would.
 * What comes out is read from the views' parts, the shown texts, the client's bag and the requests
 * sent.
 */
import { Employee } from '@content/employees/catalogue';
import { ARRANGEMENTS, flower, Tag } from '@content/flowers/catalogue';
import * as ids from '@content/items/catalogue';
import { withFlowers } from '@tests/harness/arrange/flowers';
import { withFullBag } from '@tests/harness/arrange/items';
import type { TableChange } from '@tests/harness/changedTables';
import { type Game, startGame } from '@tests/harness/Game';
import type { Arrangement } from '@tests/harness/Hands';
import { owning, settledPlayer } from '@tests/harness/players';
import { itemName, textOf } from '@tests/harness/sample';
import { openBook, openFlowerPage } from '@tests/harness/steps/flowers';
import { closeReward, openBag, startUsing, tapBlank, waitForReward } from '@tests/harness/steps/items';
import { tapInMenu } from '@tests/harness/steps/mainui';
import { describe, expect, it, vi } from 'vitest';
import type { RedPointBase } from '@/core/redpoint/RedPointBase';
import type { ComponentType } from '@/engine';
import { DESIGN_WIDTH } from '@/engine/platform/Platform';
import { Bag_RedPoint } from '@/game/items/Bag_RedPoint';
import { BagItem_RedPoint } from '@/game/items/bag/BagItem_RedPoint';
import { BagTgl_RedPoint } from '@/game/items/bag/BagTgl_RedPoint';
import { BagView } from '@/game/items/bag/BagView';
import { FlyItem } from '@/game/items/FlyItem';
import { MilestoneBox } from '@/game/items/milestones/MilestoneBox';
import { ProgressRewardTip } from '@/game/items/ProgressRewardTip';
import { GetRewardView } from '@/game/items/reward/GetRewardView';
import { PropUseSelItemTipView } from '@/game/items/use/PropUseSelItemTipView';
import { MainMenu_RedPoint } from '@/game/mainui/menu/MainMenu_RedPoint';

/**
 * The error patterns in the tests below spell out the same digits, so the two must be changed
 * together.
 */
const UNKNOWN_ITEM = 19999999;
const CENTRE = { x: 0, y: 0 };

/**
 * Clears only items whose package_type is above 0. Whatever has 0 there keeps its count.
 */
const withEmptyBag: Arrangement = (_player, { items, tables }) => {
  for (const { itemId } of items.bag) if (tables.row('items', itemId).package_type > 0) items.set(itemId, 0);
};

async function start(...player: Arrangement[]) {
  // The test's own arrangements come after withEmptyBag; placed before it, the items they give
  // would be cleared again.
  const game = await startGame({ player: [settledPlayer, withEmptyBag, ...player] });
  const { PropUtil } = await import('@/game/items/PropUtil');
  return { game, PropUtil };
}

const listed = (game: Game) => game.find(BagView).parts.itemView.cells.map(({ itemData }) => itemData.itemId);
/**
 * Reads the parameter that the panel was opened with, not its drawn cells, as pairs of item and
 * count. The order of the rewards is therefore checked too.
 */
const rewarded = (game: Game) =>
  game
    .find(GetRewardView)
    .GetParam()
    .items.map(({ itemId, count }) => [itemId, count]);
const tapTab = (game: Game, caption: string) => game.tapText(caption, { within: 'BagView' });

async function filter(game: Game, dropDown: 'sortType_01' | 'sortType_02', choice: string): Promise<void> {
  await game.tap(game.find(BagView).parts[dropDown]);
  await game.tapText(choice, { within: 'BagView' });
}

/**
 * Writes each item as one string of its fields and sorts the strings, so two bags are equal
 * whatever the order of their items. Every field takes part, not just item and count.
 */
function bagOf(game: Game): string[] {
  return game.modules.Bag.GetBagAllItem.map((item) => Object.values(item.toPC()).join('#')).sort();
}

describe('the bag', () => {
  it('lists each page, and what both drop-downs ask for', async () => {
    const { game } = await start(withFullBag);
    await openBag(game);
    await filter(game, 'sortType_01', 'A');
    await filter(game, 'sortType_02', '可使用');
    expect(listed(game)).toEqual([ids.LUCKY_BAG, ids.RANDOM_PILL]);
    // Only the first drop-down changes here and 可使用 stays chosen. The empty page shows that both
    // choices apply together, since 不可使用 then finds two items of the same grade.
    await filter(game, 'sortType_01', 'SS');
    expect(game.texts()).toContain('这里还是空的');
    await filter(game, 'sortType_02', '不可使用');
    expect(listed(game)).toEqual([ids.MOONLIGHT, ids.RAINBOW_DUST]);

    await tapTab(game, '鲜花');
    expect(listed(game)).toHaveLength(12);
    await filter(game, 'sortType_01', 'A');
    expect(listed(game)).toEqual([flower('lily').id]);

    await tapTab(game, '花艺');
    await filter(game, 'sortType_01', textOf('word_tag_1003'));
    // The expected list is worked out from the first fourteen arrangements of the catalogue. The
    // filter keeps their order, so the page must list them in catalogue order as well.
    const elegant = ARRANGEMENTS.slice(0, 14).filter(({ tags }) => tags.includes(Tag.Elegant));
    expect(listed(game)).toEqual(elegant.map(({ id }) => id));

    await tapTab(game, '合成');
    const { Crystal, LuckyBag, Essence, Sunlight, Honey } = ids.Fusion;
    expect(listed(game)).toEqual([Crystal, LuckyBag, Essence, Sunlight, Honey]);
    expect(game.texts('BagView')).not.toContain('所有');
  });

  it('opens packs and fuses, and holds the same after a reload', async () => {
    const { game } = await start(withFullBag);
    await openBag(game);
    await startUsing(game, itemName(ids.STARTER_PACK));
    await game.tapText('使用');
    await waitForReward(game);
    expect(rewarded(game)).toEqual([
      [ids.COIN, 1500],
      [ids.GEM, 30],
      [ids.PLANT_SPEED_UP, 6],
      [ids.CRYSTAL_SHARD, 15],
    ]);
    await tapBlank(game);
    expect(listed(game)).not.toContain(ids.STARTER_PACK);

    // Each reward panel has to be closed before the next pack can be tapped in the bag.
    for (const pack of [itemName(ids.LUCKY_BAG), itemName(ids.MORNING_BASKET), itemName(ids.GRAND_HAMPER)]) {
      await startUsing(game, pack);
      await game.tapText('使用');
      await closeReward(game);
    }
    // Index 1 is the second use, after the starter pack. No amount was set in the dialog, so the
    // request shows that it proposes all 99 at once.
    expect(game.requests('moduleItem.useItem')[1]).toEqual([ids.LUCKY_BAG, 99, '']);

    await tapTab(game, '合成');
    await game.tapText(itemName(ids.BLOOM_ESSENCE));
    await game.waitForView('PropFusionItemTipView');
    await game.tapNamed('minus');
    // Three pieces make four essences, and ten are owned, which is enough for three fusions. One
    // step down leaves two: 2 x 3 = 6 pieces used, shown as 10/6, and 2 x 4 = 8 essences gained.
    expect(game.texts('PropFusionItemTipView')).toEqual(expect.arrayContaining(['10/6', '3:4', '8']));
    await game.tapText('合成', { within: 'PropFusionItemTipView', nth: 1 });
    await waitForReward(game);
    expect(rewarded(game)).toEqual([[ids.BLOOM_ESSENCE, 8]]);

    // Taken from the client after all the packs and the fusion. After the reload the bag comes
    // from the server, so a difference would mean that the two had counted differently.
    const before = bagOf(game);
    await game.reload();
    expect(bagOf(game)).toEqual(before);
  });

  it('keeps the choice from a pack while its list scrolls, and while the server refuses', async () => {
    const { game } = await start(withFullBag);
    await openBag(game);
    await startUsing(game, itemName(ids.FLOWER_CHOICE_PACK));
    const { scrollView } = game.find(PropUseSelItemTipView).parts;
    // Lists the items whose cell shows the selection mark at this moment. It looks only at the
    // cells the list has now, so a chosen item that is scrolled out of view is not reported.
    const marked = () => scrollView.cells.filter(({ parts }) => parts.imgSelect.active).map(({ ItemID }) => ItemID);
    const { point } = await game.waitFor(scrollView);
    // Each drag starts at the same point, so 480 and -480 cancel each other out and bring the list
    // back to where it was.
    const scroll = (by: number) => game.drag(point, { x: point.x, y: point.y + by });
    await scroll(480);
    expect(marked()).toEqual([]);
    await game.tapText(flower('cherry').name);
    await scroll(-480);
    // The chosen flower is out of sight now, and no other option may have taken over its mark.
    // Scrolling back must bring the mark up on the same flower again.
    expect(marked()).toEqual([]);
    await scroll(480);
    expect(marked()).toEqual([flower('cherry').id]);

    // The packs are taken away on the server while the dialog is open, so the next use is refused
    // with error 1111. When two are given back, 使用 is tapped without choosing again, and the three
    // cherries prove that the choice outlived the refusal.
    game.onServer((_player, { items }) => items.set(ids.FLOWER_CHOICE_PACK, 0));
    game.allowErrors(/NotEnoughItems|1111/);
    await game.tapText('使用');
    await game.waitFor(textOf('error_code_1111'));
    game.onServer(owning({ [ids.FLOWER_CHOICE_PACK]: 2 }));
    await game.tapText('使用');
    await waitForReward(game);
    expect(rewarded(game)).toEqual([[flower('cherry').id, 3]]);
    expect(game.openViews()).not.toContain('PropUseSelItemTipView');
  });

  it("marks a choice pack's option that will run out", async () => {
    // Gives every row of item_drop_config the same content and passes all other tables through
    // unchanged. The fourth value in the string is what has to make the option show its expiry
    // icon.
    const tables: TableChange = (name, rows) =>
      rows.map((row) => (name === 'item_drop_config' ? { ...row, drop_content: `${ids.COIN}#1#1#1900000000` } : row));
    // The game is started directly here because start has no way to hand over changed tables.
    const game = await startGame({ player: [settledPlayer, owning({ [ids.FLOWER_CHOICE_PACK]: 1 })], tables });
    game.client.probe.open('PropUseSelItemTipView', { itemId: ids.FLOWER_CHOICE_PACK, count: 1 });
    await game.advance({ seconds: 0.5 });
    const [option] = game.find(PropUseSelItemTipView).parts.scrollView.cells;
    expect(option?.parts.item.parts.expiretimeIcon?.node.active).toBe(true);
  });

  it('opens the use dialog straight from a pill, and closes it only when the pills were taken', async () => {
    const { game } = await start(withFlowers(flower('rose').id), owning({ [ids.RANDOM_PILL]: 3 }));
    await openBag(game);
    await game.tapText(itemName(ids.RANDOM_PILL));
    // One step down from all three pills leaves two to be taken, which the request and the one
    // remaining pill confirm below.
    await game.tapNamed('minus');
    // The first attempt fails and must leave the dialog open. The second tap goes through without
    // resetting anything, and the final count of 1 shows that the failed attempt cost no pills.
    game.server.faults.fail('flower.eatDrug');
    await game.tapText('使用');
    expect(game.openViews()).toContain('PropUseCommonTipView');
    await game.tapText('使用');
    await game.waitForView('GetEatDrugFlowerView');
    expect(game.requests('flower.eatDrug').at(-1)).toEqual([ids.RANDOM_PILL, 2, 0]);
    expect(game.openViews()).not.toContain('PropUseCommonTipView');
    expect(game.modules.Bag.getCountByItem(ids.RANDOM_PILL)).toBe(1);
  });

  it('sends no fusion that the player cannot afford', async () => {
    const { game } = await start(owning({ [ids.CRYSTAL_SHARD]: 6 }));
    await openBag(game);
    await tapTab(game, '合成');
    await game.tapText(itemName(ids.BREAK_CRYSTAL));
    await game.waitForView('PropFusionItemTipView');
    await game.tapText('合成', { nth: 1, within: 'PropFusionItemTipView' });
    await game.waitFor('合成道具数量不足');
    // The notice alone is not enough: the client must stop the fusion before a request goes out.
    expect(game.requests('moduleItem.synthesisItem')).toEqual([]);
  });

  it('badges a new item up the chain until it is seen, also after a reload', async () => {
    const { game } = await start(owning({ [ids.CRYSTAL_SHARD]: 1 }));
    // Answers for each type of badge whether at least one of its kind is lit, in the order in
    // which the types are given.
    const lit = (...types: ComponentType<RedPointBase>[]) =>
      types.map((type) => game.findAll(type).some((badge) => badge.RedPointNode.active));
    async function badgesOnTheWayIn(): Promise<boolean[]> {
      await game.tapNamed('BtnMenu');
      await game.waitForView('MainMenuView');
      // The two entrance badges are read before the bag is opened, and the tab's and the item's
      // badge afterwards, once their view is there. The result runs from the outside in: menu,
      // bag, tab, item.
      const entrance = lit(MainMenu_RedPoint, Bag_RedPoint);
      await game.tapText('背包');
      await game.waitForView('BagView');
      return [...entrance, ...lit(BagTgl_RedPoint, BagItem_RedPoint)];
    }
    expect(await badgesOnTheWayIn()).toEqual([true, true, true, true]);
    await game.tapText(itemName(ids.CRYSTAL_SHARD));
    await game.waitForView('PropTipView');
    // Opening the item's tip counts as seeing it, and the tab goes dark with it because no other
    // new item is left on that page.
    expect(lit(BagTgl_RedPoint, BagItem_RedPoint)).toEqual([false, false]);
    await game.reload();
    // The menu button also stands for tasks and clothes, so it may stay lit.
    expect((await badgesOnTheWayIn()).slice(1)).toEqual([false, false, false]);
  });
});

describe('tips', () => {
  it('stacks a second tip on the first, refills it, and follows the bag', async () => {
    const { game, PropUtil } = await start();
    // A count of 0 stands for an item that is only being looked at, so the tip lists the contents
    // but offers no 使用.
    PropUtil.ShowPropTip({ itemId: ids.STARTER_PACK, count: 0 });
    await game.waitFor('打开可获得以下所有');
    expect(game.texts('PropTipView')).not.toContain('使用');
    await game.tapText('500', { within: 'PropTipView' });
    await game.waitFor({ text: itemName(ids.COIN), within: 'PropTipView_1' });
    // The second tip is open already, so it is filled anew instead of a third being stacked. The
    // honey is added only afterwards, and the 41 must appear in the open tip without showing it
    // again.
    PropUtil.ShowPropInfoTip(ids.HONEY);
    game.modules.Bag.addToBagByString(`${ids.HONEY}#41`);
    expect(game.texts('PropTipView_1')).toEqual(
      expect.arrayContaining([itemName(ids.HONEY), '41', textOf('JumpName_21001')]),
    );

    game.allowErrors(/19999999/);
    PropUtil.ShowPropInfoTip(UNKNOWN_ITEM);
    // An item without a table row must not leave the previous item's name standing in the tip.
    expect(game.texts('PropTipView_1')).not.toEqual(expect.arrayContaining([itemName(ids.HONEY)]));
  });

  it('tells when a timed reward runs out, and nothing of the kind for a permanent one', async () => {
    const { game, PropUtil } = await start();
    // Built in local time and turned from milliseconds into seconds. The months count from 0, so
    // this is 1 January 2100 at 08:05:09, the time that the tip must show.
    const expiry = new Date(2100, 0, 1, 8, 5, 9).getTime() / 1000;
    PropUtil.ShowRewardPanel([`${ids.MORNING_BASKET}#1#7#${expiry}`, `${ids.HONEY}#1`]);
    await waitForReward(game);
    await game.tapText(itemName(ids.MORNING_BASKET));
    await game.waitFor('08:05:09');
    await tapBlank(game);
    await game.tapText(itemName(ids.HONEY));
    await game.waitForView('PropTipView');
    expect(game.texts('PropTipView')).not.toContain('过期时间');
  });

  it("shows what a milestone's box holds, inside the screen and until the next tap", async () => {
    const { game } = await start();
    await tapInMenu(game, '任务');
    // The first and the last box are the ones nearest the sides, where a tip that is simply
    // centred on its box could stick out of the screen.
    for (const nth of [0, -1]) {
      const box = await game.until('the boxes', () => game.findAll(MilestoneBox).at(nth));
      await game.tap(box);
      const { posNode, content } = game.find(ProgressRewardTip).parts;
      const { x, y, width } = posNode.screenBounds;
      expect(content.cells).not.toEqual([]);
      // The tip's left and right edges must lie within the design width, and the tip must not
      // start at or below the y of its box.
      expect([x >= 0, x + width <= DESIGN_WIDTH, y > box.node.screenBounds.y]).toEqual([true, true, true]);
      await tapBlank(game);
      expect(game.findAll(ProgressRewardTip)).toEqual([]);
    }
  });

  it("explains a flower's skill until the next tap", async () => {
    const { game } = await start(withFlowers(flower('rose').id));
    await openBook(game);
    await openFlowerPage(game, flower('rose').name);
    await game.tapText('技能');
    await game.waitFor(/^\d+年\d+月\d+日后过期$/);
    expect(game.texts()).toContain(textOf('flower_skill_name_11021001'));
    await tapBlank(game);
    expect(game.texts()).not.toContain(textOf('flower_skill_name_11021001'));
    // The tap may close only the explanation and must leave the flower's page open beneath it.
    expect(game.openViews()).toContain('FlowersBookFlowerInfoView');
  });
});

describe('rewards', () => {
  it("has a header for a won battle, and leaves an employee's reveal until the panel is gone", async () => {
    const { game } = await start();
    const { ShowReward } = await import('@/game/items/ShowReward');
    ShowReward.Instance.ShowPkReward([`${Employee.Kui}#1`, `${ids.COIN}#5`]);
    await waitForReward(game);
    // The pause gives the reveal time to show up wrongly. It must wait for the panel to close,
    // however long that takes.
    await game.advance({ seconds: 1 });
    // The comparison is exact, so it also shows that the employee has no entry among the panel's
    // texts.
    expect(game.texts('GetRewardView')).toEqual(['点击空白区域关闭', '5', itemName(ids.COIN), '比拼胜利']);
    expect(game.openViews()).not.toContain('EmployeeGetView');
    await tapBlank(game);
    await game.waitForView('EmployeeGetView');
  });

  it('gives each reward a panel in turn, also across a scene switch, and skips what cannot be shown', async () => {
    const { game, PropUtil } = await start();
    game.allowErrors(/19999999/);
    // Of these four only the honey can be shown. The order progress, the unknown item and the
    // negative count must drop out without holding up the panel or the two queued behind it.
    PropUtil.ShowRewardPanel_AddBag([
      `${ids.HONEY}#1`,
      `${ids.ORDER_PROGRESS}#1`,
      `${UNKNOWN_ITEM}#1`,
      `${ids.COIN}#-1`,
    ]);
    PropUtil.ShowRewardPanel([`${ids.SUNLIGHT}#2`]);
    PropUtil.ShowRewardPanel([`${ids.MOONLIGHT}#3`]);
    await waitForReward(game);
    expect(rewarded(game)).toEqual([[ids.HONEY, 1]]);
    await tapBlank(game);
    await waitForReward(game);
    expect(rewarded(game)).toEqual([[ids.SUNLIGHT, 2]]);

    // The second panel is still open when the scene changes. It need not be tapped away, and the
    // third must still get its turn on the new map.
    await changeScene(game);
    await waitForReward(game);
    expect(rewarded(game)).toEqual([[ids.MOONLIGHT, 3]]);
  });

  it('flies five icons to their targets and takes them back into the pool', async () => {
    const { game, PropUtil } = await start();
    const icons = game.findAll(FlyItem);
    const flights = icons.map((icon) => vi.spyOn(icon, 'Play'));
    // Six gains but only five flights: the moonlight at the end stays without an icon, yet it must
    // be in the bag afterwards.
    const gains = [ids.COIN, ids.HONEY, ids.EXP, ids.SUNLIGHT, ids.RICH_SOIL, ids.MOONLIGHT].map((id) => `${id}#1`);
    // An icon counts as flying while its image holds an item, so a return to the pool has to clear
    // the PropID.
    const flying = () => icons.filter(({ parts }) => parts.img.PropID > 0);
    PropUtil.ShowRewardFly_ByUIpos_AddBag(gains, CENTRE);
    await game.advance({ seconds: 0.6 });
    expect(flying().map(({ node }) => Math.hypot(node.x, node.y) < 80)).toEqual(Array(5).fill(true));
    const root = game.modules.Map.mapScene?.maproot?.mainuiRoot;
    const targets = flights.flatMap(({ mock }) => mock.calls.map(([{ target }]) => target));
    // One kind of target for each of the five gains, in order: coins and experience fly to point
    // 1, honey, sunlight and soil to point 0.
    expect(targets).toEqual([1, 0, 1, 0, 0].map((kind) => root?.FlyPoint(kind)?.worldPosition));
    await game.advance({ seconds: 1 });
    expect(flying()).toEqual([]);
    expect(game.modules.Bag.getCountByItem(ids.MOONLIGHT)).toBe(1);

    // Enough rounds of five to ask for every icon in the pool once; with 20 icons that would be
    // four rounds. The number of icons must not grow, which shows that the finished flights gave
    // theirs back.
    for (let round = 0; round < icons.length / 5; round++) PropUtil.ShowRewardFly_ByUIpos(gains, CENTRE);
    expect(game.findAll(FlyItem)).toHaveLength(icons.length);
  });

  it('completes a flight on arrival, or at once when it has no target', async () => {
    const { game, PropUtil } = await start();
    const source = { node: game.find(FlyItem).node, item: { itemId: ids.HONEY, count: 1 } };
    const complete = vi.fn();
    PropUtil.ShowRewardFly([source, source], complete);
    expect(complete).not.toHaveBeenCalled();
    await game.advance({ seconds: 1.6 });
    // Two icons fly but the callback comes once, for the flight as a whole and not for each icon.
    expect(complete).toHaveBeenCalledOnce();

    const root = game.modules.Map.mapScene?.maproot?.mainuiRoot;
    // Takes the target away, so the next flight has nowhere to go. It must complete within the
    // call itself; otherwise whoever waits for the callback would be stuck. The mock is the same
    // one, hence the total of two calls.
    if (root) vi.spyOn(root, 'FlyPoint').mockReturnValue(undefined);
    PropUtil.ShowRewardFly([source], complete);
    expect(complete).toHaveBeenCalledTimes(2);
  });
});

/**
 * Switches to the map that is already loaded, which is enough to run a whole scene change. The
 * wait for the game to stop playing has to come first: without it, the second wait would be met at
 * once by the old map, before the change had begun.
 */
async function changeScene(game: Game): Promise<void> {
  const [{ EventMgr }, { EventID }] = [await import('@/base/EventMgr'), await import('@/base/EventID')];
  const { MapManager } = await import('@/game/map/MapManager');
  EventMgr.emit(EventID.CHANGE_SCENE, { Params1: MapManager.MapName });
  await game.until('the curtain', async () => !(await game.isPlaying()));
  await game.until('the map', () => game.isPlaying());
}
