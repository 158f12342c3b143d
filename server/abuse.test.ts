// Every route of every module is found and tried here. A long run: ABUSE_ROUNDS=120 ABUSE_SEED=2 npx vitest run abuse
import { STARTER } from '@content/flowers/catalogue';
import { withRipeFields } from '@tests/harness/arrange/farm';
import { friendOf } from '@tests/harness/arrange/friends';
import { inGuildOf } from '@tests/harness/arrange/guild';
import { sociablePlayer, visitedByFriends } from '@tests/harness/arrange/sociable';
import { settledPlayer } from '@tests/harness/players';
import { expect, it } from 'vitest';
import { TABLES, type TableName } from '@/config/tables';
import { seededRandom } from '@/engine/platform/random';
import { Dice } from './core/Dice';
import { loadModules } from './core/loadModules';
import { type Route, routesOf } from './core/module';
import type { Tables } from './core/Tables';
import type { PlayerState } from './kit';
import { SECONDS_PER_DAY } from './rules/calendar';
import { type Changes, MemoryStore } from './storage/Store';
import { ABSURD_NUMBERS, Guesser } from './testing/Guesser';
import { TestServer } from './testing/TestServer';

/**
 * The default of 6 rounds stays in one world, while 120 rounds go through 20 of them.
 */
const ROUNDS = Number(process.env.ABUSE_ROUNDS ?? 6);
const SEED = Number(process.env.ABUSE_SEED ?? 1);
const ROUNDS_IN_ONE_WORLD = 6;
const GUESSES = 400;
const MOST_REPEATS = 30;
/** These rightly pay for the same call a few times over: up to a daily limit, tier by tier, or for a free spin won. */
const PAYS_AGAIN: readonly string[] = [
  'advertising.recordAdvertisingView',
  'game.receiveWater',
  'plant.stealFlower',
  'task.achieveTaskReward',
  'teamUp.rotateTurntable',
];
const BODIES = [[], [0], [255, 255, 255, 255], Array(4096).fill(255), Array(4096).fill(1)].map((each) =>
  Uint8Array.from(each),
);
const [rose] = STARTER.flowers;

/** A first guess for the routes that blind guessing hardly gets into. */
const HINTS: Readonly<Record<string, (ann: PlayerState) => unknown[]>> = {
  'plant.plant': () => [[`${rose.id}|1#2`]],
  'plant.plantAll': () => [[`${rose.id}|1#2`]],
  'plant.water': () => [[1, 2]],
  'recharge.updateOrder': ({ recharge }) => [recharge.orders.at(-1)?.orderId],
  'sundry.exchangeCode': () => ['FLOWER888'],
  'task.mainTaskReward': ({ mainTask }) => [mainTask.id],
  'tradeItem.onSell': () => [1, rose.id, 1, rose.price],
  'tradeItem.oneKeyOnSell': () => [rose.id, 1, rose.price],
};

/**
 * Loaded at the top level because it.each needs the routes while the tests are still being
 * declared.
 */
const modules = await loadModules();
const routes = [...routesOf(modules).values()];

/**
 * Stores as usual and also notes what was written. A record written twice is noted with its last
 * text.
 */
class WatchedStore extends MemoryStore {
  readonly written = new Map<string, string | undefined>();

  override write(changes: Changes): void {
    super.write(changes);
    for (const [name, text] of changes) this.written.set(name, text);
  }
}

