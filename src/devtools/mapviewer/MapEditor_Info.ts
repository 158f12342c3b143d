/*
 * Writes the camera's zoom and four positions into labels at a limited rate. The position fields
 * are set from outside, by `MapEditor_UI` on mouse moves, and are read here on a timer, so only
 * the latest value before a refresh is seen.
 */
import { Component, type Label, type Point } from '@/engine';
import { shownMap } from '../shownMap';

export interface MapEditorInfoParts {
  readonly cam_Ortho_label: Label;
  readonly mouse_pos: Label;
  readonly q1mouse_pos: Label;
  readonly q2mouse_pos: Label;
  readonly worldPos: Label;
}

const REFRESH_SECONDS = 0.2;
const ORIGIN: Point = { x: 0, y: 0 };

/** The read-out: the zoom, and where the mouse is on the floor, on each wall and on the ground. */
export class MapEditor_Info extends Component<MapEditorInfoParts> {
  gridPosition = ORIGIN;
  q1gridPosition = ORIGIN;
  q2gridPosition = ORIGIN;
  world_position = ORIGIN;
  private sinceRefresh = 0;

  override update(dt: number): void {
    this.sinceRefresh += dt;
    // With frames of 0.06 s the sum passes 0.2 at the fourth, at 0.24. The surplus is dropped, not
    // carried over.
    if (this.sinceRefresh <= REFRESH_SECONDS) return;
    this.sinceRefresh = 0;
    const { parts } = this;
    const ortho = shownMap()?.groundroot.cameraMoveHandler.currentOrho ?? 0;
    // `Number` strips the trailing zeros that `toFixed` leaves, so 1.5 reads "1.5" and not "1.50".
    // Without a shown map the value is 0.
    parts.cam_Ortho_label.text = `镜头高度：${Number(ortho.toFixed(2))}`;
    parts.mouse_pos.text = `坐标${spelt(this.gridPosition)}`;
    parts.q1mouse_pos.text = `q1坐标${spelt(this.q1gridPosition)}`;
    parts.q2mouse_pos.text = `q2坐标${spelt(this.q2gridPosition)}`;
    parts.worldPos.text = `world ${spelt(this.world_position)}`;
  }
}

function spelt({ x, y }: Point): string {
  return `x:${x} y:${y}`;
}
