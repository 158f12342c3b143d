/*
 * Plays the tutorial guides in a simulated game and checks what a player can do meanwhile: stray
 * taps and swipes change nothing, one tap passes a step, and slow or lost calls neither end a step
 * too early nor pay for it twice. Most tests get a game from `meet`, wait until the guide module
 * reports the guide as running, and then let `playGuide` do the tapping. A step count as its last
 * argument stops it early, which leaves the next step open for the test's own taps. Faults are set
 * on the game's server before the tap they should hit.
 */
import { Guide } from '@content/guide/catalogue';
import { GUIDES } from '@content/guide/guides';
import { MAIN_STEPS, stepThatOpens, stepThatStarts } from '@content/mainui/mainChain';
import { withFriendRequests } from '@tests/harness/arrange/friends';
import { aboutToMeet, havingWandered } from '@tests/harness/arrange/guide';
import { type Game, startGame } from '@tests/harness/Game';
import { goHome, visit } from '@tests/harness/steps/characters';
import { chooseName, type GuideDemand, playGuide, skipStory } from '@tests/harness/steps/guide';
import { claimMainTask } from '@tests/harness/steps/mainui';
import { describe, expect, it } from 'vitest';
import { Function_ID } from '@/core/unlock/Function_ID';
import { rectContains } from '@/engine';
import { Action_GuideTalk } from '@/game/guide/tutorial/mask/Action_GuideTalk';
import type { ApiName } from '@/net/ApiMap';

/** 375 by 667 and 360 by 800, in design units. */
const HEIGHTS = [1334, 1667];
/**
 * How far beyond the screen's edge a drag ends, and also how far the wheel is turned.
 */
const SWIPE = 100;

/**
 * The Cultivate guide comes out of a new game's story and name prompt, the others out of claiming
 * a main task's reward with an arranged player. The guide need not be running yet on return, so
 * callers wait for it themselves.
 */
async function meet(guideId: number, height: number): Promise<Game> {
  if (guideId !== Guide.Cultivate) {
    // The friend request is arranged for all of these guides, though only the one with a
    // `friend.agreeApply` step has to answer it.
    const game = await startGame({ height, player: [aboutToMeet(guideId), withFriendRequests(1)] });
    await claimMainTask(game);
    return game;
  }
  const game = await startGame({ height });
  // Story comes both before and after the name prompt, so it is skipped twice.
  await skipStory(game);
  await chooseName(game, '花花');
  await skipStory(game);
  return game;
}

/** Taps all over the screen, except in the hole. */
async function expectDeadOutside(game: Game, { kind }: GuideDemand): Promise<void> {
  if (kind !== 'hole') return;
  const { director } = game.client.engine;
  const hole = [...director.root.walk()].find(({ name }) => name === 'guideHole');
  // A tap that got through would open or close a view, send a request or move the guide on, so
  // these three are compared.
  const standing = () => [
    game.openViews(),
    game.server.requests.length,
    game.modules.Guide.currentGuideInfo?.StepIndex,
  ];
  const before = standing();
  // The grid starts 25 units in and goes on by 70, so x is 25, 95, 165 and so on up to the width.
  // The hole's bounds are read afresh for each point, and points inside it are left out because a
  // tap there would do the step.
  for (let x = 25; x < director.screenSize.width; x += 70) {
    for (let y = 25; y < director.screenSize.height; y += 70) {
      if (hole && rectContains(hole.screenBounds, { x, y })) continue;
      await game.pointer('down', { x, y });
      await game.pointer('up', { x, y });
    }
  }
  expect(standing()).toEqual(before);
}

