import { Guide } from '@content/guide/catalogue';
import { GUIDES } from '@content/guide/guides';
import { MAIN_STEPS, stepThatOpens, stepThatStarts } from '@content/mainui/mainChain';
import { aboutToMeet, havingWandered } from '@tests/harness/arrange/guide';
import { type Game, startGame } from '@tests/harness/Game';
import { chooseName, type GuideDemand, playGuide, skipStory } from '@tests/harness/steps/guide';
import { claimMainTask } from '@tests/harness/steps/mainui';
import { describe, expect, it } from 'vitest';
import { Function_ID } from '@/core/unlock/Function_ID';
import { rectContains } from '@/engine';
import { Action_GuideTalk } from '@/game/guide/tutorial/mask/Action_GuideTalk';

/** 375 by 667 and 360 by 800, in design units. */
const HEIGHTS = [1334, 1667];
const SWIPE = 100;

async function meet(guideId: number, height: number): Promise<Game> {
  if (guideId !== Guide.Cultivate) {
    const game = await startGame({ height, player: aboutToMeet(guideId) });
    await claimMainTask(game);
    return game;
  }
  const game = await startGame({ height });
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
  const standing = () => [
    game.openViews(),
    game.server.requests.length,
    game.modules.Guide.currentGuideInfo?.StepIndex,
  ];
  const before = standing();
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
      expect(game.modules.Guide.currentGuideInfo?.StepIndex).toBe(step);
      expect(game.find(Action_GuideTalk).node.screenBounds.y).toBeGreaterThan(0);
      await expectDeadOutside(game, demand);
    });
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
  const before = { ...standing(), isStuck: false };
  for (const way of [{ y: height + SWIPE }, { y: -SWIPE }, { x: -SWIPE }, { x: width + SWIPE }]) {
    await game.drag(point, { ...point, ...way });
    expect(standing()).toEqual(before);
  }
  await game.wheel(point, SWIPE);
  await game.advance({ seconds: 0.2 });
  expect(standing()).toEqual(before);
}

it.each(GUIDES.map(({ file }) => file))('no swipe moves anything in any step of guide $id', async ({ id, steps }) => {
  const game = await meet(id, 1334);
  await game.until('the guide', () => game.modules.Guide.runingGuideID === id);
  expect(await playGuide(game, (demand) => expectStillUnderSwipes(game, demand))).toBe(steps.length);
  expect(game.client.engine.director.touches.tapsOnly).toBe(false);
});

it("lets either of the give buttons do the step of the employees' guide", async () => {
  const game = await meet(Guide.Employee, 1334);
  await game.until('the guide', () => game.modules.Guide.isGuideRuning);
  await playGuide(game, undefined, 3);
  await game.tapText('赠送十次');
  await game.until('the next step', () => game.modules.Guide.IsStepRuning(Guide.Employee, 5));
});

it('lets a player go on whose like was given unheard, and is refused from then on', async () => {
  const game = await meet(Guide.FriendVisit, 1334);
  game.allowErrors(/visitorLike|引导无法继续/);
  await game.until('the guide', () => game.modules.Guide.isGuideRuning);
  game.server.faults.delayReply('friend.visitorLike', 9000);
  await playGuide(game, () => game.idle(6));
  expect(game.modules.Guide.isGuideRuning).toBe(false);
});

it("fills the growth path for its guide while the level-up's own request is still on its way", async () => {
  const game = await startGame({ player: aboutToMeet(Guide.GrowPath) });
  game.server.faults.delay('growthRode.getReceivedReward', 3000);
  await claimMainTask(game);
  await game.until('the guide', () => game.modules.Guide.isGuideRuning);
  expect(await playGuide(game)).toBe(3);
});

describe('a player who has wandered off the main chain', () => {
  it.each(GUIDES.map(({ file }) => file).filter(({ id }) => stepThatStarts(id)))(
    'can still do every step of guide $id',
    async ({ id, steps }) => {
      const game = await startGame({ player: aboutToMeet(id) });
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
    expect(game.onServer((player) => player.claimedLevels)).toEqual([]);
  });

  it('cannot have moved a unit that a guide flies to', () => {
    // The tour's cart is a fixture.
    const flying = GUIDES.filter(({ file, unitKey }) => unitKey && file.id !== Guide.Tour);
    const onMap = MAIN_STEPS.filter(({ guide }) => flying.some(({ file }) => file.id === guide));
    expect(stepThatOpens(Function_ID.Fitment_1045)?.id).toBeGreaterThan(Math.max(...onMap.map(({ id }) => id)));
  });
});
