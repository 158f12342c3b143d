/*
 * Builds the dialog for uploading a layout, with a hint, a multi-line box for the Base64 text and
 * a confirm button, and hands the box and both buttons to GMDecoView, which reads the text on
 * confirm.
 */
import { prefab } from '@/engine';
import { editBox, label, text } from '@/widgets/kit';
import { GM_WIDTH, gmButton, gmClose, gmDialog } from '../widgets/gmKit';
import { GMDecoView } from './GMDecoView';

/** Room for well over a thousand units. */
const LONGEST_LAYOUT = 20_000;

export default prefab(() => {
  const placeholder = 'Enter text here...';
  const edit = editBox({ width: GM_WIDTH, height: 360, mode: 'multiline', maxLength: LONGEST_LAYOUT, placeholder });
  edit.node.name = 'layout';
  const btn = gmButton('确定', { size: 'normal' });
  const closeBtn = gmClose();
  const hint = label('粘贴 Base64 布局，重新进入游戏后生效', text.small);
  return gmDialog('上传装修', closeBtn, hint, edit, btn).with(GMDecoView, { btn, edit, closeBtn });
});
