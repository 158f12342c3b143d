/*
 * Switches the home screen between its plain state and the states in which its bars give way. Map
 * and guide events go through show(), which stores the state, sets the five bars and then has the
 * chat strip follow. The strip has a second condition of its own, so chat and level events recheck
 * it without touching the bars.
 */
import { EventID } from '@/base/EventID';
import { listen } from '@/base/EventMgr';
import { GameLogic } from '@/core/GameLogic';
import { Component, type Node } from '@/engine';
import type { BannerView } from '@/game/activity/banner/BannerView';
import type { ChatArticle } from '@/game/chat/ticker/ChatArticle';
import { MainUIShowState } from '@/game/map/Map_Enum';
import type { MainView_mainTask } from '../task/chain/MainView_mainTask';
import type { MainUI_HeadBar } from './MainUI_HeadBar';

export interface MainViewParts {
  readonly userItem: MainUI_HeadBar;
  readonly topLeft: Node;
  readonly topRight: Node;
  readonly bottomLeft: Node;
  readonly bottomRight: Node;
  readonly mainMenu: Node;
  readonly menuBtn: Node;
  readonly mainTask: MainView_mainTask;
  readonly chatArticle: ChatArticle;
  readonly banner: BannerView;
}

/** The screen over the player's own home. Its bars give way while a field is worked or the newcomer script runs. */
export class MainView extends Component<MainViewParts> {
  /**
   * Matches the layout as built, with the bars visible, so no show() call is needed at the start.
   */
  private mainuiShowState = MainUIShowState.mainUI;

  get Head(): Node {
    return this.parts.userItem.headNode;
  }

  get MenuBtn(): Node {
    return this.parts.menuBtn;
  }

  override onLoad(): void {
    const { mainUI, Plant_Operation_View, RookieGuideRuning } = MainUIShowState;
    listen(this, EventID.MAP_PLANT_DRAG_ITEM, () => this.show(Plant_Operation_View));
    // A truthy Params1 means that the state begins, a falsy one that the main screen returns. The
    // guide event below works in the same way.
    listen(this, EventID.MAP_FIELD_SELECT, ({ Params1 }) => this.show(Params1 ? Plant_Operation_View : mainUI));
    listen(this, EventID.ROOKIESTEP_STATE, ({ Params1 }) => this.show(Params1 ? RookieGuideRuning : mainUI));
    listen(this, EventID.CHAT_Inited, this.refreshChat);
    // The chat guide needs the strip also when the channel list could not be fetched.
    listen(this, EventID.USER_LV_UPDATE, this.refreshChat);
    listen(this, EventID.ACTIVITY_TOTAL_INIT, () => this.parts.banner.InitPageView());
  }

  override start(): void {
    this.refreshChat();
    this.parts.mainTask.checkTask();
  }

  /**
   * Just one state is held, and the latest event replaces it. The state must be stored before
   * refreshChat runs, because that reads it.
   */
  private show(state: MainUIShowState): void {
    const { topLeft, topRight, bottomLeft, bottomRight, mainMenu } = this.parts;
    this.mainuiShowState = state;
    for (const bar of [topLeft, topRight, bottomLeft, bottomRight, mainMenu]) {
      bar.active = state === MainUIShowState.mainUI;
    }
    this.refreshChat();
  }

  private refreshChat(): void {
    const { chatArticle } = this.parts;
    chatArticle.node.active = this.mainuiShowState === MainUIShowState.mainUI && GameLogic.Modules.Chat.CanChat;
  }
}
