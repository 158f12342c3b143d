/*
 * Draws one house by its state and sends a tap where that state leads: a hint, the opening screen,
 * the info screen or the claim of a reward. A running house counts down to its end, and then the
 * cell asks the server for the house anew, at most once a second. The answer is not handled here;
 * the cell changes when `InitHouse` is called again.
 */
import { formatTimespan } from '@/base/functions';
import { localize } from '@/base/localization';
import { GameLogic } from '@/core/GameLogic';
import { TipsUtil } from '@/core/tips/TipsUtil';
import { Component, type Node } from '@/engine';
import { UIManager } from '@/ui/UIManager';
import { ViewType } from '@/ui/ViewType';
import type { CountdownLabel } from '@/widgets/CountdownLabel';
import type { SimpleButton } from '@/widgets/SimpleButton';
import type { FlowerHouseData } from '../GuildPlant';
import { HouseState } from '../guildecoApi';
import { houseName } from './houseFacts';

const SECONDS_BETWEEN_REFRESHES = 1;

export interface FlowerHouseItemParts {
  readonly btnClick: SimpleButton;
  readonly txtTime: CountdownLabel;
  /** Holds `txtTime`. */
  readonly timeNode: Node;
  readonly rewardNode: Node;
  readonly mask: Node;
}

/** One house in the garden. */
export class FlowerHouseItem extends Component<FlowerHouseItemParts> {
  /** The house whose run has ended, until the server has been asked about it. */
  private overdueId: number | undefined;
  private hasJustAsked = false;

  InitHouse(house: FlowerHouseData): void {
    const { btnClick, txtTime, timeNode, rewardNode, mask } = this.parts;
    const state = GameLogic.Modules.Guild.GetHouseState(house);
    // What is left of the former house or run goes first, or its countdown could still end and ask
    // about a house that the cell no longer shows.
    this.overdueId = undefined;
    txtTime.stop();
    btnClick.SetLabal(houseName(house));
    btnClick.RegisterClickFunction(() => this.enter(house, state), this);
    mask.active = state === HouseState.Locked;
    rewardNode.active = state === HouseState.Settling;
    timeNode.active = state === HouseState.Running && house.startTime !== 0;
    if (timeNode.active) txtTime.countTo(house.endTime, { format: formatTimespan, onEnd: () => this.onRunOver(house) });
  }

  private onRunOver({ id }: FlowerHouseData): void {
    this.parts.timeNode.active = false;
    this.overdueId = id;
    this.askIfOverdue();
  }

  /** A server whose clock is behind answers that the house still runs, which would ask again at once. */
  private askIfOverdue(): void {
    if (this.overdueId === undefined || this.hasJustAsked) return;
    void GameLogic.Modules.Guild.req_flowerHouse(this.overdueId);
    // Cleared before the wait, so the timer asks again only if a run has ended meanwhile. If the
    // answer restarts the countdown and that ends after 0.2 seconds, `onRunOver` sets the id
    // again, is held back by `hasJustAsked`, and the next question goes out at 1 second.
    this.overdueId = undefined;
    this.hasJustAsked = true;
    this.after(SECONDS_BETWEEN_REFRESHES, () => {
      this.hasJustAsked = false;
      this.askIfOverdue();
    });
  }

  private enter(house: FlowerHouseData, state: HouseState): void {
    switch (state) {
      case HouseState.Locked:
        TipsUtil.ShowFloat(localize('商会等级不足，请继续提升商会等级'));
        break;
      case HouseState.Openable:
        UIManager.Instance.Open(ViewType.PlantHouseOpenView, { params: house });
        break;
      case HouseState.Running:
        UIManager.Instance.Open(ViewType.PlantHouseInfoView, { params: house });
        break;
      case HouseState.Settling:
        void GameLogic.Modules.Guild.req_flowerHouseReward(house.id);
        break;
    }
  }
}
