/*
 * Plays the collection book, the flower pages, charm pills, vases and arrangements the way a
 * player does, by tapping captions and reading what the open views show. A game starts with the
 * player's possessions already arranged, and `inBook` and `onRosePage` then walk to the screen in
 * question. Expected costs, charm and rewards are read from the config tables, so changed content
 * carries over into the expectations. Afterwards the client's records and bag are held against the
 * server's, since the client could show a plausible number that the server does not share. Faults
 * are set on the server just before the tap whose request they should hit.
 */
import { ARRANGEMENTS, FLOWERS, flower, STARTER, VASES } from '@content/flowers/catalogue';
import { Guide } from '@content/guide/catalogue';
import {
  BLOOM_ESSENCE,
  BREAK_CRYSTAL,
  CHOSEN_PILL,
  COIN,
  FRAGRANCE_OIL,
  GEM,
  RANDOM_PILL,
} from '@content/items/catalogue';
import { cellNumbers } from '@server/kit';
import { withArrangements, withFlower, withFlowers } from '@tests/harness/arrange/flowers';
import { type Game, startGame } from '@tests/harness/Game';
import type { Arrangement } from '@tests/harness/Hands';
import type { ViewName } from '@tests/harness/Probe';
import { owning, SETTLED, settledPlayer } from '@tests/harness/players';
import { amountIn, itemName, sample } from '@tests/harness/sample';
import { assertAgreement } from '@tests/harness/shopkeeper/agreement';
import { openBook, openFlowerPage } from '@tests/harness/steps/flowers';
import { playGuide } from '@tests/harness/steps/guide';
import { closeReward, openBag, tapBlank } from '@tests/harness/steps/items';
import { describe, expect, it, vi } from 'vitest';
import { FlowerBook_Item } from '@/game/flowers/book/FlowerBook_Item';
import { FlowerInfoByLockStateView } from '@/game/flowers/info/level/FlowerInfoByLockStateView';
import { FlowerLevelInfoItem } from '@/game/flowers/info/level/FlowerLevelInfoItem';
import { FlowerAnim } from '@/game/flowers/pictures/FlowerAnim';
import { FlowerCloth_Sprite } from '@/game/flowers/pictures/FlowerCloth_Sprite';
import { GetEatDrugFlowerView } from '@/game/flowers/pills/GetEatDrugFlowerView';
import { FlowerVaseInfoView } from '@/game/flowers/vase/FlowerVaseInfoView';
import { HasFlowerVaseView } from '@/game/flowers/vase/HasFlowerVaseView';

const [rose, daisy, tulip, lily, peony] = [
  flower('rose'),
  flower('daisy'),
  flower('tulip'),
  flower('lily'),
  flower('peony'),
];
const INFO = 'FlowersBookFlowerInfoView';
/** The level tab has the same caption, and stands below the button. */
const STEP_BUTTON = { within: INFO, nth: 0 } as const;

/**
 * The book is where the flower, vase and arrangement pages are reached from, so `onRosePage`
 * builds on this. A reload leaves these screens, and a test that goes on afterwards has to repeat
 * the steps itself.
 */
async function inBook(...player: Arrangement[]): Promise<Game> {
  const game = await startGame({ player: [settledPlayer, ...player] });
  await openBook(game);
  return game;
}

async function onRosePage(...player: Arrangement[]): Promise<Game> {
  const game = await inBook(...player);
  await openFlowerPage(game, rose.name);
  return game;
}

/**
 * The view is awaited before the tap, because a tap that came too early would hit whatever lies
 * beneath it. Returning only once the view is gone lets the caller tap the screen below straight
 * away.
 */
async function closeView(game: Game, view: ViewName): Promise<void> {
  await game.waitForView(view);
  await tapBlank(game, { x: 10, y: 10 });
  await game.until(`${view} to close`, () => !game.openViews().includes(view));
}

