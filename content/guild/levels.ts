import type { TableRowInput } from '@/config/tables';
import { GuildJobTitle } from '@/game/guild/guildApi';
import { times } from '../art/svg';
import { economyCells } from '../guildeco/levels';

const LEVELS = 10;

/** `exp` is what a guild must gather within a level to leave it. */
export const GUILD_LEVELS = times(
  LEVELS,
  (step): TableRowInput<'guild_lv'> => ({
    id: step + 1,
    exp: 200 * (step + 1) + 100 * step * step,
    members: 8 + 2 * step,
    jobtitle_number: [
      [GuildJobTitle.ViceChairman, 1 + Math.floor(step / 3)],
      [GuildJobTitle.Elite, 2 + Math.floor(step / 2)],
    ],
    ...economyCells(step),
  }),
);
