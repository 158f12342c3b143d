/*
 * Builds one feature entry, a round icon above its name, and hands the parts to UnLockAction,
 * which fills them in.
 */
import { box, column, label, picture, space, surface, tappable, text } from '@/widgets/kit';
import { UnLockAction } from './UnLockAction';

export function unLockAction({ isClick = false, size = 88 } = {}): UnLockAction {
  // Both scale with the disc: at size 88 the icon is about 58 and the name 123 wide.
  const icon = picture('icon/sparkles', size * 0.66);
  const txtName = label('', { ...text.small, width: size * 1.4 });
  const root = column({ gap: space.xs }, box(surface.disc, { width: size, height: size }, icon), txtName);
  return root.addComponent(UnLockAction, { txtName, icon, btnClick: isClick ? tappable(root) : undefined });
}
