import { ConfigBase } from '../ConfigBase';
import { TABLES, type TableName, type TableRecord, type TableRow } from './index';
import type { TableDeclaration } from './schema';

export type RecordClass<N extends TableName> = new (row: TableRow<N>) => TableRecord<N>;

const classes = new Map<TableName, typeof ConfigBase<ConfigBase['jd']>>();

/** The class `CJ_<name>`, with one read-only accessor per declared column. It is made on first use. */
export function recordClass<N extends TableName>(name: N): RecordClass<N> {
  const made = classes.get(name) ?? makeRecordClass(name);
  classes.set(name, made);
  // The accessors come from the same declaration as the type, but at run time, where the compiler cannot follow.
  return made as unknown as RecordClass<N>;
}

function makeRecordClass(name: TableName) {
  const { columns }: TableDeclaration = TABLES[name];
  const made = class extends ConfigBase {};
  Object.defineProperty(made, 'name', { value: `CJ_${name}` });
  for (const [column, { cell }] of Object.entries(columns)) {
    Object.defineProperty(made.prototype, column, {
      get(this: ConfigBase) {
        return cell.kind === 'list' ? this.formatObjectProperty(this.jd[column]) : this.jd[column];
      },
    });
  }
  return made;
}
