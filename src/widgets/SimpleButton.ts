import { AudioCtrl } from '@/base/AudioCtrl';
import { Button, type ButtonOptions, Component, Label, type Node, platform, type TouchEvent } from '@/engine';

/** Seconds that a press must last to be a long press. */
export const LONGPRESSTIME = 0.5;
/** The length of a finger's path, in design units, that cancels a press. */
export const MOVE_DISTANCE_CANCEL = 50;

export interface SimpleButtonParts extends ButtonOptions {
  /** The caption; by default the first label below the node. */
  readonly btnLabel?: Label;
}

/**
 * The game's one button: a click is a touch that starts and ends on it without wandering, and it plays the click sound.
 * `Data` is what its handlers receive. Touches bubble on, so a button inside another clicks both: make them siblings,
 * or set `PropagationStopped` on the inner one.
 */
export class SimpleButton<
  Data = unknown,
  Parts extends SimpleButtonParts = SimpleButtonParts,
> extends Component<Parts> {
  readonly btn = this.node.getComponent(Button) ?? this.node.addComponent(Button, this.parts);
  readonly btnLabel = this.parts.btnLabel ?? this.node.findComponent(Label);
  /** Keeps the touches that this button handles from its ancestors. */
  PropagationStopped = false;
  /** Also offers its touches to what lies beneath, and mutes the click. */
  PreventSwallow = false;
  data: Data | null = null;

  protected clickFunc: ButtonHandler<Data> | undefined;
  protected tar: object | undefined;
  private longTouchFunc: ButtonHandler<Data> | undefined;
  private isTouchDown = false;
  private pressTime = 0;
  private pressedAt = 0;
  private touchMoveDistance = 0;

  constructor(node: Node, parts: Parts) {
    super(node, parts);
    this.addCleanup(node.onTouch('start', (event) => this.onTouchStart(event)));
    this.addCleanup(node.onTouch('move', (event) => this.onTouchMove(event)));
    this.addCleanup(node.onTouch('end', (event) => this.onTouchEnd(event)));
    this.addCleanup(node.onTouch('cancel', () => this.dropPress()));
  }

  /** The handler runs on the target, which also serves the long press. */
  RegisterClickFunction(handler: ButtonHandler<Data>, target: object | undefined): void {
    this.clickFunc = handler;
    this.tar = target;
  }

  RegisterLongTouchFunction(handler: ButtonHandler<Data>, target: object | undefined): void {
    this.longTouchFunc = handler;
    this.tar = target;
  }

  SetData(value: Data): void {
    this.data = value;
  }

  SetLabal(text: string): void {
    if (this.btnLabel) this.btnLabel.text = text;
  }

  SetEnable(enabled: boolean): void {
    this.btn.interactable = enabled;
  }

  /** Greys the face and the caption. A grey button that is still enabled clicks as usual. */
  SetGray(gray: boolean): void {
    const { drawable } = this.node;
    if (!drawable) return;
    drawable.grayscale = gray;
    if (this.btnLabel) this.btnLabel.grayscale = gray;
  }

  SetEnableWithGray(enabled: boolean): void {
    this.SetEnable(enabled);
    this.SetGray(!enabled);
  }

  override update(dt: number): void {
    if (!this.isTouchDown || !this.longTouchFunc) return;
    // A slow frame may have begun long before the finger came down.
    this.pressTime = Math.min(this.pressTime + dt, (platform().clock.elapsed() - this.pressedAt) / 1000);
    if (this.pressTime <= LONGPRESSTIME) return;
    this.dropPress();
    if (this.btn.interactable && this.tar) this.longTouchFunc.call(this.tar, this.data);
  }

  protected doClickHandler(): void {
    if (this.tar) this.clickFunc?.call(this.tar, this.data);
  }

  private onTouchStart(event: TouchEvent): void {
    this.isTouchDown = true;
    this.pressedAt = platform().clock.elapsed();
    this.pressTime = 0;
    this.touchMoveDistance = 0;
    this.writeFlags(event);
  }

  private onTouchMove(event: TouchEvent): void {
    if (!this.isTouchDown) return;
    this.touchMoveDistance += event.delta.length;
    if (this.touchMoveDistance >= MOVE_DISTANCE_CANCEL) this.dropPress();
  }

  private onTouchEnd(event: TouchEvent): void {
    const clicked = this.isTouchDown && this.btn.interactable;
    this.dropPress();
    if (!clicked) return;
    this.doClickHandler();
    if (!this.PreventSwallow) AudioCtrl.playSfx('click');
    this.writeFlags(event);
  }

  private dropPress(): void {
    this.isTouchDown = false;
    this.pressTime = 0;
  }

  private writeFlags(event: TouchEvent): void {
    event.propagationStopped = this.PropagationStopped;
    event.passThrough = this.PreventSwallow;
  }
}

/** Receives the button's data: null until `SetData` was called. */
export type ButtonHandler<Data> = { handle(data: Data | null): unknown }['handle'];

/** The same contract under the name that the recharge button derives from. */
export class SimpleTouch<Data = unknown, Parts extends SimpleButtonParts = SimpleButtonParts> extends SimpleButton<
  Data,
  Parts
> {}
