import type { Point } from '@/engine';
import { ActionCtrl } from '../ActionCtrl';
import { groundRoot } from './currentMap';

export const KEEP_ZOOM = -1;

export interface CameraMoveActionInfo {
  /** A cell of the floor grid. */
  readonly point: Point;
  /** Half the visible height at the end of the move. Without one, or with -1, the zoom stays. */
  readonly camOrtho?: number;
  readonly afterHideMask?: boolean;
  readonly moveDone?: () => void;
}

/** Flies the map camera under the screen block, one move at a time. */
export class Action_CamMove {
  private ismoving = false;

  /** False when a move is under way, no map is shown, or the map is left before the camera has arrived. */
  async CallCameraMove({ point, camOrtho, afterHideMask, moveDone }: CameraMoveActionInfo): Promise<boolean> {
    const ground = groundRoot();
    if (this.ismoving || !ground) return false;
    this.ismoving = true;
    try {
      await ActionCtrl.Instance.SetGuideWait();
      await ground.DoCamMoveAction({ point, camOrtho: camOrtho || KEEP_ZOOM });
    } finally {
      this.ismoving = false;
    }
    if (!ground.isValid) return false;
    moveDone?.();
    if (afterHideMask) ActionCtrl.Instance.HideActionMask();
    return true;
  }
}
