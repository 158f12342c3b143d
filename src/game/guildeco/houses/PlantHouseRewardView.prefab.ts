/*
 * Builds the reward preview as two shelves of item cells, one for the expected rewards and one for
 * the random ones. GuildPlantRewardView receives both lists.
 */
import { prefab } from '@/engine';
import { ITEM_SIZE, itemCell } from '@/game/items/Prop_TotalItem.prefab';
import { box, DIALOG_CONTENT_WIDTH, dialog, label, list, space, surface, text } from '@/widgets/kit';
import { GuildPlantRewardView } from './GuildPlantRewardView';

const SHELF = { width: DIALOG_CONTENT_WIDTH, height: 176 };

function shelf() {
  const cell = () => itemCell(ITEM_SIZE.normal, { name: true });
  return list({ cell, direction: 'horizontal', gap: space.l, centered: true, ...SHELF });
}

export default prefab(() => {
  // The tip lies in the same box as the first list. Its node is passed beside the label, so the
  // view can switch it as well as write it.
  const txtTip = label('', text.small);
  const parts = { fList: shelf(), eList: shelf(), txtTip, tipNode: txtTip.node };
  return dialog(
    { title: '奖励预览' },
    label('预计奖励', text.heading),
    box(surface.well, SHELF, parts.fList, txtTip),
    label('随机奖励', text.heading),
    box(surface.well, SHELF, parts.eList),
  ).with(GuildPlantRewardView, parts);
});
