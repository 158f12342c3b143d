/*
 * Plays the game through raw pointer events, choosing one weighted action a turn. Most actions ask
 * for a spot, which first tells the atlas where the previous touch led, then picks among the
 * reachable targets by the atlas's interest and remembers the pick for the next look. The atlas
 * and the chance are handed in, so several players can learn together and follow one seed. Between
 * turns the caller lets time pass and has the player oblige the page; after a round it has the
 * player find the way back to the map.
 */
import type { Node, Point } from '@/engine';
import type { Game } from '../Game';
import type { Atlas } from './Atlas';
import type { Chance } from './Chance';
import { isBareGround, isReachable, screenOf, type TouchTarget, touchTargets } from './touchTargets';

/**
 * Awkward input for text fields: blanks, numbers out of range or in odd notation, separators,
 * markup, and a long run of characters that each take two UTF-16 units.
 */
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
/** These leave some screens, and are no more than buttons on others. */
const LIKELY_WAYS_OUT = / (确定|保存装修)$/;
const MOST_TAPS_BACK = 150;
const GROUND_PICKS = 16;
const FRAME_SECONDS = 0.1;
const PAN = 60;
const SWIPE = 350;
/** The higher, the more surely the most interesting target is picked. */
const GREED = 6;

/** One random player's hands. It prefers what has been touched least, and the ways that lead there. */
export class Monkey {
  /** The target of the last touch and its screen, until the next look shows where it led. */
  private last: { readonly target: TouchTarget; readonly screen: string } | undefined;

  /**
   * The weights are relative and add up to 118.75, so about three turns in four use a target,
   * while a reload comes about once in 2400 turns.
   */
  private readonly actions: readonly [weight: number, act: () => Promise<void>][] = [
    [90, () => this.use(this.somePoint())],
    [6, () => this.tap({ point: this.anywhere() })],
    [4, () => this.doubleTap()],
    [10, () => this.drag()],
    [2, () => this.hold()],
    [3, () => this.tapTwoAtOnce()],
    [2, () => this.pinch()],
    [1, () => this.wait(this.chance.between(0.5, 2))],
    [0.5, () => this.hideTab()],
    [0.2, () => this.resize()],
    [0.05, () => this.reload()],
  ];

  constructor(
    private readonly game: Game,
    private readonly chance: Chance,
    private readonly atlas: Atlas,
    private readonly note: (step: string) => void,
  ) {}

  async act(): Promise<void> {
    await this.chance.weighted(this.actions, ([weight]) => weight)?.[1]();
  }

  /** Does what the page asks for: fills in a field, or reloads. */
  async oblige(): Promise<void> {
    const { game } = this;
    // One time in five the field is left open, so that the next actions meet the game with an
    // input still waiting.
    if (game.platform.textInput.current && this.chance.happens(0.8)) {
      const text = this.chance.happens(0.5) ? this.chance.oneOf(TEXTS) : `花匠${this.chance.whole(1, 999)}`;
      this.note(`type ${JSON.stringify(text)}`);
      await game.typeText(text);
    }
    if (game.platform.page.reloads > 0) await this.reload();
  }

  /** Taps until the main screen is in front and a drag moves the map. */
  async returnToMap(afterTap: () => Promise<void>): Promise<void> {
    const tried = new Map<string, number>();
    // The taps on the way back are not recorded in the atlas. Were the last touch kept, the next
    // round's first look would credit it with a screen that these taps had reached.
    this.last = undefined;
    for (let taps = 0; taps < MOST_TAPS_BACK; taps++) {
      // The order matters: canPan really drags on the screen, so it is tried only once the main
      // screen's button can be reached.
      if (this.seesMainScreen() && (await this.canPan())) return;
      await this.tap(this.wayOut(tried));
      await this.pass(0.5);
      await afterTap();
    }
    throw new Error(`${this.game.userId} cannot reach the map and pan it`);
  }

  // Actions

  /** A list is swiped, mostly onwards, and anything else tapped. */
  private async use(spot: Spot): Promise<void> {
    // Spots without a node, such as random points, have no direction and are simply tapped.
    const direction = spot.node?.getComponent(this.game.client.engine.ScrollView)?.direction;
    if (!direction) return this.tap(spot);
    const { x, y } = spot.point;
    const distance = this.chance.oneOf([SWIPE, SWIPE, SWIPE, -SWIPE]);
    const to = direction === 'vertical' ? { x, y: y + distance } : { x: x - distance, y };
    await this.slide(spot, [to], 'up');
  }

  private async tap({ point, label = '' }: Spot): Promise<void> {
    // Noted before the touch, here as in the other actions, so that a step which throws is already
    // in the log.
    this.note(`tap ${shown(point)} ${label}`);
    await this.game.pointer('down', point);
    await this.game.pointer('up', point);
  }

  private async doubleTap(): Promise<void> {
    const spot = this.somePoint();
    // Both taps use the one spot, even if the first has opened something over it, and the atlas
    // counts a single touch.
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
    const stops = Array.from({ length: this.chance.whole(1, 3) }, () => this.anywhere());
    await this.slide(this.somePoint(), stops, this.chance.happens(0.1) ? 'cancel' : 'up');
  }

