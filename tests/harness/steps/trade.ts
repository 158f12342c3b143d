/*
 * Walks from the main screen to the market, the own shop and an offer, waiting after each tap for
 * what it brings up.
 */
import type { Hands } from '../Hands';

export async function openMarket(game: Hands): Promise<void> {
  await game.tapNamed('BtnTrading');
  await game.waitForView('TradeView');
}

export async function openOwnShop(game: Hands): Promise<void> {
  await game.tapText('我的店铺');
  await game.waitFor('交易信息');
  await game.advance({ seconds: 0.3 });
}

/** Taps an item of the bag, which is drawn after the stalls. */
export async function offer(game: Hands, itemName: string): Promise<void> {
  await game.tapText(itemName, { within: 'TradeView' });
  await game.waitForView('TradeSellView');
}

/**
 * Shares its name with the step in shop.ts, which also waits for TipView first; mind which one is
 * imported.
 */
export async function confirm(game: Hands): Promise<void> {
  await game.tapText('确定', { within: 'TipView' });
  await game.advance({ seconds: 0.3 });
}