function listed(game: Game): number[] {
  // Cells are put into reading order by position, as the order in which they are found need not
  // match the screen. A larger y is higher up and comes first; within a row the smaller x does.
  // Cells at (0, 100), (80, 100) and (0, 0) are thus read in just that order.
  const cells = game.findAll(FlowerBook_Item).sort((a, b) => b.node.y - a.node.y || a.node.x - b.node.x);
  return cells.map((cell) => cell.itemID);
}

/**
 * The tables hold the charm reached at a level, not the gain of one step. A step from bloom level
 * 4 to 5 is therefore worth `bloomCharm(5) - bloomCharm(4)`.
 */
const bloomCharm = (level: number) => amountIn(sample.row('flower_strengthen', level).property);
const fragranceCharm = (level: number) => amountIn(sample.row('flower_star', level).property);

/**
 * Flower records are compared as a whole, but bag counts just for the ids passed in. A test that
 * spends something has to name that item, or a wrong count goes unnoticed.
 */
function expectSameAsServer(game: Game, ...itemIds: number[]): void {
  expect(game.modules.Flowers.TotalUnlockFlowerDatas).toEqual(game.onServer(({ flowers }) => flowers.records));
  for (const id of itemIds)
    expect(game.modules.Bag.getCountByItem(id)).toBe(game.onServer((_, { items }) => items.count(id)));
}

describe('the collection book', () => {
  it('totals the flowers, and keeps the chosen order across its tabs', async () => {
    const game = await inBook(
      withFlower(rose.id, { level: 2, charmVal: 100 }),
      withFlower(daisy.id, { level: 1, charmVal: 123_000 }),
      withFlower(lily.id, { level: 5, charmVal: 356 }),
      owning({ [tulip.cardId]: 1, [peony.cardId]: 1, [VASES[1]?.id ?? 0]: 2 }),
    );
    // The three cultivated flowers give the progress, and the two cards do not count towards it.
    // Levels add up to 2 + 1 + 5 = 8. Charm adds up to 100 + 123000 + 356 = 123456, which is cut
    // to 12.34万 and not rounded up to 12.35万.
    expect(game.texts('FlowersBookView')).toEqual(
      expect.arrayContaining([`收集进度：3/${FLOWERS.length}`, '8', '12.34万', '未培育']),
    );
    // By level the order is 5, 2, 1. The two flowers that exist only as cards follow the
    // cultivated ones, and they stay behind them under the other keys too.
    expect(listed(game).slice(0, 5)).toEqual([lily.id, rose.id, daisy.id, tulip.id, peony.id]);

    await game.tapText('等级');
    await game.tapText('品质');
    expect(listed(game).slice(0, 5)).toEqual([lily.id, rose.id, daisy.id, peony.id, tulip.id]);
    await game.tapText('品质');
    await game.tapText('魅力值');
    // Charm is the chosen key when the tab changes. Coming back must still give daisy with 123000,
    // lily with 356 and rose with 100, while the vase tab in between puts the owned vase first.
    await game.tapText('花瓶');
    expect(listed(game)[0]).toBe(VASES[1]?.id);
    await game.tapText('鲜花');
    expect(listed(game).slice(0, 5)).toEqual([daisy.id, lily.id, rose.id, tulip.id, peony.id]);
  });

  it('can be walked through by its tutorial, from the main screen to a vase', async () => {
    // The guide performs a real level step and ends at a vase, so the player needs a rose at level
    // 1, seeds enough for that step, and the starter's vase.
    const game = await startGame({
      player: [settledPlayer, withFlowers(rose.id), owning({ [rose.seedId]: 3, [STARTER.vaseId]: 1 })],
    });
    game.modules.Guide.Play(Guide.Book);
    expect(await playGuide(game)).toBe(8);
    expect(game.modules.Flowers.getUnlockData(rose.id)?.level).toBe(2);
    expect(game.openViews()).toContain('FlowerVaseInfoView');
  });

  it.each([
    ['花瓶', /^1104/, new RegExp(`^收集进度：\\d/${VASES.length}$`)],
    ['花艺品', /^1105/, `收集进度：1/${ARRANGEMENTS.length}`],
  ])('a late opening reply reloads the tab that is on: %s', async (tab, ids, progress) => {
    const game = await startGame({ player: [settledPlayer, withArrangements(STARTER.arrangementId)] });
    // The tab is chosen while the list of unlocked entries is still on its way, and 2.5 seconds
    // carry the game past the reply. The id prefix shows that the cells belong to the chosen tab,
    // and the progress caption that the late data reached them.
    game.server.faults.delay('ikebana.ikebanaUnlockList', 2000);
    await game.tapText('百花册');
    await game.tapText(tab);
    await game.advance({ seconds: 2.5 });
    expect(String(listed(game)[0])).toMatch(ids);
    expect(await game.sees(progress)).toBe(true);
  });
});

