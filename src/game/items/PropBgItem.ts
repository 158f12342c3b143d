/*
 * Draws one bag entry and opens its tip on a tap. Assigning `data` stores the entry and redraws
 * the icon, frame and button; a tap later reads that same entry, so a cell without data ignores
 * it.
 */
import { Logger } from '@/base/Logger';
import { ConfigUtil } from '@/config/ConfigUtil';
import { Button, Component } from '@/engine';
import type { ItemData } from './Bag';
import type { Prop_Bg } from './Prop_Bg';
import type { PropImgSimple } from './PropImgSimple';
import { PropUtil } from './PropUtil';

export interface PropBgItemParts {
  readonly bg: Prop_Bg;
  readonly propImg: PropImgSimple;
  /** Whether it takes taps; it does by default. */
  readonly active?: boolean;
  /** Whether its tip offers to use the item. */
  readonly isFromBag?: boolean;
}

/** A bag entry's icon in its frame, which opens the item's tip. */
export class PropBgItem extends Component<PropBgItemParts> {
  /**
   * A change takes effect on taps at once, but the button's `interactable` follows only when
   * `data` is next assigned.
   */
  active = this.parts.active ?? true;
  isFromBag = this.parts.isFromBag ?? false;
  /**
   * Looked up once, at construction, so the button has to be on the node before this component is
   * added.
   */
  private readonly button = this.getComponent(Button);
  private entry: ItemData | undefined;
  private onClick: (() => void) | undefined;

  override onLoad(): void {
    this.button?.clicked.on(() => this.clickShowInfo());
  }

  get data(): ItemData | undefined {
    return this.entry;
  }

  set data(entry: ItemData) {
    this.entry = entry;
    this.updateView(entry);
  }

  /**
   * Without a target the callback is dropped, which has the same effect as `clearCall`.
   */
  setClickCall(callback: () => void, target: object | undefined): void {
    this.onClick = target && callback.bind(target);
  }

  clearCall(): void {
    this.onClick = undefined;
  }

  clickShowInfo(): void {
    if (!this.active || !this.entry) return;
    Logger.info(this.isFromBag, 'isFromBag');
    PropUtil.ShowPropTip(this.entry.toPC(), this.isFromBag);
    // The owner's callback runs only for bag cells, after the tip has been requested.
    if (this.isFromBag) this.onClick?.();
  }

  private updateView({ itemId }: ItemData): void {
    this.parts.propImg.SetPropID(itemId);
    const row = ConfigUtil.getConfigByItemId(itemId);
    if (!row) Logger.info(itemId, '无配置');
    this.parts.bg.SetGradeID(row?.item_grade_id ?? 0);
    if (this.button) this.button.interactable = this.active;
  }
}
