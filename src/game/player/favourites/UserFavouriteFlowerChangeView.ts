/*
 * Lets the player tick unlocked flowers and assigns each ticked one to a numbered slot. The saved
 * profile fills an array of flower ids on entry, and the list's ticks are set from it. Each tick
 * then edits that array and refreshes the count, and confirming sends the array's filled slots and
 * closes the view.
 */
import { wlan } from '@/base/functions';
import { GameLogic } from '@/core/GameLogic';
import type { Label, Node, VirtualList } from '@/engine';
import { UIViewBase } from '@/ui/UIViewBase';
import type { ViewType } from '@/ui/ViewType';
import type { SimpleButton } from '@/widgets/SimpleButton';
import { FAVOURITE_SLOTS, ProfileType } from '../ProfileType';
import type { UserFavourite_ChooseItem } from './UserFavourite_ChooseItem';

interface FavouriteChangeParts {
  readonly ddscroll: VirtualList<UserFavourite_ChooseItem>;
  readonly noFlowers: Node;
  readonly canShowNum: Label;
  readonly okBtn: SimpleButton;
}

/**
 * Marks a slot without a flower, so it must never be a real flower id.
 */
const EMPTY = 0;

/** Picks the flowers for the card. A flower keeps its slot; a new one takes the first that is free. */
export class UserFavouriteFlowerChangeView extends UIViewBase<
  FavouriteChangeParts,
  ViewType.UserFavouriteFlowerChangeView
> {
  /**
   * Read once per view. The list reports its choices as positions in this array, so its order must
   * not change while the view is open.
   */
  private readonly choosable = GameLogic.Modules.Flowers.TotalUnlockFlowerDatas.map(({ flowerId }) => flowerId);
  /** The flower id in each slot. */
  private showFlowers: number[] = [];

  override OnEnterStart(): void {
    const { ddscroll, okBtn, noFlowers } = this.parts;
    const saved = GameLogic.Modules.User.profileInfo.GetProfile(ProfileType.User_Flower).info || {};
    // Saved slots count from 1 and the array from 0. With three slots, a saved {1: 7, 3: 9}
    // becomes [7, 0, 9].
    this.showFlowers = Array.from({ length: FAVOURITE_SLOTS }, (_, index) => Number(saved[index + 1] ?? EMPTY));
    okBtn.RegisterClickFunction(this.send_flowerShow, this);
    noFlowers.active = this.choosable.length === 0;
    ddscroll.onSelect = (_cell, index, _previous, ticked) => this.OnSelect(index, ticked);
    ddscroll.show(this.choosable, (cell, flowerId) => cell.SetFlowerId(flowerId));
    // An empty slot has no place in the list, so its -1 is filtered out.
    ddscroll.selectedIndices = this.showFlowers.map((id) => this.choosable.indexOf(id)).filter((index) => index >= 0);
    this.refreshNum();
  }

  private OnSelect(index: number, ticked: boolean): void {
    const flowerId = this.choosable[index] ?? EMPTY;
    // Ticking looks for the first empty slot, unticking for the slot that holds the flower. From
    // [7, 0, 9], ticking 4 gives [7, 4, 9], and unticking 7 then gives [0, 4, 9].
    const slot = this.showFlowers.indexOf(ticked ? EMPTY : flowerId);
    // No empty slot is left for a new tick, so the tick is taken back and the array stays as it
    // was.
    if (slot < 0) this.parts.ddscroll.setSelected([index], false);
    else this.showFlowers[slot] = ticked ? flowerId : EMPTY;
    this.refreshNum();
  }

  private refreshNum(): void {
    const shown = this.showFlowers.filter((id) => id !== EMPTY).length;
    // A player with fewer flowers than slots sees the number of flowers as the limit, as more
    // could not be shown.
    this.parts.canShowNum.text = wlan('已展示：{0}', `${shown}/${Math.min(FAVOURITE_SLOTS, this.choosable.length)}`);
  }

  private send_flowerShow(): void {
    // Empty slots are left out and the others keep their number: [7, 0, 9] is sent as "1#7" and
    // "3#9".
    const slots = this.showFlowers.flatMap((id, index) => (id === EMPTY ? [] : `${index + 1}#${id}`));
    GameLogic.Modules.User.send_changeShowFlower(slots);
    this.SelfClose();
  }
}