describe("a flower's page", () => {
  it('levels up, blooms to the gate, breaks through and gains fragrance', async () => {
    const { break_need_flower_lv, break_prop } = sample.row('flowers', rose.id);
    // The gate is the flower level that the first break-through asks for, taken as the second
    // number of the first pair in the cell.
    const gate = cellNumbers(break_need_flower_lv)[0]?.[1] ?? 0;
    const breakThrough = amountIn(String(break_prop[1]));
    // The rose starts one level below the gate and one bloom level below 5. The first bloom step
    // thus runs into the gate, and a single flower level then opens it.
    const game = await onRosePage(
      withFlower(rose.id, { level: gate - 1, strengthenLv: 4 }),
      owning({ [rose.seedId]: 99, [BLOOM_ESSENCE]: 99, [BREAK_CRYSTAL]: 9, [FRAGRANCE_OIL]: 99 }),
    );
    await game.tapText('花绽');
    await game.tapText('升级', STEP_BUTTON);
    await game.waitFor(`鲜花等级LV${gate}后解锁`);
    expect(await game.sees('突破')).toBe(false);

    // Two taps on the same caption do different things here: without `STEP_BUTTON` the first one
    // changes to the level tab, and with it the second one presses the button.
    await game.tapText('升级');
    await game.tapText('升级', STEP_BUTTON);
    await game.waitFor(`LV${gate}`);
    await game.tapText('花绽');
    await game.tapText('突破');
    await game.waitFor(`花绽值：${bloomCharm(5) + breakThrough}`);
    await game.tapText('凝香');
    await game.tapText('升级', STEP_BUTTON);
    await game.waitFor(`凝香值：${fragranceCharm(2)}`);

    // The sum takes `bloomCharm(1)` as the starting charm, although the rose is arranged at bloom
    // level 4. The bloom step therefore adds just the difference between levels 5 and 4, and the
    // break-through and the fragrance step come on top.
    expect(game.modules.Flowers.getUnlockData(rose.id)).toMatchObject({
      level: gate,
      strengthenLv: 5,
      breakLv: 2,
      starLv: 2,
      charmVal: bloomCharm(1) + bloomCharm(5) - bloomCharm(4) + breakThrough + fragranceCharm(2),
    });
    expectSameAsServer(game, rose.seedId, BLOOM_ESSENCE, BREAK_CRYSTAL, FRAGRANCE_OIL, COIN);
    // After a reload the client has to build its records anew, so this comparison no longer rests
    // on what it worked out itself during the steps.
    await game.reload();
    expectSameAsServer(game);
  });

  it('shows each step at last, though its answer is lost', async () => {
    const game = await onRosePage(
      withFlowers(rose.id),
      owning({ [rose.seedId]: 3, [BLOOM_ESSENCE]: 3, [FRAGRANCE_OIL]: 3 }),
    );
    // The late answers make the client report errors, which would otherwise count against the
    // test.
    game.allowErrors(/flower\./);
    for (const [tab, shown] of [
      ['升级', 'LV2'],
      ['花绽', 'LV.2'],
      ['凝香', 'LV.2'],
    ] as const) {
      await game.tapText(tab);
      // The delay is set again for each of the three tracks, so that every step meets a late
      // answer of its own. The limit of 15 below leaves room for the 9 seconds.
      game.server.faults.delay(/^flower\./, 9000);
      await game.tapText('升级', STEP_BUTTON);
      await game.waitFor(shown, 15);
    }
    // The screens alone could not reveal a step that was carried out or paid for a different
    // number of times on the two sides, so both are compared at the end.
    await assertAgreement(game);
  });

  it('opens the tip of the item that is short, and spends nothing', async () => {
    const game = await onRosePage(withFlowers(rose.id));
    for (const [tab, item] of [
      ['升级', itemName(rose.seedId)],
      ['花绽', itemName(BLOOM_ESSENCE)],
      ['凝香', itemName(FRAGRANCE_OIL)],
    ] as const) {
      await game.tapText(tab);
      await game.tapText('升级', STEP_BUTTON);
      await game.waitFor({ text: item, within: 'PropTipView' });
      // The tip lies over the page, so it has to be closed before the next tab can be tapped.
      await closeView(game, 'PropTipView');
    }
    // With no flower request sent, the shortage must have been noticed on the client before
    // anything could be spent. The unchanged coins confirm it.
    expect(game.server.requests.filter(({ api }) => api.startsWith('flower.'))).toEqual([]);
    expect(game.modules.Bag.getCountByItem(COIN)).toBe(SETTLED.gold);
  });

  it('counts the bag at the tap, not at the last redraw', async () => {
    const game = await onRosePage(withFlowers(rose.id));
    // The seeds go to both sides: the server needs them to grant the step, and the client's bag
    // receives them without the page being opened again. The tap that follows must count these
    // three and not the zero that the page was drawn with.
    game.onServer(owning({ [rose.seedId]: 3 }));
    game.modules.Bag.addToBagByStringArr([`${rose.seedId}#3`]);
    await game.tapText('升级', STEP_BUTTON);
    await game.waitFor('LV2');
  });

  it('offers no step at the top of a track', async () => {
    // Level, bloom and fragrance stand at 10 and the break-through at 2, so no track has a further
    // step and none may show a cost.
    const game = await onRosePage(withFlower(rose.id, { level: 10, strengthenLv: 10, breakLv: 2, starLv: 10 }));
    for (const tab of ['花绽', '凝香', '升级']) {
      await game.tapText(tab);
      expect(game.texts(INFO)).toContain('已达到版本最高等级');
      expect(game.texts(INFO)).not.toContain('消耗');
    }
  });

  it('keeps its tab between cultivated flowers, and ends on the flower asked for last', async () => {
    // In the book's order rose and daisy are cultivated, tulip follows as a card, and the flowers
    // that are not owned come after it. Paging to the right meets these three kinds of page one
    // after the other.
    const game = await onRosePage(withFlowers(rose.id, daisy.id), owning({ [tulip.cardId]: 1 }));
    expect(await game.sees({ name: 'left', within: INFO })).toBe(false);
    await game.waitFor('技能');
    await game.tapText('凝香');
    // Daisy's large picture is held back for 1.5 seconds so that it is still loading when the page
    // moves on to tulip.
    game.server.faults.delay(/big\/daisy/, 1500, 3);
    await game.tapNamed('right');
    expect(game.texts(INFO)).toEqual(expect.arrayContaining([daisy.name, `凝香值：${fragranceCharm(1)}`]));
    expect(game.texts(INFO)).not.toContain('技能');

    await game.tapNamed('right');
    // Two seconds let the delayed daisy arrive. She must not be added beside tulip or take her
    // place, so tulip has to be the single child.
    await game.advance({ seconds: 2 });
    const anim = game.find(FlowerAnim);
    expect(anim.node.children.map(({ name }) => name)).toEqual(['flower:tulip']);
    // A flower that is not cultivated is shown full-grown but held still. The fragrance tab cannot
    // be kept for it either, and the recipe takes its place.
    expect(anim.spine.spine).toMatchObject({ animationName: 'C_C_idle', paused: true });
    expect(game.texts(INFO)).toContain('培育配方');
    expect(game.texts(INFO)).not.toContain('凝香');
    await game.tapNamed('right');
    expect(game.texts(INFO)).toContain('获取途径');
  });

  it('leads from a card in the bag to the flower house, with that card chosen', async () => {
    const game = await inBook(owning({ [lily.cardId]: 1 }));
    await openFlowerPage(game, lily.name);
    await game.tapText('培育');
    await game.waitFor('培育材料');
    expect(game.texts('FlowerCultivateView')).toContainEqual(expect.stringContaining(lily.name));
  });

  it("takes a flower without a card to its source's jump", async () => {
    const game = await inBook();
    // The jump is replaced by an empty function, so the page stays open and what is checked is the
    // target passed on, not the screen it would lead to.
    const jump = vi.spyOn(game.modules.Jumpto, 'JumpTo').mockImplementation(() => {});
    await openFlowerPage(game, tulip.name);
    await game.tap(game.find(FlowerInfoByLockStateView).parts.btnGet);
    expect(jump.mock.calls.map(([id]) => id)).toEqual([game.server.tables.row('flowers', tulip.id).jumpid]);
  });

  it('previews every level, and marks what improves', async () => {
    const game = await onRosePage(withFlowers(rose.id));
    await game.tapText('等级预览');
    await game.waitForView('FlowerLevelPreView');
    const flowers = game.findAll(FlowerLevelInfoItem).map(({ parts }) => parts.txtFlower.text);
    const crops = sample
      .rows('flower_lv')
      .flatMap((row) => (row.flower_id === rose.id ? amountIn(row.flower_reward) : []));
    // A crop is marked green when it is larger than that of the level before. The first level has
    // no predecessor and is compared with itself, so it stays plain: crops of 2, 2 and 3 would
    // give plain, plain, green.
    const colors = crops.map((crop, index) => (crop > (crops[index - 1] ?? crop) ? '#33B934' : '#694D2A'));
    expect(flowers).toEqual(crops.map((crop, index) => `<color=${colors[index]}>${crop}</color>`));
  });

  it('pays for the first share only, also after a reload', async () => {
    const game = await onRosePage(withFlowers(rose.id));
    await game.waitFor('首次分享获得');
    await game.tapText('分享');
    await game.waitForView('GetRewardView');
    expect(await game.sees('首次分享获得')).toBe(false);

    await game.reload();
    await openBook(game);
    await openFlowerPage(game, rose.name);
    expect(await game.sees('首次分享获得')).toBe(false);
    await game.tapText('分享');
    expect(game.requests('sundry.getShareReward')).toHaveLength(1);
    // Two shares have been made by now, one on either side of the reload, and the gems have grown
    // by a single reward.
    expect(game.modules.Bag.getCountByItem(GEM)).toBe(
      SETTLED.diamonds + amountIn(sample.row('share', rose.id).share_reward),
    );
  });
});

