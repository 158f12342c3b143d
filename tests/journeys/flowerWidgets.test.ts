/*
 * Checks flower widgets and the flower module directly, without walking through the screens that
 * would normally lead to them. A test starts a game with `play`, loads the code under test with a
 * dynamic import once that game is running, and puts the widget on the director's root with
 * `host`. From there it either calls the widget's own methods or taps it, and reads the outcome
 * from node state, from `textsOf` or from the module. Widgets are often fed several entries in a
 * row, so leftovers from the previous entry would show up in the next result. Loading and
 * animation move on with `game.advance`, which has to come before reading anything that takes
 * time.
 */
import { FLOWERS, flower, STARTER, VASES } from '@content/flowers/catalogue';
import { BLOOM_ESSENCE, FRAGRANCE_OIL } from '@content/items/catalogue';
import { withFlower, withFlowers } from '@tests/harness/arrange/flowers';
import { type Game, startGame } from '@tests/harness/Game';
import type { Arrangement } from '@tests/harness/Hands';
import { owning, settledPlayer } from '@tests/harness/players';
import { amountIn, cropOf, itemName, sample, textOf } from '@tests/harness/sample';
import { tapBlank } from '@tests/harness/steps/items';
import { describe, expect, it, vi } from 'vitest';
import type { Node } from '@/engine';
import { FlowerBadgeKind } from '@/game/flowers/badges/Flower_RedPoint';
import { FlowerBook_Item } from '@/game/flowers/book/FlowerBook_Item';
import { SortType_FarmingList } from '@/game/flowers/Flowers';
import { FlowerCloth_Sprite } from '@/game/flowers/pictures/FlowerCloth_Sprite';

const [rose, daisy, tulip, lily] = [flower('rose'), flower('daisy'), flower('tulip'), flower('lily')];
const forgetMeNot = flower('forgetMeNot');

/**
 * The settled player stands first in the list, so what a test passes is an addition to an ordinary
 * player and not a replacement for one.
 */
const play = (...player: Arrangement[]) => startGame({ player: [settledPlayer, ...player] });

/** Puts a widget over everything else. */
function host<Widget extends { node: Node }>(game: Game, widget: Widget): Widget {
  game.client.engine.director.root.addChild(widget.node);
  return widget;
}

/**
 * Texts that are not running are dropped, so a hidden label does not count as shown. The result
 * keeps the order of `findComponents`, and callers that take the last text or the first three
 * depend on that order.
 */
const textsOf = (game: Game, widget: { node: Node }) =>
  widget.node
    .findComponents(game.client.engine.TextDrawable)
    .filter((text) => text.isRunning)
    .map((text) => text.plainText);

