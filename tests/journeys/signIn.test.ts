/*
 * Drives the monthly sign-in page inside a whole started game and judges it by the marks on the
 * first five days, the requests sent and the contents of the bag. The tests first skip into a
 * coming month, so that the day is known and nothing is signed yet. The badge sits in the menu, so
 * the page has to be closed before it can be read. Delayed and refused replies then bring about
 * midnight, a failed opening and a price that changes.
 */
import { WISH_TICKET } from '@content/draws/catalogue';
import { GEM } from '@content/items/catalogue';
import { DAYS_SIGNED } from '@content/signIn';
import { SECONDS_PER_DAY } from '@server/rules/calendar';
import { type Game, startGame } from '@tests/harness/Game';
import { SETTLED, settledPlayer } from '@tests/harness/players';
import { amountIn, priceOf, sample } from '@tests/harness/sample';
import { closeReward, tapBlank } from '@tests/harness/steps/items';
import { tapInMenu } from '@tests/harness/steps/mainui';
import { expect, test } from 'vitest';
import { Function_ID } from '@/core/unlock/Function_ID';
import { DailySignIn_RedPoint } from '@/game/activity/signIn/DailySignIn_RedPoint';
import { DailySignInView } from '@/game/activity/signIn/DailySignInView';

const within = 'DailySignInView';

/** To noon on that day of the next month, with the page left open. */
async function skipToNextMonth(game: Game, day: number): Promise<void> {
  const now = game.onServer((_, ctx) => ctx.now);
  const today = new Date(now * 1000);
  // The server's clock counts seconds, while Date counts milliseconds. A month past December rolls
  // over, so from December this leads to January of the next year.
  await game.skip({ seconds: new Date(today.getFullYear(), today.getMonth() + 1, day, 12).getTime() / 1000 - now });
}

async function openCalendar(game: Game): Promise<void> {
  await tapInMenu(game, '签到');
  // Waits for the count of days, such as "2天", so that no marks are read before the page shows its
  // count.
  await game.waitFor(/^\d+天$/);
}

/**
 * Opens the menu, reads the badge and closes the menu again, so the menu button must be within
 * reach when this is called.
 */
async function isBadgeLit(game: Game): Promise<boolean> {
  await game.tapNamed('BtnMenu');
  await game.waitForView('MainMenuView');
  const isLit = game.find(DailySignIn_RedPoint).RedPointNode.active;
  await tapBlank(game);
  return isLit;
}

/** The first five days: "v" signed, "!" today, "+" to make up and "." to come. */
function firstDays(game: Game): string {
  const cells = game.find(DailySignInView).parts.list.cells.slice(0, 5);
  // The first active node decides: draw gives 0, signIn 1 and makeUpNode 2. With none active the
  // index is -1, for which 'v!+' has no character, hence the dot.
  const marks = cells.map(({ parts: { draw, signIn, makeUpNode } }) =>
    [draw, signIn, makeUpNode].findIndex(({ active }) => active),
  );
  return marks.map((mark) => 'v!+'[mark] ?? '.').join('');
}

const tapDay = (game: Game, day: number) => game.tapNamed('signInDay', { within, nth: day - 1 });
const SIGN_IN = Function_ID.DailySignIn_1017;
const tapFirstBox = (game: Game) => game.tapNamed('milestoneBox', { within, nth: 0 });

test('signs today, pays for missed days and opens a box; a reload keeps it all, and a new month none', async () => {
  const game = await startGame({ player: settledPlayer });
  await skipToNextMonth(game, 3);
  expect(await isBadgeLit(game)).toBe(true);
  await openCalendar(game);
  expect(firstDays(game)).toBe('++!..');

  // Day 4 is still to come, so its tap brings up a tip, while day 3 is today and gets signed at
  // once.
  await tapDay(game, 4);
  await game.waitForView('PropTipView');
  await tapBlank(game);
  await tapDay(game, 3);
  await closeReward(game);
  await tapDay(game, 1);
  await game.tapText('取消');
  expect(game.requests('attendance.dailyCompensate')).toEqual([]);
  await tapDay(game, 1);
  await game.tapText('确定');
  await closeReward(game);
  expect([firstDays(game), game.bagCount(GEM)]).toEqual(['v+v..', SETTLED.diamonds - priceOf(SIGN_IN)]);

  await tapFirstBox(game);
  await closeReward(game);
  const box = sample.rows('progress_reward').find(({ function_id }) => function_id === SIGN_IN);
  expect(game.bagCount(WISH_TICKET)).toBe(amountIn(box?.target_reward ?? '', WISH_TICKET));
  await tapBlank(game);
  // Day 2 could still be made up here, yet a missed day alone does not light the badge.
  expect(await isBadgeLit(game)).toBe(false);

  await game.reload();
  expect(await isBadgeLit(game)).toBe(false);
  await openCalendar(game);
  expect([firstDays(game), await game.sees('2天')]).toEqual(['v+v..', true]);
  await tapFirstBox(game);
  expect(game.find(DailySignInView).parts.rewardTip.node.active).toBe(true);
  await tapBlank(game);
  await tapDay(game, 2);
  await game.tapText('确定');
  await closeReward(game);
  // The second make-up costs the second price, so the number of make-ups has outlived the reload.
  expect(game.bagCount(GEM)).toBe(SETTLED.diamonds - priceOf(SIGN_IN) - priceOf(SIGN_IN, 2));
  await tapBlank(game);

  await skipToNextMonth(game, 1);
  expect(await isBadgeLit(game)).toBe(true);
  await openCalendar(game);
  expect([firstDays(game), await game.sees('0天'), game.bagCount(DAYS_SIGNED)]).toEqual(['!....', true, 0]);
  expect(game.requests('game.progress')).toHaveLength(1);
});

