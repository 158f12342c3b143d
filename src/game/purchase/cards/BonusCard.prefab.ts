/*
 * Builds the page of the privilege cards and the daily welfare and connects its nodes to their
 * components. The page has two tab bodies that start hidden; BonusCard turns on the one whose
 * toggle is checked. Both card panels share one entitlement tip, and that tip and the reward tip
 * are added to the page itself, after the bodies, instead of to a panel. The order of the toggles
 * matters, since BonusCard takes the first for the cards and the second for the welfare.
 */
import { RedpointID } from '@/core/redpoint/RedpointID';
import { type Child, node } from '@/engine';
import { giftBoxFrame, milestoneBar } from '@/game/items/milestones/milestones.prefab';
import { progressRewardTipOf } from '@/game/items/ProgressRewardTip.prefab';
import { ITEM_SIZE, itemCell } from '@/game/items/Prop_TotalItem.prefab';
import { rewardRow } from '@/game/items/RewardRow.prefab';
import { CellRow } from '@/widgets/CellRow';
import {
  box,
  button,
  cellRow,
  claimedTick,
  column,
  dotOn,
  fill,
  fullScreen,
  hidden,
  label,
  picture,
  pin,
  row,
  scrollArea,
  space,
  surface,
  tabs,
  tappable,
  text,
} from '@/widgets/kit';
import type { SimpleToggle } from '@/widgets/SimpleToggle';
import { cdnPicture } from '@/widgets/UIView_cdn_res.prefab';
import { CardID } from '../purchaseApi';
import { rechargeButton } from '../RechargeButton.prefab';
import { PAGE_AREA, shopBanner, WIDTH } from '../recharge/shopLayout.prefab';
import { BonusCard } from './BonusCard';
import { BonusCard_RedPoint } from './BonusCard_RedPoint';
import { BonusCardInfo, type DailyRewardCell } from './BonusCardInfo';
import { BonusTip } from './BonusTip';
import {
  BonusCard_ProgressReward,
  BonusCard_ProgressRewardItem,
  BonusCard_ProgressRewardTip,
} from './welfareMilestones';

const CARD_FACE = { width: 240, height: 160 };
/** Down to the point from which the tip's places beside the cards are measured. */
const TIP_ORIGIN = 611;

/**
 * Builds the shared tip, hidden at first. The full-screen root is at once the button that closes
 * the tip and the node that BonusTip switches on and off, so a tap anywhere on it reaches the
 * close handler. The list starts empty, because BonusTip makes its lines through `item` at each
 * opening and destroys them on closing.
 */
function entitlementTip(): BonusTip {
  const lines = scrollArea({ align: 'start', gap: space.xs, longest: 420 });
  // Anchored at its top edge, so that the place BonusTip sets holds for the top of the bubble
  // however many lines it has.
  const bubble = column({ surface: surface.bubble, padding: space.m, anchorY: 1 }, lines);
  const root = hidden(fullScreen(pin(node({}, bubble), { top: TIP_ORIGIN })));
  const item = (line: string) => row({ gap: space.s }, picture('icon/blossom', 28), label(line, { name: 'txtDes' }));
  return root.addComponent(BonusTip, {
    btnBack: tappable(root, { pressScale: 1 }),
    bubble,
    content: lines.content,
    item,
  });
}

/**
 * The tick is a child of the item's own node and sticks out 8 beyond its upper right corner. It is
 * returned as `get` so that BonusCardInfo can switch it without touching the item.
 */
function dailyRewardCell(): DailyRewardCell {
  const item = itemCell(ITEM_SIZE.small);
  const get = pin(claimedTick(), { top: -8, right: -8 });
  return { node: item.node.add(get), item, get };
}

/**
 * Builds the panel of one card. `hasShop` decides whether there is a button to the exchange shop;
 * without it btnShop stays undefined, and BonusCardInfo then registers no handler for it.
 */
