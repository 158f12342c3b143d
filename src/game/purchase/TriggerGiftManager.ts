import { ModuleManagerBase } from '@/core/ModuleManagerBase';
import type { ViewType } from '@/ui/ViewType';
import { TriggerGiftRequest } from './TriggerGiftRequest';
import type { TriggerGift } from './triggerGiftApi';

declare module '@/ui/ViewType' {
  interface ViewParams {
    [ViewType.TriggerGiftView]: number | undefined;
  }
}

/**
 * Gifts offered for a limited time.
 * TODO(purchase): the hooks that fetch and announce the list, its expiry, the offer screen and the stand-in's route.
 */
export class TriggerGiftManager extends ModuleManagerBase {
  private readonly request = new TriggerGiftRequest();
  private giftList: readonly TriggerGift[] = [];

  get TriggerGiftGroup(): readonly TriggerGift[] {
    return this.giftList;
  }

  get HasGift(): boolean {
    return this.giftList.length > 0;
  }

  req_GiftInit(done: () => void): void {
    this.request.req_GiftInit(({ giftList }) => {
      this.giftList = giftList;
      done();
    });
  }

  /** False when the offer of the month card has opened in place of what the player asked for. */
  ShowMonthCardPropView(): boolean {
    return true;
  }
}
