/*
 * Groups the pill-eating view with the view that goes with its flower.
 */
import { defineBundle } from '@/engine';
import EatDrugView from '@/game/flowers/pills/EatDrugView.prefab';
import GetEatDrugFlowerView from '@/game/flowers/pills/GetEatDrugFlowerView.prefab';

export default defineBundle({ EatDrugView, GetEatDrugFlowerView });
