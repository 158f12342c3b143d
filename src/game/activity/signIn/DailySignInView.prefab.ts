/*
 * Builds the node tree of the daily sign-in dialog and hands its parts to the components that run
 * it. The exported prefab stacks a milestone bar, a list of day cells five to a row and a short
 * note, then adds the reward tip as a node of its own. The builders for a day cell and for a
 * milestone box are passed on as functions, so the list and the bar can make as many as they need.
 * No game data is read here; the day and amount labels start blank.
 */
import { node, prefab } from '@/engine';
import { BOX_SIZE, milestoneBar, milestoneFrame } from '@/game/items/milestones/milestones.prefab';
import { progressRewardTip } from '@/game/items/ProgressRewardTip.prefab';
import { itemIcon } from '@/game/items/PropImgSimple.prefab';
import {
  at,
  box,
  claimedTick,
  colors,
  dialog,
  dotOn,
  label,
  list,
  picture,
  pillSurface,
  pin,
  space,
  surface,
  type Tone,
  tappable,
  text,
  textOn,
} from '@/widgets/kit';
import { DailySignIn_ProgressReward } from './DailySignIn_ProgressReward';
import { DailySignIn_ProgressRewardItem } from './DailySignIn_ProgressRewardItem';
import { DailySignInItem } from './DailySignInItem';
import { DailySignInView } from './DailySignInView';

const WIDTH = 640;
/**
 * Five cells of 112 take 560 of the 640 wide calendar, which leaves 80 for the gaps.
 */
const DAY = { width: 112, height: 144 };
const CALENDAR = { width: WIDTH, height: 720 };

function dayCell(): DailySignInItem {
  const cornerTag = (caption: string, tone: Tone) =>
    pin(box(pillSurface(tone), { width: 58, height: 30 }, label(caption, textOn(tone, 19))), {
      top: space.xs,
      right: space.xs,
    });
  // Object.values keeps this order, so it is also the order of the root's children. The keys are
  // the part names that DailySignInItem receives, so a key cannot be renamed here alone.
  const parts = {
    signIn: box(surface.cardSelected, DAY, cornerTag('签到', 'pink')),
    icon: at(itemIcon(66), 0, -4),
    txtDay: pin(label('', { ...text.strong, size: 24, width: 34 }), { left: space.xs, top: space.xs }),
    txtNum: pin(label('', { ...text.strong, size: 24, width: DAY.width - space.m }), { bottom: 4 }),
    makeUpNode: node(DAY, cornerTag('补签', 'blue')),
    draw: box({ ...surface.veil, fill: colors.haze }, DAY, at(claimedTick(), 30, 46)),
  };
  const root = box(surface.card, { name: 'signInDay', ...DAY }, ...Object.values(parts));
  return root.addComponent(DailySignInItem, { ...parts, btnClick: tappable(root) });
}

function signInBox(): DailySignIn_ProgressRewardItem {
  // A function, because the closed and the ready state each need a gift node of their own.
  const gift = () => picture('icon/wrapped-gift', BOX_SIZE).node;
  const ready = node({ width: BOX_SIZE, height: BOX_SIZE }, picture('art/items/rays', 1.6 * BOX_SIZE), gift());
  dotOn(ready).active = true;
  const opened = node({}, picture('icon/package', BOX_SIZE).node.set({ opacity: 150 }), at(claimedTick(), 18, -16));
  const [root, parts] = milestoneFrame(node(), [gift(), ready, opened]);
  return root.addComponent(DailySignIn_ProgressRewardItem, parts);
}

export default prefab(() => {
  const progressReward = milestoneBar(DailySignIn_ProgressReward, signInBox, '累计签到', WIDTH);
  const days = list({ cell: dayCell, columns: 5, ...CALENDAR });
  const rewardTip = progressRewardTip();
  return dialog(
    { title: '每日签到', contentWidth: WIDTH },
    progressReward,
    box(surface.well, CALENDAR, days),
    label('每月1号刷新', text.small),
  )
    .add(rewardTip.node)
    .with(DailySignInView, { progressReward, rewardTip, list: days });
});
