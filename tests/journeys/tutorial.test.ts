/*
 * Runs the tutorial guides step by step and checks that they survive interruptions and never leave
 * the screen blocked. A guide is started by its id, played with taps up to a chosen step, and then
 * disturbed by a lost connection, a story, a missing file or a vanished node. The number of steps
 * that playGuide still gets through afterwards tells whether a step was lost or counted twice.
 */
import { Guide, Story } from '@content/guide/catalogue';
import { COIN } from '@content/items/catalogue';
import { type Game, startGame } from '@tests/harness/Game';
import { settledPlayer } from '@tests/harness/players';
import { nextDemand, playGuide, skipStory } from '@tests/harness/steps/guide';
import { describe, expect, it, vi } from 'vitest';
import type { GuideStep } from '@/game/guide/tutorial/GuideFile';

/**
 * What playGuide reports for a full run. After two taps, 5 - 2 = 3 must be left.
 */
const WARDROBE_STEPS = 5;
const RETRY_SECONDS = 3;

/**
 * Starts a guide and plays the given number of taps into it; with 0 it still stands at its first
 * step.
 */
async function start(guideId: number, taps = 0) {
  const game = await startGame({ player: settledPlayer });
  const hub = (await import('@/game/guide/ActionCtrl')).ActionCtrl.Instance;
  const tutorial = game.modules.Guide;
  tutorial.Play(guideId);
  await playGuide(game, undefined, taps);
  // All three have to be off: a guide that has ended while the mask or the catch stays on would
  // still keep the player from tapping.
  const expectFreePlay = () =>
    expect([tutorial.isGuideRuning, hub.IsMasked, hub.isCatchEnabled]).toEqual([false, false, false]);
  return { game, hub, tutorial, expectFreePlay };
}

/** Plays these steps in place of the wardrobe guide's own. */
async function startWith(...steps: readonly GuideStep[]) {
  const game = await startGame({ player: settledPlayer });
  const body = JSON.stringify({ id: Guide.Wardrobe, steps });
  // The fault serves as a replacement here: status 200 with these steps as the body. It has to be
  // set before Play, which loads the file.
  game.server.faults.fail(/guide_101401/, { status: 200, body });
  game.modules.Guide.Play(Guide.Wardrobe);
  await game.advance({ seconds: 0.5 });
  return game;
}

/**
 * One second beyond the last try: 3 retries take 3 × 3 + 1 = 10 seconds, 11 take 34.
 */
async function goOffline(game: Game, retries: number): Promise<void> {
  // New sockets are refused before the open ones are dropped, so no reconnection can slip in
  // between.
  game.server.faults.refuseSockets();
  game.server.dropSockets();
  await game.advance({ seconds: retries * RETRY_SECONDS + 1 });
}

describe('a guide', () => {
  it('is played once, also after a reload', async () => {
    const { game, tutorial, expectFreePlay } = await start(Guide.Wardrobe);
    expect(await playGuide(game)).toBe(WARDROBE_STEPS);
    expectFreePlay();
    expect(tutorial.Play(Guide.Wardrobe)).toBe(false);
    await game.reload();
    // The Guide module is fetched from the game again, since the one held above dates from before
    // the reload.
    expect(game.modules.Guide.Play(Guide.Wardrobe)).toBe(false);
  });

  it('moves on once for the live step, and for no other report', async () => {
    const { game, tutorial } = await start(Guide.Wardrobe);
    await nextDemand(game);
    const report = (GuideID: number, StepIndex: number) => tutorial.checkNextStep([{ GuideID, StepIndex }]);
    // All four are sent before any is awaited. Step 1 is live, so step 2 and the other guide are
    // turned down, the first report for step 1 counts, and its repetition does not.
    const reports = [
      report(Guide.Wardrobe, 2),
      report(Guide.Tasks, 1),
      report(Guide.Wardrobe, 1),
      report(Guide.Wardrobe, 1),
    ];
    expect(await Promise.all(reports)).toEqual([false, false, true, false]);
    // The menu has not opened, so the second step has no catch node and is not live.
    expect(await report(Guide.Wardrobe, 2)).toBe(false);
  });

  // The last number is what remains after the taps: 5 - 0 and 5 - 2 for the wardrobe guide.
  it.each([
    { step: 'on the main screen', guideId: Guide.Wardrobe, taps: 0, left: 5 },
    { step: 'in a view', guideId: Guide.Wardrobe, taps: 2, left: 3 },
    { step: 'that takes any tap', guideId: Guide.Ranking, taps: 2, left: 2 },
  ])('gives a step $step back after three failed reconnections', async ({ guideId, taps, left }) => {
    const { game, hub, expectFreePlay } = await start(guideId, taps);
    const demand = await nextDemand(game);
    await goOffline(game, 3);
    await game.waitFor('正在重新连接…');
    // A tap on the wanted spot while the connection is away must not use up the step. A step may
    // also have no such spot, and then nothing is tapped.
    if (demand) await game.tapAt(demand.point);
    game.server.faults.clear();
    await game.advance({ seconds: RETRY_SECONDS });
    expect(hub.isReconnecting).toBe(false);
    expect(await playGuide(game)).toBe(left);
    expectFreePlay();
  });

  it('leaves the prompt of a lost connection within reach', async () => {
    const { game, hub } = await start(Guide.Wardrobe, 2);
    await goOffline(game, 11);
    await game.waitForView('PromptView');
    // Reviving the step by hand must not lay the mask over the prompt.
    game.modules.Guide.currentGuideInfo?.ReActiveStep();
    await game.advance({ seconds: 20 });
    expect([hub.IsMasked, hub.isCatchEnabled]).toEqual([false, false]);
  });

  it('waits for a story that starts in the middle of it', async () => {
    const { game, hub } = await start(Guide.Wardrobe, 2);
    hub.PlayDialogue(Story.FirstSale);
    // Longer than the 16 seconds within which a stuck guide is ended further below, so the time a
    // story takes must not count as being stuck.
    await game.advance({ seconds: 20 });
    await skipStory(game);
    expect(await playGuide(game)).toBe(WARDROBE_STEPS - 2);
  });

  it("holds a story's reward panel back until its own end", async () => {
    const { game, hub } = await start(Guide.Wardrobe, 2);
    hub.PlayDialogueWithRewards(Story.FirstOrder, [`${COIN}#5`]);
    // The remaining steps are played first; the panel is looked for only when the guide has ended.
    await skipStory(game);
    expect(await playGuide(game)).toBe(WARDROBE_STEPS - 2);
    await game.waitForView('GetRewardView');
  });

  it('takes a catch node that comes after its signal', async () => {
    const game = await startWith(
      { sIndex: 1, mask: { x: 0, y: 0 } },
      { sIndex: 2, clickRestrict: true, stepWait: 2, mask: { x: 0, y: 0, follow: true } },
    );
    await game.tapAt({ x: 100, y: 100 });
    // The signal for stepWait 2 comes while the menu is still closed. The step must remember it
    // and go live when the menu opens.
    game.modules.Guide.CallStepWaitActive(2);
    await game.open('MainMenuView');
    expect(await playGuide(game)).toBe(1);
  });
});

