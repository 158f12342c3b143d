import type { CJ_pve_tour } from '@/config/CJ_ConfigFile';
import { CJTable } from '@/config/CJTable';
import { type AreaRecord, AreaStatus } from './pveApi';
import { chapterOf } from './pveIds';

/** The player's progress in one area. Screens hold on to it, so later replies are copied into it. */
export class PveTourData implements AreaRecord {
  id = 0;
  areaId = 0;
  status = AreaStatus.Open;
  power = 0;

  get Cfg(): CJ_pve_tour | undefined {
    return CJTable.Instance.Config_pve_tour_map.get(this.areaId);
  }

  get CurrentChapterId(): number {
    return chapterOf(this.id);
  }

  get CurrentActiveChapterID(): number {
    return this.CurrentChapterId;
  }
}