function cardPanel(title: string, face: Child, bonusTip: BonusTip, hasShop: boolean): BonusCardInfo {
  // The cell hides its own count because BonusCardInfo writes it into txtNum beside it, as in
  // `X300`.
  const reward = itemCell(ITEM_SIZE.small, { count: 'none' });
  const txtNum = label('', text.heading);
  const rewardList = cellRow(CellRow<DailyRewardCell>, dailyRewardCell, { longest: 278 });
  const btnCheck = button('查看权益', { tone: 'blue', size: 'small', width: 176 });
  const btnShop = hasShop ? button('权益商店', { size: 'small', width: 176 }) : undefined;
  const btnRecharge = rechargeButton({ width: 220 });
  const line = (caption: string, ...items: Child[]) =>
    row(
      { surface: surface.well, width: 410, gap: space.s, padding: space.s, justify: 'start' },
      label(caption, { ...text.small, bold: true }),
      ...items,
    );
  return box(
    surface.card,
    { name: 'card', width: WIDTH, height: 380 },
    pin(column({ gap: space.xs }, face, label(title, text.heading)), { left: space.m, top: space.l }),
    pin(column({ gap: space.s }, line('立即获得', reward, txtNum), line('每日领取', rewardList)), {
      right: space.m,
      top: space.l,
    }),
    pin(row({ gap: space.s }, btnCheck, ...(btnShop ? [btnShop] : [])), { left: space.m, bottom: 30 }),
    pin(btnRecharge, { right: space.m, bottom: 24 }),
  ).addComponent(BonusCardInfo, { btnCheck, reward, txtNum, rewardList, btnRecharge, btnShop, bonusTip });
}

/**
 * Given to milestoneBar as the builder of the bar's boxes.
 */
function welfareBox(): BonusCard_ProgressRewardItem {
  const [root, parts] = giftBoxFrame();
  return root.addComponent(BonusCard_ProgressRewardItem, parts);
}

/**
 * Puts a red dot on a tab. Both tabs use the same RedpointID, so it is typeList that makes each
 * dot answer for its own cards.
 */
function badge({ node: tab }: SimpleToggle, ...typeList: CardID[]): void {
  tab.with(BonusCard_RedPoint, { ID: RedpointID.RD_BonusesCard, redPointNode: dotOn(tab), typeList });
}

/** It covers the shop's whole body, so that its tips can. */
export function bonusCardPage(): BonusCard {
  const bonusTip = entitlementTip();
  // The month card stands above the lifetime card. BonusCardInfo relies on this when it picks the
  // upper or the lower place for the tip by the card's id.
  const cardList = [
    cardPanel('月卡', cdnPicture('activity/activityshopview/bounsCard/sdy_qyk_yk', CARD_FACE), bonusTip, true),
    cardPanel('终身卡', cdnPicture('activity/activityshopview/bounsCard/sdy_qyk_nk', CARD_FACE), bonusTip, false),
  ];
  const bonusCardNode = hidden(column({ gap: space.m }, ...cardList));

  const rewardList = rewardRow(ITEM_SIZE.large, { name: true });
  const btnDraw = button('领取', { tone: 'gold', size: 'large' });
  const progressReward = milestoneBar(BonusCard_ProgressReward, welfareBox, '累计领取');
  const daily = column(
    { surface: surface.card, width: WIDTH, height: 584, gap: space.l },
    label('今日福利', text.heading),
    label('店铺等级越高，每日奖励越丰厚', text.accent),
    row({ surface: surface.well, width: WIDTH - 2 * space.l, height: 220 }, rewardList),
    btnDraw,
  );
  const flowerShopCardNode = hidden(column({ gap: space.m }, daily, progressReward));

  const { node: tabBar, toggles: tglGroup } = tabs(['权益卡', '花店福利'], 240);
  badge(tglGroup[0], CardID.Month, CardID.Lifetime);
  badge(tglGroup[1], CardID.Welfare);
  const bg_res = shopBanner();
  const rewardTip = progressRewardTipOf(BonusCard_ProgressRewardTip);
  const pages = column(
    { gap: space.s, justify: 'start', padding: { top: space.s } },
    tabBar,
    bonusCardNode,
    flowerShopCardNode,
  );
  return fill(node({}, bg_res, pin(pages, PAGE_AREA), bonusTip, rewardTip)).addComponent(BonusCard, {
    cardList,
    bonusCardNode,
    flowerShopCardNode,
    progressReward,
    rewardTip,
    rewardList,
    btnDraw,
    tglGroup,
    bg_res,
  });
}
