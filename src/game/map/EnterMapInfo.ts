import type { Progress } from '@/base/Completion';
import { Dictionary } from '@/base/Dictionary';
import { Logger } from '@/base/Logger';
import { ResLoadUtil, WHOLE_RUN } from '@/base/ResLoadUtil';
import { CJTable } from '@/config/CJTable';
import { GameLogic } from '@/core/GameLogic';
import type { JsonAsset } from '@/engine';
import { ItemJsonConfig } from './data/ItemJsonConfig';
import { loadResource } from './data/loadResource';
import { MapInfo } from './data/MapInfo';
import type { HouseRecord, MapPut, MapRecord } from './data/mapFiles';
import { ZqConst } from './ZqConst';

type OnFailure = (reason: unknown) => void;

const WALL_ROWS = 9;
/** Whatever the floor's depth: saved layouts count on it. */
const WALL_2_COLUMNS = 15;

function loadJson(url: string): Promise<JsonAsset> {
  return new Promise((done, fail) => ResLoadUtil.LoadRemoteJson(url, done, WHOLE_RUN, fail));
}

function fitGridsTo({ area2xy: start, area2wh: size }: MapPut): void {
  const { Grid, GridQ1, GridQ2 } = ZqConst;
  GridQ1.ResetGirdOrigin(Grid.Point2WordPoistion_corner(start.x, start.y));
  GridQ2.ResetGirdOrigin(Grid.Point2WordPoistion_corner(start.x + size.x, start.y));
  Grid.ResetDecoSize(size);
  GridQ1.ResetDecoSize({ x: size.x, y: WALL_ROWS });
  GridQ2.ResetDecoSize({ x: WALL_2_COLUMNS, y: WALL_ROWS });
}

/** The data files of one entry into a map. Each load ends in its completion or in `fail`, and may then be run again. */
export class EnterMapInfo {
  isLoginMap = false;
  _mapInfo: MapRecord | undefined;
  /** The guild map has none. */
  _houseInfo: HouseRecord | undefined;
  readonly _itemJsonConfigArr = new Dictionary<number, ItemJsonConfig>();
  /** House item ids by the address of their file. */
  readonly ItemJsonUrls = new Dictionary<string, number>();

  constructor(readonly mapName: string) {
    for (const { url, id } of CJTable.Instance.Config_house_item_map.values())
      this.ItemJsonUrls.add(this.getMapRes(url), id);
  }

  get mapJson_Url(): string {
    return this.getMapRes(`${this.mapName}/${this.mapName}`);
  }

  get itemJsonCount(): number {
    return this._itemJsonConfigArr.length;
  }

  /** The pictures of the ground and the house, as far as their files have been read. */
  get groundPictureUrls(): string[] {
    const { bgUrl, scenery = [] } = this._mapInfo?.bg ?? {};
    const paths = new Set([bgUrl, this._houseInfo?.url, ...scenery.map(({ url }) => url)]);
    return [...paths].flatMap((path) => (path ? [MapInfo.getMapRes(`${this.mapName}/${path}`)] : []));
  }

  getMapRes(url: string): string {
    return MapInfo.getMapRes(url, '.json');
  }

  /** All three loads in turn. */
  async loadAll(): Promise<void> {
    this.SetlMap_Info(await loadJson(this.mapJson_Url));
    await new Promise<void>((done, fail) => this.StartLoadMapHouseJson(done, fail));
    await new Promise<void>((done, fail) => this.StartLoadItemJson(done, undefined, fail));
  }

  /** The wall grids and the path finder change over at once, while the previous map may still be shown. */
  SetlMap_Info(asset: JsonAsset): void {
    // A file of another shape throws below, which counts as a failed load.
    const { bg, put, obs } = asset.json as MapRecord;
    this._mapInfo = { bg, put, obs };
    fitGridsTo(put);
    GameLogic.Modules.Home.createHomePathFinder(put);
  }

  SetMap_house_info(info: HouseRecord | undefined): void {
    if (info) this._houseInfo = { ...info };
  }

  StartLoadMapHouseJson(complete: () => void, fail?: OnFailure): void {
    loadResource<Record<string, HouseRecord>>('houseInfo').then((houses) => {
      Logger.info(houses[this.mapName], 'houseInfo:');
      this.SetMap_house_info(houses[this.mapName]);
      complete();
    }, fail);
  }

  /** Asks for all the files that are still missing at once. */
  StartLoadItemJson(complete: () => void, progress?: Progress, fail?: OnFailure): void {
    const missing = this.ItemJsonUrls.keyValues().filter(([, id]) => !this._itemJsonConfigArr.hasKey(id));
    const loads = missing.map(async ([url]) => {
      this.addJson(await loadJson(url));
      progress?.(this.itemJsonCount / this.ItemJsonUrls.length);
    });
    Promise.all(loads).then(() => complete(), fail);
  }

  /** A remote asset is named after its address. */
  addJson(asset: JsonAsset): void {
    const id = this.ItemJsonUrls.get(asset.name);
    if (id === undefined) throw new Error(`No house item has the file ${asset.name}`);
    this._itemJsonConfigArr.set(id, new ItemJsonConfig(id, asset));
  }
}
