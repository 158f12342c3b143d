/*
 * Pairs the flower table view with the view for finished work.
 */
import { defineBundle } from '@/engine';
import FlowerTableMakeDoneView from '@/game/shop/done/FlowerTableMakeDoneView.prefab';
import FlowerTableView from '@/game/shop/table/FlowerTableView.prefab';

export default defineBundle({ FlowerTableMakeDoneView, FlowerTableView });