describe('charm pills', () => {
  // Walks from the bag to the use of the pills and leaves whatever view comes next to the caller:
  // a choice of flower for one kind of pill, the result for the other. Two flowers by default make
  // sure that there is something to choose from.
  async function usePills(itemId: number, count = 3, flowerIds = [rose.id, lily.id]): Promise<Game> {
    const game = await startGame({ player: [settledPlayer, withFlowers(...flowerIds), owning({ [itemId]: count })] });
    const { PropUtil } = await import('@/game/items/PropUtil');
    await openBag(game);
    await game.tapText(PropUtil.GetPropName(itemId), { within: 'BagView' });
    await game.tapText('使用', { within: 'PropUseCommonTipView' });
    return game;
  }

  it('go to the chosen flower, and only once however fast the player taps', async () => {
    const game = await usePills(CHOSEN_PILL);
    // The range covers the three pills together, which is 8 to 12 for one. The pattern for the
    // result below is a little wider and accepts +20 to +39.
    await game.waitFor('魅力值+24~36');
    game.server.faults.delay('flower.eatDrug', 1000);
    // The first tap chooses lily, whose request then hangs for a second. The second tap, on the
    // other flower, falls into that second and must not send a request of its own.
    await game.tapText('使用', { within: 'EatDrugView', nth: 0 });
    await game.tapText('使用', { within: 'EatDrugView', nth: 1 });
    await game.waitForView('GetEatDrugFlowerView');
    expect(game.requests('flower.eatDrug')).toEqual([[CHOSEN_PILL, 3, lily.id]]);
    expect(game.texts('GetEatDrugFlowerView')).toEqual(
      expect.arrayContaining([lily.name, expect.stringMatching(/^\+[23]\d$/)]),
    );
    expect(game.openViews()).not.toContain('EatDrugView');
    expectSameAsServer(game, CHOSEN_PILL);
  });

  it('count once though the flower is raised before they are answered', async () => {
    const game = await onRosePage(withFlowers(rose.id), owning({ [BLOOM_ESSENCE]: 9, [CHOSEN_PILL]: 1 }));
    game.server.faults.delayReply('flower.eatDrug', 1500);
    // The call is deliberately not awaited. Its reply is held back for 1.5 seconds, and waiting
    // for it would put the bloom step after the answer instead of before it.
    void game.modules.Flowers.req_EatDrugFlower({ itemId: CHOSEN_PILL, count: 1 }, rose.id);
    await game.tapText('花绽');
    await game.tapText('升级', STEP_BUTTON);
    await game.advance({ seconds: 2 });
    await assertAgreement(game);
  });

  it.each([
    [3, false],
    [99, true],
  ])('%i go where the server sends them; the result scrolls: %s', async (count, scrolls) => {
    // The player owns every flower, so 99 pills can spread over more of them than the fixed layout
    // shows. Three pills stay in `content`, while the large number switches to `rewardList`.
    const game = await usePills(
      RANDOM_PILL,
      count,
      FLOWERS.map(({ id }) => id),
    );
    await game.waitForView('GetEatDrugFlowerView');
    const { content, rewardList } = game.find(GetEatDrugFlowerView).parts;
    // The id 0 stands in the request where a chosen flower would be, which leaves the distribution
    // to the server.
    expect(game.requests('flower.eatDrug')).toEqual([[RANDOM_PILL, count, 0]]);
    expect([content.active, rewardList.node.active]).toEqual([!scrolls, scrolls]);
    expect(game.texts('GetEatDrugFlowerView')).toContainEqual(expect.stringMatching(/^\+\d+$/));
    expectSameAsServer(game, RANDOM_PILL);
  });
});

