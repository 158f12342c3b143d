/*
 * Gives GUILD_MATCH_ITEM_CHANGE_TASK_INFO a typed payload, one task item in `Params1`.
 */
import type { GuildMatch_svrMatchItemData } from './GuildMatch_svrMatchItemData';

declare module '@/base/EventID' {
  interface EventPayloads {
    [EventID.GUILD_MATCH_ITEM_CHANGE_TASK_INFO]: { Params1: GuildMatch_svrMatchItemData };
  }
}
