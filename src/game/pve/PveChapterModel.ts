/*
 * Joins a chapter's table rows with its area row and keeps its levels in order. The active level
 * is not stored but looked up from the tour's progress each time, so it follows every change
 * there.
 */
import type { CJ_pve_area, CJ_pve_chapter } from '@/config/CJ_ConfigFile';
import { GameLogic } from '@/core/GameLogic';
import { PveLevelModel } from './PveLevelModel';
import { areaOf } from './pveIds';

/** One chapter of an area, built from the rows of its table. */
export class PveChapterModel {
  readonly ChapterCfg: CJ_pve_area | undefined;
  private readonly areaid: number;
  private readonly level_models: readonly PveLevelModel[];

  constructor(
    private readonly chapterid: number,
    rows: readonly CJ_pve_chapter[],
  ) {
    // Must come first: both the area row and the level models below need it.
    this.areaid = areaOf(chapterid);
    this.ChapterCfg = GameLogic.Modules.Pve.getAreaChapterCfg(this.areaid, chapterid);
    // `map` makes a new array, so sorting by level id leaves the table's rows untouched.
    this.level_models = rows.map((row) => new PveLevelModel(row, this.areaid)).sort((a, b) => a.levelId - b.levelId);
  }

  get GetChapterId(): number {
    return this.chapterid;
  }

  get AreaId(): number {
    return this.areaid;
  }

  get Levels(): readonly PveLevelModel[] {
    return this.level_models;
  }

  /** Nothing when the area's current level lies in another chapter. */
  get activeLevel(): PveLevelModel | undefined {
    const current = GameLogic.Modules.Pve.getActiveLevel(this.areaid);
    return this.level_models.find(({ levelId }) => levelId === current);
  }
}
