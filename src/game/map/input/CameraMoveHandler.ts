import { type Camera, Component, clamp, lerp, type Point, type Size, tween, Vec2 } from '@/engine';
import { ScreenAdapter } from '@/launcher/ScreenAdapter';
import { ZqConst } from '../ZqConst';

/** Owns the map's zoom. The ortho height is half the visible height in ground units, so a smaller one is closer. */
export class CameraMoveHandler extends Component<{ readonly cams: readonly [Camera, ...Camera[]] }> {
  /** The handler that loaded last. */
  static Current: CameraMoveHandler | undefined;

  camMoveSize: Size | undefined;
  currentOrho = 0;
  private _moveper = 0;
  private _viewport = new Vec2();

  /** Ground units per UI unit; 0 before `Init`. */
  get MovePer(): number {
    return this._moveper;
  }

  /** Half the visible area, in ground units. */
  get ViewPort(): Point {
    return this._viewport;
  }

  /** The ortho height at which one ground unit shows as one UI unit. It follows the screen's height. */
  get oriOrtho(): number {
    return ScreenAdapter.Instance.HalfSize.y;
  }

  override onLoad(): void {
    CameraMoveHandler.Current = this;
  }

  Init(): void {
    this.SetCamOritho(ZqConst.CameraDefaultOrtho);
  }

  SetSize(size: Size | undefined): void {
    this.camMoveSize = size;
  }

  /** Ignores the limits. */
  SetCamOritho(ortho: number): void {
    this.currentOrho = ortho;
    for (const camera of this.parts.cams) camera.orthoHeight = ortho;
    this._moveper = ortho / this.oriOrtho;
    this._viewport = ScreenAdapter.Instance.HalfSize.times(this._moveper);
  }

  AddCamOritho(delta: number): void {
    this.SetCamOritho(this.checkOrtho(this.currentOrho + delta));
  }

  TweenToOrtho({ dur, ortho }: { readonly dur: number; readonly ortho: number }): Promise<void> {
    const [from, to] = [this.currentOrho, this.checkOrtho(ortho)];
    const onUpdate = (ratio: number) => this.SetCamOritho(ratio === 1 ? to : lerp(from, to, ratio));
    return tween(this.node).to(dur, {}, { easing: 'quadInOut', onUpdate }).play();
  }

  checkOrtho(ortho: number): number {
    return clamp(ortho, ZqConst.CameraLimitSize.x, ZqConst.CameraLimitSize.y);
  }
}
