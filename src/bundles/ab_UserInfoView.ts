/*
 * Bundles the player's info card with the views that change its parts: name, signature, favourite
 * flower and decorations. The rookie name change and the farm's water info are in the same bundle,
 * although they come from the tutorial and farm folders.
 */
import { defineBundle } from '@/engine';
import WaterInfoView from '@/game/farm/water/WaterInfoView.prefab';
import RookieUserNameChangeView from '@/game/guide/tutorial/rookie/RookieUserNameChangeView.prefab';
import UserInfoView from '@/game/player/card/UserInfoView.prefab';
import UserInfo_EquipThrinkView from '@/game/player/decorations/UserInfo_EquipThrinkView.prefab';
import UserFavouriteFlowerChangeView from '@/game/player/favourites/UserFavouriteFlowerChangeView.prefab';
import UserNameChangeView from '@/game/player/rename/UserNameChangeView.prefab';
import UserSignChangeView from '@/game/player/signature/UserSignChangeView.prefab';

export default defineBundle({
  WaterInfoView,
  RookieUserNameChangeView,
  UserInfoView,
  UserInfo_EquipThrinkView,
  UserFavouriteFlowerChangeView,
  UserNameChangeView,
  UserSignChangeView,
});
