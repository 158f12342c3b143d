import { type TouchListener, TouchListeners, type TouchOptions, type TouchPhase } from '../input/TouchListeners';
import { type Point, type Rect, rectContains, type Size, Vec2 } from '../math/Vec2';
import { platform, type Unsubscribe } from '../platform/Platform';
import type { Camera } from './Camera';
import type { AnyComponent, ComponentFactory, ComponentType } from './Component';
import { Change, changedNodes } from './changes';
import type { Drawable } from './Drawable';
import type { Mask } from './Mask';
import { scheduler } from './Scheduler';
import { Signal } from './Signal';

const RADIANS_PER_DEGREE = Math.PI / 180;

/** The settable state of a node, for building trees and for tweens. */
export interface NodeProps {
  name?: string;
  x?: number;
  y?: number;
  width?: number;
  height?: number;
  anchorX?: number;
  anchorY?: number;
  scale?: number;
  scaleX?: number;
  scaleY?: number;
  angle?: number;
  opacity?: number;
  active?: boolean;
}

let lastId = 0;

/**
 * One element of the scene tree. Y points up, angles run counter-clockwise in degrees, and the origin of a node's own
 * space is its anchor (the centre by default). Children are drawn in order, after their parent.
 *
 * World space is the space of the tree's root. The root's origin is the centre of the screen, so world and screen
 * space differ only by half the screen, unless a `Camera` on an ancestor zooms or pans the view.
 */
export class Node {
  readonly id = ++lastId;
  name: string;

  /** @internal Bits of `Change`. */
  changes = 0;
  /** @internal */
  drawable: Drawable | undefined;
  /** @internal */
  mask: Mask | undefined;
  /** @internal */
  camera: Camera | undefined;
  /** @internal */
  touchListeners: TouchListeners | undefined;
  /** @internal Places the node in its parent; called when either's area changes and when it gets a parent. */
  realign: (() => void) | undefined;
  /** @internal The renderer's counterpart of this node. */
  mirror: unknown;
  /** @internal When the node was last shown or hidden. */
  toggledAt = -Infinity;

  private posX = 0;
  private posY = 0;
  private sizeX = 0;
  private sizeY = 0;
  private pivotX = 0.5;
  private pivotY = 0.5;
  private zoomX = 1;
  private zoomY = 1;
  private lookScale = 1;
  private degrees = 0;
  private alpha = 255;
  private isActive = true;
  private inActiveTree: boolean;
  private life: 'alive' | 'doomed' | 'destroyed' = 'alive';
  private owner: Node | undefined;
  private readonly childList: Node[] = [];
  private readonly componentList: AnyComponent[] = [];
  private resizedSignal: Signal | undefined;
  private childrenSignal: Signal | undefined;

  /** `isRoot` is for the director's own root, the one node that is active without a parent. */
  constructor(
    name = '',
    private readonly isRoot = false,
  ) {
    this.name = name;
    this.inActiveTree = isRoot;
  }

  set(props: NodeProps): this {
    for (const [key, value] of Object.entries(props)) {
      if (value !== undefined) Reflect.set(this, key, value);
    }
    return this;
  }

  // Transform and size

  get x(): number {
    return this.posX;
  }

  set x(value: number) {
    this.setPosition(value, this.posY);
  }

  get y(): number {
    return this.posY;
  }

  set y(value: number) {
    this.setPosition(this.posX, value);
  }

  /** A copy: changing it does not move the node. */
  get position(): Vec2 {
    return new Vec2(this.posX, this.posY);
  }

  set position(point: Point) {
    this.setPosition(point.x, point.y);
  }

  setPosition(x: number, y: number): void {
    if (x === this.posX && y === this.posY) return;
    this.posX = x;
    this.posY = y;
    this.markChanged(Change.Position);
  }

  get scaleX(): number {
    return this.zoomX;
  }

  set scaleX(value: number) {
    this.setScale(value, this.zoomY);
  }

  get scaleY(): number {
    return this.zoomY;
  }

  set scaleY(value: number) {
    this.setScale(this.zoomX, value);
  }

  /** Reads the vertical scale, which mirroring leaves alone; sets both. */
  get scale(): number {
    return this.zoomY;
  }

  set scale(value: number) {
    this.setScale(value, value);
  }

  /** A negative scale mirrors. */
  setScale(x: number, y: number): void {
    if (x === this.zoomX && y === this.zoomY) return;
    this.zoomX = x;
    this.zoomY = y;
    this.markChanged(Change.Transform);
  }

