/*
 * Builds the dialog for the newcomer's name, with no close button and no closing by the backdrop,
 * so that confirming is the way on.
 */
import { prefab } from '@/engine';
import { button, dialog, editBox, label, named, picture, text } from '@/widgets/kit';
import { RookieUserNameChangeView } from './RookieUserNameChangeView';

export default prefab(() => {
  // The text is not checked while typing, but by nameProblem on confirming.
  const input = named('nameField', editBox({ width: 460, placeholder: '点击此处输入', align: 'center' }));
  const confirm = button('确定', { size: 'large' });
  return dialog(
    { title: '店长登记', close: false, closeOnBackdrop: false, contentWidth: 540 },
    picture('icon/love-letter', 130),
    label('该怎么称呼你呢？', text.heading),
    input,
    label('最多7个字，可用中文、字母和数字', text.small),
    confirm,
  ).with(RookieUserNameChangeView, { input, confirm });
});
