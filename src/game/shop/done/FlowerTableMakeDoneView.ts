/*
 * Presents a finished arrangement in two stages. OnEnterStart empties the bar and wires the
 * buttons, then OnEnterDone draws the arrangement, starts the animations and fills the bar, and
 * the end of that tween calls showResult to swap the bar for the result card. What is drawn comes
 * from the view's parameter, which showArrangement reads afresh at each call. From the card the
 * player goes to a display table, back to the flower table or just closes the view.
 */
import { CJTable } from '@/config/CJTable';
import { ConfigUtil } from '@/config/ConfigUtil';
import { GameLogic } from '@/core/GameLogic';
import { type Label, type Node, type ProgressBar, tween } from '@/engine';
import { FlowerArt_Cloth } from '@/game/flowers/pictures/FlowerArt_Cloth';
import type { FlowerArt_ClothItem } from '@/game/flowers/pictures/FlowerArt_ClothItem';
import type { SharePanel } from '@/game/flowers/share/SharePanel';
import { ActionCtrl } from '@/game/guide/ActionCtrl';
import { ActionID } from '@/game/guide/ActionID';
import { PropUtil } from '@/game/items/PropUtil';
import { UIManager } from '@/ui/UIManager';
import { UIViewBase } from '@/ui/UIViewBase';
import { ViewType } from '@/ui/ViewType';
import type { SimpleButton } from '@/widgets/SimpleButton';
import { rowText } from '../rowText';

declare module '@/ui/ViewType' {
  interface ViewParams {
    /** The arrangement, and how many were made. */
    [ViewType.FlowerTableMakeDoneView]: { id: number; num: number };
  }
}

export interface MakeDoneParts {
  readonly progressBar: ProgressBar;
  readonly bgAnimNode: Node;
  readonly zjAnimNode: Node;
  readonly jiandaoAnimNode: Node;
  readonly flowerAnimNode: Node;
  readonly clothItem: FlowerArt_ClothItem;
  readonly doneNode: Node;
  readonly txtNum: Label;
  readonly txtName: Label;
  readonly txtDes: Label;
  readonly btnSell: SimpleButton;
  readonly btnMake: SimpleButton;
  readonly btnClick: SimpleButton;
  readonly btnShare: SimpleButton;
  readonly fxContent: SharePanel;
}

/**
 * This alone sets when the result appears; the animations are not waited for.
 */
const WORK_SECONDS = 2.6;

/** Celebrates a make: the arrangement takes shape while a bar fills, and is then presented. */
export class FlowerTableMakeDoneView extends UIViewBase<MakeDoneParts, ViewType.FlowerTableMakeDoneView> {
  override OnEnterStart(): void {
    const { progressBar, btnClick, btnSell, btnMake, btnShare, fxContent } = this.parts;
    // Emptied before the view has entered, so that the bar is not seen at an earlier value.
    progressBar.progress = 0;
    btnClick.RegisterClickFunction(this.SelfClose, this);
    btnSell.RegisterClickFunction(this.goToDisplayTable, this);
    btnMake.RegisterClickFunction(this.backToTable, this);
    btnShare.RegisterClickFunction(() => fxContent.share(), this);
  }

  override OnEnterDone(): void {
    const { parts } = this;
    this.showArrangement();
    this.play(parts.bgAnimNode, 'changjing');
    this.play(parts.zjAnimNode, 'ziti');
    // This one plays once and stops, while the others go on to a second animation.
    this.play(parts.jiandaoAnimNode, 'jiandao', { thenLoops: false });
    this.play(parts.flowerAnimNode, 'chahua');
    tween(parts.progressBar)
      .to(WORK_SECONDS, { progress: 1 }, { easing: 'sineInOut' })
      .call(() => this.showResult())
      .start();
  }

  /** Another make was under way, and is answered while this one is presented. */
  override onUpdateData(): void {
    // The bar and the animations run on undisturbed, so the result card still comes at the time
    // set by the first make.
    this.showArrangement();
  }

  private play(holder: Node, spineName: string, { thenLoops = true } = {}): void {
    // Each call adds another node to the holder, so a second call for the same holder would stack
    // two animations.
    const anim = GameLogic.Modules.Entity.CreateSimpleAnim();
    holder.addChild(anim.node);
    // The second animation is queued behind the first, which can only be done in this callback,
    // once the spine has loaded.
    anim.LoadSpine(spineName, 'animation', false, (spine) => thenLoops && spine.AddAnimation('animation1'), this);
  }

  private showArrangement(): void {
    const { clothItem, txtNum, txtName, txtDes, fxContent } = this.parts;
    const { id, num } = this.GetParam();
    // A new object at each call, so nothing of the arrangement shown before is carried over.
    const cloth = new FlowerArt_Cloth();
    cloth.RefreshAllClothById(id);
    clothItem.SetCloth(cloth);
    txtNum.text = `X${num}`;
    txtName.text = PropUtil.GetPropName(id);
    txtDes.text = rowText(ConfigUtil.getConfigByItemId(id)?.description);
    // An arrangement without a row passes 0 as its share id.
    fxContent.initSharePanelItems(CJTable.Instance.Config_flower_art_map.get(id)?.shareid ?? 0);
  }

  private showResult(): void {
    this.parts.progressBar.node.active = false;
    this.parts.doneNode.active = true;
  }

  /** An empty one if there is any. While selling is locked, the action says so and the flower table stays. */
  private goToDisplayTable(): void {
    const { FlowerSell, Home } = GameLogic.Modules;
    // With no empty table the first one is used, even though it is taken.
    const table = FlowerSell.HasFlowerByDefult ?? FlowerSell.FlowerSellDataMap[0];
    // The view closes in any case, also when there is no table or the player is not at home and
    // nothing opens.
    this.SelfClose();
    if (!table || !Home.is_InMyHome) return;
    // Positions count from 1 and the parameter from 0, so the table at position 3 is opened with
    // index 2.
    const opening = ActionCtrl.Instance.DoActionById(ActionID.Open_FlowerSellView, false, {
      index: table.position - 1,
    });
    if (opening) UIManager.Instance.CloseView(ViewType.FlowerTableView);
  }

  private backToTable(): void {
    UIManager.Instance.Open(ViewType.FlowerTableView);
    this.SelfClose();
  }
}
