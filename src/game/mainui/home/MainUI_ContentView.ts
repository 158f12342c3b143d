import { Component } from '@/engine';
import { MainUIShowState } from '@/game/map/Map_Enum';
import { UIManager } from '@/ui/UIManager';
import { ViewType } from '@/ui/ViewType';
import type { Main_MenuGroup } from '../menu/Main_MenuGroup';

/** The drag kind of a seed. */
const SEED_DRAG = 1;

/** The button bar of an earlier layout of the main screen. Nothing calls its handlers. */
export class MainUI_ContentView extends Component<{ readonly bottonBtnBar: Main_MenuGroup }> {
  private isDragging = false;

  onDragStart(kind: number): void {
    this.isDragging = true;
    if (kind === SEED_DRAG) UIManager.Instance.CloseView(ViewType.MainUIFarmingView);
    this.show(MainUIShowState.Plant_Operation_View);
  }

  onFieldTap(): void {
    this.show(MainUIShowState.Plant_Operation_View);
  }

  onTouchEnd(): void {
    if (!this.isDragging) return;
    this.isDragging = false;
    this.show(MainUIShowState.mainUI);
  }

  private show(state: MainUIShowState): void {
    this.parts.bottonBtnBar.node.active = state === MainUIShowState.mainUI;
  }
}
