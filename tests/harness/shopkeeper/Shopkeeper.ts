import type { Function_ID } from '@/core/unlock/Function_ID';
import type { Point } from '@/engine';
import { ViewType } from '@/ui/ViewType';
import type { Hands } from '../Hands';
import { type AnyGame, inClient } from '../inClient';
import type { Query, ViewName } from '../Probe';
import { playGuide, readStory } from '../steps/guide';
import { tapBlank } from '../steps/items';
import { CURRENCIES, readSituation, type Situation } from './situation';

/** These take no touches, or go by themselves. */
const OVERLAYS: readonly ViewName[] = [
  'ActionMaskView',
  'ActionDragPlantView',
  'FightingUpView',
  'MainTaskCompleteTipView',
];
/** Keeps touches away while the camera flies, as it does to a hint for an idle player. */
const BLOCK = { name: 'screenBlock' };
const POP_UPS: readonly ViewName[] = [
  'BuyMonthCardView',
  'FirstChargeGiftView',
  'TriggerGiftView',
  'LvUpView',
  'GetRewardView',
  'LimitCardFaceView',
  'EmployeeGetView',
  'ShopUpgradeSucceedView',
];
const FARMING_VIEWS: readonly ViewName[] = ['MainUIFarmingView', 'MainUIFarmOperationView'];

/** The part of the screen that no bar or panel covers, as its middle and its reach from there. */
const MIDDLE: Point = { x: 375, y: 800 };
const REACH: Point = { x: 220, y: 200 };
/** Floor cells on the lane beside the fields. Somebody may be standing on one. */
const BARE_CELLS: readonly Point[] = [66, 63, 69, 60].map((x) => ({ x, y: 42 }));
const OPENING_SECONDS = 3;
const MOST_TRIES = 12;

/** The seconds that the player takes over a touch, and over a line of a story or a guide. */
export interface Pace {
  readonly thinking: number;
  readonly reading: number;
}

/**
 * A player who plays by touches alone, headless or in Chromium. It reads the client's state to decide what to do, and
 * never calls into it. This class finds its way around; what to do is in the files beside it.
 */
export class Shopkeeper {
  constructor(
    readonly game: AnyGame,
    private readonly pace: Pace,
  ) {
    game.thinkingSeconds = pace.thinking;
  }

  /** In Unix seconds, on the stand-in's clock. */
  get now(): number {
    return Math.floor(('world' in this.game ? this.game.world.clock.now() : Date.now()) / 1000);
  }

  look(): Promise<Situation> {
    return inClient(this.game, readSituation, { now: this.now, currencies: CURRENCIES });
  }

  mayUse(feature: Function_ID): Promise<boolean> {
    return inClient(this.game, ({ Unlock }, id) => Unlock.checkIsUnlock(id), feature);
  }

  /** The view that has the player's attention. */
  async topView(): Promise<ViewName | undefined> {
    const names = (await this.look()).views.map((type) => ViewType[type] as ViewName);
    return names.filter((name) => !OVERLAYS.includes(name)).at(-1);
  }

  /** Goes through something that is read line by line. */
  async read(text: (game: Hands) => Promise<unknown>): Promise<void> {
    this.game.thinkingSeconds = this.pace.reading;
    await text(this.game);
    this.game.thinkingSeconds = this.pace.thinking;
  }

  /** Follows guides, reads stories and dismisses pop-ups, until the game has nothing more to say. */
  async attend(): Promise<void> {
    await this.repeat('the game to fall silent', async () => {
      const view = await this.topView();
      if (view === 'StoryDialogueView') await this.read(readStory);
      else if ((await this.look()).isGuided) await this.read(playGuide);
      else if (view && POP_UPS.includes(view)) await tapBlank(this.game);
      // A battle that is under way has no close button.
      else if (view === 'PkView' || (await this.game.sees(BLOCK))) await this.game.idle(1);
      else return true;
      return false;
    });
  }

  /** Closes views until `wanted` is on top, or none is left. Tells whether it is on top. */
  async backTo(...wanted: readonly ViewName[]): Promise<boolean> {
    let view: ViewName | undefined;
    await this.repeat('the views to close', async (attempt) => {
      await this.attend();
      view = await this.topView();
      if (!view || wanted.includes(view)) return true;
      await this.close(view, attempt);
      return false;
    });
    return view !== undefined;
  }

