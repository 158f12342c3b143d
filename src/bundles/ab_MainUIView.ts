/*
 * Bundles the main menu with the farming bar, the farm operation view and the month card purchase
 * view, each under its import name.
 */
import { defineBundle } from '@/engine';
import MainUIFarmingView from '@/game/farm/bar/MainUIFarmingView.prefab';
import MainUIFarmOperationView from '@/game/farm/operation/MainUIFarmOperationView.prefab';
import MainMenuView from '@/game/mainui/menu/MainMenuView.prefab';
import BuyMonthCardView from '@/game/purchase/cards/BuyMonthCardView.prefab';

export default defineBundle({ BuyMonthCardView, MainUIFarmOperationView, MainUIFarmingView, MainMenuView });
