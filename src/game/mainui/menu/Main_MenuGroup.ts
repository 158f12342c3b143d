import { StringIsEmpty } from '@/base/functions';
import { localize } from '@/base/localization';
import { ResLoadUtil } from '@/base/ResLoadUtil';
import { GameLogic } from '@/core/GameLogic';
import { Component, type Node, type TextAsset } from '@/engine';
import { ActionCtrl } from '@/game/guide/ActionCtrl';
import { WeakGuideUIKey } from '@/game/guide/weakguide/WeakGuide_Catch';
import { NetConfig } from '@/net/NetConfig';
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
  override start(): void {
    const { bottomBtns, menuNameGroup } = this.parts;
    for (const [index, button] of bottomBtns.entries()) {
      button.SetData(localize(menuNameGroup[index] ?? ''), this.OnBtnClickHandler, this);
      button.getComponent(MainUI_checkLock)?.checkIsLock();
    }
  }

  OnBtnClickHandler(type: MainBtnType, node: Node): void {
    if (type <= MainBtnType.Menu) this.onScreenButton(type, node);
    else this.onMenuItem(type, node);
  }

  private onScreenButton(type: MainBtnType, node: Node): void {
    const hub = ActionCtrl.Instance;
    const { CanDo, ExchangeShop } = GameLogic.Modules;
    switch (type) {
      case MainBtnType.Activity:
        UIManager.Instance.Open(ViewType.ActivityEnterView);
        break;
      case MainBtnType.Recharge:
        hub.OpenView_Action(ViewType.ActivityShopView);
        break;
      case MainBtnType.Func:
        UIManager.Instance.Open(ViewType.GrowPathView);
        reportStep(SCREEN_STEP, MenuGuide.GrowPath);
        break;
      case MainBtnType.SmallShop:
        hub.OpenView_Action(ViewType.ShopUpgradeView);
        break;
      case MainBtnType.LimitTime:
        openTriggerGifts();
        break;
      case MainBtnType.ExchangeShop:
        hub.OpenView_Action(ViewType.ExchangeShopView, ExchangeShop.ExchangeShopIDList(MAIN_SCREEN_ENTRANCE));
        reportStep(SCREEN_STEP, MenuGuide.ExchangeShop);
        break;
      case MainBtnType.FlowersBookBtn:
        hub.OpenView_Action(ViewType.FlowersBookView);
        reportStep(SCREEN_STEP, MenuGuide.FlowerBook);
        break;
      case MainBtnType.EmployeesBtn:
        hub.OpenView_Action(ViewType.EmployeeView);
        reportStep(SCREEN_STEP, MenuGuide.Employee);
        break;
      case MainBtnType.TradingLobyBtn:
        hub.OpenView_Action(ViewType.TradeView);
        break;
      case MainBtnType.FlowersMeetingBtn:
        CanDo.OpenGuild();
        break;
      case MainBtnType.Menu:
        this.OpenMainMenu(node);
        break;
    }
  }

  /** The album, the circle and the camera have no feature behind them. */
  private onMenuItem(type: MainBtnType, node: Node): void {
    const { Deco, WeakGuide } = GameLogic.Modules;
    switch (type) {
      case MainBtnType.Mall:
        leaveMenuFor(ViewType.EmailView);
        break;
      case MainBtnType.Friend:
        leaveMenuFor(ViewType.FriendView);
        reportStep(MENU_STEP, MenuGuide.Friend, MenuGuide.FriendVisit);
        break;
      case MainBtnType.Wardrobe:
        leaveMenuFor(ViewType.ClothView, WeakGuide.isPassWeakCatch(node));
        reportStep(MENU_STEP, MenuGuide.Wardrobe);
        break;
      case MainBtnType.Fitment:
        Deco.ChangeMainUIState(true);
        closeMenu();
        break;
      case MainBtnType.Rank:
        leaveMenuFor(ViewType.RankingView);
        reportStep(MENU_STEP, MenuGuide.Rank);
        break;
      case MainBtnType.Task:
        leaveMenuFor(ViewType.TaskView);
        reportStep(MENU_STEP, MenuGuide.Task);
        break;
      case MainBtnType.BackPack:
        leaveMenuFor(ViewType.BagView);
        break;
      case MainBtnType.Announcement:
        this.openAnnouncement();
        break;
      case MainBtnType.Setting:
        UIManager.Instance.Open(ViewType.SettingView);
        break;
      case MainBtnType.DailySignIn:
        leaveMenuFor(ViewType.DailySignInView);
        break;
    }
  }

  private OpenMainMenu(node: Node): void {
    const weakGuide = GameLogic.Modules.WeakGuide.isWeakEntrance(String(WeakGuideUIKey.MainUI_Menu), node);
    UIManager.Instance.Open(ViewType.MainMenuView, { weakGuide });
    reportStep(SCREEN_STEP, ...MENU_GUIDES);
  }

  private openAnnouncement(): void {
    const show = ({ text }: TextAsset) => {
      if (StringIsEmpty(text)) return;
      UIManager.Instance.Open(ViewType.AnnouncementView, { params: [text] });
      closeMenu();
    };
    ResLoadUtil.LoadRemoteTxt(NetConfig.GameNoticeUrl, show, this);
  }
}

/** The list is fetched again first, since its last gift may have ended. */
function openTriggerGifts(): void {
  const { TriggerGift } = GameLogic.Modules;
  TriggerGift.req_GiftInit(() => {
    if (TriggerGift.HasGift) UIManager.Instance.Open(ViewType.TriggerGiftView, { params: 0 });
  });
}

/** The menu closes even when the feature is locked and only shows its tip. */
function leaveMenuFor(viewType: ViewType, isHintEntrance = false): void {
  ActionCtrl.Instance.OpenView_Action(viewType, undefined, isHintEntrance);
  closeMenu();
}

function closeMenu(): void {
  UIManager.Instance.CloseView(ViewType.MainMenuView);
}

function reportStep(step: number, ...guideIds: readonly number[]): void {
  for (const guideId of guideIds) GameLogic.Modules.Guide.checkUINextStep(guideId, step);
}
