import type { EventID } from '@/base/EventID';
import type { Node } from '@/engine';
import type { ProgressRewardRow } from './ProgressRewardManager';
import type { PropCount_Model } from './PropCount_Model';

declare module '@/base/EventID' {
  interface EventPayloads {
    /** The deltas that were just applied, currencies included. */
    [EventID.BAG_ITEMS_UPDATE]: { Params1: readonly PropCount_Model[] };
    /** A milestone's box that cannot be claimed now was tapped: its node and its row. */
    [EventID.SHOW_PRO_REWARDONTIP]: { Params1: Node; Params2: ProgressRewardRow };
  }
}
