import { MAIN_STEPS } from '@content/mainui/mainChain';
import { startGame } from '@tests/harness/Game';
import { assertAgreement } from '@tests/harness/shopkeeper/agreement';
import { playMainStep } from '@tests/harness/shopkeeper/playChain';
import { type Pace, Shopkeeper } from '@tests/harness/shopkeeper/Shopkeeper';
import { playNewcomerScript } from '@tests/harness/steps/guide';
import { expect, test } from 'vitest';

/** Somebody who reads every line and never hesitates. */
const ATTENTIVE: Pace = { thinking: 1, reading: 3 };
const MINUTE = 60;
/** The pop-ups of a start come with the first tick. */
const GREETING_SECONDS = 2;

test('a new account plays the whole main chain by touches alone, at a pleasant pace', { timeout: 600_000 }, async ({
  annotate,
}) => {
  const game = await startGame({ greeted: true });
  game.server.neighbours.mood = 'lively';
  const me = new Shopkeeper(game, ATTENTIVE);
  const began = me.now;
  const minutesToShopLevel = new Map<number, number>();
  await me.read(playNewcomerScript);

  for (const { id, chapter, goal } of MAIN_STEPS) {
    const { seconds, idleSeconds } = await playMainStep(me);
    expect.soft(seconds, `the length of ${goal.text}`).toBeLessThan(10 * MINUTE);
    expect.soft(idleSeconds, `the longest wait in ${goal.text}`).toBeLessThan(MINUTE);
    const { shopLevel } = await me.look();
    if (!minutesToShopLevel.has(shopLevel)) minutesToShopLevel.set(shopLevel, (me.now - began) / MINUTE);

    await assertAgreement(game);
    if (MAIN_STEPS[id]?.chapter === chapter) continue;
    await game.reload();
    await game.idle(GREETING_SECONDS);
    await assertAgreement(game);
  }

  expect(await me.look()).toMatchObject({ isChainFinished: true, shopLevel: 4 });
  const [, second = 0, third = 0] = minutesToShopLevel.values();
  await annotate(`Shop level 2 after ${second.toFixed(1)} minutes, level 3 after ${third.toFixed(1)}`);
  expect(second).toBeGreaterThan(12);
  expect(second).toBeLessThan(18);
  expect(third).toBeLessThan(40);
});
