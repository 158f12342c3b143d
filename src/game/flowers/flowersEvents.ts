import type { EventID } from '@/base/EventID';
import type { CJ_flower_art, CJ_flower_vase } from '@/config/CJ_ConfigFile';
import type { FlowerInfoData, FlowerUnlockData } from './Flowers';

declare module '@/base/EventID' {
  interface EventPayloads {
    /** After a level step. */
    [EventID.FLOWERBOOK_UPGRADEDONE]: { Params1: FlowerUnlockData };
    /** After a bloom step, a break-through or a fragrance step. */
    [EventID.FLOWERBOOK_CHANGE_ITEM_VALUE]: { Params1: FlowerUnlockData };
    // A cell of the book was tapped. The list finds the entry by identity.
    [EventID.FLOWERBOOK_SHOWFLOWERINFO]: { Params1: FlowerInfoData };
    [EventID.FLOWERBOOK_SHOWFLOWERVASEINFO]: { Params1: CJ_flower_vase };
    [EventID.FLOWERBOOK_SHOWFLOWERARTINFO]: { Params1: CJ_flower_art };
  }
}
