/*
 * Runs the employee page over the list passed at opening. Entering stores the list and the page
 * number and connects buttons and events; when entry is done, the animation is created and
 * showPage draws the first page. Paging goes through showPage, which fills the owned or the
 * not-owned panel, while an update event redraws only the name plate and the favour bar. All
 * effects share one animation node, which moves to the place that the event names.
 */
import { EventID, type EventPayload } from '@/base/EventID';
import { listen } from '@/base/EventMgr';
import { GetRabdomNumber } from '@/base/functions';
import { localize } from '@/base/localization';
import { ResLoadUtil } from '@/base/ResLoadUtil';
import { tlan } from '@/config/tlan';
import { GameLogic } from '@/core/GameLogic';
import type { Label, Node, ProgressBar, Sprite } from '@/engine';
import { UIManager } from '@/ui/UIManager';
import { UIViewBase } from '@/ui/UIViewBase';
import { ViewType } from '@/ui/ViewType';
import type { SimpleAnim } from '@/widgets/SimpleAnim';
import type { SimpleButton } from '@/widgets/SimpleButton';
import type { Employee_RedPoint } from '../Employee_RedPoint';
import type { EmployeeInfo_Item } from '../EmployeeInfo_Item';
import type { EmployeeEntry } from '../EmployeeManager';
import { GuideStep, reportGuideStep } from '../employeeGuide';
import { EffectPlace } from '../employeesEvents';
import type { EmployeeInfo_NotOwned } from './EmployeeInfo_NotOwned';
import type { EmployeeInfo_Owned } from './EmployeeInfo_Owned';

declare module '@/ui/ViewType' {
  interface ViewParams {
    /** One section of the roster, and the page to begin on. */
    [ViewType.EmployeeInfoView]: { readonly list: readonly EmployeeEntry[]; readonly idx: number };
  }
}

export interface EmployeeInfoParts {
  readonly btnHelp: SimpleButton;
  readonly btnTale: SimpleButton;
  readonly btnLeft: SimpleButton;
  readonly btnRight: SimpleButton;
  readonly icon: Sprite;
  readonly viewAnimNode: Node;
  readonly info_Item: EmployeeInfo_Item;
  readonly dialog: Node;
  readonly txtDialog: Label;
  readonly progress: ProgressBar;
  readonly txtProgress: Label;
  readonly employeeUnLock: EmployeeInfo_Owned;
  readonly employeeLock: EmployeeInfo_NotOwned;
  readonly redPointList: readonly Employee_RedPoint[];
}

const BUBBLE_SECONDS = 1.5;

/** One employee at a time, paging through the list that it was opened with. */
export class EmployeeInfoView extends UIViewBase<EmployeeInfoParts, ViewType.EmployeeInfoView> {
  private employeeList: readonly EmployeeEntry[] = [];
  private curIdx = 0;
  private simpleAnim: SimpleAnim | undefined;
  /**
   * False from a tap until the bubble closes; taps in between are ignored, so one timer runs at a
   * time.
   */
  private isDialogClose = true;

  /**
   * Undefined when the index has no entry, for example with an empty list, so the methods that use
   * it return early.
   */
  private get employee(): EmployeeEntry | undefined {
    return this.employeeList[this.curIdx];
  }

  override OnEnterStart(): void {
    const { btnLeft, btnRight, btnTale, btnHelp, info_Item } = this.parts;
    // Assigns straight to the two fields, which the button handlers and OnEnterDone read.
    ({ list: this.employeeList, idx: this.curIdx } = this.GetParam());
    btnLeft.RegisterClickFunction(() => this.showPage(this.curIdx - 1), this);
    btnRight.RegisterClickFunction(() => this.showPage(this.curIdx + 1), this);
    btnTale.RegisterClickFunction(this.openStories, this);
    btnHelp.RegisterClickFunction(this.openHelp, this);
    info_Item.RegisterClickFunction(this.speak, this);
    listen(this, EventID.EMPLOYEE_LEVELUP, this.playEffect);
    listen(this, EventID.EMPLOYEE_INFO_UPDATE, this.drawStanding);
  }

