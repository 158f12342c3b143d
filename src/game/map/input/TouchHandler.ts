import { Component, type Node, type TouchEvent, type TouchListener } from '@/engine';
import { GameCtrl } from '@/launcher/GameCtrl';

type Handler = TouchListener | undefined;

interface Entry {
  readonly start: Handler;
  readonly move: Handler;
  readonly end: Handler;
  readonly targerArg: object;
}

/** Passes the touches of one node on to any number of handlers, while the game runs. */
export class TouchHandler extends Component {
  /** The instance that loaded last. */
  static Ins: TouchHandler | undefined;

  /** Replaced, never edited, so that a dispatch finishes over the entries it began with. */
  private entries: readonly Entry[] = [];
  /** Shared by all fingers: the first to lift ends the moves of the others. */
  private _istouchdown = false;

  get isgameRuning(): boolean {
    return GameCtrl.Instance.IsGameRuning;
  }

  override onLoad(): void {
    TouchHandler.Ins = this;
  }

  RegisterTouchHandler(listener: Node): void {
    this.addCleanup(listener.onTouch('start', (event) => this.onStart(event)));
    this.addCleanup(listener.onTouch('move', (event) => this.onMove(event)));
    this.addCleanup(listener.onTouch('end', (event) => this.onEnd(event)));
  }

  On(start: Handler, move: Handler, end: Handler, targerArg: object): void {
    this.entries = [...this.entries, { start, move, end, targerArg }];
  }

  Off(target: object): void {
    if (this.node.isValid) this.entries = this.entries.filter((entry) => entry.targerArg !== target);
  }

  private onStart(event: TouchEvent): void {
    if (!this.isgameRuning || this.entries.length === 0) return;
    this.dispatch('start', event);
    this._istouchdown = true;
  }

  private onMove(event: TouchEvent): void {
    if (this._istouchdown) this.dispatch('move', event);
  }

  private onEnd(event: TouchEvent): void {
    if (!this.isgameRuning) return;
    this.dispatch('end', event);
    this._istouchdown = false;
  }

  private dispatch(phase: 'start' | 'move' | 'end', event: TouchEvent): void {
    for (const entry of this.entries) entry[phase]?.call(entry.targerArg, event);
  }
}
