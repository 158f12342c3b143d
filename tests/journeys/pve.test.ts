/*
 * Plays the flower tour from the map to the reward: stops and chapters, battles with their
 * inspires, and the cart that earns with time. The tests build on each other's openings, as
 * `beforeBattle` goes through `onTour`, and from there they tap as a player would. Strength is
 * arranged through charm and the level an area has reached, so that a win or a defeat is settled
 * beforehand. Many tests slow, fail or lose a request and then press again, close the view or open
 * another, and compare the number of requests and the client's data with what one clean run gives.
 */
import { flower } from '@content/flowers/catalogue';
import { Guide } from '@content/guide/catalogue';
import { BLOOM_ESSENCE, COIN, GEM } from '@content/items/catalogue';
import { stepThatOpens } from '@content/mainui/mainChain';
import { Unit } from '@content/map/layout';
import { AREAS, CART_LEVELS, CART_PART, CHEER_RIBBON, INSPIRE_PRICES, ITEM_INSPIRES } from '@content/pve/catalogue';
import { unlockFlower } from '@server/rules/flowers';
import { pushRedDot } from '@server/rules/redDots';
import { aboutToMeet } from '@tests/harness/arrange/guide';
import { onMainStep } from '@tests/harness/arrange/mainui';
import { onTourLevel, withCharm } from '@tests/harness/arrange/pve';
import { type Game, startGame } from '@tests/harness/Game';
import type { Arrangement } from '@tests/harness/Hands';
import { owning, SETTLED, settledPlayer } from '@tests/harness/players';
import { sample, textOf } from '@tests/harness/sample';
import { openFlowerPage } from '@tests/harness/steps/flowers';
import { playGuide } from '@tests/harness/steps/guide';
import { closeReward, tapBlank, waitForReward } from '@tests/harness/steps/items';
import { claimMainTask } from '@tests/harness/steps/mainui';
import { tapUnit } from '@tests/harness/steps/mapunits';
import { challenge, enterArea, fight, openCart, SHOW_SECONDS } from '@tests/harness/steps/pve';
import { describe, expect, test, vi } from 'vitest';
import { SECONDS_PER_HOUR } from '@/base/time';
import { Function_ID } from '@/core/unlock/Function_ID';
import { MapItemHouse_PveRedpoint } from '@/game/mapunits/houses/unitRedPoints';
import { PveHuacheView } from '@/game/pve/cart/PveHuacheView';
import { PveChapterBottom } from '@/game/pve/chapter/PveChapterBottom';
import { PkType } from '@/game/pve/pveApi';
import { PveTourBtn } from '@/game/pve/tour/PveTourBtn';
import { FailureText } from '@/ui/FailureMessage';
import { ViewType } from '@/ui/ViewType';

/**
 * Picks the first two chapters of the first area and the third chapter of the second one. The
 * empty defaults only cover a list that is too short.
 */
const [[FIRST_CHAPTER = '', SECOND_CHAPTER = ''] = [], [, , LAST_CHAPTER = ''] = []] = AREAS.map(
  (area) => area.chapters,
);
const FIRST_AREA = AREAS[0]?.name;

async function openTour(game: Game): Promise<void> {
  await tapUnit(game, `${Unit.TourCart}#1`);
  await game.waitForView('PveTourView');
}

/**
 * The arrangements given here come after `settledPlayer`, so they build on its state.
 */
async function onTour(...more: Arrangement[]): Promise<Game> {
  const game = await startGame({ player: [settledPlayer, ...more] });
  await openTour(game);
  return game;
}

/**
 * Ends in the battle view of the first area's first chapter, with the fight not yet begun.
 * Inspires have to be made at this point.
 */
async function beforeBattle(...more: Arrangement[]): Promise<Game> {
  const game = await onTour(...more);
  await enterArea(game, FIRST_CHAPTER);
  await challenge(game);
  return game;
}

/**
 * Recognises a stop by the end of its picture's address: area 1 is the one that ends in `01`. If
 * none fits, the three fields are undefined, and a comparison with true or false fails instead of
 * passing by chance.
 */