  override OnEnterDone(): void {
    this.simpleAnim = GameLogic.Modules.Entity.CreateSimpleAnim();
    this.parts.viewAnimNode.addChild(this.simpleAnim.node);
    this.showPage(this.curIdx);
    // Only the sign of the id is tested here; the stories that open are those of the current page.
    if (GameLogic.Modules.Employee.JumpToEmployeeID > 0) this.openStories();
  }

  private showPage(index: number): void {
    const { icon, employeeLock, employeeUnLock, redPointList, btnLeft, btnRight } = this.parts;
    const employee = this.employeeList[index];
    // An index outside the list changes nothing, so the current page stays.
    if (!employee) return;
    const { info } = employee;
    // Set before drawStanding, which finds the employee through this index.
    this.curIdx = index;
    void ResLoadUtil.LoadEmployeeIcon(`spine/${info.EmployeeCfg.spineId}`, icon);
    employeeLock.node.active = info.lock;
    // Switched on before it is filled, because InitOwned relies on the tab handler that the panel
    // registers in onLoad.
    employeeUnLock.node.active = !info.lock;
    if (info.lock) employeeLock.InitNotOwned(employee);
    else employeeUnLock.InitOwned(employee);
    for (const badge of redPointList) badge.SetEmployeeSkillId(info.id);
    // With three employees, index 0 hides the left button and index 2 the right one, as 2 + 1 is
    // not below 3. A list of one hides both.
    btnLeft.node.active = index > 0;
    btnRight.node.active = index + 1 < this.employeeList.length;
    this.drawStanding();
  }

  private drawStanding(): void {
    if (!this.employee) return;
    const { info_Item, progress, txtProgress } = this.parts;
    const { exp, EmployeeLvCfg } = this.employee.info;
    const needed = EmployeeLvCfg?.exp ?? 0;
    info_Item.SetEmployeeInfo(this.employee);
    // With 30 of 120 the bar stands at 0.25. A requirement of zero or a missing level row gives a
    // full bar and avoids a division by zero.
    progress.progress = needed > 0 ? exp / needed : 1;
    txtProgress.text = `${exp}/${needed}`;
  }

  /** Says one of the lines that go with the next story. */
  private speak(): void {
    const { dialog, txtDialog } = this.parts;
    const info = this.employee?.info;
    if (!this.isDialogClose || !info) return;
    this.isDialogClose = false;
    // Takes the first story in list order whose level is not below the employee's, and its first
    // storysay entry. At level 3, with stories at 2, 4 and 6, that is the one at 4. If none fits,
    // the list is empty.
    const lines = info.stories.find(({ level }) => level >= info.level)?.storysay[0]?.params ?? [];
    const line = lines[GetRabdomNumber(0, lines.length - 1)];
    if (line) txtDialog.text = localize(tlan(line));
    // Without a line the bubble stays hidden, but the timer below still runs and lets the next tap
    // through.
    dialog.active = Boolean(line);
    this.after(BUBBLE_SECONDS, () => {
      dialog.active = false;
      this.isDialogClose = true;
    });
  }

  private playEffect({ Params1, Params2, Params3 }: EventPayload<EventID.EMPLOYEE_LEVELUP>): void {
    // An effect for the figure plays on this page's own node, any other on the node that the event
    // brings. Without a node the event is dropped.
    const host = Params1 === EffectPlace.Figure ? this.parts.viewAnimNode : Params3;
    if (!this.simpleAnim || !host) return;
    // Cleared before the move, so that the last effect does not appear at the new place.
    this.simpleAnim.ClearAnim();
    host.addChild(this.simpleAnim.node);
    this.simpleAnim.LoadSpine('guyuan', Params2);
  }

  private openStories(): void {
    if (!this.employee) return;
    // Reported from the open callback and not from the tap, so the guide step is tied to the
    // view's opening.
    const openCallBack = () => reportGuideStep(GuideStep.OpenStories);
    UIManager.Instance.Open(ViewType.EmployeeTaleView, { params: this.employee, openCallBack });
  }

  private openHelp(): void {
    UIManager.Instance.Open(ViewType.UINotesView, { params: { id: ViewType.EmployeeInfoView } });
  }
}
