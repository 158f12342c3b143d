import { inspect } from 'node:util';
import { Currency } from '@server/kit';
import { dayNumber, firstDayOfWeek, timeOnDay, weekNumber } from '@server/rules/calendar';
import type { Game } from '../Game';
import { assertAgreement } from '../shopkeeper/agreement';
import type { TestWorld } from '../TestWorld';
import { Atlas } from './Atlas';
import { Auditor } from './Auditor';
import { BadNetwork } from './BadNetwork';
import { Chance } from './Chance';
import { Monkey } from './Monkey';

/** The lines that only report a download which was made to fail, a map entry that was held up, or an item never gained. */
const INJECTED_FAILURES = [
  /\bHTTP 500 for \S+/,
  /\bHTTP (timeout|network) failure/,
  /loadClip failed: sounds\/\w+$/,
  /__start_async_cb没执行Promise的resolve/,
  /\d+ (道具数量不足|无此物品)$/,
];
/** Fails the run, unless a call or a download was made to fail while that guide ran. */
const GUIDE_GAVE_UP = /引导无法继续，已结束: (\d+ \d+)$/;

const TURNS_PER_ROUND = 200;
const TURNS_PER_THOUGHT = 5;
const MIDNIGHT_RATE = 1 / 400;
const FRAME_SECONDS = 0.1;
/** How long the client waits for a reply. */
const PATIENCE_MS = 5000;

/**
 * Seeded random players in one world, among lively neighbours and on a bad network. They play in rounds; after each the
 * network is mended, and everybody must find the way back to a map that pans.
 */
export class RandomPlay {
  readonly viewsSeen = new Set<string>();
  /** As "guide step". */
  readonly guidesGivenUp: string[] = [];
  readonly auditor: Auditor;
  midnights = 0;
  private readonly world: TestWorld;
  private readonly chance: Chance;
  private readonly network: BadNetwork;
  private readonly atlas = new Atlas();
  private readonly monkeys: readonly Monkey[];
  /** Since the map was last reached. */
  private readonly steps: string[] = [];
  private stepCount = 0;
  /** The network's count of failures when a game was last seen with no guide running. */
  private readonly failuresBeforeGuide = new Map<Game, number>();
  private readonly rejections: unknown[] = [];

  constructor(
    private readonly games: readonly [Game, ...Game[]],
    private readonly seed: number,
  ) {
    this.world = games[0].world;
    this.world.server.neighbours.mood = 'lively';
    this.chance = new Chance(seed);
    this.network = new BadNetwork(this.world, this.chance);
    this.auditor = new Auditor(
      this.world.server,
      games.map(({ userId }) => userId),
    );
    this.monkeys = games.map((game) => {
      game.allowErrors(...INJECTED_FAILURES, GUIDE_GAVE_UP);
      return new Monkey(game, this.chance, this.atlas, (step) => this.note(`${game.userId}: ${step}`));
    });
  }

  /**
   * In a turn each player acts once; mishaps, typing and the ways back come on top. After each round clients and server
   * must agree, unless the client was told lies.
   */
  play(turns: number, { compares = true } = {}): Promise<void> {
    return this.reported(async () => {
      for (let done = 0; done < turns; done += TURNS_PER_ROUND) {
        this.steps.length = 0;
        await this.playRound(Math.min(TURNS_PER_ROUND, turns - done));
        this.note(this.network.mend());
        for (const monkey of this.monkeys) await monkey.returnToMap(() => this.check());
        if (compares) await this.compare();
      }
    });
  }

  /** Each client must then agree with the server. */
  reload(): Promise<void> {
    return this.reported(() => this.reloadAndCompare());
  }

  /** A client that has heard everything must agree with the server as it is. */
  private async compare(): Promise<void> {
    while (this.world.server.isHolding) await this.world.advance(1, { coarse: true });
    if (this.network.hasLostNews) return this.reloadAndCompare();
    this.note('compare');
    for (const game of this.games) {
      forgetSleptWater(game);
      await assertAgreement(game);
    }
  }

  private async reloadAndCompare(): Promise<void> {
    for (const game of this.games) {
      this.note(`${game.userId}: reload and compare`);
      await game.reload();
      await assertAgreement(game);
    }
    this.network.hasLostNews = false;
    await this.check();
  }

