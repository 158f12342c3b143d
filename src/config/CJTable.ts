import { Dictionary } from '@/base/Dictionary';
import { Logger } from '@/base/Logger';
import type { BundleAsset } from '@/base/ResLoadUtil';
import { Singleton } from '@/base/Singleton';
import { JsonAsset } from '@/engine';
import {
  isTableName,
  TABLE_NAMES,
  TABLES,
  type TableKey,
  type TableName,
  type TableRecord,
  type TableRow,
} from './tables';
import { type RecordClass, recordClass } from './tables/records';

/** A table as its readers see it. Until the table is loaded it is empty. */
export type Table<N extends TableName> = Pick<
  Dictionary<TableKey<N>, TableRecord<N>>,
  'get' | 'hasKey' | 'keys' | 'values' | 'length' | 'size' | 'forEach'
>;

type TableMembers = { readonly [N in TableName as `Config_${N}_map`]: Table<N> };

type ConfigBundleHandle = Pick<BundleAsset, 'getBundle'>;

const LOAD_COMPLETE = 1;

/** Gives the store one empty dictionary per declared table, as the member `Config_<table>_map`. */
const WithTableMembers = class extends Singleton {
  constructor() {
    super();
    Object.assign(this, Object.fromEntries(TABLE_NAMES.map((name) => [`Config_${name}_map`, new Dictionary()])));
  }
  // The members are named at run time, from the same list as their type.
} as unknown as Pick<typeof Singleton, 'GetInstance'> & (new () => TableMembers);

/** The store of the configuration tables. A table is formatted on the first load of its name and then never changes. */
export class CJTable extends WithTableMembers {
  /** Every asset received so far, whether or not it is a declared table. */
  private readonly ori_json_map = new Dictionary<string, JsonAsset>();
  private bundle: ConfigBundleHandle | undefined;

  constructor() {
    super();
    for (const name of TABLE_NAMES) this.reportEarlyRead(name);
  }

  static get Instance(): CJTable {
    return CJTable.GetInstance();
  }

  /** A table by a name formed at run time; check the name first, as with `isPveChapterTableName`. */
  table<N extends TableName>(name: N): Table<N> {
    return this.dictionaryOf(name);
  }

  SetBundle(bundle: ConfigBundleHandle): void {
    this.bundle = bundle;
  }

  /**
   * Loads and formats tables. When one of them fails the others still load, and `onFailure` is called in place of the
   * done callback. A caller without `onFailure` is told "done" all the same, so that it does not wait for ever; the
   * failed table reads as empty and may be asked for again.
   */
  LoadConfigJsons(
    names: readonly string[],
    onLoadDoneCallBack?: (complete: number) => void,
    onprogressCallBack?: (fraction: number) => void,
    onFailure?: (error: Error) => void,
  ): void {
    let finished = 0;
    const loads = names.map(async (name) => {
      const asset = await this.loadAsset(name);
      finished++;
      onprogressCallBack?.(finished / names.length);
      return asset;
    });
    void Promise.allSettled(loads).then((results) => {
      this.SetConfigJson(results.flatMap((result) => (result.status === 'fulfilled' ? [result.value] : [])));
      const error = failureOf(names, results);
      if (error) Logger.Error(error.message);
      if (error && onFailure) onFailure(error);
      else onLoadDoneCallBack?.(LOAD_COMPLETE);
    });
  }

  SetConfigJson(assets: readonly JsonAsset[]): void {
    for (const asset of assets) {
      if (this.ori_json_map.hasKey(asset.name)) continue;
      this.ori_json_map.add(asset.name, asset);
      this.formatJson2Class(asset.name);
    }
  }

  /** A table reads as empty until it is loaded. That is allowed but seldom meant, so the first such reading is told. */
  private reportEarlyRead(name: TableName): void {
    const member = `Config_${name}_map`;
    const dictionary = this.dictionaryOf(name);
    const get = () => {
      Object.defineProperty(this, member, { value: dictionary });
      if (!this.ori_json_map.hasKey(name)) Logger.Todo(`Table ${name} is read before it is loaded`);
      return dictionary;
    };
    Object.defineProperty(this, member, { get });
  }

  private async loadAsset(name: string): Promise<JsonAsset> {
    const known = this.ori_json_map.get(name);
    if (known) return known;
    if (!this.bundle) throw new Error('the configuration bundle is not set');
    const asset = await this.bundle.getBundle().load(name, JsonAsset);
    if (!isRowList(asset.json)) throw new Error('it is not a list of rows');
    return asset;
  }

  private formatJson2Class(name: string): void {
    if (isTableName(name)) this.f_cfg(this.dictionaryOf(name), name, recordClass(name), TABLES[name].key);
  }

  private f_cfg<N extends TableName>(
    dictionary: Dictionary<TableKey<N>, TableRecord<N>>,
    name: N,
    RecordOfTable: RecordClass<N>,
    keyColumn: string,
  ): void {
    // The content check vouches for the cells.
    const rows = this.ori_json_map.get(name)?.json as readonly TableRow<N>[];
    for (const row of rows) {
      const record = new RecordOfTable(row);
      dictionary.add(memberOf(record, keyColumn), record);
    }
  }

  private dictionaryOf<N extends TableName>(name: N): Dictionary<TableKey<N>, TableRecord<N>> {
    return memberOf(this, `Config_${name}_map`);
  }
}

/** Reads a member that was made from the declarations, by a name that the compiler cannot tie to its type. */
function memberOf<T>(owner: object, name: string): T {
  return Reflect.get(owner, name);
}

function isRowList(json: unknown): boolean {
  return Array.isArray(json) && json.every((row) => typeof row === 'object' && row !== null);
}

function failureOf(names: readonly string[], results: readonly PromiseSettledResult<unknown>[]): Error | undefined {
  const reasons = results.flatMap((result, index) =>
    result.status === 'rejected' ? [`${names[index]} (${result.reason})`] : [],
  );
  return reasons.length > 0 ? new Error(`Tables failed to load: ${reasons.join(', ')}`) : undefined;
}
