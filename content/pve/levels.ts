/*
 * Computes the tour's tables from the list of areas. Each area has its chapters and each chapter
 * its levels, and `step` counts a level's place within its area. Opponents' power and rewards
 * depend on `step` alone, so each area starts again at the easy end and all areas share one set of
 * level rewards. Levels and cart rows refer to rewards by drop id, and `item_drop_config` builds
 * those drops from the same bases and steps.
 */
import type { TableRowInput } from '@/config/tables';
import {
  isPveAreaTableName,
  isPveChapterTableName,
  type PveAreaTableName,
  type PveChapterTableName,
} from '@/config/tables/pveTables';
import { areaTableName, chapterTableName } from '@/game/pve/pveIds';
import { times } from '../art/svg';
import { CUSTOMERS } from '../characters/people';
import * as ids from '../items/catalogue';
import type { Reward } from '../mainui/goals';
import { AREAS, CART_LEVELS, CART_PART, CHEER_RIBBON, LEVELS_PER_CHAPTER } from './catalogue';

/** The numbers of the tour's levels and of the cart's. */

const { COIN, GEM, BLOOM_ESSENCE, BREAK_CRYSTAL, FRAGRANCE_OIL } = ids;
/**
 * Each base starts its own block of ids: 36 for the levels, up to 1039036, and 12 for each of the
 * cart's two kinds. The blocks lie 100 apart, so a list of more than 100 would run into the next
 * one.
 */
const FIRST_DROP = { level: 1039001, cartOutput: 1039101, cartLevel: 1039201 } as const;
const DropType = { Random: 1, Whole: 3 } as const;
/**
 * Fills the third cell of an entry in a whole drop, where a random drop has its weight.
 */
const CERTAIN = -1;
/**
 * Must equal the number of chapters listed for each area. With a longer list, the later levels
 * would refer to drops that are never made.
 */
const CHAPTERS_PER_AREA = 3;

/**
 * A new flower has 25 charm or more, and the four of an area grow to about 2,000 together. So the first levels fall to
 * any one flower, and the last, at about 1,400, to all four well raised.
 */
const opponentPower = (step: number) => Math.round(20 * 1.13 ** step);

function whole(ID: number, rewards: readonly Reward[]): TableRowInput<'item_drop_config'> {
  return { ID, drop_type: DropType.Whole, drop_content: rewards.map((reward) => [...reward, CERTAIN]) };
}

/** Each level pays towards the charm that the next ones ask for. `step` counts an area's levels from 0. */
function levelReward(step: number): Reward[] {
  // Steps 0 to 11 are tier 1, 12 to 23 tier 2 and 24 to 35 tier 3, so the tier is the chapter's
  // place in its area.
  const tier = 1 + Math.floor(step / LEVELS_PER_CHAPTER);
  const parts: Reward = [CART_PART, 2 * tier];
  // The last level of a chapter pays a different set and leaves early. Step 23, for example, gives
  // 40 gems, 2 break crystals, 2 ribbons and 4 cart parts.
  if ((step + 1) % LEVELS_PER_CHAPTER === 0) return [[GEM, 20 * tier], [BREAK_CRYSTAL, tier], [CHEER_RIBBON, 2], parts];
  // Step 3 gives 160 coins, 2 fragrance oils because it is odd, 2 cart parts and, as a multiple of
  // 3, one ribbon.
  const rewards: Reward[] = [[COIN, 100 + 20 * step], [step % 2 ? FRAGRANCE_OIL : BLOOM_ESSENCE, 2 * tier], parts];
  return step % 3 === 0 ? [...rewards, [CHEER_RIBBON, 1]] : rewards;
}

const chapters = AREAS.flatMap(({ id: areaid, chapters: names }) =>
  names.map((name, index) => {
    // The ids nest by decimal places: the third chapter of area 2 is 20003, and its fifth level is
    // 20003005. This leaves room for 999 levels in a chapter before ids collide.
    const id = areaid * 10_000 + index + 1;
    const levels = times(LEVELS_PER_CHAPTER, (n) => ({
      id: id * 1000 + n + 1,
      n,
      step: index * LEVELS_PER_CHAPTER + n,
    }));
    return { id, areaid, name, levels };
  }),
);

