/*
 * Checks how the page starts, fails and recovers, mostly by breaking its network with routes and
 * then looking at console lines, responses and visible notices. A wait for an event is set up
 * together with the action that causes it, because an event that fires before anyone listens is
 * missed. Tests that provoke errors announce them through allowErrors, and in the others a console
 * error is a failure. The first and the last test start sites of their own, the rest share the
 * worker's.
 */
import { mkdtempSync, readdirSync, rmSync } from 'node:fs';
import { tmpdir } from 'node:os';
import path from 'node:path';
import type { Page } from '@playwright/test';
import { startBrowserGame } from '@tests/harness/BrowserGame';
import { settledPlayer } from '@tests/harness/players';
import { openOwnCard } from '@tests/harness/steps/player';
import type { Site, SiteOptions } from '@tools/site';
import { GameState } from '@/launcher/GameCtrl';
import type { LoginReply } from '@/net/LoginRequest';
import { expect, startOwnSite, test } from './fixtures';

// These tests have sites of their own, because they stop the server or look into it.
async function withSite<T>(options: SiteOptions, play: (site: Site) => Promise<T>): Promise<T> {
  const site = await startOwnSite(options);
  try {
    // The await matters: without it the finally block would close the site while the test is still
    // playing on it.
    return await play(site);
  } finally {
    await site.close();
  }
}

async function logIn(page: Page, { url }: Site): Promise<LoginReply> {
  const [response] = await Promise.all([page.waitForResponse(/gameLogin\.login/), page.goto(url)]);
  const reply = await response.json();
  // Returns only when the network is quiet, so that a caller who closes the site or clears the
  // storage does not cut requests off halfway.
  await page.waitForLoadState('networkidle');
  return reply;
}

test('is the same player after the server restarted, and a new one after the storage was cleared', async ({ page }) => {
  const dataDir = mkdtempSync(path.join(tmpdir(), 'flower-shop-accounts-'));
  try {
    const first = await withSite({ dataDir }, (site) => logIn(page, site));
    expect(first.register).toBe(true);

    // The browser keeps its storage by origin, so the port must be the same.
    await withSite({ dataDir, port: Number(new URL(page.url()).port) }, async (site) => {
      // The accounts outlive the first site in dataDir, and the browser's storage tells who is
      // asking. If the first login got id 7, this one gets 7 again, and the one after the clearing
      // gets 8 as a new registration.
      expect(await logIn(page, site)).toMatchObject({ userId: first.userId, register: false });
      await page.evaluate(() => localStorage.clear());
      expect(await logIn(page, site)).toMatchObject({ userId: first.userId + 1, register: true });
    });
  } finally {
    // Both sites are closed by now, as withSite waits for that, so nothing writes to the directory
    // any more.
    rmSync(dataDir, { recursive: true, force: true });
  }
});

// The other tests play on a page of their own, whose code is not cut into stages.
test('the shipped page reaches the map on a few scripts and parcels, tells of a lost server, and can run each script', async ({
  page,
  site,
  allowErrors,
}) => {
  // An aborted route shows up in the console as ERR_FAILED.
  allowErrors(/ERR_FAILED/);
  const logged = (line: string) => page.waitForEvent('console', (message) => message.text().includes(line));
  const asked: string[] = [];
  page.on('request', (request) => asked.push(request.url()));
  await Promise.all([logged('BeginStartView'), page.goto(site.url)]);
  await Promise.all([logged(`gamestate:${GameState.GameRuning}`), page.touchscreen.tap(187, 548)]);
  // Listening began before the page was opened, so this counts the distinct scripts of the whole
  // way to the map.
  expect(new Set(asked.filter((url) => url.endsWith('.js'))).size).toBeLessThan(20);
  // Compared as a list and not by its length, so that a failure prints the URLs.
  expect(asked.filter((url) => /ab_ConfigJson|units\/.*json/.test(url))).toEqual([]);

  // The prompt about a lost connection opens from what is on the device, its picture included.
  await page.waitForLoadState('networkidle');
  await page.route('**', (route) => route.abort());
  const { userId = 0 } = site.standIn.requests.at(-1) ?? {};
  await Promise.all([logged('PromptView'), site.standIn.dismiss(userId)]);
  await page.waitForTimeout(500);
  // Without a network, its button leaves the page as it is.
  const tapRestart = () => page.touchscreen.tap(187, 398);
  // The failed request proves that the tap reached the button. The page must survive it, since the
  // same tap has to restart the game further down.
  await Promise.all([page.waitForEvent('requestfailed'), tapRestart()]);
  await page.unroute('**');

  const scripts = readdirSync(path.join(site.roots[0] ?? '', 'assets')).map((file) => `/assets/${file}`);
  // Importing each built file shows that it loads and evaluates, as one failure rejects the whole
  // promise. The closing then drops the module objects, which need not be sent back to the test.
  await page.evaluate(`Promise.all(${JSON.stringify(scripts)}.map((script) => import(script))).then(() => {})`);
  await Promise.all([logged('BeginStartView'), tapRestart()]);
});

