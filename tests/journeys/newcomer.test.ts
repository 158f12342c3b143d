/*
 * Plays the opening of the game as a new player and checks that it ends in free play, also when a
 * step is refused or the game is reloaded midway. The server keeps its step in the profile's
 * guideId and the client its own in the Rookie module, and the tests compare both with RookieStep.
 * Small helpers bring a game to a given point, play the rest from whatever view is open, and prove
 * that the main screen can be used.
 */
import { STARTER } from '@content/flowers/catalogue';
import { type Game, startGame } from '@tests/harness/Game';
import { chooseName, playGuide, playNewcomerScript, readStory, skipStory } from '@tests/harness/steps/guide';
import { openMainTask } from '@tests/harness/steps/mainui';
import { describe, expect, it } from 'vitest';
import { RookieStep } from '@/game/guide/RookieStep';

const serverStep = (game: Game) => game.onServer((player) => player.profile.guideId);

/**
 * Two stories enclose the naming, so skipStory runs twice. The guide is next when this returns.
 */
async function upToTheGuide(game: Game): Promise<void> {
  await skipStory(game);
  await chooseName(game, '花花');
  await skipStory(game);
}

/** Plays whatever is left of the script. */
async function playOn(game: Game): Promise<void> {
  await game.advance({ seconds: 5 });
  // Each round deals with one thing at most, and a round that finds nothing just waits. From the
  // intro it takes four: story, naming, second story, guide. The limit of five ends the loop even
  // if the game is stuck, and the caller's checks then fail.
  for (let stages = 0; stages < 5; stages++) {
    const views = game.openViews();
    if (views.includes('StoryDialogueView')) await skipStory(game);
    else if (views.includes('RookieUserNameChangeView')) await chooseName(game, '花花');
    else if (game.modules.Guide.isGuideRuning) await playGuide(game);
    await game.advance({ seconds: 0.5 });
  }
}

async function expectFreePlay(game: Game): Promise<void> {
  // A view still open could cover the menu button, so the screen has to be clear before the tap.
  // The tap itself shows that the main screen takes touches again.
  await game.until('a clear screen', () => game.openViews().length === 0);
  expect(game.modules.Rookie.CurrentRookieStep).toBe(RookieStep.Step3Finish);
  await game.tapText('菜单');
  await game.waitForView('MainMenuView');
}

describe('a newcomer', () => {
  it('goes through intro, stories, naming and first flower to free play', async () => {
    const game = await startGame();
    expect(game.openViews()).toContain('RookieStep1View');
    await playNewcomerScript(game, '小花匠');
    await game.waitFor('小花匠');
    await expectFreePlay(game);
    expect(serverStep(game)).toBe(RookieStep.Step3Finish);
    const flowers = game.onServer((player) => player.flowers.records.map(({ flowerId }) => flowerId));
    expect(flowers).toContain(STARTER.flowers[0].id);

    // The device knows the step, too.
    game.onServer(({ profile }) => Object.assign(profile, { guideId: -1 }));
    // With -1 on the server, only what the device has stored can still say that the script is
    // finished.
    await game.reload();
    await expectFreePlay(game);
  });

  it('stays at the naming until the name is good and accepted', async () => {
    const game = await startGame();
    await readStory(game);
    // One name for each rule: nothing at all, eight characters where seven are the most, and an
    // underscore. The naming view has to stay open after each, as the next name is typed into it.
    for (const [name, tip] of [
      ['', '请输入名字'],
      ['一二三四五六七八', '名字不能超过7个字'],
      ['a_b', '名字只能大小写字母，中文和数字'],
    ] as const) {
      await chooseName(game, name);
      await game.waitFor(tip);
    }
    game.allowErrors(/changeName/);
    // The fault hits the first call only: the server's step is still Step0 after it, and the same
    // name goes through the second time.
    game.server.faults.fail('roleInfo.changeName');
    await chooseName(game, '花花');
    expect(serverStep(game)).toBe(RookieStep.Step0);
    await chooseName(game, '花花');
    expect(serverStep(game)).toBe(RookieStep.Step2Guide);
  });

  it('who reloads while the first flower grows is led back to it by the main task', async () => {
    const game = await startGame();
    await upToTheGuide(game);
    await playGuide(game, undefined, 6);
    await game.reload();
    await game.advance({ seconds: 5 });
    await openMainTask(game);
    await game.tapText('前往');
    await game.tapText('收获', { within: 'FlowerCultivateView' });
    await game.waitFor({ text: '已完成', within: 'MainTaskCompleteTipView' });
  });

  it('who cultivates the first flower without the script has done with it', async () => {
    const game = await startGame();
    // The call is made on the server, past the guide's taps, so the client has to find out after
    // the reload that nothing is left to play.
    game.onServer((_, ctx) => ctx.call('flower.newCultivate', STARTER.flowers[0].id, false));
    await game.reload();
    await expectFreePlay(game);
  });

  // Each row pairs a point in the script with the way there. The tap counts add five rows to the
  // first three, so the test runs eight times.
  it.each<[string, (game: Game) => Promise<unknown>]>([
    ['the intro', (game) => game.advance({ seconds: 1 })],
    ['the naming', skipStory],
    ['the second story', (game) => skipStory(game).then(() => chooseName(game, '花花'))],
    ...[1, 5, 6, 7, 9].map((taps): [string, (game: Game) => Promise<unknown>] => [
      `the guide, after ${taps} taps`,
      (game) => upToTheGuide(game).then(() => playGuide(game, undefined, taps)),
    ]),
  ])('is not stuck after a reload at %s', async (_point, reach) => {
    const game = await startGame();
    await reach(game);
    await game.reload();
    await playOn(game);
    // playOn reports no failure of its own. The server's step is checked here, and the client's in
    // expectFreePlay.
    expect(serverStep(game)).toBe(RookieStep.Step3Finish);
    await expectFreePlay(game);
  });
});
