/*
 * Lays out the main task dialog: the chapter's title and text, a progress bar with a milestone
 * marker, the current task with its rewards, and two buttons. The texts start empty, and
 * MainTaskView fills them and picks what is visible from the task's status and the chapter's
 * progress.
 */
import { node, prefab } from '@/engine';
import { ITEM_SIZE, itemCell } from '@/game/items/Prop_TotalItem.prefab';
import { rewardRow } from '@/game/items/RewardRow.prefab';
import {
  at,
  box,
  button,
  colors,
  column,
  DIALOG_CONTENT_WIDTH,
  dialog,
  divider,
  label,
  paragraph,
  picture,
  progressBar,
  richText,
  row,
  space,
  surface,
  text,
} from '@/widgets/kit';
import { MainTaskView } from './MainTaskView';

const BAR_WIDTH = 500;

export default prefab(() => {
  const chapterTitleLab = label('', { ...text.heading, color: colors.petalDark, width: 420, align: 'left' });
  const chapterDescLab = paragraph('', 420, text.small);
  const chapter = row(
    {
      surface: { ...surface.well, fill: colors.petalLight },
      width: DIALOG_CONTENT_WIDTH,
      gap: space.m,
      padding: { y: space.m },
    },
    picture('icon/open-book', 116),
    column({ gap: space.xs }, chapterTitleLab, chapterDescLab),
  );

  const percentLab = label('', text.overlaySmall);
  // The bar and the marker share one parent, which lets MainTaskView work out the marker's x from
  // the bar's own x and width.
  const bar = at(progressBar({ width: BAR_WIDTH, height: 34 }, percentLab), 0, -54);
  const rewardNode = itemCell(68);
  // Takes turns with rewardNode: the view shows the item for a reward milestone and this scroll
  // otherwise.
  const storyImgNode = box(surface.disc, { width: 68, height: 68 }, picture('icon/scroll', 44));
  const proLab = at(label('', text.overlaySmall), 0, -57);
  // Only y is fixed here, as x depends on the milestone's place in the chapter.
  const specialNode = node({ y: 40 }, rewardNode, storyImgNode, proLab);

  const taskDescLab = richText('', { ...text.heading, size: 30, width: DIALOG_CONTENT_WIDTH - space.xl, height: 48 });
  const rewardContent = rewardRow(ITEM_SIZE.normal, { columns: 4, longest: 350 });
  const task = column(
    { surface: surface.card, width: DIALOG_CONTENT_WIDTH, gap: space.m, padding: { y: space.l } },
    taskDescLab,
    row({ gap: space.m }, divider(170), label('任务奖励', text.small), divider(170)),
    rewardContent,
  );

  const jumpBtn = button('前往', { tone: 'blue', size: 'large' });
  // The view shows jumpBtn while the task is running and getBtn while it can be claimed, so the
  // two are not seen together.
  const getBtn = button('领取', { tone: 'gold', size: 'large' });
  return dialog(
    { title: '主线任务' },
    chapter,
    node({ width: DIALOG_CONTENT_WIDTH, height: 156 }, bar, specialNode),
    task,
    jumpBtn,
    getBtn,
  ).with(MainTaskView, {
    chapterTitleLab,
    chapterDescLab,
    taskDescLab,
    bar,
    percentLab,
    specialNode,
    rewardNode,
    storyImgNode,
    proLab,
    rewardContent,
    jumpBtn,
    getBtn,
  });
});
