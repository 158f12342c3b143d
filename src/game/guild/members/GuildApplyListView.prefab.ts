/*
 * Builds the dialog of join requests: a list whose cells come from requestRow, an empty hint in
 * the same frame, and two bulk buttons below. The hint and the bulk buttons start hidden, and
 * GuildApplyListView shows the ones that suit the list once it is loaded.
 */
import { prefab } from '@/engine';
import { playerCell } from '@/game/player/cells/playerCells.prefab';
import {
  box,
  button,
  dialog,
  emptyHint,
  hidden,
  label,
  list,
  named,
  pin,
  roundButton,
  row,
  space,
  surface,
  text,
} from '@/widgets/kit';
import { GuildApplyListItem } from './GuildApplyListItem';
import { GuildApplyListView } from './GuildApplyListView';

const LIST_SIZE = { width: 630, height: 640 };

function requestRow(): GuildApplyListItem {
  const parts = {
    item: pin(playerCell({ headSize: 92, isShowName: true, isShowVip: true }), { left: space.m }),
    tipLabel: label('', { ...text.small, bold: true }),
    refuseBtn: named('refuse', roundButton('close', { tone: 'wood' })),
    okBtn: named('accept', roundButton('check')),
  };
  // GuildApplyListItem shows either the label or the two buttons, so all three can share one place
  // at the right edge.
  const answers = pin(row({ gap: space.s }, parts.tipLabel, parts.refuseBtn, parts.okBtn), { right: space.m });
  // Leaves a margin of space.s on both sides of the card within the list's 630.
  const size = { width: LIST_SIZE.width - 2 * space.s, height: 124 };
  return box(surface.card, size, parts.item, answers).addComponent(GuildApplyListItem, parts);
}

export default prefab(() => {
  const parts = {
    listView: list({ cell: requestRow, ...LIST_SIZE }),
    noList: hidden(emptyHint('暂时没有新的申请', 'icon/open-mailbox-with-lowered-flag')),
    btnCancel: hidden(button('全部拒绝', { tone: 'wood' })),
    btnOk: hidden(button('全部同意')),
  };
  return dialog(
    { title: '申请列表', contentWidth: LIST_SIZE.width },
    box(surface.well, LIST_SIZE, parts.listView, parts.noList),
    row({ gap: space.m }, parts.btnCancel, parts.btnOk),
  ).with(GuildApplyListView, parts);
});
