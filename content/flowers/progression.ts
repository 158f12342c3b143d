/*
 * Computes what cultivating and improving a flower costs and brings, as cells and rows for the
 * game tables. Level rows are made for each flower from its grade, price and growing time. Bloom
 * and fragrance rows are shared by all flowers, whose own cells add the bloom limit and the
 * coefficients.
 */
import type { TableRowInput } from '@/config/tables';
import { times } from '../art/svg';
import { BLOOM_ESSENCE, BREAK_CRYSTAL, COIN, EXP, FRAGRANCE_OIL, MATERIAL_TIERS } from '../items/catalogue';
import type { Flower } from './catalogue';

/** The numbers of cultivating a flower and of raising its level, bloom and fragrance. */

const TOP_LEVEL = 10;
const TOP_FRAGRANCE = 10;
/** A break-through is due after every so many bloom levels. */
const BLOOMS_PER_BREAK = 5;
/**
 * Also fixes the length of `bloomRows`, 4 times 5, so the highest bloom limit still has a row.
 */
const MOST_BREAK_LEVELS = 4;
const BLOOM_PROPERTY = 1;
const FRAGRANCE_PROPERTY = 2;
/** A factor of one, in the ten-thousandths that coefficients are given in. */
const WHOLE = 10_000;

export function levelUpCoins({ price }: Flower, level = 1): number {
  return 10 * price * level;
}

export function levelRows(flower: Flower): TableRowInput<'flower_lv'>[] {
  const { id, seedId, grade, price, growSeconds } = flower;
  return times(TOP_LEVEL, (steps) => {
    const level = steps + 1;
    const harvest = 4 + Math.floor(level / 2);
    const isTop = level === TOP_LEVEL;
    // `steps` is 0 at level 1, which therefore keeps the catalogue's price and time. At level 10 a
    // flower worth 100 that grows in 100 seconds sells for 208 and takes 73 seconds. The top level
    // has empty costs, as nothing follows it; the step from 9 to 10 takes 18 + 81 = 99 seeds.
    return {
      flower_id: id,
      flower_lv: level,
      flower_reward: [[id, harvest]],
      flower_reward_min: harvest - 2,
      seed_reward: [[seedId, 1]],
      exp_reward: [[EXP, 2 * grade + Math.round(growSeconds / 20) + steps]],
      sale_price: Math.round(price * (1 + 0.12 * steps)),
      pick_times: 1 + Math.floor((level + 1) / 3),
      pick_interval: Math.round(growSeconds * (1 - 0.03 * steps)),
      upgrade_costitem: isTop ? [] : [[seedId, 2 * level + level * level]],
      upgrade_costmoney: isTop ? [] : [[COIN, levelUpCoins(flower, level)]],
      Fighting: 10 * grade * level,
    };
  });
}

export function cultivationMaterials(grade: number): [itemId: number, count: number][] {
  const materials = MATERIAL_TIERS[Math.floor((grade - 1) / 2)] ?? [];
  const isUpperGradeOfTier = grade % 2 === 0;
  // Two grades share a tier, and each further material costs one less: 4, 3 for an even grade, 2,
  // 1 for an odd one. A third material would cost 0 at odd grades. A grade beyond the tiers costs
  // no materials.
  return materials.map((material, index) => [material, (isUpperGradeOfTier ? 4 : 2) - index]);
}

export function cultivationCoins({ grade, price }: Flower): number {
  return 10 * price * grade;
}

export function cultivationCells(flower: Flower): Partial<TableRowInput<'flowers'>> {
  const { grade, growSeconds } = flower;
  return {
    cultivate_items_cost: cultivationMaterials(grade),
    cultivate_currency_cost: [[COIN, cultivationCoins(flower)]],
    cultivate_time_cost: Math.round((growSeconds * (grade + 1)) / 2),
  };
}

export function bloomAndFragranceCells({ grade }: Flower): Partial<TableRowInput<'flowers'>> {
  const breakLevels = Math.min(MOST_BREAK_LEVELS, 1 + Math.ceil(grade / 2));
  // Grade 1 gets 2 break levels and a bloom limit of 10; grade 7 would get 5 but is held at 4. The
  // list of needed flower levels has one entry more than the others, starting 1, 2, 4, because its
  // first entry stands for no break at all.
  return {
    flower_strengthen: breakLevels * BLOOMS_PER_BREAK,
    break_need_flower_lv: [times(breakLevels + 1, (breakLevel) => Math.max(1, 2 * breakLevel))],
    break_prop: times(breakLevels, (done) => (done === 0 ? '0' : [[BLOOM_PROPERTY, 20 * done * grade]])),
    break_cost: times(breakLevels, (done) => [
      [BREAK_CRYSTAL, done + 1],
      [COIN, 500 * (done + 1) * grade],
    ]),
    upgrade_directed_itemid: FRAGRANCE_OIL,
    upgrade_cost_coefficient: (WHOLE * (grade + 3)) / 4,
    upgrade_prop_coefficient: (WHOLE * (grade + 1)) / 2,
  };
}

export const bloomRows = times(MOST_BREAK_LEVELS * BLOOMS_PER_BREAK, (steps): TableRowInput<'flower_strengthen'> => {
  const level = steps + 1;
  // Bloom levels 1 to 5 belong to break 1, 6 to 10 to break 2.
  return {
    id: level,
    break: Math.ceil(level / BLOOMS_PER_BREAK),
    property: [[BLOOM_PROPERTY, 10 * level]],
    cosc: [
      [BLOOM_ESSENCE, Math.ceil(level / 2)],
      [COIN, 50 * level],
    ],
  };
});

export const fragranceRows = times(TOP_FRAGRANCE, (steps): TableRowInput<'flower_star'> => {
  const level = steps + 1;
  return { id: level, property: [[FRAGRANCE_PROPERTY, 15 * level]], cosc_number: level + 1 };
});
