import { EventID } from '@/base/EventID';
import { EventMgr, listen } from '@/base/EventMgr';
import { MS_PER_SECOND } from '@/base/time';
import { director, platform } from '@/engine';
import { UIManager } from '@/ui/UIManager';
import type { AnyView } from '@/ui/UIViewBase';
import { GameLogic } from '../GameLogic';

/** Until the client has caught up, but at least for a moment, and no longer than the player reads why. */
const SHIELD_SECONDS = { shortest: 1, longest: 2 } as const;

/**
 * For a dialog that closes when it has bought, used or listed something; in `OnEnterStart`. Without an answer that may
 * have been done all the same, so it closes too, rather than offer it again.
 */
export function closeIfUnanswered(view: AnyView): void {
  onUnanswered(view, () => UIManager.Instance.CloseView(view.GetViewType()));
}

/** Likewise for a view that stays after a payment, and is drawn anew when the client has caught up. */
export function pauseIfUnanswered(view: AnyView): void {
  onUnanswered(view, () => director.touches.renew(view.node));
}

/**
 * Runs when an action that was sent since now has got no answer. The finger that is about to tap again then pays for
 * nothing. A guide that waits for a button there keeps it.
 */
function onUnanswered(view: AnyView, act: () => void): void {
  const openedAt = platform().clock.elapsed();
  listen(view, EventID.NEWS_MISSED, (call) => {
    if ((call?.Params2 ?? -Infinity) < openedAt || GameLogic.Modules.Guide.isGuideRuning) return;
    act();
    shieldLastTap();
  });
}

function shieldLastTap(): void {
  const { touches } = director;
  const began = platform().clock.elapsed();
  const secondsPast = () => (platform().clock.elapsed() - began) / MS_PER_SECOND;
  touches.shield(SHIELD_SECONDS.longest);
  EventMgr.Instance.onOnce(EventID.CAUGHT_UP, () => touches.shield(SHIELD_SECONDS.shortest - secondsPast()));
}
