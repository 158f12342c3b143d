/*
 * Fills one polygon per obstacle cell, wiping the earlier drawing first so that repeated calls do
 * not pile up.
 */
import { type Color, Component, type Graphics } from '@/engine';
import { ObsManager } from '@/game/map/obstacles/ObsManager';
import { ZqConst } from '@/game/map/ZqConst';
import { mapTints } from '@/ui/kit';

/** Fills the floor's obstacle cells in red, as they are when it is asked. */
export class MapEditor_DrawObstable extends Component<{ readonly graphic: Graphics; readonly fillOBS: Color }> {
  ShowObs(): void {
    const { graphic } = this.parts;
    const corner = (x: number, y: number) => ZqConst.Grid.Point2WordPoistion_corner(x, y);
    graphic.clear().fillColor = mapTints.covered;
    for (const { x, y } of ObsManager.Ins.bgObsSetter.GetTotalObs().map(({ point }) => point)) {
      // The corners go round the cell in order: cell (3, 5) gives (3, 5), (4, 5), (4, 6), (3, 6).
      // Swapping two neighbours would make the outline cross itself.
      graphic.polygon([corner(x, y), corner(x + 1, y), corner(x + 1, y + 1), corner(x, y + 1)]).fill();
    }
  }

  reset(): void {
    this.parts.graphic.clear().fillColor = this.parts.fillOBS;
  }
}
