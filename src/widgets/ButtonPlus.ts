/*
 * Adds timed behaviour to the engine's button. Touches arrive through guarded listeners, a timer
 * started on touch-down may turn the press into a long press, and lifting the finger then gives
 * either a click or the end of that long press. `longPressFlag` decides between the two, while
 * `continuous` suppresses clicks that follow too soon. Disabling the button stops both timers and
 * removes the dragged copy.
 */
import { MS_PER_SECOND } from '@/base/time';
import { Button, type Node, platform, Signal, type TimeoutId, type TouchEvent, type TouchPhase } from '@/engine';

export interface ButtonPlusOptions {
  /** Ignores further clicks for `continuousTime` seconds after one; on by default. */
  readonly openContinuous?: boolean;
  readonly continuousTime?: number;
  readonly openLongPress?: boolean;
  readonly longPressTime?: number;
  /** Reports the finger's moves during a long press, and lets a copy of the button follow them. */
  readonly openMove?: boolean;
  readonly moveParent?: Node;
  /** Builds that copy. */
  readonly createCopy?: () => Node;
}

type TouchHandler = (event: TouchEvent) => void;

const COPY_OFFSET = { x: -10, y: 10 };

/** A button with a debounce, a long press, and dragging after a long press. It keeps its touches to itself. */
export class ButtonPlus extends Button {
  readonly click = new Signal<[event: TouchEvent]>();
  readonly longclickStart = new Signal<[event: TouchEvent, button: ButtonPlus]>();
  readonly longclickEnd = new Signal<[event: TouchEvent]>();
  readonly move = new Signal<[event: TouchEvent]>();
  private moveParent: Node | undefined;
  private moveNode: Node | undefined;
  /** Blocked by the debounce. */
  private continuous = false;
  private longPressFlag = false;
  private continuousTimer: TimeoutId | undefined;
  private longPressTimer: TimeoutId | undefined;

  constructor(
    node: Node,
    private readonly options: ButtonPlusOptions = {},
  ) {
    super(node);
    this.moveParent = options.moveParent;
    this.handle('start', (event) => this.onTouchStart(event));
    this.handle('move', (event) => this.onTouchMove(event));
    this.handle('end', (event) => this.onTouchEnd(event));
    // Registered without the guard in `handle`, so a cancelled touch ends the long press even if
    // the button has stopped being interactable meanwhile.
    this.addCleanup(node.onTouch('cancel', (event) => this.endLongPress(event)));
  }

  addClick(handler: TouchHandler, target?: object): void {
    replaceListener(this.click, handler.bind(target));
  }

  addLongClick(onStart: (event: TouchEvent, button: ButtonPlus) => void, onEnd: TouchHandler, target?: object): void {
    replaceListener(this.longclickStart, onStart.bind(target));
    replaceListener(this.longclickEnd, onEnd.bind(target));
  }

  addMoveClick(handler: TouchHandler, target?: object): void {
    replaceListener(this.move, handler.bind(target));
  }

  setMoveParent(parent: Node): void {
    this.moveParent = parent;
  }

  override onEnable(): void {
    // `onDisable` stops the timer that would have lifted the block, so without this the button
    // could stay blocked after it is enabled again.
    this.continuous = false;
  }

  override onDisable(): void {
    super.onDisable();
    platform().clock.clearTimeout(this.continuousTimer);
    platform().clock.clearTimeout(this.longPressTimer);
    // Not `endLongPress`: disabling drops the copy without emitting `longclickEnd`.
    this.dropLongPress();
  }

  /** Whether a lifted finger clicks is decided in `onTouchEnd`. */
  protected override release(): void {
    // While the button is interactable, `pressed` is left set, because `onTouchEnd` still has to
    // read it.
    if (!this.interactable) this.setPressed(false);
  }

  private handle(phase: TouchPhase, handler: TouchHandler): void {
    const listener: TouchHandler = (event) => {
      if (!this.interactable || !this.isRunning) return;
      handler(event);
      event.stopImmediatePropagation();
    };
    this.addCleanup(this.node.onTouch(phase, listener));
  }

  private onTouchStart(event: TouchEvent): void {
    const { openLongPress, longPressTime = 1 } = this.options;
    if (!openLongPress || this.longPressFlag) return;
    const { clock } = platform();
    clock.clearTimeout(this.longPressTimer);
    // A finger lifted early leaves this timer running; `beginLongPress` then finds `pressed` false
    // and does nothing.
    this.longPressTimer = clock.setTimeout(() => this.beginLongPress(event), longPressTime * MS_PER_SECOND);
  }

  private onTouchMove(event: TouchEvent): void {
    if (!this.longPressFlag || !this.options.openMove) return;
    this.move.emit(event);
    if (this.moveNode?.parent) this.moveNode.position = this.moveNode.parent.screenToLocal(event.location);
  }

  private onTouchEnd(event: TouchEvent): void {
    // Must be read first: the next two calls reset `pressed` and `longPressFlag`, and after them
    // no touch would count as a click.
    const clicks = this.pressed && !this.longPressFlag && !this.continuous;
    this.setPressed(false);
    this.endLongPress(event);
    if (!clicks) return;
    // The block is in place before the handlers run. With the default of 1 second, a release 0.5
    // seconds after a click is swallowed.
    this.startDebounce();
    this.clicked.emit();
    this.click.emit(event);
  }

  private startDebounce(): void {
    const { openContinuous = true, continuousTime = 1 } = this.options;
    if (!openContinuous) return;
    this.continuous = true;
    this.continuousTimer = platform().clock.setTimeout(() => {
      this.continuous = false;
    }, continuousTime * MS_PER_SECOND);
  }

  private beginLongPress(event: TouchEvent): void {
    if (!this.pressed) return;
    // Emitted before `moveParent` is read, so a handler can still call `setMoveParent` for this
    // very press.
    this.longclickStart.emit(event, this);
    this.longPressFlag = true;
    const { openMove, createCopy } = this.options;
    if (!openMove || !this.moveParent || !createCopy) return;
    this.moveNode = createCopy();
    this.moveParent.addChild(this.moveNode);
    // Set after `addChild`, since a world position is resolved against the parent. A button at
    // (100, 50) puts its copy at (90, 60) until the first move.
    this.moveNode.worldPosition = this.node.worldPosition.plus(COPY_OFFSET);
  }

  private endLongPress(event: TouchEvent): void {
    if (!this.longPressFlag) return;
    this.dropLongPress();
    this.longclickEnd.emit(event);
  }

  private dropLongPress(): void {
    this.longPressFlag = false;
    this.moveNode?.destroy();
    this.moveNode = undefined;
  }
}

/**
 * Clearing drops every listener on the signal, including those added directly with `on`, so a
 * second `addClick` replaces the first.
 */
function replaceListener<Args extends unknown[]>(signal: Signal<Args>, listener: (...args: Args) => void): void {
  signal.clear();
  signal.on(listener);
}
