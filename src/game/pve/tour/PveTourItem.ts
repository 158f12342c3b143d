/*
 * Shows one area of the tour as a stop that can be tapped, along with the path to the next stop.
 * `SetTourData` keeps the area and lays the cell out, and a later tap opens the chapter view with
 * whichever area was set last.
 */
import { GameLogic } from '@/core/GameLogic';
import { Component, type Node } from '@/engine';
import { UIManager } from '@/ui/UIManager';
import { ViewType } from '@/ui/ViewType';
import type { PveTourData } from '../PveTourData';
import { PVE_GUIDE, PveGuideStep } from '../pveGuide';
import type { PveTourBtn } from './PveTourBtn';

const LEFT = { stop: { x: -191.59, y: -102 }, line: { x: 12.928, y: -164.979, angle: -50 } };
const RIGHT = { stop: { x: 186.426, y: -140.143 }, line: { x: 5.787, y: -185.067, angle: 50 } };

/** A stop, left and right in turn, and the path to the next one. */
export class PveTourItem extends Component<{ readonly btn: PveTourBtn; readonly line: Node }> {
  readonly btn = this.parts.btn;
  private data: PveTourData | undefined;

  override onLoad(): void {
    this.btn.btn.RegisterClickFunction(this.enterChapter, this);
  }

  /**
   * `index` counts from 0, closed stops from 1: without an area, index 2 goes to the left side and
   * hands 3 to `SetClosed`.
   */
  SetTourData(area: PveTourData | undefined, index: number, hasLine = false): void {
    this.data = area;
    if (area) this.btn.SetData(area);
    else this.btn.SetClosed(index + 1);
    const side = index % 2 === 0 ? LEFT : RIGHT;
    this.btn.node.position = side.stop;
    // Place, angle and `active` are all set on each call, so a cell used again for another row
    // keeps no old path.
    this.parts.line.set({ ...side.line, active: hasLine });
  }

  private enterChapter(): void {
    // A closed stop has no area to open, so its tap ends here.
    if (!this.data) return;
    UIManager.Instance.Open(ViewType.PveChapterView, {
      params: this.data,
      openCallBack: () => GameLogic.Modules.Guide.checkUINextStep(PVE_GUIDE, PveGuideStep.Stop),
    });
  }
}