function stopOf(game: Game, areaId: number) {
  const stop = game.findAll(PveTourBtn).find(({ parts }) => parts.cdn.uiview_res_url.endsWith(`0${areaId}`));
  return {
    name: stop?.btn.btnLabel?.text,
    isOpen: stop?.btn.btn.interactable,
    hasDot: stop?.parts.red.RedPointNode.active,
  };
}

/**
 * Asks only that these texts are among those shown. Their order and further texts do not matter.
 */
const showing = (...texts: string[]) => expect.arrayContaining(texts);

describe('battles', () => {
  test('the guide does not end without a word when the tour never comes', async () => {
    const game = await startGame({ player: aboutToMeet(Guide.Tour) });
    game.allowErrors(/cruise\.info|引导无法继续/);
    // The tour's data never comes, however often it is asked for. The guide then has to give up
    // within the wait of 30 and tell the player, instead of just vanishing.
    game.server.faults.fail('cruise.info', 'disconnect', Infinity);
    await claimMainTask(game);
    await game.until('the guide', () => game.modules.Guide.isGuideRuning);
    await playGuide(game);
    await game.until('its end', () => !game.modules.Guide.isGuideRuning, 30);
    await game.waitFor(FailureText.Tap);
  });

  test('the guide leads to a first win, though the tour comes late, and skipping is still locked', async () => {
    const game = await startGame({ player: aboutToMeet(Guide.Tour) });
    game.allowErrors(/cruise\.info/);
    // Only one request is lost here, so the guide can go on once the tour has been asked for
    // again.
    game.server.faults.lose('cruise.info');
    await claimMainTask(game);
    await game.until('the guide', () => game.modules.Guide.isGuideRuning);
    await playGuide(game);
    // Skipping is refused with a tip, so the battle has to run through before the reward can come.
    await game.tapText('跳过');
    await game.waitFor(/解锁跳过战斗/);
    await waitForReward(game);
    expect(game.requests('cruise.inspire')).toEqual([[30001001, 1]]);
    // The win moves area 3 from level 30001001, the one that was inspired, to 30001002.
    expect([game.modules.Pve.getActiveLevel(3), game.bagCount(CART_PART)]).toEqual([30001002, 2]);
  });

  test('inspires grow dearer, stop at their limits, and are kept until the battle', async () => {
    const game = await beforeBattle(withCharm(1, 100), owning({ [CHEER_RIBBON]: ITEM_INSPIRES }));
    let gems: number = SETTLED.diamonds;
    // The price is read before the tap and the gems are counted after it, so a step that charges
    // the wrong price is caught at that step and not just in the total.
    for (const price of INSPIRE_PRICES) {
      expect(game.texts('PkView')).toContain(String(price));
      await game.tapText('钻石加成');
      gems -= price;
      expect(game.bagCount(GEM)).toBe(gems);
    }
    for (let made = 0; made < ITEM_INSPIRES; made++) await game.tapText('道具鼓舞');
    // The view is closed and opened again to show that inspires belong to the coming battle and
    // not to the view.
    await game.tapNamed('close', { within: 'PkView' });
    await challenge(game);
    // An inspire adds 10% to the charm of 100. The gem and item inspires together reach 80%, which
    // makes 180.
    expect(game.texts('PkView')).toEqual(showing('180', '80%'));
    await game.tapText('钻石加成');
    await game.waitFor('钻石鼓舞次数已达上限');
    await game.idle(2);
    await game.tapText('道具鼓舞');
    await game.waitFor('道具鼓舞次数已达上限');
    // The two taps beyond the limits are answered by the client, so the number of requests is
    // exactly that of the allowed inspires.
    expect(game.requests('cruise.inspire')).toHaveLength(INSPIRE_PRICES.length + ITEM_INSPIRES);

    await game.tapText('开始比拼');
    // The opponent's 20 is taken from the 180, which leaves 160, while the opponent falls to 0.
    // The bars thus use the inspired strength.
    await game.waitFor('160/180');
    await game.waitFor('0/20');
    await closeReward(game);
    await challenge(game);
    // The battle has used the inspires up: the next one starts from 100 and 0% again.
    expect(game.texts('PkView')).toEqual(showing('100', '0%'));
  });

  test("a chapter's last level leads to the next chapter, and an area's last greys its stop", async () => {
    // Both areas stand at level 12 of a chapter. In the first area another chapter follows, in the
    // second none does, and the charm is enough to win either battle.
    const game = await onTour(onTourLevel(10001012), onTourLevel(20003012), withCharm(1, 80), withCharm(2, 5000));
    // Run once before and once after the reload, so that what the client worked out from the win
    // is compared with what the server sends.
    const expectProgress = () => {
      expect(stopOf(game, 1)).toEqual({ name: SECOND_CHAPTER, isOpen: true, hasDot: false });
      expect(stopOf(game, 2)).toEqual({ name: LAST_CHAPTER, isOpen: false, hasDot: false });
    };
    const winIn = async (chapter: string) => {
      await enterArea(game, chapter);
      await challenge(game);
      await fight(game);
      await closeReward(game);
    };
    await winIn(FIRST_CHAPTER);
    expect(game.texts('PveChapterView')).toEqual(showing(`${FIRST_AREA}·${SECOND_CHAPTER}`, '第1关'));
    await game.tapNamed('close', { within: 'PveChapterView' });
    await winIn(LAST_CHAPTER);
    await game.tapNamed('close', { within: 'PveChapterView' });
    expectProgress();
    await game.reload();
    await openTour(game);
    expectProgress();
  });

  test('after a defeat, raising a flower in the book lights its stop', async () => {
    const rose = flower('rose');
    // Unlocks the rose, then looks in the table for the first monster stronger than the charm this
    // gives and puts the tour at the level of the same id. The battle is lost, but by a gap that
    // raising the flower can close.
    const justTooHard: Arrangement = (player, ctx) => {
      const { charmVal } = unlockFlower(ctx, rose.id);
      const level = sample.rows('monster').find(({ monsterpower }) => monsterpower > charmVal);
      onTourLevel(level?.id ?? 0)(player, ctx);
    };
    const game = await beforeBattle(justTooHard, owning({ [BLOOM_ESSENCE]: 1 }));
    await fight(game);
    // Held like this, the book opens inside the call that the other views are closed after.
    const { ZqCore } = game.client;
    ZqCore.CurrentLoader.loadView('ab_FlowersBookView', 'FlowersBookView.prefab', () => {});
    await game.advance({ seconds: 0.5 });
    // The starting point for the last check: the stop is dark as long as the flower is too weak.
    expect(stopOf(game, 1).hasDot).toBe(false);
    await game.tapText('百花册', { within: 'PveFailView' });
    // The shortcut closes the other views. The book must be the one that stays, although it is
    // open before that closing is done.
    expect(game.openViews()).toEqual(['FlowersBookView']);
    await openFlowerPage(game, rose.name);
    await game.tapText('花绽');
    await game.tapText('升级', { within: 'FlowersBookFlowerInfoView', nth: 0 });
    await game.tapNamed('close', { within: 'FlowersBookFlowerInfoView' });
    await game.tapNamed('close', { within: 'FlowersBookView' });
    await openTour(game);
    expect(stopOf(game, 1).hasDot).toBe(true);
  });

  test("the fail view's other shortcut stays put while employees are locked", async () => {
    const game = await beforeBattle(onTourLevel(10001012));
    await fight(game);
    // With the unlock denied, the tap must leave the fail view open, or the player would be left
    // with nothing. After the mock is taken back, the same tap opens the employees and closes the
    // rest.
    const unlock = vi.spyOn(game.modules.Unlock, 'checkIsUnlock').mockReturnValue(false);
    await game.tapText('雇员', { within: 'PveFailView' });
    expect(game.openViews()).toContain('PveFailView');
    unlock.mockRestore();
    await game.tapText('雇员', { within: 'PveFailView' });
    await game.waitForView('EmployeeView');
    expect(game.openViews()).toEqual(['EmployeeView']);
  });

  test('start fights once however often it is pressed, and skipping shows one reward', async () => {
    const game = await beforeBattle(withCharm(1, 100));
    game.allowErrors(/cruise\.battle/);
    // The first request fails, which must free the button for another try. The second is on its
    // way for two seconds, and the press that falls into them is ignored, so two requests are made
    // and not three.
    game.server.faults.fail('cruise.battle');
    await game.tapText('开始比拼');
    game.server.faults.delay('cruise.battle', 2000);
    await game.tapText('开始比拼');
    await game.advance({ seconds: 1.1 });
    await game.tapText('开始比拼');
    await game.tapText('跳过');
    await closeReward(game);
    // Waits as long as a whole show lasts. If the skipped show were still running, its own reward
    // would open by now and appear among the views.
    await game.idle(SHOW_SECONDS);
    expect(game.requests('cruise.battle')).toHaveLength(2);
    expect(game.openViews()).toEqual(['PveTourView', 'PveChapterView']);
  });

  test('a battle whose view is closed during the request counts without a show', async () => {
    const game = await beforeBattle(withCharm(1, 100));
    game.server.faults.delay('cruise.battle', 1000);
    await game.tapText('开始比拼');
    await game.tapNamed('close', { within: 'PkView' });
    // Longer than the request and the show together, so a show started by the late answer would be
    // noticed. The win still counts: the next level is active and the two cart parts are in the
    // bag.
    await game.idle(SHOW_SECONDS + 2);
    expect(game.openViews()).toEqual(['PveTourView', 'PveChapterView']);
    expect([game.modules.Pve.getActiveLevel(1), game.bagCount(CART_PART)]).toEqual([10001002, 2]);
  });

  test('a second battle that opens while the view loads leaves the first one, and completes', async () => {
    const game = await onTour();
    const { PkManager } = await import('@/game/pve/battle/PkManager');
    const { PveRequest } = await import('@/game/pve/PveRequest');
    const asked = [10001001, 20001001].map((levelId) => new PveRequest().battleReady(levelId));
    // The answers come only while the game's time moves, so the requests and the step in time have
    // to be awaited together. Awaiting the requests first would wait for good.
    const [infos] = await Promise.all([Promise.all(asked), game.advance({ seconds: 0.2 })]);
    const completed = vi.fn();
    // Both battles are opened without waiting for the first. The second call has to finish too, or
    // its caller would hang, but it must leave the data of level 10001001 in place.
    for (const info of infos) if (info) void PkManager.Instance.GoPk({ info, type: PkType.Pve }).then(completed);
    await game.until('both openings', () => completed.mock.calls.length === 2);
    expect(PkManager.Instance.CurrentPkData?.GetPkUserInfo().id).toBe(10001001);
  });
});

