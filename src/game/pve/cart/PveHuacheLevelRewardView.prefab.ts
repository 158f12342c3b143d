/*
 * Builds the dialog of level rewards: a heading with the cart and its level above a list of rows.
 * The rows are blank templates whose titles, rewards and buttons are set later through UpdateView.
 */
import { prefab } from '@/engine';
import { itemCell } from '@/game/items/Prop_TotalItem.prefab';
import {
  box,
  button,
  claimedTick,
  DIALOG_CONTENT_WIDTH,
  dialog,
  label,
  list,
  picture,
  pin,
  row,
  space,
  surface,
  text,
} from '@/widgets/kit';
import { PveHuacheLevelRewardItem } from './PveHuacheLevelRewardItem';
import { PveHuacheLevelRewardView } from './PveHuacheLevelRewardView';

const LIST = { width: DIALOG_CONTENT_WIDTH, height: 760 } as const;
/**
 * The cells are made with the row, and UpdateView matches them with the items of a level.
 */
const REWARD_CELLS = 4;

/**
 * Must build new nodes on each call, because the list is given the function itself to make its
 * rows with.
 */
function levelRow(): PveHuacheLevelRewardItem {
  const titleLab = label('', text.strong);
  const propItems = Array.from({ length: REWARD_CELLS }, () => itemCell(84));
  const getBtn = button('领取', { tone: 'gold', size: 'small', width: 140 });
  const isGotImg = row({ gap: space.xs }, claimedTick(), label('已领取', text.good));
  // The button and the claimed mark share one place at the right, which works because the row
  // shows one or the other.
  const card = box(
    surface.card,
    { width: LIST.width - 2 * space.s, height: 160 },
    pin(titleLab, { left: space.m, top: space.s }),
    pin(row({ gap: space.xs }, ...propItems), { left: space.m, bottom: space.m }),
    pin(getBtn, { right: space.m }),
    pin(isGotImg, { right: space.m }),
  );
  return card.addComponent(PveHuacheLevelRewardItem, { titleLab, getBtn, isGotImg, propItems });
}

export default prefab(() => {
  const lvLab = label('', text.heading);
  const levels = list({ ...LIST, cell: levelRow });
  const heading = row({ gap: space.s }, picture('art/pve/cart', 68, 80), lvLab);
  // The well and the list take their size from the same LIST, so they fit each other when it
  // changes.
  const root = dialog({ title: '等级奖励', gap: space.s }, heading, box(surface.well, LIST, levels));
  return root.with(PveHuacheLevelRewardView, { list: levels, lvLab });
});
