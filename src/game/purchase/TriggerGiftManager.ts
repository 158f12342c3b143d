import { ModuleManagerBase } from '@/core/ModuleManagerBase';

/** Gifts offered for a limited time. TODO(purchase): an inert placeholder; its records, requests and hooks are missing. */
export class TriggerGiftManager extends ModuleManagerBase {
  readonly HasGift: boolean = false;

  /** False when the offer of the month card has opened in place of what the player asked for. */
  ShowMonthCardPropView(): boolean {
    return true;
  }
}
