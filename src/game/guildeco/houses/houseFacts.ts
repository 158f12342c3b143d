import { localize } from '@/base/localization';
import { tlan } from '@/config/tlan';
import type { PropCount_Model } from '@/game/items/PropCount_Model';
import { PropUtil } from '@/game/items/PropUtil';
import { UIManager } from '@/ui/UIManager';
import { ViewType } from '@/ui/ViewType';
import type { FlowerHouseData } from '../GuildPlant';

export function houseName({ cfg }: FlowerHouseData): string {
  return cfg ? localize(tlan(cfg.flower_name)) : '';
}

/** Whether the screen is open that fills the player's slots. */
export function isChoosingFlowers(): boolean {
  return UIManager.Instance.checkIsOpened(ViewType.PlantHouseSelectView) !== undefined;
}

/** Shows the base reward given, and what the house may add by chance. */
export function previewRewards({ cfg }: FlowerHouseData, flowerReward: readonly PropCount_Model[]): void {
  const [, dropId] = cfg?.add_reward.split('#') ?? [];
  const extraReward = dropId ? PropUtil.GetPropCount_byDropId(dropId) : [];
  UIManager.Instance.Open(ViewType.PlantHouseRewardView, { params: { flowerReward, extraReward } });
}
