import { SECONDS_PER_DAY } from '@/base/time';
import { icon } from '../art/icon';
import { PALETTE as P } from '../art/palette';
import { BagTab, Grade } from '../items/catalogue';
import { defineItems, defineItemTypes } from '../items/defineItems';
import { Jump } from '../jumps/catalogue';
import { cardFace, cardIcon } from './art';
import { LIFETIME_CARD, MONTH_CARD, MONTH_CARD_DAYS, VIP_EXP, WELFARE_CARD, WELFARE_DAYS } from './catalogue';

export const CARD_FACES = {
  welfare: cardFace(P.leaf, 'tulip', 'DAY'),
  month: cardFace(P.blue, 'crescent-moon', String(MONTH_CARD_DAYS)),
  lifetime: cardFace(P.gold, 'crown', 'MAX'),
};

const unseen = { package_type: BagTab.Nowhere };
const onSale = { jump_id: [[Jump.PrivilegeCards]] };

export const cardTypes = defineItemTypes({ '13#60': '权益卡' });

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