  /** A failure names the seed and the round's steps. */
  private async reported(work: () => Promise<void>): Promise<void> {
    const onRejection = (reason: unknown) => this.rejections.push(reason);
    process.on('unhandledRejection', onRejection);
    try {
      await work();
    } catch (cause) {
      throw new Error(this.describeFailure(cause), { cause });
    } finally {
      process.off('unhandledRejection', onRejection);
    }
  }

  private async playRound(turns: number): Promise<void> {
    const mishapRate = this.chance.oneOf([0, 0, 0.03, 0.08, 0.2]);
    this.network.isLossy = this.chance.happens(0.5);
    for (let turn = 0; turn < turns; turn++) {
      if (turn % TURNS_PER_THOUGHT === 0) this.atlas.rethink();
      if (this.chance.happens(mishapRate)) this.note(this.network.strike());
      if (this.chance.happens(MIDNIGHT_RATE)) await this.watch(() => this.jumpToMidnight());
      for (const monkey of this.monkeys) await this.watch(() => monkey.act());
      await this.world.advance(this.chance.oneOf([1, 2, 3, 4]) * FRAME_SECONDS, { coarse: true });
      await this.check();
    }
  }

  /** What is on its way while the clock jumps has timed out, and a page that loads may be refused what it starts from. */
  private async watch(deed: () => void | Promise<void>): Promise<void> {
    const { clock, server } = this.world;
    const [before, wasHolding, pages] = [clock.now(), server.isHolding, this.games.map(({ client }) => client)];
    await deed();
    const hasTimedOut = wasHolding && clock.now() - before >= PATIENCE_MS;
    this.network.hasLostNews ||= hasTimedOut || this.games.some(({ client }, index) => client !== pages[index]);
  }

  /** Stops just short of it, so that the day turns under the players' fingers. */
  private jumpToMidnight(): void {
    const now = this.world.clock.now() / 1000;
    const endsWeek = this.chance.happens(0.3);
    const day = endsWeek ? firstDayOfWeek(weekNumber(now) + 1) : dayNumber(now) + 1;
    this.note(`jump to the end of the ${endsWeek ? 'week' : 'day'}`);
    this.world.clock.pass(Math.max(0, timeOnDay(day) - now - this.chance.between(0, 3)) * 1000);
    this.midnights++;
  }

  private async check(): Promise<void> {
    const [problem] = [
      ...this.games.flatMap((game) => game.unexpectedErrors().map((line) => `${game.userId}: ${line}`)),
      ...this.rejections.map((reason) => `Unhandled: ${inspect(reason)}`),
      ...this.auditor.findings,
    ];
    if (problem) throw new Error(problem);
    for (const game of this.games) {
      for (const view of game.client.probe.heldViews()) this.viewsSeen.add(view);
      await this.checkGuide(game);
    }
    for (const monkey of this.monkeys) await this.watch(() => monkey.oblige());
  }

  private async checkGuide(game: Game): Promise<void> {
    const { failures } = this.network;
    for (const { values } of game.platform.console.lines.splice(0)) {
      const [, place] = GUIDE_GAVE_UP.exec(String(values.filter((value) => typeof value === 'string').at(-1))) ?? [];
      if (!place) continue;
      if (failures === (this.failuresBeforeGuide.get(game) ?? 0))
        throw new Error(`Guide ${place} ended itself for no fault`);
      this.guidesGivenUp.push(place);
    }
    if (!(await game.isPlaying()) || !game.modules.Guide.isGuideRuning) this.failuresBeforeGuide.set(game, failures);
  }

  private note(step: string): void {
    this.steps.push(`${++this.stepCount}. ${step}`);
  }

  private describeFailure(cause: unknown): string {
    return [
      `Seed ${this.seed} failed at step ${this.stepCount}: ${cause instanceof Error ? cause.message : cause}`,
      ...this.games.flatMap((game) => [
        `${game.userId} has open: ${game.openViews().join(', ')}`,
        `${game.userId} sees: ${game.texts().join(' | ')}`,
      ]),
      ...this.steps,
    ].join('\n');
  }
}

/** A page that was hidden makes up for one step of its water at most, and hears of the others when it is next loaded. */
function forgetSleptWater(game: Game): void {
  const { water } = game.modules.User;
  game.onServer((player, { items }) => {
    if (items.count(Currency.water) <= water.waterCount) return;
    items.set(Currency.water, water.waterCount);
    player.water.nextStepAt = water.GetCountDownTime();
  });
}
