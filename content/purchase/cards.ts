/*
 * Defines the three privilege cards, the welfare-day counter and the VIP experience item, with the
 * table rows and texts that go with them. `CARDS` feeds both `cardTables` and `cardTexts`, which
 * meet through the key `privilege_card_<id>`, so that key must be built alike in both. The
 * milestones count in `WELFARE_DAYS`, and the `globalconfig` rows pass on the item ids of the
 * cards and of that counter.
 */
import { SECONDS_PER_DAY } from '@/base/time';
import { Global_Const } from '@/core/Global_Const';
import { Function_ID } from '@/core/unlock/Function_ID';
import { CardID } from '@/game/purchase/purchaseApi';
import { icon } from '../art/icon';
import { PALETTE as P } from '../art/palette';
import {
  BagTab,
  COIN,
  GEM,
  GRAND_HAMPER,
  Grade,
  LUCKY_BAG,
  PLANT_SPEED_UP,
  TABLE_SPEED_UP,
  WATER,
} from '../items/catalogue';
import { defineItems, defineItemTypes } from '../items/defineItems';
import { Jump } from '../jumps/catalogue';
import type { Reward } from '../mainui/goals';
import { stepThatOpens } from '../mainui/mainChain';
import { collect } from '../pack';
import { cardFace, cardIcon } from './art';
import { LIFETIME_CARD, MONTH_CARD, MONTH_CARD_DAYS, VIP_EXP, WELFARE_CARD, WELFARE_DAYS } from './catalogue';

/**
 * Shared pictures: the item icons below use them, and the pack's banners and shop pictures use the
 * same faces, so a change here shows in all those places.
 */
export const CARD_FACES = {
  welfare: cardFace(P.leaf, 'tulip', 'DAY'),
  month: cardFace(P.blue, 'crescent-moon', String(MONTH_CARD_DAYS)),
  lifetime: cardFace(P.gold, 'crown', 'MAX'),
};

const unseen = { package_type: BagTab.Nowhere };
/**
 * The month card spreads this to add its expiry, while the lifetime card takes it as it is and so
 * has none.
 */
const onSale = { jump_id: [[Jump.PrivilegeCards]] };

export const cardTypes = defineItemTypes({ '13#60': '权益卡' });

/**
 * The month card's face, description and expiry all derive from `MONTH_CARD_DAYS`. At 30 days the
 * expiry cell is `1#2592000`, since 30 × 86400 seconds is 2592000.
 */
export const cardItems = defineItems([
  {
    id: WELFARE_CARD,
    name: '花店福利卡',
    description: '每位店长都有一张，每天可以领取一份福利。',
    grade: Grade.B,
    icon: cardIcon(CARD_FACES.welfare),
    cells: unseen,
  },
  {
    id: MONTH_CARD,
    name: '月卡',
    description: `${MONTH_CARD_DAYS}天内每天领取奖励，可以一键铲除、一键加速，并且免看广告。`,
    grade: Grade.S,
    icon: cardIcon(CARD_FACES.month),
    cells: { ...onSale, expiration_type: `1#${MONTH_CARD_DAYS * SECONDS_PER_DAY}` },
  },
  {
    id: LIFETIME_CARD,
    name: '终身卡',
    description: '永久有效：每天领取奖励，可以一键铲除、一键加速，并且免看广告。',
    grade: Grade.SSS,
    icon: cardIcon(CARD_FACES.lifetime),
    cells: onSale,
  },
  {
    id: WELFARE_DAYS,
    name: '福利天数',
    description: '每领取一次花店福利，累计一天。',
    grade: Grade.C,
    icon: icon('tear-off-calendar'),
    cells: unseen,
  },
  {
    id: VIP_EXP,
    name: 'VIP经验',
    description: '积累后提升VIP等级。',
    grade: Grade.A,
    icon: icon('crown'),
    cells: unseen,
  },
]);

/**
 * Spread after the opening line of the month and lifetime cards, so an entry added here appears on
 * both. The welfare card doesn't get these.
 */
const BENEFITS = ['一键铲除花田', '一键加速花田', '免看广告，直接领奖', '权益商店专享商品'];

// biome-ignore format: one card to a line
const CARDS: readonly { id: CardID; unlockid: Function_ID; prop_id: number; reward: Reward[]; lines: string[] }[] = [
  { id: CardID.Welfare, unlockid: Function_ID.BonusCard_FlowerShop_1029, prop_id: WELFARE_CARD, reward: [], lines: ['每天领取花店福利'] },
  { id: CardID.Month, unlockid: Function_ID.BonusCard_Montch_1030, prop_id: MONTH_CARD, reward: [[GEM, 30], [WATER, 30], [PLANT_SPEED_UP, 3]], lines: [`有效期${MONTH_CARD_DAYS}天，续费顺延`, ...BENEFITS] },
  { id: CardID.Lifetime, unlockid: Function_ID.BonusCard_Year_1031, prop_id: LIFETIME_CARD, reward: [[GEM, 40], [COIN, 1000], [TABLE_SPEED_UP, 3]], lines: ['永久有效，可与月卡同时领取', ...BENEFITS] },
];

/** By the days on which the welfare was claimed. */
const MILESTONES: readonly [days: number, ...reward: Reward[]][] = [
  [3, [GEM, 20], [WATER, 30]],
  [7, [GEM, 40], [LUCKY_BAG, 2]],
  [11, [GEM, 60], [PLANT_SPEED_UP, 10]],
  [15, [GEM, 100], [GRAND_HAMPER, 1]],
];

/**
 * `lines` is taken out because the row carries only a text key. A milestone's id is 1000 times the
 * function id plus its place from 1, so inserting one in the middle shifts the ids of those after
 * it.
 */
export const cardTables = {
  privilege_card: CARDS.map(({ lines: _, ...card }) => ({ ...card, des: `privilege_card_${card.id}` })),
  progress_reward: MILESTONES.map(([days, ...reward], index) => ({
    id: 1000 * Function_ID.BonusCard_FlowerShop_1029 + index + 1,
    function_id: Function_ID.BonusCard_FlowerShop_1029,
    target_prop: WELFARE_DAYS,
    target_value: days,
    target_reward: reward,
  })),
  globalconfig: [
    { id: Global_Const.FlowerShopCardID, neirong1: WELFARE_CARD },
    { id: Global_Const.MotchCardID, neirong1: MONTH_CARD },
    { id: Global_Const.YearCardID, neirong1: LIFETIME_CARD },
    { id: Global_Const.FlowerShopCard_Propgress_ItemID, neirong1: WELFARE_DAYS },
    // The card is offered only once it can be bought.
    { id: Global_Const.Month_Card_Tip, neirong1: stepThatOpens(Function_ID.BonusCard_Montch_1030)?.id },
  ],
};

/**
 * The lines become one text with `#` between them, so a line must not contain that sign itself.
 */
export const cardTexts = collect(CARDS, ({ id, lines }) => ({ [`privilege_card_${id}`]: lines.join('#') }));
