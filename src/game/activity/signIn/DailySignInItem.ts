/*
 * Shows one calendar day and acts on a tap according to its state. The state is not stored in the
 * cell: `stateOf` reads it from the sign-in data at each refresh and each tap. A successful
 * request adds the day to that data and then calls back into `RefreshDailySignState`, which
 * redraws the cell. Making up a missed day may first pass through a price confirmation.
 */
import type { CJ_stick } from '@/config/CJ_ConfigFile';
import { firstAmount } from '@/config/ConfigUtil';
import { GameLogic } from '@/core/GameLogic';
import { TipsUtil } from '@/core/tips/TipsUtil';
import { Component, type Label, type Node } from '@/engine';
import type { PropImgSimple } from '@/game/items/PropImgSimple';
import { PropUtil } from '@/game/items/PropUtil';
import type { SimpleButton } from '@/widgets/SimpleButton';
import { SignState } from './DailySignData';

export interface DailySignInItemParts {
  readonly txtDay: Label;
  readonly txtNum: Label;
  readonly icon: PropImgSimple;
  /** The looks of today, of a day that was missed, and of one that is signed. */
  readonly signIn: Node;
  readonly makeUpNode: Node;
  readonly draw: Node;
  readonly btnClick: SimpleButton;
}

const TODAY_COLOR = '#89654B';
const OTHER_DAY_COLOR = '#88A276';

/**
 * `count` in a calendar row is the day of the month. Before the data has arrived, a day counts as
 * not yet due.
 */
function stateOf({ count }: CJ_stick): SignState {
  return GameLogic.Modules.Activity.signIn.DailySignDt?.stateOf(count) ?? SignState.NotYet;
}

/** One day of the calendar. A tap signs it, makes it up, or else shows its reward. */
export class DailySignInItem extends Component<DailySignInItemParts> {
  /**
   * Kept for refreshes after a request, which then draw the row the cell holds at that time.
   */
  private row: CJ_stick | undefined;

  InitDay(row: CJ_stick): void {
    const { txtDay, txtNum, icon, btnClick } = this.parts;
    const reward = firstAmount(row.reward);
    this.row = row;
    txtDay.text = row.count;
    txtNum.text = reward?.count ?? '';
    if (reward) icon.SetPropID(reward.itemId);
    btnClick.RegisterClickFunction(() => this.OnDailySignIn_ClickCallBack(row), this);
    this.RefreshDailySignState();
  }

  private RefreshDailySignState(): void {
    // Requests call this when they finish, by which time the cell may be destroyed.
    if (!this.row || !this.isValid) return;
    const { signIn, makeUpNode, draw } = this.parts;
    const state = stateOf(this.row);
    // At most one of the three looks is on; a day still to come shows none.
    signIn.active = state === SignState.CanSign;
    makeUpNode.active = state === SignState.MakeUp;
    draw.active = state === SignState.Signed;
    this.RefreshTxtColor(state);
  }

  private RefreshTxtColor(state: SignState): void {
    const { txtDay, txtNum } = this.parts;
    // Today has its own colour only until it is signed.
    for (const label of [txtDay, txtNum]) label.color = state === SignState.CanSign ? TODAY_COLOR : OTHER_DAY_COLOR;
  }

  private OnDailySignIn_ClickCallBack(row: CJ_stick): void {
    const { signIn } = GameLogic.Modules.Activity;
    const state = stateOf(row);
    const reward = firstAmount(row.reward);
    if (state === SignState.CanSign) void signIn.req_DailySignIn_SignIn(() => this.RefreshDailySignState());
    else if (state === SignState.MakeUp) this.offerMakeUp(row);
    else if (reward) PropUtil.ShowPropTip(reward);
  }

  private offerMakeUp(row: CJ_stick): void {
    const { signIn } = GameLogic.Modules.Activity;
    // Read once, so the price shown, the one checked against the bag and the one passed to the
    // request are the same.
    const price = signIn.makeUpPrice;
    // Offers the day again at the new price: if 20 was shown and the next make-up now costs 30,
    // the player is asked about 30. It stops if the cell is gone or the day has been signed
    // meanwhile.
    const askAgain = () => this.isValid && stateOf(row) === SignState.MakeUp && this.offerMakeUp(row);
    const makeUp = () => signIn.req_DailySignIn_MakeUp(row.count, price, () => this.RefreshDailySignState(), askAgain);
    // No price means the make-up is free, so there is nothing to confirm.
    if (!price) {
      makeUp();
      return;
    }
    const onAnswer = (isConfirmed: boolean) => {
      if (!isConfirmed) return;
      // When the bag holds too little, the tip for the needed item appears and no request is sent.
      if (!GameLogic.Modules.Bag.checkIsEnough(price.itemId, price.count)) PropUtil.ShowPropTip(price);
      else makeUp();
    };
    TipsUtil.ShowCostConfirm('是否消耗;进行补签', price, onAnswer, this);
  }
}
