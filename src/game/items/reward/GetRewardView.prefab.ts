/*
 * Builds the reward popup: a panel in front of slowly turning rays, with two holders for the items
 * and two headers. Both of each pair are created here, and GetRewardView then activates the one
 * that suits the reward's length and type.
 */
import { type Node, node, prefab, tween } from '@/engine';
import { popIn } from '@/ui/tweens/popIn';
import { UIViewTween_OpenView } from '@/ui/tweens/UIViewTween_OpenView';
import {
  at,
  backdrop,
  column,
  fullScreen,
  label,
  list,
  picture,
  pin,
  space,
  surface,
  text,
  titleRibbon,
} from '@/widgets/kit';
import { ITEM_SIZE, itemCell } from '../Prop_TotalItem.prefab';
import { rewardRow } from '../RewardRow.prefab';
import { GetRewardView } from './GetRewardView';

const COLUMNS = 4;
const TURN_SECONDS = 24;

function header(emblem: string, title: string): Node {
  const ribbon = titleRibbon(label(title, text.title));
  return pin(node({ width: 400, height: 80 }, at(picture(emblem, 150), 0, 92), ribbon), { top: -40, centerX: 0 });
}

function turningRays(): Node {
  const rays = picture('art/items/rays', 620).node;
  // Each repeat is one full turn, so the next starts at the same angle without a jump. At 24
  // seconds a turn, that is 15 degrees a second.
  tween(rays).by(TURN_SECONDS, { angle: -360 }).repeat().start();
  return pin(rays, { top: -370, centerX: 0 });
}

export default prefab(() => {
  const parts = {
    content: rewardRow(ITEM_SIZE.large, { name: true, columns: COLUMNS, gap: space.m }),
    rewardList: list({
      width: 600,
      height: 640,
      columns: COLUMNS,
      gap: space.m,
      cell: () => itemCell(ITEM_SIZE.large, { name: true }),
    }),
    type1Img: header('icon/wrapped-gift', '恭喜获得'),
    type2Img: header('icon/trophy', '比拼胜利'),
  };
  const padding = { top: 76, bottom: space.l };
  // The parts double as the panel's children, in key order, so any new part also lands in the
  // column.
  const panel = column({ name: 'panel', surface: surface.panel, width: 660, padding }, ...Object.values(parts));
  const popup = column({}, turningRays(), panel).with(UIViewTween_OpenView, { openClip: popIn });
  return fullScreen(backdrop(), popup).with(GetRewardView, parts);
});
