/*
 * Measures how long the server takes to answer once its store on disk holds about a thousand
 * accounts. The benchmark opens a store in a temporary folder, fills it by direct edits, then lets
 * a number of players go through one session of calls each. One stopwatch, shared by the sessions,
 * stands between them and the server and keeps the times by route. From these come the median
 * call, which has a budget, and the slowest routes, which have none. The filling is not timed, and
 * a refused call ends the run.
 */
import { mkdtempSync, rmSync } from 'node:fs';
import { tmpdir } from 'node:os';
import path from 'node:path';
import { STARTER } from '@content/flowers/catalogue';
import { Donation } from '@content/guildeco/catalogue';
import { COIN, GEM, WATER } from '@content/items/catalogue';
import { Shop } from '@content/purchase/catalogue';
import { WORLD } from '@server/rules/chat';
import { SqliteStore } from '@server/storage/SqliteStore';
import { devLoginArgs, outcomeOf, TestServer } from '@server/testing/TestServer';
import { withFlowers } from '@tests/harness/arrange/flowers';
import { friendOf } from '@tests/harness/arrange/friends';
import { inGuildOf, withOwnGuild } from '@tests/harness/arrange/guild';
import { florist } from '@tests/harness/arrange/shop';
import { owning, settledPlayer } from '@tests/harness/players';
import { RankType } from '@/game/mainui/rank/rankApi';
import { UserInfoRequestType } from '@/game/player/playerApi';
import { SellerList } from '@/game/social/trade/tradeApi';
import type { ApiArgs, ApiName } from '@/net/ApiMap';
import { type Benchmark, median } from './benchmark';

const ACCOUNTS = 1000;
const BUDGET_MS = 5;
const GUILD_SIZE = 8;
/** Each player befriends so many who came before, and so ends with twice as many friends. */
const EARLIER_FRIENDS = 10;
const SESSIONS = 25;
const NAMED_ROUTES = 5;
const GROWING_SECONDS = 600;

const [rose] = STARTER.flowers;
/**
 * Registration and login must make the same id from the same index, so both take it from here.
 */
const openIdOf = (index: number) => `player-${index}`;

/** Fills the world up with players who have friends, a guild and goods on sale. Gives back their ids. */
function populate({ standIn }: TestServer): number[] {
  const userIds: number[] = [];
  // Leaves room for the sample players, so that both together come to ACCOUNTS: with 20 of them,
  // 980 would be registered here.
  for (let index = 0; index < ACCOUNTS - standIn.settings.samplePlayers; index++) {
    // Every eighth player founds a guild: at index 8 the list has no entry 8 yet, so this is
    // undefined, while indexes 9 to 15 find the founder there.
    const presidentId = userIds[index - (index % GUILD_SIZE)];
    const arrangements = [
      settledPlayer,
      florist,
      withFlowers(rose.id),
      owning({ [COIN]: 100_000, [GEM]: 5000, [WATER]: 50, [rose.id]: 50 }),
      presidentId ? inGuildOf(presidentId) : withOwnGuild(`商会${index}`),
      ...userIds.slice(-EARLIER_FRIENDS).map(friendOf),
    ];
    const userId = standIn.register(openIdOf(index));
    // The sale comes last, since the arrangements supply the roses that it offers.
    standIn.edit(userId, (player, ctx) => {
      for (const arrange of arrangements) arrange(player, ctx);
      ctx.call('tradeItem.onSell', 1, rose.id, 1, rose.price);
    });
    userIds.push(userId);
  }
  return userIds;
}

/** The times of the calls that were made, by route. */
class Stopwatch {
  readonly times = new Map<string, number[]>();

  constructor(private readonly server: TestServer) {}

  /** A refusal is quick, and would flatter the figures. */
  async send(api: string, args: unknown[]) {
    const began = performance.now();
    const reply = await this.server.send(api, args);
    this.times.set(api, [...(this.times.get(api) ?? []), performance.now() - began]);
    if (reply.code !== 0) throw new Error(`"${api}" was refused: ${outcomeOf(reply)}`);
    return reply;
  }
}