describe('an impatient player', () => {
  test('starts the battle only after the inspire on its way, and pays for none during it', async () => {
    const game = await beforeBattle(withCharm(1, 100));
    // The inspire needs 1.5 seconds. After one second the battle must not have been asked for,
    // since it would be fought without the strength just paid for; after two it is on its way.
    game.server.faults.delay('cruise.inspire', 1500);
    game.server.faults.delay('cruise.battle', 1500);
    await game.tapText('钻石加成');
    await game.tapText('开始比拼');
    await game.advance({ seconds: 1 });
    expect(game.requests('cruise.battle')).toEqual([]);
    await game.advance({ seconds: 1 });
    // Tapped while the battle is being asked for. An inspire now would be paid without helping in
    // this battle, so the number of inspires stays at 1.
    await game.tapText('钻石加成');
    await game.waitFor('跳过');
    expect([game.requests('cruise.battle').length, game.requests('cruise.inspire').length]).toEqual([1, 1]);
  });

  // One delay is short and one long, so the second tap meets the first request at different
  // stages. Neither tap may be dropped.
  test.each([80, 1500])(
    'gets both kinds of inspire that are tapped in a row at %i ms, and sees what a lost one has done',
    async (delay) => {
      const game = await beforeBattle(withCharm(1, 100), owning({ [CHEER_RIBBON]: 1 }));
      game.server.faults.delay('cruise.inspire', delay, 2);
      await game.tapText('钻石加成');
      await game.tapText('道具鼓舞');
      await game.advance({ seconds: 3.5 });
      // Two inspires give 20%, but only one was paid with gems, so the price shown is the second
      // in the list and not the third.
      expect(game.texts('PkView')).toEqual(showing('120', '20%', String(INSPIRE_PRICES[1])));
      // The answer takes longer than the client waits, though the server does the inspire. The
      // view has to catch up to 130, 30% and the third price, or the player would not see what was
      // paid for.
      game.server.faults.delay('cruise.inspire', 9000);
      await game.tapText('钻石加成');
      await game.advance({ seconds: 12 });
      expect(game.texts('PkView')).toEqual(showing('130', '30%', String(INSPIRE_PRICES[2])));
    },
  );

  test('opens the tour and raises the cart once', async () => {
    const game = await startGame({ player: [settledPlayer, owning({ [CART_PART]: 40 })] });
    // Two delays for two requests: the second tap on the cart asks again, and its answer comes
    // when the tour and the cart are open already. It must not open the tour once more on top.
    game.server.faults.delay('cruise.info', 1000);
    game.server.faults.delay('cruise.info', 2500);
    await tapUnit(game, `${Unit.TourCart}#1`);
    await game.advance({ seconds: 0.8 });
    await tapUnit(game, `${Unit.TourCart}#1`);
    await game.waitForView('PveTourView');
    await openCart(game);
    await game.advance({ seconds: 3 });
    game.server.faults.delay('cruise.upgradeCruiseCar', 1500);
    await game.tapText('升级花车');
    // Still within the 1.5 seconds of the first upgrade, so this press sends nothing. The one
    // after the answer counts again and makes two.
    await game.advance({ seconds: 1.1 });
    await game.tapText('升级花车');
    await game.advance({ seconds: 1 });
    expect(game.requests('cruise.upgradeCruiseCar')).toHaveLength(1);
    await game.tapText('升级花车');
    expect(game.requests('cruise.upgradeCruiseCar')).toHaveLength(2);

    game.server.faults.delay('cruise.upgradeCruiseCar', 9000);
    await game.tapText('升级花车');
    // Three upgrades from level 1 make level 4. The last answer is too slow to be waited for, so
    // the level can only show if the client asks for the cart's state afterwards.
    await game.waitFor('LV:4', 10);
  });

  test('can challenge and inspire in views that were opened again while the server was slow', async () => {
    const game = await onTour(withCharm(1, 100));
    await enterArea(game, FIRST_CHAPTER);
    const { ZqCore } = game.client;
    const second = ZqCore.now;
    await game.until('the next second', () => ZqCore.now > second);
    // The challenge of the closed view is still unanswered when the view opens again. The new view
    // must not stay blocked by it, or `challenge` would not reach the battle.
    game.server.faults.delay('cruise.battleReady', 1500);
    await game.tapText('开始挑战');
    await game.tapNamed('close', { within: 'PveChapterView' });
    await enterArea(game, FIRST_CHAPTER);
    await challenge(game);

    game.server.faults.delay('cruise.inspire', 2500);
    await game.tapText('钻石加成');
    await game.tapNamed('close', { within: 'PkView' });
    await challenge(game);
    // The inspire was asked for by the view that has since been closed, yet its effect belongs to
    // the battle: the new view shows the second price and takes a further inspire.
    expect(game.texts('PkView')).toContain(String(INSPIRE_PRICES[1]));
    await game.tapText('钻石加成');
    expect(game.requests('cruise.inspire')).toHaveLength(2);
  });

  test('claims what the cart has brought once, though an upgrade is on its way', async () => {
    // Sets the start of earning back by two hours, so there is something to claim without moving
    // the time.
    const twoHours: Arrangement = ({ cart }, { now }) => {
      cart.startTime = now - 2 * SECONDS_PER_HOUR;
    };
    const game = await onTour(owning({ [CART_PART]: 40 }), twoHours);
    await openCart(game);
    // Only the reply is late, so it describes the cart as it was before the claims made in the
    // meantime.
    game.server.faults.delayReply('cruise.upgradeCruiseCar', 1500);
    await game.tapText('升级花车');
    await game.tapText('领取奖励');
    void game.modules.Pve.req_getHuacheLvReward(1);
    await game.advance({ seconds: 1.1 });
    await game.tapText('领取奖励');
    await closeReward(game);
    expect(game.requests('cruise.getAfkReward')).toHaveLength(1);
    const { startTime, reward, levelReward } = game.modules.Pve.HuacheData ?? {};
    // The late reply must not undo the claims: the start of earning is the server's current one,
    // and level 1 stays marked as claimed.
    expect([startTime, reward, levelReward]).toEqual([game.onServer(({ cart }) => cart.startTime), '', [1]]);
  });

  test('sees the chapter of the stop that was tapped last', async () => {
    const game = await onTour();
    const [first, second] = [1, 2].flatMap((id) => game.modules.Pve.getTourData(id) ?? []);
    // The second area is opened right after the first, so both are loading at once. The one tapped
    // last has to win, whichever is ready first.
    for (const area of [first, second]) {
      if (area) game.modules.UI.Open(ViewType.PveChapterView, { params: area });
      await game.waitForView('PveChapterView');
    }
    expect(game.find(PveChapterBottom).parts.job.jobid).toBe(2);
  });
});

