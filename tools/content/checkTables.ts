/*
 * Gathers the problems of all packs into one list of lines. A single index over all packs serves
 * every check, so a row in one pack may refer to a row in another. Each declared table goes
 * through its cells, then its keys, then its order, and these checks hand what they find to a
 * callback that adds pack, table and row. Unknown tables, stories and source code are checked
 * apart and joined on at the end.
 */
import type { NamedPack } from '@content/pack';
import { isTableName, TABLE_NAMES, TABLES, type TableName } from '@/config/tables';
import type { TableDeclaration } from '@/config/tables/schema';
import { cellProblems, shown } from './checkCell';
import { sourceProblems } from './checkSources';
import { storyProblems } from './checkStories';
import { rowRulesOf } from './rowRules';
import type { Sources } from './sources';
import { TableIndex } from './TableIndex';
import type { MergedRow } from './tables';

type Report = (row: MergedRow, column: string, problem: string) => void;

function checkCells(table: TableName, index: TableIndex, report: Report): void {
  const { columns }: TableDeclaration = TABLES[table];
  const rules = rowRulesOf(table);
  for (const row of index.rows(table)) {
    for (const [column, value] of Object.entries(row.cells)) {
      const cell = columns[column]?.cell;
      // A column that the table does not declare has no cell to check against, so its name is the
      // problem.
      const problems = cell ? cellProblems(cell, value, row.cells, index) : ['the table has no such column'];
      for (const problem of problems) report(row, column, problem);
    }
    for (const rule of rules) {
      for (const problem of rule.problems(row.cells, index)) report(row, rule.column, problem);
    }
  }
}

function checkKeys({ key, columns }: TableDeclaration, rows: readonly MergedRow[], report: Report): void {
  // A table keyed by a list is only ever read in order.
  if (columns[key]?.cell.kind === 'list') return;
  // Keys are compared without conversion, so 1 and '1' differ. The first row keeps the key, and
  // every later one is reported against that row's pack.
  const firstByKey = new Map<unknown, MergedRow>();
  for (const row of rows) {
    const first = firstByKey.get(row.cells[key]);
    if (first) report(row, key, `the key is already used in content/${first.pack.name}`);
    else firstByKey.set(row.cells[key], row);
  }
}

function checkOrder({ order }: TableDeclaration, rows: readonly MergedRow[], report: Report): void {
  if (!order) return;
  const { rising, within, counting } = order;
  const lastByGroup = new Map<unknown, number>();
  for (const row of rows) {
    // Without a within column the group is undefined for all rows, which makes the whole table one
    // group.
    const group = within && row.cells[within];
    const last = lastByGroup.get(group);
    const current = Number(row.cells[rising]);
    const next = (last ?? 0) + 1;
    const rowsMeant = within ? `the rows of one ${within}` : 'the rows';
    // A counting group must start at 1 and leave no gap: after 1 and 2, a 4 brings "expected 3".
    // Otherwise the first value is free and each later one must be larger, so equal values are
    // reported too.
    if (counting && current !== next) report(row, rising, `expected ${next}: ${rowsMeant} count up from 1`);
    else if (last !== undefined && current <= last) report(row, rising, `follows ${last}, but ${rowsMeant} must rise`);
    // Kept even after a problem, so that one gap is reported once: in 1, 2, 4, 5 only the 4 is
    // named.
    lastByGroup.set(group, current);
  }
}

function tableProblems(table: TableName, index: TableIndex): string[] {
  const declaration: TableDeclaration = TABLES[table];
  const problems: string[] = [];
  const report: Report = ({ cells, pack }, column, problem) =>
    problems.push(
      `content/${pack.name}: table ${table}, row ${shown(cells[declaration.key])}, column ${column}: ${problem}`,
    );
  checkCells(table, index, report);
  checkKeys(declaration, index.rows(table), report);
  checkOrder(declaration, index.rows(table), report);
  return problems;
}

function unknownTableProblems({ name, tables = {} }: NamedPack): string[] {
  // The other checks go through the declared names only, so a misspelt table would otherwise pass
  // unseen.
  return Object.keys(tables)
    .filter((table) => !isTableName(table))
    .map((table) => `content/${name}: there is no table ${table}`);
}

/** A jump that names no entry point starts from entry point 0. */
function entryPointProblems(index: TableIndex): string[] {
  // Content without jumpto rows needs no entry point.
  const isMissing = index.rows('jumpto').length > 0 && !index.has({ table: 'jumpenter' }, 0);
  return isMissing ? ['table jumpenter: row 0 is missing'] : [];
}

/**
 * Everything that is wrong with the packs' tables, one problem a line. The client passes over a missing row or a key
 * of the wrong type in silence, so this is the only place where such mistakes show.
 */
export function checkTables(packs: readonly NamedPack[], sources: Sources = {}): string[] {
  const index = new TableIndex(packs);
  const problems = [
    ...packs.flatMap(unknownTableProblems),
    ...TABLE_NAMES.flatMap((table) => tableProblems(table, index)),
    ...entryPointProblems(index),
    ...storyProblems(packs, index),
    ...sourceProblems(sources, index),
  ];
  // Two steps of a story may lack the same row and give equal lines; the set keeps the first of
  // each, in order.
  return [...new Set(problems)];
}
