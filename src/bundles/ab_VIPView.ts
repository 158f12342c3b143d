/*
 * Offers the VIP view as the one prefab of its bundle.
 */
import { defineBundle } from '@/engine';
import VIPView from '@/game/purchase/vip/VIPView.prefab';

export default defineBundle({ VIPView });
