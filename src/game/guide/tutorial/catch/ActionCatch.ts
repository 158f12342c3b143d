import { GameLogic } from '@/core/GameLogic';
import { Component, type Node, type TouchEvent, type Unsubscribe } from '@/engine';
import { ActionCtrl } from '../../ActionCtrl';
import { touchedThrough } from '../onScreen';
import { CatchRoot } from './catchIds';

const CAPTURE = { capture: true };

/**
 * Sees every touch in its node's tree before the touched node does. Its strict filter serves the tutorial and lets
 * only the catch node through; its weak watch serves the soft hint and never stops a touch.
 */
export abstract class ActionCatch extends Component {
  catchType = CatchRoot.None;
  private filter: Unsubscribe[] = [];
  private watch: Unsubscribe | undefined;

  get isCatched(): boolean {
    return this.filter.length > 0;
  }

  get isWeakCatchd(): boolean {
    return this.watch !== undefined;
  }

  OnCatch(catchType: CatchRoot): void {
    this.catchType = catchType;
    if (this.isCatched) return;
    const isOn = () => ActionCtrl.Instance.isCatchEnabled;
    this.filter = [
      this.node.onTouch('start', (event) => isOn() && this.checkStart(event), CAPTURE),
      this.node.onTouch('end', (event) => isOn() && this.checkEnd(event), CAPTURE),
    ];
  }

  OffCatch(): void {
    for (const unsubscribe of this.filter.splice(0)) unsubscribe();
  }

  /** On the map a stray touch cancels the hint; in the views any touch hides its ring. */
  OnWeakCatch(type: CatchRoot): void {
    this.watch ??= this.node.onTouch('start', type === CatchRoot.Map ? cancelStrayHint : hideHint, CAPTURE);
  }

  OffWeakCatch(): void {
    this.watch?.();
    this.watch = undefined;
  }

  isCatchSuccess(node: Node): boolean {
    return touchedThrough(node).some(({ id }) => GameLogic.Modules.Guide.checkCatch(id));
  }

  isPassCatch(node: Node): boolean {
    return GameLogic.Modules.Guide.IsPassCatch(node.id);
  }

  /** Judges the end of a touch. */
  protected abstract checkActionCatch(event: TouchEvent): void;

  protected admit(event: TouchEvent, isAllowed: boolean): void {
    event.passThrough = isAllowed;
    if (!isAllowed) event.stopImmediatePropagation();
  }

  private checkStart(event: TouchEvent): void {
    this.admit(event, this.isCatchSuccess(event.target) || this.isPassCatch(event.target));
  }

  private checkEnd(event: TouchEvent): void {
    if (this.isCatchSuccess(event.target)) GameLogic.Modules.Guide.currentGuideInfo?.noteTap();
    this.checkActionCatch(event);
  }
}

function cancelStrayHint({ target }: TouchEvent): void {
  const { WeakGuide } = GameLogic.Modules;
  if (WeakGuide.isPassWeakCatch(target)) return;
  WeakGuide.cancel();
  WeakGuide.CheckMainTask_WeakGuide();
}

function hideHint(event: TouchEvent): void {
  GameLogic.Modules.WeakGuide.hide();
  event.passThrough = true;
}
