/*
 * Compares a release with a developer build in a real browser: what the keys and the wheel do, and
 * whether the server knows the cheats. The first test uses the site of the fixtures, while the
 * second builds its own with the tools on and has to close it.
 */
import { errorCode } from '@server/ErrorCode';
import { devLoginArgs, signedUrl } from '@server/testing/TestServer';
import { startBrowserGame } from '@tests/harness/BrowserGame';
import { settledPlayer } from '@tests/harness/players';
import { openConsole } from '@tests/harness/steps/devtools';
import { startSite } from '@tools/site';
import { expect, test } from './fixtures';

const MIDDLE = { x: 375, y: 600 };

test('in a release the wheel scrolls a list, F2 does nothing, and the stand-in knows no cheat', async ({
  site,
  page,
}) => {
  const game = await startBrowserGame(site, page, { player: settledPlayer });
  await game.press('F2');
  await game.advance({ seconds: 0.5 });
  expect(await game.inPage(({ UI }) => UI.HasViewOpend)).toBe(false);

  // Goes straight to the server, past the game, so that the answer shows which calls the server
  // itself knows.
  const send = async (api: string, args: unknown[]) =>
    (await page.request.get(signedUrl(new URL(site.url).origin, api, args))).json();
  // With the token of a real login, the error must come from the unknown call and not from a
  // missing session.
  const { token } = await send('gameLogin.login', devLoginArgs('cheater'));
  expect((await send('gm.addAllItem', [token])).code).toBe(errorCode('UnknownApi'));

  await game.open('RankingView');
  await game.settle();
  const shown = () => page.evaluate(() => globalThis.game.probe.texts('RankingView'));
  const before = await shown();
  await game.wheel(MIDDLE, 600);
  await expect.poll(shown).not.toEqual(before);
});

test('a developer build has the keys, the wheel and the cheats', async ({ page }) => {
  const site = await startSite({ mode: 'build', testPages: true, tools: 'on' });
  try {
    const game = await startBrowserGame(site, page, { player: settledPlayer });
    const camera = () =>
      game.inPage(({ Map: { groundroot } }) => ({
        x: groundroot.mapGround.node.x,
        ortho: groundroot.cameraMoveHandler.currentOrho,
      }));
    const start = await camera();
    await game.wheel(MIDDLE, -200);
    await expect.poll(async () => (await camera()).ortho).toBeLessThan(start.ortho);

    await game.key('down', 'KeyA');
    await expect.poll(async () => (await camera()).x, { intervals: [20] }).toBeGreaterThan(start.x);
    // Losing the focus must let go of held keys: KeyA is still down when the resting place of the
    // camera is read.
    await page.evaluate(() => window.dispatchEvent(new Event('blur')));
    const stopped = await camera();
    await game.key('up', 'KeyA');

    await openConsole(game);
    await game.tap({ name: '输入道具数量' });
    // The letters include the A that moved the camera before. With the field focused they must end
    // up in the field and leave the camera where it stopped.
    await page.keyboard.type('wasd', { delay: 60 });
    await expect(page.locator('input:focus')).toHaveValue(/wasd/);
    expect(await camera()).toEqual(stopped);
    await game.tapText('直接输入等级');
    await expect.poll(() => game.onServer(({ level }) => level)).toBe(6);
  } finally {
    // The page goes first, so that it does not outlive the site that serves it.
    await page.close();
    await site.close();
  }
});
