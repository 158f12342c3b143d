import type { Page } from '@playwright/test';
import { wealthyPlayer } from '@tests/harness/arrange/wealthy';
import { startBrowserGame } from '@tests/harness/BrowserGame';
import { AS_ON_A_PHONE, type Benchmark, median, withPage } from './benchmark';

const BUDGET_MS = 50;
const ROUNDS = 5;
const NAMED_SCREENS = 5;
/** Texts and boxes are painted at the screen's own density, and phones have at least this. */
const PIXEL_RATIO = 2;

/** Reads the processor time of the page's main thread in milliseconds: script, painting of texts, collection and all. */
async function threadClock(page: Page): Promise<() => Promise<number>> {
  const devtools = await page.context().newCDPSession(page);
  await devtools.send('Performance.enable', { timeDomain: 'threadTicks' });
  return async () => {
    const { metrics } = await devtools.send('Performance.getMetrics');
    return (metrics.find(({ name }) => name === 'TaskDuration')?.value ?? Number.NaN) * 1000;
  };
}

function slowestFirst(times: Iterable<readonly [string, number]>): (readonly [string, number])[] {
  return [...times].sort(([, a], [, b]) => b - a);
}

/**
 * Opens every screen of the production build in turn, so that none finds its own texts still painted. An opening lasts
 * from the request to the end of its animation, each frame waiting for the pictures and replies that were asked for.
 */
const benchmark: Benchmark = () =>
  withPage({ mode: 'build', testPages: true, deviceScaleFactor: PIXEL_RATIO }, async (page, site) => {
    // A screen whose pictures or replies fail is quick, and would flatter the figures.
    const errors: string[] = [];
    page.on('console', (message) => message.type() === 'error' && errors.push(message.text()));
    await (await startBrowserGame(site, page, { query: AS_ON_A_PHONE, player: wealthyPlayer })).settle();
    const bench = await page.evaluateHandle(() => game.loadScreenBench());
    const views = await bench.evaluate((inPage) => inPage.prepare());
    const now = await threadClock(page);

    const times = new Map(views.map((view): [typeof view, number[]] => [view, []]));
    // One more round than is counted: the first loads each screen's tables and pictures.
    for (let round = 0; round <= ROUNDS; round++) {
      for (const [view, samples] of times) {
        const began = await now();
        await bench.evaluate((inPage, name) => inPage.open(name), view);
        samples.push((await now()) - began);
        await bench.evaluate((inPage) => inPage.closeAll());
        if (errors.length > 0) throw new Error(`Opening ${view} logged: ${errors[0]}`);
      }
    }

    const loaded = slowestFirst([...times].map(([view, samples]) => [view, median(samples.slice(1))]));
    const first = slowestFirst([...times].map(([view, [sample = Number.NaN]]) => [view, sample]));
    return [
      { name: 'screens opened', value: views.length, unit: '' },
      ...loaded
        .slice(0, NAMED_SCREENS)
        .map(([view, value], rank) =>
          rank === 0
            ? { name: `slowest once loaded: ${view}`, value, unit: 'ms', budget: BUDGET_MS }
            : { name: `  then ${view}`, value, unit: 'ms' },
        ),
      { name: 'the median screen', value: median(loaded.map(([, value]) => value)), unit: 'ms' },
      ...first
        .slice(0, 1)
        .map(([view, value]) => ({ name: `slowest first opening, downloads included: ${view}`, value, unit: 'ms' })),
    ];
  });

export default benchmark;
