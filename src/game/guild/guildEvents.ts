import type { DealType } from './guildApi';

declare module '@/base/EventID' {
  interface EventPayloads {
    /** The guild's id. */
    [EventID.GUILD_JOIN_NEW]: { Params1: number };
    [EventID.GUILD_INFO_UPDATE]: { Params1: { readonly guildName?: string; readonly flagId?: number } };
    /** What was decided, and the user ids of the applicants. */
    [EventID.GUILD_APPLYLIST_UPDATE]: { Params1: DealType; Params2: readonly number[] };
  }
}
