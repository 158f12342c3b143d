import { Component, director, Node, platform, type Timer } from '@/engine';
import { makePersistent } from './NodeUtil';
import { TimerManager } from './TimerManager';

const ENDLESS = 0;

/** The scheduler of delayed and repeating callbacks, in frame time. Owners cancel their ids before they go away. */
export class CDHelper extends Component {
  private static loaded: CDHelper | undefined;
  private lastId = 0;
  private readonly jobs = new Map<number, Timer>();

  /** The loaded scheduler; one is added to the tree when there is none. */
  static get Instance(): CDHelper {
    if (CDHelper.loaded) return CDHelper.loaded;
    const created = new Node().addComponent(CDHelper);
    director.addPersistentRoot(created.node);
    return created;
  }

  override onLoad(): void {
    if (CDHelper.loaded) platform().console.log('已经拥有一个CDHelper请注意！');
    CDHelper.loaded = this;
    makePersistent(this.node, 'CDHelper');
  }

  override onDestroy(): void {
    if (CDHelper.loaded === this) CDHelper.loaded = undefined;
  }

  Once(callback: () => void, target?: object | null, delay?: number): number;
  Once<P>(callback: (param: P) => void, target: object | null | undefined, delay: number, param: P): number;
  Once(callback: (param: unknown) => void, target?: object | null, delay = 1, param?: unknown): number {
    return this.Loop(() => callback.call(target, param), target, 1, delay);
  }

  /** The delay is fixed now: a later correction of the server clock does not move it. */
  OnceAt(callback: () => void, target?: object | null, serverTime?: number): number;
  OnceAt<P>(callback: (param: P) => void, target: object | null | undefined, serverTime: number, param: P): number;
  OnceAt(callback: (param: unknown) => void, target?: object | null, serverTime = 0, param?: unknown): number {
    return this.Once(callback, target, Math.max(0, serverTime - TimerManager.Instance.getServerTime()), param);
  }

  /**
   * A count of 0 loops until `off`, and the callback gets 1, 2, 3 …; otherwise it gets the number of calls still to
   * come. The first call comes after `delay`, or after one interval when there is none.
   */
  Loop(callback: (count: number) => void, target?: object | null, count = ENDLESS, interval = 1, delay = 0): number {
    const id = ++this.lastId;
    let calls = 0;
    const tick = () => {
      calls++;
      if (count !== ENDLESS && calls >= count) this.off(id);
      callback.call(target, count === ENDLESS ? calls : count - calls);
    };
    this.jobs.set(id, this.every(interval, tick, { delay: delay || interval }));
    return id;
  }

  off(id: number | null | undefined): void {
    if (!id) return;
    this.jobs.get(id)?.cancel();
    this.jobs.delete(id);
  }

  offAll(): void {
    for (const id of this.jobs.keys()) this.off(id);
  }
}
