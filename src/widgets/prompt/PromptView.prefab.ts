/*
 * Builds a dialog without a close button or backdrop closing, so that the button handed to the
 * view is the way on.
 */
import { prefab } from '@/engine';
import { button, dialog, label, picture, space, text } from '../kit';
import { PrompView } from './PrompView';

export default prefab(() => {
  const restartBtn = button('确定');
  return dialog(
    { title: '提示', close: false, closeOnBackdrop: false, contentWidth: 500, gap: space.l },
    picture('icon/wilted-flower', 130),
    label('您已经断线...', text.heading),
    restartBtn,
  ).with(PrompView, { restartBtn });
});
