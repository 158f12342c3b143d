import { deepStrictEqual } from 'node:assert';
import { inspect } from 'node:util';
import { dayNumber, firstDayOfWeek, timeOnDay, weekNumber } from '@server/rules/calendar';
import { SimpleToggle } from '@/widgets/SimpleToggle';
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
/** A client whose catch-ups have failed again and again makes the next after up to a minute. */
const QUIET_SECONDS = 70;
/** More than a reload takes, with what the main screen asks for. */
const RELOAD_SECONDS = 20;
const SETTLING_SECONDS = 3;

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
   * In a turn each player acts once; mishaps, typing and the ways back come on top. After each round a reload must
   * change nothing, unless the client was told lies.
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

  /** What each client holds with what the server does, and what it shows with what it shows after a reload. */
  private async compare(): Promise<void> {
    const { server } = this.world;
    server.neighbours.mood = 'still';
    while (server.isHolding) await this.world.advance(1);
    await this.world.advance(QUIET_SECONDS);
    for (const game of this.games) {
      this.note(`${game.userId}: compare, and reload`);
      await assertAgreement(game);
      // Or a step of the water would come between the two looks.
      const nextDrop = () => game.modules.User.water.GetCountDownTime() - this.world.clock.now() / 1000;
      while (nextDrop() > 0 && nextDrop() < RELOAD_SECONDS) await game.idle(1);
      // The columns of icons are folded at each start.
      for (const toggle of game.findAll(SimpleToggle)) if (toggle.node.name === 'expand') toggle.isCheck = false;
      await game.idle(1);
      const looks = await game.looks();
      game.isGreeted = false;
      await game.reload();
      await game.idle(SETTLING_SECONDS);
      // A guide or a story that begins anew may hide it.
      if (await game.sees({ name: 'BtnMenu' })) deepStrictEqual(looks, await game.looks());
    }
    server.neighbours.mood = 'lively';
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
    for (let turn = 0; turn < turns; turn++) {
      if (turn % TURNS_PER_THOUGHT === 0) this.atlas.rethink();
      if (this.chance.happens(mishapRate)) this.note(this.network.strike());
      if (this.chance.happens(MIDNIGHT_RATE)) this.jumpToMidnight();
      for (const monkey of this.monkeys) await monkey.act();
      await this.world.advance(this.chance.oneOf([1, 2, 3, 4]) * FRAME_SECONDS, { coarse: true });
      await this.check();
    }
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
    for (const monkey of this.monkeys) await monkey.oblige();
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
