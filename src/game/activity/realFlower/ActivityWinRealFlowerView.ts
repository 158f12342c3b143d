/*
 * Runs the real-flower event's screen. Entry starts the request for winners, and both the end of
 * entry and the reply report through `ReP`. `AllSettleDone` then fills the list, sets the button's
 * label and, with enough winners, starts a timer that moves the list on. `userList` and `startIdx`
 * are what these steps share.
 */
import { localize } from '@/base/localization';
import { GameLogic } from '@/core/GameLogic';
import { JumpStartID } from '@/core/jump/Jump';
import { escapeRichText, type Node, type RichText, type VirtualList } from '@/engine';
import { PropUtil } from '@/game/items/PropUtil';
import { UIViewBase } from '@/ui/UIViewBase';
import type { ViewType } from '@/ui/ViewType';
import type { SimpleButton } from '@/widgets/SimpleButton';

export interface WinnerCell {
  readonly node: Node;
  readonly line: RichText;
}

export interface WinRealFlowerViewParts {
  readonly list: VirtualList<WinnerCell>;
  readonly btn: SimpleButton;
}

const WINNERS_IN_SIGHT = 3;
const STEP_SECONDS = 1;
const SCROLL_SECONDS = 0.5;

/**
 * Gives the prize item with its count, or undefined when the player holds none. The label and the
 * tap both ask it, so each follows the bag at its own moment.
 */
function heldPrize() {
  const itemId = GameLogic.Modules.Global.Activity_WinRealFlowerID;
  const count = PropUtil.getItemCount_ByItemId(itemId);
  return count > 0 ? { itemId, count } : undefined;
}

/** The event whose prize is a real flower: its theme, and its winners going by. */
export class ActivityWinRealFlowerView extends UIViewBase<WinRealFlowerViewParts, ViewType.ActivityWinRealFlowerView> {
  private userList: readonly string[] = [];
  private startIdx = 0;

  override OnEnterStart(): void {
    this.OnP(2);
    this.parts.btn.RegisterClickFunction(this.onClick, this);
    void this.loadWinners();
  }

  /**
   * Answers for the entry; `loadWinners` answers for the request, also when no reply came.
   */
  override OnEnterDone(): void {
    this.ReP(2);
  }

  override AllSettleDone(): void {
    super.AllSettleDone();
    const { list, btn } = this.parts;
    // The names are escaped because the line is rich text, where a name containing tags would
    // otherwise change the markup.
    list.show(this.userList, ({ line }, winner) => {
      line.text = `<color=#F0945C>${escapeRichText(String(winner))}</color> 获得实体鲜花`;
    });
    btn.SetLabal(localize(heldPrize() ? '领取' : '前往种花'));
    // Up to three winners fit without scrolling. The check also keeps an empty list away from
    // `scrollOn`, where a remainder by 0 would make `startIdx` NaN.
    if (this.userList.length <= WINNERS_IN_SIGHT) return;
    this.every(STEP_SECONDS, () => this.scrollOn());
    // The direct call makes the first scroll, to index 0, without waiting for the timer.
    this.scrollOn();
  }

  /** After a failure the screen goes on without its winners. */
  private async loadWinners(): Promise<void> {
    this.userList = (await GameLogic.Modules.Activity.req_WinRealFlowerInit())?.userList ?? [];
    this.ReP(1);
  }

  private scrollOn(): void {
    this.parts.list.scrollTo(this.startIdx, SCROLL_SECONDS);
    // Wraps round at the end: with five winners the indexes run 0, 1, 2, 3, 4 and then 0 again.
    this.startIdx = (this.startIdx + 1) % this.userList.length;
  }

  /** No route hands the prize over, so its tip says what to do with it. */
  private onClick(): void {
    const prize = heldPrize();
    if (prize) PropUtil.ShowPropTip(prize);
    else GameLogic.Modules.Jumpto.UIViewJumpTo(JumpStartID.CultivateGet);
  }
}
