import { GameLogic } from '@/core/GameLogic';
import { Function_ID } from '@/core/unlock/Function_ID';
import type { ActionCtrl } from '@/game/guide/ActionCtrl';
import { MoneyType } from '@/game/items/Money';
import { PropID } from '@/game/items/PropID';
import { PropUtil } from '@/game/items/PropUtil';
import { FieldFilter, type FieldManager } from '../FieldManager';
import { SpeedUpType } from '../farmApi';

/** What one button of the operation panel says and does. */
export interface FieldOperation {
  readonly caption: string;
  /** Must be open for the button to work. */
  readonly feature?: Function_ID;
  /** For information only: the manager does the checking. */
  count?(): string;
  run(fields: FieldManager): void;
  /** For a tool that can be dragged out over the fields. */
  drag?(hub: ActionCtrl): void;
}

/** What the player has of an item, over what one field needs, or all fields of a kind. */
function supply(itemId: number, filter?: FieldFilter): () => string {
  return () => {
    const needed = filter ? GameLogic.Modules.Field.GetAllFildIDList(filter).length : 1;
    return `${PropUtil.getItemCount_ByItemId(itemId)}/${needed}`;
  };
}

function advertsLeft(): string {
  const offer = GameLogic.Modules.AD.GetADPlantSpeed();
  return `${offer?.RemainderNum ?? 0}/${offer?.TotalNum ?? 0}`;
}

/** In the order of the panel's `operationBtns`. */
export const FIELD_OPERATIONS: readonly FieldOperation[] = [
  {
    caption: '浇水',
    count: supply(MoneyType.water),
    run: (fields) => fields.Call_water(),
    drag: (hub) => hub.DoDragWater(),
  },
  {
    caption: '一键浇水',
    feature: Function_ID.One_key_water,
    count: supply(MoneyType.water, FieldFilter.NeedsWater),
    run: (fields) => fields.Call_water(true),
  },
  { caption: '收获', run: (fields) => fields.Call_harvest(), drag: (hub) => hub.DoDragHavest() },
  { caption: '一键收获', feature: Function_ID.One_key_harvest, run: (fields) => fields.Call_harvest(true) },
  { caption: '视频加速', count: advertsLeft, run: (fields) => fields.Call_speedUp(SpeedUpType.Advert, true) },
  { caption: '加速', count: supply(PropID.Home_Plant_SpeedUp), run: (fields) => fields.Call_speedUp() },
  {
    caption: '一键加速',
    feature: Function_ID.One_key_SpeedUp,
    count: supply(PropID.Home_Plant_SpeedUp, FieldFilter.Ripening),
    run: (fields) => fields.Call_speedUp(SpeedUpType.Item, true),
  },
  { caption: '铲除', run: (fields) => fields.Call_broke() },
  { caption: '一键铲除', feature: Function_ID.One_key_remove, run: (fields) => fields.Call_broke(true) },
];
