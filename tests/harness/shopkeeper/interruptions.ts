import { ViewType } from '@/ui/ViewType';
import type { Game } from '../Game';

/** These open unasked, and want the player's whole attention. */
const UNASKED: readonly ViewType[] = [
  ViewType.StoryDialogueView,
  ViewType.LvUpView,
  ViewType.EmployeeGetView,
  ViewType.ActionOpenTipView,
  ViewType.BuyMonthCardView,
  ViewType.FirstChargeGiftView,
  ViewType.LimitCardFaceView,
  ViewType.TriggerGiftView,
];

/** Watches every frame, across reloads. The set gains a line whenever two guides, stories or pop-ups meet. */
export function watchForClashes(game: Game): ReadonlySet<string> {
  const clashes = new Set<string>();
  let lastGuide = 0;
  game.world.clock.onFrame(() => {
    const { ZqCore } = game.client;
    if (!ZqCore.GameLogic || !ZqCore.isGameRunning) return;
    const { UI, Guide, taskManager } = game.modules;
    const guide = Guide.isGuideRuning ? Guide.runingGuideID : 0;
    // One guide runs at a time, so a second one shows as taking the first one's place.
    const guides = [...new Set(guide ? [lastGuide || guide, guide] : [])].map((id) => `guide ${id}`);
    const views = UI.openedViews.map((view) => view.GetViewType()).filter((type) => UNASKED.includes(type));
    const present = [...guides, ...views.map((type) => ViewType[type])];
    if (present.length > 1) clashes.add(`${present.join(' and ')} at step ${taskManager.mainTaskInfo?.id}`);
    lastGuide = guide;
  });
  return clashes;
}
