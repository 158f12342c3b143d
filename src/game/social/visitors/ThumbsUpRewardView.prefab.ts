/*
 * Builds the dialog for the daily goodwill gift: a card with the progress bar and the claim
 * button, and below it the list of today's steps and likes. The claim button and the hint for an
 * empty list start hidden, and ThumbsUpRewardView shows them once it knows the state.
 */
import { prefab } from '@/engine';
import { playerCell } from '@/game/player/cells/playerCells.prefab';
import {
  box,
  button,
  column,
  dialog,
  emptyHint,
  hidden,
  label,
  list,
  picture,
  pin,
  progressBar,
  row,
  space,
  surface,
  tappable,
  text,
} from '@/widgets/kit';
import { CONTENT_WIDTH, listWell, ROW_HEIGHT, ROW_WIDTH } from '../socialParts.prefab';
import { ThumbsUpRewardView } from './ThumbsUpRewardView';
import { VisitBackItem } from './VisitBackItem';

function deedRow(): VisitBackItem {
  const parts = {
    item: playerCell({ headSize: 92, isShowName: true, isShowFight: false, align: 'start' }),
    state01: picture('icon/paw-prints', 32).node,
    state02: picture('icon/thumbs-up', 32).node,
    txtTime: label('', text.tiny),
    txtDes: label('', text.small),
    btnVisit: button('回访', { size: 'small', width: 124 }),
  };
  // Holds the marks of both deeds; VisitBackItem.Init leaves at most one of them active for a
  // record.
  const deed = row({ gap: space.xs }, parts.state01, parts.state02, parts.txtDes);
  return box(
    surface.card,
    { name: 'deedRow', width: ROW_WIDTH, height: ROW_HEIGHT },
    pin(parts.item, { left: space.m }),
    pin(deed, { left: 132, bottom: 26 }),
    pin(parts.txtTime, { right: 164, top: 26 }),
    pin(parts.btnVisit, { right: space.m }),
  ).addComponent(VisitBackItem, parts);
}

export default prefab(() => {
  // Created ahead of the other parts because the progress bar takes it as its caption, while the
  // view also needs it to write the percentage.
  const txtProgress = label('', text.overlaySmall);
  const parts = {
    visitUserList: list({ cell: deedRow }),
    nobody: hidden(emptyHint('今天还没有人来点赞', 'icon/thumbs-up')),
    progress: progressBar({ width: 290, height: 34, tone: 'pink' }, txtProgress),
    btnRaw: hidden(button('领取', { tone: 'gold', size: 'small', width: 140 })),
  };
  const btnReward = tappable(picture('icon/wrapped-gift', 116));
  const goal = column(
    { gap: space.xs, align: 'start' },
    label('每日奖励', text.heading),
    parts.progress,
    label('被点赞、被踩一踩都能积累好感', text.tiny),
  );
  const gift = box(
    surface.cardSelected,
    { width: CONTENT_WIDTH, height: 172 },
    pin(row({ gap: space.m }, btnReward, goal), { left: space.m }),
    pin(parts.btnRaw, { right: space.m }),
  );
  return dialog(
    { title: '好感礼物', contentWidth: CONTENT_WIDTH },
    gift,
    listWell(620, parts.visitUserList, parts.nobody),
  ).with(ThumbsUpRewardView, { ...parts, txtProgress });
});