describe('a broken guide never keeps the screen', () => {
  it('without a row', async () => {
    const { game, expectFreePlay } = await start(404);
    game.allowErrors(/引导配置不存在/);
    expectFreePlay();
  });

  it('without a file, and is then not counted as played', async () => {
    const game = await startGame({ player: settledPlayer });
    game.allowErrors(/guide_101401/);
    // Fails each fetch until the faults are cleared. The later full run shows that the failed
    // attempt did not mark the guide as played.
    game.server.faults.fail(/guide_101401/, { status: 404 }, Infinity);
    game.modules.Guide.Play(Guide.Wardrobe);
    expect(await playGuide(game)).toBe(0);
    game.server.faults.clear();
    game.modules.Guide.Play(Guide.Wardrobe);
    expect(await playGuide(game)).toBe(WARDROBE_STEPS);
  });

  it('with a step that has no mask, or a gap in its numbers', async () => {
    const mask = { x: 0, y: 0 };
    const game = await startWith({ sIndex: 1, clickRestrict: true }, { sIndex: 2, mask }, { sIndex: 4, mask });
    game.allowErrors(/缺少mask/);
    // Step 1 has no mask and is passed over, so step 2 is live without a tap.
    expect(game.modules.Guide.IsStepRuning(Guide.Wardrobe, 2)).toBe(true);
    await game.tapAt({ x: 100, y: 100 });
    // After step 2 there is no step 3, and the guide ends instead of waiting for it.
    expect(game.modules.Guide.isGuideRuning).toBe(false);
  });

  it('with a catch node that is gone', async () => {
    const { game, tutorial, expectFreePlay } = await start(Guide.Wardrobe, 2);
    game.allowErrors(/引导无法继续/);
    await nextDemand(game);
    // Takes away the view that holds the node for the next step. The guide is given up between 13
    // and 16 seconds later, as the two checks show.
    game.modules.UI.CloseAllViewsImmedia();
    await game.advance({ seconds: 13 });
    expect(tutorial.isGuideRuning).toBe(true);
    await game.advance({ seconds: 3 });
    expectFreePlay();
  });

  it('with a request that the server keeps refusing', async () => {
    const { game, expectFreePlay } = await start(Guide.Ranking, 3);
    game.allowErrors(/引导无法继续|rankLikes/);
    game.server.faults.fail('rank.rankLikes', undefined, Infinity);
    await playGuide(game, undefined, 3);
    // Again past the time after which a guide that cannot go on is ended.
    await game.advance({ seconds: 16 });
    expectFreePlay();
  });
});

it('a unit that names a guide twice is the catch node of the first steps only', async () => {
  const game = await startGame({ player: settledPlayer });
  game.allowErrors(/已有重复 key/);
  const { GuideCatchFile } = await import('@/game/guide/tutorial/catch/GuideCatchFile');
  const [file, node] = [new GuideCatchFile(), game.client.engine.node()];
  const addMapCatch = vi.spyOn(game.modules.Guide, 'addMapCatch');
  // Each entry reads as a guide, then its steps joined by #: guide 7 with steps 1 and 2, then
  // guide 7 again with step 4. The repeated guide is reported as a duplicate key, and step 4 never
  // reaches addMapCatch.
  file.setGuideCatch({ map: { '1#1': ['7|1#2', '7|4'] } });
  file.AddCatchInfoByUnityKey({ node, unitData: { unitKey: '1#1' } });
  expect(addMapCatch.mock.calls.map(([, steps]) => steps)).toEqual([[1, 2]]);
  expect(file.getGuideingParamsByUnityKey('1#1')).toHaveLength(3);
});
