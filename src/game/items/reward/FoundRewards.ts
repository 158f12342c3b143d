import { EventID, type EventPayload } from '@/base/EventID';
import { EventMgr } from '@/base/EventMgr';
import { MS_PER_SECOND } from '@/base/time';
import { GameLogic } from '@/core/GameLogic';
import { platform } from '@/engine';
import { isBeingLed } from '@/game/guide/isBeingLed';
import { NetApi } from '@/net/NetApi';
import type { PropCount_Model } from '../PropCount_Model';
import { PropUtil } from '../PropUtil';

/** The server may act on a call for this long after the client has given it up. */
const LATE_MS = 5 * MS_PER_SECOND;
/** They only give back what the player has put up for sale. */
const TAKING_BACK: readonly (string | undefined)[] = [NetApi.FlowerSell_OffSell, NetApi.tradeItem_offSell];

/** What the player was given without hearing of it, as the reply was lost. It is shown when the client has caught up. */
export class FoundRewards {
  /** Until a catch-up has found all that the lost reply can have brought. */
  private lostAt: number | undefined;
  private waiting: PropCount_Model[] = [];

  listen(): void {
    EventMgr.on(EventID.NEWS_MISSED, this.noteMiss, this);
  }

  /** Takes what a catch-up has changed in the bag. Without a lost reply it came in another way, and is no news. */
  add(deltas: readonly PropCount_Model[]): void {
    if (this.lostAt === undefined) return;
    if (deltas.length > 0) GameLogic.Modules.Guide.noteDeedFound();
    if (platform().clock.elapsed() > this.lostAt + LATE_MS) this.lostAt = undefined;
    this.waiting.push(...deltas.filter(PropUtil.isListed));
  }

  /** Waits for the end of a guide or a story, which the catch-up itself may have started. */
  show(): void {
    if (this.waiting.length > 0 && !isBeingLed()) PropUtil.ShowRewardPanel(this.waiting.splice(0));
  }

  private noteMiss(call: EventPayload<EventID.NEWS_MISSED>): void {
    if (!call?.Params1 || call.Params2 === undefined || TAKING_BACK.includes(call.Params3)) return;
    this.lostAt = platform().clock.elapsed();
  }
}
