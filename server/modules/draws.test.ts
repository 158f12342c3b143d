/*
 * Checks the draw pools and the features around them: the free-draw task, the winners of the
 * flower event and the monthly sign-in. Each test starts its own server with one player, prepares
 * the state through `ann.edit`, and then acts through the routes as a client would. `attempt`
 * yields `ok` or the code of the refusal, so a row of attempts can be compared with a row of
 * codes, while `count` shows what really left or entered the bag.
 */
import { BOUQUET_VOUCHER, MOON_PETAL, MOON_TICKET, WISH_TICKET } from '@content/draws/catalogue';
import { FLOWERS, flower } from '@content/flowers/catalogue';
import { priceOf } from '@tests/harness/sample';
import { expect, it } from 'vitest';
import { Function_ID } from '@/core/unlock/Function_ID';
import { LIMITED_POOL, STANDARD_POOL } from '@/game/activity/draws/drawsApi';
import { Currency } from '../kit';
import { dayOfMonth, SECONDS_PER_DAY } from '../rules/calendar';
import { unlockFlower } from '../rules/flowers';
import { TestServer } from '../testing/TestServer';

/**
 * Serves two tests: its card is the guaranteed reward of the limited pool, and it is the flower
 * whose cultivation the event rewards.
 */
const PRIZE = flower('nightCereus');

async function start({ isOpen = true } = {}) {
  const server = await TestServer.start();
  const ann = await server.login('ann');
  ann.edit(({ mainTask }, { items, tables }) => {
    // Standing at the last main task is what unlocks the features; without it the calls end in
    // `Locked`.
    if (isOpen) mainTask.id = tables.rows('taskmain').at(-1)?.id ?? 0;
    // Exactly enough for the 40 rounds of ten draws below.
    items.give(MOON_TICKET, 400);
    items.set(Currency.diamonds, 100);
  });
  return { server, ann, count: (itemId: number) => ann.edit((_, { items }) => items.count(itemId)) };
}

it('keeps draws, their tasks and the sign-in shut until they are unlocked', async () => {
  const { ann } = await start({ isOpen: false });
  expect([
    await ann.attempt('draw.draw', LIMITED_POOL, 1),
    await ann.attempt('sundry.crazySend', 1_050_001),
    await ann.attempt('attendance.dailyAttendance'),
  ]).toEqual(['Locked', 'Locked', 'Locked']);
});

it('refuses a draw of a wrong size, pool or price, and takes nothing', async () => {
  const { ann, count } = await start();
  // The huge size has to be turned down before a list of that length is built.
  for (const size of [0, -10, 5, 2 ** 40])
    expect(await ann.attempt('draw.draw', LIMITED_POOL, size)).toBe('BadArguments');
  expect(await ann.attempt('draw.draw', 1999, 1)).toBe('NotFound');
  // This pool takes another ticket than the one handed out, so the 400 are of no help.
  expect(await ann.attempt('draw.draw', STANDARD_POOL, 1)).toBe('NotEnoughItems');
  expect([count(MOON_TICKET), count(MOON_PETAL)]).toEqual([400, 0]);
});

it('never lets 40 draws pass without the prize, also across periods, and pays spare cards in petals', async () => {
  const { server, ann, count } = await start();
  const won: number[] = [];
  for (let round = 0; round < 40; round++) {
    // A day between rounds carries the count across the pool's periods.
    server.advance(SECONDS_PER_DAY);
    const { getReward, times, deltaItems } = await ann.call('draw.draw', LIMITED_POOL, 10);
    // `parseInt` stops at the first character that is no digit, which leaves the item id at the
    // head of the text.
    won.push(...getReward.map((text) => Number.parseInt(text, 10)));
    expect(deltaItems).toContain(`${MOON_TICKET}#-10`);
    // The draws after the latest prize: with 20 won and the prize last at index 12, that is 7.
    // Before the first prize `lastIndexOf` gives -1, and the result is the number of all draws.
    expect(times).toBe(won.length - 1 - won.lastIndexOf(PRIZE.cardId));
    expect(times).toBeLessThan(40);
  }
  const cards = won.flatMap((itemId) => FLOWERS.find(({ cardId }) => cardId === itemId) ?? []);
  // `indexOf` finds the first copy, so every later one is a spare: of A, B, A the last is.
  const spare = cards.filter((card, index) => cards.indexOf(card) < index);
  // The guarantee alone brings the prize at least 10 times in 400 draws, yet the bag holds one
  // card.
  expect([won.length, count(PRIZE.cardId)]).toEqual([400, 1]);
  // One petal for each draw, and 5 times the grade for each spare, so 15 for one of grade 3.
  expect(count(MOON_PETAL)).toBe(400 + spare.reduce((sum, { grade }) => sum + 5 * grade, 0));
});

