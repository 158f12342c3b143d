import { Component, type Label, randomInt, tween } from '@/engine';

export const WHEEL_CELLS = 10;
const FULL_TURN = 360;
export const CELL_DEGREES = FULL_TURN / WHEEL_CELLS;
const SPIN_UP = { seconds: 1, turns: 3 };
const SLOW_DOWN = { seconds: 3, leastExtra: 90, mostExtra: 180 };

/** A cell's count. Its picture is part of the wheel's. */
export class Lottery_TurntableRewardItem extends Component<{ readonly txtNum: Label }> {
  InitReward(itemString = ''): void {
    this.parts.txtNum.text = itemString.split('#')[1] ?? '';
  }
}

/** The node that turns. Its cells lie counter-clockwise, the first under the pointer at angle 0. */
export class Lottery_Turntable extends Component<{ readonly rewardList: readonly Lottery_TurntableRewardItem[] }> {
  InitTurntableList(itemStrings: readonly string[]): void {
    for (const [index, cell] of this.parts.rewardList.entries()) cell.InitReward(itemStrings[index]);
  }

  /** Turns clockwise until this cell is under the pointer. Chance changes only the way there. */
  TurnTo(index: number, complete: () => void): void {
    const { angle } = this.node;
    const passing = angle - (angle % FULL_TURN) - SPIN_UP.turns * FULL_TURN - CELL_DEGREES * index;
    tween(this.node)
      .to(SPIN_UP.seconds, { angle: passing + randomInt(SLOW_DOWN.leastExtra, SLOW_DOWN.mostExtra) })
      .to(SLOW_DOWN.seconds, { angle: passing - FULL_TURN }, { easing: 'quintOut' })
      .call(complete)
      .start();
  }
}
