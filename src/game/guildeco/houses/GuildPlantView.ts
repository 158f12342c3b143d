/*
 * Loads the houses through the guild module on entering, then shows one list cell per page.
 */
import { GameLogic } from '@/core/GameLogic';
import { RedDotType } from '@/core/redpoint/redPointApi';
import type { VirtualList } from '@/engine';
import { UIViewBase } from '@/ui/UIViewBase';
import type { ViewType } from '@/ui/ViewType';
import type { GuildFlowerHouseMap } from './GuildFlowerHouseMap';

export interface GuildPlantParts {
  readonly plantMap: VirtualList<GuildFlowerHouseMap>;
}

/** The garden of the guild's flower houses, page by page. */
export class GuildPlantView extends UIViewBase<GuildPlantParts, ViewType.GuildPlantView> {
  override OnEnterStart(): void {
    this.keepLoaded((done, fail) => GameLogic.Modules.Guild.GetFlowerHouseMap(done, fail), RedDotType.guildPlant);
  }

  override AllSettleDone(): void {
    super.AllSettleDone();
    // The spread copies the pairs of page number and houses, but not the house arrays in them, so
    // a changed house that a cell puts into its array is changed for the manager too.
    const pages = [...GameLogic.Modules.Guild.allPlantHouse];
    this.parts.plantMap.show(pages, (cell, [page, houses]) => void cell.InitPlant(page, houses));
  }
}
