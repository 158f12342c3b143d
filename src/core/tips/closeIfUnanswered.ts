import { EventID } from '@/base/EventID';
import { EventMgr, listen } from '@/base/EventMgr';
import { director, platform } from '@/engine';
import type { ApiName } from '@/net/ApiMap';
import { UIManager } from '@/ui/UIManager';
import type { AnyView } from '@/ui/UIViewBase';
import { GameLogic } from '../GameLogic';

/** As long as the player reads why, or until they can see what has become of it. */
const SHIELD_SECONDS = { longest: 2, afterCatchUp: 0.5 } as const;

/**
 * For a dialog that closes when one of these calls has bought, used or listed something; in `OnEnterStart`. Without an
 * answer that may have been done all the same, so it closes too, rather than offer it again. The finger that is about to
 * tap again then buys nothing else. A guide that waits for a button there keeps it.
 */
export function closeIfUnanswered(view: AnyView, ...apis: readonly ApiName[]): void {
  const openedAt = platform().clock.elapsed();
  listen(view, EventID.NEWS_MISSED, (call) => {
    const isOwn = apis.some((api) => api === call?.Params3) && (call?.Params2 ?? -Infinity) >= openedAt;
    if (!isOwn || GameLogic.Modules.Guide.isGuideRuning) return;
    UIManager.Instance.CloseView(view.GetViewType());
    director.touches.shield(SHIELD_SECONDS.longest);
    EventMgr.Instance.onOnce(EventID.CAUGHT_UP, shortenShield);
  });
}

function shortenShield(): void {
  director.touches.shield(SHIELD_SECONDS.afterCatchUp);
}
