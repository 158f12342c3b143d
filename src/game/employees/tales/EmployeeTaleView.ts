/*
 * Runs the dialog of one employee's stories and liked flowers, with the employee passed in as the
 * view's parameter. The tab handler is attached on entering, and checking the first toggle
 * afterwards brings up the stories. Each change of tab shows one list, hides the other and fills
 * the shown one anew.
 */
import { GameLogic } from '@/core/GameLogic';
import type { VirtualList } from '@/engine';
import { UIViewBase } from '@/ui/UIViewBase';
import type { ViewType } from '@/ui/ViewType';
import type { SimpleToggle } from '@/widgets/SimpleToggle';
import type { EmployeeEntry } from '../EmployeeManager';
import type { LikedFlower } from '../LikedFlower';
import { onTabChosen } from '../onTabChosen';
import { nextRung } from './ladder';
import type { TaleItem } from './TaleItem';

declare module '@/ui/ViewType' {
  // Ties this view's type to its parameter, so that GetParam returns an EmployeeEntry.
  interface ViewParams {
    [ViewType.EmployeeTaleView]: EmployeeEntry;
  }
}

export interface EmployeeTaleParts {
  readonly tglGroup: readonly [stories: SimpleToggle, flowers: SimpleToggle];
  readonly taleList: VirtualList<TaleItem>;
  readonly flowerList: VirtualList<LikedFlower>;
}

const STORY_TAB = 1;
const SCROLL_SECONDS = 0.5;

/** An employee's ladder of stories, and their favourite flowers. */
export class EmployeeTaleView extends UIViewBase<EmployeeTaleParts, ViewType.EmployeeTaleView> {
  override OnEnterStart(): void {
    onTabChosen(this.parts.tglGroup, (tab) => this.showTab(tab));
  }

  override OnEnterDone(): void {
    this.parts.tglGroup[0].isCheck = true;
  }

  override OnRelease(): void {
    GameLogic.Modules.Employee.RemoveQuickParams();
  }

  private showTab(tab: number): void {
    this.parts.taleList.node.active = tab === STORY_TAB;
    this.parts.flowerList.node.active = tab !== STORY_TAB;
    if (tab === STORY_TAB) this.RefreshTale();
    else this.RefreshFlower();
  }

  private RefreshTale(): void {
    const { taleList } = this.parts;
    const employee = this.GetParam();
    // Highest level first, the order that nextRung expects and that puts the next lower story at
    // index + 1.
    const tales = employee.info.stories.sort((a, b) => b.level - a.level);
    const levels = tales.map(({ level }) => level);
    // The lowest story has none below and is paired with itself. Its rung is then either empty or
    // full, and rungFill never divides by zero.
    taleList.show(tales, (cell, tale, index) => cell.InitTale(tale, tales[index + 1] ?? tale, employee));
    // With no stories nextRung would return -1, hence the check. With levels 20, 15, 10 and favour
    // 12 it gives row 1, the story of level 15.
    if (tales.length > 0) taleList.scrollTo(nextRung(employee.info.level, levels), SCROLL_SECONDS);
  }

  private RefreshFlower(): void {
    this.parts.flowerList.show(this.GetParam().info.likedFlowers, (cell, flowerId) => cell.setFlower(flowerId));
  }
}
