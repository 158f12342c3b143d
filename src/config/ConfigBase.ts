import { type ConfigObjectParam, formatObjectProperty } from './ConfigObjectParam';

/** Base of every table record: a thin view of one row, which it keeps unchanged. */
export class ConfigBase<Row = Readonly<Record<string, unknown>>> {
  constructor(readonly jd: Row) {}

  formatObjectProperty(cell: unknown): ConfigObjectParam[] {
    return formatObjectProperty(cell);
  }
}