test('left open, it moves on at midnight, also into a new month', async () => {
  const game = await startGame({ player: settledPlayer });
  await skipToNextMonth(game, 2);
  await openCalendar(game);
  await tapDay(game, 2);
  await closeReward(game);
  await game.skip({ seconds: SECONDS_PER_DAY });
  await game.until('the next day', () => firstDays(game) === '+v!..');
  await skipToNextMonth(game, 1);
  await game.waitFor('0天');
  expect(firstDays(game)).toBe('!....');
});

test('opened just before midnight, it shows the new month though the answer is of the old one', async () => {
  const game = await startGame({ player: settledPlayer });
  await skipToNextMonth(game, 1);
  await openCalendar(game);
  await tapDay(game, 1);
  await closeReward(game);
  await tapBlank(game);
  const noon = new Date(game.world.clock.now());
  const midnight = new Date(noon.getFullYear(), noon.getMonth() + 1, 1).getTime();
  // Leaves four seconds to midnight. The reply takes 4.5 seconds and so lands half a second into
  // the new month, within the six seconds that pass below. Day 1 of the old month is signed, so
  // its answer taken as it stands would show "v" first.
  await game.skip({ seconds: (midnight - noon.getTime()) / 1000 - 4 });
  game.server.faults.delayReply('attendance.dailyInfo', 4500);
  await game.open('DailySignInView');
  await game.advance({ seconds: 6 });
  expect(firstDays(game)).toBe('!....');
});

test('closes after its request was refused, and sends no make-up that the player cannot pay', async () => {
  const game = await startGame({ player: [settledPlayer, (_, { items }) => items.set(GEM, 9)] });
  game.allowErrors(/attendance\.dailyInfo/);
  await skipToNextMonth(game, 2);
  game.server.faults.fail('attendance.dailyInfo');
  await tapInMenu(game, '签到');
  await game.waitForView(within);
  await tapBlank(game);
  expect(game.openViews()).toEqual([]);

  await openCalendar(game);
  await tapDay(game, 1);
  await game.tapText('确定');
  await game.waitForView('PropTipView');
  expect(game.requests('attendance.dailyCompensate')).toEqual([]);
});

test.each([
  ['meanwhile', true],
  ['by its turn', false],
])('asks again when another make-up has raised the price %s', async (_when, isAnsweredFirst) => {
  const game = await startGame({ player: settledPlayer });
  await skipToNextMonth(game, 3);
  await openCalendar(game);
  game.server.faults.delayReply('attendance.dailyCompensate', 1500);
  await tapDay(game, 1);
  await game.tapText('确定');
  await tapDay(game, 2);
  // The first make-up is still unanswered, so this prompt names the first price again.
  await game.waitFor({ text: String(priceOf(SIGN_IN)), within: 'TipView' });
  // Either the first reward is closed before the old price is confirmed, or the confirmation comes
  // while that request is under way. Both must lead to a new prompt with the second price, and day
  // 2 is not sent before that is accepted.
  if (isAnsweredFirst) await closeReward(game);
  await game.tapText('确定');
  await game.waitFor({ text: String(priceOf(SIGN_IN, 2)), within: 'TipView' });
  expect(game.requests('attendance.dailyCompensate')).toEqual([[1]]);
  await game.tapText('确定');
  await game.advance({ seconds: 1 });
  expect([firstDays(game), game.bagCount(GEM)]).toEqual([
    'vv!..',
    SETTLED.diamonds - priceOf(SIGN_IN) - priceOf(SIGN_IN, 2),
  ]);
});
