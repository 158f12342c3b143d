import { ActionCtrl } from '@/game/guide/ActionCtrl';
import { UIManager } from '@/ui/UIManager';
import { UIViewBase } from '@/ui/UIViewBase';
import { ViewType } from '@/ui/ViewType';
import type { SimpleButton } from '@/widgets/SimpleButton';

/** After a lost battle: two ways to grow stronger. */
export class PveFailView extends UIViewBase<{ readonly btn1: SimpleButton; readonly btn2: SimpleButton }> {
  override OnEnterStart(): void {
    this.parts.btn1.RegisterClickFunction(this.openBaihuace, this);
    this.parts.btn2.RegisterClickFunction(this.openguyuan, this);
  }

  private openBaihuace(): void {
    leaveFor(ViewType.FlowersBookView);
  }

  private openguyuan(): void {
    leaveFor(ViewType.EmployeeView);
  }
}

/** The target is spared by name, since a view whose prefab is held has opened inside the call. */
function leaveFor(target: ViewType): void {
  if (ActionCtrl.Instance.OpenView_Action(target)) UIManager.Instance.CloseAllViewsImmedia(target);
}
