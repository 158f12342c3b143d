import { SLIDE_SECONDS } from '@content/widgets/curtain';
import type { Browser, CDPSession, Page } from '@playwright/test';
import { skipFilling } from '@tests/browser/pages/skipFilling';
import { wealthyPlayer } from '@tests/harness/arrange/wealthy';
import { OPEN_ID_KEY } from '@tests/harness/players';
import { GameState } from '@/launcher/GameCtrl';
import { PHONE } from '../chromium';
import type { Site } from '../site';
import { type Benchmark, type Figure, median, withPage } from './benchmark';

const START_BUTTON_BUDGET_KB = 450;
const MAP_BUDGET_KB = 2500;
const FIRST_VISIT = { seconds: 7, requests: 200 };
const SECOND_VISIT = { seconds: 4, requests: 60 };
const LOOPBACK_BUDGET_SECONDS = 3;
/** 10 Mbit/s and 80 ms. */
const SLOW_NETWORK = { offline: false, latency: 80, downloadThroughput: 1_250_000, uploadThroughput: 1_250_000 };
const ROUNDS = 3;
const QUIET_MS = 1500;
const RETURNING_PLAYER = 'returning';
/** The curtain closes and opens once on the way to the map. */
const CURTAIN_SECONDS = 2 * SLIDE_SECONDS;
/** In the page's pixels; the button lies 430 design units below the centre. */
const START_BUTTON = { x: PHONE.viewport.width / 2, y: (PHONE.viewport.height + 430) / 2 };
/** What is fetched behind the title without holding it up. */
const FETCHED_AHEAD = /\/(assets|parcels)\/(game|map)-/;

/** The shipped page offers no handle to look inside, so its log tells how far it has come. */
const LOG_LINES = { startButton: 'BeginStartView', map: `gamestate:${GameState.GameRuning}` };

declare global {
  /** Milliseconds from the start of the navigation. */
  var reachedAt: Partial<Record<string, number>>;
}

interface Transfer {
  readonly url: string;
  bytes: number;
}

type Visit = Readonly<Record<'toButton' | 'toMap' | 'requests' | 'buttonKb' | 'scriptKb' | 'kb', number>>;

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
  const options = { polling: 10, timeout: 60_000 };
  const time = await page.waitForFunction((name) => globalThis.reachedAt?.[name], stage, options);
  return ((await time.jsonValue()) ?? Number.NaN) / 1000;
}

/** Keeps, by request, what has really come over the network: compressed, and with its headers. */
function watchTransfers(session: CDPSession): Map<string, Transfer> {
  const transfers = new Map<string, Transfer>();
  session.on('Network.requestWillBeSent', ({ requestId, request: { url } }) =>
    transfers.set(requestId, { url, bytes: 0 }),
  );
  session.on('Network.loadingFinished', ({ requestId, encodedDataLength }) => {
    const transfer = transfers.get(requestId);
    if (transfer) transfer.bytes = encodedDataLength;
  });
  return transfers;
}

/** Start is tapped as soon as it shows. The counts run on until the network has gone quiet on the map. */
async function visit(page: Page, url: string, transfers: Map<string, Transfer>): Promise<Visit> {
  const sent = () => [...transfers.values()].filter((each) => each.url.startsWith('http') && each.bytes > 0);
  const kbOf = (some: readonly Transfer[]) => Math.ceil(some.reduce((sum, { bytes }) => sum + bytes, 0) / 1000);
  await page.goto('about:blank');
  transfers.clear();
  await page.goto(url, { waitUntil: 'commit' });
  const toButton = await reach(page, 'startButton');
  const forButton = [...transfers.values()].filter((each) => !FETCHED_AHEAD.test(each.url));
  await page.touchscreen.tap(START_BUTTON.x, START_BUTTON.y);
  const toMap = await reach(page, 'map');
  for (let seen = 0; seen < transfers.size; await page.waitForTimeout(QUIET_MS)) seen = transfers.size;
  const scriptKb = kbOf(sent().filter((each) => each.url.endsWith('.js')));
  return { toButton, toMap, requests: sent().length, buttonKb: kbOf(forButton), scriptKb, kb: kbOf(sent()) };
}

