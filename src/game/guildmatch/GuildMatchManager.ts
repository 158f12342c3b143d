import { ModuleManagerBase } from '@/core/ModuleManagerBase';

/** The guild competition. TODO(guildmatch): an inert placeholder; its records, requests and hooks are missing. */
export class GuildMatchManager extends ModuleManagerBase {}
