/*
 * Builds the friend dialog and its row cells, and hands the finished nodes to the components that
 * drive them. `friendRow` serves as the cell factory of the list, while `FriendView` receives
 * `parts` and fills the counter, the list and the empty hint at runtime, so the two labels that
 * are built with empty text stay blank until then.
 */
import { RedpointID } from '@/core/redpoint/RedpointID';
import { node, prefab } from '@/engine';
import { guideCatch } from '@/game/guide/guideCatch';
import { button, dialog, dotOn, emptyHint, hidden, iconButton, label, list, row, space, text } from '@/widgets/kit';
import { withPagingEvents } from '@/widgets/listPaging';
import { RequestGuide } from '../friendGuides';
import { CONTENT_WIDTH, listWell, playerRow } from '../socialParts.prefab';
import { Friend_RedPoint } from './Friend_RedPoint';
import { FriendItem } from './FriendItem';
import { FriendView } from './FriendView';

const PRESENCE_WIDTH = 88;

function friendRow(): FriendItem {
  const parts = {
    onLineLab: label('在线', { ...text.good, size: text.small.size }),
    outLineLab: label('', { ...text.tiny, width: PRESENCE_WIDTH }),
    chatBtn: iconButton('icon/speech-balloon', { caption: '私聊', size: 76 }),
    baifangBtn: iconButton('icon/house-with-garden', { caption: '拜访', size: 76 }),
  };
  // Both presence labels share one box of fixed width, as `setData` shows just one of them; the
  // buttons beside it stay in place whichever it is.
  const presence = node({ width: PRESENCE_WIDTH, height: 40 }, parts.onLineLab, parts.outLineLab);
  const { node: root, userItem } = playerRow('friendRow', {}, presence, parts.chatBtn, parts.baifangBtn);
  return root.addComponent(FriendItem, { ...parts, userItem });
}

export default prefab(() => {
  const width = 200;
  const parts = {
    list: withPagingEvents(list({ cell: friendRow })),
    nobody: hidden(emptyHint('还没有好友，去认识几位花友吧', 'icon/handshake')),
    friendCntLab: label('', { ...text.small, height: 32 }),
    blackBtn: button('黑名单', { tone: 'wood', width }),
    addBtn: button('添加好友', { width }),
    applyBtn: button('好友申请', { tone: 'gold', width }),
  };
  const { blackBtn, addBtn, applyBtn } = parts;
  // The guide id and the step are joined by a bar. `FriendView.openRequests` reports the same pair
  // on a click, so a change to one needs the other.
  guideCatch(applyBtn, `${RequestGuide.id}|${RequestGuide.openRequests}`);
  applyBtn.node.with(Friend_RedPoint, { ID: RedpointID.RD_Friend, redPointNode: dotOn(applyBtn), isInitActive: true });
  return dialog(
    { title: '好友', contentWidth: CONTENT_WIDTH, gap: space.s },
    parts.friendCntLab,
    listWell(780, parts.list, parts.nobody),
    row({ gap: space.s, padding: { top: space.s } }, blackBtn, addBtn, applyBtn),
  ).with(FriendView, parts);
});
