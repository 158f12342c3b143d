// npm run screens [-- <feature>[/<tour>]…] [--tall]: saves screens/<feature>/<name>.png, and one sheet per tour.
import { mkdirSync, mkdtempSync, readdirSync, readFileSync, rmSync, writeFileSync } from 'node:fs';
import { availableParallelism, loadavg, tmpdir } from 'node:os';
import path from 'node:path';
import { pathToFileURL } from 'node:url';
import type { Browser } from '@playwright/test';
import { Resvg } from '@resvg/resvg-js';
import { startBrowserGame } from '@tests/harness/BrowserGame';
import { clamp } from '@/engine/math/Vec2';
import { buildTestPages } from '../buildClient';
import { launchChromium, PHONE } from '../chromium';
import { buildContent } from '../content/build';
import { PROJECT_ROOT } from '../content/paths';
import { type Site, startSite } from '../site';
import type { Tour } from './defineScreens';

const TOURS_FOLDER = path.join(PROJECT_ROOT, 'tests', 'screens');
const TALL_PHONE = { width: 360, height: 800 };
const PIXEL_RATIO = 1.5;
const SHEET_COLUMNS = 4;
const MOST_TOURS_AT_ONCE = 4;
const CORES_PER_TOUR = 2;
/** Both are generous, because nothing is timed here and the machine may be busy. */
const PATIENCE_SECONDS = 25;
const BROWSER_TIMEOUT_MS = 180_000;
/**
 * Counted in characters for each problem, with the name of the tour included.
 */
const LONGEST_REPORT = 1500;

const words = process.argv.slice(2);
const wanted = words.filter((word) => !word.startsWith('--'));
const viewport = words.includes('--tall') ? TALL_PHONE : PHONE.viewport;
/**
 * Compares the object itself, so `viewport` must stay the same constant and not a copy.
 */
const outFolder = path.join(PROJECT_ROOT, 'screens', viewport === TALL_PHONE ? 'tall' : '');
/**
 * Shared by the whole run. One entry, be it a file, a tour or a message, makes the exit code 1.
 */
const failed: string[] = [];

interface Job {
  readonly feature: string;
  readonly name: string;
  readonly tour: Tour;
  /** A tour that imports '/src/…' inside the page needs the development server; a build loads far quicker. */
  readonly needsSources: boolean;
}

async function toursIn(file: string): Promise<Record<string, Tour>> {
  try {
    return (await import(pathToFileURL(path.join(TOURS_FOLDER, file)).href)).default;
  } catch (error) {
    console.error(error);
    // A file that cannot be loaded fails the run, but the tours of the other files still go ahead.
    failed.push(file);
    return {};
  }
}

async function findJobs(): Promise<Job[]> {
  const isWanted = (test: (word: string) => boolean) => wanted.length === 0 || wanted.some(test);
  const jobs: Job[] = [];
  for (const file of readdirSync(TOURS_FOLDER)) {
    const feature = path.parse(file).name;
    // Tested before the import, so that a file nobody asked for is not loaded and cannot fail the
    // run.
    if (!isWanted((word) => word.split('/')[0] === feature)) continue;
    // A search of the text, opening quote included. It covers the file, so one such import sends
    // all its tours to the development server, except those with `tools`, which choose their own
    // site.
    const needsSources = readFileSync(path.join(TOURS_FOLDER, file), 'utf8').includes("'/src/");
    for (const [name, tour] of Object.entries(await toursIn(file))) {
      if (isWanted((word) => word === feature || word === `${feature}/${name}`))
        jobs.push({ feature, name, tour, needsSources });
    }
  }
  return jobs;
}

/** Saves the tour's screens and their sheet, and adds to `problems` whatever goes wrong on the way. */
async function runJob(site: Site, browser: Browser, { feature, name, tour }: Job, problems: Set<string>) {
  const shots: Buffer[] = [];
  const folder = path.join(outFolder, feature);
  const fileOf = (shot: string) => path.join(folder, `${shot}.png`);
  const sheet = path.join(outFolder, `${feature}-${name}.png`);
  mkdirSync(folder, { recursive: true });
  // Without this, a tour that passes now would still show the failure picture of an earlier run.
  for (const stale of [sheet, fileOf(`${name}-failed`)]) rmSync(stale, { force: true });

  const page = await browser.newPage({ ...PHONE, viewport, deviceScaleFactor: PIXEL_RATIO });
  page.setDefaultTimeout(BROWSER_TIMEOUT_MS);
  // Both listeners are set before the game starts, so errors during loading count too. They do not
  // stop the tour, but they mark it as failed.
  page.on('pageerror', (error) => problems.add(error.stack ?? error.message));
  page.on('console', (line) => line.type() === 'error' && problems.add(`${line.text()} (${line.location().url})`));
  try {
    const game = await startBrowserGame(site, page, { ...tour, patience: PATIENCE_SECONDS });
    await tour.visit(game, async (shot) => {
      await game.settle();
      shots.push(await game.screenshot(fileOf(shot)));
    });
  } catch (error) {
    problems.add(String(error));
    // The game may not exist yet if the start itself failed, hence the `?.`. Should this step
    // throw as well, `finally` still runs and `work` records the error.
    await page.evaluate(() => void globalThis.game?.setPainting(true));
    shots.push(await page.screenshot({ path: fileOf(`${name}-failed`) }));
  } finally {
    // Also reached after a failure, so the sheet then ends with the picture of the moment it
    // broke.
    saveSheet(shots, sheet);
    console.log(`${path.relative(PROJECT_ROOT, sheet)}: ${shots.length} screens`);
    await page.close();
  }
}