describe('the areas', () => {
  test('no chapter is loaded before the tour opens, and a chapter that is still loading is not drawn', async () => {
    const game = await startGame({ player: settledPlayer });
    const { CJTable } = await import('@/config/CJTable');
    // An empty table shows that a chapter's data is fetched only when it is needed and does not
    // slow the start.
    expect(CJTable.Instance.Config_pve_chapter_10001_map.length).toBe(0);
    await openTour(game);
    await enterArea(game, FIRST_CHAPTER);
    await game.tapNamed('help', { within: 'PveChapterView' });
    await game.waitFor(textOf('note_tour_chapter'));
    game.onServer(onTourLevel(10002001));
    // The server has moved on to another chapter, whose table is still loading after 0.2 seconds.
    // Until it is there, the view keeps the chapter that it can draw in full.
    await Promise.all([game.modules.Pve.req_newTourDatas(), game.advance({ seconds: 0.2 })]);
    expect(game.texts('PveChapterView')).toContain(`${FIRST_AREA}·${FIRST_CHAPTER}`);
  });

  test('an omitted area is a grey stop, and a level without an opponent offers no challenge', async () => {
    const game = await startGame({ player: settledPlayer });
    game.allowErrors(/monsterId 10001001/, /关卡配置不完整/);
    const { CJTable } = await import('@/config/CJTable');
    const { Pve } = game.modules;
    const monsters = CJTable.Instance.Config_monster_map;
    // The real functions are bound before they are replaced. Looked up inside the mocks, they
    // would be the mocks themselves and call each other without end.
    const [monsterOf, merge] = [monsters.get.bind(monsters), Pve.initNewTourDatas.bind(Pve)];
    vi.spyOn(monsters, 'get').mockImplementation((id) => (id === 10001001 ? undefined : monsterOf(id)));
    // Drops the last area from the server's list, so the stop of area 6 has no data to show and
    // has to fall back to its grey state.
    vi.spyOn(Pve, 'initNewTourDatas').mockImplementation((list) => merge(list.slice(0, -1)));
    await openTour(game);
    expect(stopOf(game, 6)).toEqual({ name: '暂未开放', isOpen: false, hasDot: false });
    await enterArea(game, FIRST_CHAPTER);
    expect(game.find(PveChapterBottom).parts.btn.btn.interactable).toBe(false);
  });
});

