/*
 * Runs one slot of the order board: it picks the face that fits the order, fills it, and passes
 * clicks to the handlers registered by the board. `SetOrderData` stores the order and redraws
 * everything, a finished countdown redraws the same order, and a change in the bag redraws only
 * the needs. The rewards last drawn are remembered with their cells and go along with each
 * delivery, so that the board can let them fly from the right place.
 */
import { EventID } from '@/base/EventID';
import { listen } from '@/base/EventMgr';
import { wlan } from '@/base/functions';
import { localize } from '@/base/localization';
import { GameLogic } from '@/core/GameLogic';
import { Component, type Label, type Node, type Sprite } from '@/engine';
import type { Prop_TotalItem } from '@/game/items/Prop_TotalItem';
import type { PropCount_Model } from '@/game/items/PropCount_Model';
import { PropUtil } from '@/game/items/PropUtil';
import type { RewardRow } from '@/game/items/RewardRow';
import { ZqCore } from '@/launcher/ZqCore';
import type { CountdownLabel } from '@/widgets/CountdownLabel';
import type { SimpleButton } from '@/widgets/SimpleButton';
import { showEach } from '@/widgets/showEach';
import { countThrough } from '../countThrough';
import { customerName, showCustomerHead } from '../customerLooks';
import type { OrderData } from '../FlowerOrderModel';
import { AdStatus } from '../shopApi';

export interface OrderSlotParts {
  readonly head: Sprite;
  readonly npcName: Label;
  /**
   * `open` is for an order that can be delivered; `other` serves both the wait and the advert.
   */
  readonly bgs: readonly [open: Node, other: Node];
  readonly views: readonly [order: Node, waiting: Node, advert: Node];
  readonly needContent: RewardRow;
  /** The reward cells of the order face, and of the advert's face. */
  readonly rewards1: readonly Prop_TotalItem[];
  readonly rewards2: readonly Prop_TotalItem[];
  readonly commitBtn: SimpleButton;
  readonly refreshBtn1: SimpleButton;
  readonly seeAdBtn: SimpleButton;
  readonly cdProgressLabel: CountdownLabel;
}

/** The rewards that a slot shows, each with the cell that it flies from. */
export type FlyList = readonly { readonly item: PropCount_Model; readonly node: Node }[];

interface Handlers {
  submit(order: OrderData, rewards: FlyList): void;
  refresh(position: number): void;
  ad(position: number, status: AdStatus, rewards: FlyList): void;
}

/** One slot of the order board: an order, an advert's order, or the wait for the next one. */
export class FlowerOrder_Item extends Component<OrderSlotParts> {
  /**
   * Public because the board marks this button for the tutorial.
   */
  readonly commitBtn = this.parts.commitBtn;
  /**
   * Undefined until the first `SetOrderData`; clicks before that do nothing.
   */
  private _data: OrderData | undefined;
  /**
   * Replaced as a whole on each draw and never changed in place, so a list already handed to a
   * pending delivery keeps its content.
   */
  private _flyInfos: FlyList = [];
  private handlers: Handlers | undefined;

  override onLoad(): void {
    const { commitBtn, refreshBtn1, seeAdBtn } = this.parts;
    // The handlers are looked up at the click, so it does not matter whether they are registered
    // before or after this runs.
    commitBtn.RegisterClickFunction(this.onCommit, this);
    refreshBtn1.RegisterClickFunction(() => this._data && this.handlers?.refresh(this._data.position), this);
    seeAdBtn.RegisterClickFunction(this.onAdvert, this);
    listen(this, EventID.BAG_ITEMS_UPDATE, this.showNeeds);
  }

  RegisterCallBack(submit: Handlers['submit'], refresh: Handlers['refresh'], ad: Handlers['ad'], target: object): void {
    this.handlers = { submit: submit.bind(target), refresh: refresh.bind(target), ad: ad.bind(target) };
  }

  SetOrderData(order: OrderData): void {
    this._data = order;
    this.refreshView(order);
  }

  private refreshView(order: OrderData): void {
    const { head, npcName, bgs, views, seeAdBtn, rewards1, rewards2, cdProgressLabel } = this.parts;
    // The moment of the cooldown itself still counts as waiting: with a cooldown of 100 the slot
    // waits at 100 and opens at 101.
    const isWaiting = order.cooldown >= ZqCore.now;
    const isOpen = !isWaiting && !order.isAD;
    npcName.text = customerName(order.npcId);
    showCustomerHead(head, order.npcId);
    bgs[0].active = isOpen;
    bgs[1].active = !isOpen;
    // Exactly one face is on. Waiting wins over the advert, so an advert's order that is still
    // cooling down shows the countdown.
    views[0].active = isOpen;
    views[1].active = isWaiting;
    views[2].active = !isWaiting && order.isAD;
    if (isWaiting) this.countDown(order);
    else cdProgressLabel.stop();
    seeAdBtn.SetLabal(localize(order.status === AdStatus.Watched ? '领取' : '观看'));
    this.showNeeds();
    // The cells follow `isAD` alone, so during a wait the rewards are filled into a face that is
    // still hidden.
    this.showRewards(order.isAD ? rewards2 : rewards1, order.reward);
  }

  private countDown(order: OrderData): void {
    countThrough(this.parts.cdProgressLabel, order.cooldown, {
      format: (seconds) => wlan(localize('{0}S后刷新'), seconds),
      // Goes through the whole choice of faces again. Should the clock still equal the cooldown,
      // the slot stays in waiting and a new countdown starts.
      onEnd: () => this.refreshView(order),
    });
  }

  private showNeeds(): void {
    // The bag may change before the slot has an order; the empty list covers that.
    this.parts.needContent.show(this._data?.cost ?? []);
  }

  private showRewards(cells: readonly Prop_TotalItem[], rewards: readonly PropCount_Model[]): void {
    const shown: FlyList[number][] = [];
    showEach(cells, rewards, (cell, item) => {
      cell.SetPropCount_model(item);
      // Recorded in the same step that fills the cell, so each item stays paired with the node
      // that shows it.
      shown.push({ item, node: cell.node });
    });
    this._flyInfos = shown;
  }

  private onCommit(): void {
    if (!this._data) return;
    // Taken from the order at the click. Anything lacking leads to a tip, and the board's handler
    // is not called.
    const { lacking } = this._data;
    if (lacking) PropUtil.ShowPropTip(lacking);
    else this.handlers?.submit(this._data, this._flyInfos);
  }

  private onAdvert(): void {
    const { AD, FlowerOrder } = GameLogic.Modules;
    // Reads the order, status and rewards when it runs, which may be after an advert, and not as
    // they were at the click.
    const report = () => this._data && this.handlers?.ad(this._data.position, this._data.status, this._flyInfos);
    const counter = AD.GetADFlowerOrder();
    // A watched advert is not played again; the click goes straight to the reward. With neither a
    // watched advert nor a counter, nothing happens.
    if (this._data && FlowerOrder.isAdvertWatched(this._data)) report();
    else if (counter) AD.WatchAD(counter.id, report);
  }
}
