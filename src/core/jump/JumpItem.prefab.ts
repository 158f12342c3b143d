/*
 * Builds the row for one jump destination, with icon and name on the left and a button on the
 * right, and hands the label and button to JumpItem.
 */
import { box, button, label, picture, pin, row, space, surface, text } from '@/widgets/kit';
import { JumpItem } from './JumpItem';

export const JUMP_ITEM_HEIGHT = 96;

export function jumpItem(width = 560): JumpItem {
  const txtName = label('', text.strong);
  const btnJump = button('前往', { size: 'small' });
  return box(
    surface.card,
    { width, height: JUMP_ITEM_HEIGHT },
    pin(row({ gap: space.s }, picture('icon/compass', 52), txtName), { left: space.m }),
    pin(btnJump, { right: space.m }),
  ).addComponent(JumpItem, { txtName, btnJump });
}
