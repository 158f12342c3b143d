/*
 * Builds the row of favourite slots. Each slot is a card with an empty mark, a ground and a flower
 * figure, and the row's component receives the slots in display order.
 */
import { flowerAnim } from '@/game/flowers/pictures/FlowerAnim.prefab';
import { at, box, picture, pictureSlot, row, space, surface, tappable } from '@/widgets/kit';
import { FAVOURITE_SLOTS } from '../ProfileType';
import { UserInfo_FavouriteFlowerItem } from './UserInfo_FavouriteFlowerItem';
import { UserInfo_FavouriteFlowers } from './UserInfo_FavouriteFlowers';

const FAINT = 110;
const FIGURE_SCALE = 0.28;

function slot(): UserInfo_FavouriteFlowerItem {
  // Faint, as it only marks the place of a flower still to be chosen.
  const empty = picture('icon/seedling', 64).node.set({ opacity: FAINT });
  const itemSprite = at(pictureSlot(124, 70), 0, -42);
  const figure = at(flowerAnim(FIGURE_SCALE), 0, -46);
  const card = box(surface.card, { name: 'favouriteSlot', width: 140, height: 164 }, empty, itemSprite, figure);
  // The whole card is the button, not just the picture on it.
  return card.addComponent(UserInfo_FavouriteFlowerItem, { empty, itemSprite, figure, sBtn: tappable(card) });
}

export function favouriteFlowers(): UserInfo_FavouriteFlowers {
  // Position in this array decides the slot number: the first item is slot 1.
  const flowerItems = Array.from({ length: FAVOURITE_SLOTS }, slot);
  return row({ gap: space.s }, ...flowerItems).addComponent(UserInfo_FavouriteFlowers, { flowerItems });
}
