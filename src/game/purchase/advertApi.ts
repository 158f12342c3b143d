import type { HomeRecords } from '@/game/player/playerApi';

declare module '@/net/ApiMap' {
  interface ApiMap {
    /** `plantList` comes with the planting speed-up. */
    'advertising.recordAdvertisingView': {
      args: [adId: number];
      reply: { deltaItems: string[]; plantList?: HomeRecords['plant'] };
    };
    /** The milestones of watched adverts that have been claimed. */
    'advertising.advertisingRewardInit': { args: []; reply: { advertisingProcessReward: number[] } };
  }
}

/** Values of `gift_type`. */
export enum ADGiftType {
  Video = 0,
  Free = 1,
}
