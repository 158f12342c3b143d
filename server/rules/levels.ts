import { Wss_NotifyType } from '@/net/socket/WssEnums';
import { type Context, cellNumbers } from '../kit';
import { raiseBonuses } from './bonuses';

declare module '../core/state' {
  interface PlayerState {
    level: number;
    prosperity: number;
    vipLevel: number;
  }
  interface Announcements {
    /** Once for each level, when the player has just reached it. */
    levelReached: { level: number };
    /** Only a developer can take levels away. */
    levelsLost: { count: number };
    prosperityChanged: { prosperity: number; change: number };
  }
}

/** The client expects the entitlements before the level: its level-up popup lists what they gained. */
export function raiseLevelTo(ctx: Context, level: number): void {
  const passed = ctx.tables.rows('player_level').filter(({ id }) => id > ctx.player.level && id <= level);
  if (passed.length === 0) return;
  raiseBonuses(
    ctx,
    passed.flatMap((row) => cellNumbers(row.level_bonuses)),
  );
  ctx.push(Wss_NotifyType.T2_LevelUpgrade, { level });
  for (const { id } of passed) {
    ctx.player.level = id;
    ctx.announce('levelReached', { level: id });
  }
}

/** Takes back what the levels brought, so that reaching them again brings it only once. */
export function lowerLevelTo(ctx: Context, level: number): void {
  const lost = ctx.tables.rows('player_level').filter(({ id }) => id > level && id <= ctx.player.level);
  if (lost.length === 0) return;
  ctx.player.level = level;
  const gains = lost.flatMap((row) => cellNumbers(row.level_bonuses));
  raiseBonuses(
    ctx,
    gains.map(([id = 0, increase = 0]) => [id, -increase]),
  );
  ctx.announce('levelsLost', { count: lost.length });
}

/** Changes the shop's prosperity; a running client shows its popup. */
export function addProsperity(ctx: Context, change: number): void {
  if (change === 0) return;
  ctx.player.prosperity += change;
  ctx.push(Wss_NotifyType.T4_FightingUpdate, { FightingChange: change });
  ctx.announce('prosperityChanged', { prosperity: ctx.player.prosperity, change });
}