  /** Takes the way to a view from the map, unless it is open already; and again, if a passer-by got the tap. */
  async goTo(view: ViewName, way: () => Promise<void>): Promise<void> {
    await this.repeat(`the way to ${view}`, async () => {
      if (await this.backTo(view)) return true;
      await way();
      await this.game.waitForView(view, OPENING_SECONDS).catch(() => undefined);
      // It may be one of the pop-ups, which the next look round would dismiss.
      return POP_UPS.includes(view) && (await this.topView()) === view;
    });
  }

  async tapUnit(unitId: number, copy = 1): Promise<void> {
    const point = await this.panTo(() =>
      inClient(
        this.game,
        ({ Map: map }, key) => map.mapItemRoot.GetMapItem(key)?.node.localToScreen(),
        `${unitId}#${copy}`,
      ),
    );
    await this.game.tapAt(point);
  }

  /** Drags the map until something is clear of the bars, and tells where it then is. */
  async panTo(locate: () => Promise<Point | undefined>): Promise<Point> {
    let before: Point | undefined;
    for (let pans = 0; pans < MOST_TRIES; pans++) {
      await this.game.until('the camera to land', async () => !(await this.game.sees(BLOCK)));
      const point = await locate();
      if (!point) break;
      const [x, y] = [point.x - MIDDLE.x, point.y - MIDDLE.y];
      const overshoot = Math.max(Math.abs(x) / REACH.x, Math.abs(y) / REACH.y);
      const isAtMapEdge = before !== undefined && Math.hypot(point.x - before.x, point.y - before.y) < 1;
      if (overshoot <= 1 || isAtMapEdge) return point;
      before = point;
      const share = Math.min(0.5, 1 / overshoot);
      const along = (sign: number) => ({ x: MIDDLE.x + sign * share * x, y: MIDDLE.y + sign * share * y });
      await this.game.drag(along(1), along(-1));
    }
    throw new Error('The map cannot be panned to the place');
  }

  /** Where a floor cell shows on the screen. */
  cellPoint(cell: Point): Promise<Point> {
    return inClient(
      this.game,
      ({ Map: { groundroot } }, point) =>
        groundroot.mapGround.bg.localToScreen(groundroot.Grid.Point2WordPoistion(point)),
      cell,
    );
  }

  /** Taps an entry of a list, which is dragged by `stroke` from one of its cells until the entry shows. */
  async tapInList(entry: Query, cell: Query, stroke: Point): Promise<void> {
    await this.repeat(`${entry.text} in its list`, async () => {
      const { point } = await this.game.waitFor(cell);
      if (await this.game.sees(entry)) return true;
      await this.game.drag(point, { x: point.x + stroke.x, y: point.y + stroke.y });
      return false;
    });
    await this.game.tap(entry);
  }

  private async close(view: ViewName, attempt: number): Promise<void> {
    const button = { name: 'close', within: view };
    const bareCell = BARE_CELLS[attempt % BARE_CELLS.length];
    if (bareCell && FARMING_VIEWS.includes(view))
      await this.game.tapAt(await this.panTo(() => this.cellPoint(bareCell)));
    else if (await this.game.sees(button)) await this.game.tap(button);
    else await tapBlank(this.game);
  }

  private async repeat(what: string, tryOnce: (attempt: number) => Promise<boolean>): Promise<void> {
    for (let attempt = 0; attempt < MOST_TRIES; attempt++) if (await tryOnce(attempt)) return;
    throw new Error(`Gave up on ${what}, at ${await this.topView()}`);
  }
}

/** Does one piece of work if there is any, and tells whether there was. */
export type Work = (me: Shopkeeper, situation: Situation) => Promise<boolean>;

export interface Amount {
  readonly itemId: number;
  readonly count: number;
}

export function owned({ bag }: Situation, itemId: number): number {
  return bag[itemId] ?? 0;
}

export function canAfford(situation: Situation, amounts: readonly Amount[]): boolean {
  return amounts.every(({ itemId, count }) => owned(situation, itemId) >= count);
}

/** The first of these that finds something to do. */
export function firstOf(...works: readonly Work[]): Work {
  return async (me, situation) => {
    for (const work of works) if (await work(me, situation)) return true;
    return false;
  };
}
