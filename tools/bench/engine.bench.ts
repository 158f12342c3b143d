import type { Page } from '@playwright/test';
import type { BenchScene } from '@tests/browser/pages/engineBench';
import { node, VirtualList } from '@/engine';
import { startHeadless } from '@/engine/testing';
import { type Figure, median, withPage } from './benchmark';

const ROUNDS = 9;
const SAMPLES = 5;
/** The page's clock is coarse, so a sample is several frames; a still frame is so short that it takes thousands. */
const DRAWN_FRAMES = 20;
const STILL_FRAMES = 20_000;

/** Times two scenes in turns, so that a busy machine slows both alike. */
async function compare(page: Page, scenes: [BenchScene, BenchScene], frames: number): Promise<[number, number]> {
  const times: [number[], number[]] = [[], []];
  for (let round = 0; round < ROUNDS; round++) {
    for (const side of [0, 1] as const) {
      const args = [scenes[side], SAMPLES, frames] as const;
      times[side].push(...(await page.evaluate((given) => timeEngineScene(...given), args)));
    }
  }
  return [median(times[0]), median(times[1])];
}

function nodesOfList(rows: number): number {
  const engine = startHeadless();
  const viewport = engine.show(node({ width: 700, height: 1000 }));
  const list = viewport.addComponent(VirtualList, { cell: () => ({ node: node({ width: 700, height: 100 }) }) });
  list.count = rows;
  list.scrollTo(rows / 2);
  engine.frames(60);
  return [...viewport.walk()].length;
}

/** What the engine layer costs on top of the renderer, and that it does not grow with what stands still. */
export default function engine(): Promise<Figure[]> {
  return withPage({ mode: 'dev' }, async (page) => {
    await page.goto('/tests/browser/pages/engineBench.html');
    await page.waitForFunction(() => 'timeEngineScene' in globalThis);
    const [bare, moving] = await compare(page, ['bareSprites', 'engineSprites'], DRAWN_FRAMES);
    const [few, many] = await compare(page, ['fewStill', 'manyStill'], STILL_FRAMES);
    const [inView, outOfView] = await compare(page, ['skeletonsInView', 'skeletonsOutOfView'], DRAWN_FRAMES);
    return [
      { name: '2,000 moving sprites, bare PixiJS', value: bare, unit: 'ms' },
      { name: '2,000 moving sprites, engine', value: moving, unit: 'ms' },
      { name: 'engine over bare PixiJS', value: moving / bare, unit: 'times', budget: 1.5 },
      { name: '200 still nodes', value: few * 1000, unit: 'µs' },
      { name: '20,000 still nodes', value: many * 1000, unit: 'µs' },
      { name: '20,000 over 200', value: many / few, unit: 'times', budget: 2 },
      { name: 'nodes of a list of 10,000 rows', value: nodesOfList(10_000), unit: 'nodes', budget: nodesOfList(100) },
      { name: '250 skeletons of 8 slots in view', value: inView, unit: 'ms' },
      { name: 'the same out of view', value: outOfView, unit: 'ms' },
    ];
  });
}
