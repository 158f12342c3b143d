/*
 * Lays out the home screen and wires its buttons. The buttons are made first, then decorated with
 * lock marks, red dots and guide hooks, and then placed in five bars at the corners and the bottom
 * edge. Three components share the root node: MainView shows and hides the bars, Main_MenuGroup
 * gets the buttons with their captions, and MainUI_IconBar feeds the two icon columns. The head
 * bar, banner, currency strip and chat strip stand outside the bars, so hiding those leaves them
 * alone.
 */
import { RedpointID } from '@/core/redpoint/RedpointID';
import { InputBlocker, type Node, prefab } from '@/engine';
import { activityBanner } from '@/game/activity/banner/BannerView.prefab';
import { activityColumn, chargeColumn } from '@/game/activity/bars/activityColumns.prefab';
import { chatStrip } from '@/game/chat/ticker/ChatArticle.prefab';
import { EmployeeBadgeKind } from '@/game/employees/Employee_RedPoint';
import { employeeBadge } from '@/game/employees/Employee_RedPoint.prefab';
import { FlowerBadgeKind } from '@/game/flowers/badges/Flower_RedPoint';
import { flowerBadge } from '@/game/flowers/badges/Flower_RedPoint.prefab';
import { guideCatch, hintEntrance } from '@/game/guide/guideCatch';
import { WeakGuideUIKey } from '@/game/guide/weakguide/WeakGuide_Catch';
import { EVERY_GUILD_CONDITION } from '@/game/guild/Guild_RedPoint';
import { withGuildBadge } from '@/game/guild/guildParts.prefab';
import { MoneyType } from '@/game/items/Money';
import { moneyCell } from '@/game/items/MoneyItem.prefab';
import { ActivityShop_RedPoint, ShopClaim } from '@/game/purchase/ActivityShop_RedPoint';
import { triggerGiftButton } from '@/game/purchase/triggerGift/TriggerGift_Btn.prefab';
import { shopLevelButton } from '@/game/shop/upgrade/ShopUpgrade_Btn.prefab';
import { Trade_RedPoint } from '@/game/social/trade/Trade_RedPoint';
import { ViewType } from '@/ui/ViewType';
import {
  column,
  dotOn,
  fullScreen,
  hidden,
  iconButton,
  label,
  named,
  picture,
  pin,
  row,
  space,
  surface,
  tappable,
  text,
} from '@/widgets/kit';
import { GrowPath_RedPoint } from '../level/GrowPath_RedPoint';
import { BUTTON_CAPTIONS, MainBtnType } from '../MainUI_Model';
import { Main_MenuBtn } from '../menu/Main_MenuBtn';
import { Main_MenuGroup } from '../menu/Main_MenuGroup';
import { MainMenu_RedPoint } from '../menu/MainMenu_RedPoint';
import { withLockMark } from '../menu/marks.prefab';
import { MENU_GUIDES } from '../menu/menuGuides';
import { mainTaskTip } from '../task/chain/MainView_mainTask.prefab';
import { ICON_COLUMN_WIDTH } from './MainUI_DynamicIconBar.prefab';
import { headBar } from './MainUI_HeadBar.prefab';
import { MainUI_IconBar } from './MainUI_IconBar';
import { MainView } from './MainView';

const EDGE = 16;
const BANNER_TOP = 82;
/** Where the corner columns begin, below the head bar and above the dock. */
const CORNER_TOP = 176;
/**
 * Clears the dock: its edge of 16 plus its height of 132 makes 148, which leaves a gap of 16.
 */
const CORNER_BOTTOM = 164;
const DOCK_HEIGHT = 132;
const DISC_SIZE = 88;

/**
 * Makes a round button without a caption. Main_MenuBtn goes on the button's own node, so marks
 * added to that node later move with it.
 */
function cornerButton(name: string, btnType: MainBtnType, icon: string): Main_MenuBtn {
  const simBtn = named(name, iconButton(icon, { size: DISC_SIZE }));
  return simBtn.node.addComponent(Main_MenuBtn, { btnType, simBtn });
}

/**
 * Makes a captioned dock button. The label starts empty and is handed over as btnLabel; the whole
 * column is the tap target, not just the picture. It is space.m lower than the dock that holds it.
 */
function dockButton(name: string, btnType: MainBtnType, icon: string): Main_MenuBtn {
  const btnLabel = label('', { ...text.strong, size: 24, width: 124 });
  const face = column({ name, width: 120, height: DOCK_HEIGHT - space.m }, picture(icon, 72), btnLabel);
  return face.addComponent(Main_MenuBtn, { btnType, simBtn: tappable(face, { btnLabel }) });
}

/**
 * Three money cells of equal width; the middle one, for freeMoney, is made without the plus.
 */
function currencyStrip(): Node {
  const cell = (moneyType: MoneyType, plus: boolean) => moneyCell(moneyType, { width: 184, plus });
  return row(
    { name: 'Top01', gap: space.s },
    cell(MoneyType.bonusMoney, true),
    cell(MoneyType.freeMoney, false),
    cell(MoneyType.water, true),
  );
}

