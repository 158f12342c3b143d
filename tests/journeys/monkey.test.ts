/*
 * Lets random play run against started games, one test per seed, and gathers what each run reached
 * in module-level lists that a closing hook prints. The seed fixes both the players and the moves,
 * so a failing seed can be run again by itself. The other test plants two faults and expects the
 * Auditor to report exactly those.
 */
import { STARTER } from '@content/flowers/catalogue';
import { Guide } from '@content/guide/catalogue';
import { COIN } from '@content/items/catalogue';
import { Ledger } from '@server/core/Ledger';
import { aboutToMeet } from '@tests/harness/arrange/guide';
import { type Game, startGame } from '@tests/harness/Game';
import { Auditor } from '@tests/harness/monkey/Auditor';
import { companionOf, host } from '@tests/harness/monkey/companions';
import { RandomPlay } from '@tests/harness/monkey/RandomPlay';
import { owning, settledPlayer } from '@tests/harness/players';
import { offer, openMarket, openOwnShop } from '@tests/harness/steps/trade';
import { afterAll, expect, it, vi } from 'vitest';

// A long run: MONKEY_SEEDS=1-21 MONKEY_TURNS=3000 npx vitest run monkey. One seed repeats a failure.
const { MONKEY_SEEDS = '1-3', MONKEY_TURNS = '600' } = process.env;
/**
 * '1-3' gives 1 and 3, so seeds becomes 1, 2, 3. A single '5' leaves lastSeed undefined, and its
 * default makes the range 5 to 5.
 */
const [firstSeed = 1, lastSeed = firstSeed] = MONKEY_SEEDS.split('-').map(Number);
const seeds = Array.from({ length: lastSeed - firstSeed + 1 }, (_, index) => firstSeed + index);
const turns = Number(MONKEY_TURNS);
const MOST_MS_PER_TURN = 400;

const { Cultivate: _, ...taskGuides } = Guide;

/** A seed stands for its players too. */
function castOf(seed: number): { name: string; start(): Promise<[Game, ...Game[]]> } {
  // The remainder by 6 picks the cast: 1 a newcomer, 2 a player before a guide, and 0, 3, 4 or 5
  // two friends. The default seeds 1 to 3 thus cover each cast once.
  const options = { seed, greeted: true };
  if (seed % 6 === 1) return { name: 'a newcomer', start: async () => [await startGame(options)] };
  if (seed % 6 === 2) {
    const guides = Object.values(taskGuides);
    // Seed 2 takes guide 0, seed 8 guide 1, seed 14 guide 2, and the remainder wraps round at the
    // end of the list.
    const guideId = guides[Math.floor(seed / 6) % guides.length] ?? Guide.Orders;
    const player = aboutToMeet(guideId);
    return { name: `a player before guide ${guideId}`, start: async () => [await startGame({ ...options, player })] };
  }
  return {
    name: 'two friends',
    async start() {
      // The companion is built from the first player's userId, so the first game must start before
      // it, yet enters only after the second has joined.
      const first = await startGame({ ...options, player: host, enter: false });
      const second = await first.joinedBy({ ...options, player: companionOf(first.userId, seed) });
      await first.enterGame();
      return [first, second];
    },
  };
}

const report: string[] = [];
const viewsSeen = new Set<string>();
let shipped: readonly string[] = [];

it.each(seeds.map((seed) => ({ seed, ...castOf(seed) })))(
  'survives random play on a bad network: seed $seed, $name',
  { timeout: turns * MOST_MS_PER_TURN },
  async ({ seed, start }) => {
    const games = await start();
    const play = new RandomPlay(games, seed);
    await play.play(turns);

    for (const view of play.viewsSeen) viewsSeen.add(view);
    report.push(
      `Seed ${seed}: ${turns * games.length} actions, ${play.viewsSeen.size} views, ${play.midnights} jumps to midnight, ` +
        `${play.auditor.exchanges} sales and thefts, guides that gave up: ${play.guidesGivenUp.join(', ') || 'none'}`,
    );
    // Loaded for the last seed only. If that test fails earlier, shipped stays empty and the
    // closing line names no missed view.
    if (seed === lastSeed) shipped = await (await import('@tests/harness/everyScreen')).shippedViews();
  },
);

it('notices goods that come from nowhere, at a stall or between two calls', async () => {
  const [rose] = STARTER.flowers;
  const game = await startGame({ player: [settledPlayer, owning({ [rose.id]: 5 })] });
  // The array is taken out before anything goes wrong, so the Auditor has to add to this same
  // array.
  const { findings } = new Auditor(game.server, [game.userId]);
  await openMarket(game);
  game.onServer((_, { items }) => items.give(COIN, 7));
  await openOwnShop(game);
  await offer(game, rose.name);
  // Only the next take does nothing, so the rose goes on sale without leaving the bag. It is set
  // after the offer, just before the tap that sells.
  vi.spyOn(Ledger.prototype, 'take').mockImplementationOnce(() => {});
  await game.tapText('上架', { within: 'TradeSellView' });
  expect(findings).toEqual([expect.stringContaining(`${COIN}#7`), expect.stringMatching(`onSell.*: ${rose.id}#`)]);
});

afterAll(() => {
  const missed = shipped.filter((view) => !viewsSeen.has(view));
  console.info([...report, `Reached ${viewsSeen.size} views, and not: ${missed.sort().join(' ')}`].join('\n'));
});
