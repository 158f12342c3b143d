import { Wss_NotifyType } from '@/net/socket/WssEnums';
import type { Context } from '../kit';

declare module '../core/state' {
  interface PlayerState {
    /** Totals by entitlement id, and by buff id. */
    bonuses: { gains: Record<number, number>; buffs: Record<number, number> };
  }
  interface Announcements {
    bonusRaised: { id: number; increase: number };
  }
}

/** The total of an entitlement (a `BonusID`) or of a buff. */
export function bonusTotal({ player }: Context, id: number): number {
  return player.bonuses.gains[id] ?? player.bonuses.buffs[id] ?? 0;
}

/** Raises entitlements by [id, increase] pairs, and tells the client in one push. */
export function raiseBonuses(ctx: Context, increases: readonly (readonly number[])[]): void {
  const { gains } = ctx.player.bonuses;
  const sums = new Map<number, number>();
  for (const [id = 0, increase = 0] of increases) sums.set(id, (sums.get(id) ?? 0) + increase);
  for (const [id, increase] of sums) {
    gains[id] = (gains[id] ?? 0) + increase;
    ctx.announce('bonusRaised', { id, increase });
  }
  const bonusesData = [...sums].map(([bonusesId, bonuses]) => ({ bonusesId, bonuses, bonusesLimit: '' }));
  ctx.push(Wss_NotifyType.T3_BouneseUpdate, { bonusesData });
}

/** There is no push: the client raises a buff by itself after the shop upgrade that brings it. */
export function raiseBuff({ player }: Context, id: number, increase: number): void {
  player.bonuses.buffs[id] = (player.bonuses.buffs[id] ?? 0) + increase;
}