describe('the cart', () => {
  test('earns with time, is upgraded, shows its odds and pays for its levels', async () => {
    // A player who has only just come to the step that opens the tour, and for whom the map must
    // show no dot yet. The second player below has it open.
    const locked = await startGame({
      player: [settledPlayer, onMainStep(stepThatOpens(Function_ID.PVE_1039)?.id ?? 0)],
    });
    const mapDot = (game: Game) => game.findAll(MapItemHouse_PveRedpoint).length > 0;
    expect(mapDot(locked)).toBe(false);

    const game = await locked.joinedBy({ player: [settledPlayer, owning({ [CART_PART]: 4 })] });
    await openTour(game);
    expect(mapDot(game)).toBe(true);
    await game.skip({ seconds: SECONDS_PER_HOUR });
    // The earnings grow without a message, so the server's push is what makes the client look at
    // the cart again.
    game.onServer((_, ctx) => pushRedDot(ctx, 'pve'));
    await game.until('the earnings', () => game.modules.Pve.HasRewardCanGet);
    await openCart(game);
    expect(game.texts('PveHuacheView')).toEqual(showing('LV:1', '120/小时', '2/小时'));
    await game.tapText('领取奖励');
    await closeReward(game);
    // One hour at 120 an hour gives 120 coins, and the claim sets both the earnings and the dot
    // back.
    expect([game.bagCount(COIN), game.modules.Pve.HasRewardCanGet]).toEqual([SETTLED.gold + 120, false]);
    expect([game.modules.RedPoint.RedDotData.pve, await game.sees(/花车还在路上/)]).toEqual([0, true]);

    // The gems that the next level will pay: 15 for reaching level 2 and, once that is reached, 20
    // for the one after. The 15 are what the claim further down adds.
    const nextGems = () => game.find(PveHuacheView).parts.topRewards.cells[0]?.parts.numberLabel?.text;
    expect(nextGems()).toBe('15');
    await game.tapText('升级花车');
    expect(game.texts('PveHuacheView')).toEqual(showing('LV:2', '180/小时'));
    expect(nextGems()).toBe('20');
    await game.tapNamed('odds');
    await game.waitForView('DropProbabilityView');
    await tapBlank(game);

    await game.tapNamed('levelRewards');
    await game.tapText('领取', { within: 'PveHuacheLevelRewardView', nth: 1 });
    await game.waitFor('已领取');
    // The second button was tapped, so level 1 is still open. Claims do not have to be made in
    // order.
    expect(game.modules.Pve.HuacheData?.CanGetRerwardLevels).toEqual([1]);
    expect(game.bagCount(GEM)).toBe(SETTLED.diamonds + 15);
    for (const itemId of [CART_PART, BLOOM_ESSENCE, CHEER_RIBBON]) game.bagCount(itemId);
  });

  test('a late reply flies nothing from a row that shows another level, and draws no closed view', async () => {
    // At the highest level the list of level rewards is long enough to scroll, and ten minutes of
    // earnings are ready to be claimed.
    const game = await onTour(({ cart }, { now }) => Object.assign(cart, { level: CART_LEVELS, startTime: now - 600 }));
    const { PropUtil } = await import('@/game/items/PropUtil');
    const fly = vi.spyOn(PropUtil, 'ShowRewardFly');
    await openCart(game);
    expect(await game.sees('升级花车')).toBe(false);
    await game.tapNamed('levelRewards');
    // Covers the two claims that follow, one for a level and one for the earnings.
    game.server.faults.delay(/cruise/, 2000, 2);
    await game.tapText('领取', { within: 'PveHuacheLevelRewardView', nth: 0 });
    // Scrolls while the answer is on its way, so the row that was tapped is reused for another
    // level. A reward flying from it would start at the wrong place, but level 1 must still be
    // recorded as claimed.
    await game.drag({ x: 375, y: 300 }, { x: 375, y: 900 });
    await game.advance({ seconds: 2 });
    expect(fly).not.toHaveBeenCalled();
    expect(game.modules.Pve.HuacheData?.levelReward).toEqual([1]);

    await tapBlank(game);
    await game.tapText('领取奖励');
    // The spy is set while the cart is open, because the view has to be found first. The late
    // answer may then not draw the closed list, though the coins arrive all the same.
    const list = vi.spyOn(game.find(PveHuacheView).parts.list, 'show');
    await tapBlank(game);
    await waitForReward(game);
    expect(list).not.toHaveBeenCalled();
    expect(game.bagCount(COIN)).toBeGreaterThan(SETTLED.gold);
  });
});
