import { PropUtil } from '@/game/items/PropUtil';
import { GameLogic } from '../GameLogic';
import { Global_Const } from '../Global_Const';
import { RedPointBase } from '../redpoint/RedPointBase';
import { RedPointUtil } from '../redpoint/RedPointUtil';

/** Marks a shop scene that the player has gained and not yet looked at. */
export class UnLockSceneItem_RedPoint extends RedPointBase {
  private propId = 0;

  SetItemId(id: number): void {
    this.propId = id;
    this.check();
  }

  checkRedPointState(): boolean {
    return this.propId > 0 && isNewScene(this.propId);
  }
}

/** The scene that every shop starts in is never new. */
export function isNewScene(itemId: number): boolean {
  return (
    PropUtil.getItemCount_ByItemId(itemId) > 0 &&
    RedPointUtil.isNew(RedPointUtil.GetNewSceneItem(itemId)) &&
    itemId !== GameLogic.Modules.Global.getNeirong1ByIdKey(Global_Const.DefaultScene_ItemID)
  );
}
