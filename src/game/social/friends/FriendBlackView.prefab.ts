/*
 * Builds the block list dialog from a count, a list and a hint, and hands them to the view. The
 * hint starts hidden, so an empty list is not announced before the view has drawn one.
 */
import { prefab } from '@/engine';
import { button, dialog, emptyHint, hidden, label, list, space, text } from '@/widgets/kit';
import { CONTENT_WIDTH, listWell, playerRow } from '../socialParts.prefab';
import { FriendBlackItem } from './FriendBlackItem';
import { FriendBlackView } from './FriendBlackView';

/**
 * The list uses this to make its rows; the view fills them later through `setData`.
 */
function blockedRow(): FriendBlackItem {
  const delBtn = button('移出', { tone: 'pink', size: 'small' });
  const { node, userItem } = playerRow('blockedRow', {}, delBtn);
  return node.addComponent(FriendBlackItem, { userItem, delBtn });
}

export default prefab(() => {
  const parts = {
    list: list({ cell: blockedRow }),
    nobody: hidden(emptyHint('黑名单是空的', 'icon/dove')),
    cntLab: label('', { ...text.small, height: 32 }),
  };
  return dialog(
    { title: '黑名单', contentWidth: CONTENT_WIDTH, gap: space.s },
    parts.cntLab,
    listWell(640, parts.list, parts.nobody),
  ).with(FriendBlackView, parts);
});
