/*
 * Fills the panel of a flower that is unlocked but not yet cultivated, from its config row alone.
 */
import { GameLogic } from '@/core/GameLogic';
import { JumpStartID } from '@/core/jump/Jump';
import { Component } from '@/engine';
import type { RewardRow } from '@/game/items/RewardRow';
import type { SimpleButton } from '@/widgets/SimpleButton';
import type { FlowerInfoData } from '../../Flowers';

export interface UnLockStateParts {
  readonly cultivatedConsumeItem: RewardRow;
  readonly cultivatedButton: SimpleButton;
}

/** Shows what cultivating a flower takes, and leads there with its card chosen. */
export class FlowerInfoByUnLockStateView extends Component<UnLockStateParts> {
  InitInfoView({ flowerCfg }: FlowerInfoData): void {
    // The jump carries `need_flower_cardId`, not the flower's own id. The function holds on to
    // this entry's config, so it must be registered again for each flower shown.
    const cultivate = () =>
      GameLogic.Modules.Jumpto.UIViewJumpTo(JumpStartID.FlowerInfo_UnLock, { Params1: flowerCfg.need_flower_cardId });
    this.parts.cultivatedConsumeItem.show(flowerCfg.cultivate_items_cost);
    this.parts.cultivatedButton.RegisterClickFunction(cultivate, this);
  }
}
