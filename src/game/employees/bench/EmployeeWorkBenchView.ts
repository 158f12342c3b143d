/*
 * Loads the bench record and hands it to the rewards tab. The reply and the choice of a tab may
 * come in either order: load stores the record and fills a running bag, while showTab fills the
 * bag from the stored record. CAUGHT_UP runs the same load again.
 */
import { EventID } from '@/base/EventID';
import { listen } from '@/base/EventMgr';
import { GameLogic } from '@/core/GameLogic';
import { UIViewBase } from '@/ui/UIViewBase';
import type { ViewType } from '@/ui/ViewType';
import type { SimpleToggle } from '@/widgets/SimpleToggle';
import type { BenchRecord } from '../employeesApi';
import { onTabChosen } from '../onTabChosen';
import type { WorkBench_FlowerBag } from './WorkBench_FlowerBag';
import type { WorkBench_Setting } from './WorkBench_Setting';

export interface EmployeeWorkBenchParts {
  readonly tglGroup: readonly [rewards: SimpleToggle, settings: SimpleToggle];
  readonly flowerBag: WorkBench_FlowerBag;
  readonly setting: WorkBench_Setting;
}

const REWARD_TAB = 1;

/** The work bench, where the employees' idle rewards are claimed. */
export class EmployeeWorkBenchView extends UIViewBase<EmployeeWorkBenchParts, ViewType.EmployeeWorkBenchView> {
  private employeeWorkData: BenchRecord | undefined;

  override OnEnterStart(): void {
    this.OnP(2);
    onTabChosen(this.parts.tglGroup, (tab) => this.showTab(tab));
    listen(this, EventID.CAUGHT_UP, this.load);
    this.load();
  }

  override OnEnterDone(): void {
    this.ReP(2);
  }

  override AllSettleDone(): void {
    super.AllSettleDone();
    this.parts.tglGroup[0].isCheck = true;
  }

  private load(): void {
    void GameLogic.Modules.EmployeeWork.req_Init(({ startTime, waterTotal, reward }) => {
      const { flowerBag } = this.parts;
      // The bag keeps this same object and a claim writes into it, so a later change of tab shows
      // the state after the claim.
      this.employeeWorkData = { startTime, waterTotal, reward };
      // A bag that is not running is left alone; showTab fills it when the rewards tab is next
      // chosen.
      if (flowerBag.isRunning) flowerBag.InitBag(this.employeeWorkData);
      this.ReP(1);
    }, this.FailP);
  }

  private showTab(tab: number): void {
    const { flowerBag, setting } = this.parts;
    flowerBag.node.active = tab === REWARD_TAB;
    setting.node.active = tab !== REWARD_TAB;
    if (tab === REWARD_TAB && this.employeeWorkData) flowerBag.InitBag(this.employeeWorkData);
  }
}
