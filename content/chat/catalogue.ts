/** The item that stands for each emoji group. */
export const Stickers = { Moods: 12020201, Garden: 12020202, Pets: 12020203 } as const;
