/** Diamonds and gold are `bonusMoney` and `freeMoney` in the client's `MoneyType`, and `GEM` and `COIN` in the content. */
export const Currency = { diamonds: 10010001, gold: 10020001, water: 10030001, exp: 10040001 } as const;

export interface ItemAmount {
  readonly itemId: number;
  readonly count: number;
}

/** Amounts, or a table cell that lists them: "10020001#50;11021001#3". */
export type ItemList = string | readonly ItemAmount[];

/** The numbers of a compound cell, entry by entry: "1#2;3#4" gives [[1, 2], [3, 4]]. "" and "0" have no entries. */
export function cellNumbers(cell: string | number): number[][] {
  if (String(cell) === '0') return [];
  return String(cell)
    .split(';')
    .filter((entry) => entry.trim())
    .map((entry) => entry.split('#').map(Number));
}

export function itemAmounts(list: ItemList): readonly ItemAmount[] {
  return typeof list === 'string' ? cellNumbers(list).map(([itemId = 0, count = 0]) => ({ itemId, count })) : list;
}

/** The list as one text: item strings joined by ";". */
export function itemText(list: readonly ItemAmount[]): string {
  return list.map(({ itemId, count }) => `${itemId}#${count}`).join(';');
}
