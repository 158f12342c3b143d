/** The tutorial of the first exchange. Its first step is the main screen's button. */
export const EXCHANGE_GUIDE = { id: 300201, tabStep: 2, goodsStep: 3, buyStep: 4, tabIndex: 1 } as const;
