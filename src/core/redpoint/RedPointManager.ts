import { EventID } from '@/base/EventID';
import { EventMgr } from '@/base/EventMgr';
import { CallOrder } from '@/net/CallOrder';
import { NetApi } from '@/net/NetApi';
import { Wss_NotifyType } from '@/net/socket/WssEnums';
import { type WssData, WssManager } from '@/net/socket/WssManager';
import type { StartUpData } from '../CatchUp';
import { ModuleManagerBase } from '../ModuleManagerBase';
import { RedpointID } from './RedpointID';
import { RedRequest } from './RedRequest';
import { PUSHED_TYPES, RED_DOT_RULES } from './redDotTypes';
import { NO_RED_DOTS, type RedDotFlags, RedDotType } from './redPointApi';

/** What every checker of one emit receives. */
export interface RedPointParams {
  readonly param1?: unknown;
}

interface Checker {
  readonly checkFunc: (params: RedPointParams) => void;
  readonly checkTar: { readonly isValid: boolean };
}

/** The badges that depend on the level, the main task, the employees or the bag. */
const REFRESH_LIST = [
  RedpointID.RD_MainMenu,
  RedpointID.RD_Recharge,
  RedpointID.RD_BonusesCard,
  RedpointID.RD_Activity,
  RedpointID.RD_ShopUpgrade,
  RedpointID.RD_FlowerHouse,
  RedpointID.RD_UserInfo,
  RedpointID.RD_FlowerBook,
  RedpointID.RD_FlowerWish,
  RedpointID.RD_Employee,
  RedpointID.RD_Trade,
  RedpointID.RD_Guild,
  RedpointID.RD_MultipleTeam,
  RedpointID.RD_SevenDayTask,
  RedpointID.RD_Task,
  RedpointID.RD_GuildBlackMarket,
  RedpointID.RD_GrowPath,
  RedpointID.RD_Pve,
  RedpointID.RD_FlowerOrderProgress,
];

/** Holds the server's red-dot flags, with the result code of the reply that brought them. */
export class RP_DataParams {
  readonly param = { ...NO_RED_DOTS, code: 0 };
}

/** Knows which badges listen to which id, and keeps the server's red-dot flags. It caches no badge's state. */
export class RedPointManager extends ModuleManagerBase {
  private readonly data = new RP_DataParams();
  private readonly request = new RedRequest();
  /** The types whose lists have come since the last news. */
  private readonly fetched = new Set<number>();
  /** By badge id, then by handle. */
  private readonly checkers = new Map<number, Map<number, Checker>>();
  private lastHandle = 0;

  static get Instance(): RedPointManager {
    return RedPointManager.GetInstance();
  }

  get RedDotData(): RedDotFlags {
    return this.data.param;
  }

  override __start_async_cb_(): Promise<void> {
    return this.fetchFlags();
  }

  override __AfterStart__(): void {
    EventMgr.on(EventID.USER_LV_UPDATE, this.RefreshRedPoint, this);
    EventMgr.on(EventID.EMPLOYEE_INFO_UPDATE, this.RefreshRedPoint, this);
    EventMgr.on(EventID.MAIN_TASK_CHANGE, this.RefreshRedPoint, this);
    EventMgr.on(EventID.BAG_ITEMS_UPDATE, this.RefreshRedPoint, this);
    EventMgr.on(EventID.CAUGHT_UP, this.checkAll, this);
    WssManager.Instance.onMsg(Wss_NotifyType.T13_RedDot, this.onRedDotPush, this);
    // On a bad network the map may have been entered by now.
    this.RefreshRedPoint();
  }

  override __CatchUp__({ redDots }: StartUpData): void {
    this.fetched.clear();
    for (const [type, { flag }] of RED_DOT_RULES) {
      const value = redDots[flag] ?? this.RedDotData[flag];
      if (value !== this.RedDotData[flag]) this.setFlag(type, value);
    }
  }

  override __OnEnterMap__(): void {
    this.RefreshRedPoint();
  }

  /** Gives the handle for `off`, which stands for nothing when there is no callback or its target is gone. */
  On(redID: number, checkFunc: Checker['checkFunc'] | undefined | null, checkTar: Checker['checkTar']): number {
    const handle = ++this.lastHandle;
    if (!checkFunc || !checkTar.isValid) return handle;
    const checkers = this.checkers.get(redID) ?? new Map<number, Checker>();
    this.checkers.set(redID, checkers.set(handle, { checkFunc, checkTar }));
    return handle;
  }

  off(redID: number, handle: number): void {
    const checkers = this.checkers.get(redID);
    checkers?.delete(handle);
    if (checkers?.size === 0) this.checkers.delete(redID);
  }

  /** Checks the badges of these ids again, newest first. Tells whether there was any. */
  Emit_Redpoint(ids: number | readonly number[], param1?: unknown): boolean {
    const params = { param1 };
    return [ids].flat().filter((id) => this.emit(id, params)).length > 0;
  }

  RefreshRedPoint(): void {
    this.Emit_Redpoint(REFRESH_LIST);
  }

  private checkAll(): void {
    this.Emit_Redpoint([...this.checkers.keys()]);
  }

  /** Sets the flag of a red-dot type and checks its badges. An unknown type does nothing. */
  setFlag(type: number, value: number): void {
    const rule = RED_DOT_RULES.get(type);
    if (!rule) return;
    // An answer that is on its way knows nothing of a push or a claim.
    CallOrder.about(NetApi.Red_Init).noteChange();
    this.data.param[rule.flag] = value;
    this.Emit_Redpoint(rule.badges);
  }

  /** For a push: something has arrived. */
  announce(type: number): void {
    this.fetched.delete(type);
    this.setFlag(type, 1);
    EventMgr.emit(EventID.NEWS_ARRIVED, { Params1: type });
  }

  noteFetched(type: number): void {
    this.fetched.add(type);
  }

  /** Sets a flag by the list that the client holds. One that may lack news can't put the dot out: the server is asked. */
  async followList(type: number, isLit: boolean): Promise<void> {
    const flag = RED_DOT_RULES.get(type)?.flag;
    const isUnsure = !isLit && !this.fetched.has(type) && flag !== undefined && this.RedDotData[flag] === 1;
    // In any case it has the badges of single rows checked, which follow the list itself.
    this.setFlag(type, Number(isLit || isUnsure));
    if (!isUnsure) return;
    const flags = await this.request.askAnew();
    if (flags) this.setFlag(type, flags[flag] ?? 0);
  }

  /** Flags that the reply leaves out keep their values, as do all after a failure. */
  private async fetchFlags(): Promise<void> {
    Object.assign(this.data.param, await this.request.req_RedInitMsg());
  }

  private emit(id: number, params: RedPointParams): boolean {
    const checkers = this.checkers.get(id);
    if (!checkers) return false;
    let checked = false;
    for (const [handle, { checkFunc, checkTar }] of [...checkers].reverse()) {
      if (!checkTar.isValid) this.off(id, handle);
      if (!checkers.has(handle)) continue;
      checkFunc.call(checkTar, params);
      checked = true;
    }
    return checked;
  }

  private onRedDotPush({ msgData }: WssData<Wss_NotifyType.T13_RedDot>): void {
    const type = PUSHED_TYPES[msgData.redDotType] ?? msgData.redDotType;
    this.announce(type);
    if (type === RedDotType.shop) EventMgr.emit(EventID.SHOPUPGRADE_TASK_UPDATE);
  }
}
