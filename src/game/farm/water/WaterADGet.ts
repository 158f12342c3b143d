/*
 * Shows the advert offer for water and runs it. `onLoad` wires the button and writes the amount
 * once, while `refreshBtn` redraws what depends on the views left, at the start, after an advert
 * and whenever the owner calls it.
 */
import { localize } from '@/base/localization';
import { firstAmount } from '@/config/ConfigUtil';
import { GameLogic } from '@/core/GameLogic';
import { Component, type Label } from '@/engine';
import { PropUtil } from '@/game/items/PropUtil';
import type { SimpleButton } from '@/widgets/SimpleButton';

export interface WaterADGetParts {
  /** The views left today. */
  readonly word: Label;
  /** The water that one brings. */
  readonly numLabel: Label;
  readonly btn: SimpleButton;
}

/** Water for watching an advert. Without such an offer it reads as used up. */
export class WaterADGet extends Component<WaterADGetParts> {
  private get offer() {
    return GameLogic.Modules.AD.GetADWeater();
  }

  override onLoad(): void {
    this.parts.btn.RegisterClickFunction(this.clickAd, this);
    this.parts.numLabel.text = firstAmount(this.offer?.adCfg?.reward)?.count ?? 0;
    this.refreshBtn();
  }

  refreshBtn(): void {
    const { btn, word } = this.parts;
    const remaining = this.offer?.RemainderNum ?? 0;
    btn.SetLabal(localize(remaining > 0 ? '观看' : '领完了'));
    btn.SetEnableWithGray(remaining > 0);
    word.text = `今日剩余次数:${remaining}`;
  }

  private clickAd(): void {
    if (!this.offer) return;
    GameLogic.Modules.AD.WatchAD(this.offer.id, ({ deltaItems }) => {
      // The view may be gone by the time the advert is over. Only the redraw depends on it: the
      // reward goes to the panel and the bag either way.
      if (this.isValid) this.refreshBtn();
      PropUtil.ShowRewardPanel_AddBag(deltaItems);
    });
  }
}
