import { ProfileType } from '@/game/player/ProfileType';
import { GameLogic } from './GameLogic';

/** -1 before the start-up data, and 0 without a guild. */
export function myGuildId(): number {
  return GameLogic.Modules.User.profileInfo?.GetProfile(ProfileType.My_Guild_ID)?.info ?? -1;
}

export function isInGuild(): boolean {
  return myGuildId() > 0;
}
