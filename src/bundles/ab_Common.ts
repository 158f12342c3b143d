/*
 * Bundles prefabs from several areas: reward and item tips, the floating label, and the holders
 * for map, roles and common parts.
 */
import { defineBundle } from '@/engine';
import RoleOriHolder from '@/game/characters/roles/RoleOriHolder.prefab';
import GetRewardView from '@/game/items/reward/GetRewardView.prefab';
import PropTipView from '@/game/items/tip/PropTipView.prefab';
import PropUseCommonTipView from '@/game/items/use/PropUseCommonTipView.prefab';
import PropUseSelItemTipView from '@/game/items/use/PropUseSelItemTipView.prefab';
import MapOriHolder from '@/game/map/MapOriHolder.prefab';
import FloatLabel from '@/ui/tips/FloatLabel.prefab';
import CommonOriHolder from '@/widgets/CommonOriHolder.prefab';

/**
 * Keys with a slash are part of the lookup name and need quotes. PropTipView and PropTipView_1 are
 * two names for one prefab, so a change to it shows under both.
 */
export default defineBundle({
  'OriHolder/MapOriHolder': MapOriHolder,

  GetRewardView,
  PropTipView,
  PropTipView_1: PropTipView,
  PropUseCommonTipView,
  PropUseSelItemTipView,
  'OriHolder/CommonOriHolder': CommonOriHolder,
  'OriHolder/RoleOriHolder': RoleOriHolder,
  'propTipObj/FloatLabel': FloatLabel,
});
