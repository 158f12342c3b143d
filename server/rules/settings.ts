import type { Context } from '../kit';

type WithTables = Pick<Context, 'tables'>;

/** The number of a `globalconfig` row. */
export function setting({ tables }: WithTables, key: string): number {
  return tables.row('globalconfig', key).neirong1;
}

/** The text of a `globalconfig` row, which is mostly a list of items or of numbers. */
export function settingText({ tables }: WithTables, key: string): string {
  return tables.row('globalconfig', key).neirong2;
}
