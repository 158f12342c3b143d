import { inspect } from 'node:util';
import type { Point } from '@/engine';
import type { Game } from '../Game';
import { BadNetwork } from './BadNetwork';
import { Chance } from './Chance';
import { isBareGround, isReachable, type TouchTarget, touchTargets } from './touchTargets';

/** The lines that only report a download which the monkey made fail, or a map entry that it held up. */
const INJECTED_FAILURES = [
  /\bHTTP 500 for \S+/,
  /\bHTTP (timeout|network) failure/,
  /loadClip failed: sounds\/\w+$/,
  /__start_async_cb没执行Promise的resolve/,
];
/** Fails the run, unless a call or a download was made to fail while that guide ran. */
const GUIDE_GAVE_UP = /引导无法继续，已结束: (\d+ \d+)$/;

const TEXTS = [
  '',
  ' ',
  '花花',
  '0',
  '-1',
  '99999999999',
  '1e9',
  'a#1;b|2%&*="\\',
  '<b><color=#f00>',
  '🌹'.repeat(40),
] as const;
const WAYS_OUT = /\/(close|retry|btn_cancel)\b| (确定|跳过|回家|开始游戏|保存装修)$/;
const ACTIONS_PER_ROUND = 200;
const MOST_TAPS_BACK = 150;
const MOST_PICKS = 8;
const FRAME_SECONDS = 0.1;
const PAN = 60;

/**
 * A seeded random player on a bad network. It plays in rounds; after each the network is mended, and it must find its
 * way back to a map that it can pan. It prefers what it has touched least, which leads it deep into the screens.
 */
export class Monkey {
  readonly viewsSeen = new Set<string>();
  /** As "guide step". */
  readonly guidesGivenUp: string[] = [];
  private readonly chance: Chance;
  private readonly network: BadNetwork;
  /** Since the map was last reached. */
  private readonly steps: string[] = [];
  private stepCount = 0;
  /** The network's count of failures when no guide was last seen running. */
  private failuresBeforeGuide = 0;
  private readonly touches = new Map<string, number>();
  private readonly rejections: unknown[] = [];

  private readonly actions: readonly [weight: number, act: () => Promise<void>][] = [
    [60, () => this.tap(this.somePoint())],
    [6, () => this.tap({ point: this.anywhere() })],
    [4, () => this.doubleTap()],
    [10, () => this.drag()],
    [2, () => this.hold()],
    [3, () => this.tapTwoAtOnce()],
    [2, () => this.pinch()],
    [1, () => this.wait(this.chance.between(0.5, 2))],
    [0.5, () => this.hideTab()],
    [0.2, () => this.resize()],
    [0.1, () => this.reload()],
  ];

  constructor(
    private readonly game: Game,
    private readonly seed: number,
  ) {
    this.chance = new Chance(seed);
    this.network = new BadNetwork(game.world, this.chance);
    game.allowErrors(...INJECTED_FAILURES, GUIDE_GAVE_UP);
  }

  /** Mishaps, typing and the ways back come on top of the count. A failure names the seed and the round's steps. */
  async play(actionCount: number): Promise<void> {
    const onRejection = (reason: unknown) => this.rejections.push(reason);
    process.on('unhandledRejection', onRejection);
    try {
      for (let done = 0; done < actionCount; done += ACTIONS_PER_ROUND) {
        await this.playRound(Math.min(ACTIONS_PER_ROUND, actionCount - done));
        await this.returnToMap();
        this.steps.length = 0;
      }
    } catch (cause) {
      throw new Error(this.describeFailure(cause), { cause });
    } finally {
      process.off('unhandledRejection', onRejection);
    }
  }

  /** Mends the network, then taps until the main screen is in front and a drag moves the map. */
  private async returnToMap(): Promise<void> {
    this.note(this.network.mend());
    const tried = new Map<string, number>();
    for (let taps = 0; taps < MOST_TAPS_BACK; taps++) {
      if (this.seesMainScreen() && (await this.canPan())) return;
      await this.tap(await this.wayOut(tried));
      await this.pass(0.5);
      await this.afterAction();
    }
    throw new Error('The map cannot be reached and panned');
  }

