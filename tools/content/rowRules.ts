/*
 * Checks what one row must satisfy beyond its column declarations: cells that depend on each
 * other, on the table's name or on rows of other tables. `rowRulesOf` picks the rules of a table,
 * deriving them from the name for PvE areas and chapters and looking them up in `RULES` for the
 * rest. A caller runs each rule's `problems` with the row and the index of all tables, and gets
 * messages back, none if the rule holds.
 */
import { formatObjectProperty } from '@/config/ConfigObjectParam';
import type { TableName } from '@/config/tables';
import { itemList } from '@/config/tables/commonColumns';
import { isPveAreaTableName, isPveChapterTableName } from '@/config/tables/pveTables';
import { type Column, list, number, ref } from '@/config/tables/schema';
import { cellProblems, shown } from './checkCell';
import type { TableIndex } from './TableIndex';
import type { Cells } from './tables';

/** A rule that a column's declaration cannot state, because it depends on the rest of the row. */
export interface RowRule {
  readonly column: string;
  problems(row: Cells, index: TableIndex): string[];
}

/**
 * Both bounds belong to the range. An id that is no number becomes NaN, which fails both
 * comparisons and is reported.
 */
const FIRST_ITEM_ID = 10_000_000;
const LAST_ITEM_ID = 99_999_999;

function must(column: string, demand: string, holds: (row: Cells, index: TableIndex) => boolean): RowRule {
  // The message shows the cell of `column` alone, even where `holds` also compares other cells of
  // the row.
  return { column, problems: (row, index) => (holds(row, index) ? [] : [`${shown(row[column])} must ${demand}`]) };
}

/** Reads a column as the declaration that the code in another column picks. */
function byCode(codeColumn: string, column: string, meanings: Readonly<Record<number, Column>>): RowRule {
  return {
    column,
    problems(row, index) {
      // A code without an entry in `meanings` passes unchecked: `item_drop_config` has one for
      // type 1, so the content of a type 2 row is not looked at here.
      const meaning = meanings[Number(row[codeColumn])];
      return meaning ? cellProblems(meaning.cell, row[column], row, index) : [];
    },
  };
}

const lengthOf = (cell: unknown) => (Array.isArray(cell) ? cell.length : formatObjectProperty(cell).length);
const startsWith = (cell: unknown, prefix: string) => String(cell).startsWith(prefix);

/**
 * The card rule of `flowers` compares by identity: `find` gives the first row with that card, so
 * of two equal rows only the later one is reported. It needs the very `cells` object that the
 * index holds; a copy would fail.
 */
const RULES: { readonly [N in TableName]?: readonly RowRule[] } = {
  items: [must('id', 'have eight digits', ({ id }) => Number(id) >= FIRST_ITEM_ID && Number(id) <= LAST_ITEM_ID)],
  item_type_config: [must('type_id', 'read "type#subtype"', (row) => /^\d+#\d+$/.test(String(row.type_id)))],
  item_drop_config: [byCode('type', 'drop_content', { 1: itemList })],
  flowers: [
    must(
      'need_flower_cardId',
      'be the card of no earlier flower',
      (row, index) =>
        index.rows('flowers').find(({ cells }) => cells.need_flower_cardId === row.need_flower_cardId)?.cells === row,
    ),
    must('id', 'have a level 1 in flower_lv', ({ id }, index) => index.has({ table: 'flower_lv' }, `${id}#1`)),
  ],
  flower_vase: [must('itemid', 'equal the id', (row) => row.itemid === row.id)],
  field_unlock_config: [byCode('unlock_type', 'unlock_value', { 1: ref('taskmain') })],
  guide: [
    byCode('trigger_type', 'trigger_param', { 2: ref('task'), 3: ref('task'), 4: ref('task') }),
    byCode('ready_action_type', 'ready_action_params', { 1: list(number, number, number), 2: list(ref('action')) }),
  ],
  weakguide: [
    must(
      'next_pos_list',
      'have one entry per view',
      (row) => lengthOf(row.next_pos_list) === lengthOf(row.next_view_list),
    ),
    must(
      'ready_action_params',
      'place the camera',
      (row) => row.start_type !== 1 || lengthOf(row.ready_action_params) > 0,
    ),
  ],
  unlock: [byCode('unlock_type', 'number', { 1: ref('player_level'), 3: ref('items'), 4: ref('taskmain') })],
  guildTask: [byCode('iconType', 'iconValue', { 2: ref('items') })],
  exchange_item: [byCode('unlock_item_rule', 'unlock_item_value', { 1: ref('player_level') })],
  draw: [must('pool_draw_count', 'hold two numbers', (row) => lengthOf(row.pool_draw_count) === 2)],
  pve_tour: [must('id', 'be an area that has a table', ({ id }) => isPveAreaTableName(`pve_area_${id}`))],
};

function areaRules(table: TableName): RowRule[] {
  const area = table.slice('pve_area_'.length);
  return [
    must('id', `be a chapter of area ${area} that has levels`, ({ id }, index) => {
      // In `pve_area_6`, the id 60025 must start with 6 and lead to `pve_chapter_60025`. The name
      // is tested before the index is asked for its rows.
      const chapterTable = `pve_chapter_${id}`;
      return startsWith(id, area) && isPveChapterTableName(chapterTable) && index.rows(chapterTable).length > 0;
    }),
  ];
}

function chapterRules(table: TableName): RowRule[] {
  const chapter = table.slice('pve_chapter_'.length);
  // The first digit of a chapter names its area, so 60025 belongs to `pve_area_6`. Its level ids
  // run from 60025000 to 60025999, and its `chapterid` must be the number 60025, not a text.
  const areaTable = `pve_area_${chapter[0]}`;
  return [
    must('id', `be ${chapter} and three digits`, ({ id }) => new RegExp(`^${chapter}\\d{3}$`).test(String(id))),
    must('chapterid', `be ${chapter}`, (row) => row.chapterid === Number(chapter)),
    must('chapterid', `have a row in ${areaTable}`, (row, index) => index.has({ table: areaTable }, row.chapterid)),
  ];
}

export function rowRulesOf(table: TableName): readonly RowRule[] {
  if (isPveAreaTableName(table)) return areaRules(table);
  if (isPveChapterTableName(table)) return chapterRules(table);
  // A table without an entry has no row rules, which is no problem in itself.
  return RULES[table] ?? [];
}
