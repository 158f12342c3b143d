/*
 * Takes a fresh account through the newcomer script and then the main steps in order, with
 * assertAgreement after each, and ends with a page reload to see that the progress is kept.
 */
import { MAIN_STEPS } from '@content/mainui/mainChain';
import { startBrowserGame } from '@tests/harness/BrowserGame';
import { assertAgreement } from '@tests/harness/shopkeeper/agreement';
import { playMainStep } from '@tests/harness/shopkeeper/playChain';
import { type Pace, Shopkeeper } from '@tests/harness/shopkeeper/Shopkeeper';
import { playNewcomerScript } from '@tests/harness/steps/guide';
import { TaskType } from '@/game/mainui/task/TaskType';
import { expect, test } from './fixtures';

/** Just long enough for a push to follow its reply. */
const HASTY: Pace = { thinking: 0.1, reading: 0.05 };
/**
 * The added 1 keeps the Sell step itself, as slice leaves out its end: found at index 4, it gives
 * steps 0 to 4.
 */
const UP_TO_FIRST_SALE = MAIN_STEPS.slice(0, 1 + MAIN_STEPS.findIndex(({ goal }) => goal.type === TaskType.Sell));

test('a new account plays from the start button to its first sale', async ({ site, page }) => {
  test.setTimeout(600_000);
  const game = await startBrowserGame(site, page);
  const me = new Shopkeeper(game, HASTY);
  await test.step('the newcomer script', () => me.read(playNewcomerScript));
  for (const { goal } of UP_TO_FIRST_SALE) {
    await test.step(goal.text, () => playMainStep(me));
    await assertAgreement(game);
  }

  await game.reload();
  await assertAgreement(game);
  // Steps count from one, so after 5 finished ones the sixth must be current.
  expect((await me.look()).step).toBe(UP_TO_FIRST_SALE.length + 1);
});