  private async playRound(actionCount: number): Promise<void> {
    const mishapRate = this.chance.oneOf([0, 0.03, 0.08, 0.2]);
    for (let done = 0; done < actionCount; done++) {
      if (this.chance.happens(mishapRate)) this.note(this.network.strike());
      await this.chance.weighted(this.actions, ([weight]) => weight)?.[1]();
      await this.pass(this.chance.oneOf([1, 1, 2, 3]) * FRAME_SECONDS);
      await this.afterAction();
    }
  }

  private async afterAction(): Promise<void> {
    const { game } = this;
    if (game.platform.textInput.current && this.chance.happens(0.8)) {
      const text = this.chance.happens(0.5) ? this.chance.oneOf(TEXTS) : `花匠${this.chance.whole(1, 999)}`;
      this.note(`type ${JSON.stringify(text)}`);
      await game.typeText(text);
    }
    for (const view of game.client.probe.heldViews()) this.viewsSeen.add(view);
    const [problem] = [...game.unexpectedErrors(), ...this.rejections.map((reason) => `Unhandled: ${inspect(reason)}`)];
    if (problem) throw new Error(problem);
    for (const { values } of game.platform.console.lines.splice(0)) {
      const [, place] = GUIDE_GAVE_UP.exec(String(values.findLast((value) => typeof value === 'string'))) ?? [];
      if (!place) continue;
      if (this.network.failures === this.failuresBeforeGuide)
        throw new Error(`Guide ${place} ended itself for no fault`);
      this.guidesGivenUp.push(place);
    }
    if (!(await game.isPlaying()) || !game.modules.Guide.isGuideRuning)
      this.failuresBeforeGuide = this.network.failures;
    if (game.platform.page.reloads > 0) await this.reload();
  }

  // Actions

  private async tap({ point, label = '' }: Spot): Promise<void> {
    this.note(`tap ${shown(point)} ${label}`);
    await this.game.pointer('down', point);
    await this.game.pointer('up', point);
  }

  private async doubleTap(): Promise<void> {
    const spot = this.somePoint();
    await this.tap(spot);
    if (this.chance.happens(0.5)) await this.pass(FRAME_SECONDS);
    await this.tap(spot);
  }

  private async hold(): Promise<void> {
    const { point, label = '' } = this.somePoint();
    this.note(`hold ${shown(point)} ${label}`);
    await this.game.pointer('down', point);
    await this.pass(1.2);
    await this.game.pointer('up', point);
  }

  private async drag(): Promise<void> {
    const { point: from, label = '' } = this.somePoint();
    const stops = Array.from({ length: this.chance.whole(1, 3) }, () => this.anywhere());
    const ending = this.chance.happens(0.1) ? 'cancel' : 'up';
    this.note(`drag ${[from, ...stops].map(shown).join(' > ')} and ${ending} ${label}`);
    await this.game.pointer('down', from);
    let last = from;
    for (const stop of stops) {
      for (const share of [0.05, 0.5, 1]) await this.game.pointer('move', along(last, stop, share));
      await this.pass(FRAME_SECONDS);
      last = stop;
    }
    await this.game.pointer(ending, last);
  }

  /** The first finger stays down while the second one's tap takes effect. */
  private async tapTwoAtOnce(): Promise<void> {
    const [first, second] = [this.somePoint(), this.somePoint()];
    this.note(`hold ${shown(first.point)} ${first.label} and tap ${shown(second.point)} ${second.label}`);
    await this.game.pointer('down', first.point, 0);
    await this.game.pointer('down', second.point, 1);
    await this.game.pointer('up', second.point, 1);
    if (this.chance.happens(0.5)) await this.pass(2 * FRAME_SECONDS);
    await this.game.pointer('up', first.point, 0);
  }

  private async pinch(): Promise<void> {
    const fingers = [this.anywhere(), this.anywhere()].map((from) => ({ from, to: along(from, this.anywhere(), 0.2) }));
    this.note(`pinch ${fingers.map(({ from, to }) => `${shown(from)} > ${shown(to)}`).join(' and ')}`);
    for (const phase of ['down', 'move', 'up'] as const) {
      for (const [id, { from, to }] of fingers.entries())
        await this.game.pointer(phase, phase === 'down' ? from : to, id);
    }
  }

  private async wait(seconds: number): Promise<void> {
    this.note(`wait ${seconds.toFixed(1)} s`);
    await this.pass(seconds);
  }