export default prefab(() => {
  const activity = cornerButton('BtnActive', MainBtnType.Activity, 'icon/party-popper');
  const recharge = cornerButton('BtnRecharge', MainBtnType.Recharge, 'icon/gem-stone');
  const growPath = cornerButton('BtnFunc', MainBtnType.Func, 'icon/potted-plant');
  // These two come from their own factories, yet they join bottomBtns below and so must also
  // expose a btnType.
  const shop = shopLevelButton(DISC_SIZE);
  const gift = triggerGiftButton(DISC_SIZE);
  const exchange = cornerButton('BtnExchangeShop', MainBtnType.ExchangeShop, 'icon/shopping-bags');
  const book = dockButton('BtnFlowersBook', MainBtnType.FlowersBookBtn, 'icon/bouquet');
  const employees = dockButton('BtnRole', MainBtnType.EmployeesBtn, 'icon/woman-farmer-light');
  const trade = dockButton('BtnTrading', MainBtnType.TradingLobyBtn, 'icon/balance-scale');
  const guild = dockButton('BtnGuild', MainBtnType.FlowersMeetingBtn, 'icon/classical-building');
  const menu = dockButton('BtnMenu', MainBtnType.Menu, 'icon/basket');

  // Each lock mark is tied to the view type of its button. The menu button gets none.
  withLockMark(book, ViewType.FlowersBookView);
  withLockMark(employees, ViewType.EmployeeView);
  withLockMark(trade, ViewType.TradeView);
  withLockMark(guild, ViewType.GuildView);
  book.node.add(flowerBadge(FlowerBadgeKind.AnyVaseReward, FlowerBadgeKind.AnyFlower).node);
  withGuildBadge(guild, ...EVERY_GUILD_CONDITION);
  employeeBadge(employees, EmployeeBadgeKind.Anybody);
  // The claims that the recharge button's single dot stands for. A new kind of claim in the shop
  // has to be added here to count for this dot.
  const typeList = [ShopClaim.FreePack, ShopClaim.FreeAdGift, ShopClaim.AdMilestone, ShopClaim.AnyCard];
  recharge.node.with(ActivityShop_RedPoint, { ID: RedpointID.RD_Recharge, redPointNode: dotOn(recharge), typeList });
  trade.node.with(Trade_RedPoint, { ID: RedpointID.RD_Trade, redPointNode: dotOn(trade), isInitActive: true });
  growPath.node.with(GrowPath_RedPoint, { ID: RedpointID.RD_GrowPath, redPointNode: dotOn(growPath) });
  menu.node.with(MainMenu_RedPoint, { ID: RedpointID.RD_MainMenu, redPointNode: dotOn(menu) });
  guideCatch(growPath, '104401|1');
  guideCatch(exchange, '300201|1');
  guideCatch(book, '100301|1');
  guideCatch(employees, '103601|1');
  // The menu button is the first step of several guides, so each id in MENU_GUIDES is registered
  // with step 1. The const assertion keeps the template's literal type instead of widening it to
  // string.
  guideCatch(menu, ...MENU_GUIDES.map((guideId) => `${guideId}|1` as const));
  hintEntrance(menu, WeakGuideUIKey.MainUI_Menu);

  const mainTask = mainTaskTip();
  const userItem = headBar();
  const banner = activityBanner();
  // Starts hidden, and MainView turns it on once chat is allowed and the plain main screen is
  // showing.
  const chatArticle = hidden(guideCatch(chatStrip({ badge: true }), '103501|1'));
  const activityBar = activityColumn();
  const chargeBar = chargeColumn();
  const upper = { width: ICON_COLUMN_WIDTH, gap: space.m };
  const dock = { surface: surface.dock, height: DOCK_HEIGHT, padding: { x: space.m }, justify: 'between' } as const;
  // The keys double as part names: the object is spread into MainView's parts and its values
  // become children of the screen. A further bar added here would be drawn, but MainView.show
  // switches only the bars that it lists by name, so it must be added there too. InputBlocker sits
  // on the whole dock row and so covers the gaps between its buttons as well.
  const bars = {
    topLeft: pin(column({ name: 'TopLeft', ...upper }, activity, activityBar), { left: EDGE, top: CORNER_TOP }),
    topRight: pin(column({ name: 'TopRight', ...upper }, recharge, chargeBar), { right: EDGE, top: CORNER_TOP }),
    bottomLeft: pin(
      column(
        { name: 'BottomLeft', gap: space.l, align: 'start' },
        row({ gap: space.l, padding: { left: space.s } }, shop, growPath, gift),
        mainTask,
      ),
      { left: EDGE, bottom: CORNER_BOTTOM },
    ),
    bottomRight: pin(column({ name: 'BottomRight' }, exchange), {
      right: EDGE + space.s,
      bottom: CORNER_BOTTOM + EDGE,
    }),
    mainMenu: pin(row({ name: 'Bottom', ...dock }, book, employees, trade, guild, menu).with(InputBlocker), {
      left: EDGE,
      right: EDGE,
      bottom: EDGE,
    }),
  };

  // The captions below are mapped from this same array, so index i of menuNameGroup belongs to
  // index i of bottomBtns. A button left out of the array reaches Main_MenuGroup neither as a
  // button nor as a caption.
  const bottomBtns = [activity, recharge, growPath, shop, gift, exchange, book, employees, trade, guild, menu];
  return fullScreen(
    pin(currencyStrip(), { right: EDGE, top: space.xs }),
    pin(banner, { right: EDGE, top: BANNER_TOP }),
    pin(userItem, { left: EDGE, top: EDGE }),
    pin(chatArticle, { centerX: 0, top: CORNER_TOP }),
    ...Object.values(bars),
  )
    .set({ name: 'MainView' })
    .with(MainView, { ...bars, userItem, banner, chatArticle, mainTask, menuBtn: menu.node })
    .with(Main_MenuGroup, {
      bottomBtns,
      menuNameGroup: bottomBtns.map(({ btnType }) => BUTTON_CAPTIONS[btnType]),
    })
    .with(MainUI_IconBar, { activityBar, chargeBar });
});