  /** A further scale that is only drawn. Layout and hit testing ignore it, so a pressed button keeps its area. */
  get drawScale(): number {
    return this.lookScale;
  }

  set drawScale(value: number) {
    if (value === this.lookScale) return;
    this.lookScale = value;
    this.markChanged(Change.Transform);
  }

  get angle(): number {
    return this.degrees;
  }

  set angle(value: number) {
    if (value === this.degrees) return;
    this.degrees = value;
    this.markChanged(Change.Transform);
  }

  /** 0 to 255, multiplied down the tree. A node at 0 can still be touched. */
  get opacity(): number {
    return this.alpha;
  }

  set opacity(value: number) {
    if (value === this.alpha) return;
    this.alpha = value;
    this.markChanged(Change.Opacity);
  }

  get width(): number {
    return this.sizeX;
  }

  set width(value: number) {
    this.setSize(value, this.sizeY);
  }

  get height(): number {
    return this.sizeY;
  }

  set height(value: number) {
    this.setSize(this.sizeX, value);
  }

  get size(): Size {
    return { width: this.sizeX, height: this.sizeY };
  }

  setSize(width: number, height: number): void {
    if (width === this.sizeX && height === this.sizeY) return;
    this.sizeX = width;
    this.sizeY = height;
    this.areaChanged();
  }

  get anchorX(): number {
    return this.pivotX;
  }

  set anchorX(value: number) {
    this.setAnchor(value, this.pivotY);
  }

  get anchorY(): number {
    return this.pivotY;
  }

  set anchorY(value: number) {
    this.setAnchor(this.pivotX, value);
  }

  /** (0, 0) is the bottom left corner of the node's area and (1, 1) its top right. */
  setAnchor(x: number, y: number): void {
    if (x === this.pivotX && y === this.pivotY) return;
    this.pivotX = x;
    this.pivotY = y;
    this.areaChanged();
  }

  /** The node's area in its own space. */
  get bounds(): Rect {
    return { x: -this.pivotX * this.sizeX, y: -this.pivotY * this.sizeY, width: this.sizeX, height: this.sizeY };
  }

  /** Fires after the size or the anchor has changed. */
  get resized(): Signal {
    this.resizedSignal ??= new Signal();
    return this.resizedSignal;
  }

  /** Fires after a child was added, removed, reordered, resized, shown or hidden. */
  get childrenChanged(): Signal {
    this.childrenSignal ??= new Signal();
    return this.childrenSignal;
  }

  private areaChanged(): void {
    this.markChanged(Change.Content);
    this.realign?.();
    for (const child of this.childList) child.realign?.();
    this.resizedSignal?.emit();
    this.owner?.childrenSignal?.emit();
  }

  // Spaces

  localToParent(point: Point): Vec2 {
    const x = point.x * this.zoomX;
    const y = point.y * this.zoomY;
    if (this.degrees === 0) return new Vec2(x + this.posX, y + this.posY);
    const cos = Math.cos(this.degrees * RADIANS_PER_DEGREE);
    const sin = Math.sin(this.degrees * RADIANS_PER_DEGREE);
    return new Vec2(x * cos - y * sin + this.posX, x * sin + y * cos + this.posY);
  }

  parentToLocal(point: Point): Vec2 {
    const x = point.x - this.posX;
    const y = point.y - this.posY;
    if (this.degrees === 0) return new Vec2(x / this.zoomX, y / this.zoomY);
    const cos = Math.cos(this.degrees * RADIANS_PER_DEGREE);
    const sin = Math.sin(this.degrees * RADIANS_PER_DEGREE);
    return new Vec2((x * cos + y * sin) / this.zoomX, (y * cos - x * sin) / this.zoomY);
  }

  localToWorld(point: Point = new Vec2()): Vec2 {
    const inParent = this.localToParent(point);
    return this.owner ? this.owner.localToWorld(inParent) : inParent;
  }

  worldToLocal(point: Point): Vec2 {
    return this.parentToLocal(this.owner ? this.owner.worldToLocal(point) : point);
  }

  get worldPosition(): Vec2 {
    return this.localToWorld();
  }

  set worldPosition(point: Point) {
    this.position = this.owner ? this.owner.worldToLocal(point) : point;
  }

  /** Screen space is in design units from the bottom left corner, as touches are. Cameras are taken into account. */
  localToScreen(point: Point = new Vec2()): Vec2 {
    if (this.isRoot) return Vec2.from(point).minus(this.bounds);
    const inParent = this.localToParent(this.camera ? this.camera.project(point) : point);
    return this.owner ? this.owner.localToScreen(inParent) : inParent;
  }

