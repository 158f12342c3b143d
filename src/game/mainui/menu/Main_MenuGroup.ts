/*
 * Gives a set of feature buttons their captions and sends each tap to the handler for its button
 * type. Most handlers open a view through the action controller or the UI manager; those used
 * inside the menu usually close it as well. Taps that belong to a tutorial are then reported to
 * the guide module, after the call that opens the view. One table serves both the main screen and
 * the menu, so the parts alone decide which entries can be reached.
 */
import { StringIsEmpty } from '@/base/functions';
import { localize } from '@/base/localization';
import { ResLoadUtil } from '@/base/ResLoadUtil';
import { GameLogic } from '@/core/GameLogic';
import { TipsUtil } from '@/core/tips/TipsUtil';
import { Component, type Node, type TextAsset } from '@/engine';
import { ActionCtrl } from '@/game/guide/ActionCtrl';
import { WeakGuideUIKey } from '@/game/guide/weakguide/WeakGuide_Catch';
import { NetConfig } from '@/net/NetConfig';
import { FailureText } from '@/ui/FailureMessage';
import { UIManager } from '@/ui/UIManager';
import { ViewType } from '@/ui/ViewType';
import { MainBtnType } from '../MainUI_Model';
import type { Main_MenuBtn } from './Main_MenuBtn';
import { MainUI_checkLock } from './MainUI_checkLock';
import { MENU_GUIDES, MenuGuide } from './menuGuides';

export interface MenuGroupParts {
  readonly bottomBtns: readonly Main_MenuBtn[];
  /** The buttons' captions, in their order. */
  readonly menuNameGroup: readonly string[];
}

/** The step of its tutorial that a tap completes: the first on the main screen, the second inside the menu. */
const SCREEN_STEP = 1;
const MENU_STEP = 2;
/** The exchange shops that are listed from the main screen. */
const MAIN_SCREEN_ENTRANCE = 0;

/** Wires the feature buttons of the main screen, or of the main menu, to what they open. */
export class Main_MenuGroup extends Component<MenuGroupParts> {
  /**
   * The `Record` type demands an entry for every button type, so a new enum member does not
   * compile until it is handled here. The entries are arrow functions, which keeps `this` bound to
   * the group.
   */
  private readonly handlers: Readonly<Record<MainBtnType, (node: Node) => void>> = {
    [MainBtnType.None]: doNothing,
    [MainBtnType.Activity]: () => UIManager.Instance.Open(ViewType.ActivityEnterView),
    [MainBtnType.Recharge]: () => openFeature(ViewType.ActivityShopView),
    [MainBtnType.Func]: () => {
      UIManager.Instance.Open(ViewType.GrowPathView);
      reportStep(SCREEN_STEP, MenuGuide.GrowPath);
    },
    [MainBtnType.SmallShop]: () => openFeature(ViewType.ShopUpgradeView),
    [MainBtnType.LimitTime]: openTriggerGifts,
    // The shop ids for this entrance are looked up at the tap and passed along as the view's
    // parameters.
    [MainBtnType.ExchangeShop]: () => {
      const shops = GameLogic.Modules.ExchangeShop.ExchangeShopIDList(MAIN_SCREEN_ENTRANCE);
      ActionCtrl.Instance.OpenView_Action(ViewType.ExchangeShopView, shops);
      reportStep(SCREEN_STEP, MenuGuide.ExchangeShop);
    },
    [MainBtnType.FlowersBookBtn]: () => openFeature(ViewType.FlowersBookView, MenuGuide.FlowerBook),
    [MainBtnType.EmployeesBtn]: () => openFeature(ViewType.EmployeeView, MenuGuide.Employee),
    [MainBtnType.TradingLobyBtn]: () => openFeature(ViewType.TradeView),
    [MainBtnType.FlowersMeetingBtn]: () => GameLogic.Modules.CanDo.OpenGuild(),
    [MainBtnType.Menu]: (node) => this.OpenMainMenu(node),

    [MainBtnType.Mall]: () => leaveMenuFor(ViewType.EmailView),
    [MainBtnType.Friend]: () => {
      leaveMenuFor(ViewType.FriendView);
      reportStep(MENU_STEP, MenuGuide.Friend, MenuGuide.FriendVisit);
    },
    // The weak guide is asked about this node while the arguments are evaluated, so before the
    // view opens and the menu closes.
    [MainBtnType.Wardrobe]: (node) => {
      leaveMenuFor(ViewType.ClothView, GameLogic.Modules.WeakGuide.isPassWeakCatch(node));
      reportStep(MENU_STEP, MenuGuide.Wardrobe);
    },
    // Opens no view: it switches the main screen's state, then closes the menu.
    [MainBtnType.Fitment]: () => {
      GameLogic.Modules.Deco.ChangeMainUIState(true);
      closeMenu();
    },
    [MainBtnType.Album]: doNothing,
    [MainBtnType.Rank]: () => {
      leaveMenuFor(ViewType.RankingView);
      reportStep(MENU_STEP, MenuGuide.Rank);
    },
    [MainBtnType.Task]: () => {
      leaveMenuFor(ViewType.TaskView);
      reportStep(MENU_STEP, MenuGuide.Task);
    },
    [MainBtnType.BackPack]: () => leaveMenuFor(ViewType.BagView),
    [MainBtnType.Announcement]: () => this.openAnnouncement(),
    [MainBtnType.Circle]: doNothing,
    // Opened without closing the menu, unlike the items that go through `leaveMenuFor`.
    [MainBtnType.Setting]: () => UIManager.Instance.Open(ViewType.SettingView),
    [MainBtnType.Photograph]: doNothing,
    [MainBtnType.DailySignIn]: () => leaveMenuFor(ViewType.DailySignInView),
  };

