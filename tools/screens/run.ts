// npm run screens [-- <feature>[/<tour>]…] [--tall]: saves screens/<feature>/<name>.png, and one sheet per tour.
import { mkdirSync, readdirSync } from 'node:fs';
import path from 'node:path';
import { pathToFileURL } from 'node:url';
import type { Browser } from '@playwright/test';
import { startBrowserGame } from '@tests/harness/BrowserGame';
import { launchChromium, PHONE } from '../chromium';
import { PROJECT_ROOT } from '../content/paths';
import { type Site, startSite } from '../site';
import type { Tour } from './defineScreens';

const TOURS_FOLDER = path.join(PROJECT_ROOT, 'tests', 'screens');
const TALL_PHONE = { width: 360, height: 800 };
const PIXEL_RATIO = 1.5;
const SHEET_COLUMNS = 4;
const TOURS_AT_ONCE = 4;

const words = process.argv.slice(2);
const wanted = words.filter((word) => !word.startsWith('--'));
const viewport = words.includes('--tall') ? TALL_PHONE : PHONE.viewport;
const outFolder = path.join(PROJECT_ROOT, 'screens', viewport === TALL_PHONE ? 'tall' : '');

interface Job {
  readonly feature: string;
  readonly name: string;
  readonly tour: Tour;
}

async function findJobs(): Promise<Job[]> {
  const isWanted = (test: (word: string) => boolean) => wanted.length === 0 || wanted.some(test);
  const jobs: Job[] = [];
  for (const file of readdirSync(TOURS_FOLDER)) {
    const feature = path.parse(file).name;
    if (!isWanted((word) => word.split('/')[0] === feature)) continue;
    const tours: Record<string, Tour> = (await import(pathToFileURL(path.join(TOURS_FOLDER, file)).href)).default;
    for (const [name, tour] of Object.entries(tours)) {
      if (isWanted((word) => word === feature || word === `${feature}/${name}`)) jobs.push({ feature, name, tour });
    }
  }
  return jobs;
}

/** Gives back what went wrong. */
async function runJob(site: Site, browser: Browser, { feature, name, tour }: Job): Promise<string[]> {
  const page = await browser.newPage({ ...PHONE, viewport, deviceScaleFactor: PIXEL_RATIO });
  const problems = new Set<string>();
  const shots: Buffer[] = [];
  const folder = path.join(outFolder, feature);
  const fileOf = (shot: string) => path.join(folder, `${shot}.png`);
  mkdirSync(folder, { recursive: true });
  page.on('pageerror', (error) => problems.add(error.stack ?? error.message));
  page.on('console', (line) => line.type() === 'error' && problems.add(`${line.text()} (${line.location().url})`));
  try {
    const game = await startBrowserGame(site, page, tour);
    await tour.visit(game, async (shot) => {
      await game.settle();
      shots.push(await game.screenshot(fileOf(shot)));
    });
  } catch (error) {
    problems.add(String(error));
    await page.evaluate(() => globalThis.game?.setPainting(true));
    shots.push(await page.screenshot({ path: fileOf(`${name}-failed`) }));
  }
  await page.close();
  const sheet = path.join(outFolder, `${feature}-${name}.png`);
  await saveSheet(browser, shots, sheet);
  console.log(`${path.relative(PROJECT_ROOT, sheet)}: ${shots.length} screens`);
  return [...problems].map((problem) => `${feature}/${name}: ${problem}`);
}

async function saveSheet(browser: Browser, shots: readonly Buffer[], file: string): Promise<void> {
  const width = viewport.width * Math.min(SHEET_COLUMNS, shots.length || 1);
  const page = await browser.newPage({ viewport: { width, height: viewport.height } });
  const pictures = shots.map(
    (shot) => `<img width="${viewport.width}" src="data:image/png;base64,${shot.toString('base64')}">`,
  );
  await page.setContent(`<body style="margin:0;display:flex;flex-wrap:wrap">${pictures.join('')}`);
  await page.screenshot({ path: file, fullPage: true });
  await page.close();
}

const jobs = await findJobs();
const browser = await launchChromium();
const problems: string[] = [];
/** Each line of work has its own stand-in, so that a failure ordered by one tour cannot hit another. */
async function work(): Promise<void> {
  if (jobs.length === 0) return;
  const site = await startSite({ mode: 'dev' });
  for (let job = jobs.shift(); job; job = jobs.shift()) problems.push(...(await runJob(site, browser, job)));
  await site.close();
}
await Promise.all(Array.from({ length: TOURS_AT_ONCE }, work));
await browser.close();
for (const problem of problems) console.error(problem.slice(0, 1500));
process.exit(problems.length > 0 ? 1 : 0);
