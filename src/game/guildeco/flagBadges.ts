import { RedPointBase } from '@/core/redpoint/RedPointBase';
import { RedPointUtil } from '@/core/redpoint/RedPointUtil';
import { RedDotType } from '@/core/redpoint/redPointApi';

/** Lit while one of the server's flags is on. Fetching the feature's data puts the flag out. */
export abstract class FlagBadge extends RedPointBase {
  protected abstract readonly flag: number;

  checkRedPointState(): boolean {
    return RedPointUtil.GetRedDotStateByRedType(this.flag);
  }
}

export class GuildDonate_RedPoint extends FlagBadge {
  protected readonly flag = RedDotType.guildDonate;
}

export class GuildPlant_RedPoint extends FlagBadge {
  protected readonly flag = RedDotType.guildPlant;
}

export class BlackMarket_RedPoint extends FlagBadge {
  protected readonly flag = RedDotType.guildBargain;
}
