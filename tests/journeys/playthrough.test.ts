/*
 * Plays one new account from its first minute through the main chain, and then across four changes
 * of day, week and month. A single game and a single shopkeeper serve throughout, so each stretch
 * builds on the one before it. Client and server are checked for agreement after each step,
 * restart and passage of time, while clashes are collected from the start and judged at the end.
 */
import { MAIN_STEPS } from '@content/mainui/mainChain';
import { dayStart, monthNumber, SECONDS_PER_DAY, weekNumber } from '@server/rules/calendar';
import { type Game, startGame } from '@tests/harness/Game';
import { assertAgreement } from '@tests/harness/shopkeeper/agreement';
import { doDailyRound } from '@tests/harness/shopkeeper/dailyRound';
import { enter, tryEveryEntrance } from '@tests/harness/shopkeeper/entrances';
import { watchForClashes } from '@tests/harness/shopkeeper/interruptions';
import { playMainStep } from '@tests/harness/shopkeeper/playChain';
import { type Pace, Shopkeeper } from '@tests/harness/shopkeeper/Shopkeeper';
import { playNewcomerScript } from '@tests/harness/steps/guide';
import { expect, test } from 'vitest';
import type { ApiName } from '@/net/ApiMap';

/** Somebody who reads every line and never hesitates. */
const ATTENTIVE: Pace = { thinking: 1, reading: 3 };
const MINUTE = 60;
/** The pop-ups of a start come with the first tick. */
const GREETING_SECONDS = 2;
/** The daily and weekly events pause for some minutes after midnight. */
const EVENTS_RESUME_SECONDS = 60 * MINUTE;

/** Each new day allows these again. */
const DAILY_DEEDS: readonly ApiName[] = [
  'attendance.dailyAttendance',
  'shop.privilegeCardReward',
  'cruise.getAfkReward',
  'friend.visitorLike',
  'tradeItem.getReward',
  'guild.donate',
  'guild.receive',
  'teamUp.rotateTurntable',
];
/** The ranking's prize comes by mail, and the teams are formed afresh. */
const WEEKLY_DEEDS: readonly ApiName[] = [...DAILY_DEEDS, 'mail.openAllMail', 'TeamUp.applyHandle'];

/**
 * Gives the same number for all times within one period, as `dayStart`, `weekNumber` and
 * `monthNumber` do.
 */
type Period = (time: number) => number;

/** The first midnight that changes `period`. */
function secondsToEndOf(period: Period, now: number): number {
  // Starts from the midnight already past, which lies in the current day, so a daily period takes
  // one turn of the loop and a month as many as it has days left.
  let midnight = dayStart(now);
  // Half a day more, since a day on which the clocks change is longer or shorter.
  while (period(midnight) === period(now)) midnight = dayStart(midnight + 1.5 * SECONDS_PER_DAY);
  return midnight - now;
}

/** The player sits through the midnight with the order board open. */
async function stayUp(game: Game, me: Shopkeeper, period: Period): Promise<void> {
  // Stops 30 seconds short, so that midnight falls in the idle time below while the board is open.
  await game.skip({ seconds: secondsToEndOf(period, me.now) - MINUTE / 2 });
  await enter(me, 'FlowerOrderView');
  await game.idle(MINUTE / 2);
  await assertAgreement(game);
  await game.skip({ seconds: EVENTS_RESUME_SECONDS });
}

async function stayAway(game: Game, me: Shopkeeper, period: Period): Promise<void> {
  // Stays outside the game while the time passes, so the new period is met on entering.
  await game.reload({ enter: false });
  await game.skip({ seconds: secondsToEndOf(period, me.now) + EVENTS_RESUME_SECONDS });
  await game.enterGame();
  await game.idle(GREETING_SECONDS);
  await assertAgreement(game);
}

async function restart(game: Game): Promise<void> {
  await game.reload();
  await game.idle(GREETING_SECONDS);
  await assertAgreement(game);
}

test('a new account plays the whole main chain by touches alone, at a pleasant pace, and goes on for two months', {
  timeout: 600_000,
}, async ({ annotate }) => {
  const game = await startGame({ greeted: true });
  game.server.neighbours.mood = 'lively';
  const me = new Shopkeeper(game, ATTENTIVE);
  // Has to watch from before the first touch, as it is read only after the last.
  const clashes = watchForClashes(game);
  const began = me.now;
  const minutesToShopLevel = new Map<number, number>();
  await me.read(playNewcomerScript);

  for (const { id, chapter, goal } of MAIN_STEPS) {
    const { seconds, idleSeconds } = await playMainStep(me);
    expect.soft(seconds, `the length of ${goal.text}`).toBeLessThan(10 * MINUTE);
    expect.soft(idleSeconds, `the longest wait in ${goal.text}`).toBeLessThan(MINUTE);
    const { shopLevel } = await me.look();
    // Only the first arrival at a level counts. A map keeps the order of insertion, which the
    // reading of the second and third entries relies on.
    if (!minutesToShopLevel.has(shopLevel)) minutesToShopLevel.set(shopLevel, (me.now - began) / MINUTE);

    await assertAgreement(game);
    // Past the end of the list the lookup gives undefined, which counts as a change of chapter
    // too.
    if (MAIN_STEPS[id]?.chapter !== chapter) await restart(game);
  }

  expect(await me.look()).toMatchObject({ isChainFinished: true, shopLevel: 4 });
  const [, second = 0, third = 0] = minutesToShopLevel.values();
  expect(second).toBeGreaterThan(12);
  expect(second).toBeLessThan(18);
  expect(third).toBeLessThan(40);

  await tryEveryEntrance(me);
  await doDailyRound(me);
  for (const [passTime, period, deeds] of [
    [stayUp, dayStart, DAILY_DEEDS],
    [stayUp, weekNumber, WEEKLY_DEEDS],
    [stayUp, monthNumber, WEEKLY_DEEDS],
    [stayAway, monthNumber, WEEKLY_DEEDS],
  ] as const) {
    await passTime(game, me, period);
    // Emptied after the time has passed, so that only requests made during the round itself count
    // as deeds done.
    game.server.requests.length = 0;
    await doDailyRound(me);
    const undone = deeds.filter((api) => game.requests(api).length === 0);
    expect.soft(undone, `after ${passTime.name} to a new ${period.name}`).toEqual([]);
  }
  expect([...clashes]).toEqual([]);
  await annotate(`Shop level 2 after ${second.toFixed(1)} minutes, level 3 after ${third.toFixed(1)}`);
});
