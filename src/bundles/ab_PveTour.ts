/*
 * Collects the PvE tour views: the tour itself, its chapters, the failure view, and the cart with
 * its level rewards, all under their import names.
 */
import { defineBundle } from '@/engine';
import PveHuacheLevelRewardView from '@/game/pve/cart/PveHuacheLevelRewardView.prefab';
import PveHuacheView from '@/game/pve/cart/PveHuacheView.prefab';
import PveChapterView from '@/game/pve/chapter/PveChapterView.prefab';
import PveFailView from '@/game/pve/fail/PveFailView.prefab';
import PveTourView from '@/game/pve/tour/PveTourView.prefab';

export default defineBundle({ PveTourView, PveChapterView, PveHuacheView, PveFailView, PveHuacheLevelRewardView });
