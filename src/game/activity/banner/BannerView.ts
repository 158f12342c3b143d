import { showRemotePicture } from '@/base/ResLoadUtil';
import { GameLogic } from '@/core/GameLogic';
import { Component, type Node, type ScrollView, type Sprite, type Timer, type VirtualList } from '@/engine';
import { NetConfig } from '@/net/NetConfig';
import { ActivityShowType } from '../activityApi';

const AUTO_PLAY_SECONDS = 3;
const TURN_SECONDS = 0.5;
/** A page that lies this close to its place has arrived. */
const AT_REST = 0.5;

export interface BannerViewParts {
  /** Holds the pages and their dots. */
  readonly bgNode: Node;
  /** Holds all pages in a row. A recycling list would fetch a picture anew at every turn. */
  readonly pageView: ScrollView;
  /** Makes a page, as wide as the window. */
  readonly pageItem: () => Sprite;
  /** One dot for each page; that of the page on show is selected. */
  readonly indicatorContent: VirtualList;
}

/** The main screen's carousel of activity pictures. It turns by itself and can be swiped; taps do nothing. */
export class BannerView extends Component<BannerViewParts> {
  private _currentPageIndex = 0;
  private pages: Sprite[] = [];
  private autoPlay: Timer | undefined;

  override onLoad(): void {
    this.addCleanup(this.parts.pageView.scrollEnded.on(() => this.onScrollEnded()));
  }

  InitPageView(): void {
    this.LoadActivity();
    this.AutoPlay();
  }

  private LoadActivity(): void {
    const { bgNode, pageView, pageItem, indicatorContent } = this.parts;
    const activityList = GameLogic.Modules.Activity.getActiveDatasbyShowType(ActivityShowType.Banner);
    bgNode.active = activityList.length > 0;
    const outdated = this.pages;
    this.pages = activityList.map(({ unlockId }) => {
      const page = pageItem();
      pageView.content.addChild(page.node);
      void showRemotePicture(page, NetConfig.uiview_res_full(`mainview/${unlockId}`));
      return page;
    });
    // Only now, so that the new pages have taken over their pictures.
    for (const { node } of outdated) node.destroy();
    indicatorContent.count = activityList.length;
    indicatorContent.selectedIndex = this._currentPageIndex;
  }

  private AutoPlay(): void {
    this.autoPlay ??= this.every(AUTO_PLAY_SECONDS, () => this.turnPage());
  }

  private turnPage(): void {
    const next = this._currentPageIndex + 1;
    if (this.pages.length < 2 || this.parts.pageView.isDragging) return;
    this.scrollToPage(next < this.pages.length ? next : 0);
  }

  private scrollToPage(index: number): void {
    const { pageView } = this.parts;
    pageView.scrollToOffset(index * pageView.viewLength, TURN_SECONDS);
  }

  /** A swipe may end between two pages, and then goes on to the nearer. */
  private onScrollEnded(): void {
    const { pageView, indicatorContent } = this.parts;
    const { offset, viewLength } = pageView;
    const index = Math.round(offset / viewLength);
    this._currentPageIndex = index;
    indicatorContent.selectedIndex = index;
    if (Math.abs(offset - index * viewLength) > AT_REST) this.scrollToPage(index);
  }
}
