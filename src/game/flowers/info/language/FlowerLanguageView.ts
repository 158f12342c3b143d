/*
 * Fills the language card from the config row it was opened with. The declaration ties the view
 * type to a `CJ_flowers` row, which is what gives `GetParam` its type.
 */
import { localize } from '@/base/localization';
import type { CJ_flowers } from '@/config/CJ_ConfigFile';
import { tlan } from '@/config/tlan';
import type { Label, RichText } from '@/engine';
import { UIViewBase } from '@/ui/UIViewBase';
import type { ViewType } from '@/ui/ViewType';
import { FlowerUtil } from '../../FlowerUtil';

declare module '@/ui/ViewType' {
  interface ViewParams {
    [ViewType.FlowerLanguageView]: CJ_flowers;
  }
}

export interface FlowerLanguageParts {
  readonly txtFlowerName: Label;
  readonly txtFlowerDes: RichText;
}

/** A card with what a flower says in the language of flowers. */
export class FlowerLanguageView extends UIViewBase<FlowerLanguageParts, ViewType.FlowerLanguageView> {
  override OnEnterStart(): void {
    const { id, flower_Des } = this.GetParam();
    // The name is found through the flower's id, while the description comes from the row itself
    // by way of `tlan`.
    this.parts.txtFlowerName.text = localize(FlowerUtil.getFlowerName(id));
    this.parts.txtFlowerDes.text = localize(tlan(flower_Des));
  }
}
