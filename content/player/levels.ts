/*
 * Computes the table of player levels, one row per level from 1 to `MAX_LEVEL`. Each row combines
 * the experience needed to leave the level, the entitlements gained on reaching it and the rewards
 * to claim. The rewards draw on the decorations and on `levelGifts`, so a level set in either
 * place shows up here by itself.
 */
import type { TableRowInput } from '@/config/tables';
import { BonusID } from '@/game/player/BonusID';
import { COIN, GEM, PLANT_SPEED_UP, WATER } from '../items/catalogue';
import { levelGifts } from '../mainui/levelGifts';
import { DECORATIONS } from './decorations';

export const MAX_LEVEL = 30;
/**
 * Also the amount of water in the starting items.
 */
export const FIRST_WATER_CAP = 60;

type Pair = [id: number, count: number];

/**
 * The full starting values, returned for level 1 alone; later levels list only what they add.
 */
const FIRST_ENTITLEMENTS: Pair[] = [
  [BonusID.B1_WaterLimit, FIRST_WATER_CAP],
  [BonusID.B2_BuyWaterCount, 5],
  [BonusID.B3_ADGetWaterCount, 3],
  [BonusID.B4_SingleTableArtPutNum, 3],
  [BonusID.B5_GuestEntertainLimit, 10],
  [BonusID.B6_BuyGuestNum, 3],
  [BonusID.B7_FriendsNum, 30],
  [BonusID.B8_TradeGridNumLimit, 5],
  [BonusID.B9_RareGiftLimit, 3],
  [BonusID.B12_PveCarAfkTimeTop, 4 * 3600],
];

/** What grows by `increase` at every so many levels. */
const GROWING_ENTITLEMENTS = [
  { id: BonusID.B1_WaterLimit, every: 1, increase: 2 },
  { id: BonusID.B5_GuestEntertainLimit, every: 3, increase: 1 },
  { id: BonusID.B2_BuyWaterCount, every: 5, increase: 1 },
  { id: BonusID.B7_FriendsNum, every: 10, increase: 10 },
];

/** The first levels take minutes, the last ones days. */
function experienceToLeave(level: number): number {
  // Rounding before the multiplication keeps every value a multiple of 10: level 1 needs 10 *
  // round(4) = 40, level 2 needs 10 * round(9.46) = 90. The last level has nothing to leave for,
  // hence 0.
  return level === MAX_LEVEL ? 0 : 10 * Math.round(2 + 2 * level ** 1.9);
}

function entitlementsGainedAt(level: number): Pair[] {
  if (level === 1) return FIRST_ENTITLEMENTS;
  // Level 15 is divisible by 1, 3 and 5, so it adds 2 to the water limit and 1 each to guests and
  // water purchases.
  return GROWING_ENTITLEMENTS.filter(({ every }) => level % every === 0).map(({ id, increase }) => [id, increase]);
}

/** Claimed on the growth path. */
function rewardAt(level: number): Pair[] {
  // Looks of level 1 are skipped because they are among the starting items.
  const looks = DECORATIONS.filter((look) => look.level === level && level > 1).map(({ id }): Pair => [id, 1]);
  const helper: Pair = level % 2 === 0 ? [WATER, 20] : [PLANT_SPEED_UP, 3];
  // Prizes come first in the claim to the four places: with two, gems and coins both stay; with
  // three, only the gems; with four, neither. The helper fills in only where there is no prize.
  // More than four prizes would break this count.
  const prizes = [...levelGifts(level), ...looks];
  const currencies: Pair[] = [
    [GEM, level % 5 === 0 ? 50 : 10],
    [COIN, 100 * level],
  ];
  // A level's card on the growth path has room for four rewards.
  return [...currencies.slice(0, 4 - prizes.length), ...(prizes.length > 0 ? prizes : [helper])];
}

export const PLAYER_LEVELS = Array.from({ length: MAX_LEVEL }, (_, index): TableRowInput<'player_level'> => {
  const id = index + 1;
  return { id, exp: experienceToLeave(id), level_bonuses: entitlementsGainedAt(id), level_reward: rewardAt(id) };
});
