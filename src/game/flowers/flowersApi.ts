/** The player's record of one cultivated kind of flower. All levels count from 1. */
export interface FlowerUnlockData {
  flowerId: number;
  level: number;
  /** Bloom level. */
  strengthenLv: number;
  /** Break-through level. */
  breakLv: number;
  /** Fragrance level. */
  starLv: number;
  charmVal: number;
}

export interface ShareRecord {
  shareId: number;
  times: number;
  shareTime: number;
}

export interface CharmGain {
  flowerId: number;
  addCharmVal: number;
}

/** In place of a flower's id, for a pill whose flowers the server picks. */
export const ANY_FLOWER = 0;

type Step<Fields extends keyof FlowerUnlockData> = { args: [flowerId: number]; reply: Pick<FlowerUnlockData, Fields> };

declare module '@/net/ApiMap' {
  interface ApiMap {
    'flower.upgrade': Step<'flowerId' | 'level'>;
    'flower.strengthenUpgrade': Step<'strengthenLv' | 'charmVal'>;
    'flower.strengthenBreak': Step<'breakLv' | 'charmVal'>;
    'flower.starUpgreade': Step<'starLv' | 'charmVal'>;
    'flower.eatDrug': {
      args: [itemId: number, count: number, flowerId: number];
      reply: { flowerProperty: CharmGain[] };
    };
    /** The arrangements that the player has ever made. */
    'ikebana.ikebanaUnlockList': { args: []; reply: { ikebanaUnlockList: number[] } };
    'ikebana.getFlowerVaseReward': { args: [vaseId: number]; reply: object };
  }
}
