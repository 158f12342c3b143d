/*
 * The condition asks the guild module about gifts of the one package named in the parts, so each
 * tab's badge answers for its own kind.
 */
import { GameLogic } from '@/core/GameLogic';
import { Guild_RedPoint, type GuildRedPointParts } from '@/game/guild/Guild_RedPoint';
import type { GiftPackage } from '../guildecoApi';

/** The badge of one tab of gifts. */
export class GuildGift_RedPoint extends Guild_RedPoint<GuildRedPointParts & { readonly giftType: GiftPackage }> {
  override GetCondi12(): boolean {
    return GameLogic.Modules.Guild.hasGuildGiftCanGetbyType(this.parts.giftType);
  }

  SetGift(): void {
    this.check();
  }
}
