/*
 * Measures what a frame costs in a home filled to a given number of members, against bare PixiJS
 * moving as many sprites. `measureHome` furnishes a player's home, starts the game in a real page,
 * lets walkers in and has the page's own module take the times. It runs for 400 members with
 * budgets and for 1,000 without.
 */
import { Furniture } from '@content/mapunits/catalogue';
import type { HomeTimes } from '@tests/browser/pages/busyHomeBench';
import { furnishedWith } from '@tests/harness/arrange/mapunits';
import { startBrowserGame } from '@tests/harness/BrowserGame';
import { settledPlayer } from '@tests/harness/players';
import { AS_ON_A_PHONE, type Figure, median, withPage } from './benchmark';

/**
 * Kept as source text because it is evaluated in the page, where the dev site serves the module
 * under this path.
 */
const PAGE_SIDE = "import('/tests/browser/pages/busyHomeBench.ts')";
const PIECES = [
  Furniture.Chair,
  Furniture.Armchair,
  Furniture.Palm,
  Furniture.FlowerBuckets,
  Furniture.Desk,
  Furniture.Bookshelf,
];
/** Beside the shop floor, where furniture blocks nobody, and at the same depths as the walkers. */
const YARD = { x: 58, y: 22, width: 18, depth: 24 };
/** About how many members a home has before any furniture: tables, trees, fences and the player. */
const FIXED_MEMBERS = 48;

/**
 * Fills rows of 18 and moves 5 deeper per row, wrapping at 24. Index 20 is a palm at x 58 + 2 = 60
 * and y 22 + 5 = 27. As 5 and 24 share no factor, 24 rows pass before a cell repeats, giving 432
 * places: the 332 pieces of the smaller home fit, the 902 of the larger one share some.
 */
function crowdedLayout(count: number) {
  return Array.from({ length: count }, (_, index) => ({
    id: PIECES[index % PIECES.length] ?? Furniture.Chair,
    no: index + 1,
    x: YARD.x + (index % YARD.width),
    y: YARD.y + ((Math.floor(index / YARD.width) * 5) % YARD.depth),
    type: 0,
  }));
}

function measureHome(members: number, walkers: number, hasBudget: boolean): Promise<Figure[]> {
  return withPage({ mode: 'dev', strictContent: false }, async (page, site) => {
    const player = [settledPlayer, furnishedWith(crowdedLayout(members - FIXED_MEMBERS - walkers))];
    const game = await startBrowserGame(site, page, { query: AS_ON_A_PHONE, player });
    await page.evaluate(`${PAGE_SIDE}.then(({ admit }) => admit(${walkers}))`);
    await game.settle();
    const times = await page.evaluate<HomeTimes>(`${PAGE_SIDE}.then(({ measure }) => measure())`);
    const [script, bare] = [median(times.game), median(times.bare)];
    // Without a budget the figure is printed but cannot fail.
    const budget = (most: number) => (hasBudget ? most : undefined);
    return [
      {
        name: `${times.members} members, ${walkers} walkers: depth sorting`,
        value: times.sorting,
        unit: 'ms',
        budget: budget(1),
      },
      { name: '  all script of a frame', value: script, unit: 'ms' },
      { name: `  bare PixiJS moving as many sprites (${times.sprites})`, value: bare, unit: 'ms' },
      { name: '  game over bare PixiJS', value: script / bare, unit: 'times', budget: budget(3) },
      { name: '  draw calls', value: times.drawCalls, unit: 'calls' },
    ];
  });
}

/** A frame of the real game in a home full of furniture and walking visitors. */
export default async function busyHome(): Promise<Figure[]> {
  // The second home starts after the first is done, so the two do not slow each other.
  return [...(await measureHome(400, 20, true)), ...(await measureHome(1000, 50, false))];
}
