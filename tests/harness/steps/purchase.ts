import { textOf } from '@tests/harness/sample';
import type { Hands } from '../Hands';
import { closeReward } from './items';

export async function openRechargeShop(game: Hands, tab?: string): Promise<void> {
  await game.tapNamed('BtnRecharge');
  await game.waitFor(textOf('pay_name_104301'));
  if (tab) await game.tapText(tab, { within: 'ActivityShopView' });
}

/** Taps the button with this caption, and puts the reward away. */
export async function take(game: Hands, caption: string, nth?: number): Promise<void> {
  await game.tapText(caption, { nth });
  await closeReward(game);
  // The same request within one second would be taken for a double tap.
  await game.advance({ seconds: 1 });
}