test('tells that the first script is lost or cut short, and on a retry starts or shows the host’s notice', async ({
  page,
  context,
  site,
  allowErrors,
}) => {
  // The last alternative, ^$, lets an uncaught error with an empty stack pass. It cannot match a
  // console error, because watchErrors adds the URL in brackets to those.
  allowErrors(/ERR_FAILED|ERR_INTERNET_DISCONNECTED|status of (404|50[03])|^$/);
  const script = /assets\/start/;
  const retry = page.getByRole('button', { name: '重试' });
  await page.route(script, (route) => route.abort());
  await page.goto(site.url);
  await retry.waitFor();
  await context.setOffline(true);
  // Offline, the retry must fail without taking away the page that holds the button, which is
  // tapped again below.
  await Promise.all([page.waitForEvent('requestfailed'), retry.tap()]);
  await context.setOffline(false);

  // Some browsers run what they have got of a script.
  await page.unroute(script);
  await page.route(script, (route) => route.fulfill({ contentType: 'text/javascript', body: 'const half = {' }));
  // Waiting for the load makes sure that the button looked for next belongs to the new page and
  // not to the one being left.
  await Promise.all([page.waitForEvent('load'), retry.tap()]);
  await retry.waitFor();
  await page.unroute(script);

  // The page's own address answers first with 500, after which the retry button must still be
  // there, and then with 503, after which the page loads again and shows the answer's body.
  const answerWith = (status: number) => page.route(site.url, (route) => route.fulfill({ status, body: 'back at 9' }));
  await answerWith(500);
  await Promise.all([page.waitForResponse(site.url), retry.tap()]);
  await retry.waitFor();
  await answerWith(503);
  await Promise.all([page.waitForEvent('load'), retry.tap()]);
  await page.getByText('back at 9').waitFor();

  // A web view or an extension may put a script of its own into the page.
  await page.unroute(site.url);
  await page.route(site.url, async (route) => {
    const response = await route.fetch();
    // The added script does not exist. Its failure must neither stop the start nor bring up the
    // retry button.
    const body = (await response.text()).replace('<body>', '<body><script type="module" src="none.js"></script>');
    await route.fulfill({ response, body });
  });
  await Promise.all([
    page.waitForEvent('console', (message) => message.text().includes('BeginStartView')),
    page.reload(),
  ]);
  await expect(retry).toBeHidden();
});

test('tells that a browser is too old to read the game’s code', async ({ page, site, allowErrors }) => {
  allowErrors(/^$/);
  // The pattern takes in the built assets and the page itself. Turning "static {" into "static !"
  // makes class static blocks unreadable, as they are to an old parser: class A{static{f()}}
  // becomes class A{static !f()}}, a syntax error.
  await page.route(/assets|^[^?]*\/$/, async (route) => {
    const response = await route.fetch();
    await route.fulfill({ response, body: (await response.text()).replace(/static ?\{/g, 'static !') });
  });
  await page.goto(site.url);
  await page.getByText('这个浏览器版本太旧').waitFor();
});

test('a typed text full of query characters reaches the stand-in unchanged and well signed', async ({ page }) => {
  // Each odd character would show a different slip: an unescaped & or # cuts the value short, a +
  // may turn into a space, and %41 becomes A if it is decoded once too often.
  const text = 'a&b#c%41+ "花"';
  await withSite({}, async (site) => {
    const game = await startBrowserGame(site, page, { player: settledPlayer });
    await openOwnCard(game);
    await game.tapNamed('editSignature');
    await game.type({ name: 'signatureField' }, text);
    await game.tapText('发布');
    await game.waitFor({ text, within: 'UserInfoView' });
    expect(game.onServer(({ profile }) => profile.signature)).toBe(text);
    // Leaves before the site does, or the sockets' attempts to reconnect would count as errors.
    await page.close();
  });
});
