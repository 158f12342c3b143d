/*
 * Shows the levels of the chapter that an area has reached and passes the current one to the
 * bottom panel. The area comes in as the view's parameter, and updateView looks up its chapter,
 * which may not be there yet. With a chapter, initView fills the list, the panel and the scroll
 * position; without one, the opening and a change of parameter empty the view. Tour updates for
 * the same area run through the same two steps.
 */
import { EventID, type EventPayload } from '@/base/EventID';
import { listen } from '@/base/EventMgr';
import { Logger } from '@/base/Logger';
import { GameLogic } from '@/core/GameLogic';
import type { VirtualList } from '@/engine';
import { UIManager } from '@/ui/UIManager';
import { UIViewBase } from '@/ui/UIViewBase';
import { ViewType } from '@/ui/ViewType';
import type { SimpleButton } from '@/widgets/SimpleButton';
import type { PveChapterModel } from '../PveChapterModel';
import type { PveLevelModel } from '../PveLevelModel';
import type { PveTourData } from '../PveTourData';
import type { PveChapterBottom } from './PveChapterBottom';
import type { PveLevelItem } from './PveLevelItem';

declare module '@/ui/ViewType' {
  interface ViewParams {
    [ViewType.PveChapterView]: PveTourData;
  }
}

export interface PveChapterParts {
  readonly helpBtn: SimpleButton;
  readonly list: VirtualList<PveLevelItem>;
  readonly bottom: PveChapterBottom;
}

/** How many cleared levels stay in sight above the current one. */
const LEVELS_ABOVE = 4;
const SCROLL_SECONDS = 0.5;

/** An area's current chapter. It follows the area's progress while it is open. */
export class PveChapterView extends UIViewBase<PveChapterParts, ViewType.PveChapterView> {
  /** Absent while the chapter's table is loading. */
  private chapter: PveChapterModel | undefined;
  private shownLevel: PveLevelModel['levelId'] | undefined;

  override OnEnterStart(): void {
    this.parts.helpBtn.RegisterClickFunction(this.OnShowPanelDes, this);
    this.updateView();
    listen(this, EventID.Pve_FlushTourData, this.flushView);
  }

  override OnEnterDone(): void {
    if (this.chapter) this.initView(this.chapter);
    else this.clear();
  }

  /** Another area was tapped while this one was on its way. */
  override onUpdateData(): void {
    this.updateView();
    if (this.chapter) this.initView(this.chapter);
    else this.clear();
  }

  private clear(): void {
    this.parts.list.count = 0;
    this.UpdateBottom(undefined);
  }

  private updateView(): void {
    this.chapter = GameLogic.Modules.Pve.getChapterData(this.GetParam().CurrentActiveChapterID);
  }

  private initView({ Levels, activeLevel }: PveChapterModel): void {
    const { list } = this.parts;
    // The index decides on which side of the path the cell stands.
    list.show(Levels, (cell, level, index) => cell.SetData(level, index));
    this.UpdateBottom(activeLevel);
    // The panel has already received the undefined level by now, so the challenge is gray as well.
    // The list scrolls just when the current level changes: with the current level at index 10 it
    // goes to index 6, and a mere change of charm leaves the player's scroll position alone.
    if (!activeLevel) Logger.Error(`关卡配置不存在: ${this.GetParam().id}`);
    else if (activeLevel.levelId !== this.shownLevel)
      list.scrollTo(Levels.indexOf(activeLevel) - LEVELS_ABOVE, SCROLL_SECONDS);
    this.shownLevel = activeLevel?.levelId;
  }

  private UpdateBottom(level: PveLevelModel | undefined): void {
    this.parts.bottom.SetLevelModel(level);
  }

  private flushView({ Params1: area }: EventPayload<EventID.Pve_FlushTourData>): void {
    // The event is sent for other areas too, and theirs must not redraw this chapter.
    if (area.areaId !== this.GetParam().areaId) return;
    this.updateView();
    // Unlike onUpdateData, this keeps the old levels on screen when the new chapter is not there
    // yet.
    if (this.chapter) this.initView(this.chapter);
  }

  private OnShowPanelDes(): void {
    UIManager.Instance.Open(ViewType.UINotesView, { params: { id: this.GetViewType() } });
  }
}
