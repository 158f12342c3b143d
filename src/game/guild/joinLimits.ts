/*
 * Holds the choices of how a guild admits players and the tests of whether this player meets a
 * guild's limits, shared by the list rows and the random join.
 */
import { GameLogic } from '@/core/GameLogic';
import type { GuildInfo } from './GuildInfo';
import { Guild_ReviewType } from './guildApi';

export const REVIEW_TYPE_CHOICES = [
  { showString: '拒绝任何人加入', modelData: Guild_ReviewType.Reject },
  { showString: '申请加入', modelData: Guild_ReviewType.Approve },
  { showString: '自动加入', modelData: Guild_ReviewType.Auto },
] as const;

/**
 * Reaching the limit exactly is enough: level 5 passes a limit of 5. The same holds for
 * prosperity.
 */
export function meetsLevelOf(guild: GuildInfo): boolean {
  return GameLogic.Modules.User.userInfo.level >= guild.memberLimitLevel;
}

export function meetsProsperityOf(guild: GuildInfo): boolean {
  return GameLogic.Modules.User.userInfo.fighting >= guild.memberLimitFighting;
}

/** Whether the guild has room and the player meets its limits, however it admits players. */
export function fitsInto(guild: GuildInfo): boolean {
  return meetsLevelOf(guild) && meetsProsperityOf(guild) && !guild.isMemberFull;
}
