import { gzipSync } from 'node:zlib';
import { SLIDE_SECONDS } from '@content/widgets/curtain';
import type { Page, Response } from '@playwright/test';
import { skipFilling } from '@tests/browser/pages/skipFilling';
import { wealthyPlayer } from '@tests/harness/arrange/wealthy';
import { OPEN_ID_KEY } from '@tests/harness/players';
import { GameState } from '@/launcher/GameCtrl';
import { PHONE } from '../chromium';
import type { Site } from '../site';
import { type Benchmark, type Figure, median, withPage } from './benchmark';

const START_BUTTON_BUDGET_KB = 450;
const MAP_BUDGET_KB = 2500;
const LOAD_BUDGET_SECONDS = 3;
const LOADS = 5;
const QUIET_MS = 2000;
const RETURNING_PLAYER = 'returning';
/** The curtain closes and opens once on the way to the map. */
const CURTAIN_SECONDS = 2 * SLIDE_SECONDS;
/** In the page's pixels; the button lies 430 design units below the centre. */
const START_BUTTON = { x: PHONE.viewport.width / 2, y: (PHONE.viewport.height + 430) / 2 };

/** The shipped page offers no handle to look inside, so its log tells how far it has come. */
const LOG_LINES = { startButton: 'BeginStartView', map: `gamestate:${GameState.GameRuning}` };

declare global {
  /** Milliseconds from the start of the navigation. */
  var reachedAt: Partial<Record<string, number>>;
}

function watchLog(lines: Readonly<Record<string, string>>): void {
  const { log } = console;
  globalThis.reachedAt = {};
  console.log = (...values) => {
    const texts = values.filter((value) => typeof value === 'string');
    for (const [stage, line] of Object.entries(lines)) {
      if (texts.some((text) => text.includes(line))) reachedAt[stage] ??= performance.now();
    }
    log(...values);
  };
}

async function reach(page: Page, stage: keyof typeof LOG_LINES): Promise<number> {
  const time = await page.waitForFunction((name) => reachedAt[name], stage, { polling: 10, timeout: 60_000 });
  return ((await time.jsonValue()) ?? Number.NaN) / 1000;
}

function tapStart(page: Page): Promise<void> {
  return page.touchscreen.tap(START_BUTTON.x, START_BUTTON.y);
}

/** The stand-in sends files as they are, and a web host would compress each. */
async function gzippedKb(responses: readonly Response[]): Promise<number> {
  const bodies = await Promise.all(responses.map((response) => response.body()));
  return Math.ceil(bodies.reduce((sum, body) => sum + gzipSync(body).length, 0) / 1000);
}

/** Every response of a visit, counted at the start button and on the map once the network has gone quiet there. */
async function downloads(page: Page, who: string): Promise<Figure[]> {
  const responses: Response[] = [];
  const note = (response: Response) => response.url().startsWith('http') && responses.push(response);
  const downloadedKb = async () => {
    let seen: number;
    do {
      seen = responses.length;
      await page.waitForTimeout(QUIET_MS);
    } while (seen < responses.length);
    return gzippedKb(responses);
  };

  page.on('response', note);
  await page.goto('/');
  await reach(page, 'startButton');
  const toButton = await downloadedKb();
  await tapStart(page);
  await reach(page, 'map');
  const toMap = await downloadedKb();
  page.off('response', note);
  const scripts = responses.filter((response) => response.url().endsWith('.js'));
  return [
    { name: `${who}: gzipped up to the start button`, value: toButton, unit: 'KB', budget: START_BUTTON_BUDGET_KB },
    { name: '  up to the playable map', value: toMap, unit: 'KB', budget: MAP_BUDGET_KB },
    { name: '  of that, scripts', value: await gzippedKb(scripts), unit: 'KB' },
    { name: '  requests', value: responses.length, unit: '' },
  ];
}

/** Start is tapped as soon as it shows, and that moment is counted too. The stand-in lets nothing be cached. */
async function loadTimes(page: Page): Promise<Figure[]> {
  const [toButton, toMap]: [number[], number[]] = [[], []];
  for (let load = 0; load < LOADS; load++) {
    await page.goto('about:blank');
    await page.goto('/', { waitUntil: 'commit' });
    await page.waitForFunction(() => 'reachedAt' in globalThis);
    toButton.push(await reach(page, 'startButton'));
    await tapStart(page);
    toMap.push(await reach(page, 'map'));
  }
  const value = median(toMap) - CURTAIN_SECONDS;
  return [
    { name: `page load to the start button, median of ${LOADS}`, value: median(toButton), unit: 's' },
    { name: '  to the map, without filling pixels', value: median(toMap), unit: 's' },
    { name: `  less the curtain's ${CURTAIN_SECONDS} s`, value, unit: 's', budget: LOAD_BUDGET_SECONDS },
  ];
}

async function becomeReturningPlayer(page: Page, { standIn }: Site): Promise<void> {
  const userId = standIn.register(RETURNING_PLAYER);
  for (const arrange of wealthyPlayer) standIn.edit(userId, arrange);
  await page.evaluate(([key, id]) => localStorage.setItem(key, id), [OPEN_ID_KEY, RETURNING_PLAYER] as const);
}

/** The way from the address to the map, on the page as it ships. */
const benchmark: Benchmark = () =>
  withPage({ mode: 'build' }, async (page, site) => {
    await page.addInitScript(`globalThis.__name = (f) => f; (${watchLog})(${JSON.stringify(LOG_LINES)})`);
    // A phone fills pixels on its graphics chip. Here that would be done in software, at a few frames a second.
    await page.addInitScript(`(${skipFilling})()`);
    const firstVisit = await downloads(page, 'newcomer');
    await becomeReturningPlayer(page, site);
    await page.goto('about:blank');
    return [...firstVisit, ...(await downloads(page, 'returning player')), ...(await loadTimes(page))];
  });

export default benchmark;
