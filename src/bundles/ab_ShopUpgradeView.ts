/*
 * Groups the three shop upgrade views in one bundle: the upgrade itself, the info on its tasks and
 * the success message.
 */
import { defineBundle } from '@/engine';
import ShopUpgradeSucceedView from '@/game/shop/upgrade/ShopUpgradeSucceedView.prefab';
import ShopUpgradeTaskInfoView from '@/game/shop/upgrade/ShopUpgradeTaskInfoView.prefab';
import ShopUpgradeView from '@/game/shop/upgrade/ShopUpgradeView.prefab';

export default defineBundle({ ShopUpgradeSucceedView, ShopUpgradeTaskInfoView, ShopUpgradeView });
