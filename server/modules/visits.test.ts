/*
 * Runs home visits and outfit saving against a test server, with players acting through named
 * routes. `call` expects success, while `attempt` yields the refusal's name. The steps of the
 * first test build on each other and must keep their order.
 */
import { CLOTHES } from '@content/characters/wardrobe';
import { expect, test } from 'vitest';
import { VisitDeed } from '@/game/characters/charactersApi';
import { SECONDS_PER_DAY } from '../rules/calendar';
import { TestServer } from '../testing/TestServer';

test('likes and steps count once a day, and the host reads of them', async () => {
  const server = await TestServer.start();
  const [ann, bob] = [await server.login('ann'), await server.login('bob')];
  expect(await ann.attempt('game.visit', ann.userId)).toBe('NotAllowed');
  for (const deed of ['friend.visitorLike', 'friend.visitorStep'])
    expect(await ann.attempt(deed, bob.userId)).toBe('NotInHome');
  expect(await ann.attempt('plant.stealFlower', bob.userId, 1)).toBe('NotInHome');
  await ann.call('game.visit', bob.userId);
  await ann.call('friend.visitorLike', bob.userId);
  expect(await ann.attempt('friend.visitorLike', bob.userId)).toBe('LimitReached');
  // A step refused for want of the item is not counted: the same step passes below once she has
  // it.
  expect(await ann.attempt('friend.visitorStep', bob.userId)).toBe('NotEnoughItems');
  // Two items, so that one is left over and the next refusal can only come from the daily limit.
  ann.edit((_, ctx) => ctx.items.give(ctx.tables.row('globalconfig', 'caiyicai_prop').neirong1, 2));
  await ann.call('friend.visitorStep', bob.userId);
  expect(await ann.attempt('friend.visitorStep', bob.userId)).toBe('LimitReached');
  expect((await ann.call('game.visit', bob.userId)).stepAndLike).toEqual({ zan: [bob.userId], cai: [bob.userId] });

  // Eight days always reach another week as well as another day. Bob has three visits by the last
  // check, but only the one after this jump falls in the current week.
  server.advance(8 * SECONDS_PER_DAY);
  expect((await ann.call('game.visit', bob.userId)).stepAndLike).toEqual({ zan: [], cai: [] });
  expect(await bob.call('friend.visitorRecordList')).toMatchObject({
    totalTimes: 3,
    weeekTimes: 1,
    visitorRecordList: [
      [
        { uid: ann.userId, b: VisitDeed.Step },
        { uid: ann.userId, b: VisitDeed.Like },
      ],
    ],
  });
});

test.each([
  ['a cloth that is not owned', [CLOTHES.starDress], 'NotEnoughItems'],
  ['two of one type', [CLOTHES.bob, CLOTHES.tousled], 'BadArguments'],
  ['a suit over a top', [CLOTHES.apron, CLOTHES.floralDress], 'BadArguments'],
])('%s cannot be worn', async (_, clothes, refusal) => {
  // A new server for each case, so that none sees what another saved.
  const ann = await (await TestServer.start()).login('ann');
  expect(
    await ann.attempt(
      'clothing.saveClothing',
      clothes.map(({ id }) => id),
    ),
  ).toBe(refusal);
});
