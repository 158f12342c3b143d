/*
 * Draws one shop scene as a list entry, with its picture, name, lock, in-use mark and red point.
 * InitItem sets all of these from the scene's row, while the selection is a separate mark that
 * only setSelected changes. Ownership and use are looked up in the bag and the ShopUpgrade module
 * at each call.
 */
import type { CJ_shop_map } from '@/config/CJ_ConfigFile';
import { GameLogic } from '@/core/GameLogic';
import type { UnLockSceneItem_RedPoint } from '@/core/unlock/UnLockSceneItem_RedPoint';
import { Component, type Label, type Node } from '@/engine';
import type { UIView_cdn_res } from '@/widgets/UIView_cdn_res';
import { rowText } from '../rowText';

export interface ShopMapItemParts {
  readonly icon: UIView_cdn_res;
  /** Marks the scene in use. */
  readonly tag: Node;
  readonly txtName: Label;
  readonly lock: Node;
  readonly select: Node;
  readonly badge: UnLockSceneItem_RedPoint;
}

export const scenePicturePath = (name: string) => `shopupgradeview/${name}`;
/**
 * A scene is owned as soon as the bag holds one of its item.
 */
export const isSceneOwned = ({ item }: CJ_shop_map) => GameLogic.Modules.Bag.getCountByItem(item) > 0;
export const isSceneInUse = ({ id }: CJ_shop_map) => GameLogic.Modules.ShopUpgrade.ShopUpgrade.sceneId === id;

/** One scene in the picker's list. */
export class ShopMapItem extends Component<ShopMapItemParts> {
  /**
   * An entry given another scene keeps its selection mark until setSelected is called.
   */
  InitItem(scene: CJ_shop_map): void {
    const { icon, tag, txtName, lock, badge } = this.parts;
    lock.active = !isSceneOwned(scene);
    tag.active = isSceneInUse(scene);
    txtName.text = rowText(scene.name);
    void icon.SetResURL(scenePicturePath(scene.pic2));
    badge.SetItemId(scene.item);
  }

  setSelected(selected: boolean): void {
    this.parts.select.active = selected;
  }
}