  screenToLocal(point: Point): Vec2 {
    if (this.isRoot) return Vec2.from(point).plus(this.bounds);
    const local = this.parentToLocal(this.owner ? this.owner.screenToLocal(point) : point);
    return this.camera ? this.camera.unproject(local) : local;
  }

  /** The upright box around the node's area on the screen. */
  get screenBounds(): Rect {
    const { x, y, width, height } = this.bounds;
    const corners = [x, x + width].flatMap((cx) => [y, y + height].map((cy) => this.localToScreen({ x: cx, y: cy })));
    const xs = corners.map((corner) => corner.x);
    const ys = corners.map((corner) => corner.y);
    const left = Math.min(...xs);
    const bottom = Math.min(...ys);
    return { x: left, y: bottom, width: Math.max(...xs) - left, height: Math.max(...ys) - bottom };
  }

  containsLocal(point: Point): boolean {
    return this.sizeX > 0 && this.sizeY > 0 && rectContains(this.bounds, point);
  }

  // Tree

  get parent(): Node | undefined {
    return this.owner;
  }

  /** The live list: copy it before adding or removing children in a loop. */
  get children(): readonly Node[] {
    return this.childList;
  }

  /**
   * Moves the child here from wherever it was. An index of -1, or past the end, puts it last. A child that comes too
   * late, to a node that is being destroyed, goes with it.
   */
  addChild(child: Node, index = -1): void {
    if (child.life === 'destroyed') return;
    if (this.isWithin(child)) throw new Error(`Node "${child.name}" cannot become its own descendant`);
    child.unlink();
    child.owner = this;
    this.childList.splice(index < 0 ? this.childList.length : index, 0, child);
    child.realign?.();
    this.childListChanged();
    child.syncActive();
    if (!this.isValid) child.destroy();
  }

  add(...children: readonly Node[]): this {
    for (const child of children) this.addChild(child);
    return this;
  }

  /** Detaches the node, which stays valid and can be added again. */
  removeFromParent(): void {
    this.unlink();
    this.syncActive();
  }

  /** The children leave the list at once, so the node can be refilled in the same call. */
  destroyAllChildren(): void {
    for (const child of [...this.childList]) {
      child.destroy();
      child.removeFromParent();
    }
  }

  get siblingIndex(): number {
    return this.owner ? this.owner.childList.indexOf(this) : 0;
  }

  /** An index of -1, or past the end, puts the node last. */
  setSiblingIndex(index: number): void {
    if (!this.owner) return;
    const siblings = this.owner.childList;
    const to = index < 0 ? siblings.length - 1 : Math.min(index, siblings.length - 1);
    if (siblings[to] === this) return;
    siblings.splice(siblings.indexOf(this), 1);
    siblings.splice(to, 0, this);
    this.owner.childListChanged();
  }

  child(name: string): Node | undefined {
    return this.childList.find((child) => child.name === name);
  }

  /** The names from the top of the tree down to this node, joined by "/". */
  get path(): string {
    return this.owner && !this.owner.isRoot ? `${this.owner.path}/${this.name}` : this.name;
  }

  /** Whether this is the given node or lies below it. */
  isWithin(ancestor: Node): boolean {
    return this === ancestor || (this.owner?.isWithin(ancestor) ?? false);
  }

  /** This node and everything below it, in drawing order. */
  *walk(): Generator<Node> {
    yield this;
    for (const child of this.childList) yield* child.walk();
  }

  private unlink(): void {
    const { owner } = this;
    if (!owner) return;
    owner.childList.splice(owner.childList.indexOf(this), 1);
    this.owner = undefined;
    owner.childListChanged();
    // The ancestor that doomed it will no longer find it.
    if (this.life === 'doomed') scheduler.atFrameEnd(() => this.finalize());
  }

  private childListChanged(): void {
    this.markChanged(Change.Children);
    this.childrenSignal?.emit();
  }

  // Components

  get components(): readonly AnyComponent[] {
    return this.componentList;
  }

  addComponent<C extends AnyComponent, Args extends unknown[]>(type: ComponentFactory<C, Args>, ...args: Args): C {
    const component = new type(this, ...args);
    this.componentList.push(component);
    component.syncLoaded();
    component.syncRunning();
    return component;
  }

