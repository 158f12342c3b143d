/*
 * Pairs a level's table row with the row of its opponent.
 */
import { Logger } from '@/base/Logger';
import type { CJ_monster, CJ_pve_chapter } from '@/config/CJ_ConfigFile';
import { CJTable } from '@/config/CJTable';

/** One level of a chapter, with its opponent. */
export class PveLevelModel {
  readonly monsterCfg: CJ_monster | undefined;

  constructor(
    readonly levelCfg: CJ_pve_chapter,
    readonly AreaId: number,
  ) {
    this.monsterCfg = CJTable.Instance.Config_monster_map.get(levelCfg.monsterid);
    // Only logged: the level still exists, but without an opponent row `canChallenge` answers
    // false for it.
    if (!this.monsterCfg) Logger.Error(`monsterId ${levelCfg.monsterid}没有对应配置`);
  }

  get levelId(): number {
    return this.levelCfg.id;
  }

  get chapterId(): number {
    return this.levelCfg.chapterid;
  }
}
