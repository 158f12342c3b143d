import { assets } from './assets/AssetManager';
import type { Point } from './math/Vec2';
import { rectCenter, Vec2 } from './math/Vec2';
import { type HeadlessOptions, HeadlessPlatform } from './platform/headless/HeadlessPlatform';
import { installPlatform } from './platform/Platform';
import { director } from './scene/Director';
import { type Child, Node, nodeOf } from './scene/Node';
import { scheduler } from './scene/Scheduler';

export * from './platform/headless/HeadlessPlatform';
export * from './platform/headless/ManualClock';

const FRAMES_PER_SECOND = 60;

/** The engine running under Node with an empty scene, driven by hand. */
export class HeadlessEngine {
  readonly scene = new Node('Scene');

  constructor(readonly platform: HeadlessPlatform) {}

  /** Puts something into the scene, whose origin is the centre of the screen. */
  show<C extends Child>(child: C): C {
    this.scene.addChild(nodeOf(child));
    return child;
  }

  /** Steps frames without letting promises run in between. */
  frames(count = 1): void {
    for (let frame = 0; frame < count; frame++) this.platform.clock.frame();
  }

  /** Steps frames for this long, letting promises settle after each. */
  async advance(seconds: number): Promise<void> {
    await this.platform.settle();
    for (let frame = 0; frame < Math.round(seconds * FRAMES_PER_SECOND); frame++) {
      this.frames();
      await this.platform.settle();
    }
  }

  /** Taps a screen point, or the middle of a node, through hit testing. */
  tap(target: Child | Point): void {
    const { x, y } = screenPointOf(target);
    this.platform.display.pointer('down', x, y);
    this.platform.display.pointer('up', x, y);
  }

  /** Drags over several frames and lifts the finger. */
  drag(from: Child | Point, by: Point, steps = 10): void {
    const start = screenPointOf(from);
    this.platform.display.pointer('down', start.x, start.y);
    for (let step = 1; step <= steps; step++) {
      this.platform.display.pointer('move', start.x + (by.x * step) / steps, start.y + (by.y * step) / steps);
      this.frames();
    }
    this.platform.display.pointer('up', start.x + by.x, start.y + by.y);
  }
}

function screenPointOf(target: Child | Point): Vec2 {
  scheduler.flushLayout();
  return target instanceof Node || 'node' in target ? rectCenter(nodeOf(target).screenBounds) : Vec2.from(target);
}

/** Starts a fresh engine for a unit test, ending any earlier one. */
export function startHeadless(options: HeadlessOptions = {}): HeadlessEngine {
  director.stop();
  assets.reset();
  const engine = new HeadlessEngine(new HeadlessPlatform(options));
  installPlatform(engine.platform);
  director.start();
  director.runScene(engine.scene);
  return engine;
}
