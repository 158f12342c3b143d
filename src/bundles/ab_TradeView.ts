/*
 * Bundles the trade views: the market, the selling view and the log of past trades.
 */
import { defineBundle } from '@/engine';
import TradeLogView from '@/game/social/trade/log/TradeLogView.prefab';
import TradeView from '@/game/social/trade/market/TradeView.prefab';
import TradeSellView from '@/game/social/trade/sell/TradeSellView.prefab';

export default defineBundle({ TradeView, TradeSellView, TradeLogView });