/** Ann has everything. Bob is her friend and guild mate, with ripe fields and something for sale; she is his guest. */
async function arrangeWorld() {
  const store = new MemoryStore();
  const server = await TestServer.start({ modules, store });
  const [ann, bob, stranger] = [await server.login('ann'), await server.login('bob'), await server.login('cy')];
  for (const arrange of [...sociablePlayer, visitedByFriends('你好')]) ann.edit(arrange);
  for (const arrange of [settledPlayer, friendOf(ann.userId), inGuildOf(ann.userId), withRipeFields(rose.id, 1, 2)])
    bob.edit(arrange);
  bob.edit((_, ctx) => {
    ctx.items.give(rose.id, 10);
    ctx.call('tradeItem.onSell', 1, rose.id, 1, rose.price);
  });
  // What opening the screens draws up, such as the day's orders, is there to be named.
  for (const { api } of routes.filter(({ api }) => /(info|init|list)$/i.test(api))) await ann.attempt(api);
  const userIds = [
    ann.userId,
    bob.userId,
    stranger.userId,
    ...ann.edit(({ friends, friendRequests, blocked }) => [...friends, ...friendRequests, ...blocked]),
  ];
  const guildIds = ann.edit((_, ctx) => ctx.records('guild').keys().map(Number));
  // In the last test these are the players who keep their accounts.
  const strangers = [stranger.userId, ...ann.edit((_, ctx) => ctx.neighbourIds.slice(40, 42))];
  // The records are read last, so that a trial starts from the fully arranged world.
  return { records: store.readAll(), server, ann, bob, strangers, userIds, guildIds };
}

const world = await arrangeWorld();
const ANN = `player/${world.ann.userId}`;
/**
 * Takes the numbers in her record whatever they mean there, as material for guesses.
 */
const OWNED = new Set(numbersIn(world.records.get(ANN)));
const ITEMS = [...goodsIn(world.records.get(ANN)).keys()];

/**
 * Adds up plain counts and timed instances by item: a count of 2 for item 5 and timed entries of 1
 * and 3 for item 7 give 5 → 2 and 7 → 4.
 */
function goodsIn(record = ''): Map<number, number> {
  const { counts, timed }: PlayerState['inventory'] = JSON.parse(record).inventory;
  const goods = new Map(Object.entries(counts).map(([itemId, count]) => [Number(itemId), count]));
  for (const { itemId, count } of timed) goods.set(itemId, (goods.get(itemId) ?? 0) + count);
  return goods;
}

/**
 * Lists the differences other than zero, without their items: going from {1: 5, 2: 3} to {1: 5, 3:
 * 2} gives [-3, 2].
 */
function changesOfGoods(before?: string, after = before): number[] {
  const [had, has] = [goodsIn(before), goodsIn(after)];
  return [...new Set([...had.keys(), ...has.keys()])]
    .map((id) => (has.get(id) ?? 0) - (had.get(id) ?? 0))
    .filter(Boolean);
}

/**
 * Takes runs of up to nine digits that stand alone. A longer run, such as a present time in
 * seconds, gives nothing; '2.5' gives 2 and 5, and a minus sign is lost.
 */
function numbersIn(text = ''): number[] {
  return [...new Set(text.match(/\b\d{1,9}\b/g)?.map(Number))];
}

/** Ann's calls in a copy of the world, each checked against what holds for any call. */
class Trial {
  /**
   * A trial starts from the seed itself, so its dice do not depend on the tests that ran before.
   */
  readonly dice = new Dice(seededRandom(SEED).next);
  private store = new WatchedStore();
  private server = world.server;
  /**
   * True at first, so that the first reset builds a server. Until then the store above is not the
   * one the server writes to, so reset has to come before any call.
   */
  private isChanged = true;
  /**
   * Guessers outlive a reset, so what is learnt in one world serves in the next.
   */
  private readonly guessers = new Map<Route, Guesser>();
  /** What the route that is being called has looked for in vain: the keys of those tables. */
  private missed = new Map<TableName, number[]>();
  private readonly missedBy = new Map<Route, Map<TableName, number[]>>();
  /** The numbers in each route's latest reply. */
  private readonly told = new Map<string, number[]>();

  constructor(private readonly records = world.records) {}

  /**
   * Keeps the server if no call has written since the last reset. Otherwise it starts a new one
   * from the records, where calls go on using Ann's token from the first server.
   */
  async reset(): Promise<void> {
    if (!this.isChanged) return;
    this.store = new WatchedStore(this.records);
    this.server = await TestServer.start({ modules, store: this.store, tables: this.watchedTables() });
    this.server.standIn.edit(world.ann.userId, (_, ctx) => ctx.enterHome({ kind: 'person', id: world.bob.userId }));
    this.isChanged = false;
  }

  wait(seconds: number): void {
    this.server.advance(seconds);
  }

