/*
 * Exercises the developer console's calls and the employees' field work against a test server,
 * from refusals to lasting effects. `cheater` starts a server with the tools and one sample player
 * and logs ann in. Calls pass the ordinary signature, token and argument checks, while `ann.edit`
 * reaches the player's state directly, to prepare or inspect it. Every test starts its own server,
 * and only the clock test lets two servers share a store.
 */
import { Employee } from '@content/employees/catalogue';
import { STARTER } from '@content/flowers/catalogue';
import { COIN, GEM } from '@content/items/catalogue';
import { expect, it } from 'vitest';
import { unlockFlower } from '../rules/flowers';
import { MemoryStore } from '../storage/Store';
import { outcomeOf, replyOf, signedUrl, TEST_ORIGIN, TestServer } from '../testing/TestServer';
import { developerModule } from '.';

const DAY = 86_400;
const FLOWER = STARTER.flowers[0].id;
const settings = { developerTools: true, samplePlayers: 1 };

async function cheater() {
  const server = await TestServer.start({ settings });
  return { server, ann: await server.login('ann') };
}

it('knows none of the calls unless it was started with the tools', async () => {
  const ann = await (await TestServer.start({ settings: { samplePlayers: 1 } })).login();
  // The names come from the module itself, so a route added later is covered too. The check below
  // keeps an empty list from passing unnoticed.
  const names = developerModule.routes?.map(({ api }) => api) ?? [];
  expect(names).toContain('gm.addAllItem');
  for (const api of names) expect(await ann.attempt(api), api).toBe('UnknownApi');
});

it('wants signature, token and bounded arguments', async () => {
  const { server, ann } = await cheater();
  // The amount changes from 1 to 2 after signing, so the signature no longer covers what is sent.
  const url = signedUrl(TEST_ORIGIN, 'gm.getFighting', [ann.login.token, 1]).replace(',1]]', ',2]]');
  expect(outcomeOf(replyOf(await server.standIn.handleHttp({ method: 'GET', url })))).toBe('BadSignature');
  expect(outcomeOf(await server.send('gm.addAllItem', ['forged']))).toBe('BadToken');

  // A copy, since comparing the live player with itself would prove nothing.
  const before = ann.edit((player) => structuredClone(player));
  // Some rows break the argument shape and others fail inside the handler: ann owns no flower yet,
  // so both `gm.delCultivate` and `gm.pve` refuse, and the clock may go neither back nor, with
  // milliseconds taken for seconds, centuries ahead.
  for (const [api, ...args] of [
    ['gm.getGrop', GEM, -5, 1],
    ['gm.getGrop', GEM, 1e12, 1],
    ['gm.getGrop', 1_000_000, 1, 1],
    ['gm.delLimitItem', 1_000_000],
    ['gm.setPlayerLevel', null],
    ['gm.setPlayerLevel', 9999],
    ['gm.delCultivate', FLOWER],
    ['gm.timeOffset', server.now - 1],
    ['gm.timeOffset', server.now * 1000],
    ['gm.changeMainTask', 9999],
    ['gm.getFighting', -1],
    ['gm.pve', 5],
  ] as const) {
    expect(await ann.attempt(api, ...args), `${api} ${args}`).not.toBe('ok');
  }
  expect(ann.edit((player) => player)).toEqual(before);
});

it('takes back what the levels brought when it lowers the level', async () => {
  const { ann } = await cheater();
  const standing = () => ann.edit(({ level, prosperity, bonuses }) => ({ level, prosperity, ...bonuses }));
  await ann.call('gm.setPlayerLevel', 12);
  const atTwelve = standing();
  // Level 0 fits the argument shape, but `setLevel` lowers to Math.max(1, 0), so the reply is 1.
  expect((await ann.call('gm.setPlayerLevel', 0)).planyLevel).toBe(1);
  expect(standing().prosperity).toBeLessThan(atTwelve.prosperity);
  await ann.call('gm.setPlayerLevel', 12);
  expect(standing()).toEqual(atTwelve);
});

it('keeps a moved clock with the world, also for a run without the tools', async () => {
  const store = new MemoryStore();
  const server = await TestServer.start({ settings, store });
  await (await server.login()).call('gm.timeOffset', server.now + DAY);
  // Only the store is shared. This server's own clock knows nothing of the jump, so the extra day
  // can come only from the saved `clock` record.
  const next = await TestServer.start({ store });
  expect((await next.login()).login.reqTime).toBe(next.now + DAY);
});

it('gives every item, and takes items and flowers away', async () => {
  const { ann } = await cheater();
  await ann.call('gm.addAllItem');
  expect(ann.count(COIN)).toBeGreaterThanOrEqual(1_000_000);
  await ann.call('gm.delLimitItem', COIN);
  expect(ann.count(COIN)).toBe(0);

  // The charm is read out as a number before the call. As the sole flower it is also the first of
  // its job, so it takes the whole 500.
  const charm = ann.edit((_, ctx) => unlockFlower(ctx, FLOWER).charmVal);
  await ann.call('gm.pve', 500);
  expect(ann.edit(({ flowers }) => flowers.records[0]?.charmVal)).toBe(charm + 500);
  await ann.call('gm.delCultivate', FLOWER);
  expect(ann.edit(({ flowers }) => flowers.records)).toEqual([]);
});

it("lets an employee work only the own shop's assigned fields, with the bench's water", async () => {
  const { ann } = await cheater();
  ann.edit((_, ctx) => {
    ctx.items.give(Employee.Kui);
    unlockFlower(ctx, FLOWER);
  });
  // Without a chosen flower the employee does not start. Choosing one completes the assignment to
  // field 1, which the calls below depend on.
  expect((await ann.call('employe.chooseFarmland', `${Employee.Kui}|1`)).start).toBe(false);
  expect((await ann.call('employe.selectFlower', `${Employee.Kui}`, `${FLOWER}`)).start).toBe(true);
  // Field 2 is not assigned to the employee, and in the next call the host is not the caller.
  // Either is enough for a refusal.
  expect(await ann.attempt('plant.employePlant', ann.userId, [`${FLOWER}|2`], Employee.Kui)).toBe('NotAllowed');
  expect(await ann.attempt('plant.employePlant', ann.userId - 1, [`${FLOWER}|1`], Employee.Kui)).toBe('NotAllowed');
  await ann.call('plant.employePlant', ann.userId, [`${FLOWER}|1`], Employee.Kui);
  // Field 1 is planted and dry, but nothing was stored on the bench, so taking one unit would
  // leave less than zero.
  expect(await ann.attempt('plant.employeWater', ann.userId, [1], Employee.Kui)).toBe('NotEnoughWater');
  expect(await ann.attempt('employe.storeWater', '0')).toBe('BadArguments');
});
