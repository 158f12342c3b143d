import { type Camera, Component, type Vec2 } from '@/engine';

/** Holds the camera of a map scene's ground. The screen side is drawn without one. */
export class CameraHub extends Component<{ readonly groundCam: Camera }> {
  readonly groundCam = this.parts.groundCam;

  groundScreenToWorld(x: number, y: number): Vec2 {
    return this.groundCam.screenToWorld({ x, y });
  }
}