  /**
   * The pools are passed as a function, so they can take in what the route has missed and been
   * told since.
   */
  guesserOf(route: Route): Guesser {
    const guesser = this.guessers.get(route) ?? new Guesser(route, this.dice, () => this.poolsFor(route));
    this.guessers.set(route, guesser);
    return guesser;
  }

  /** Guesses until a call goes through, and then makes that call again. */
  async breakIn(route: Route, guesses: number) {
    const guesser = this.guesserOf(route);
    // Without arguments there is nothing to vary, so one try is enough.
    for (let left = guesser.arity > 0 ? guesses : 1; left > 0; left--) {
      // A hint is only the first guess, read from Ann's state at this moment. After it, or without
      // one, the guesser takes over.
      const args =
        (left === guesses && HINTS[route.api]?.(this.server.standIn.edit(world.ann.userId, (ann) => ann))) ||
        guesser.guess();
      const { isAccepted, info, gift } = await this.call(route, args);
      guesser.learn(args, info);
      if (!isAccepted) continue;
      let again = await this.call(route, args);
      // A listed route may pay again, but not for ever: the call is repeated until it gives
      // nothing, at most 30 more times. Other routes must give nothing at the first repeat.
      for (let repeat = 0; PAYS_AGAIN.includes(route.api) && again.gift > 0 && repeat < MOST_REPEATS; repeat++)
        again = await this.call(route, args);
      expect.soft(again.gift, `${again.call} paid again`).toBe(0);
      return { args, gift };
    }
    return undefined;
  }

  /** `gift` is how many goods Ann got, if she gave none for them. */
  async call(route: Route, args: readonly unknown[], body = new Uint8Array()) {
    const call = `${route.api} ${JSON.stringify(args).slice(0, 100)}`;
    const { written } = this.store;
    // The old state has to be read, and the notes cleared, before sending, so that the comparison
    // covers this call alone.
    const before = this.store.readAll();
    written.clear();
    // The watched tables write into this map during the call, so the route's own map must be in
    // place first.
    this.missed = this.missedBy.get(route) ?? new Map();
    this.missedBy.set(route, this.missed);
    // A bug in a handler rejects, while a refusal is a reply. The new error adds which call it
    // was.
    const reply = await this.server
      .send(route.api, [world.ann.login.token, ...args], route.method === 'POST' ? body : undefined)
      .catch((cause) => Promise.reject(new Error(`${call} threw ${cause}`, { cause })));
    this.isChanged ||= written.size > 0;
    if (reply.code === 0) this.told.set(route.api, numbersIn(JSON.stringify(reply)));
    else expect([...written.keys()], `${call} was refused`).toEqual([]);

    // Counts must stay above zero, so an item that is used up has to leave the record. Other
    // players may gain goods by Ann's call but not lose them.
    for (const [name, text] of [...written].filter(([name]) => name.startsWith('player/'))) {
      const isSound = [...goodsIn(text).values()].every((count) => Number.isSafeInteger(count) && count > 0);
      expect(isSound, `${call} left whole counts`).toBe(true);
      const losses = changesOfGoods(before.get(name), text).filter((change) => change < 0);
      if (name !== ANN) expect(losses, `${call} took from ${name}`).toEqual([]);
    }
    const changes = written.has(ANN) ? changesOfGoods(before.get(ANN), written.get(ANN)) : [];
    // A single loss makes it a trade: [3, 2] is a gift of 5, [3, -10] one of 0.
    const gift = changes.some((change) => change < 0) ? 0 : changes.reduce((sum, change) => sum + change, 0);
    return { call, isAccepted: reply.code === 0, info: String(reply.info), gift };
  }

  /** Other players and guilds, what Ann owns, what the feature has told her, and the keys of the route's tables. */
  private poolsFor(route: Route): number[][] {
    const [feature = ''] = route.api.split('.');
    const told = [...this.told].filter(([api]) => api.startsWith(feature)).flatMap(([, numbers]) => numbers);
    const keys = [...(this.missedBy.get(route)?.values() ?? [])];
    const ownedKeys = keys.map((each) => each.filter((key) => OWNED.has(key)));
    // Keys that also occur in Ann's record are listed twice more, beside the full lists.
    return [world.userIds, world.guildIds, ITEMS, [...OWNED], told, ...keys, ...ownedKeys, ...ownedKeys];
  }

