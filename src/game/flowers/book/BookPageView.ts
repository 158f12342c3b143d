import { UIViewBase } from '@/ui/UIViewBase';
import type { ViewType } from '@/ui/ViewType';
import type { SimpleButton } from '@/widgets/SimpleButton';
import type { SharePanel } from '../share/SharePanel';

export interface BookPageParams<Entry> {
  /** The list that the player tapped in, in its order. */
  readonly dataList: readonly Entry[];
  readonly index: number;
}

export interface BookPageParts {
  readonly btnLeft: SimpleButton;
  readonly btnRight: SimpleButton;
  readonly fxContent: SharePanel;
}

/** The base of the book's info views: one entry at a time, arrows to its neighbours, and sharing. */
export abstract class BookPageView<Entry, Parts extends BookPageParts, Type extends ViewType> extends UIViewBase<
  Parts,
  Type
> {
  private dataList: readonly Entry[] = [];
  private pageIndex = 0;

  protected abstract readonly shareBtn: SimpleButton;

  protected abstract draw(entry: Entry): void;

  protected get entry(): Entry | undefined {
    return this.dataList[this.pageIndex];
  }

  /** Takes the list, which later parameters do not replace. */
  protected openPages({ dataList, index }: BookPageParams<Entry>): void {
    this.dataList = dataList;
    this.pageIndex = index;
    this.parts.btnLeft.RegisterClickFunction(this.OnLeft, this);
    this.parts.btnRight.RegisterClickFunction(this.OnRight, this);
    this.shareBtn.RegisterClickFunction(() => this.parts.fxContent.share(), this);
  }

  /** Lets a button act on whichever entry is shown when it is tapped. */
  protected onTap(button: SimpleButton, handler: (entry: Entry) => void): void {
    button.RegisterClickFunction(() => this.entry !== undefined && handler.call(this, this.entry), this);
  }

  protected UpdateInfoView(): void {
    const { entry } = this;
    this.ChangeBtnActive();
    if (entry !== undefined) this.draw(entry);
  }

  /** Only what the player has can be shared. */
  protected offerShare(isOwned: boolean, shareId: number): void {
    this.shareBtn.node.active = isOwned;
    this.parts.fxContent.initSharePanelItems(isOwned ? shareId : 0);
  }

  private ChangeBtnActive(): void {
    this.parts.btnLeft.node.active = this.pageIndex > 0;
    this.parts.btnRight.node.active = this.pageIndex < this.dataList.length - 1;
  }

  private OnLeft(): void {
    this.pageIndex--;
    this.UpdateInfoView();
  }

  private OnRight(): void {
    this.pageIndex++;
    this.UpdateInfoView();
  }
}
