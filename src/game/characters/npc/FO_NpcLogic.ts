import { EventID } from '@/base/EventID';
import { EventMgr } from '@/base/EventMgr';
import { CJTable } from '@/config/CJTable';
import { GameLogic } from '@/core/GameLogic';
import type { OrderInfo } from '@/game/shop/CustomerOrder';
import { ZqCore } from '@/launcher/ZqCore';
import { FaceDir } from '../roles/RolePropertys';
import { RoleRoster } from '../roles/RoleRoster';
import { Entertype, FO_NpcRole, type StandInfo } from './FO_NpcRole';

/** In the order in which they are taken. */
const WAITING_SPOTS: readonly StandInfo[] = [
  { point: { x: 61, y: 30 }, facing: FaceDir.Right },
  { point: { x: 57, y: 30 }, facing: FaceDir.Right },
  { point: { x: 62, y: 33 }, facing: FaceDir.Left },
];

const NOWHERE = { x: 49, y: 23 };

function isWaiting({ flowerArtId, refreshTime }: OrderInfo): boolean {
  return flowerArtId > 0 && refreshTime <= ZqCore.now;
}

/** Keeps a customer in the shop for each open order. One exists for each entry into the own home. */
export class FO_NpcLogic extends RoleRoster<FO_NpcRole> {
  /** The orders whose customer has walked in during this run; after a change of map they are simply there. */
  private static readonly _orderIdSet = new Set<number>();
  /** The spots that are taken, by order id. */
  private readonly _standList = new Map<number, StandInfo>();

  constructor() {
    super(NOWHERE);
  }

  __SecondLoop__(): void {
    const orders = GameLogic.Modules.CustomerOrder.OrderList.filter(isWaiting);
    this.checkFoQuit(orders);
    this.checkCreateFONpc(orders);
    for (const customer of this.all) customer.checkAction();
  }

  GetFo(orderId: number): FO_NpcRole | undefined {
    return this.get(orderId);
  }

  RemoveFo({ id }: OrderInfo): void {
    this.remove(id);
    this._standList.delete(id);
  }

  /** A reply replaces the order records, so a customer finds theirs anew each time. */
  private checkFoQuit(orders: readonly OrderInfo[]): void {
    for (const customer of this.all) {
      const order = orders.find(({ id, npcId }) => id === customer.foid && npcId === customer.orderinfo.npcId);
      if (order) {
        customer.orderinfo = order;
      } else {
        this._standList.delete(customer.foid);
        customer.checkQuit();
      }
    }
  }

  /** Only one customer walks in each second. An order that finds no free spot waits for one. */
  private checkCreateFONpc(orders: readonly OrderInfo[]): void {
    const created: FO_NpcRole[] = [];
    for (const order of orders.filter(({ id }) => !this.get(id))) {
      const profile = CJTable.Instance.Config_customer_profile_map.get(order.npcId);
      const spot = WAITING_SPOTS.find((each) => ![...this._standList.values()].includes(each));
      if (!profile || !spot) continue;
      const enterType = FO_NpcLogic._orderIdSet.has(order.id) ? Entertype.Stand : Entertype.WalkEnter;
      FO_NpcLogic._orderIdSet.add(order.id);
      this._standList.set(order.id, spot);
      created.push(this.add(order.id, new FO_NpcRole({ order, profile, enterType, spot })));
      if (enterType === Entertype.WalkEnter) break;
    }
    if (created.length > 0) EventMgr.emit(EventID.FONPC_ROLE_INIT_CREATE, { Params1: created });
  }
}
