/*
 * Builds the cart dialog from top to bottom: the scene with the cart, the two hourly rates, the
 * box of waiting earnings and the two actions. The labels that change start empty and the buttons
 * get no click handlers here. The parts are handed by name to PveHuacheView, which fills and wires
 * them when the view opens. The red point badges are attached here, one to the reward strip and
 * one to the upgrade button.
 */
import { type Child, node, prefab } from '@/engine';
import { itemCell } from '@/game/items/Prop_TotalItem.prefab';
import { itemIcon } from '@/game/items/PropImgSimple.prefab';
import { rewardRow } from '@/game/items/RewardRow.prefab';
import {
  at,
  box,
  button,
  column,
  DIALOG_CONTENT_WIDTH,
  dialog,
  emptyHint,
  helpButton,
  hidden,
  label,
  list,
  named,
  picture,
  pin,
  richText,
  row,
  space,
  surface,
  tag,
  tappable,
  text,
} from '@/widgets/kit';
import { PveCondition } from '../Pve_RedPoint';
import { pveBadge } from '../Pve_RedPoint.prefab';
import { PveHuacheView } from './PveHuacheView';

const WIDTH = DIALOG_CONTENT_WIDTH;
const SCENE = { width: WIDTH, height: 430 } as const;
const EARNINGS = { width: WIDTH, height: 230 } as const;

function rate(...content: Child[]) {
  return row({ surface: surface.chip, width: 290, height: 84, gap: space.s, justify: 'center' }, ...content);
}

export default prefab(() => {
  // The icons take no taps of their own, since the whole strip around them is one button.
  const topRewards = rewardRow(68, { tap: 'none', gap: space.xs, longest: 300 });
  const topcontent = tappable(
    row(
      { name: 'levelRewards', surface: surface.bubble, height: 92, gap: space.s, padding: { x: space.m } },
      label('等级奖励', text.accent),
      topRewards,
    ),
  );
  pveBadge(topcontent, PveCondition.CartReward);
  const carbtn = tappable(at(picture('art/pve/cart', 260, 310), 0, -52));
  const level = tag('', 'gold');
  const scene = node(
    SCENE,
    picture('art/pve/lane', SCENE.width, SCENE.height),
    carbtn,
    pin(topcontent, { top: space.s }),
    pin(level.node, { left: space.m, bottom: space.m }),
  );

  const lefticon = itemIcon(48);
  const [leftRewardLab, rightRewardLab] = [label('', text.strong), label('', text.strong)];
  const btn3 = named('odds', helpButton());
  const rates = row(
    { justify: 'between', width: WIDTH },
    rate(lefticon, leftRewardLab),
    rate(picture('icon/wrapped-gift', 48), rightRewardLab, btn3),
  );

  const earnings = list({ ...EARNINGS, cell: () => itemCell(96), columns: 5 });
  // Shares the box with the list and starts hidden; refreshView shows it when there are no
  // earnings.
  const nothingYet = hidden(emptyHint('花车还在路上，过一会儿再来看看吧', 'icon/hourglass-not-done'));
  const lastTimeLab = label('', text.small);
  // The icon carries no count because costLab beside it gives the owned and the needed amount.
  const costItem = itemCell(56, { count: 'none' });
  const costLab = richText('', text.strong);
  const updateBtn = button('升级花车');
  pveBadge(updateBtn, PveCondition.CartUpgrade);
  const getRewardBtn = button('领取奖励', { tone: 'gold' });
  // Both note rows are 56 high, so the buttons under them line up whatever the notes hold. The
  // fixed half width leaves the claim button its own side when the upgrade's parts are hidden.
  const action = (note: Child[], btn: Child) =>
    column({ gap: space.xs, width: WIDTH / 2 }, row({ gap: space.s, height: 56 }, ...note), btn);
  const actions = row({ align: 'start' }, action([costItem, costLab], updateBtn), action([lastTimeLab], getRewardBtn));

  const root = dialog(
    { title: '花车收益', gap: space.s },
    scene,
    rates,
    box(surface.well, EARNINGS, earnings, nothingYet),
    actions,
  );
  return root.with(PveHuacheView, {
    list: earnings,
    nothingYet,
    getRewardBtn,
    updateBtn,
    btn3,
    lefticon,
    leftRewardLab,
    rightRewardLab,
    lvLab: level.label,
    lastTimeLab,
    costItem,
    costLab,
    carbtn,
    topcontent,
    topRewards,
  });
});
