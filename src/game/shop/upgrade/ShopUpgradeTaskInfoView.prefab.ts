/*
 * Builds the task dialog: the emblem beside the name, description and count, then the rewards in a
 * well, then the possible endings. All three endings are laid out here, and ShopUpgradeTaskInfo
 * shows one at a time.
 */
import { prefab } from '@/engine';
import { Prop_NumberType } from '@/game/items/Prop_NumberLabel';
import { numberLabel } from '@/game/items/Prop_NumberLabel.prefab';
import { ITEM_SIZE } from '@/game/items/Prop_TotalItem.prefab';
import { rewardRow } from '@/game/items/RewardRow.prefab';
import {
  button,
  buttonSizes,
  claimedTick,
  column,
  dialog,
  label,
  paragraph,
  row,
  space,
  surface,
  text,
} from '@/widgets/kit';
import { ShopUpgradeTaskInfo } from './ShopUpgradeTaskInfo';
import { taskEmblem } from './upgradeParts.prefab';

const WIDTH = 520;

export default prefab(() => {
  const taskRes = taskEmblem(140);
  // The object serves twice, as the column's children in key order and as parts by key. Reordering
  // the keys moves the labels, and renaming one breaks the match with TaskInfoParts.
  const words = {
    txtName: label('', text.heading),
    txtDes: paragraph('', 300),
    txtNum: numberLabel(Prop_NumberType.Custome),
  };
  // The well pads both sides by space.m, so the row may take what is left of 520.
  const rewardList = rewardRow(ITEM_SIZE.normal, { longest: WIDTH - 2 * space.m });
  const ending = {
    btnJump: button('前往'),
    btnReward: button('领取', { tone: 'gold' }),
    finishNode: row({ gap: space.s, height: buttonSizes.normal.height }, claimedTick(), label('已领取', text.good)),
  };
  return dialog(
    { title: '详情', contentWidth: WIDTH },
    row({ gap: space.l }, taskRes, column({ gap: space.s, align: 'start' }, ...Object.values(words))),
    column(
      { surface: surface.well, width: WIDTH, gap: space.s, padding: space.m },
      label('奖励', text.small),
      rewardList,
    ),
    ...Object.values(ending),
  ).with(ShopUpgradeTaskInfo, { taskRes, rewardList, ...words, ...ending });
});
