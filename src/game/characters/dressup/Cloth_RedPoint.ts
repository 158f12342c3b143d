import { GameLogic } from '@/core/GameLogic';
import { RedPointBase, type RedPointParts } from '@/core/redpoint/RedPointBase';
import { Function_ID } from '@/core/unlock/Function_ID';
import type { ClothType } from '../avatar/ClothType';

/** Shows while there is a cloth of these types that the player has never tapped. */
export class Cloth_RedPoint extends RedPointBase<RedPointParts & { readonly clothType: readonly ClothType[] }> {
  checkRedPointState(): boolean {
    const { Unlock, Cloth } = GameLogic.Modules;
    if (!Unlock.checkIsUnlock(Function_ID.Clothes_1014)) return false;
    return this.parts.clothType.some((type) =>
      Cloth.GetClothList(type).some(({ id }) => Cloth.isClothShowRedpoint(id)),
    );
  }
}
