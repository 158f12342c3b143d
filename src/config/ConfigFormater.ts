/*
 * Builds lookup maps that turn the references between table rows around, so that readers need not
 * search the tables. FormatCoreConfigs fills the quick-use map and FormatFlowers the flower maps;
 * until then their getters give undefined. The format methods for rewards and clothes return their
 * groups directly instead. The tables must be loaded before the maps are built, because a map does
 * not follow later loads. Underneath, most maps rest on groupBy and appendUnder, while
 * CheckConfigExist collects rows without repeating them.
 */
import { Dictionary } from '@/base/Dictionary';
import { Logger } from '@/base/Logger';
import type {
  CJ_clothes_group,
  CJ_flower_art,
  CJ_flower_lv,
  CJ_flower_vase,
  CJ_flowers,
  CJ_progress_reward,
  CJ_public_progress_reward,
} from './CJ_ConfigFile';
import { CJTable } from './CJTable';
import { ConfigUtil } from './ConfigUtil';

/**
 * These three values together select the items that __formatQuickUseMap treats as packs.
 */
const PACK_TYPE = 12;
const PACK_SUBTYPE = 1;
const USE_TYPE_CHOOSE = 3;

export interface QuickUse_ID2CountData {
  /** The pack's item id. */
  readonly pid: number;
  /** How many of the wanted item one pack yields. */
  readonly pcount: number;
}

export interface FlowerCardRelevanceData {
  readonly flowerCardID: number;
  readonly flowerCfg: CJ_flowers;
}

export interface FlowerRelevanceData {
  readonly flowerID: number;
  readonly flowerLevelCfg: CJ_flower_lv[];
  readonly flowerCardID: number;
  readonly flowerVaseCfg: CJ_flower_vase[];
  readonly flowerArtCfg: CJ_flower_art[];
}

export interface FlowerVaseRelevanceData {
  readonly flowerVaseID: number;
  readonly flowerCfg: CJ_flowers[];
  readonly flowerArtCfg: CJ_flower_art[];
}

export interface FlowerArtRelevanceData {
  readonly flowerArtID: number;
  readonly flowerCfg: CJ_flowers[];
  /**
   * A single vase that is always present: an arrangement whose vase is not found gets no entry in
   * the map.
   */
  readonly flowerVaseCfg: CJ_flower_vase;
}

/** What `CheckConfigExist` collects from an arrangement. */
export enum ArrangementPart {
  Vase = 1,
  Flowers = 2,
}

/**
 * The type at the front ties the list to the part, so the compiler refuses a list of flowers in a
 * call for the vase.
 */
type PartCollection =
  | [type: ArrangementPart.Vase, art: CJ_flower_art, list: CJ_flower_vase[]]
  | [type: ArrangementPart.Flowers, art: CJ_flower_art, list: CJ_flowers[]];

/**
 * Lookup maps derived from the tables. They share the store's records, and their lists keep table order and are handed
 * out as they are. A reference that leads nowhere is logged and skipped.
 */
export class ConfigFormater {
  private _quickuseMap?: Dictionary<number, QuickUse_ID2CountData[]>;
  private _flowerCardRelevanceMap?: Dictionary<number, FlowerCardRelevanceData>;
  private _flowerRelevanceMap?: Dictionary<number, FlowerRelevanceData>;
  private _flowerVaseRelevanceMap?: Dictionary<number, FlowerVaseRelevanceData>;
  private _flowerArtRelevanceMap?: Dictionary<number, FlowerArtRelevanceData>;
  /**
   * Filled by the first formatClothesGroupMap call and not reset by the other format methods.
   */
  private cloth_group_map: Dictionary<number, CJ_clothes_group[]> | null = null;

  /** The packs that yield an item, by its id. */
  get quickUseMap() {
    // Undefined until FormatCoreConfigs has run.
    return this._quickuseMap;
  }

  get flowerCardRelevanceMap() {
    return this._flowerCardRelevanceMap;
  }

  get flowerRelevanceMap() {
    return this._flowerRelevanceMap;
  }

  get flowerVaseRelevanceMap() {
    return this._flowerVaseRelevanceMap;
  }

  get flowerArtRelevanceMap() {
    return this._flowerArtRelevanceMap;
  }

  FormatCoreConfigs(): void {
    this.__formatQuickUseMap();
  }

