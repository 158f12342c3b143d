import { TouchDispatcher } from '../input/TouchDispatcher';
import { WheelDispatcher } from '../input/WheelDispatcher';
import type { Size } from '../math/Vec2';
import { guarded } from '../platform/guard';
import { DESIGN_WIDTH, platform, type Unsubscribe } from '../platform/Platform';
import { changedNodes } from './changes';
import { Node } from './Node';
import { scheduler } from './Scheduler';
import { Signal } from './Signal';

const FRAME_MS = 1000 / 60;
/** A 60 Hz display's refreshes jitter around the frame time; one that is this early still counts. */
const FRAME_SLACK_MS = 2;

export interface Renderer {
  /** Mirrors the changed nodes (see `Node.changes`) and draws, if anything changed. */
  draw(root: Node, changed: readonly Node[]): void;
}

/**
 * Owns the tree and the frame loop. The root fills the screen with its origin at the centre; its children are the
 * running scene, and over it the persistent nodes in the order in which they became persistent.
 */
export class Director {
  readonly root = new Node('Root', true);
  readonly touches = new TouchDispatcher(this.root);
  readonly wheel = new WheelDispatcher(this.touches);
  /** Fires at the very end of each frame. */
  readonly afterDraw = new Signal();
  private running: Node | undefined;
  private renderer: Renderer | undefined;
  private subscriptions: Unsubscribe[] = [];
  private lastFrameAt = 0;
  private nextFrameAt = 0;

  get scene(): Node | undefined {
    return this.running;
  }

  /** The screen in design units; `root.resized` tells when it changes. */
  get screenSize(): Size {
    return this.root.size;
  }

  /** Starts the loop on the installed platform. Without a renderer the game runs headless. */
  start(renderer?: Renderer): void {
    const { clock, display } = platform();
    const fit = () => {
      for (const node of [this.root, this.running]) node?.setSize(DESIGN_WIDTH, display.height);
    };
    this.renderer = renderer;
    this.lastFrameAt = clock.elapsed();
    this.nextFrameAt = this.lastFrameAt;
    this.subscriptions = [
      clock.onFrame((now, resumed) => this.onRefresh(now, resumed)),
      display.onResize(fit),
      display.onPointer((sample) => this.touches.handle(sample)),
      display.onWheel((sample) => this.wheel.handle(sample)),
    ];
    fit();
  }

  /** Stops the loop and destroys the whole tree. */
  stop(): void {
    for (const unsubscribe of this.subscriptions.splice(0)) unsubscribe();
    for (const child of [...this.root.children]) child.destroyNow();
    this.running = undefined;
    this.touches.reset();
    this.afterDraw.clear();
    scheduler.animators.clear();
  }

  /**
   * Replaces the running scene inside the call: the old one is destroyed, `beforeStart` runs, and the new one loads.
   * The scene node gets the screen's size.
   */
  runScene(scene: Node, beforeStart?: (scene: Node) => void): void {
    this.running?.destroyNow();
    this.running = scene;
    scene.setSize(this.root.width, this.root.height);
    beforeStart?.(scene);
    this.root.addChild(scene, 0);
  }

  /** Lifts a node out of its scene, so that it outlives it and is drawn over every scene. */
  addPersistentRoot(node: Node): void {
    if (node.parent !== this.root) this.root.addChild(node);
  }

  /** Runs one frame of logic and draws it. */
  step(dt: number): void {
    scheduler.step(dt);
    guarded(() => this.renderer?.draw(this.root, changedNodes));
    for (const node of changedNodes) node.changes = 0;
    changedNodes.length = 0;
    guarded(() => this.afterDraw.emit());
  }

  /** A slow frame counts in full. The time for which the page was hidden is dropped, and never caught up. */
  private onRefresh(now: number, resumed: boolean): void {
    if (resumed) this.lastFrameAt = Math.max(this.lastFrameAt, now - FRAME_MS);
    if (now < this.nextFrameAt - FRAME_SLACK_MS) return;
    const frameMs = now - this.lastFrameAt;
    this.lastFrameAt = now;
    this.nextFrameAt = Math.max(this.nextFrameAt, now - FRAME_MS / 2) + FRAME_MS;
    this.step(frameMs / 1000);
  }
}

export const director = new Director();
