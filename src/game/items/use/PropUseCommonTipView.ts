/*
 * Runs the dialog in which the player sets a count and nothing else. The stepper starts at the
 * most that may be used. On confirmation a pack goes out through the shared bag request, while a
 * pill goes either to a flower picker or straight to the feeding request.
 */
import type { CJ_items } from '@/config/CJ_ConfigFile';
import { GameLogic } from '@/core/GameLogic';
import { UIManager } from '@/ui/UIManager';
import { ViewType } from '@/ui/ViewType';
import { isPill } from '../itemsApi';
import type { PropCount_Model } from '../PropCount_Model';
import { PropUseDialog, type PropUseParts } from './PropUseDialog';

/** The `item_subtype` of a pill whose flower the player picks. */
const FOR_CHOSEN_FLOWER = 1;
const ANY_FLOWER = 0;

/** Asks how many of a pack or a pill to use. */
export class PropUseCommonTipView extends PropUseDialog<PropUseParts> {
  protected updateView(_item: CJ_items, most: number): void {
    this.parts.countCom.count = most;
  }

  protected OnClickHandler(item: CJ_items, count: number): void {
    const pills = { itemId: item.id, count };
    if (!isPill(item)) this.sendUse(item, count);
    else if (item.item_subtype === FOR_CHOSEN_FLOWER) this.pickFlowerFor(pills);
    else void this.feedAnyFlower(pills);
  }

  private pickFlowerFor(pills: PropCount_Model): void {
    UIManager.Instance.Open(ViewType.EatDrugView, {
      params: pills,
      // Closes this dialog once the picker has opened without an error. With an error it stays, so
      // the player keeps the count.
      openCallBack: (error) => error || this.SelfClose(),
    });
  }

  private async feedAnyFlower(pills: PropCount_Model): Promise<void> {
    // A falsy answer leaves the dialog open for another try.
    if (await GameLogic.Modules.Flowers.req_EatDrugFlower(pills, ANY_FLOWER)) this.SelfClose();
  }
}