  private async hideTab(): Promise<void> {
    const seconds = this.chance.oneOf([10, 60, 600, 3600, 86_400]);
    this.note(`hide the tab for ${seconds} s`);
    this.game.world.clock.pass(seconds * 1000);
  }

  private async resize(): Promise<void> {
    const height = this.chance.whole(1334, 1667);
    this.note(`resize to ${height}`);
    this.game.platform.display.resize(height);
  }

  /** The start-up meets whatever mishaps are still on order. */
  private async reload(): Promise<void> {
    this.note('reload the page');
    await this.game.reload({ enter: false });
  }

  // Choosing

  private anywhere(): Point {
    const { width, height } = this.game.client.engine.director.screenSize;
    return { x: this.chance.whole(0, width), y: this.chance.whole(0, height) };
  }

  private somePoint(): Spot {
    return this.pickTarget(this.touches, () => 1) ?? { point: this.anywhere() };
  }

  private async wayOut(tried: Map<string, number>): Promise<Spot> {
    const hole = this.game.client.probe.locate({ name: 'guideHole' });
    if (hole && this.chance.happens(0.8)) return { point: hole.point, label: 'guideHole' };
    const ground = this.chance.happens(0.5) && this.bareGround();
    if (ground) return { point: ground, label: 'bare ground' };
    if (this.chance.happens(0.25)) return { point: this.anywhere() };
    return this.pickTarget(tried, ({ label }) => (WAYS_OUT.test(label) ? 200 : 1)) ?? { point: this.anywhere() };
  }

  /** A tap beside the units is what leaves a field. */
  private bareGround(): Point | undefined {
    return Array.from({ length: MOST_PICKS * 2 }, () => this.anywhere()).find((point) =>
      isBareGround(this.game, point),
    );
  }

  private pickTarget(counts: Map<string, number>, appeal: (target: TouchTarget) => number): TouchTarget | undefined {
    let targets = touchTargets(this.game);
    for (let picks = 0; picks < MOST_PICKS; picks++) {
      const target = this.chance.weighted(targets, (each) => appeal(each) / (1 + (counts.get(each.label) ?? 0)));
      if (!target) return undefined;
      if (isReachable(this.game, target)) {
        counts.set(target.label, (counts.get(target.label) ?? 0) + 1);
        return target;
      }
      targets = targets.filter((other) => other !== target);
    }
    return undefined;
  }

  // Checking

  private seesMainScreen(): boolean {
    return touchTargets(this.game).some((target) => target.node.name === 'BtnMenu' && isReachable(this.game, target));
  }

  /** Pulls both ways, since the map may lie against one of its limits. */
  private async canPan(): Promise<boolean> {
    const { game } = this;
    const from = { x: this.chance.whole(250, 500), y: this.chance.whole(600, 900) };
    if (!(await game.isPlaying())) return false;
    const ground = game.modules.Map.groundroot.mapGround;
    for (const pull of [PAN, -PAN]) {
      const before = ground.LocalPosition;
      const to = { x: from.x + pull, y: from.y + pull };
      this.note(`pan ${shown(from)} > ${shown(to)}`);
      await game.pointer('down', from);
      await game.pointer('move', to);
      await game.pointer('up', to);
      if (ground.LocalPosition.minus(before).length > 1) return true;
    }
    return false;
  }

  private pass(seconds: number): Promise<void> {
    return this.game.world.advance(seconds, { coarse: true });
  }

  private note(step: string): void {
    this.steps.push(`${++this.stepCount}. ${step}`);
  }

  private describeFailure(cause: unknown): string {
    return [
      `Seed ${this.seed} failed at step ${this.stepCount}: ${cause instanceof Error ? cause.message : cause}`,
      `Open views: ${this.game.openViews().join(', ')}`,
      `On screen: ${this.game.texts().join(' | ')}`,
      ...this.steps,
    ].join('\n');
  }
}

interface Spot {
  readonly point: Point;
  readonly label?: string;
}

function along(from: Point, to: Point, share: number): Point {
  return { x: from.x + (to.x - from.x) * share, y: from.y + (to.y - from.y) * share };
}

function shown({ x, y }: Point): string {
  return `(${Math.round(x)}, ${Math.round(y)})`;
}
