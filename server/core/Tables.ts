import { readFileSync } from 'node:fs';
import { join } from 'node:path';
import { CONFIG_BUNDLE, TABLES, type TableKey, type TableName, type TableRow } from '@/config/tables';
import { refuse } from './Refusal';

type Row = Readonly<Record<string, unknown>>;

/** The configuration tables, as the client loads them. Compound cells are texts; see `cellNumbers`. */
export class Tables {
  private readonly loaded = new Map<TableName, { rows: readonly Row[]; byKey: Map<unknown, Row> }>();

  /** `read` is asked for each table once, on first use. */
  constructor(private readonly read: (name: TableName) => readonly Row[]) {}

  static fromContent(staticRoot: string): Tables {
    const folder = join(staticRoot, 'bundles', CONFIG_BUNDLE);
    return new Tables((name) => JSON.parse(readFileSync(join(folder, `${name}.json`), 'utf8')));
  }

  rows<N extends TableName>(name: N): readonly TableRow<N>[] {
    // The content build has checked the rows against the table's declaration.
    return this.table(name).rows as readonly TableRow<N>[];
  }

  find<N extends TableName>(name: N, key: TableKey<N>): TableRow<N> | undefined {
    return this.table(name).byKey.get(key) as TableRow<N> | undefined;
  }

  /** Refuses the request when there is no such row. */
  row<N extends TableName>(name: N, key: TableKey<N>): TableRow<N> {
    return this.find(name, key) ?? refuse('NotFound', `table ${name} has no row ${key}`);
  }

  private table(name: TableName) {
    const known = this.loaded.get(name);
    if (known) return known;
    const rows = this.read(name).map((row) => Object.freeze(row));
    const table = { rows, byKey: new Map(rows.map((row) => [row[TABLES[name].key], row])) };
    this.loaded.set(name, table);
    return table;
  }
}
