import type { Context } from '@server/core/Context';
import type { PlayerState } from '@server/core/state';
import type { StandIn } from '@server/StandIn';
import type { KeySample, Point, PointerSample } from '@/engine';
import type { Probe, Query, Sighting, ViewName } from './Probe';

/** A text, a node or component of a headless client, or a full query. */
export type Target = string | RegExp | Query | { readonly id: number } | { readonly node: { readonly id: number } };

/** Sets up an account on the stand-in before the client logs in. */
export type Arrangement = (player: PlayerState, ctx: Context) => void;

const POLL_SECONDS = 0.05;
const AFTER_TAP_SECONDS = 0.15;
const DRAG_STEPS = 12;

function toQuery(target: Target): Query {
  if (typeof target === 'string' || target instanceof RegExp) return { text: target };
  if ('node' in target) return { nodeId: target.node.id };
  return 'id' in target ? { nodeId: target.id } : target;
}

/**
 * What a player can do, the same headless and in Chromium, so that steps written against this class run in both.
 * Every tap is a real touch that goes through hit testing, and fails if something covers its target.
 */
export abstract class Hands {
  /** How many seconds to wait for something to appear. */
  protected abstract readonly patience: number;
  /** Passes after every touch, for a journey that is to take as long as a person would. */
  thinkingSeconds = 0;
  /** Whether the pop-ups that greet a player at each start may open. */
  isGreeted = false;

  constructor(
    readonly server: StandIn,
    readonly userId: number,
  ) {}

  abstract advance(time: { readonly seconds: number }): Promise<void>;
  /** Screen points are in design units from the bottom left corner. */
  abstract pointer(phase: PointerSample['phase'], point: Point): Promise<void>;
  /** Moves the mouse with no button down. */
  abstract hover(point: Point): Promise<void>;
  /** Turns the mouse wheel over a point, by design units downwards. */
  abstract wheel(point: Point, down: number): Promise<void>;
  /** A key by its code, such as "KeyA" or "F2". */
  abstract key(phase: KeySample['phase'], code: string): Promise<void>;
  /** Replaces the text of the field that was just tapped, and leaves the field. */
  abstract typeText(text: string): Promise<void>;
  /** Whether the player is on a map and the game runs. */
  abstract isPlaying(): Promise<boolean>;
  protected abstract ask<K extends keyof Probe>(
    question: K,
    ...args: Parameters<Probe[K]>
  ): Promise<ReturnType<Probe[K]>>;

  /** Reads or changes this player on the stand-in. The client sees a change only after a reload. */
  onServer<T>(change: (player: PlayerState, ctx: Context) => T): T {
    return this.server.edit(this.userId, change);
  }

  /** Lets time pass until `look` finds something, and gives that back. */
  async until<T>(what: string, look: () => T | Promise<T>, seconds = this.patience): Promise<NonNullable<T>> {
    for (let waited = 0; waited <= seconds; waited += POLL_SECONDS) {
      const found = await look();
      if (found) return found;
      await this.advance({ seconds: POLL_SECONDS });
    }
    throw new Error(`Gave up waiting for ${what}.\n${await this.describe()}`);
  }

  async sees(target: Target): Promise<boolean> {
    return (await this.ask('locate', toQuery(target))) !== undefined;
  }

  /** See `Probe.looks`. */
  looks(view?: ViewName): Promise<string[]> {
    return this.ask('looks', view);
  }

  /** Until it shows and can be touched. */
  waitFor(target: Target, seconds?: number): Promise<Sighting> {
    const query = toQuery(target);
    const find = async () => {
      const sighting = await this.ask('locate', query);
      return sighting?.isReady ? sighting : undefined;
    };
    return this.until(String(query.text ?? JSON.stringify(query)), find, seconds);
  }

  async waitForView(view: ViewName, seconds?: number): Promise<void> {
    await this.until(view, async () => (await this.ask('openViews')).includes(view), seconds);
    await this.advance({ seconds: AFTER_TAP_SECONDS });
  }

  /** Waits for the target to show, and taps its middle. */
  async tap(target: Target): Promise<void> {
    const { nodeId, path, point } = await this.waitFor(target);
    await this.pointer('down', point);
    const obstacle = await this.ask('obstacleTo', nodeId);
    if (obstacle) throw new Error(`The tap on ${path} went to ${obstacle}.\n${await this.describe()}`);
    await this.lift(point);
  }

  tapText(text: string | RegExp, where: Pick<Query, 'within' | 'nth'> = {}): Promise<void> {
    return this.tap({ text, ...where });
  }

  tapNamed(name: string, where: Pick<Query, 'within' | 'nth'> = {}): Promise<void> {
    return this.tap({ name, ...where });
  }

  /** Touches a point, whatever lies there; with `seconds`, holds it. */
  async tapAt(point: Point, seconds = 0): Promise<void> {
    await this.pointer('down', point);
    if (seconds > 0) await this.advance({ seconds });
    await this.lift(point);
  }

  /** Draws a finger through the points, and rests before lifting so that nothing is flung. */
  async drag(from: Point, ...through: readonly Point[]): Promise<void> {
    let last = from;
    await this.pointer('down', from);
    for (const next of through) {
      for (let step = 1; step <= DRAG_STEPS; step++) {
        const share = step / DRAG_STEPS;
        await this.pointer('move', { x: last.x + (next.x - last.x) * share, y: last.y + (next.y - last.y) * share });
        await this.advance({ seconds: 1 / 60 });
      }
      last = next;
    }
    await this.advance({ seconds: AFTER_TAP_SECONDS });
    await this.lift(last);
  }

  /** Ends a touch, and gives the game a moment to answer. */
  async lift(point: Point): Promise<void> {
    await this.pointer('up', point);
    await this.advance({ seconds: AFTER_TAP_SECONDS });
    if (this.thinkingSeconds > 0) await this.idle(this.thinkingSeconds);
  }

  /** Lets time pass in which single frames do not matter. */
  idle(seconds: number): Promise<void> {
    return this.advance({ seconds });
  }

  async type(field: Target, text: string): Promise<void> {
    await this.tap(field);
    await this.typeText(text);
    await this.advance({ seconds: AFTER_TAP_SECONDS });
  }

  async press(code: string): Promise<void> {
    await this.key('down', code);
    await this.key('up', code);
    await this.advance({ seconds: AFTER_TAP_SECONDS });
  }

  /** Opens a view without tapping the way to it. */
  async open(view: ViewName, params?: unknown): Promise<void> {
    await this.ask('open', view, params);
    await this.waitForView(view);
  }

  /** From the launcher to the running map. */
  async enterGame(): Promise<void> {
    await this.waitForView('BeginStartView', 4 * this.patience);
    if (!this.isGreeted) await this.ask('dropGreetings');
    await this.tapText('开始游戏');
    await this.until('the map', () => this.isPlaying(), 4 * this.patience);
    await this.advance({ seconds: AFTER_TAP_SECONDS });
  }

  protected async describe(): Promise<string> {
    const [views, texts] = [await this.ask('openViews'), await this.ask('texts')];
    return `Open views: ${views.join(', ')}\nOn screen: ${texts.join(' | ')}`;
  }
}
