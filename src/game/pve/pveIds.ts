/** An id begins with those of its parents: 10002003 is level 3 of chapter 10002, which lies in area 1. */

const AREA_DIGITS = 1;
const CHAPTER_DIGITS = 5;

export const AREA_IDS = [1, 2, 3, 4, 5, 6] as const;

export function areaOf(chapterOrLevelId: number): number {
  return Number(String(chapterOrLevelId).slice(0, AREA_DIGITS));
}

export function chapterOf(levelId: number): number {
  return Number(String(levelId).slice(0, CHAPTER_DIGITS));
}

export const areaTableName = (areaId: number) => `pve_area_${areaId}`;
export const chapterTableName = (chapterId: number) => `pve_chapter_${chapterId}`;
