import { GameLogic } from '@/core/GameLogic';
import { ModuleManagerBase } from '@/core/ModuleManagerBase';
import { EmpEngine } from './EmpEngine';
import { Emp_Logic } from './employee/Emp_Logic';
import { FO_NpcLogic } from './npc/FO_NpcLogic';
import { TS_NpcLogic } from './npc/TS_NpcLogic';

/** Owns the figures that come and go in the player's own shop. */
export class NPCManager extends ModuleManagerBase {
  private _fo_logic: FO_NpcLogic | undefined;
  private _ts_logic: TS_NpcLogic | undefined;
  private _emp_logic: Emp_Logic | undefined;

  static get Instance(): NPCManager {
    return NPCManager.GetInstance();
  }

  /** The customers with orders. */
  get FO(): FO_NpcLogic | undefined {
    return this._fo_logic;
  }

  /** The passers-by at the display tables. */
  get TS(): TS_NpcLogic | undefined {
    return this._ts_logic;
  }

  /** The employees at work; absent unless `startEmployees` was called. */
  get Emp(): Emp_Logic | undefined {
    return this._emp_logic;
  }

  override __start_async_cb_(): Promise<void> {
    return this.loadTables('customer_profile');
  }

  override __OnEnterMap__(): void {
    if (!GameLogic.Modules.Home.is_InMyHome) return;
    this._fo_logic = new FO_NpcLogic();
    this._ts_logic = new TS_NpcLogic();
  }

  override __OnQuitMap__(): void {
    for (const logic of [this._emp_logic, this._fo_logic, this._ts_logic]) logic?.Release();
    this._emp_logic = undefined;
    EmpEngine.Instance.QuipMap();
  }

  override __FixedUpdate__(dt: number): void {
    this._emp_logic?.__FixedUpdate__(dt);
    if (!GameLogic.Modules.Home.is_InMyHome) return;
    this._fo_logic?.__FixedUpdate__(dt);
    this._ts_logic?.__FixedUpdate__(dt);
  }

  override __SecondLoop__(): void {
    if (!GameLogic.Modules.Home.is_InMyHome) return;
    this._fo_logic?.__SecondLoop__();
    this._ts_logic?.__SecondLoop__();
  }

  /** Sets the employees to work on this map. The feature is switched off: calling this at map entry switches it on. */
  startEmployees(): Promise<void> {
    this._emp_logic ??= new Emp_Logic();
    return EmpEngine.Instance.initAll();
  }
}
