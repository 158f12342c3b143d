/*
 * Finds item, type, drop and fusion rows in the shared CJTable, and turns cost and reward cells
 * into an item id with a count. Item lists come from chained filters on type, subtype and use
 * type, while single rows are fetched by key, some of them built from two values. The only state
 * kept here is the current ConfigFormater, which is absent until formatCoreConfigMaps has run, so
 * the tables must be in the store before that call.
 */
import { Logger } from '@/base/Logger';
import type { CJ_fusion_config, CJ_item_drop_config, CJ_item_type_config, CJ_items } from './CJ_ConfigFile';
import { CJTable } from './CJTable';
import { ConfigFormater } from './ConfigFormater';
import { type ConfigObjectParam, formatObjectProperty } from './ConfigObjectParam';
import { DROP_INTERVAL } from './tables/commonColumns';
import { tlan } from './tlan';

/**
 * An item is an employee only when both values match; type 19 with another subtype is not.
 */
const EMPLOYEE_TYPE = 19;
const EMPLOYEE_SUBTYPE = 1;

export interface ItemAmount {
  readonly itemId: number;
  readonly count: number;
}

/** Lookups over the item tables, and the way to the derived maps. Every call reads the store anew. */
export class ConfigUtil {
  private static _formater: ConfigFormater | undefined;

  /** Exists once the start tables are loaded. */
  static get formater(): ConfigFormater | undefined {
    return ConfigUtil._formater;
  }

  /**
   * Each call replaces the formater, so a reference kept from an earlier call goes on showing the
   * old maps.
   */
  static formatCoreConfigMaps(): void {
    ConfigUtil._formater = new ConfigFormater();
    ConfigUtil._formater.FormatCoreConfigs();
  }

  static formatObjectProperty(cell: unknown): ConfigObjectParam[] {
    return formatObjectProperty(cell);
  }

  /**
   * Passes no values, so placeholders such as {0} stay in the returned text.
   */
  static e2lan(key: string): string {
    return tlan(key);
  }

  /**
   * A miss is logged as an error and gives null, so callers must check the result.
   */
  static getConfigByItemId(itemId: number): CJ_items | null {
    const item = CJTable.Instance.Config_items_map.get(itemId);
    if (!item) Logger.Error(`找不到item配置：${itemId}`);
    return item ?? null;
  }

  static isEmp(itemId: number): boolean {
    const item = ConfigUtil.getConfigByItemId(itemId);
    // For a missing item the first comparison is already false, so item_subtype is never read from
    // null.
    return item?.item_type === EMPLOYEE_TYPE && item.item_subtype === EMPLOYEE_SUBTYPE;
  }

  /**
   * Walks the whole item table on every call, so keep the result when it is needed repeatedly.
   */
  static getConfigArrByItemTypeFromAll(type: number): CJ_items[] {
    return ConfigUtil.getConfigArrByItem_type(CJTable.Instance.Config_items_map.values(), type);
  }

  /**
   * Returns a new array holding the same row objects; the given list is left as it was.
   */
  static getConfigArrByItem_type(items: readonly CJ_items[], type: number): CJ_items[] {
    return items.filter((item) => item.item_type === type);
  }

  static getConfigArrByItem_subType(items: readonly CJ_items[], subType: number): CJ_items[] {
    return items.filter((item) => item.item_subtype === subType);
  }

  static getConfigArrByUser_type(items: readonly CJ_items[], useType: number): CJ_items[] {
    return items.filter((item) => item.use_type === useType);
  }

  static getConfigArrByItem_type12(type: number, subType: number): CJ_items[] {
    return ConfigUtil.getConfigArrByItem_subType(ConfigUtil.getConfigArrByItemTypeFromAll(type), subType);
  }

  static getConfigArrByTypes_fromAll(type: number, subType: number, useType: number): CJ_items[] {
    // Narrows in turn: 12, 1, 3 keeps items of type 12, then subtype 1, then use type 3.
    return ConfigUtil.getConfigArrByUser_type(ConfigUtil.getConfigArrByItem_type12(type, subType), useType);
  }

  /**
   * Goes from item to type row in two steps: type 19 and subtype 1 look up '19#1'. An unknown item
   * is logged twice, here and in getConfigByItemId. A miss gives undefined, not null as in the
   * other row lookups.
   */
  static getItemTypeConfigById(itemId: number): CJ_item_type_config | undefined {
    const item = ConfigUtil.getConfigByItemId(itemId);
    if (!item) {
      Logger.Show(` ********* itemConfig 无key： ****** ${itemId}`);
      return undefined;
    }
    const key = `${item.item_type}#${item.item_subtype}`;
    const type = CJTable.Instance.Config_item_type_config_map.get(key);
    if (!type) Logger.Show(` ********* typeConfig 无key： ****** ${key}`);
    return type;
  }

  static getDropConfigById(dropId: number | string): CJ_item_drop_config | null {
    // Drop rows are keyed by ID and interval, so drop 2 is sought as '2#99999999', whether the id
    // came as number or text.
    const drop = CJTable.Instance.Config_item_drop_config_map.get(`${dropId}#${DROP_INTERVAL}`);
    if (!drop) Logger.Show(` ********* 无配置--CJ_item_drop_config :****** ${dropId}`);
    return drop ?? null;
  }

  static getFusionConfigById(fusionId: number): CJ_fusion_config | null {
    const fusion = CJTable.Instance.Config_fusion_config_map.get(fusionId);
    if (!fusion) Logger.Show(` ********* 无配置--CJ_fusion_config :****** ${fusionId}`);
    return fusion ?? null;
  }

  /** What one fusion makes. */
  static getFusionOutData(fusionId: number): ItemAmount | undefined {
    // Reads the map directly, so unlike getFusionConfigById an unknown id is not logged.
    return firstAmount(CJTable.Instance.Config_fusion_config_map.get(fusionId)?.output);
  }

  /** What one fusion uses up. */
  static getFusionCostData(fusionId: number): ItemAmount | undefined {
    return firstAmount(CJTable.Instance.Config_fusion_config_map.get(fusionId)?.consume);
  }
}

/** The item and count of a cost or reward cell's first entry; nothing for an empty cell. */
export function firstAmount(entries: readonly ConfigObjectParam[] | undefined): ItemAmount | undefined {
  // For '5#1;6#2' this gives item 5, count 1, and ignores the rest. An entry without a count gives
  // NaN.
  const entry = entries?.[0];
  return entry && { itemId: entry.int(0), count: entry.int(1) };
}
