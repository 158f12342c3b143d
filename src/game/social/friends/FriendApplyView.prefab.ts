/*
 * Builds the dialog of waiting friend requests, with a count, the list and two buttons that answer
 * everybody. The list makes its rows through `requestRow`, and the view receives the parts by
 * name. The hint for an empty list starts hidden, so it does not claim that there are no requests
 * before the view has looked.
 */
import { prefab } from '@/engine';
import { button, dialog, emptyHint, hidden, label, list, row, space, text } from '@/widgets/kit';
import { CONTENT_WIDTH, listWell, playerRow } from '../socialParts.prefab';
import { FriendApplyItem } from './FriendApplyItem';
import { FriendApplyView } from './FriendApplyView';

/**
 * The buttons go both into the row's layout and to the component that handles their clicks.
 */
function requestRow(): FriendApplyItem {
  const btn_no = button('拒绝', { tone: 'wood', size: 'small', width: 112 });
  const btn_yes = button('同意', { size: 'small', width: 112 });
  const { node, userItem } = playerRow('requestRow', {}, btn_no, btn_yes);
  return node.addComponent(FriendApplyItem, { userItem, btn_yes, btn_no });
}

export default prefab(() => {
  const parts = {
    list: list({ cell: requestRow }),
    nobody: hidden(emptyHint('暂时没有新的申请', 'icon/love-letter')),
    cntLab: label('', { ...text.small, height: 32 }),
    btn_allno: button('一键拒绝', { tone: 'wood' }),
    btn_allok: button('一键同意'),
  };
  // Until the list has come, they would answer requests that the player cannot see.
  for (const answerAll of [parts.btn_allno, parts.btn_allok]) answerAll.SetEnableWithGray(false);
  return dialog(
    { title: '好友申请', contentWidth: CONTENT_WIDTH, gap: space.s },
    parts.cntLab,
    listWell(640, parts.list, parts.nobody),
    row({ gap: space.l, padding: { top: space.s } }, parts.btn_allno, parts.btn_allok),
  ).with(FriendApplyView, parts);
});
