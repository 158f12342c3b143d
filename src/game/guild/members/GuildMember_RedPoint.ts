import { RedDotType } from '@/core/redpoint/redPointApi';
import { FlagBadge } from '@/game/guildeco/flagBadges';

/** Lit from the arrival of an application until the list of them is fetched. */
export class GuildMember_RedPoint extends FlagBadge {
  protected readonly flag = RedDotType.guildApply;
}
