// A long run: CRASH_KILLS=50 npx vitest run crash
import { spawn } from 'node:child_process';
import { once } from 'node:events';
import { fileURLToPath } from 'node:url';
import { STARTER } from '@content/flowers/catalogue';
import { settledPlayer } from '@tests/harness/players';
import { expect, it, onTestFinished } from 'vitest';
import { BonusID } from '@/game/player/BonusID';
import { SellerList } from '@/game/social/trade/tradeApi';
import { Currency } from '../kit';
import { raiseBonuses } from '../rules/bonuses';
import { befriend } from '../rules/friends';
import { signedUrl, type TestPlayer, TestServer } from '../testing/TestServer';
import { tempFolder } from '../testing/tempFolder';
import { SqliteStore } from './SqliteStore';

const KILLS = Number(process.env.CRASH_KILLS ?? 3);
const SERVER = fileURLToPath(new URL('../testing/serveWorld.ts', import.meta.url));
const [rose] = STARTER.flowers;
/** A sale is three requests: listing, buying and collecting. The two players take turns to sell. */
const STEPS_OF_A_SALE = 3;

type Pair = readonly [TestPlayer, TestPlayer];

/**
 * Opens the folder in this process for as long as the work lasts. The store holds an exclusive
 * lock, so it has to be closed before a child process can open the same folder.
 */
async function withWorld<T>(folder: string, work: (server: TestServer) => T): Promise<Awaited<T>> {
  const store = new SqliteStore(folder);
  const result = await work(await TestServer.start({ store, settings: { samplePlayers: 0 } }));
  store.close();
  return result;
}

async function twoTraders(server: TestServer): Promise<Pair> {
  const pair = [await server.login('ann'), await server.login('bob')] as const;
  for (const trader of pair) {
    trader.edit((player, ctx) => {
      settledPlayer(player, ctx);
      ctx.items.give(rose.id, 10);
      raiseBonuses(ctx, [[BonusID.B8_TradeGridNumLimit, 1_000_000]]);
    });
  }
  // The buyer looks for stalls with `SellerList.Friends`, so the two must be friends.
  pair[0].edit((_, ctx) => befriend(ctx, pair[1].userId));
  return pair;
}

/** What both own, with what lies on their stalls, and how many requests the world has taken in. */
function stocktaking({ standIn }: TestServer, pair: Pair) {
  const total = { roses: 0, gold: 0, steps: 0 };
  for (const { userId } of pair) {
    const { listing, times = 0 } = standIn.edit(userId, ({ market }) => market.stalls[0]) ?? {};
    // Steps still missing from the latest sale: two while the rose lies unsold on the stall, one
    // while the payment waits there, none once it is collected. The rose or the gold on the stall
    // is added to what the bags hold, so both totals stay the same through a sale.
    const stepsToCome = !listing ? 0 : listing.isSold ? 1 : 2;
    total.roses += standIn.bagCount(userId, rose.id) + (stepsToCome === 2 ? 1 : 0);
    total.gold += standIn.bagCount(userId, Currency.gold) + (stepsToCome === 1 ? rose.price : 0);
    // `times` has to include the sale under way. With the second rose just listed, that is 3 * 2 -
    // 2 = 4: three steps of the first sale and one of the second.
    total.steps += STEPS_OF_A_SALE * times - stepsToCome;
  }
  return total;
}

/** Trades from step `from` until the server is gone, and gives back the number of steps answered. */
async function trade(origin: string, [ann, bob]: Pair, from: number): Promise<number> {
  const call = async ({ login }: TestPlayer, api: string, ...args: unknown[]) => {
    // A refused connection and a reply cut off halfway both end as undefined, which means the
    // server is gone. A reply that does arrive must report success.
    const reply = await fetch(signedUrl(origin, `tradeItem.${api}`, [login.token, ...args]))
      .then((response) => response.json())
      .catch(() => undefined);
    if (reply) expect(reply).toMatchObject({ code: 0 });
    return reply !== undefined;
  };
  for (let step = from; ; step++) {
    // Roles and request both follow from the step number, so trading can resume in the middle of a
    // sale. Steps 0 to 2 are Bob's sale and 3 to 5 Ann's; step 4 is Bob buying from Ann.
    const [seller, buyer] = Math.floor(step / STEPS_OF_A_SALE) % 2 ? [ann, bob] : [bob, ann];
    const steps = [
      () => call(seller, 'onSell', 1, rose.id, 1, rose.price),
      async () => (await call(buyer, 'list', SellerList.Friends)) && call(buyer, 'buy', 1, seller.userId),
      () => call(seller, 'getReward', 1),
    ];
    // Steps count from 0, so the first unanswered step is also the number of answered ones:
    // failing at step 7 means that 0 to 6 were answered.
    if (!(await steps[step % STEPS_OF_A_SALE]?.())) return step;
  }
}

it('loses no answered request and no goods when the process is killed', { timeout: KILLS * 60_000 }, async ({
  annotate,
}) => {
  const folder = tempFolder();
  const { pair, nowMs, before } = await withWorld(folder, async (server) => {
    const pair = await twoTraders(server);
    // The child is given this time, so its clock starts where the saved world left off.
    return { pair, nowMs: server.now * 1000, before: stocktaking(server, pair) };
  });

  let steps = 0;
  for (let kill = 0; kill < KILLS; kill++) {
    const child = spawn(process.execPath, ['--import', 'tsx', SERVER, folder, String(nowMs)], {
      stdio: ['ignore', 'pipe', 'inherit'],
    });
    onTestFinished(() => void child.kill('SIGKILL'));
    // Listening starts before the kill is scheduled, so the exit cannot be missed.
    const exited = once(child, 'exit');
    const [address] = await once(child.stdout, 'data');
    // The delay of 300 to 800 ms runs from the moment the address is printed. Being random, it
    // lets the kill fall at different points of a request.
    setTimeout(() => child.kill('SIGKILL'), 300 + 500 * Math.random());
    const answered = await trade(new URL(String(address).trim()).origin, pair, steps);
    // The child's lock on the file lasts until its process has ended, so the folder cannot be
    // opened sooner.
    await exited;

    const after = await withWorld(folder, (server) => stocktaking(server, pair));
    expect(after).toMatchObject({ roses: before.roses, gold: before.gold });
    // The request that was under way may have been kept without its answer.
    expect([answered, answered + 1]).toContain(after.steps);
    // Goes on from what was saved, not from what was answered. If 7 steps were answered but 8
    // kept, repeating step 7 would ask for something already done.
    steps = after.steps;
  }
  // Without a single trade, the comparisons above would hold without proving anything.
  expect(steps).toBeGreaterThan(0);
  await annotate(`${steps} trade requests over ${KILLS} kills`);
});
