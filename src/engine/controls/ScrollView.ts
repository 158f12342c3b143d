import { type Tween, tween } from '../animation/Tween';
import type { TouchEvent } from '../input/TouchEvent';
import { clamp, type Point, type Size } from '../math/Vec2';
import { platform, type Unsubscribe, type WheelSample } from '../platform/Platform';
import { Component } from '../scene/Component';
import { director } from '../scene/Director';
import { Mask } from '../scene/Mask';
import { Node } from '../scene/Node';
import { type Animator, scheduler } from '../scene/Scheduler';
import { Signal } from '../scene/Signal';

export type ScrollDirection = 'vertical' | 'horizontal';

export interface ScrollViewOptions {
  /** Vertical by default. */
  readonly direction?: ScrollDirection;
}

/** How far a finger may stray and still be a tap. */
export const DRAG_THRESHOLD = 14;
/** Beyond an edge the content follows only this share of the finger's way. */
const EDGE_GIVE = 0.4;
/** The speed of a fling is the finger's speed over this last stretch. */
const FLING_WINDOW_MS = 100;
// Speeds are in units a second, decays in e-foldings a second.
const TOP_SPEED = 6000;
const REST_SPEED = 12;
/** A press on content that glides faster than this catches it, and taps nothing. */
const CATCH_SPEED = 150;
const GLIDE_DECAY = 3;
const EDGE_DECAY = 30;
const SPRING_DECAY = 14;
const REST_DISTANCE = 0.5;
const WHEEL_SECONDS = 0.15;

interface Drag {
  readonly touchId: number;
  trail: { readonly at: number; readonly offset: number }[];
}

/**
 * Makes its node a window onto `content`, with inertia and elastic edges. Fill the content and give it its length,
 * by hand or with a layout; across the scroll direction it gets the window's size. Its origin is the middle of its
 * leading edge: the top, or the left.
 */
export class ScrollView extends Component<ScrollViewOptions> {
  readonly content = new Node('content');
  readonly direction: ScrollDirection;
  /** A drag or a timed scroll has set the content moving. */
  readonly scrollBegan = new Signal();
  /** The offset has changed, for whatever reason. */
  readonly scrolled = new Signal<[offset: number]>();
  /** The content has come to rest after `scrollBegan`. */
  readonly scrollEnded = new Signal();

  private position = 0;
  private velocity = 0;
  private moving = false;
  private isLocked = false;
  private touchSubscriptions: readonly Unsubscribe[] = [];
  private drag: Drag | undefined;
  private timedScroll: Tween<ScrollView> | undefined;
  /** Where the wheel is taking the content, so that quick turns add up. */
  private wheelGoal: number | undefined;
  private readonly glide: Animator = { advance: (dt) => this.advanceGlide(dt) };

  constructor(node: Node, options: ScrollViewOptions = {}) {
    super(node, options);
    this.direction = options.direction ?? 'vertical';
    if (this.isVertical) this.content.setAnchor(0.5, 1);
    else this.content.setAnchor(0, 0.5);
    if (!node.getComponent(Mask)) node.addComponent(Mask);
    node.addChild(this.content, 0);
    this.fitContent();

    const subscriptions = [
      node.resized.on(() => this.fitContent()),
      this.content.resized.on(() => this.keepInRange()),
      director.wheel.listen(node, (sample) => this.onWheel(sample)),
      () => this.stopListening(),
    ];
    for (const unsubscribe of subscriptions) this.addCleanup(unsubscribe);
    this.listenToTouches();
  }

  get isMoving(): boolean {
    return this.moving;
  }

  get isVertical(): boolean {
    return this.direction === 'vertical';
  }

  /** The window's size in the scroll direction. */
  get viewLength(): number {
    return this.lengthOf(this.node);
  }

  get contentLength(): number {
    return this.lengthOf(this.content);
  }

  get maxOffset(): number {
    return Math.max(0, this.contentLength - this.viewLength);
  }

  /** How much content lies before the window. It leaves 0..`maxOffset` only while an edge is stretched. */
  get offset(): number {
    return this.position;
  }

