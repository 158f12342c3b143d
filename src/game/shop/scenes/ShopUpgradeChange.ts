/*
 * Lets the player browse the shop's scenes and move into an owned one, or follow a jump to where a
 * locked one is obtained. `InitShopUpgradeMap` has to be called from outside to load the config
 * rows into the list. From then on selections arrive at `SetSelect`, which remembers the index and
 * updates the preview and the buttons; both click handlers read the remembered row through
 * `selected`.
 */
import { EventID } from '@/base/EventID';
import { listen } from '@/base/EventMgr';
import type { CJ_shop_map } from '@/config/CJ_ConfigFile';
import { CJTable } from '@/config/CJTable';
import { GameLogic } from '@/core/GameLogic';
import { RedPointUtil } from '@/core/redpoint/RedPointUtil';
import { Component, type Label, type Node, type VirtualList } from '@/engine';
import { UIManager } from '@/ui/UIManager';
import { ViewType } from '@/ui/ViewType';
import type { SimpleButton } from '@/widgets/SimpleButton';
import type { UIView_cdn_res } from '@/widgets/UIView_cdn_res';
import { rowText } from '../rowText';
import { isSceneInUse, isSceneOwned, type ShopMapItem, scenePicturePath } from './ShopMapItem';

export interface ScenePickerParts {
  readonly bg: UIView_cdn_res;
  readonly mapList: VirtualList<ShopMapItem>;
  /** Says where a locked scene is obtained, and holds `btnJump`. */
  readonly jumpNode: Node;
  readonly txtDes: Label;
  readonly btnJump: SimpleButton;
  readonly btnSelect: SimpleButton;
}

/** The scenes that the shop can stand in. */
export class ShopUpgradeChange extends Component<ScenePickerParts> {
  private allMap: CJ_shop_map[] = [];
  /**
   * -1 points at no row, so `selected` is undefined and both buttons do nothing until a scene has
   * been chosen.
   */
  private selectIndex = -1;

  private get selected(): CJ_shop_map | undefined {
    return this.allMap[this.selectIndex];
  }

  override onLoad(): void {
    const { mapList, btnJump, btnSelect } = this.parts;
    mapList.onSelect = (_cell, index) => this.SetSelect(index);
    btnJump.RegisterClickFunction(() => this.selected && GameLogic.Modules.Jumpto.ItemJumpTo(this.selected.jump), this);
    btnSelect.RegisterClickFunction(this.OnChangeMapScene, this);
    listen(this, EventID.SHOPUPGRADE_REFRESH, () => this.isRunning && this.redraw());
  }

  InitShopUpgradeMap(): void {
    const { mapList } = this.parts;
    this.allMap = CJTable.Instance.Config_shop_map_map.values();
    mapList.show(this.allMap, (cell, scene) => cell.InitItem(scene));
    // When no scene is in use, `findIndex` gives -1, which is passed on as no selection.
    mapList.selectedIndex = this.allMap.findIndex(isSceneInUse);
  }

  private redraw(): void {
    this.parts.mapList.refresh();
    // The same index is applied again because a refresh can change whether the scene is owned or
    // in use, and with it which button shows.
    this.SetSelect(this.selectIndex);
  }

  private SetSelect(index: number): void {
    const { bg, jumpNode, btnSelect, txtDes } = this.parts;
    const scene = this.allMap[index];
    // An index without a row, such as the -1 of a redraw before the first choice, leaves the
    // preview, the buttons and the remembered index as they were.
    if (!scene) return;
    const isOwned = isSceneOwned(scene);
    this.selectIndex = index;
    void bg.SetResURL(scenePicturePath(scene.pic1));
    jumpNode.active = !isOwned;
    // For the scene in use both this button and `jumpNode` are hidden: there is nothing to obtain
    // and nothing to change.
    btnSelect.node.active = isOwned && !isSceneInUse(scene);
    if (isOwned) RedPointUtil.ClickNewSceneItem(scene.item);
    else txtDes.text = rowText(CJTable.Instance.Config_jumpto_map.get(scene.jump)?.JumpDes);
  }

  private OnChangeMapScene(): void {
    if (!this.selected) return;
    const closeAtOnce = () => UIManager.Instance.CloseView(ViewType.ShopUpgradeView, true);
    GameLogic.Modules.ShopUpgrade.ShopChangeScene(this.selected.id, closeAtOnce);
  }
}