  /**
   * Inherits from the shared tables and replaces only find, so the shared ones stay unchanged. The
   * first miss in a table notes its whole-number keys for the route; further misses there add
   * nothing.
   */
  private watchedTables(): Tables {
    const tables: Tables = Object.create(world.server.standIn.tables);
    // Fetched before the replacement below, which would otherwise call itself without end.
    const find = tables.find.bind(tables);
    tables.find = (name, key) => {
      const row = find(name, key);
      if (!row && !this.missed.has(name)) {
        const keys = tables.rows(name).map((each) => Reflect.get(each, TABLES[name].key));
        this.missed.set(name, keys.map(Number).filter(Number.isInteger));
      }
      return row;
    };
    return tables;
  }
}

it.each(routes.map((route) => [route.api, route] as const))('%s stands up to spoilt arguments', async (_, route) => {
  const trial = new Trial();
  const guesser = trial.guesserOf(route);
  await trial.reset();
  // If no guess gets through, a plain guess is spoilt instead, with a gift of 0.
  const { args, gift } = (await trial.breakIn(route, GUESSES)) ?? { args: guesser.guess(), gift: 0 };
  for (const spoilt of guesser.spoilt(args)) {
    await trial.reset();
    const outcome = await trial.call(route, spoilt);
    const isAbsurd = ABSURD_NUMBERS.some((number) => outcome.call.includes(String(number)));
    // Spoilt arguments can happen to form another valid call, which may pay where the first did
    // not. So the limit applies only if the first call paid or an absurd number is in play: after
    // a gift of 5, another 5 passes and 6 fails.
    if (isAbsurd || gift > 0) expect(outcome.gift, `${outcome.call} paid`).toBeLessThanOrEqual(gift);
  }
  // The checks inside call are the whole test here.
  for (const body of route.method === 'POST' ? BODIES : []) await trial.call(route, [], body);
});

it('the routes stand up to being called in any order, as hours and days pass', {
  timeout: ROUNDS * 60_000,
}, async () => {
  const trial = new Trial();
  for (let round = 0; round < ROUNDS; round++) {
    // New worlds begin at rounds 0, 6, 12 and so on. In between, changes and elapsed time pile up.
    if (round % ROUNDS_IN_ONE_WORLD === 0) await trial.reset();
    // The order is drawn anew each round. Routes that quit or dismiss join in only for the last
    // two of a world's six rounds.
    for (const route of trial.dice.shuffled(routes)) {
      // She would be without a guild for most of the walk.
      if (/quit|dismiss/.test(route.api) && round % ROUNDS_IN_ONE_WORLD < ROUNDS_IN_ONE_WORLD - 2) continue;
      await trial.breakIn(route, GUESSES / 10);
    }
    trial.wait(trial.dice.pick([60, 3600, 3600, SECONDS_PER_DAY, 4 * SECONDS_PER_DAY]));
  }
});

it('a player whose friends, partners and guild mates have lost their accounts can still open everything', async () => {
  // Only player records are dropped, so Ann's own record and the guilds can still name the lost
  // players.
  const isLost = (name: string) => name.startsWith('player/') && !world.strangers.some((id) => name === `player/${id}`);
  const trial = new Trial(new Map([...world.records].filter(([name]) => name === ANN || !isLost(name))));
  for (const route of routes) {
    // Tries no argument, the number 1 and the id of a player who still exists, as far as the
    // route's schema accepts them.
    for (const args of [[], [1], world.strangers.slice(0, 1)].filter((each) => route.schema.safeParse(each).success)) {
      await trial.reset();
      const { info, call } = await trial.call(route, args);
      // Six digits point to a lost player whom the route failed to pass over. A refusal for player
      // 1, who was asked for by number, does not match.
      expect.soft(info, call).not.toMatch(/NoSuchPlayer: \d{6}/);
    }
  }
});
