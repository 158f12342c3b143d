import { type AnyComponent, platform } from '@/engine';
import { type EventArgs, EventID, type EventListener, type EventPayload } from './EventID';
import { Singleton } from './Singleton';
import { MS_PER_SECOND } from './time';

interface Listener {
  readonly target: object | undefined;
  readonly callback: (payload: never) => unknown;
  readonly once: boolean;
  removed: boolean;
}

/**
 * The game's one publish and subscribe bus. A listener is the pair of callback and target; the newest is called first.
 * The bus catches nothing: what a listener throws reaches whoever posted the event.
 */
export class EventMgr extends Singleton {
  /** A list is replaced, never edited, so an emission can walk it while listeners come and go. */
  private readonly lists = new Map<EventID, readonly Listener[]>();

  static get Instance(): EventMgr {
    return EventMgr.GetInstance();
  }

  static on<Id extends EventID>(id: Id, callback: EventListener<Id>, target?: object): void {
    EventMgr.Instance.on(id, callback, target);
  }

  static off<Id extends EventID>(id: Id, callback?: EventListener<Id>, target?: object): void {
    EventMgr.Instance.off(id, callback, target);
  }

  static emit<Id extends EventID>(id: Id, ...payload: EventArgs<Id>): boolean {
    return EventMgr.Instance.emit(id, ...payload);
  }

  static dispatch<Id extends EventID>(id: Id, ...payload: EventArgs<Id>): void {
    EventMgr.Instance.emit(id, ...payload);
  }

  get listenerCount(): number {
    return [...this.lists.values()].flat().length;
  }

  on<Id extends EventID>(id: Id, callback: EventListener<Id>, target?: object): void {
    this.add(id, { target, callback, once: false, removed: false });
  }

  onOnce<Id extends EventID>(id: Id, callback: EventListener<Id>, target?: object): void {
    this.add(id, { target, callback, once: true, removed: false });
  }

  /** Without both a callback and a target, this drops every listener of the id, whoever registered it. */
  off<Id extends EventID>(id: Id, callback?: EventListener<Id>, target?: object): void {
    if (callback && target) this.remove(id, (listener) => listener.callback === callback && listener.target === target);
    else this.lists.delete(id);
  }

  offTarget(target: object): void {
    for (const id of this.lists.keys()) this.remove(id, (listener) => listener.target === target);
  }

  /** Tells whether anybody listened. */
  emit<Id extends EventID>(id: Id, ...payload: EventArgs<Id>): boolean {
    const list = this.lists.get(id);
    if (!list) return false;
    let heard = false;
    for (const listener of list) {
      if (listener.removed) continue;
      Reflect.apply(listener.callback, listener.target, payload);
      heard = true;
      if (listener.once) this.remove(id, (other) => other === listener);
    }
    return heard;
  }

  /** Posts after a delay in real time; it cannot be called off. */
  emitDelay<Id extends EventID>(seconds: number, id: Id, ...payload: EventArgs<Id>): void {
    platform().clock.setTimeout(() => this.emit(id, ...payload), seconds * MS_PER_SECOND);
  }

  /** Settles at the next emission of the id. */
  wait<Id extends EventID>(id: Id): Promise<[EventPayload<Id>]> {
    return new Promise((resolve) => this.onOnce(id, (payload) => resolve([payload]), this));
  }

  sleep(seconds: number): Promise<void> {
    return new Promise((resolve) => platform().clock.setTimeout(resolve, seconds * MS_PER_SECOND));
  }

  clear(): void {
    this.lists.clear();
  }

  private add(id: EventID, listener: Listener): void {
    const list = this.lists.get(id) ?? [];
    if (list.some((other) => other.callback === listener.callback && other.target === listener.target)) return;
    this.lists.set(id, [listener, ...list]);
  }

  private remove(id: EventID, matches: (listener: Listener) => boolean): void {
    const list = this.lists.get(id);
    if (!list?.some(matches)) return;
    for (const listener of list) listener.removed = matches(listener);
    this.lists.set(
      id,
      list.filter((listener) => !listener.removed),
    );
  }
}

/** Listens for as long as the component lives. The callback is called on the component. */
export function listen<Id extends EventID>(owner: AnyComponent, id: Id, callback: EventListener<Id>): void {
  // Destruction takes effect at the end of the frame; a doomed component must not hear what comes before that.
  const relay: EventListener<Id> = (payload) => owner.isValid && callback.call(owner, payload);
  EventMgr.on(id, relay, owner);
  owner.addCleanup(() => EventMgr.off(id, relay, owner));
}

/**
 * For who shows an answer of the server: runs `reload` when the client has caught up, and when a push has told of
 * something new by one of these red dots.
 */
export function reloadOnNews(owner: AnyComponent, reload: () => unknown, ...redDots: readonly number[]): void {
  listen(owner, EventID.CAUGHT_UP, reload);
  listen(owner, EventID.NEWS_ARRIVED, ({ Params1 }) => redDots.includes(Params1) && reload.call(owner));
}
