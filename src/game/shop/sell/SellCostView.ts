import { formatTimespan } from '@/base/functions';
import { GameLogic } from '@/core/GameLogic';
import { Component, type Label } from '@/engine';
import type { CountdownLabel } from '@/widgets/CountdownLabel';
import { countThrough } from '../countThrough';

export interface SellCostParts {
  readonly txtCost: Label;
  readonly txtTime: CountdownLabel;
}

const UNKNOWN = '???';

/** The gold that a batch of an arrangement brings. */
export function batchValue(artId: number, count: number): number {
  return GameLogic.Modules.Flowers.ArtCost(artId) * count;
}

/** What a batch brings, and how long it takes or still has to go. */
export class SellCostView extends Component<SellCostParts> {
  private TimeCallBack: ((secondsLeft: number) => void) | undefined;
  private TimeDoneCallBack: (() => void) | undefined;

  /** With `startsClock`, `time` is the sale's last second on the server's clock; otherwise it is a span. */
  SetCost(value: number, time = 0, startsClock = false): void {
    const { txtCost, txtTime } = this.parts;
    txtCost.text = Math.round(value);
    if (!startsClock) {
      txtTime.stop(formatTimespan(time));
      return;
    }
    countThrough(txtTime, time, {
      format: formatTimespan,
      onTick: (secondsLeft) => this.TimeCallBack?.(secondsLeft),
      onEnd: () => this.TimeDoneCallBack?.(),
    });
  }

  SetNoCost(): void {
    this.parts.txtCost.text = UNKNOWN;
    this.parts.txtTime.stop(UNKNOWN);
  }

  RegiserTimeHandler(handler: (secondsLeft: number) => void, target: object): void {
    this.TimeCallBack = handler.bind(target);
  }

  RegiserTimeDoneHandler(handler: () => void, target: object): void {
    this.TimeDoneCallBack = handler.bind(target);
  }
}
