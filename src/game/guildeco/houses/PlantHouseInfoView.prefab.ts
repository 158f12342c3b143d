/*
 * Lays out the dialog of a running house: the time left beside the preview button, the slots with
 * their hint, the members, and the two actions at the bottom. The same objects go into the layout
 * and into the view's parts, so `PlantHouseInfoView` fills and switches them by name.
 */
import { node, prefab } from '@/engine';
import { ITEM_SIZE, itemCell } from '@/game/items/Prop_TotalItem.prefab';
import { playerCell } from '@/game/player/cells/playerCells.prefab';
import { countdownLabel } from '@/widgets/CountdownLabel.prefab';
import {
  box,
  button,
  column,
  dialog,
  emptyHint,
  hidden,
  label,
  list,
  pin,
  progressBar,
  row,
  space,
  surface,
  tag,
  text,
} from '@/widgets/kit';
import { HOUSE_DIALOG_WIDTH, previewButton, slotBed } from './houseParts.prefab';
import { OtherUserPlantItem } from './OtherUserPlantItem';
import { PlantHouseInfoView } from './PlantHouseInfoView';

const MEMBERS = { width: HOUSE_DIALOG_WIDTH, height: 500 };
const ROW = { width: MEMBERS.width - 2 * space.s, height: 204 };

function planterRow(): OtherUserPlantItem {
  // Both tags can share a corner because a row shows at most one of them.
  const corner = { right: space.m, top: space.m };
  // The height leaves a little room around the small item cells, which run sideways within the
  // row.
  const rewards = { width: ROW.width - space.m, height: ITEM_SIZE.small + space.s };
  const parts = {
    userInfo: pin(playerCell({ headSize: 84, isShowName: true }), { left: space.m, top: space.s }),
    meNode: pin(tag('我', 'green').node, corner),
    myGuildNode: pin(tag('会长', 'gold').node, corner),
    reward: pin(list({ cell: () => itemCell(ITEM_SIZE.small), direction: 'horizontal', ...rewards }), {
      bottom: space.xs,
    }),
  };
  return box(surface.card, ROW, ...Object.values(parts)).addComponent(OtherUserPlantItem, parts);
}

export default prefab(() => {
  // The whole bed is placed in the layout, while the view gets only the list of slots in it.
  const bed = slotBed();
  const userList = list({ cell: planterRow, ...MEMBERS });
  // `userNode` and `tip` lie in the same well, and the view shows one or the other. The tip starts
  // hidden, so that the dialog does not say that nothing is growing before the data have come.
  const parts = {
    userList,
    plant: bed.plant,
    txtTitle: label('', text.title),
    userNode: node(MEMBERS, userList),
    tip: hidden(emptyHint('没有培养中的花卉')),
    txtTip: label('', { ...text.small, width: HOUSE_DIALOG_WIDTH, height: 32 }),
    progress: progressBar({ width: 510 }),
    txtTime: countdownLabel(text.good),
    btnSelect: button('选择鲜花'),
    btnRaw: button('领取奖励', { tone: 'gold' }),
    btnReward: previewButton(),
  };
  const timeLeft = column(
    { gap: space.s, align: 'start' },
    row({}, label('剩余时间：'), parts.txtTime),
    parts.progress,
  );
  return dialog(
    { title: parts.txtTitle, contentWidth: HOUSE_DIALOG_WIDTH },
    row({ width: HOUSE_DIALOG_WIDTH, justify: 'between' }, timeLeft, parts.btnReward),
    column({ gap: space.s }, bed, parts.txtTip),
    box(surface.well, MEMBERS, parts.userNode, parts.tip),
    row({ gap: space.l }, parts.btnSelect, parts.btnRaw),
  ).with(PlantHouseInfoView, parts);
});
