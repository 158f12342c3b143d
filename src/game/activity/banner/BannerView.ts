import { showRemotePicture } from '@/base/ResLoadUtil';
import { GameLogic } from '@/core/GameLogic';
import { Component, type Node, type Sprite, type Timer, type VirtualList } from '@/engine';
import { NetConfig } from '@/net/NetConfig';
import { ActivityShowType } from '../activityApi';

const AUTO_PLAY_SECONDS = 3;
const TURN_SECONDS = 0.5;
/** A page that lies this close to its place has arrived. */
const AT_REST = 0.5;

export interface BannerViewParts {
  /** Holds the pages and their dots. */
  readonly bgNode: Node;
  /** Horizontal, with pages as wide as its window. */
  readonly pageView: VirtualList<Sprite>;
  /** One dot for each page; that of the page on show is selected. */
  readonly indicatorContent: VirtualList;
}

/** The main screen's carousel of activity pictures. It turns by itself and can be swiped; taps do nothing. */
export class BannerView extends Component<BannerViewParts> {
  private _currentPageIndex = 0;
  private autoPlay: Timer | undefined;

  override onLoad(): void {
    this.addCleanup(this.parts.pageView.scrollView.scrollEnded.on(() => this.onScrollEnded()));
  }

  InitPageView(): void {
    this.LoadActivity();
    this.AutoPlay();
  }

  private LoadActivity(): void {
    const { bgNode, pageView, indicatorContent } = this.parts;
    const activityList = GameLogic.Modules.Activity.getActiveDatasbyShowType(ActivityShowType.Banner);
    bgNode.active = activityList.length > 0;
    pageView.show(activityList, (page, { unlockId }) => {
      void showRemotePicture(page, NetConfig.uiview_res_full(`mainview/${unlockId}`));
    });
    indicatorContent.count = activityList.length;
    indicatorContent.selectedIndex = this._currentPageIndex;
  }

  private AutoPlay(): void {
    this.autoPlay ??= this.every(AUTO_PLAY_SECONDS, () => this.turnPage());
  }

  private turnPage(): void {
    const { pageView } = this.parts;
    const next = this._currentPageIndex + 1;
    if (pageView.count < 2 || pageView.scrollView.isDragging) return;
    pageView.scrollTo(next < pageView.count ? next : 0, TURN_SECONDS);
  }

  /** A swipe may end between two pages, and then goes on to the nearer. */
  private onScrollEnded(): void {
    const { pageView, indicatorContent } = this.parts;
    const { offset, viewLength } = pageView.scrollView;
    const index = Math.round(offset / viewLength);
    this._currentPageIndex = index;
    indicatorContent.selectedIndex = index;
    if (Math.abs(offset - index * viewLength) > AT_REST) pageView.scrollTo(index, TURN_SECONDS);
  }
}
