/** The tutorials that lead through the shop's screens. */
export const ShopGuide = { Orders: 100401, Arrange: 100501, Sell: 100601, Customer: 100701 } as const;
