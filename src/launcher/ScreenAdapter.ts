import { Component, DESIGN_WIDTH, director, Vec2 } from '@/engine';

/** The height that world positions were laid out for; one more than the design's. */
const WORLD_HEIGHT = 1335;

/** Follows the screen's design size: the width is fixed, the height goes with the aspect. */
export class ScreenAdapter extends Component {
  private static live: ScreenAdapter | undefined;

  static get Instance(): ScreenAdapter {
    if (!ScreenAdapter.live) throw new Error('ScreenAdapter is used before the start scene has run');
    return ScreenAdapter.live;
  }

  /** Both vectors are updated in place, so a holder always sees the current size. */
  readonly CurrentViewSize = new Vec2();
  readonly HalfSize = new Vec2();
  OnScreenSizeChangeFunc: (() => void) | undefined;

  get WorldPosition_offsetY(): number {
    return (this.CurrentViewSize.y - WORLD_HEIGHT) / 2;
  }

  override onLoad(): void {
    ScreenAdapter.live = this;
    director.addPersistentRoot(this.node);
    this.adapt();
    this.addCleanup(director.root.resized.on(() => this.adapt()));
  }

  private adapt(): void {
    this.CurrentViewSize.copy({ x: DESIGN_WIDTH, y: director.screenSize.height });
    this.HalfSize.copy(this.CurrentViewSize.times(0.5));
    this.OnScreenSizeChangeFunc?.();
  }
}
