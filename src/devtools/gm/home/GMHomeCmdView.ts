/*
 * Connects the rows of the home command panel to GMTool. The view neither parses nor checks the
 * typed text; it passes the strings on as they are. Panel and console are separate views, so this
 * one stays open after a command until its own close button is pressed.
 */
import { HomeCmd } from '@/game/characters/home/HomePresence';
import { UIViewBase } from '@/ui/UIViewBase';
import type { ViewType } from '@/ui/ViewType';
import { GMLogic } from '../GMLogic';
import type { GMSimpleButton } from '../widgets/GMSimpleButton';
import type { GMViewItem } from '../widgets/GMViewItem';

export interface GMHomeCmdViewParts {
  readonly moveItem: GMViewItem;
  readonly employeePlantItem: GMViewItem;
  readonly employeeFlowerItem: GMViewItem;
  readonly employeeAddWaterItem: GMViewItem;
  /** These three are connected to nothing. */
  readonly playWaterAnim: GMViewItem;
  readonly btn2: GMSimpleButton;
  readonly btn3: GMSimpleButton;
  readonly closeBtn: GMSimpleButton;
}

/** Sends a walk into a home's relay group, and sets the employees' field work. */
export class GMHomeCmdView extends UIViewBase<GMHomeCmdViewParts, ViewType.GMHomeCmdView> {
  /**
   * The handlers look up GMTool at the click, so a click does nothing while there is no tool.
   */
  override OnEnterStart(): void {
    const { moveItem, employeePlantItem, employeeFlowerItem, employeeAddWaterItem, closeBtn } = this.parts;
    // The row's three fields arrive in the order in which the prefab declares them: home id, x, y.
    // Reordering the hints there would silently swap the arguments here.
    moveItem.AddClick((group, x, y) => GMLogic.GMTool?.HomeCmd(HomeCmd.Goto, group, x, y), this);
    employeePlantItem.AddClick((land) => GMLogic.GMTool?.saveEmpPlant(land), this);
    employeeFlowerItem.AddClick((employeeId, flowerId) => GMLogic.GMTool?.saveEmpFlower(employeeId, flowerId), this);
    employeeAddWaterItem.AddClick((water) => GMLogic.GMTool?.empAddWater(water), this);
    closeBtn.RegisterClickFunction(this.SelfClose, this);
  }
}