/** A start, some farming, and a look at each feature, with a deed in most. */
async function playSession(server: TestServer, watch: Stopwatch, index: number, userIds: number[]): Promise<void> {
  const { token } = await watch.send('gameLogin.login', devLoginArgs(openIdOf(index)));
  // Puts the token from the login before the arguments of each later call, and has the compiler
  // check those against the route, which `send` leaves open.
  const call = <A extends ApiName>(api: A, ...args: ApiArgs<A>) => watch.send(api, [token, ...args]);
  // Player 25 befriended player 24 and shares the guild, so index 24 has a friend next door. The
  // stranger comes from the far end of the list: index 24 gives at(-4).
  const friendId = userIds[index + 1] ?? 0;
  const strangerId = userIds.at(-1 - index / GUILD_SIZE) ?? 0;

  for (const api of ['game.init', 'game.initOther', 'redDot.getRedDot', 'activity.times'] as const) await call(api);
  for (const field of [1, 2, 3]) {
    await call('plant.plant', [`${rose.id}|${field}`]);
    await call('plant.water', [field]);
    // Passes the growing time between watering and harvest outside the stopwatch, so it adds
    // nothing to the figures.
    server.advance(GROWING_SECONDS);
    await call('plant.harvestFlower', [field]);
  }
  await call('order.flowerInfo');
  await call('order.flowerRefresh', 1);
  await call('task.dailyTaskInfo');
  await call('attendance.dailyAttendance');
  await call('exchangeShop.init', Shop.Materials);
  await call('cruise.info');
  await call('draw.info');
  await call('mail.mailInfo');
  await call('roleInfo.changeName', `园丁${index}`, false);

  await call('rank.getRankInfo', RankType.Flowers, 1);
  await call('roleInfo.batchGet', userIds.slice(0, 20), UserInfoRequestType.Normal);
  await call('friend.list', 1);
  await call('friend.search', strangerId);
  await call('friend.apply', strangerId);
  await call('game.visit', friendId);
  await call('friend.visitorLike', friendId);
  await call('game.getChatDetail', WORLD.cmd, WORLD.gid);
  await call('tradeItem.list', SellerList.Friends);
  await call('tradeItem.onSell', 2, rose.id, 1, rose.price);
  await call('teamUp.teamInfo');
  await call('TeamUp.friendList');

  await call('guild.guildInfo');
  await call('guild.memberList', 0);
  await call('guild.guildList', 1);
  await call('guild.findGuild', '商会1');
  await call('guild.guildRank');
  await call('guild.donate', Donation.Coins);
  await call('guild.competitionInfo');
  await call('guild.guildCompetitionRank');
}

/** From a signed address to the bytes of the reply, with whatever the call changed on the disk. */
const benchmark: Benchmark = async () => {
  const folder = mkdtempSync(path.join(tmpdir(), 'flower-shop-bench-'));
  const store = new SqliteStore(folder);
  try {
    const server = await TestServer.start({ store });
    server.standIn.neighbours.mood = 'still';
    const userIds = populate(server);
    const watch = new Stopwatch(server);
    for (let session = 0; session < SESSIONS; session++) {
      // Steps by a whole guild, so that each session is played by the founder of another one:
      // players 0, 8, 16 and on to 192.
      await playSession(server, watch, session * GUILD_SIZE, userIds);
    }

    // Pools the single calls, so a planting route, called three times a session, weighs three
    // times as much as one called once. The routes below are ranked by their own medians.
    const all = [...watch.times.values()].flat();
    const routes = [...watch.times].map(([api, times]) => [api, median(times)] as const).sort(([, a], [, b]) => b - a);
    return [
      { name: `calls of ${routes.length} routes, among ${ACCOUNTS} accounts`, value: all.length, unit: '' },
      { name: 'the median call', value: median(all), unit: 'ms', budget: BUDGET_MS },
      ...routes.slice(0, NAMED_ROUTES).map(([api, value], rank) => ({
        name: `${rank === 0 ? 'slowest route:' : '  then'} ${api}`,
        value,
        unit: 'ms',
      })),
    ];
  } finally {
    // The store must let go of its files before the folder goes, as Windows refuses to delete open
    // ones.
    store.close();
    rmSync(folder, { recursive: true });
  }
};

export default benchmark;