describe('the flower manager', () => {
  it('values arrangements and finds them from a choice of flowers', async () => {
    const { Flowers } = (await play(withFlower(rose.id, { level: 3 }))).modules;
    const { FlowerUtil } = await import('@/game/flowers/FlowerUtil');
    const { vaseId, arrangementId } = STARTER;
    const recipe = STARTER.flowers.map(({ id }) => id);

    expect(Flowers.GetFlowerGroup(vaseId)).toEqual([
      { id: 1, flowerIds: [rose.id, tulip.id] },
      { id: 2, flowerIds: [daisy.id, flower('cosmos').id] },
      { id: 3, flowerIds: [forgetMeNot.id] },
    ]);
    // The two lookups treat surplus flowers differently. The module's lookup still finds the
    // starter arrangement when lily is added to its recipe, while `FlowerUtil.GetFlowerArt` wants
    // an exact match and gives undefined for the same list. A choice that completes no recipe
    // gives null here.
    expect(Flowers.GetFlowerArtByFlowerIDGroup(vaseId, [rose.id])).toBeNull();
    expect(Flowers.GetFlowerArtByFlowerIDGroup(vaseId, [...recipe, lily.id])?.id).toBe(arrangementId);
    expect(FlowerUtil.GetFlowerArt([tulip.id], vaseId)?.id).toBe(arrangementId + 2);
    expect(FlowerUtil.GetFlowerArt([...recipe, lily.id], vaseId)).toBeUndefined();

    // A cultivated flower is worth the `sale_price` of its level row, so rose counts at level 3.
    // Daisy and forgetMeNot are not cultivated and count at their catalogue price.
    const roseAtLevel3 = sample.row('flower_lv', `${rose.id}#3`).sale_price;
    const value = roseAtLevel3 + daisy.price + forgetMeNot.price;
    // The recipe is replaced by one that names rose twice, which separates the two sums: `ArtCost`
    // stays at one rose, while `GetFlowerArtPrice` adds the second one.
    vi.spyOn(FlowerUtil, 'recipeOf').mockReturnValue([...recipe, rose.id]);
    expect([Flowers.ArtCost(arrangementId), Flowers.GetFlowerArtPrice(arrangementId)]).toEqual([
      value,
      value + roseAtLevel3,
    ]);
  });

  it('lists new flowers first for farming, and the rest by the chosen key', async () => {
    const { Flowers } = (
      await play(withFlowers(rose.id, daisy.id, lily.id), withFlower(tulip.id, { level: 2 }), owning({ [daisy.id]: 9 }))
    ).modules;
    // Clicking these three takes away their new state and leaves rose as the new flower, which is
    // why it leads under every key below. Behind it, daisy comes first by count with 9 in the bag,
    // tulip by level with level 2, and lily by grade.
    for (const { id } of [daisy, lily, tulip]) Flowers.ClickNewFlower(id);
    const order = (type: SortType_FarmingList) => Flowers.GetFarmingSortList(type).map(({ cfg }) => cfg.id);
    expect(order(SortType_FarmingList.Count_12)).toEqual([rose.id, daisy.id, lily.id, tulip.id]);
    expect(order(SortType_FarmingList.Lv_21)).toEqual([rose.id, tulip.id, daisy.id, lily.id]);
    expect(order(SortType_FarmingList.Grade_21)).toEqual([rose.id, lily.id, daisy.id, tulip.id]);
  });
});

it('a badge marks affordable steps, never a due break-through, and follows the bag', async () => {
  const game = await play(
    withFlower(rose.id, { level: 2, strengthenLv: 5 }),
    withFlowers(daisy.id),
    owning({ [BLOOM_ESSENCE]: 9 }),
  );
  const { flowerBadge } = await import('@/game/flowers/badges/Flower_RedPoint.prefab');
  const badge = host(game, flowerBadge(FlowerBadgeKind.Level, FlowerBadgeKind.Bloom, FlowerBadgeKind.Fragrance));
  // The badge is one widget that is pointed at flower after flower, so the last id given stays in
  // force after the call.
  const marks = (flowerId: number) => {
    badge.SetID(flowerId);
    return badge.node.active;
  };
  // Daisy can pay for a bloom step with the essence, tulip is not cultivated, and rose stands at
  // bloom level 5, where a break-through is due. Rose must come last: the check after the oil
  // arrives reads the badge without setting an id again, which proves that it follows the bag by
  // itself.
  expect([daisy.id, tulip.id, rose.id].map(marks)).toEqual([true, false, false]);
  game.modules.Bag.addToBagByStringArr([`${FRAGRANCE_OIL}#2`]);
  expect(badge.node.active).toBe(true);
});

