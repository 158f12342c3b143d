import { EventID } from '@/base/EventID';
import { EventMgr } from '@/base/EventMgr';
import type { FlowerVaseRelevanceData } from '@/config/ConfigFormater';
import { ConfigUtil } from '@/config/ConfigUtil';
import { GameLogic } from '@/core/GameLogic';
import { ModuleManagerBase } from '@/core/ModuleManagerBase';
import { FlowerUtil } from '@/game/flowers/FlowerUtil';
import { ActionID } from '@/game/guide/ActionID';
import { PropUtil } from '@/game/items/PropUtil';
import { type FlowerGroupRecord, type QuickMakeData, Request } from './FlowerTable';

const GROUPS_PER_ROW = 2;

const owned = (itemId: number) => PropUtil.getItemCount_ByItemId(itemId);

/** The making of arrangements. It keeps no records: recipes come from the tables, and counts from the bag. */
export class FlowerTableManager extends ModuleManagerBase {
  private readonly request = new Request();

  /** What the last jump to the flower table left for it. */
  get QuickData(): QuickMakeData | undefined {
    return GameLogic.Modules.Jumpto.GetQuickViewParams(ActionID.Open_FlowerTableView)?.Params1;
  }

  /** Every vase, the owned ones first. */
  GetFlowerVaseDataMap(): FlowerVaseRelevanceData[] {
    const vases = ConfigUtil.formater?.flowerVaseRelevanceMap?.values() ?? [];
    return vases.sort((a, b) => owned(b.flowerVaseID) - owned(a.flowerVaseID));
  }

  /** A vase's groups in rows of two. Its first arrangement decides how many groups there are. */
  GetFlowerGroupData({ flowerArtCfg }: FlowerVaseRelevanceData): FlowerGroupRecord[][] {
    const places = flowerArtCfg.flatMap((art) => art.combination_from);
    const groups = (flowerArtCfg[0]?.combination_from ?? []).map((_, index): FlowerGroupRecord => {
      const groupID = index + 1;
      const flowerIds = new Set(places.filter((place) => place.int(1) === groupID).map((place) => place.int(0)));
      const itemData = [...flowerIds].map((flowerID) => ({ groupID, flowerID, flowerNum: owned(flowerID) }));
      return { groupID: index, chooseData: undefined, itemData };
    });
    return Array.from({ length: Math.ceil(groups.length / GROUPS_PER_ROW) }, (_, row) =>
      groups.slice(row * GROUPS_PER_ROW, (row + 1) * GROUPS_PER_ROW),
    );
  }

  /** Whether the bag holds every flower of some arrangement of the vase. */
  IsCanDoFlowerArt(vaseId: number): boolean {
    const { flowerArtCfg } = FlowerUtil.vaseRelations(vaseId);
    return flowerArtCfg.some((art) => FlowerUtil.recipeOf(art).every((flowerId) => owned(flowerId) > 0));
  }

  /** An arrangement id of 0 stands for the default arrangement. */
  QuickMergeFlowerArt(flowerArtId: number, makeNum?: number): QuickMakeData | undefined {
    const artId = flowerArtId || GameLogic.Modules.Global.Default_FlowerArt_ID;
    const vaseId = ConfigUtil.formater?.flowerArtRelevanceMap?.get(artId)?.flowerVaseCfg.id;
    if (vaseId === undefined) return undefined;
    const places = FlowerUtil.vaseRelations(vaseId).flowerArtCfg.find(({ id }) => id === artId)?.combination_from ?? [];
    const ids = places.map((place) => `${place.int(0)}#${place.int(1)}`);
    return { id: vaseId, ids, makeNum, isUnLock: owned(vaseId) > 0 };
  }

  req_MakeFlowerArt(flowerArtId: number, count: number, complete: () => void): void {
    this.request.req_MakeFlowerArt(flowerArtId, count, ({ deltaItems }) => {
      GameLogic.Modules.Bag.UpdateItems_ByPC_arr(PropUtil.GetPropCount_ByString_Array(deltaItems));
      EventMgr.emit(EventID.ORDER_UPDATEORDERSTATE);
      complete();
    });
  }
}
