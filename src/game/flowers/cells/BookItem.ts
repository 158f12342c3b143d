import { localize } from '@/base/localization';
import { Component, type Label, type Node, type ProgressBar } from '@/engine';
import type { Prop_TotalItem } from '@/game/items/Prop_TotalItem';
import type { SimpleButton } from '@/widgets/SimpleButton';

export interface BookItemParts {
  readonly button: SimpleButton;
  readonly comItem: Prop_TotalItem;
  readonly progressBar?: ProgressBar;
  readonly lockMask: Node;
  /** Holds `unLockTxt`. */
  readonly txtDesBg: Node;
  readonly unLockTxt: Label;
  /** Always shows the default unlock text, whatever it is given. */
  readonly isUseDefaultTxt?: boolean;
}

export const DefaultUnLockTxt = '插花解锁';

/** The base of the cells that show one kind of entry only. The book itself uses `FlowerBook_Item`. */
export abstract class BookItem<Entry, Parts extends BookItemParts = BookItemParts> extends Component<Parts> {
  itemID = 0;

  abstract InitItem(entry: Entry): void;

  protected abstract OnItemClick(entry: Entry): void;

  protected InitBookItem(itemID: number, entry: Entry): void {
    this.itemID = itemID;
    this.ShowItem();
    this.parts.button.RegisterClickFunction(() => this.OnItemClick(entry), this);
  }

  protected ShowItem(): void {
    this.parts.comItem.SetPropID(this.itemID);
  }

  protected SetProgressBar(fraction: number): void {
    if (this.parts.progressBar) this.parts.progressBar.progress = fraction;
  }

  protected SetUnLockTxt(text: string): void {
    this.parts.unLockTxt.text = this.parts.isUseDefaultTxt ? localize(DefaultUnLockTxt) : text;
  }
}