  override start(): void {
    const { bottomBtns, menuNameGroup } = this.parts;
    for (const [index, button] of bottomBtns.entries()) {
      // A button without a caption at its index gets an empty one. `this` goes along as the target
      // because the button calls the handler with it, and the handler reads the table from it.
      button.SetData(localize(menuNameGroup[index] ?? ''), this.OnBtnClickHandler, this);
      // This first check is needed: a lock starts out as not locked, and its event listeners check
      // again only while it is locked. Without this call the mark would stay hidden. Buttons
      // without a lock are skipped.
      button.getComponent(MainUI_checkLock)?.checkIsLock();
    }
  }

  /**
   * The node is passed on for the handlers that ask the weak guide about it; the others ignore it.
   */
  OnBtnClickHandler(type: MainBtnType, node: Node): void {
    this.handlers[type](node);
  }

  private OpenMainMenu(node: Node): void {
    // Asked before the menu opens, since the answer is one of its parameters.
    const weakGuide = GameLogic.Modules.WeakGuide.isWeakEntrance(String(WeakGuideUIKey.MainUI_Menu), node);
    UIManager.Instance.Open(ViewType.MainMenuView, { weakGuide });
    // A tap here is the first step of five tutorials, so it is reported for each of them.
    reportStep(SCREEN_STEP, ...MENU_GUIDES);
  }

  /**
   * The menu closes only once a text has arrived and its view has been opened. An empty text
   * leaves the menu as it was, and a failed load shows a tip.
   */
  private openAnnouncement(): void {
    const show = ({ text }: TextAsset) => {
      if (StringIsEmpty(text)) return;
      UIManager.Instance.Open(ViewType.AnnouncementView, { params: [text] });
      closeMenu();
    };
    ResLoadUtil.LoadRemoteTxt(NetConfig.GameNoticeUrl, show, this, () => TipsUtil.ShowFloat(FailureText.Tap));
  }
}

/** For an item that has no feature behind it. */
function doNothing(): void {}

/**
 * Without a guide id, nothing is reported.
 */
function openFeature(viewType: ViewType, guideId?: number): void {
  ActionCtrl.Instance.OpenView_Action(viewType);
  if (guideId) reportStep(SCREEN_STEP, guideId);
}

/** The list is fetched again first, since its last gift may have ended. */
function openTriggerGifts(): void {
  const { TriggerGift } = GameLogic.Modules;
  // Reads `HasGift` inside the callback, so that the answer comes from after the request. With no
  // gift left, nothing opens.
  const open = () => {
    if (TriggerGift.HasGift) UIManager.Instance.Open(ViewType.TriggerGiftView, { params: 0 });
  };
  void TriggerGift.req_GiftInit(open, () => TipsUtil.ShowFloat(FailureText.Tap));
}

/** The menu closes even when the feature is locked and only shows its tip. */
function leaveMenuFor(viewType: ViewType, isHintEntrance = false): void {
  // `undefined` fills the place of the view's parameters, so that the hint flag lands in the
  // third.
  ActionCtrl.Instance.OpenView_Action(viewType, undefined, isHintEntrance);
  closeMenu();
}

function closeMenu(): void {
  UIManager.Instance.CloseView(ViewType.MainMenuView);
}

/**
 * Reports the same step for each id in turn: the friend button reports step 2 for 101201, then for
 * 101202.
 */
function reportStep(step: number, ...guideIds: readonly number[]): void {
  for (const guideId of guideIds) GameLogic.Modules.Guide.checkUINextStep(guideId, step);
}
