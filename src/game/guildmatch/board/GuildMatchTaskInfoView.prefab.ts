/*
 * Builds the task details dialog: the task row, a line with the time limit, then a divider with
 * the buttons. The pieces for every state are created together, and GuildMatchTaskInfoView shows
 * or hides them as the task changes.
 */
import { prefab } from '@/engine';
import { itemIcon } from '@/game/items/PropImgSimple.prefab';
import { countdownLabel } from '@/widgets/CountdownLabel.prefab';
import {
  button,
  column,
  DIALOG_CONTENT_WIDTH,
  dialog,
  divider,
  label,
  picture,
  richText,
  row,
  space,
  text,
} from '@/widgets/kit';
import { taskRow } from './board.prefab';
import { GuildMatchTaskInfoView } from './GuildMatchTaskInfoView';

export default prefab(() => {
  const taskItem = taskRow(DIALOG_CONTENT_WIDTH);
  const timeLab = countdownLabel(text.heading);
  const myNode = label('进行中...', text.good).node;
  const icon = itemIcon(36);
  const flushLab = richText('', { ...text.small, bold: true });
  const flushBtn = button('刷新', { tone: 'pink' });
  const flushNode = column({ gap: space.xs }, row({ gap: space.xs }, icon, flushLab), flushBtn);
  // The keys double as part names of the view, and their order is the order on screen. An entry
  // added here is both placed in the row and handed over.
  const buttons = {
    acceptBtn: button('接取'),
    jumpBtn: button('前往', { tone: 'blue' }),
    getRewardBtn: button('领取', { tone: 'gold' }),
  };
  const lineImg = column(
    { gap: space.m },
    divider(DIALOG_CONTENT_WIDTH),
    row({ gap: space.l, align: 'end' }, flushNode, ...Object.values(buttons)),
  );
  const time = row({ gap: space.s }, picture('icon/alarm-clock', 44), label('限时', text.small), timeLab, myNode);
  // The names have to match TaskInfoParts, through which the view reaches them.
  const parts = { ...buttons, taskItem, timeLab, myNode, lineImg, flushNode, icon, flushLab, flushBtn };
  return dialog({ title: '任务详情' }, taskItem, time, lineImg).with(GuildMatchTaskInfoView, parts);
});
