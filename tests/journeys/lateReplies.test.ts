/*
 * Plays the main chain step by step, then every entrance and a daily round, while matching server
 * replies are held back, and checks agreement after each step and at the end.
 */
import { MAIN_STEPS } from '@content/mainui/mainChain';
import { startGame } from '@tests/harness/Game';
import { assertAgreement } from '@tests/harness/shopkeeper/agreement';
import { doDailyRound } from '@tests/harness/shopkeeper/dailyRound';
import { tryEveryEntrance } from '@tests/harness/shopkeeper/entrances';
import { playMainStep } from '@tests/harness/shopkeeper/playChain';
import { Shopkeeper } from '@tests/harness/shopkeeper/Shopkeeper';
import { playNewcomerScript } from '@tests/harness/steps/guide';
import { test } from 'vitest';

/**
 * Matches a name whose first character is no slash: 'game.init' is delayed, '/game.init' is not.
 */
const EVERY_CALL = /^[^/]/;
const LATE_MS = 150;

test('the whole game can be played while every reply is behind its pushes', { timeout: 600_000 }, async () => {
  const game = await startGame({ greeted: true });
  game.server.neighbours.mood = 'lively';
  // Set after the start, which therefore runs without the delay.
  game.server.faults.delayReply(EVERY_CALL, LATE_MS, Infinity);
  const me = new Shopkeeper(game, { thinking: 1, reading: 3 });
  await me.read(playNewcomerScript);
  for (const _ of MAIN_STEPS) {
    await playMainStep(me);
    await assertAgreement(game);
  }
  await tryEveryEntrance(me);
  await doDailyRound(me);
  await assertAgreement(game);
});
