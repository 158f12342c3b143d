/*
 * Starts its work on construction: tables first, then the flower formatting, then the touch
 * outlines, each finished before the next begins. `initBack` is the only public handle, and it
 * rejects when a step fails.
 */
import { Logger } from '@/base/Logger';
import { ConfigUtil } from '@/config/ConfigUtil';
import type { TableName } from '@/config/tables';
import { loadTables } from '@/core/loadTables';
import { MapUnitTouchPolyCheck } from './MapUnitTouchPolyCheck';

export interface MapInitResult {
  readonly touchCheck: MapUnitTouchPolyCheck;
}

/** Loads what one stay on a map needs besides the map's own files: tables and touch outlines. */
export class Map_Initer {
  readonly initBack: Promise<MapInitResult>;

  constructor(tables: readonly TableName[]) {
    this.initBack = this.load(tables);
  }

  private async load(tables: readonly TableName[]): Promise<MapInitResult> {
    Logger.info(`地图依赖表：${tables.join(',')}`);
    await loadTables(tables);
    // Comes after the await, once the tables have loaded; without a `formater` it is skipped and
    // loading goes on.
    ConfigUtil.formater?.FormatFlowers();
    const touchCheck = await this.loadTouchCheck();
    Logger.info('touchecheck, done');
    return { touchCheck };
  }

  private async loadTouchCheck(): Promise<MapUnitTouchPolyCheck> {
    const touchCheck = new MapUnitTouchPolyCheck();
    Logger.info(await touchCheck.loadJson());
    return touchCheck;
  }
}
