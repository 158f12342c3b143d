import { ModuleManagerBase } from '@/core/ModuleManagerBase';
import type { GuildInfo } from './GuildInfo';

/** The player's guild. TODO(guild): an inert placeholder; its records, requests and hooks are missing. */
export class GuildManager extends ModuleManagerBase {
  /** The player's own guild, once a guild screen has fetched it. */
  guild?: GuildInfo;
}
