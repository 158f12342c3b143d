/*
 * Builds the rows of the VIP level table and the pictures that belong to them. Both exports walk
 * the same list, which pairs each level with one member of the staff, so a level's row and its
 * portrait show the same host. That list is as long as the experience thresholds, or shorter if
 * there are fewer staff to pair them with.
 */
import type { TableRowInput } from '@/config/tables';
import { BonusID } from '@/game/player/BonusID';
import { profileOf, STAFF } from '../employees/staff';
import { portrait } from '../guide/art/portrait';
import { BREAK_CRYSTAL, COIN, GEM, LUCKY_BAG, PLANT_SPEED_UP } from '../items/catalogue';
import { collect } from '../pack';
import { vipHall, vipMedal } from './art';

/**
 * Index 0 belongs to level 1. The length also sets how many levels there are, so a new entry needs
 * another employee to stand for it.
 */
const EXP_NEEDED = [60, 300, 1000, 3000, 6000, 10_000];

/** The first level that has each privilege, and how much of it each level from there on adds. */
const PRIVILEGES = [
  { id: BonusID.B1_WaterLimit, from: 1, step: 10 },
  { id: BonusID.B2_BuyWaterCount, from: 1, step: 1 },
  { id: BonusID.B5_GuestEntertainLimit, from: 1, step: 2 },
  { id: BonusID.B7_FriendsNum, from: 2, step: 5 },
  { id: BonusID.B6_BuyGuestNum, from: 3, step: 1 },
  { id: BonusID.B3_ADGetWaterCount, from: 4, step: 1 },
  { id: BonusID.B4_SingleTableArtPutNum, from: 5, step: 1 },
];

/** An employee stands for each level. */
const LEVELS = STAFF.slice(0, EXP_NEEDED.length).map((host, index) => ({ level: index + 1, host }));

/**
 * At level 3 the gems come to 30 * 3 * 3 = 270, and the last reward is three break crystals, where
 * levels 1 and 2 give lucky bags. Privileges that start later are left out of the row.
 * B7_FriendsNum starts at level 2, so here it gives 5 * (3 - 2 + 1) = 10.
 */
export const vipLevels = LEVELS.map(
  ({ level, host }): TableRowInput<'vip_level'> => ({
    id: level,
    exp: EXP_NEEDED[level - 1],
    level_reward: [
      [GEM, 30 * level * level],
      [COIN, 2000 * level],
      [PLANT_SPEED_UP, 5 * level],
      [level > 2 ? BREAK_CRYSTAL : LUCKY_BAG, level],
    ],
    level_bonuses: PRIVILEGES.filter(({ from }) => from <= level).map(({ id, from, step }) => [
      id,
      step * (level - from + 1),
    ]),
    show: [[profileOf(host.id)]],
  }),
);

export const vipPictures = {
  'uiview_res/vip/VIP_bg.png': vipHall,
  ...collect(LEVELS, ({ level, host }) => ({
    [`uiview_res/vip/VIP${level}-1.png`]: vipMedal(level, false),
    [`uiview_res/vip/VIP${level}-2.png`]: vipMedal(level, true),
    [`uiview_res/vip/vip${level}.png`]: portrait(host.look),
  })),
};
