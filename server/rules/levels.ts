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

/** Changes the shop's prosperity; a running client shows its popup. */
export function addProsperity(ctx: Context, change: number): void {
  if (change === 0) return;
  ctx.player.prosperity += change;
  ctx.push(Wss_NotifyType.T4_FightingUpdate, { FightingChange: change });
  ctx.announce('prosperityChanged', { prosperity: ctx.player.prosperity, change });
}