function areaAndChapterTables() {
  const areaTables: Partial<Record<PveAreaTableName, TableRowInput<PveAreaTableName>[]>> = {};
  const chapterTables: Partial<Record<PveChapterTableName, TableRowInput<PveChapterTableName>[]>> = {};
  for (const { id: chapterid, areaid, name, levels } of chapters) {
    const [area, chapter] = [areaTableName(areaid), chapterTableName(chapterid)];
    // Table names are built from ids, so they are checked against the known tables. An area or
    // chapter added without its table stops the build here.
    if (!isPveAreaTableName(area) || !isPveChapterTableName(chapter)) throw new Error(`there is no table ${chapter}`);
    // An area's table collects one row per chapter over several rounds, while a chapter's table is
    // written whole in one go.
    areaTables[area] = [...(areaTables[area] ?? []), { id: chapterid, areaid, chapter_name: name }];
    chapterTables[chapter] = levels.map(({ id, n, step }) => ({
      id,
      chapterid,
      areaid,
      level_name: `第${n + 1}关`,
      reward: FIRST_DROP.level + step,
      monsterid: id,
    }));
  }
  return { ...areaTables, ...chapterTables };
}

/**
 * The third numbers are weights. They add up to 100 at step 0 and grow by 2 with each step, to 122
 * at the last, so crystals and pills take a growing share.
 */
const cartOutput = (steps: number): TableRowInput<'item_drop_config'> => ({
  ID: FIRST_DROP.cartOutput + steps,
  drop_type: DropType.Random,
  drop_content: [
    [CART_PART, 1 + Math.floor(steps / 3), 35],
    [BLOOM_ESSENCE, 1 + Math.floor(steps / 2), 25],
    [FRAGRANCE_OIL, 1 + Math.floor(steps / 2), 20],
    [CHEER_RIBBON, 1, 12],
    [BREAK_CRYSTAL, 1, 5 + steps],
    [ids.RANDOM_PILL, 1, 3 + steps],
  ],
});

const cartLevelReward = (steps: number) =>
  whole(FIRST_DROP.cartLevel + steps, [
    [GEM, 10 + 5 * steps],
    [BLOOM_ESSENCE, 3 + steps],
    steps % 2 ? [ids.CHOSEN_PILL, 1 + Math.floor(steps / 4)] : [CHEER_RIBBON, 2],
  ]);

/**
 * A level and its opponent share one id, which is how `monsterid` finds its row. The cart's
 * upgrade cost rises from 4 parts at level 1 to 134 at level 11, and the last level has an empty
 * cost because nothing follows it.
 */
export const tourTables = {
  ...areaAndChapterTables(),
  pve_tour: AREAS.map(({ id, name }) => ({ id, job_type: id, pve_tour_name: name })),
  // The townsfolk take turns as opponents.
  monster: chapters.flatMap(({ areaid, levels }) =>
    levels.map(({ id, step }) => ({
      id,
      npcid: CUSTOMERS[(areaid + step) % CUSTOMERS.length]?.id ?? 0,
      monsterpower: opponentPower(step),
    })),
  ),
  cruise_car: times(
    CART_LEVELS,
    (steps): TableRowInput<'cruise_car'> => ({
      id: steps + 1,
      reward: `${COIN}#${20 + 10 * steps}`,
      random_reward: FIRST_DROP.cartOutput + steps,
      upgrade_cost: steps + 1 < CART_LEVELS ? [[CART_PART, 4 + steps * (steps + 3)]] : [],
      level_reward: FIRST_DROP.cartLevel + steps,
    }),
  ),
  item_drop_config: [
    ...times(CHAPTERS_PER_AREA * LEVELS_PER_CHAPTER, (step) => whole(FIRST_DROP.level + step, levelReward(step))),
    ...times(CART_LEVELS, cartOutput),
    ...times(CART_LEVELS, cartLevelReward),
  ],
};
