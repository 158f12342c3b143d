import { GameLogic } from '@/core/GameLogic';
import { Global_Const } from '@/core/Global_Const';
import type { PropCount_Model } from '@/game/items/PropCount_Model';
import { PropUtil } from '@/game/items/PropUtil';

/** What a spin costs before it is multiplied. */
export function spinCost(): PropCount_Model {
  const text = GameLogic.Modules.Global.getNeirong2ByIdKey(Global_Const.MultipleTeam_Cost);
  return PropUtil.GetPropCount_ByString(text) ?? { itemId: 0, count: 0 };
}

/** The CDN path of a slot's house at a stage, for the team view or for the turntable's. */
export function housePicture(folder: 'team' | 'lottery', teamId: number, stage: number): string {
  return `activity/multipleteamview/${folder}/${teamId}-1-${stage}`;
}
