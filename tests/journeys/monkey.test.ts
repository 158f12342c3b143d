import { Guide } from '@content/guide/catalogue';
import { aboutToMeet } from '@tests/harness/arrange/guide';
import { wealthyPlayer } from '@tests/harness/arrange/wealthy';
import { startGame } from '@tests/harness/Game';
import type { Arrangement } from '@tests/harness/Hands';
import { Monkey } from '@tests/harness/monkey/Monkey';
import { afterAll, it } from 'vitest';

// A long run: MONKEY_SEEDS=1-40 MONKEY_ACTIONS=2500 npx vitest run monkey. One seed repeats a failure.
const { MONKEY_SEEDS = '1-4', MONKEY_ACTIONS = '600' } = process.env;
const [firstSeed = 1, lastSeed = firstSeed] = MONKEY_SEEDS.split('-').map(Number);
const seeds = Array.from({ length: lastSeed - firstSeed + 1 }, (_, index) => firstSeed + index);
const actionCount = Number(MONKEY_ACTIONS);
const MOST_MS_PER_ACTION = 300;

const { Cultivate: _, ...taskGuides } = Guide;

/** A seed stands for its account too. */
function accountOf(seed: number): { name: string; player: readonly Arrangement[] } {
  if (seed % 4 === 1) return { name: 'a newcomer', player: [] };
  if (seed % 4 !== 2) return { name: 'a wealthy player', player: wealthyPlayer };
  const guides = Object.values(taskGuides);
  const guideId = guides[Math.floor(seed / 4) % guides.length] ?? Guide.Orders;
  return { name: `a player before guide ${guideId}`, player: [aboutToMeet(guideId)] };
}

const viewsSeen = new Set<string>();
const guidesGivenUp: string[] = [];

it.each(seeds.map((seed) => ({ seed, ...accountOf(seed) })))(
  'survives random play on a bad network: seed $seed, $name',
  { timeout: actionCount * MOST_MS_PER_ACTION },
  async ({ seed, player }) => {
    const monkey = new Monkey(await startGame({ player, seed }), seed);
    await monkey.play(actionCount);
    for (const view of monkey.viewsSeen) viewsSeen.add(view);
    guidesGivenUp.push(...monkey.guidesGivenUp);
  },
);

afterAll(() => {
  console.info(`Random play reached ${viewsSeen.size} views: ${[...viewsSeen].sort().join(' ')}`);
  console.info(`Guides that gave up, and at which step: ${guidesGivenUp.join(', ') || 'none'}`);
});
