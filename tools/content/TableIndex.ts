import type { NamedPack } from '@content/pack';
import { isTableName, TABLE_NAMES, TABLES, type TableName } from '@/config/tables';
import { STORY } from '@/config/tables/commonColumns';
import type { Reference } from '@/config/tables/schema';
import { type MergedRow, mergeRows } from './tables';

const CHINESE = /\p{Script=Han}/u;

/** The merged rows of all packs, with the lookups that the checks share. */
export class TableIndex {
  private readonly rowsByTable: ReadonlyMap<TableName, readonly MergedRow[]>;
  private readonly storyFiles: ReadonlySet<string>;
  private readonly valuesByColumn = new Map<string, ReadonlySet<unknown>>();

  constructor(packs: readonly NamedPack[]) {
    this.rowsByTable = new Map(TABLE_NAMES.map((name) => [name, mergeRows(packs, name)]));
    this.storyFiles = new Set(packs.flatMap(({ bundles = {} }) => Object.keys(bundles.ab_dialogue ?? {})));
  }

  rows(table: TableName): readonly MergedRow[] {
    return this.rowsByTable.get(table) ?? [];
  }

  /** Compares by value and type, as the client's dictionaries do. */
  has({ table, column, keySuffix }: Reference, value: unknown): boolean {
    if (table === STORY) return this.storyFiles.has(`dialogue_${value}`);
    if (!isTableName(table)) throw new Error(`A column refers to the undeclared table "${table}"`);
    return this.valuesOf(table, column ?? TABLES[table].key).has(keySuffix ? `${value}${keySuffix}` : value);
  }

  /** A key without a text shows itself, which is fine when the key is already Chinese. */
  hasText(key: string): boolean {
    return CHINESE.test(key) || this.has({ table: 'zh_Hans' }, key);
  }

  private valuesOf(table: TableName, column: string): ReadonlySet<unknown> {
    const name = `${table}.${column}`;
    const values = this.valuesByColumn.get(name) ?? new Set(this.rows(table).map(({ cells }) => cells[column]));
    this.valuesByColumn.set(name, values);
    return values;
  }
}