describe.each(HEIGHTS)('on a screen %i high', (height) => {
  it.each(GUIDES.map(({ file }) => file))('guide $id takes one tap a step, and only in the hole', async (file) => {
    const game = await meet(file.id, height);
    await game.until('the guide', () => game.modules.Guide.runingGuideID === file.id);
    const taps = await playGuide(game, async (demand, step) => {
      // The count that `playGuide` keeps must agree with the module's own index, so a skipped or
      // repeated step shows up where it happens and not just in the final total.
      expect(game.modules.Guide.currentGuideInfo?.StepIndex).toBe(step);
      expect(game.find(Action_GuideTalk).node.screenBounds.y).toBeGreaterThan(0);
      await expectDeadOutside(game, demand);
    });
    // A guide of five steps has to give [5, false]: five taps, and nothing left running
    // afterwards.
    expect([taps, game.modules.Guide.isGuideRuning]).toEqual([file.steps.length, false]);
  });
});

/** Swipes out of the highlight in each direction, and turns the wheel over it. */
async function expectStillUnderSwipes(game: Game, { point }: GuideDemand): Promise<void> {
  const { director, ScrollView } = game.client.engine;
  const { width, height } = director.screenSize;
  const standing = () => ({
    step: game.modules.Guide.currentGuideInfo?.StepIndex,
    ground: game.modules.Map.groundroot.mapGround.LocalPosition,
    // Those of the views: the main screen has a banner that turns by itself.
    lists: game.modules.UI.node.findComponents(ScrollView).map(({ offset }) => offset),
    isStuck: game.modules.Guide.currentGuideInfo?.isStuck,
  });
  // `isStuck` is set to false here instead of being read, so the comparisons fail for a stuck
  // guide even if it was stuck before the first swipe.
  const before = { ...standing(), isStuck: false };
  // Each way replaces one coordinate of the starting point and keeps the other. On a screen 1334
  // high the first drag ends at y 1434 and the second at y -100.
  for (const way of [{ y: height + SWIPE }, { y: -SWIPE }, { x: -SWIPE }, { x: width + SWIPE }]) {
    await game.drag(point, { ...point, ...way });
    expect(standing()).toEqual(before);
  }
  await game.wheel(point, SWIPE);
  // Scrolling by wheel may take some frames, so time passes before the offsets are compared.
  await game.advance({ seconds: 0.2 });
  expect(standing()).toEqual(before);
}

it.each(GUIDES.map(({ file }) => file))('no swipe moves anything in any step of guide $id', async ({ id, steps }) => {
  const game = await meet(id, 1334);
  await game.until('the guide', () => game.modules.Guide.runingGuideID === id);
  expect(await playGuide(game, (demand) => expectStillUnderSwipes(game, demand))).toBe(steps.length);
  // A guide that left the touches in this mode would go on affecting the game after its last step.
  expect(game.client.engine.director.touches.tapsOnly).toBe(false);
});

it("lets either of the give buttons do the step of the employees' guide", async () => {
  const game = await meet(Guide.Employee, 1334);
  await game.until('the guide', () => game.modules.Guide.isGuideRuning);
  // Three steps are played, which leaves the fourth, the giving of the gift, to the tap below.
  await playGuide(game, undefined, 3);
  await game.tapText('赠送十次');
  await game.until('the next step', () => game.modules.Guide.IsStepRuning(Guide.Employee, 5));
});

// The numbers are the delays in milliseconds of the claim and of the visit. The first visit is
// made about 500 ms after the claim, so in the first case its answer is due at about 600, before
// the claim's at 2500. In the second it is due at about 3000, after the claim's at 1500.
it.each([
  ['later than the answer to the visit', 2500, 100],
  ['sooner', 1500, 2500],
])('waits for the return home if its task’s answer comes after the tap on a visit, %s', async (_, claimMs, visitMs) => {
  const game = await startGame({ player: aboutToMeet(Guide.GrowPath) });
  const [first = 0, second = 0] = game.onServer((_, { neighbourIds }) => neighbourIds);
  const { Guide: guides, Home } = game.modules;
  game.server.faults.delay('task.mainTaskReward', claimMs);
  game.server.faults.delay('game.visit', visitMs);
  await claimMainTask(game);
  await game.idle(0.5);
  await visit(game, first);
  await visit(game, second);
  await game.idle(20);
  // Even 20 s later the guide must not have started in a neighbour's home. Only the return below
  // lets it begin.
  expect([Home.HomeData.homeId, guides.isGuideRuning]).toEqual([second, false]);
  await goHome(game);
  await game.until('the guide', () => guides.runingGuideID === Guide.GrowPath);
  await playGuide(game);
  expect(game.requests('growthRode.rewardCollection')).toHaveLength(1);
});

