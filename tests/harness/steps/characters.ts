import type { Skeleton } from '@/engine';
import type { Role } from '@/game/characters/roles/Role';
import { RoleItem } from '@/game/characters/roles/RoleItem';
import type { Game } from '../Game';

export function avatarOf(game: Game, role: Role | undefined): RoleItem {
  const avatar = game.findAll(RoleItem).find(({ RoleID }) => RoleID === role?.RoleID);
  if (!avatar) throw new Error(`No avatar of ${role?.RoleID} is on the map`);
  return avatar;
}

/** The layers of a role's avatar that have something to show, back to front. */
export function layersOf(game: Game, role: Role | undefined): Skeleton[] {
  return avatarOf(game, role)
    .node.findComponents(game.client.engine.Skeleton)
    .filter(({ data }) => data);
}

/** What the layers play; they are in step when it is one name. */
export function animationsOf(game: Game, role: Role | undefined): (string | undefined)[] {
  return [...new Set(layersOf(game, role).map(({ animationName }) => animationName))];
}

export async function arrive(game: Game): Promise<void> {
  await game.until('the curtain', async () => !(await game.isPlaying()));
  await game.until('the other home', () => game.isPlaying());
  await game.advance({ seconds: 0.3 });
}

export function visit(game: Game, hostId: number): Promise<void> {
  void game.modules.Home.req_visit(hostId);
  return arrive(game);
}

export async function goHome(game: Game): Promise<void> {
  await game.tapText('回家');
  await arrive(game);
}
