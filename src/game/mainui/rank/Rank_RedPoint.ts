/*
 * Decides whether a ranking badge is lit, first by the unlock of the feature and then by stored
 * red-dot states.
 */
import { GameLogic } from '@/core/GameLogic';
import { RedPointBase, type RedPointParts } from '@/core/redpoint/RedPointBase';
import { RedPointUtil } from '@/core/redpoint/RedPointUtil';
import { Function_ID } from '@/core/unlock/Function_ID';
import { RANK_RED_DOTS } from './RankManager';
import type { RankType } from './rankApi';

/** Lit while its ranking can still be liked; without a `rankType`, while any can. */
export class Rank_RedPoint extends RedPointBase<RedPointParts & { readonly rankType?: RankType }> {
  checkRedPointState(): boolean {
    if (!GameLogic.Modules.Unlock.checkIsUnlock(Function_ID.Rank_1016)) return false;
    const own = RANK_RED_DOTS.get(this.parts.rankType ?? 0);
    // A missing type becomes 0, which is no key of the map, so every dot is asked; type 2 asks
    // only its own.
    return (own ? [own] : [...RANK_RED_DOTS.values()]).some(RedPointUtil.GetRedDotStateByRedType);
  }
}
