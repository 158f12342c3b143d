/*
 * Shapes the two kinds of ranking row: guild rows are objects whose fields start from defaults,
 * while member rows are plain records that gain player data later.
 */
import { ParseSvrData } from '@/core/ParseSvrData';
import type { ShowUserInfo_Data } from '@/game/player/ShowUserInfo_Data';
import type { GuildPlaceRecord, MemberPlaceRecord } from './guildmatchApi';

export class GuildMatch_svrGuildRankItemData extends ParseSvrData implements GuildPlaceRecord {
  guildId = -1;
  flagId = 1;
  rankNum = 0;
  guildName = '';
  score = 0;
}

export interface GuildMatch_memberRankItemData extends MemberPlaceRecord {
  /** Attached by the ranking's screen. */
  userData?: ShowUserInfo_Data;
}
