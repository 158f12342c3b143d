import { node } from '@/engine';
import { UrlType } from './Clothes_group_SpineData';
import { RoleAnim } from './RoleAnim';

/** How tall a figure of the big files is, with a hat on. */
export const BIG_AVATAR_HEIGHT = 560;

/** A figure without clothes yet. Its origin is between its feet. */
export function roleAnim(): RoleAnim {
  const animRoot = node({ name: 'animRoot' });
  return node({ name: 'roleAnim' }, animRoot).addComponent(RoleAnim, { animRoot });
}

/** A standing figure for a screen, with its origin between its feet. `Dress(clothIds)` brings it to life. */
export function standingAvatar(height = BIG_AVATAR_HEIGHT): RoleAnim {
  const avatar = roleAnim();
  avatar.SetUrlType(UrlType.Big);
  avatar.node.scale = height / BIG_AVATAR_HEIGHT;
  return avatar;
}