  set offset(value: number) {
    this.scrollToOffset(value);
  }

  get isAtEnd(): boolean {
    return this.position >= this.maxOffset - REST_DISTANCE;
  }

  get isDragging(): boolean {
    return this.drag !== undefined;
  }

  /** A locked view ignores fingers and the wheel, and covers nothing that lies beneath; code can still scroll it. */
  get locked(): boolean {
    return this.isLocked;
  }

  set locked(value: boolean) {
    if (value === this.isLocked) return;
    this.isLocked = value;
    if (value && this.drag) this.stop();
    if (value) this.stopListening();
    else this.listenToTouches();
  }

  /** An offset past the end means the end, wherever that lies on arrival. */
  scrollToOffset(offset: number, seconds = 0): void {
    this.halt();
    if (seconds <= 0 || !this.isRunning) {
      scheduler.flushLayout();
      this.moveTo(this.inRange(offset));
      this.setMoving(false);
      return;
    }
    const from = this.position;
    const onUpdate = (ratio: number) => this.moveTo(this.inRange(from + (this.inRange(offset) - from) * ratio));
    this.timedScroll = tween<ScrollView>(this)
      .to(seconds, {}, { easing: 'cubicOut', onUpdate })
      .call(() => this.stop())
      .start();
    this.setMoving(true);
  }

  /** To the start, which is the left in a horizontal view. */
  scrollToTop(seconds = 0): void {
    this.scrollToOffset(0, seconds);
  }

  scrollToBottom(seconds = 0): void {
    this.scrollToOffset(Infinity, seconds);
  }

  /** Ends every movement where it is. */
  stop(): void {
    this.halt();
    this.moveTo(this.inRange(this.position));
    this.setMoving(false);
  }

  override onDisable(): void {
    if (this.isValid) this.stop();
    else this.halt();
  }

  /** Listening on the way down sees a press even when the child under it keeps it to itself. */
  private listenToTouches(): void {
    const capture = { capture: true };
    this.touchSubscriptions = [
      this.node.onTouch('start', (event) => this.onPress(event), capture),
      this.node.onTouch('move', (event) => this.onMove(event), capture),
      this.node.onTouch('end', (event) => this.onLift(event), capture),
      this.node.onTouch('cancel', (event) => this.onLift(event), capture),
    ];
  }

  private stopListening(): void {
    for (const unsubscribe of this.touchSubscriptions) unsubscribe();
  }

  private onPress(event: TouchEvent): void {
    if (this.drag || !this.isRunning) return;
    if (Math.abs(this.velocity) > CATCH_SPEED) this.beginDrag(event);
    else this.velocity = 0;
  }

  private onMove(event: TouchEvent): void {
    if (!this.drag && this.deserves(event)) this.beginDrag(event);
    if (this.drag?.touchId !== event.id) return;
    const { previousLocation, location } = event.touch;
    const way = this.forwardPart(this.node.screenToLocal(location).minus(this.node.screenToLocal(previousLocation)));
    const stretched = this.position !== this.inRange(this.position);
    const wanted = this.position + way;
    const edge = stretched ? this.position : this.inRange(wanted);
    const offset = edge + (wanted - edge) * EDGE_GIVE;
    this.drag.trail = [...recent(this.drag.trail), { at: platform().clock.elapsed(), offset }];
    this.moveTo(offset);
  }

  private onLift(event: TouchEvent): void {
    if (this.drag?.touchId !== event.id) return;
    const [first] = recent(this.drag.trail);
    const seconds = first ? (platform().clock.elapsed() - first.at) / 1000 : 0;
    const speed = first && seconds > 0 ? (this.position - first.offset) / seconds : 0;
    this.drag = undefined;
    this.velocity = clamp(speed, -TOP_SPEED, TOP_SPEED);
    scheduler.animators.add(this.glide);
  }

