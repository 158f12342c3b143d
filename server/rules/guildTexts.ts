import { NOTICE_MAX_LENGTH } from '@/game/guild/guildApi';
import { isWords, nameProblem } from '@/game/player/nameRules';
import { type Context, refuse } from '../kit';
import { allGuilds } from './guilds';

/** A guild's name follows the rules of a player's, and no two guilds share one. */
export function checkedGuildName(ctx: Context, name: string): string {
  if (nameProblem(name)) refuse('BadName');
  return allGuilds(ctx).some((guild) => guild.name === name) ? refuse('NameTaken') : name;
}

export function checkedNotice(notice: string): string {
  return notice === '' || (notice.length <= NOTICE_MAX_LENGTH && isWords(notice)) ? notice : refuse('BadNotice');
}
