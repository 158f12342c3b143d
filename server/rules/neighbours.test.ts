import { expect, it } from 'vitest';
import { Currency, defineModule } from '../kit';
import { MemoryStore } from '../storage/Store';
import { APPLE, orchard, startOrchard } from '../testing/orchard';
import { later, someNeighbour } from './neighbours';

/** A neighbour who is given apples buys the giver as many, and has money for ten. */
const neighbourly = defineModule({
  on: {
    // `flowerId` carries the number of apples here.
    stole: (ctx, { hostId, flowerId: count }) => Reflect.apply(ctx.call, ctx, ['orchard.buyFor', hostId, count]),
  },
  habits: {
    treat: {
      everySeconds: 1,
      act: (ctx) => someNeighbour(ctx).announce('stole', { hostId: ctx.userId, flowerId: 6 }),
    },
  },
});
const modules = [orchard, neighbourly];

it('answers once when due, also after a restart, and drops an answer that the rules refuse', async () => {
  const store = new MemoryStore();
  const { userId } = await (await startOrchard({ modules, store })).login();
  const server = await startOrchard({ modules, store });
  const ann = await server.login();
  ann.edit((_, ctx) => {
    const neighbour = someNeighbour(ctx);
    // Eleven costs more than the money for ten, so it is refused; two can be paid for. The refused
    // one is queued first and must not hold up the other.
    for (const count of [11, 2]) later(neighbour, 5, 'stole', { hostId: userId, flowerId: count });
  });

  // A new server on the same store knows the answers only from what was saved.
  const restarted = await startOrchard({ modules, store });
  const applesAfter = (seconds: number) => {
    restarted.advance(seconds);
    return restarted.standIn.bagCount(userId, APPLE);
  };
  restarted.standIn.neighbours.mood = 'still';
  // Nine seconds is past the delay of five, so the mood is what holds the answers back.
  expect(applesAfter(9)).toBe(0);
  restarted.standIn.neighbours.mood = 'answering';
  expect([applesAfter(1), applesAfter(1)]).toEqual([2, 2]);
  expect(restarted.standIn.edit(userId, (_, ctx) => ctx.records('errand').keys())).toEqual([]);
});

it('follows habits only when lively, and only as far as its purse goes', async () => {
  const server = await startOrchard({ modules });
  const ann = await server.login();
  server.advance(1);
  expect(ann.count(APPLE)).toBe(0);
  server.standIn.neighbours.mood = 'lively';
  for (let second = 0; second < 30; second++) server.advance(1);
  // Twelve is two treats of six. Money for ten pays for one treat and leaves too little for a
  // second.
  expect([ann.count(APPLE), ann.count(Currency.gold)]).toEqual([12, 100]);
});
