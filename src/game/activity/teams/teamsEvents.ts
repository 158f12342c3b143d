/*
 * Adds the payload types of the team events to the shared EventPayloads map by declaration
 * merging, so handlers typed with EventPayload know their parameters. Events marked void carry no
 * data.
 */
import type { EventID } from '@/base/EventID';
import type { CJ_public_progress_reward } from '@/config/CJ_ConfigFile';
import type { Node } from '@/engine';

declare module '@/base/EventID' {
  interface EventPayloads {
    [EventID.MULTIPLETEAM_TEAMINFO_UPDATE]: void;
    [EventID.MULTIPLETEAM_APPLYLIST_UPDATE]: void;
    [EventID.MULTIPLETEAM_AUTO_DRAWREWARD]: void;
    [EventID.MULTIPLETEAM_DRAWREWARD_DONE]: void;
    /** The partner who has scored. */
    [EventID.MULTIPLETEAM_SCORE_CHANGE]: { Params1: number };
    [EventID.MULTIPLETEAM_LOTTERYREWARDTIP]: { Params1: Node; Params2: CJ_public_progress_reward };
  }
}
