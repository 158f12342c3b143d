import { ProfileType } from '@/game/player/ProfileType';
import { GameLogic } from './GameLogic';

/** The guild id is -1 before the start-up data and 0 after leaving a guild. */
export function isInGuild(): boolean {
  return Number(GameLogic.Modules.User.profileInfo?.GetProfile(ProfileType.My_Guild_ID)?.info) > 0;
}
