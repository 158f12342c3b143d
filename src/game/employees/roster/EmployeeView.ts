import { EventID, type EventPayload } from '@/base/EventID';
import { EventMgr, listen } from '@/base/EventMgr';
import { GameLogic } from '@/core/GameLogic';
import { UIManager } from '@/ui/UIManager';
import { UIViewBase } from '@/ui/UIViewBase';
import { ViewType } from '@/ui/ViewType';
import type { DropDownComponents, DropDownModel } from '@/widgets/DropDownComponents';
import type { SimpleButton } from '@/widgets/SimpleButton';
import { GuideStep, markGuideTarget, reportGuideStep } from '../employeeGuide';
import type { EmployeePool } from './EmployeePool';
import type { NotOwnedList } from './NotOwnedList';
import { type OwnedList, RosterOrder } from './OwnedList';

export interface EmployeeViewParts {
  readonly employeePool: EmployeePool;
  readonly sort: DropDownComponents<RosterOrder>;
  readonly owned: OwnedList;
  readonly notOwned: NotOwnedList;
  readonly btnHelp: SimpleButton;
  readonly btnBench: SimpleButton;
}

const ORDERS: readonly DropDownModel<RosterOrder>[] = [
  { showString: '默认', modelData: RosterOrder.Level },
  { showString: '等级', modelData: RosterOrder.Level },
  { showString: '繁荣度', modelData: RosterOrder.Prosperity },
  { showString: '品质', modelData: RosterOrder.Quality },
];

/** The roster: every employee, the owned ones first. Its sections are built once for each opening. */
export class EmployeeView extends UIViewBase<EmployeeViewParts, ViewType.EmployeeView> {
  private get sections(): readonly OwnedList[] {
    return [this.parts.owned, this.parts.notOwned];
  }

  override OnEnterStart(): void {
    const { sort, btnHelp, btnBench, employeePool } = this.parts;
    const views = UIManager.Instance;
    this.OnP(2);
    listen(this, EventID.EMPLOYEE_INFO_SHOW, this.openDetail);
    sort.InitDropDown(ORDERS, this.onSort, this);
    btnHelp.RegisterClickFunction(() => views.Open(ViewType.UINotesView, { params: { id: this.GetViewType() } }), this);
    btnBench.RegisterClickFunction(() => views.Open(ViewType.EmployeeWorkBenchView), this);
    void employeePool.PreloadedPool(GameLogic.Modules.Employee.EmployeeList().length).then(() => this.ReP(1));
  }

  override OnEnterDone(): void {
    this.ReP(2);
  }

  override AllSettleDone(): void {
    super.AllSettleDone();
    const { owned, notOwned, btnBench } = this.parts;
    const { Employee } = GameLogic.Modules;
    owned.InitOwned(Employee.EmployeeListByOwned());
    notOwned.InitNotOwned(Employee.EmployeeListByNotOwned());
    btnBench.node.active = owned.EmployeeMap.length > 0;
    markGuideTarget(GuideStep.PickEmployee, owned.employeeItem[0]?.node);
    if (Employee.JumpToEmployeeID > 0)
      EventMgr.emit(EventID.EMPLOYEE_INFO_SHOW, { Params1: Employee.JumpToEmployeeID });
  }

  private onSort(): void {
    for (const section of this.sections) {
      section.Sort(this.parts.sort.CurrentSeleteModel?.modelData);
      section.UpdateAllItem();
    }
  }

  /** An id that is in neither section opens nothing. */
  private openDetail({ Params1 }: EventPayload<EventID.EMPLOYEE_INFO_SHOW>): void {
    const page = this.sections
      .map(({ EmployeeMap: list }) => ({ list, idx: list.findIndex(({ info }) => info.id === Params1) }))
      .find(({ idx }) => idx >= 0);
    if (!page) return;
    const openCallBack = () => reportGuideStep(GuideStep.PickEmployee);
    UIManager.Instance.Open(ViewType.EmployeeInfoView, { params: page, openCallBack });
  }
}