  /** `addComponent` for prefabs: gives back the node, so that calls chain. */
  with<Args extends unknown[]>(type: ComponentFactory<AnyComponent, Args>, ...args: Args): this {
    this.addComponent(type, ...args);
    return this;
  }

  /** The first component of this class or of a class derived from it. */
  getComponent<C>(type: ComponentType<C>): C | undefined {
    for (const component of this.componentList) {
      if (component instanceof type) return component;
    }
    return undefined;
  }

  /** For a component that the prefab guarantees. */
  requireComponent<C>(type: ComponentType<C>): C {
    const component = this.getComponent(type);
    if (!component) throw new Error(`Node "${this.path}" has no ${type.name}`);
    return component;
  }

  /** Looks on this node and below it, active or not. */
  findComponent<C>(type: ComponentType<C>): C | undefined {
    for (const node of this.walk()) {
      const component = node.getComponent(type);
      if (component) return component;
    }
    return undefined;
  }

  findComponents<C>(type: ComponentType<C>): C[] {
    return [...this.walk()].flatMap((node) => node.getComponent(type) ?? []);
  }

  /** Looks on this node and above it. */
  closestComponent<C>(type: ComponentType<C>): C | undefined {
    return this.getComponent(type) ?? this.owner?.closestComponent(type);
  }

  /** @internal */
  detachComponent(component: AnyComponent): void {
    const index = this.componentList.indexOf(component);
    if (index < 0) return;
    this.componentList.splice(index, 1);
    component.syncDestroyed();
  }

  // Touch

  /** A node with a touch listener is a touch target over its area, and sees the touches of its descendants. */
  onTouch(phase: TouchPhase, listener: TouchListener, options?: TouchOptions): Unsubscribe {
    this.touchListeners ??= new TouchListeners();
    return this.touchListeners.add(phase, listener, options);
  }

  // Life

  get active(): boolean {
    return this.isActive;
  }

  set active(value: boolean) {
    if (value === this.isActive) return;
    this.isActive = value;
    this.markChanged(Change.Visibility);
    this.syncActive();
    this.owner?.childrenSignal?.emit();
  }

  /** Active, with only active nodes between it and the running root. */
  get activeInHierarchy(): boolean {
    return this.inActiveTree;
  }

  /** False from the moment this node or an ancestor is marked for destruction. */
  get isValid(): boolean {
    return this.life === 'alive';
  }

  /** Switches the subtree off at once; its destroy hooks run, and it leaves its parent, at the end of the frame. */
  destroy(): void {
    if (this.life !== 'alive') return;
    this.doom();
    this.active = false;
    scheduler.atFrameEnd(() => this.finalize());
  }

  /** @internal Destroys without waiting for the frame's end, as a scene that is replaced needs. */
  destroyNow(): void {
    this.destroy();
    this.finalize();
  }

  /** @internal */
  markChanged(change: number): void {
    if (this.changes === 0) changedNodes.push(this);
    this.changes |= change;
  }

  private doom(): void {
    if (this.life === 'alive') this.life = 'doomed';
    for (const child of this.childList) child.doom();
  }

  private finalize(): void {
    if (this.life === 'destroyed') return;
    this.life = 'destroyed';
    this.resizedSignal?.clear();
    this.childrenSignal?.clear();
    for (const child of [...this.childList]) child.finalize();
    for (const component of [...this.componentList]) component.syncDestroyed();
    this.touchListeners = undefined;
    this.unlink();
    this.markChanged(Change.Destroyed);
  }

  /** The whole subtree changes state before any hook runs; then every component loads before any is enabled. */
  private syncActive(): void {
    const affected: AnyComponent[] = [];
    this.spreadActive(affected);
    for (const component of affected) component.syncLoaded();
    for (const component of affected) component.syncRunning();
  }

  private spreadActive(affected: AnyComponent[]): void {
    const active = this.isActive && this.life === 'alive' && (this.isRoot || this.owner?.inActiveTree === true);
    if (active === this.inActiveTree) return;
    this.inActiveTree = active;
    this.toggledAt = platform().clock.elapsed();
    affected.push(...this.componentList);
    for (const child of this.childList) child.spreadActive(affected);
  }
}

/** Builds a node with its children. */
export function node(props: NodeProps = {}, ...children: readonly Child[]): Node {
  return new Node().set(props).add(...children.map(nodeOf));
}

/** What a builder takes as a child: a node, or a component standing for its node. */
export type Child = Node | { readonly node: Node };

export function nodeOf(child: Child): Node {
  return child instanceof Node ? child : child.node;
}