function saveSheet(shots: readonly Buffer[], file: string): void {
  if (shots.length === 0) return;
  const { width, height } = viewport;
  const pictures = shots.map((shot, index) => {
    // Fills rows from the left: on the tall phone, the sixth shot (index 5) lies at x = 360, y =
    // 800.
    const place = `x="${(index % SHEET_COLUMNS) * width}" y="${Math.floor(index / SHEET_COLUMNS) * height}"`;
    return `<image ${place} width="${width}" height="${height}" href="data:image/png;base64,${shot.toString('base64')}"/>`;
  });
  // Six shots make 4 columns and 2 rows; fewer than four make the sheet narrower. Places left over
  // stay white.
  const [columns, rows] = [Math.min(SHEET_COLUMNS, shots.length), Math.ceil(shots.length / SHEET_COLUMNS)];
  const size = `width="${columns * width}" height="${rows * height}"`;
  const svg = `<svg xmlns="http://www.w3.org/2000/svg" ${size}>${pictures.join('')}</svg>`;
  writeFileSync(file, new Resvg(svg, { background: 'white', font: { loadSystemFonts: false } }).render().asPng());
}

/** Each line of work has its own stand-in and browser, so that what one tour orders or breaks cannot hit another. */
async function work(jobs: Job[], pages: string): Promise<void> {
  const sites = new Map<string, Site>();
  let browser: Browser | undefined;
  // All lines take from the same array. `shift` runs without a pause in between, so no job is
  // taken twice, and a quick line simply takes more of them.
  for (let job = jobs.shift(); job; job = jobs.shift()) {
    const problems = new Set<string>();
    try {
      // A browser that crashed in one tour is replaced before the next.
      if (!browser?.isConnected()) browser = await launchChromium();
      const { tools } = job.tour;
      // Tours of the same kind in this line share a site, which is started when first needed and
      // closed after the last job.
      const kind = tools ?? (job.needsSources ? 'sources' : 'built');
      const site = sites.get(kind) ?? (await startSite(kind === 'built' ? { roots: [pages] } : { mode: 'dev', tools }));
      sites.set(kind, site);
      await runJob(site, browser, job, problems);
    } catch (error) {
      problems.add(String(error));
    }
    for (const problem of problems) console.error(`${job.feature}/${job.name}: ${problem}`.slice(0, LONGEST_REPORT));
    if (problems.size > 0) failed.push(`${job.feature}/${job.name}`);
  }
  await browser?.close();
  for (const site of sites.values()) await site.close();
}

const jobs = await findJobs();
if (jobs.length === 0) failed.push(`no tour is named ${wanted.join(' or ')}`);
const pages = mkdtempSync(path.join(tmpdir(), 'flower-shop-'));
try {
  // Built once, before the lines start, and only if some tour uses it. The lines then serve this
  // folder through `roots`, which keeps `startSite` from building again.
  if (jobs.some((job) => !job.needsSources && !job.tour.tools)) {
    await buildContent({ strict: false });
    await buildTestPages(pages, { only: 'play.html', minify: false });
  }
  const idleCores = availableParallelism() - (loadavg()[0] ?? 0);
  // With 10 cores and a load of 3, 7 idle cores give 3 lines. A busy machine still gets one, and
  // there are never more lines than jobs.
  const lines = Math.min(jobs.length, clamp(Math.floor(idleCores / CORES_PER_TOUR), 1, MOST_TOURS_AT_ONCE));
  await Promise.all(Array.from({ length: lines }, () => work(jobs, pages)));
} finally {
  rmSync(pages, { recursive: true, force: true });
}
if (failed.length > 0) console.error(`Failed: ${failed.join(', ')}`);
process.exit(failed.length > 0 ? 1 : 0);