  /** Most mice have one wheel, so it also moves a horizontal view, unless a vertical one around it needs the turn. */
  private onWheel({ right, down }: WheelSample): boolean {
    if (!this.takesWheel) return false;
    const sideways = Math.abs(right) > Math.abs(down);
    const rivals = scrollViewsAround(this.node.parent).filter((view) => view.takesWheel);
    if (this.isVertical ? sideways : !sideways && rivals.some((view) => view.isVertical)) return false;
    if (this.drag) return true;
    const goal = this.inRange((this.wheelGoal ?? this.position) + (sideways ? right : down));
    this.scrollToOffset(goal, WHEEL_SECONDS);
    this.wheelGoal = goal;
    return true;
  }

  private get takesWheel(): boolean {
    return this.isRunning && !this.isLocked && this.maxOffset > 0;
  }

  /**
   * Whether a moving finger is this view's to take. Of nested views it goes to the innermost one that runs its way and
   * has something to scroll. A vertical view with nothing to scroll still bounces, if no other wants the finger.
   */
  private deserves(event: TouchEvent): boolean {
    const way = event.location.minus(event.touch.startLocation);
    if (way.length < DRAG_THRESHOLD) return false;
    const views = scrollViewsAround(event.target);
    if (views.some((view) => view.drag?.touchId === event.id)) return false;
    const vertical = Math.abs(way.y) >= Math.abs(way.x);
    const willing = views.filter((view) => view.isRunning && !view.isLocked && view.isVertical === vertical);
    return this === (willing.find((view) => view.maxOffset > 0) ?? (vertical ? willing.at(-1) : undefined));
  }

  private beginDrag(event: TouchEvent): void {
    this.halt();
    event.stopPropagation();
    director.touches.capture(event.id, this.node);
    this.drag = { touchId: event.id, trail: [] };
    this.setMoving(true);
  }

  private advanceGlide(dt: number): void {
    const stretch = this.position - this.inRange(this.position);
    if (Math.abs(stretch) < REST_DISTANCE && Math.abs(this.velocity) < REST_SPEED) {
      this.stop();
      return;
    }
    this.velocity *= Math.exp(-dt * (stretch === 0 ? GLIDE_DECAY : EDGE_DECAY));
    this.moveTo(this.position + this.velocity * dt - stretch * (1 - Math.exp(-dt * SPRING_DECAY)));
  }

  private halt(): void {
    this.drag = undefined;
    this.velocity = 0;
    this.timedScroll?.stop();
    this.timedScroll = undefined;
    this.wheelGoal = undefined;
    scheduler.animators.delete(this.glide);
  }

  private setMoving(moving: boolean): void {
    if (moving === this.moving) return;
    this.moving = moving;
    (moving ? this.scrollBegan : this.scrollEnded).emit();
  }

  private fitContent(): void {
    if (this.isVertical) this.content.width = this.node.width;
    else this.content.height = this.node.height;
    this.keepInRange();
  }

  /** Moving content finds its own way back into range. */
  private keepInRange(): void {
    this.moveTo(this.moving ? this.position : this.inRange(this.position));
  }

  private moveTo(offset: number): void {
    const changed = offset !== this.position;
    this.position = offset;
    const view = this.node.bounds;
    const area = this.content.bounds;
    const left = view.x - area.x;
    const top = view.y + view.height - (area.y + area.height);
    if (this.isVertical) this.content.setPosition(left + (view.width - area.width) / 2, top + offset);
    else this.content.setPosition(left - offset, top - (view.height - area.height) / 2);
    if (changed) this.scrolled.emit(offset);
  }

  private inRange(offset: number): number {
    return clamp(offset, 0, this.maxOffset);
  }

  private lengthOf(size: Size): number {
    return this.isVertical ? size.height : size.width;
  }

  /** How far a finger's way advances the offset. */
  private forwardPart(way: Point): number {
    return this.isVertical ? way.y : -way.x;
  }
}

function recent(trail: Drag['trail']): Drag['trail'] {
  const since = platform().clock.elapsed() - FLING_WINDOW_MS;
  return trail.filter((sample) => sample.at >= since);
}

/** Innermost first. */
function scrollViewsAround(node: Node | undefined): ScrollView[] {
  const view = node?.closestComponent(ScrollView);
  return view ? [view, ...scrollViewsAround(view.node.parent)] : [];
}
