/*
 * Converts placed units between objects, setting text and a packed Base64 form, and checks a
 * layout against the item tables and what its owner has. `layoutText` and `readLayout` are two
 * halves of one format, so a change to the field order or widths must be made in both. Decoding
 * checks the length alone; the rules about units are left to `checkLayout`.
 */
import { DecoType } from '@/game/mapunits/deco/DecoType';
import { type Context, cellNumbers, refuse, type Tables } from '../kit';
import { settingText } from './settings';

/** One placed unit of a layout. */
export interface Placed {
  /** Which copy of the house item this is. */
  readonly no: number;
  readonly id: number;
  readonly x: number;
  readonly y: number;
  readonly type: number;
}

/**
 * Four 16-bit words and one byte: 4 × 2 + 1 = 9.
 */
const RECORD_BYTES = 9;
const FACILITY = 1;
const TABLE_SUB_TYPES = [1, 2];
const FURNITURE = 3;
const WALL_DECORATION = 4;
const FLOOR_FACINGS: readonly number[] = [DecoType.Di, DecoType.mDi];
const WALL_FACINGS: readonly number[] = [DecoType.Qiang1, DecoType.Qiang2];

export function isTable({ type, sub_type }: { type: number; sub_type: number }): boolean {
  return type === FACILITY && TABLE_SUB_TYPES.includes(sub_type);
}

export function isFurniture({ type }: { type: number }): boolean {
  return type === FURNITURE;
}

/** The Base64 text in which a layout is kept and sent out. */
export function layoutText(units: readonly Placed[]): string {
  const bytes = Buffer.alloc(units.length * RECORD_BYTES);
  let offset = 0;
  for (const { no, id, x, y, type } of units) {
    // Each write returns the next offset. A value outside 0 to 65535 throws.
    for (const field of [no, id, x, y]) offset = bytes.writeUInt16LE(field, offset);
    offset = bytes.writeUInt8(type, offset);
  }
  return bytes.toString('base64');
}

/** The units of a setting that lists each as "house item#x#y#facing". */
export function unitsOfSetting(ctx: Pick<Context, 'tables'>, key: string): Placed[] {
  return cellNumbers(settingText(ctx, key)).map(([id = 0, x = 0, y = 0, type = 0], index, all) => {
    // Numbers the copies of one item in listed order: ids 7, 9, 7 get 1, 1, 2.
    const no = all.slice(0, index + 1).filter(([other]) => other === id).length;
    return { no, id, x, y, type };
  });
}

export function layoutOfSetting(ctx: Pick<Context, 'tables'>, key: string): string {
  return layoutText(unitsOfSetting(ctx, key));
}

export function readLayout(body: Uint8Array): Placed[] {
  // 18 bytes hold two units and 20 are refused. An empty body is an empty layout.
  if (body.length % RECORD_BYTES !== 0) refuse('BadLayout', `${body.length} bytes`);
  const bytes = Buffer.from(body);
  return Array.from({ length: body.length / RECORD_BYTES }, (_, index) => {
    const start = index * RECORD_BYTES;
    const word = (nth: number) => bytes.readUInt16LE(start + 2 * nth);
    return { no: word(0), id: word(1), x: word(2), y: word(3), type: bytes.readUInt8(start + RECORD_BYTES - 1) };
  });
}

/** Refuses a layout that its owner could not have made. One item of a table design dresses all the tables. */
export function checkLayout(units: readonly Placed[], tables: Tables, owned: (itemId: number) => number): void {
  const keys = new Set<string>();
  const mostTables = tables.rows('flower_table_unlock_config').length;
  for (const { id, no, type } of units) {
    const row = tables.find('house_item', id);
    if (!row || !(isTable(row) || isFurniture(row))) refuse('BadLayout', `house item ${id}`);
    const facings = isFurniture(row) && row.sub_type === WALL_DECORATION ? WALL_FACINGS : FLOOR_FACINGS;
    // Tables share their numbers across the designs of a sub type, so two designs both numbered 1
    // collide. Furniture is numbered within its own id.
    const key = isTable(row) ? `table ${row.sub_type}#${no}` : `${id}#${no}`;
    if (!facings.includes(type) || keys.has(key)) refuse('BadLayout', key);
    if (isTable(row) && (no < 1 || no > mostTables)) refuse('BadLayout', key);
    keys.add(key);
    // Counts the whole layout, so three chairs with two owned are refused at the first chair.
    const needed = isTable(row) ? 1 : units.filter((other) => other.id === id).length;
    if (owned(Number(row.item)) < needed) refuse('DecorationNotOwned', `house item ${id}`);
  }
}