describe('vases and arrangements', () => {
  const jugReward = sample.rows('item_drop_config').find(({ ID }) => ID === STARTER.vaseId)?.drop_content ?? '';
  // The vase's collection consists of the starter's own flowers together with tulip and cosmos,
  // five in all. Leaving out the first one gives the 4/5 of the incomplete vase.
  const jugFlowers = [...STARTER.flowers, tulip, flower('cosmos')].map(({ id }) => id);

  async function openJug(game: Game): Promise<void> {
    await game.tapText('花瓶');
    await game.tapText(itemName(STARTER.vaseId));
    await game.waitForView('FlowerVaseInfoView');
  }

  it('an incomplete vase previews its reward', async () => {
    const game = await inBook(withFlowers(...jugFlowers.slice(1)));
    await openJug(game);
    await game.tapText('收集奖励');
    expect(game.texts('FlowerVaseInfoView')).toEqual(
      expect.arrayContaining(['鲜花收集4/5', String(amountIn(jugReward, COIN))]),
    );
    // This tap closes the preview again. Looking at the reward of an incomplete vase must not send
    // a request for it.
    await game.tapText('集齐鲜花可获得');
    expect(await game.sees('集齐鲜花可获得')).toBe(false);
    expect(game.requests('ikebana.getFlowerVaseReward')).toEqual([]);
  });

  it('a complete vase pays once, also after a reload', async () => {
    const game = await inBook(withFlowers(...jugFlowers), owning({ [STARTER.vaseId]: 1 }));
    const dot = { name: 'redDot', within: 'FlowerVaseInfoView' } as const;
    await openJug(game);
    await game.waitFor(dot);
    await game.tapText('收集奖励');
    await closeReward(game);
    expect(await game.sees(dot)).toBe(false);
    // The caption has changed to "received", and tapping it once more, here and again after the
    // reload, may not pay a second time.
    await game.tapText('已领取');

    await game.reload();
    await openBook(game);
    await openJug(game);
    await game.tapText('已领取');
    expect(game.requests('ikebana.getFlowerVaseReward')).toHaveLength(1);
    expect(game.modules.Bag.getCountByItem(GEM)).toBe(SETTLED.diamonds + amountIn(jugReward, GEM));
  });

  it("a vase's picture that arrives late does not replace the next one's", async () => {
    const [first, second] = VASES.map(({ id }) => id);
    const game = await inBook(owning({ [first ?? 0]: 2, [second ?? 0]: 1 }));
    const pictureOf = (id = 0) => `/${game.server.tables.row('flower_vase', id).view_url}.png`;
    // Paging right asks for the second vase's picture and paging left returns to the first while
    // that picture is still under way. Five seconds then let it arrive after the first one is back
    // on show, and it must not take over.
    game.server.faults.delay(pictureOf(second), 4000, Infinity);
    await openJug(game);
    await game.tapNamed('right');
    await game.tapNamed('left');
    await game.advance({ seconds: 5 });
    const picture = game.find(FlowerVaseInfoView).parts.item.node.findComponent(game.client.engine.Sprite);
    expect(picture?.frame?.texture.name).toContain(pictureOf(first));
  });

  it('paging quickly through arrangements never mixes their layers', async () => {
    const [first, second, third] = ARRANGEMENTS.map(({ id }) => id);
    const game = await inBook(withArrangements(STARTER.arrangementId));
    const layers = () =>
      game.findAll(FlowerCloth_Sprite).map(({ parts }) => parts.sprite.frame?.texture.name.match(/\d{8}\/\d/)?.[0]);
    const layersOf = (id: number | undefined) => [1, 2, 3, 4].map((layer) => `${id}/${layer}`);
    await game.tapText('花艺品');
    await game.tapText(itemName(STARTER.arrangementId));
    await game.waitForView('FlowerArtInfoView');
    expect(layers()).toEqual(layersOf(first));

    game.server.faults.delay(`/${second}/2.png`, 800);
    game.server.faults.delay(`/${third}/4.png`, 1500);
    await game.tapNamed('right');
    await game.tapNamed('right');
    // At 0.9 seconds the second arrangement's slow layer has arrived, but the player has already
    // moved on to the third, whose last layer takes 1.5 seconds. Until that set is complete the
    // first arrangement has to stay whole.
    await game.advance({ seconds: 0.9 });
    expect(layers()).toEqual(layersOf(first));
    await game.advance({ seconds: 1 });
    // At 1.9 seconds the third set is complete and replaces the first in one go. It is not owned,
    // hence the grey.
    expect(layers()).toEqual(layersOf(third));
    expect(game.find(FlowerCloth_Sprite).parts.sprite.grayscale).toBe(true);
  });
});

it("tells a flower's language, and shows the vase that it suits in grey while that is not owned", async () => {
  const game = await onRosePage(withFlowers(rose.id));
  await game.tapText('花语笺');
  await game.waitForView('FlowerLanguageView');
  expect(game.texts('FlowerLanguageView').join()).toContain(rose.language);
  await closeView(game, 'FlowerLanguageView');

  await game.tapText('可用花瓶');
  await game.waitForView('HasFlowerVaseView');
  const pictures = [...game.find(HasFlowerVaseView).parts.content.walk()].filter(({ name }) => name === 'itemCell');
  // A cell counts as grey when at least one thing drawn inside it is grey. The single entry
  // expected below also fixes that one vase suits the rose.
  const greys = pictures.map((cell) => [...cell.walk()].some(({ drawable }) => drawable?.grayscale));
  expect(greys).toEqual([true]);
});
