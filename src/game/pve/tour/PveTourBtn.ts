/*
 * Shows one area as a stop on the tour, with its picture, job, red point and current chapter. Its
 * owner calls SetData for an area with a record and SetClosed for one without. From then on an
 * open stop keeps itself up to date from the tour events.
 */
import { EventID } from '@/base/EventID';
import { listen } from '@/base/EventMgr';
import { localize } from '@/base/localization';
import { tlan } from '@/config/tlan';
import { GameLogic } from '@/core/GameLogic';
import { Component } from '@/engine';
import type { FlowerJobImg } from '@/game/flowers/pictures/FlowerJobImg';
import type { SimpleButton } from '@/widgets/SimpleButton';
import type { UIView_cdn_res } from '@/widgets/UIView_cdn_res';
import type { Pve_RedPoint } from '../Pve_RedPoint';
import type { PveTourData } from '../PveTourData';
import { AreaStatus } from '../pveApi';

export interface PveTourBtnParts {
  readonly cdn: UIView_cdn_res;
  /** Its caption is the name of the current chapter. */
  readonly btn: SimpleButton;
  readonly job: FlowerJobImg;
  readonly red: Pve_RedPoint;
}

/** The stop of one area. */
export class PveTourBtn extends Component<PveTourBtnParts> {
  readonly btn = this.parts.btn;
  private data: PveTourData | undefined;

  override onLoad(): void {
    listen(this, EventID.Pve_FlushTourData, ({ Params1: area }) => {
      // A closed stop has no data and so matches no event; it takes a call of SetData to open it.
      if (area.areaId === this.data?.areaId) this.SetData(area);
    });
  }

  SetData(area: PveTourData): void {
    this.data = area;
    // A finished area is not Open, so its button is gray too, though it keeps its chapter's name.
    this.showArea(area.areaId, area.status === AreaStatus.Open);
    const chapter = GameLogic.Modules.Pve.getChapterData(area.CurrentActiveChapterID)?.ChapterCfg;
    // While the chapter is not there, the caption stays as it was.
    if (chapter) this.btn.SetLabal(tlan(chapter.chapter_name));
  }

  /** For an area of which the server said nothing. */
  SetClosed(areaId: number): void {
    this.data = undefined;
    this.showArea(areaId, false);
    this.btn.SetLabal(localize('暂未开放'));
  }

  private showArea(areaId: number, isOpen: boolean): void {
    const { red, cdn, job } = this.parts;
    red.SetArea(areaId);
    // Area 3 gives pve_tour/hsxy_zjd03; the fixed 0 suits ids of one digit.
    void cdn.SetResURL(`pve_tour/hsxy_zjd0${areaId}`);
    job.SetJobID(areaId);
    this.btn.SetEnableWithGray(isOpen);
  }
}
