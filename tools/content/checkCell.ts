/*
 * Checks single table cells against their declared kind and returns the problems as texts, or an
 * empty list. Arrays are checked element by element through the same entry point, and texts of
 * entries are split into fields that go through the check for plain values. The table index tells
 * whether a text or row that a value names exists.
 */
import { formatObjectProperty } from '@/config/ConfigObjectParam';
import type { Cell, CompoundCell, ScalarCell } from '@/config/tables/schema';
import type { TableIndex } from './TableIndex';
import { type Cells, compositeKey } from './tables';

const DECIMAL = /^-?\d+(\.\d+)?$/;

/**
 * Texts are quoted and numbers are not, which tells "5" from 5 in a message. JSON would show NaN
 * as null.
 */
export function shown(value: unknown): string {
  return typeof value === 'number' ? String(value) : JSON.stringify(value);
}

const isNumber = (value: unknown) => Number.isFinite(value);
const isText = (value: unknown) => typeof value === 'string';

const SCALAR_TYPES: Record<ScalarCell['kind'], { name: string; accepts(value: unknown): boolean }> = {
  number: { name: 'a number', accepts: isNumber },
  count: { name: 'a whole number from 0 up', accepts: (value) => Number.isInteger(value) && Number(value) >= 0 },
  numeric: {
    name: 'a number or its digits',
    accepts: (value) => isNumber(value) || (isText(value) && DECIMAL.test(value)),
  },
  text: { name: 'a text', accepts: isText },
  textKey: { name: 'a text key', accepts: isText },
  any: { name: 'a number or a text', accepts: (value) => isNumber(value) || isText(value) },
};

function scalarProblems(cell: ScalarCell, value: unknown, index: TableIndex): string[] {
  if (cell.mayBeNone && (value === 0 || value === '')) return [];
  const type = SCALAR_TYPES[cell.kind];
  if (!type.accepts(value)) return [`${shown(value)} is not ${type.name}`];
  if (cell.kind === 'textKey' && value !== '' && !index.hasText(String(value))) {
    return [`no text has the key ${shown(value)}`];
  }
  if (!cell.reference) return [];
  // Rows are found by value and type, so digits have to become a number first: '12' looks for row
  // 12.
  const id = Number(value);
  // The text '0' gets past the check at the top, which knows only 0 and '', so an empty reference
  // is tested again as a number.
  if (index.has(cell.reference, id) || (cell.mayBeNone && id === 0)) return [];
  return [`${cell.reference.table} has no row ${id}${cell.reference.keySuffix ?? ''}`];
}

function fieldProblems(cell: ScalarCell | undefined, field: string, index: TableIndex): string[] {
  // Template strings turn a missing or broken value into these words, which could otherwise pass
  // as a text.
  if (field === 'undefined' || field === 'NaN') return [`a field is ${field}`];
  if (!cell) return [];
  // A field is cut from a text, so its digits become a number before a check for one: '3' passes
  // as 3, while 'x' stays a text and is reported.
  const isNumeric = (cell.kind === 'number' || cell.kind === 'count') && DECIMAL.test(field);
  return scalarProblems(cell, isNumeric ? Number(field) : field, index);
}

function compoundProblems(cell: CompoundCell, value: unknown, index: TableIndex): string[] {
  if (!isText(value) && value !== 0) return [`${shown(value)} is not a text of entries`];
  const entries = formatObjectProperty(value);
  const { fields, rest, minEntries = 0, maxEntries = Number.POSITIVE_INFINITY } = cell;
  if (entries.length < minEntries) return [`${shown(value)} has too few entries: at least ${minEntries}`];
  if (entries.length > maxEntries) return [`${shown(value)} has too many entries: join the values with "#"`];
  // An entry that is too short gives one problem, not one for each field: where two fields are
  // declared, "5" alone is reported as needing 2 fields.
  return entries.flatMap(({ params }) =>
    params.length < fields.length
      ? [`the entry ${shown(params.join('#'))} needs ${fields.length} fields`]
      : params.flatMap((field, position) => fieldProblems(fields[position] ?? rest, field, index)),
  );
}

/** What is wrong with one cell of a row. */
export function cellProblems(cell: Cell, value: unknown, row: Cells, index: TableIndex): string[] {
  if (value === undefined) return ['the cell is missing'];
  switch (cell.kind) {
    case 'composite': {
      const key = compositeKey(cell.columns, row);
      return value === key ? [] : [`${shown(value)} should be ${shown(key)} (${cell.columns.join('#')})`];
    }
    case 'array':
      if (!Array.isArray(value)) return [`${shown(value)} is not a JSON array`];
      return value.flatMap((element) => cellProblems(cell.element, element, row, index));
    case 'list':
    case 'joined':
      return compoundProblems(cell, value, index);
    default:
      return scalarProblems(cell, value, index);
  }
}