it('pays a free-draw task once it is reached, once, and keeps it apart from the daily tasks', async () => {
  const { ann, count } = await start();
  const [first] = (await ann.call('game.initOther')).crazySendInit;
  const { dailyTask = [] } = await ann.call('task.dailyTaskInfo');
  const claim = (portId = first?.taskPortId ?? 0) => ann.attempt('sundry.crazySend', portId);
  expect(dailyTask.map(({ id }) => id)).not.toContain(first?.taskPortId);

  // One flower short of the goal; the tulip below completes it.
  ann.edit((_, ctx) => (['rose', 'daisy', 'lily'] as const).map((key) => unlockFlower(ctx, flower(key).id)));
  expect([await claim(), await claim(dailyTask[0]?.id)]).toEqual(['NotFinished', 'NotFound']);
  ann.edit((_, ctx) => unlockFlower(ctx, flower('tulip').id));
  expect([await claim(), await claim(), count(WISH_TICKET)]).toEqual(['ok', 'AlreadyClaimed', 3]);
});

it('lists whoever cultivates the flower of the event first, mails them the voucher, and forgets a lost account', async () => {
  const { ann } = await start();
  const { name, mails } = ann.edit(({ profile, mailbox }, ctx) => {
    // Puts an id without an account on the list, whose place must not show up in the reply.
    ctx.records('winners').put(Function_ID.WinRealFlower_1051, { userIds: [ctx.userId + 99] });
    // The rose is there to show that another flower earns neither a place nor a mail.
    for (const { id } of [flower('rose'), PRIZE]) ctx.announce('cultivated', { flowerId: id });
    return {
      name: profile.name,
      mails: mailbox.mails.filter(({ reward }) => reward === `${BOUQUET_VOUCHER}#1`).length,
    };
  });
  const { userList } = await ann.call('sundry.getNewFlowerUserIds');
  // A last index of 0 proves two things at once: the name comes first, and it is not listed again.
  expect([userList.lastIndexOf(name), mails]).toEqual([0, 1]);
});

it('signs each past day once, at prices that rise through the month and start again with the next', async () => {
  const { server, ann, count } = await start();
  const goToDay = (day: number) => {
    // Moves on at least one day before it compares, so `goToDay(2)` on the 3rd leads into the next
    // month.
    do server.advance(SECONDS_PER_DAY);
    while (ann.edit((_, { now }) => dayOfMonth(now)) !== day);
  };
  const [first, second] = [priceOf(Function_ID.DailySignIn_1017), priceOf(Function_ID.DailySignIn_1017, 2)];
  const gems = count(Currency.diamonds);
  const makeUp = (day: number) => ann.attempt('attendance.dailyCompensate', day);
  const sign = () => ann.attempt('attendance.dailyAttendance');
  goToDay(2);
  // Day 0 fails as an argument; the 2nd is today and the 31st lies ahead, so neither was missed.
  expect([await makeUp(0), await makeUp(2), await makeUp(31)]).toEqual([
    'BadArguments',
    'NotAMissedDay',
    'NotAMissedDay',
  ]);
  expect([await makeUp(1), await makeUp(1), count(Currency.diamonds)]).toEqual(['ok', 'AlreadySigned', gems - first]);
  goToDay(3);
  // Signing today is free, so only the second make-up price has gone since the last check.
  expect([await sign(), await sign(), await makeUp(2), count(Currency.diamonds)]).toEqual([
    'ok',
    'AlreadySigned',
    'ok',
    gems - first - second,
  ]);
  expect(await ann.attempt('game.progress', 1_017_001, 0)).toBe('ok');

  goToDay(2);
  expect(await ann.call('attendance.dailyInfo')).toMatchObject({ info: [], hasReward: [] });
  // The call that passed with three signed days fails now that the new month has none.
  expect(await ann.attempt('game.progress', 1_017_001, 0)).toBe('NotFinished');
  const later = count(Currency.diamonds);
  expect([await makeUp(1), count(Currency.diamonds)]).toEqual(['ok', later - first]);
});