it('an arrangement in the making fades in only what was added, and survives a missing layer', async () => {
  const game = await play();
  const { arrangementPicture } = await import('@/game/flowers/pictures/FlowerArt_ClothItem.prefab');
  const { FlowerArt_Cloth } = await import('@/game/flowers/pictures/FlowerArt_Cloth');
  const picture = host(game, arrangementPicture(300, { fade: true }));
  const cloth = new FlowerArt_Cloth();
  const choose = async (ids: number[] | null) => {
    cloth.RefreshAllClothByIds(ids, STARTER.vaseId);
    picture.SetCloth(cloth);
    // The wait is long enough for the pictures to load but shorter than the fade, so a layer that
    // has just been added is still caught with an alpha below 255.
    await game.advance({ seconds: 0.2 });
    return game.findAll(FlowerCloth_Sprite).map(({ parts: { sprite } }) => {
      if (!sprite.frame) return 'blank';
      return game.client.engine.channelsOf(sprite.color).a < 255 ? 'fading' : 'solid';
    });
  };
  expect(await choose(null)).toEqual(['fading']);
  expect(await choose([rose.id])).toEqual(['solid', 'fading']);
  game.allowErrors(/flower_art/);
  // With a count of Infinity the picture keeps failing however often it is asked for. The layer
  // without a frame then reads as blank, and the others have to come out solid regardless.
  game.server.faults.fail(`/${STARTER.arrangementId}/2.png`, { status: 404 }, Infinity);
  expect(await choose([rose.id, daisy.id])).toEqual(['blank', 'solid', 'solid']);
  // Rose and tulip are alternatives in group 1 of this vase, so the pair makes no arrangement and
  // no layer may remain from the choice before.
  expect(await choose([rose.id, tulip.id])).toEqual([]);
});

it('the cultivation preview arrives in the state given last, and grows on from there', async () => {
  const game = await play();
  const { flowerAniItem } = await import('@/game/flowers/pictures/FlowerAnim.prefab');
  const preview = host(game, flowerAniItem());
  preview.SetFlowerData({ id: lily.id, state: 1 });
  // No game time passes between the two calls, so state 2 overtakes state 1 before the preview has
  // had a chance to show it. The growth from A to B must therefore play first and then settle into
  // the idle animation of B.
  preview.RefreshAnim(2);
  await game.advance({ seconds: 0.2 });
  expect(preview.anim.spine.spine.animationName).toBe('A_B');
  await game.advance({ seconds: 2 });
  expect(preview.anim.spine.spine.animationName).toBe('B_B_idle');
});

