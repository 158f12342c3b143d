import { drop, ID_COUNTS_FROM_ONE, itemList } from './commonColumns';
import { id, number, ref, table, textKey, value } from './schema';

const AREA_COUNT = 6;
const CHAPTERS_PER_AREA = 25;
/** A chapter id is its area times this, plus the chapter's number. */
const CHAPTER_ID_BASE = 10000;

type Area = 1 | 2 | 3 | 4 | 5 | 6;
type Digit = 0 | Area | 7 | 8 | 9;
type ChapterNumber = Exclude<`${0 | 1}${Digit}`, '00'> | `2${0 | 1 | 2 | 3 | 4 | 5}`;
export type PveAreaTableName = `pve_area_${Area}`;
export type PveChapterTableName = `pve_chapter_${Area}00${ChapterNumber}`;

/** One row per chapter of the area. */
const areaTable = table('id', { id, areaid: number, chapter_name: textKey });

/** One row per level of the chapter; a level id is the chapter id followed by three digits. */
const chapterTable = table('id', {
  id,
  chapterid: id,
  areaid: number,
  level_name: textKey,
  reward: drop,
  monsterid: ref('monster'),
});

const countTo = (last: number) => Array.from({ length: last }, (_, index) => index + 1);
const areaNames = countTo(AREA_COUNT).map((area) => `pve_area_${area}`);
const chapterNames = countTo(AREA_COUNT).flatMap((area) =>
  countTo(CHAPTERS_PER_AREA).map((chapter) => `pve_chapter_${area * CHAPTER_ID_BASE + chapter}`),
);

export function isPveAreaTableName(name: string): name is PveAreaTableName {
  return areaNames.includes(name);
}

export function isPveChapterTableName(name: string): name is PveChapterTableName {
  return chapterNames.includes(name);
}

function family<Name extends string, Shape>(names: Name[], shape: Shape): Record<Name, Shape> {
  // `fromEntries` forgets which keys it was given.
  return Object.fromEntries(names.map((name) => [name, shape])) as Record<Name, Shape>;
}

/** The PVE tour: areas, chapters, opponents and the flower cart. */
export const pveTables = {
  pve_tour: table('id', { id, chapterIds: value, job_type: number, pve_tour_name: textKey }, ID_COUNTS_FROM_ONE),
  monster: table('id', { id, npcid: ref('customer_profile'), monsterpower: number }),
  cruise_car: table(
    'id',
    { id, show: value, reward: value, random_reward: drop, upgrade_cost: itemList, level_reward: drop },
    ID_COUNTS_FROM_ONE,
  ),
  ...family(areaNames.filter(isPveAreaTableName), areaTable),
  ...family(chapterNames.filter(isPveChapterTableName), chapterTable),
};
