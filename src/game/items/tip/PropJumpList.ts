/*
 * Lists the jumps of one item and sends a tap on to the `Jumpto` module together with the item's
 * id. `SetJumpData` stores the id and the jump ids before it shows the rows, because a tap reports
 * no more than a row's index. Ordinary items get a row for each config entry, while a flower gets
 * one row picked by the player's progress with it.
 */
import type { CJ_items } from '@/config/CJ_ConfigFile';
import { ConfigUtil } from '@/config/ConfigUtil';
import { GameLogic } from '@/core/GameLogic';
import type { JumpItem } from '@/core/jump/JumpItem';
import { Component, type VirtualList } from '@/engine';
import { FlowerUtil } from '@/game/flowers/FlowerUtil';
import { PropUtil } from '../PropUtil';

const FLOWER_TYPE = 11;
const FLOWER_SUBTYPE = 2;

/** A flower's one entry holds a jump for each of these. */
enum FlowerStage {
  NoCard = 0,
  HasCard = 1,
  Unlocked = 2,
}

/** The places where an item can be got. */
export class PropJumpList extends Component<{ readonly list: VirtualList<JumpItem> }> {
  /** A longer list scrolls. */
  private readonly tallest = this.parts.list.node.height;
  private itemId = 0;
  private jumpList: number[] = [];

  SetJumpData(itemId: number): void {
    const { list } = this.parts;
    const itemCfg = ConfigUtil.getConfigByItemId(itemId);
    this.itemId = itemId;
    this.jumpList = itemCfg ? jumpsOf(itemCfg) : [];
    list.show(this.jumpList, (cell, jumpId, idx) => {
      cell.InitJump(jumpId, idx);
      cell.RegisterClickFunction(this.OnJump_ClickCallBack, this);
    });
    // Fits the list to its rows, up to the starting height: with a limit of 280, content of 200
    // gives 200 and content of 500 gives 280.
    list.node.height = Math.min(list.scrollView.contentLength, this.tallest);
  }

  private OnJump_ClickCallBack(idx: number): void {
    const jumpId = this.jumpList[idx];
    if (jumpId !== undefined) GameLogic.Modules.Jumpto.ItemJumpTo(jumpId, { Params1: this.itemId });
  }
}

function jumpsOf({ id, item_type, item_subtype, jump_id }: CJ_items): number[] {
  if (item_type !== FLOWER_TYPE || item_subtype !== FLOWER_SUBTYPE) return jump_id.map((entry) => entry.int(0));
  // The slice keeps an empty `jump_id` empty. For a flower whose card is held but which is still
  // locked, the stage is 1, so the row's jump is `entry.int(1)`.
  return jump_id.slice(0, 1).map((entry) => entry.int(stageOf(id)));
}

function stageOf(flowerId: number): FlowerStage {
  const cardId = FlowerUtil.GetFlowerCfgByFlowerID(flowerId)?.flowerCardID;
  // The card is checked before the unlock, so a flower without its card, or without a config,
  // counts as `NoCard` whatever its unlock state.
  if (cardId === undefined || PropUtil.getItemCount_ByItemId(cardId) === 0) return FlowerStage.NoCard;
  return GameLogic.Modules.Flowers.isFlowerUnlock(flowerId) ? FlowerStage.Unlocked : FlowerStage.HasCard;
}
