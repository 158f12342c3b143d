import { type ContentPack, json, type NamedPack } from '@content/pack';
import { ENTRY_SEPARATOR, FIELD_SEPARATOR } from '@/config/ConfigObjectParam';
import { CONFIG_BUNDLE, TABLE_NAMES, TABLES, type TableName, type TableSet } from '@/config/tables';
import type { Cell, TableDeclaration } from '@/config/tables/schema';

export type Cells = Readonly<Record<string, unknown>>;

/** A row in the client's format, with the pack that wrote it. */
export interface MergedRow<Pack extends ContentPack = NamedPack> {
  readonly cells: Cells;
  readonly pack: Pack;
}

/** Turns entries written as arrays into their stored text. Anything unexpected is left for the check to find. */
function storedForm(cell: Cell, input: unknown): unknown {
  if (!Array.isArray(input)) return input;
  if (cell.kind === 'array') return input.map((element) => storedForm(cell.element, element));
  if ((cell.kind !== 'list' && cell.kind !== 'joined') || !input.every(Array.isArray)) return input;
  return input.map((entry) => entry.join(FIELD_SEPARATOR)).join(ENTRY_SEPARATOR);
}

export function compositeKey(columns: readonly string[], cells: Cells): string {
  return columns.map((column) => cells[column]).join(FIELD_SEPARATOR);
}

function completeRow({ columns }: TableDeclaration, input: Cells): Cells {
  const cells: Record<string, unknown> = {};
  for (const [name, { cell, fallback }] of Object.entries(columns)) {
    cells[name] = storedForm(cell, input[name] ?? fallback);
  }
  for (const [name, { cell }] of Object.entries(columns)) {
    if (cell.kind === 'composite') cells[name] ??= compositeKey(cell.columns, cells);
  }
  // Undeclared cells stay, so that the check can name a misspelt column.
  const undeclared = Object.entries(input).filter(([name]) => !Object.hasOwn(columns, name));
  return { ...cells, ...Object.fromEntries(undeclared) };
}

function writtenRows(pack: ContentPack, name: TableName): readonly Cells[] {
  const rows: readonly Cells[] = pack.tables?.[name] ?? [];
  if (name !== 'zh_Hans') return rows;
  return [...rows, ...Object.entries(pack.texts ?? {}).map(([key, word]) => ({ key, word }))];
}

/** Packs may each bring a text that they share, as long as they agree on its words. */
function withoutRepeatedTexts<Row extends MergedRow<ContentPack>>(rows: Row[]): Row[] {
  const seen = new Set<string>();
  return rows.filter(({ cells }) => {
    const text = JSON.stringify(cells);
    return !seen.has(text) && seen.add(text);
  });
}

/** The rows that the packs give one table, in pack order, with omitted cells filled in. */
export function mergeRows<Pack extends ContentPack>(packs: readonly Pack[], name: TableName): MergedRow<Pack>[] {
  const rows = packs.flatMap((pack) =>
    writtenRows(pack, name).map((input) => ({ cells: completeRow(TABLES[name], input), pack })),
  );
  return name === 'zh_Hans' ? withoutRepeatedTexts(rows) : rows;
}

/** Every table as the client loads it; one that no pack fills is empty. */
export function buildTables(packs: readonly ContentPack[]): TableSet {
  const tables = TABLE_NAMES.map((name) => [name, mergeRows(packs, name).map((row) => row.cells)]);
  return Object.fromEntries(tables);
}

/** The configuration bundle, as one more pack for the bundle writer. */
export function tablesPack(tables: TableSet): NamedPack {
  const assets = Object.fromEntries(TABLE_NAMES.map((name) => [name, json(tables[name])]));
  return { name: 'tables', bundles: { [CONFIG_BUNDLE]: assets } };
}
