/*
 * Runs the screen of the collection book, keeping the panel of the current tab filled. The toggles
 * and the reply to the request in load both end in onTab, which shows or hides a panel and hands
 * it the kind to list. currentTab remembers the last tab turned on, for the moment when the reply
 * arrives.
 */
import { EventID } from '@/base/EventID';
import { listen } from '@/base/EventMgr';
import { GameLogic } from '@/core/GameLogic';
import { UIManager } from '@/ui/UIManager';
import { UIViewBase } from '@/ui/UIViewBase';
import { ViewType } from '@/ui/ViewType';
import type { SimpleButton } from '@/widgets/SimpleButton';
import type { SimpleToggle } from '@/widgets/SimpleToggle';
import { BookGuide } from '../bookGuide';
import { FlowersBookType } from '../Flowers';
import type { BookItemScrollView } from './BookItemScrollView';

export interface FlowersBookParts {
  readonly titleBtn: SimpleButton;
  /** Shared by flowers and vases. */
  readonly BookView: BookItemScrollView;
  readonly flowerArtView: BookItemScrollView;
  readonly flowerTgl: SimpleToggle;
  readonly flowerVaseTgl: SimpleToggle;
  readonly flowerArtTgl: SimpleToggle;
}

/** The collection book: every flower, vase and arrangement of the game, owned or not. */
export class FlowersBookView extends UIViewBase<FlowersBookParts, ViewType.FlowersBookView> {
  private currentTab = FlowersBookType.Flower;
  private isLoaded = false;

  override OnEnterStart(): void {
    const { titleBtn, flowerTgl, flowerVaseTgl, flowerArtTgl } = this.parts;
    titleBtn.RegisterClickFunction(this.onTitleClick, this);
    flowerTgl.RegisterToggleFunction(this.InitFlowerView, this);
    flowerVaseTgl.RegisterToggleFunction(this.InitFlowerVaseView, this);
    flowerArtTgl.RegisterToggleFunction(this.InitFlowerArtView, this);
    // isLoaded turns true in the reply alone, so a request that got no answer is sent again on
    // CAUGHT_UP. Once a reply is in, further events do nothing.
    listen(this, EventID.CAUGHT_UP, this.load);
    this.load();
  }

  /** The player may have changed the tab, or left, before the reply comes. */
  private load(): void {
    if (this.isLoaded) return;
    GameLogic.Modules.Flowers.SendUnLockFlowerArtMsg(() => {
      this.isLoaded = true;
      if (this.isValid) this.onTab(this.currentTab, true);
    });
  }

  private InitFlowerView(isOn: boolean): void {
    this.onTab(FlowersBookType.Flower, isOn);
  }

  private InitFlowerVaseView(isOn: boolean): void {
    this.onTab(FlowersBookType.FlowerVase, isOn);
    // Sits here and not in onTab, so the redraw after the reply does not count as the player
    // choosing the vase tab.
    if (isOn) GameLogic.Modules.Guide.checkUINextStep(BookGuide.id, BookGuide.step.vaseTab);
  }

  private InitFlowerArtView(isOn: boolean): void {
    this.onTab(FlowersBookType.FlowerArt, isOn);
  }

  private onTab(tab: FlowersBookType, isOn: boolean): void {
    const panel = tab === FlowersBookType.FlowerArt ? this.parts.flowerArtView : this.parts.BookView;
    // Flowers and vases share BookView, so a change between them needs the off call before the on
    // call. In the other order the panel would end up hidden.
    panel.node.active = isOn;
    if (!isOn) return;
    this.currentTab = tab;
    panel.setBookType(tab);
  }

  private onTitleClick(): void {
    UIManager.Instance.Open(ViewType.UINotesView, { params: { id: ViewType.FlowersBookView } });
  }
}