  /** Builds the four flower maps from scratch. */
  FormatFlowers(): void {
    // The four builders read the tables and not each other's maps, so their order is free. Each
    // call makes new maps; whoever kept an old one goes on seeing the old contents.
    this._flowerCardRelevanceMap = this.FlowerCardRelevanceMap();
    this._flowerRelevanceMap = this.FlowerRelevanceDataMap();
    this._flowerVaseRelevanceMap = this.FlowerVaseRelevanceMap();
    this._flowerArtRelevanceMap = this.FlowerArtRelevanceMap();
  }

  /** Appends the arrangement's vase, or its flowers, to a list that does not hold them yet. */
  CheckConfigExist(...[type, art, list]: PartCollection): void {
    if (type === ArrangementPart.Vase) appendOnce(list, vaseOf(art));
    // Besides ending the vase case, this narrows the list to flowers for the loop below.
    if (type !== ArrangementPart.Flowers) return;
    for (const flowerId of flowerIdsOf(art)) {
      const flower = CJTable.Instance.Config_flowers_map.get(flowerId);
      if (!flower) Logger.Error(`flower_art ${art.id}: no flower ${flowerId}`);
      // A missing flower arrives here as undefined, which appendOnce ignores, so the remaining ids
      // are still handled.
      appendOnce(list, flower);
    }
  }

  formatProgressRewards(): Dictionary<number, CJ_progress_reward[]> {
    // Grouped anew on each call, so a caller that needs the result often should keep it.
    return groupBy(CJTable.Instance.Config_progress_reward_map.values(), (row) => row.function_id);
  }

  formatPublicProgressRewards(): Dictionary<number, CJ_public_progress_reward[]> {
    return groupBy(CJTable.Instance.Config_public_progress_reward_map.values(), (row) => row.function_id);
  }

  formatClothesGroupMap(): Dictionary<number, CJ_clothes_group[]> {
    // Whatever the first call finds is kept, even an empty grouping, so clothes_group has to be
    // loaded before that call.
    this.cloth_group_map ??= groupBy(CJTable.Instance.Config_clothes_group_map.values(), (row) => row.group_id);
    return this.cloth_group_map;
  }

  private __formatQuickUseMap(): void {
    // The new map must be in place before the loop, since __addQuickUseMap writes to this field
    // and does nothing while it is unset. Starting empty also keeps a second run from doubling the
    // entries.
    this._quickuseMap = new Dictionary();
    for (const pack of ConfigUtil.getConfigArrByTypes_fromAll(PACK_TYPE, PACK_SUBTYPE, USE_TYPE_CHOOSE)) {
      // A pack without a drop config adds nothing. Otherwise each entry holds an item id and a
      // count: if pack 90 drops 5#2 and 6#1, item 5 gets { pid: 90, pcount: 2 } and item 6 gets {
      // pid: 90, pcount: 1 }. An item listed twice in a pack gets two entries, not a sum.
      for (const entry of ConfigUtil.getDropConfigById(pack.use_params)?.drop_content ?? []) {
        this.__addQuickUseMap(entry.int(0), { pid: pack.id, pcount: entry.int(1) });
      }
    }
  }

  private __addQuickUseMap(itemId: number, source: QuickUse_ID2CountData): void {
    if (this._quickuseMap) appendUnder(this._quickuseMap, itemId, source);
  }

  private FlowerCardRelevanceMap(): Dictionary<number, FlowerCardRelevanceData> {
    const map = new Dictionary<number, FlowerCardRelevanceData>();
    for (const flowerCfg of CJTable.Instance.Config_flowers_map.values()) {
      // The card id is the key, so when two flowers need the same card, the first one in table
      // order stays.
      map.add(flowerCfg.need_flower_cardId, { flowerCardID: flowerCfg.need_flower_cardId, flowerCfg });
    }
    return map;
  }