it('does a step once for a double tap whose second half is under way when the answer comes', async () => {
  const game = await meet(Guide.Arrange, 1334);
  await game.until('the guide', () => game.modules.Guide.isGuideRuning);
  // The seventh step's tap sends this call, and the 200 ms keep its answer out while the second
  // tap begins.
  game.server.faults.delay('ikebana.make', 200);
  await playGuide(game, undefined, 7);
  const { point } = await game.waitFor({ name: 'guideHole' });
  await game.tapAt(point, 0.2);
  await game.idle(1);
  expect(game.requests('ikebana.make')).toHaveLength(1);
});

/** The steps that end with an action's success, and its call. Another tap at such a step would pay again. */
const DEEDS: readonly (readonly [guideId: number, step: number, api: ApiName])[] = [
  [Guide.Cultivate, 6, 'flower.newCultivate'],
  [Guide.Cultivate, 7, 'flower.harvestCultivate'],
  [Guide.Book, 3, 'flower.upgrade'],
  [Guide.Orders, 3, 'order.flowerComplete'],
  [Guide.Orders, 4, 'order.flowerComplete'],
  [Guide.Arrange, 7, 'ikebana.make'],
  [Guide.Sell, 3, 'ikebana.onSell'],
  [Guide.Customer, 3, 'order.npcComplete'],
  [Guide.BuyField, 2, 'building.unlock'],
  [Guide.Tasks, 3, 'task.dailyTaskReward'],
  [Guide.FriendRequest, 4, 'friend.agreeApply'],
  [Guide.Wardrobe, 5, 'clothing.saveClothing'],
  [Guide.Ranking, 4, 'rank.rankLikes'],
  [Guide.Employee, 4, 'employe.giveGift'],
  [Guide.GrowPath, 3, 'growthRode.rewardCollection'],
  [Guide.Exchange, 4, 'exchangeShop.exchange'],
];
/** These cost nothing, and only another tap can tell whether they were done. */
const FREE_DEEDS: typeof DEEDS = [
  [Guide.FriendVisit, 3, 'game.visit'],
  [Guide.FriendVisit, 6, 'friend.visitorLike'],
  [Guide.Tour, 3, 'cruise.battleReady'],
];

/** At one step first the request is lost, and then the reply. Gives the number of calls that it took. */
async function playOnBadNetwork([guideId, step, api]: (typeof DEEDS)[number]): Promise<number> {
  const game = await meet(guideId, 1334);
  const { Guide: guide } = game.modules;
  const isOver = () => !guide.IsStepRuning(guideId, step);
  // The dot is escaped so that the pattern stands for this call's name literally.
  game.allowErrors(new RegExp(api.replace('.', '\\.')));
  await game.until('the guide', () => guide.isGuideRuning);
  await playGuide(game, undefined, step - 1);
  // An earlier step may have used the same call: at step 4 of the Orders guide,
  // `order.flowerComplete` was already sent by step 3.
  const before = game.requests(api).length;
  game.server.faults.lose(api);
  game.server.faults.delay(api, 6000);
  // The pattern takes names that do not begin with a slash, so every call named like `game.visit`
  // stays slow until the faults are cleared.
  game.server.faults.delay(/^[^/]/, 1000, Infinity);
  await playGuide(game, undefined, 1);
  // The 8 s outlast the 6 s delay, and the step must still be open, as no success has been
  // confirmed.
  await game.idle(8);
  expect(isOver()).toBe(false);

  const { point } = await game.waitFor({ name: 'guideHole' });
  // `isOver` is asked before each tap, so that no tap falls on the next step once this one is
  // done.
  await game.until('the next step', () => isOver() || game.tapAt(point).then(isOver), 12);
  // Counted before the rest is played, since a later step may send the same call again, as step 4
  // of the Orders guide does after step 3.
  const calls = game.requests(api).length - before;
  game.server.faults.clear();
  await playGuide(game);
  expect(guide.isGuideRuning).toBe(false);
  return calls;
}

