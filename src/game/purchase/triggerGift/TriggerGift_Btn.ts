import { EventID } from '@/base/EventID';
import { listen } from '@/base/EventMgr';
import { GameLogic } from '@/core/GameLogic';
import type { Node } from '@/engine';
import { Main_MenuBtn, type MenuBtnParts } from '@/game/mainui/menu/Main_MenuBtn';
import { ZqCore } from '@/launcher/ZqCore';
import type { CountdownLabel } from '@/widgets/CountdownLabel';

export interface TriggerGiftBtnParts extends MenuBtnParts {
  /** Writes the button's caption. */
  readonly countdown: CountdownLabel;
}

/** The main screen's button of the gifts on offer, which counts the first one down. Without a gift it is hidden. */
export class TriggerGift_Btn extends Main_MenuBtn<TriggerGiftBtnParts> {
  constructor(node: Node, parts: TriggerGiftBtnParts) {
    super(node, parts);
    // It is built hidden, and a hidden node never loads.
    listen(this, EventID.ACTIVITY_TRIGGERGIFT_INIT, this.RefreshState);
  }

  private RefreshState(): void {
    const gift = GameLogic.Modules.TriggerGift.TriggerGiftGroup.find(({ endTime }) => endTime > ZqCore.now);
    this.node.active = gift !== undefined;
    if (gift) this.parts.countdown.countTo(gift.endTime, { onEnd: () => this.RefreshState() });
  }
}
