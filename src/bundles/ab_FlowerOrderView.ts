/*
 * Contains the flower order view of the shop's board, nothing else.
 */
import { defineBundle } from '@/engine';
import FlowerOrderView from '@/game/shop/board/FlowerOrderView.prefab';

export default defineBundle({ FlowerOrderView });
