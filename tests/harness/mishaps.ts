import type { Game } from './Game';
import type { Chance } from './monkey/Chance';

const ALL_CALLS = /^[^/]/;
const QUIET_SECONDS = 12;

// More of them: MISHAP_SEEDS=1-60,113 npx vitest run mishaps openScreens
export function mishapSeeds(usual: string): number[] {
  return (process.env.MISHAP_SEEDS ?? usual).split(',').flatMap((range) => {
    const [first = 1, last = first] = range.split('-').map(Number);
    return Array.from({ length: last - first + 1 }, (_, index) => first + index);
  });
}

/** Lets the next call go wrong, or the sockets, or nothing. Gives the name of the mishap. */
export function strike({ server }: Game, chance: Chance): string {
  const mishap = chance.oneOf(['none', 'lose', 'lose', 'act unheard', 'act late', 'late', 'overtaken', 'cut', 'day']);
  switch (mishap) {
    case 'lose':
      server.faults.lose(ALL_CALLS);
      break;
    case 'act unheard':
      server.faults.delay(ALL_CALLS, 9000);
      break;
    case 'act late':
      server.faults.delayRequest(ALL_CALLS, chance.whole(200, 7000));
      break;
    case 'late':
      server.faults.delay(ALL_CALLS, chance.whole(200, 4000));
      break;
    case 'overtaken':
      server.faults.delayReply(ALL_CALLS, chance.whole(200, 4000));
      break;
    case 'cut':
      server.dropSockets(chance.oneOf(['msg', 'chat', undefined]));
      break;
  }
  return mishap;
}

/** Ends all mishaps and others' deeds, and gives the client the time in which it has to be right again. */
export async function calmDown(game: Game): Promise<void> {
  game.server.neighbours.mood = 'still';
  game.server.faults.clear();
  while (game.server.isHolding) await game.idle(1);
  await game.idle(QUIET_SECONDS);
}