describe('widgets that no screen hosts', () => {
  it('the filtered list joins switches within a group and intersects the groups', async () => {
    const game = await play(withFlowers(rose.id, lily.id));
    const { filteredFlowerList } = await import('@/game/flowers/filter/FlowerBook_ScrollView.prefab');
    const list = host(game, filteredFlowerList());
    const listed = () => game.findAll(FlowerBook_Item).map((cell) => cell.itemID);
    list.InitScrollView();
    expect(listed()).toHaveLength(FLOWERS.length);
    await game.tapText('筛选');
    await game.tapText('拥有');
    expect(listed()).toEqual([rose.id, lily.id]);
    await game.tapText('A');
    expect(listed()).toEqual([lily.id]);
    // Owned and not owned are now both on, which together admit every flower, so the grade alone
    // decides. Before this tap, owned and grade A left lily; now the flowers of her grade that the
    // player lacks join her.
    await game.tapText('未拥有');
    expect(listed()).toEqual(FLOWERS.filter(({ grade }) => grade === lily.grade).map(({ id }) => id));

    await tapBlank(game, { x: 10, y: 10 });
    await game.tapText(lily.name);
    await game.waitForView('FlowersBookFlowerInfoView');
    expect(game.texts('FlowersBookFlowerInfoView')).toContain(lily.name);
    expect(await game.sees({ name: 'left', within: 'FlowersBookFlowerInfoView' })).toBe(false);
  });

  it('the single-kind cells and the summary show the state of their entry', async () => {
    // The row of level 2 holds the cost of the step from 2 to 3. Owning half of its seeds is what
    // makes the rose's progress bar stand at 0.5 further down.
    const { upgrade_costitem, upgrade_costmoney } = sample.row('flower_lv', `${rose.id}#2`);
    const [seeds, coins] = [amountIn(upgrade_costitem), amountIn(upgrade_costmoney)];
    const game = await play(
      withFlower(rose.id, { level: 2 }),
      withFlower(daisy.id, { level: 10 }),
      owning({ [rose.seedId]: seeds / 2, [tulip.cardId]: 1 }),
    );
    const cells = await import('@/game/flowers/cells/BookItem.prefab');
    const { flowerSummary } = await import('@/game/flowers/info/FlowersBook_MidInfoView.prefab');
    const { CJTable } = await import('@/config/CJTable');
    // `expect.unreachable` throws, so a missing entry fails the test at this point and the result
    // needs no further null checks.
    const entryOf = (id: number) => game.modules.Flowers.GetFlowerInfoData(id) ?? expect.unreachable();

    const cell = host(game, cells.flowerByBookCell());
    const look = (id: number) => {
      cell.InitItem(entryOf(id));
      const { progressBar, lockMask } = cell.parts;
      // When the bar is hidden, the expression yields false instead of a stale progress value, so
      // the expected rows can tell "no bar" from "bar at zero".
      return [textsOf(game, cell).at(-1), progressBar.node.active && progressBar.progress, lockMask.active];
    };
    // One cell shows four states in turn: cultivated with a next step, at level 10 without one,
    // owned as a card but not cultivated, and not owned at all. The lock mask belongs to the last
    // state only, where the caption names the source.
    expect([rose, daisy, tulip, lily].map(({ id }) => look(id))).toEqual([
      ['2', 0.5, false],
      ['10', false, false],
      ['未培育', false, false],
      [textOf('JumpName_21001'), false, true],
    ]);

    const golden = VASES.find(({ key }) => key === 'golden') ?? expect.unreachable();
    const vaseCell = host(game, cells.vaseByBookCell({ isUseDefaultTxt: true }));
    vaseCell.InitItem(CJTable.Instance.Config_flower_vase_map.get(golden.id) ?? expect.unreachable());
    expect(textsOf(game, vaseCell)).toEqual([golden.name, '插花解锁', '0/6']);

    const artCell = host(game, cells.arrangementByBookCell());
    artCell.InitItem(CJTable.Instance.Config_flower_art_map.get(STARTER.arrangementId) ?? expect.unreachable());
    expect(textsOf(game, artCell)).toEqual([itemName(STARTER.arrangementId), '插花解锁']);

    const summary = host(game, flowerSummary());
    const amounts = (id: number) => {
      summary.SetData({ id, config: entryOf(id).flowerCfg, flowerData: entryOf(id).flowerUnLockData });
      return textsOf(game, summary);
    };
    // The texts are compared in display order: seeds, then coins for the next step, then the crop
    // at the current level 2.
    expect(amounts(rose.id).slice(0, 3)).toEqual([seeds, coins, cropOf(rose.id, 2)].map(String));
    expect(amounts(daisy.id)).toHaveLength(4);
  });

  it("a group's cell at the arrangement table is selected by one tap and explained by the next", async () => {
    const game = await play(owning({ [rose.id]: 7 }));
    const { groupFlowerCell } = await import('@/game/flowers/groups/FlowerStack.prefab');
    const cell = host(game, groupFlowerCell({ isByFlowerTable: true }));
    cell.UpdateFlowerInfo({ flowerID: rose.id, flowerNum: 7 });
    expect(textsOf(game, cell)).toEqual(['7']);
    await game.tap(cell);
    // The first tap chooses one of the seven flowers. The second tap must not raise that to two;
    // it opens the item's tip.
    expect(textsOf(game, cell)).toEqual(['7/1']);
    await game.tap(cell);
    await game.waitForView('PropTipView');
  });

  it('a round cell reports its taps, unless it has a name', async () => {
    const game = await play();
    const { roundFlowerCell, namedFlowerCell } = await import('@/game/flowers/pictures/FlowerBgItem2.prefab');
    const [named, round] = [host(game, namedFlowerCell()), host(game, roundFlowerCell())];
    const tapped: number[] = [];
    // Both cells are hosted at the same place, so one is moved aside. Otherwise a tap meant for
    // the lower cell would land on the one above it.
    round.node.x = 200;
    round.SetPropID(rose.id);
    named.SetData({ itemId: daisy.id });
    for (const cell of [named, round]) {
      cell.RegisterClickCallBack((id) => tapped.push(id), game);
      await game.tapAt(cell.node.localToScreen());
    }
    expect([tapped, textsOf(game, named)]).toEqual([[rose.id], [daisy.name]]);
  });
});