/** Visits by one player in one browser profile, whose cache begins empty. */
async function visits(browser: Browser, site: Site, openId: string, count: number, isSlow = true): Promise<Visit[]> {
  const localStorage = [{ name: OPEN_ID_KEY, value: openId }];
  const storageState = { cookies: [], origins: [{ origin: new URL(site.url).origin, localStorage }] };
  const page = await browser.newPage({ ...PHONE, storageState });
  page.on('pageerror', (error) => console.error(error));
  await page.addInitScript(`globalThis.__name = (f) => f; (${watchLog})(${JSON.stringify(LOG_LINES)})`);
  // A phone fills pixels on its graphics chip. Here that would be done in software, and hold up the page.
  await page.addInitScript(`(${skipFilling})()`);
  const session = await page.context().newCDPSession(page);
  await session.send('Network.enable');
  if (isSlow) await session.send('Network.emulateNetworkConditions', SLOW_NETWORK);
  const transfers = watchTransfers(session);
  const made: Visit[] = [];
  while (made.length < count) made.push(await visit(page, site.url, transfers));
  await page.close();
  return made;
}

function figuresOf(who: string, rounds: readonly (readonly Visit[])[]): Figure[] {
  const of = (nth: number, key: keyof Visit) => median(rounds.map((round) => round[nth]?.[key] ?? Number.NaN));
  return [
    { name: `${who}, 10 Mbit/s and 80 ms: to the map`, value: of(0, 'toMap'), unit: 's', budget: FIRST_VISIT.seconds },
    { name: '  to the start button', value: of(0, 'toButton'), unit: 's' },
    { name: '  requests', value: of(0, 'requests'), unit: '', budget: FIRST_VISIT.requests },
    { name: '  sent', value: of(0, 'kb'), unit: 'KB', budget: MAP_BUDGET_KB },
    { name: '    for the start button', value: of(0, 'buttonKb'), unit: 'KB', budget: START_BUTTON_BUDGET_KB },
    { name: '    scripts', value: of(0, 'scriptKb'), unit: 'KB' },
    { name: '  second visit: to the map', value: of(1, 'toMap'), unit: 's', budget: SECOND_VISIT.seconds },
    { name: '    requests', value: of(1, 'requests'), unit: '', budget: SECOND_VISIT.requests },
    { name: '    sent', value: of(1, 'kb'), unit: 'KB' },
  ];
}

/** The way from the address to the map, on the page as it ships; medians of a few rounds. */
const benchmark: Benchmark = () =>
  withPage({ mode: 'build' }, async (page, site) => {
    const browser = page.context().browser();
    if (!browser) throw new Error('The page has no browser');
    const userId = site.standIn.register(RETURNING_PLAYER);
    for (const arrange of wealthyPlayer) site.standIn.edit(userId, arrange);
    // Not counted: a browser that has only just started spends a second on starting its other processes.
    await visits(browser, site, RETURNING_PLAYER, 1, false);

    const [loopback, newcomer, returning]: [Visit[], Visit[][], Visit[][]] = [[], [], []];
    for (let round = 0; round < ROUNDS; round++) {
      loopback.push(...(await visits(browser, site, RETURNING_PLAYER, 1, false)));
      newcomer.push(await visits(browser, site, `newcomer-${round}`, 2));
      returning.push(await visits(browser, site, RETURNING_PLAYER, 2));
    }
    const value = median(loopback.map(({ toMap }) => toMap)) - CURTAIN_SECONDS;
    return [
      ...figuresOf('newcomer', newcomer),
      ...figuresOf('full home', returning),
      {
        name: `on loopback, less the curtain's ${CURTAIN_SECONDS} s`,
        value,
        unit: 's',
        budget: LOOPBACK_BUDGET_SECONDS,
      },
    ];
  });

export default benchmark;
