/*
 * Holds the exchange shop and its tip view together in one bundle.
 */
import { defineBundle } from '@/engine';
import ExchangeShopTipView from '@/game/purchase/exchange/ExchangeShopTipView.prefab';
import ExchangeShopView from '@/game/purchase/exchange/ExchangeShopView.prefab';

export default defineBundle({ ExchangeShopTipView, ExchangeShopView });
