/*
 * Draws a vase's page and handles its reward. `OnEnterStart` opens the pages from the param, wires
 * the buttons and listens for `CAUGHT_UP`, while `draw` fills the page from the config and the
 * player's progress. A tap on the reward button goes one of three ways: a log entry if the reward
 * is claimed, a request if the collection is complete, and otherwise a preview, which stays until
 * it is tapped or a vase is drawn.
 */
import { EventID } from '@/base/EventID';
import { listen } from '@/base/EventMgr';
import { wlan } from '@/base/functions';
import { Logger } from '@/base/Logger';
import { localize } from '@/base/localization';
import type { CJ_flower_vase } from '@/config/CJ_ConfigFile';
import { CJTable } from '@/config/CJTable';
import { tlan } from '@/config/tlan';
import { GameLogic } from '@/core/GameLogic';
import type { Label, Node } from '@/engine';
import { PropUtil } from '@/game/items/PropUtil';
import type { RewardRow } from '@/game/items/RewardRow';
import type { ViewType } from '@/ui/ViewType';
import type { SimpleButton } from '@/widgets/SimpleButton';
import type { Flower_RedPoint } from '../badges/Flower_RedPoint';
import { type BookPageParams, type BookPageParts, BookPageView } from '../book/BookPageView';
import { FlowerUtil } from '../FlowerUtil';
import type { FlowerStack } from '../groups/FlowerStack';
import type { Flower_PropImgSimple } from '../pictures/Flower_PropImgSimple';

declare module '@/ui/ViewType' {
  interface ViewParams {
    [ViewType.FlowerVaseInfoView]: BookPageParams<CJ_flower_vase>;
  }
}

export interface FlowerVaseInfoParts extends BookPageParts {
  readonly item: Flower_PropImgSimple;
  readonly txtDescription: Label;
  readonly txtProgress: Label;
  readonly btnGetReward: SimpleButton;
  /** The preview of the reward, which a tap hides. */
  readonly progressRewardNode: SimpleButton;
  readonly rewardList: RewardRow;
  /** Says where the vase is obtained, and holds `btnShop`. */
  readonly jumpNode: Node;
  readonly btnShop: SimpleButton;
  readonly btnFX: SimpleButton;
  readonly groupMap: readonly FlowerStack[];
  readonly rp: Flower_RedPoint;
}

/** The page of one vase: the flowers that suit it, and the reward for cultivating them all. */
export class FlowerVaseInfoView extends BookPageView<CJ_flower_vase, FlowerVaseInfoParts, ViewType.FlowerVaseInfoView> {
  /**
   * Read in a field initialiser, so `parts` must be in place when the view is constructed.
   */
  protected readonly shareBtn = this.parts.btnFX;

  override OnEnterStart(): void {
    const { btnGetReward, btnShop, progressRewardNode } = this.parts;
    this.openPages(this.GetParam());
    this.UpdateInfoView();
    this.onTap(btnGetReward, this.SendFlowerVaseProgressRewardMsg);
    this.onTap(btnShop, ({ jumpid }) => GameLogic.Modules.Jumpto.ItemJumpTo(jumpid));
    listen(this, EventID.CAUGHT_UP, this.SetGetBtnState);
    progressRewardNode.RegisterClickFunction(this.OnHidRewardContent_ClickCallBack, this);
  }

  protected draw(vase: CJ_flower_vase): void {
    const { item, txtDescription, jumpNode, rp } = this.parts;
    // One in the inventory is enough. This decides whether the picture is grey, whether sharing is
    // offered and whether `jumpNode` shows.
    const isHeld = PropUtil.getItemCount_ByItemId(vase.id) > 0;
    this.UpdateFlower(vase.id);
    this.UpdateProgress(vase.id);
    jumpNode.active = !isHeld;
    // Closes a preview left open on the previous vase, whose reward it would still show.
    this.OnHidRewardContent_ClickCallBack();
    item.SetPropID(vase.id);
    item.SetGrayscale(!isHeld);
    this.offerShare(isHeld, vase.shareid);
    rp.SetID(vase.itemid);
    txtDescription.text = localize(tlan(vase.vase_desc));
    this.SetGetBtnState();
  }

  private UpdateFlower(vaseId: number): void {
    const rows = GameLogic.Modules.FlowerTable.GetFlowerGroupData(FlowerUtil.vaseRelations(vaseId));
    // Goes by the stacks, not the rows: with 2 groups and 3 stacks, the last stack is given
    // undefined.
    for (const [index, stack] of this.parts.groupMap.entries()) stack.RefreshFlowerGroup(rows[index], true);
  }

  private UpdateProgress(vaseId: number): void {
    const { collected, total } = GameLogic.Modules.Flowers.vaseCollection(vaseId);
    this.parts.txtProgress.text = wlan(localize('鲜花收集{0}/{1}'), collected, total);
  }

  private SetGetBtnState(): void {
    // The listener and the reply can arrive when the view is gone or has no vase. As the current
    // `entry` is read, a late reply updates the button for the vase on display.
    if (!this.isValid || !this.entry) return;
    const isClaimed = GameLogic.Modules.Flowers.IsFlowerVaseProgress(this.entry.id);
    // Grey marks a claimed reward only. An incomplete collection keeps the normal look, since a
    // tap then opens the preview.
    this.parts.btnGetReward.SetGray(isClaimed);
    this.parts.btnGetReward.SetLabal(localize(isClaimed ? '已领取' : '收集奖励'));
  }

  private SendFlowerVaseProgressRewardMsg({ id, get_rewardid }: CJ_flower_vase): void {
    const { Flowers } = GameLogic.Modules;
    // Must come first: a claimed vase can also be complete, and would otherwise send the request
    // again.
    if (Flowers.IsFlowerVaseProgress(id)) Logger.info(`The reward of vase ${id} is claimed`);
    else if (Flowers.vaseCollection(id).isComplete)
      Flowers.SendGetFlowerVaseProgressReward(id, () => this.SetGetBtnState());
    else this.RefreshProgressReward(get_rewardid);
  }

  private RefreshProgressReward(dropId: number): void {
    // The search compares the `ID` of the rows, not the keys of the map. An unknown id still opens
    // the preview, with an empty list.
    const drop = CJTable.Instance.Config_item_drop_config_map.values().find(({ ID }) => ID === dropId);
    this.parts.progressRewardNode.node.active = true;
    this.parts.rewardList.show(drop?.drop_content ?? []);
  }

  private OnHidRewardContent_ClickCallBack(): void {
    this.parts.progressRewardNode.node.active = false;
  }
}