  private async slide({ point: from, label = '' }: Spot, stops: readonly Point[], ending: 'up' | 'cancel') {
    this.note(`drag ${[from, ...stops].map(shown).join(' > ')} and ${ending} ${label}`);
    await this.game.pointer('down', from);
    let last = from;
    for (const stop of stops) {
      // The small first move comes before the large ones: a leg of 350 is reported at 17.5, 175
      // and 350 from its start.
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
    // The pointer ids keep the fingers apart: 1 goes down and up while 0 is still held.
    await this.game.pointer('down', second.point, 1);
    await this.game.pointer('up', second.point, 1);
    if (this.chance.happens(0.5)) await this.pass(2 * FRAME_SECONDS);
    await this.game.pointer('up', first.point, 0);
  }

  private async pinch(): Promise<void> {
    const fingers = [this.anywhere(), this.anywhere()].map((from) => ({ from, to: along(from, this.anywhere(), 0.2) }));
    this.note(`pinch ${fingers.map(({ from, to }) => `${shown(from)} > ${shown(to)}`).join(' and ')}`);
    for (const phase of ['down', 'move', 'up'] as const) {
      // Both fingers finish one phase before either begins the next, so they are down together
      // when the moves arrive. Each moves a fifth of the way to a random point.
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
    const { atlas, game, last } = this;
    const targets = touchTargets(game).filter((target) => isReachable(game, target));
    const screen = screenOf(targets);
    // Must run before this look's pick replaces the last touch. Finding the same screen again
    // counts as having led nowhere.
    if (last) atlas.arrive(last.target, screen === last.screen ? undefined : screen);
    atlas.see(screen, targets);
    // While a guide masks the screen, its opening is mostly taken directly, without a touch being
    // recorded.
    const hole = screen === 'ActionMask' && this.guideHole();
    if (hole) return hole;
    // Raising to the sixth power sharpens the choice: a target of interest 1 is 64 times as likely
    // as one of 0.5, yet the lesser one keeps a chance.
    const target = this.chance.weighted(targets, (each) => atlas.interestOf(screen, each) ** GREED);
    if (target) atlas.touch(screen, target);
    this.last = target && { target, screen };
    return target ?? { point: this.anywhere() };
  }

  /**
   * Tries the guide's opening, then bare ground, then a random point, each only with some
   * probability, so that no single habit can trap the player. What remains is a weighted pick
   * among the reachable targets.
   */
  private wayOut(tried: Map<string, number>): Spot {
    const hole = this.guideHole();
    if (hole) return hole;
    const ground = this.chance.happens(0.5) && this.bareGround();
    if (ground) return { point: ground, label: 'bare ground' };
    if (this.chance.happens(0.25)) return { point: this.anywhere() };
    const target = this.chance.weighted(
      touchTargets(this.game).filter((each) => isReachable(this.game, each)),
      ({ label, closes }) => (closes || LIKELY_WAYS_OUT.test(label) ? 200 : 1) / (1 + (tried.get(label) ?? 0)) ** 2,
    );
    if (target) tried.set(target.label, (tried.get(target.label) ?? 0) + 1);
    return target ?? { point: this.anywhere() };
  }

  private guideHole(): Spot | undefined {
    // The dice are thrown first, so in one case out of five the opening is ignored even if it is
    // there.
    const hole = this.chance.happens(0.8) && this.game.client.probe.locate({ name: 'guideHole' });
    return hole ? { point: hole.point, label: 'guideHole' } : undefined;
  }

  /** A tap beside the units is what leaves a field. */
  private bareGround(): Point | undefined {
    // All sixteen points are drawn before the first is tested, so the number of draws does not
    // depend on what is on the screen. Without a bare one among them the result is undefined.
    return Array.from({ length: GROUND_PICKS }, () => this.anywhere()).find((point) => isBareGround(this.game, point));
  }

  // Checking

  private seesMainScreen(): boolean {
    return touchTargets(this.game).some((target) => target.node.name === 'BtnMenu' && isReachable(this.game, target));
  }

  /** Pulls both ways, since the map may lie against one of its limits. */
  private async canPan(): Promise<boolean> {
    const { game } = this;
    const from = { x: this.chance.whole(250, 500), y: this.chance.whole(600, 900) };
    // The map module is read only after the game reports that it is being played.
    if (!(await game.isPlaying())) return false;
    const ground = game.modules.Map.groundroot.mapGround;
    // Both pulls start from the same point: from (300, 700) the finger goes to (360, 760), then,
    // if the map stayed put, to (240, 640).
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
}

/**
 * A touch target serves as a spot as it is; a random point has neither label nor node.
 */
interface Spot {
  readonly point: Point;
  readonly label?: string;
  readonly node?: Node;
}

/**
 * A share of 0 gives the start and 1 the end: from (100, 200) to (300, 400), 0.05 gives (110,
 * 210).
 */
function along(from: Point, to: Point, share: number): Point {
  return { x: from.x + (to.x - from.x) * share, y: from.y + (to.y - from.y) * share };
}

/**
 * Rounded for the log only; the pointer gets the exact point.
 */
function shown({ x, y }: Point): string {
  return `(${Math.round(x)}, ${Math.round(y)})`;
}