  private FlowerRelevanceDataMap(): Dictionary<number, FlowerRelevanceData> {
    const tables = CJTable.Instance;
    // Levels and arrangements are grouped once up front, which leaves one lookup per flower in the
    // loop below instead of a pass through both tables.
    const levelsByFlower = groupBy(tables.Config_flower_lv_map.values(), (level) => level.flower_id);
    const artsByFlower = new Dictionary<number, CJ_flower_art[]>();
    for (const art of tables.Config_flower_art_map.values()) {
      // The Set removes repeated ids within one arrangement: flowers 4, 4 and 9 put it once under
      // 4 and once under 9.
      for (const flowerId of new Set(flowerIdsOf(art))) appendUnder(artsByFlower, flowerId, art);
    }

    const map = new Dictionary<number, FlowerRelevanceData>();
    for (const { id, need_flower_cardId } of tables.Config_flowers_map.values()) {
      // A flower that no arrangement uses still gets an entry, with empty lists.
      const flowerArtCfg = artsByFlower.get(id) ?? [];
      const flowerVaseCfg: CJ_flower_vase[] = [];
      // Two arrangements may share a vase; CheckConfigExist then adds it just once.
      for (const art of flowerArtCfg) this.CheckConfigExist(ArrangementPart.Vase, art, flowerVaseCfg);
      const flowerLevelCfg = levelsByFlower.get(id) ?? [];
      map.add(id, { flowerID: id, flowerLevelCfg, flowerCardID: need_flower_cardId, flowerVaseCfg, flowerArtCfg });
    }
    return map;
  }

  private FlowerVaseRelevanceMap(): Dictionary<number, FlowerVaseRelevanceData> {
    // The grouping can contain ids without a vase row. They are not looked up below, because the
    // loop goes by the vase table.
    const artsByVase = groupBy(CJTable.Instance.Config_flower_art_map.values(), (art) => art.neet_vaseid);
    const map = new Dictionary<number, FlowerVaseRelevanceData>();
    for (const { id } of CJTable.Instance.Config_flower_vase_map.values()) {
      const flowerArtCfg = artsByVase.get(id) ?? [];
      map.add(id, { flowerVaseID: id, flowerCfg: this.distinctFlowersOf(flowerArtCfg), flowerArtCfg });
    }
    return map;
  }

  private FlowerArtRelevanceMap(): Dictionary<number, FlowerArtRelevanceData> {
    const map = new Dictionary<number, FlowerArtRelevanceData>();
    for (const art of CJTable.Instance.Config_flower_art_map.values()) {
      const flowerVaseCfg = vaseOf(art);
      // The missing vase has already been logged by vaseOf.
      if (!flowerVaseCfg) continue;
      map.add(art.id, { flowerArtID: art.id, flowerCfg: this.distinctFlowersOf([art]), flowerVaseCfg });
    }
    return map;
  }

  private distinctFlowersOf(arts: readonly CJ_flower_art[]): CJ_flowers[] {
    const flowers: CJ_flowers[] = [];
    // One list is passed through all the arrangements, so a flower they share appears once, at the
    // place where it was first met.
    for (const art of arts) this.CheckConfigExist(ArrangementPart.Flowers, art, flowers);
    return flowers;
  }
}

/** Only the first entry of the combination counts. */
function flowerIdsOf(art: CJ_flower_art): number[] {
  // An arrangement with no combination gives no ids and so counts as having no flowers.
  return art.combination_from_houduan[0]?.ints() ?? [];
}

function vaseOf(art: CJ_flower_art): CJ_flower_vase | undefined {
  const vase = CJTable.Instance.Config_flower_vase_map.get(art.neet_vaseid);
  if (!vase) Logger.Error(`flower_art ${art.id}: no vase ${art.neet_vaseid}`);
  return vase;
}

function appendOnce<Row>(list: Row[], row: Row | undefined): void {
  // Compares by identity, not by id. This works because the rows come from the store, which hands
  // out the same record for a key each time.
  if (row && !list.includes(row)) list.push(row);
}

function appendUnder<Value>(groups: Dictionary<number, Value[]>, key: number, value: Value): void {
  const group = groups.get(key);
  // Extends the stored list in place, so the dictionary needs no second write.
  if (group) group.push(value);
  else groups.add(key, [value]);
}

/**
 * Rows keep their order within a group: for keys 3, 5, 3 the group of 3 holds the first and third
 * row, and that of 5 the second. No rows give an empty dictionary.
 */
function groupBy<Row>(rows: readonly Row[], keyOf: (row: Row) => number): Dictionary<number, Row[]> {
  const groups = new Dictionary<number, Row[]>();
  for (const row of rows) appendUnder(groups, keyOf(row), row);
  return groups;
}
