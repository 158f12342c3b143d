/** Brings a customer who is still on the way at once. */
export const ARRIVAL_TICKET = 13020003;

/** The level that opens each display table, and its price in coins. Every shop starts with the first. */
export const DISPLAY_TABLES = [
  { level: 1, price: 0 },
  { level: 1, price: 200 },
  { level: 5, price: 1000 },
  { level: 8, price: 3000 },
  { level: 12, price: 8000 },
  { level: 16, price: 20_000 },
] as const;

export const FREE_REFRESHES = 3;
/** The seconds that a new customer takes to reach the shop. */
export const CUSTOMER_INTERVAL = 90;
