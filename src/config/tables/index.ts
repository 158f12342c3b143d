import type { ConfigBase } from '../ConfigBase';
import type { ConfigObjectParam } from '../ConfigObjectParam';
import { characterTables } from './characterTables';
import { flowerTables } from './flowerTables';
import { guildTables } from './guildTables';
import { itemTables } from './itemTables';
import { lookupTables } from './lookupTables';
import { progressionTables } from './progressionTables';
import { purchaseTables } from './purchaseTables';
import { pveTables } from './pveTables';
import type { Column, TableDeclaration } from './schema';

/** The data bundle that holds one JSON asset per table, named after it. */
export const CONFIG_BUNDLE = 'ab_ConfigJson';

/** The declaration of every table, by name. */
export const TABLES = {
  ...flowerTables,
  ...itemTables,
  ...progressionTables,
  ...guildTables,
  ...pveTables,
  ...purchaseTables,
  ...characterTables,
  ...lookupTables,
} satisfies Record<string, TableDeclaration>;

export type TableName = keyof typeof TABLES;

export function isTableName(name: string): name is TableName {
  return Object.hasOwn(TABLES, name);
}

export const TABLE_NAMES: readonly TableName[] = Object.keys(TABLES).filter(isTableName);

type ColumnsOf<N extends TableName> = (typeof TABLES)[N]['columns'];
type Stored<C> = C extends Column<infer T, unknown> ? T : never;
type Input<C> = C extends Column<unknown, infer T> ? T : never;
type Read<C> = C extends { cell: { kind: 'list' } } ? ConfigObjectParam[] : Stored<C>;
type OptionalNames<C> = { [K in keyof C]: C[K] extends { optional: true } ? K : never }[keyof C];

type RowOf<C> = { readonly [K in keyof C]: Stored<C[K]> };
type RecordOf<C> = ConfigBase<RowOf<C>> & { readonly [K in keyof C]: Read<C[K]> };
type InputOf<C> = { readonly [K in keyof C as Exclude<K, OptionalNames<C>>]: Input<C[K]> } & {
  readonly [K in keyof C as Extract<K, OptionalNames<C>>]?: Input<C[K]>;
};

/** A row as the table's JSON holds it: compound cells are texts. */
export type TableRow<N extends TableName> = RowOf<ColumnsOf<N>>;

/** A row as content writes it: cells with a default may be left out, and compound cells may be arrays of entries. */
export type TableRowInput<N extends TableName> = InputOf<ColumnsOf<N>>;

/** A row as the game reads it: compound cells are parsed lists. */
export type TableRecord<N extends TableName> = RecordOf<ColumnsOf<N>>;

export type TableKey<N extends TableName> = Read<ColumnsOf<N>[(typeof TABLES)[N]['key'] & keyof ColumnsOf<N>]>;

/** The rows of every table. */
export type TableSet = { readonly [N in TableName]: readonly TableRow<N>[] };
