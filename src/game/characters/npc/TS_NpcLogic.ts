/*
 * Counts the seconds in which something is on sale and, when the pause is over, sends a visitor to
 * a free cell beside a display table. Each second it first checks for a new visitor, then lets
 * those present act and drops the ones who have gone.
 */
import { EventID } from '@/base/EventID';
import { EventMgr } from '@/base/EventMgr';
import { CJTable } from '@/config/CJTable';
import { GameLogic } from '@/core/GameLogic';
import { type Point, randomInt, randomItem } from '@/engine';
import { RoleRoster } from '../roles/RoleRoster';
import { TS_NpcRole } from './TS_NpcRole';

/** The next visitor comes once more seconds of selling have passed than a number drawn from this range. */
const PAUSE = { from: 15, below: 20 };
const NOWHERE = { x: 70, y: 60 };

/** Sends passers-by to the display tables while something is on sale. They are for show, and buy nothing. */
export class TS_NpcLogic extends RoleRoster<TS_NpcRole> {
  private _createCountTime = 0;
  private _nextCreateCountTime: number | undefined;
  private tsid = 0;
  private readonly _randNpcStr = GameLogic.Modules.Global.getNeirong2ByIdKey('ts_npc_random_id').split('#');

  constructor() {
    super(NOWHERE);
  }

  __SecondLoop__(): void {
    this.checkCreateTSNpc();
    for (const visitor of this.all) {
      visitor.checkAction();
      if (visitor.IsQuit) this.remove(visitor.tsid);
    }
  }

  GetTs(visitorId: number): TS_NpcRole | undefined {
    return this.get(visitorId);
  }

  private checkCreateTSNpc(): void {
    // The count stands still while nothing is on sale, and goes on from there later.
    if (!GameLogic.Modules.FlowerSell.HasFlowerBySell) return;
    this._nextCreateCountTime ??= randomInt(PAUSE.from, PAUSE.below);
    // With 15 drawn, the counts 1 to 15 return here and the 16th second of selling goes on.
    if (++this._createCountTime <= this._nextCreateCountTime) return;
    // Reset before a cell is sought, so a try that finds none also costs a whole new pause.
    this._nextCreateCountTime = undefined;
    this._createCountTime = 0;
    const point = this.getRandomeStandPoint();
    if (point) this.createTs(point);
  }

  /** A cell beside two tables is twice as likely. */
  private getRandomeStandPoint(): Point | undefined {
    const tables = GameLogic.Modules.Deco.getAllTableSell();
    // Cells are kept as "x,y" text because a set compares objects by identity. A cell next to one
    // table may lie under another, and is left out.
    const covered = new Set(tables.flatMap((table) => [...table.getAllObsPointSet]));
    const ring = tables.flatMap((table) => table.getAroundMapItemPoints);
    return randomItem(ring.filter(({ x, y }) => !covered.has(`${x},${y}`)));
  }

  private createTs(point: Point): void {
    const profiles = CJTable.Instance.Config_customer_profile_map;
    // An id without a profile falls back to a random one from the table.
    const profile = profiles.get(Number(randomItem(this._randNpcStr))) ?? randomItem([...profiles.values()]);
    if (!profile) return;
    const visitor = new TS_NpcRole(++this.tsid, point, profile);
    this.add(visitor.tsid, visitor);
    EventMgr.emit(EventID.TSNPC_ROLE_INIT_CREATE, {
      Params1: visitor,
      Params2: visitor.property.NowPoint,
      Params3: false,
    });
  }
}
