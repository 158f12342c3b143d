import { EventID } from '@/base/EventID';
import { EventMgr } from '@/base/EventMgr';
import { UIManager } from '@/ui/UIManager';
import { ViewType } from '@/ui/ViewType';

/** Opens the curtain. If its view cannot be loaded, its two events are posted all the same, so the scene still changes. */
export function showCurtain(): void {
  UIManager.Instance.openView(ViewType.SwitchSceneView, (error) => error && switchUncovered());
}

function switchUncovered(): void {
  void EventMgr.Instance.wait(EventID.SWITCH_SCENE_CALLOPEN).then(() => EventMgr.emit(EventID.SWITCH_SCENE_ANIM_DONE));
  EventMgr.emit(EventID.SWITCH_SCENE_CALLCLOSE_DONE);
}
