/*
 * Routes a role id to the lookup of one module, chosen by the role's kind, and returns its answer
 * unchanged.
 */
import { GameLogic } from '@/core/GameLogic';
import type { Role } from './Role';
import { RoleItemType } from './RoleItemType';

/** Asks whoever owns the roles of a kind. */
export function findRole(kind: RoleItemType, roleId: string): Role | undefined {
  const { Player, NPC } = GameLogic.Modules;
  switch (kind) {
    case RoleItemType.Employee:
      return NPC.Emp?.GetEmpRoleByRoleId(roleId);
    case RoleItemType.FoNpc:
      return NPC.FO?.GetRoleByRoleId(roleId);
    case RoleItemType.TsNpc:
      return NPC.TS?.GetRoleByRoleId(roleId);
    // Any kind not named above is looked up among the players.
    default:
      return Player.GetPlayerByRoleId(roleId);
  }
}
