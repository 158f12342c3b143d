import { GameCtrl, GameState } from '@/launcher/GameCtrl';
import { ZqCore } from '@/launcher/ZqCore';

/** What the role record reads of the player module, which launcher code may not import. */
export interface RoleSource {
  readonly userInfo?: { level: number; registerTime: number; fighting: number };
  readonly VipLevel: number;
  readonly profileInfo?: { GetProfile(type: number): { info: unknown } | undefined };
}

const PROFILE_USER_NAME = 4;
const PROFILE_GUILD_ID = 16;
const PROFILE_GUILD_NAME = 18;

function textOf(value: unknown, fallback = ''): string {
  return String(value ?? '') || fallback;
}

/** The player as the channel knows them. Every field is a text, and the fields travel in this order. */
export class SDK_Quick_roleInfo {
  ServerID = '1';
  ServerName = '1';
  GameRoleName = '';
  GameRoleID = '0';
  GameBalance = '0';
  VipLevel = '0';
  GameUserLevel = '1';
  PartyName = '1';
  PartyId = '1';
  PartyRoleId = '0';
  PartyRoleName = '0';
  RoleCreateTime = '';
  GameRoleGender = '0';
  GameRolePower = '1';
  ProfessionId = '0';
  Profession = '0';
  Friendlist = '无';

  constructor() {
    if (GameCtrl.Instance.State !== GameState.Launch) this.fill(ZqCore.GameLogic?.ModuleManager?.User);
  }

  private fill(user: RoleSource | undefined): void {
    const profile = (type: number) => textOf(user?.profileInfo?.GetProfile(type)?.info);
    this.GameRoleName = profile(PROFILE_USER_NAME);
    this.VipLevel = textOf(user?.VipLevel, '0');
    this.GameUserLevel = textOf(user?.userInfo?.level, '1');
    this.PartyName = profile(PROFILE_GUILD_NAME);
    this.PartyId = profile(PROFILE_GUILD_ID);
    this.RoleCreateTime = textOf(user?.userInfo?.registerTime);
    this.GameRolePower = textOf(user?.userInfo?.fighting, '1');
  }
}