it.each(DEEDS)('guide %i goes on by itself when the reply of step %i is lost, which is paid once', async (...deed) => {
  // The two are the lost call and the one answered too late. A third would mean that the action
  // was asked for again after it had been done.
  expect(await playOnBadNetwork(deed)).toBe(2);
});

it.each(FREE_DEEDS)('guide %i keeps the button of step %i until its success is known', async (...deed) => {
  expect(await playOnBadNetwork(deed)).toBeGreaterThan(2);
});

it.each([0.3, 3])('outlasts a network that is gone for 12 s, with a tap every %f s', async (pause) => {
  const game = await meet(Guide.Cultivate, 1334);
  game.allowErrors(/HTTP|newCultivate/);
  const { Guide: guide } = game.modules;
  await game.until('the guide', () => guide.isGuideRuning);
  await playGuide(game, undefined, 5);
  const { point } = await game.waitFor({ name: 'guideHole' });
  await game.advance({ seconds: 0.4 });
  game.server.faults.lose(/^[^/]/, Infinity);
  const start = game.world.clock.elapsed();
  // The taps go on until step 6 is over, which needs the network back. With a pause of 0.3 s that
  // is about 40 taps into the void, with 3 s about four.
  while (guide.IsStepRuning(Guide.Cultivate, 6)) {
    await game.tapAt(point);
    await game.idle(pause);
    if (game.world.clock.elapsed() > start + 12_000) game.server.faults.clear();
  }
  await playGuide(game);
  // The harvest belongs to step 7, so this shows that the many taps at step 6 did not spill over
  // into a second harvest.
  expect(game.requests('flower.harvestCultivate')).toHaveLength(1);
});

it("fills the growth path for its guide while the level-up's own request is still on its way", async () => {
  const game = await startGame({ player: aboutToMeet(Guide.GrowPath) });
  game.server.faults.delay('growthRode.getReceivedReward', 3000);
  await claimMainTask(game);
  await game.until('the guide', () => game.modules.Guide.isGuideRuning);
  expect(await playGuide(game)).toBe(3);
});

describe('a player who has wandered off the main chain', () => {
  // Guides that no main step starts are left out, because claiming a main task would not bring
  // them up.
  it.each(GUIDES.map(({ file }) => file).filter(({ id }) => stepThatStarts(id)))(
    'can still do every step of guide $id',
    async ({ id, steps }) => {
      const game = await startGame({ player: aboutToMeet(id) });
      // The wandering is applied on the server after the start, so the client has to reload to see
      // it.
      game.onServer(havingWandered);
      await game.reload();
      await claimMainTask(game);
      await game.until('the guide', () => game.modules.Guide.runingGuideID === id);
      expect(await playGuide(game)).toBe(steps.length);
    },
  );

  it('cannot take the reward that the guide of the growth path will claim', async () => {
    const game = await startGame({ player: [aboutToMeet(Guide.GrowPath), havingWandered] });
    game.allowErrors(/rewardCollection/);
    await game.tapNamed('BtnFunc');
    await game.tapText('领取', { within: 'GrowPathView' });
    // The server's record decides: the tap may raise an error, but no level may be marked as
    // claimed before the guide gets there.
    expect(game.onServer((player) => player.claimedLevels)).toEqual([]);
  });

  it('cannot have moved a unit that a guide flies to', () => {
    // The tour's cart is a fixture.
    const flying = GUIDES.filter(({ file, unitKey }) => unitKey && file.id !== Guide.Tour);
    const onMap = MAIN_STEPS.filter(({ guide }) => flying.some(({ file }) => file.id === guide));
    // The step that opens this function must come after the last step with such a guide. If those
    // guides sat at steps 3 and 9, it would have to be step 10 or later. Without any opening step
    // the comparison fails too.
    expect(stepThatOpens(Function_ID.Fitment_1045)?.id).toBeGreaterThan(Math.max(...onMap.map(({ id }) => id)));
  });
});
