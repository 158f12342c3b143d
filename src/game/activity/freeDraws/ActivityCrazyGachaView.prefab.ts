/*
 * Builds the dialog of free-draw tasks: a banner with a slogan above a list in a sunken box. The
 * list makes its cells with `taskCard`, whose labels start empty and are filled by
 * `CrazyGacha_TaskItem` once a task is shown. The view component receives just the list, since the
 * banner does not change.
 */
import { node, prefab } from '@/engine';
import { ITEM_SIZE } from '@/game/items/Prop_TotalItem.prefab';
import { rewardRow } from '@/game/items/RewardRow.prefab';
import {
  box,
  button,
  claimedTick,
  colors,
  column,
  DIALOG_CONTENT_WIDTH,
  dialog,
  label,
  list,
  picture,
  pin,
  richText,
  row,
  space,
  surface,
  text,
} from '@/widgets/kit';
import { ActivityCrazyGachaView } from './ActivityCrazyGachaView';
import { CrazyGacha_TaskItem } from './CrazyGacha_TaskItem';

const BANNER = { width: DIALOG_CONTENT_WIDTH, height: 170 };
const AREA = { width: DIALOG_CONTENT_WIDTH, height: 720 };

/**
 * Returns the component rather than its node, because the list hands its cells to the view, which
 * calls `IniTask` on them.
 */
function taskCard(): CrazyGacha_TaskItem {
  // The claimed mark and the claim button share the lower right corner. They can overlap because
  // `IniTask` makes at most one of them visible.
  const parts = {
    txtName: pin(label('', { ...text.strong, width: 360, align: 'left' }), { left: space.m, top: space.s }),
    txtProgress: pin(richText('', { ...text.accent, width: 160, height: 40 }), { right: space.m, top: space.s }),
    rewardList: pin(rewardRow(ITEM_SIZE.small, { longest: 360 }), { left: space.m, bottom: 16 }),
    getNode: pin(row({ width: 160, gap: space.xs }, claimedTick(), label('已领取', text.good)), {
      right: space.m,
      bottom: 36,
    }),
    btnDraw: pin(button('领取', { tone: 'gold', size: 'small' }), { right: space.m, bottom: space.m }),
  };
  // Narrower than the list by `space.s` on each side.
  const size = { width: AREA.width - 2 * space.s, height: 156 };
  return box(surface.card, { name: 'freeDrawTask', ...size }, ...Object.values(parts)).addComponent(
    CrazyGacha_TaskItem,
    parts,
  );
}

export default prefab(() => {
  // Passed as a function, so the list can make as many cells as it needs.
  const tasks = list({ cell: taskCard, ...AREA });
  const slogan = column(
    { align: 'start' },
    label('集花送抽', { ...text.title, size: 48 }),
    label('培育的鲜花越多，免费祈愿越多', { ...text.small, color: colors.ink }),
  );
  const banner = node(
    BANNER,
    picture('art/draws/free_draws', BANNER.width, BANNER.height),
    pin(slogan, { left: space.l }),
  );
  return dialog({ title: '疯狂抽卡' }, banner, box(surface.well, AREA, tasks)).with(ActivityCrazyGachaView, {
    list: tasks,
  });
});
