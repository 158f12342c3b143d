import { RedPointBase } from '@/core/redpoint/RedPointBase';
import { RedPointUtil } from '@/core/redpoint/RedPointUtil';
import { RedDotType } from '@/core/redpoint/redPointApi';

/** Lit from the arrival of an application until the list of them is fetched. */
export class GuildMember_RedPoint extends RedPointBase {
  checkRedPointState(): boolean {
    return RedPointUtil.GetRedDotStateByRedType(RedDotType.guildApply);
  }
}
