import { ZqCore } from '@/launcher/ZqCore';
import { UIViewBase } from '@/ui/UIViewBase';
import type { ViewType } from '@/ui/ViewType';
import type { SimpleButton } from '@/widgets/SimpleButton';

/** The pop-up of the less frequent features; its `Main_MenuGroup` does the work. */
export class MainMenuView extends UIViewBase<{ readonly gmbtn: SimpleButton }, ViewType.MainMenuView> {
  override OnEnterStart(): void {
    this.parts.gmbtn.node.active = ZqCore.GM_Enable;
    this.parts.gmbtn.RegisterClickFunction(() => ZqCore.GM?.SwitchGMView(), this);
  }
}
