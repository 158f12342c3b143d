/*
 * Joins the shops, products, cards, advert gifts and VIP levels into one content pack. The tables
 * and texts of the neighbouring modules are spread side by side, so their keys must differ: a
 * later table of the same name would replace an earlier one whole, not add its rows. `TABS` is
 * used twice, for the activity rows and for the banners, which keeps the two in step.
 */
import { Function_ID } from '@/core/unlock/Function_ID';
import { ActivityShowType } from '@/game/activity/activityApi';
import { ViewType } from '@/ui/ViewType';
import { defineActivities } from '../activity/defineActivities';
import { icon } from '../art/icon';
import { PALETTE as P } from '../art/palette';
import { collect, defineContent } from '../pack';
import { adGiftTables, adGiftTexts } from './adGifts';
import { awning, giftCard, offerScene, PRESENTS, shopBanner } from './art';
import { CARD_FACES, cardItems, cardTables, cardTexts, cardTypes } from './cards';
import { exchangeTables, exchangeTexts } from './exchangeShops';
import { productPictures, productTables, productTexts } from './products';
import { vipLevels, vipPictures } from './vip';

/**
 * Each entry gives a `note` row and a text of its lines joined by line breaks, both under
 * `note_<id>`. The figures are plain words here: 10 points a yuan and the market's 6 hours are set
 * in the products and the exchange shops, so a change there has to be repeated in these lines.
 */
const NOTES = [
  {
    id: ViewType.ExchangeShopView,
    lines: [
      '1. 用金币、钻石和各种代币兑换商品，每家商店收的货币不同。',
      '2. 限购次数在每天、每周一或每月一日的0点恢复，总限购不会恢复。',
      '3. 限时集市每6小时换一批商品，也可以花钻石立即刷新，价格逐次上涨，每天重置。',
      '4. 有些商品要等级或繁荣度达到要求才能兑换。已经拥有的花卡、花瓶和装扮不再出售。',
    ],
  },
  {
    id: ViewType.VIPView,
    lines: [
      '1. 每充值1元获得10点VIP经验，领取每日免费礼包也能获得。',
      '2. 达到新的等级后，特权立即生效，并取代上一级的特权。',
      '3. 每一级的特权礼包可以领取一次。',
    ],
  },
];

/** The tabs of the recharge shop, in their order, each with the banner of its page. */
// biome-ignore format: one tab to a line
const TABS = [
  { feature: Function_ID.Recharge_1043, banner: shopBanner(P.blue, ['coin', icon('gem-stone'), 'money-bag']) },
  { feature: Function_ID.DirectPurchaseGift_1046, banner: shopBanner(P.pink, ['bouquet', PRESENTS.pink, 'lucky-bag']) },
  { feature: Function_ID.BonusCard_FlowerShop_1029, banner: shopBanner(P.gold, ['gem-stone', CARD_FACES.month, 'crown']) },
  { feature: Function_ID.ADGift_1049, banner: shopBanner(P.teal, ['popcorn', PRESENTS.blue, 'film-projector']) },
  { feature: Function_ID.DrawCardGift_1054, banner: shopBanner(P.purple, ['crescent-moon', PRESENTS.purple, 'crystal-ball']) },
];

const { List, RechargeTab, ChargeBar } = ActivityShowType;
/**
 * Shared by all activities below. The VIP entry copies it and replaces just the emblem.
 */
const GIFT_LOOK = { emblem: 'wrapped-gift', color: P.gold, prizes: ['gem-stone', 'bouquet', 'coin'] };
/**
 * The function id serves both as the row's id and as its unlock condition, so a feature can have
 * only one activity built this way.
 */
const activityOf = (unlockId: Function_ID, ...showtype: ActivityShowType[]) => ({ id: unlockId, unlockId, showtype });

/**
 * The tabs come first, in the order of `TABS`. First charge is shown in two places, the bar and
 * the list, while VIP is in the bar alone.
 */
const activities = defineActivities([
  ...TABS.map(({ feature }) => ({ row: activityOf(feature, RechargeTab), look: GIFT_LOOK })),
  { row: activityOf(Function_ID.FirstChargeGift_1042, ChargeBar, List), look: GIFT_LOOK },
  { row: activityOf(Function_ID.VIP_1048, ChargeBar), look: { ...GIFT_LOOK, emblem: 'crown' } },
]);

/**
 * The keys become file names: each gets the folder `uiview_res/activity/activityshopview/` in
 * front and `.png` behind. A tab's banner is named by its function id, and a key with a slash
 * lands in a subfolder. Renaming a key moves the picture.
 */
const SHOP_PICTURES = {
  ...collect(TABS, ({ feature, banner }) => ({ [feature]: banner })),
  bounsCardBG: shopBanner(P.gold, ['gem-stone', CARD_FACES.lifetime, 'wrapped-gift']),
  flowershopCardBG: shopBanner(P.mint, ['droplet', CARD_FACES.welfare, 'coin']),
  sdy_zglb_libg: giftCard(P.pink, PRESENTS.pink),
  sdy_gglb_llibao02: giftCard(P.blue, PRESENTS.blue),
  'bounsCard/sdy_qyk_yk': CARD_FACES.month,
  'bounsCard/sdy_qyk_nk': CARD_FACES.lifetime,
  'bounsCard/tqk_tc_tcnr': offerScene(P.sky, CARD_FACES.month, 'droplet', 'gem-stone', 'wrapped-gift', 'tulip'),
};

/** The shops: what is sold for money, for adverts and for the game's own currencies. */
export default defineContent({
  tables: {
    ...exchangeTables,
    ...productTables,
    ...cardTables,
    ...adGiftTables,
    activity: activities.rows,
    vip_level: vipLevels,
    items: cardItems.rows,
    item_type_config: cardTypes.rows,
    note: NOTES.map(({ id }) => ({ id, txtDes: `note_${id}` })),
  },
  texts: {
    ...exchangeTexts,
    ...productTexts,
    ...cardTexts,
    ...adGiftTexts,
    ...cardItems.texts,
    ...cardTypes.texts,
    ...collect(NOTES, ({ id, lines }) => ({ [`note_${id}`]: lines.join('\n') })),
  },
  cdn: {
    ...cardItems.cdn,
    ...activities.cdn,
    ...productPictures,
    ...vipPictures,
    ...collect(Object.entries(SHOP_PICTURES), ([name, art]) => ({
      [`uiview_res/activity/activityshopview/${name}.png`]: art,
    })),
  },
  pictures: {
    'art/purchase/awning': awning,
    'art/purchase/firstCharge': offerScene(P.orange, PRESENTS.gold, 'coin', 'bouquet', 'gem-stone', 'sunflower'),
    'art/purchase/triggerGift': offerScene(P.lilac, PRESENTS.purple, 'tulip', 'gem-stone', 'bouquet', 'coin'),
  },
  pictureColumns: [{ table: 'pay', column: 'icon', path: (name) => `uiview_res/${name}.png` }],
});
