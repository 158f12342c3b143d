/*
 * Looks up a customer's profile row by id and turns it into a name or a head picture, with a plain
 * fallback for an id without a row.
 */
import { ResLoadUtil } from '@/base/ResLoadUtil';
import type { CJ_customer_profile } from '@/config/CJ_ConfigFile';
import { CJTable } from '@/config/CJTable';
import type { Sprite } from '@/engine';
import { rowText } from './rowText';

export function customerProfile(npcId: number): CJ_customer_profile | undefined {
  return CJTable.Instance.Config_customer_profile_map.get(npcId);
}

/** Empty for an unknown customer. */
export function customerName(npcId: number): string {
  return rowText(customerProfile(npcId)?.name);
}

/** An unknown customer blanks the sprite. */
export function showCustomerHead(sprite: Sprite, npcId: number): void {
  const profile = customerProfile(npcId);
  // The load is not awaited, so the head may appear after this call returns.
  if (profile) void ResLoadUtil.LoadNpcIcon(profile.head_url, sprite);
  else sprite.frame = undefined;
}
