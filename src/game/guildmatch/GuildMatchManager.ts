import { ModuleManagerBase } from '@/core/ModuleManagerBase';
import type { ActivityData } from '@/game/activity/ActivityData';

/** The guild competition. TODO(guildmatch): an inert placeholder; its records, requests and hooks are missing. */
export class GuildMatchManager extends ModuleManagerBase {
  get activityData(): ActivityData | undefined {
    return undefined;
  }

  GetSelfTaskDone(): boolean {
    return false;
  }

  GetTaskProgressDone(): boolean {
    return false;
  }

  GetMatchTaskCanGetReward(): boolean {
    return false;
  }
}
