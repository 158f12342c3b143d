/*
 * Builds the rename dialog: a hint, the name field, the cost, and the buttons to cancel or
 * confirm.
 */
import { prefab } from '@/engine';
import { ITEM_SIZE, itemCell } from '@/game/items/Prop_TotalItem.prefab';
import { button, dialog, editBox, label, named, row, space, text } from '@/widgets/kit';
import { UserNameChangeView } from './UserNameChangeView';

export default prefab(() => {
  // The same object is laid out below and given to the view, so its keys must match the view's
  // parts. The field accepts 20 characters, so a name over the limit of 7 is refused on
  // confirming, not while typing.
  const parts = {
    editBox: named('nameField', editBox({ width: 500, maxLength: 20, align: 'center', placeholder: '请输入......' })),
    costP: itemCell(ITEM_SIZE.small, { count: 'need' }),
    cancelBtn: button('取消', { tone: 'wood' }),
    okBtn: button('确定'),
  };
  return dialog(
    { title: '修改昵称', contentWidth: 540 },
    label('最多7个字，可以用中文、字母和数字', text.small),
    parts.editBox,
    row({ gap: space.m }, label('本次消耗', text.strong), parts.costP),
    row({ gap: space.m }, parts.cancelBtn, parts.okBtn),
  ).with(UserNameChangeView, parts);
});
