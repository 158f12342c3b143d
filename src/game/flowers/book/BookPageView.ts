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
  readonly btnShare: SimpleButton;
  readonly fxContent: SharePanel;
}

/** The base of the book's info views: one entry at a time, arrows to its neighbours, and sharing. */
export abstract class BookPageView<Entry, Parts extends BookPageParts, Type extends ViewType> extends UIViewBase<
  Parts,
  Type
> {
  private dataList: readonly Entry[] = [];
  private pageIndex = 0;

  protected abstract draw(entry: Entry): void;

  protected get entry(): Entry | undefined {
    return this.dataList[this.pageIndex];
  }

  /** Takes the list, which later parameters do not replace. */
  protected openPages({ dataList, index }: BookPageParams<Entry>): void {
    const { btnLeft, btnRight, btnShare, fxContent } = this.parts;
    this.dataList = dataList;
    this.pageIndex = index;
    btnLeft.RegisterClickFunction(() => this.turn(-1), this);
    btnRight.RegisterClickFunction(() => this.turn(1), this);
    btnShare.RegisterClickFunction(() => fxContent.share(), this);
  }

  /** Lets a button act on whichever entry is shown when it is tapped. */
  protected onTap(button: SimpleButton, handler: (entry: Entry) => void): void {
    button.RegisterClickFunction(() => this.entry !== undefined && handler.call(this, this.entry), this);
  }

  protected UpdateInfoView(): void {
    const { entry } = this;
    this.parts.btnLeft.node.active = this.pageIndex > 0;
    this.parts.btnRight.node.active = this.pageIndex < this.dataList.length - 1;
    if (entry !== undefined) this.draw(entry);
  }

  /** Only what the player has can be shared. */
  protected offerShare(isOwned: boolean, shareId: number): void {
    this.parts.btnShare.node.active = isOwned;
    this.parts.fxContent.initSharePanelItems(isOwned ? shareId : 0);
  }

  private turn(pages: number): void {
    this.pageIndex += pages;
    this.UpdateInfoView();
  }
}
