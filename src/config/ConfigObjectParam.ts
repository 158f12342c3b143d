export const ENTRY_SEPARATOR = ';';
export const FIELD_SEPARATOR = '#';

/** One entry of a compound cell such as `10010001#100;10030001#5`: its fields, exactly as written. */
export class ConfigObjectParam {
  constructor(readonly params: string[]) {}

  /** The field as written, or an empty text when the entry is shorter. */
  text(index: number): string {
    return this.params[index] ?? '';
  }

  /** The field as a decimal integer; NaN when it is missing or not numeric. */
  int(index: number): number {
    return toInt(this.text(index));
  }

  /** Every field as a decimal integer. */
  ints(): number[] {
    return this.params.map(toInt);
  }
}

/** Reads a cell that may be stored as a number or as digits. */
export function toInt(cell: number | string): number {
  return Number.parseInt(String(cell), 10);
}

/** Splits a compound cell. A blank cell and a lone 0 are empty; any other number reads as its decimal text. */
export function formatObjectProperty(cell: unknown): ConfigObjectParam[] {
  const text = String(cell ?? '');
  if (text === '0' || text.trim() === '') return [];
  return text.split(ENTRY_SEPARATOR).map((entry) => new ConfigObjectParam(entry.split(FIELD_SEPARATOR)));
}
