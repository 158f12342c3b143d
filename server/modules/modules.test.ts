/*
 * Checks on the modules as a whole: that they load together, that error codes are unique, and how
 * the red dots and the activity calendar answer when started with few modules.
 */
import { expect, it } from 'vitest';
import { Tables } from '../core/Tables';
import { ERRORS } from '../ErrorCode';
import { TestServer } from '../testing/TestServer';
import activity from './activity';
import redDot from './redDot';

it('every module loads, seeds its sample players and welcomes a new one on the sample content', async () => {
  const player = await (await TestServer.start()).login();
  expect(await player.attempt('redDot.getRedDot')).toBe('ok');
});

it('no two errors share a code', () => {
  // The set drops repeats, so a shared code makes the two lists differ.
  const codes = Object.values(ERRORS).map(([code]) => code);
  expect([...new Set(codes)]).toEqual(codes);
});

it('the red dots are off unless a feature says otherwise', async () => {
  // The second module is a bare object that adds one field to the reply; `shop`, which it leaves
  // out, must stay 0.
  const server = await TestServer.start({ modules: [redDot, { fields: { 'redDot.getRedDot': () => ({ mail: 1 }) } }] });
  expect(await (await server.login()).call('redDot.getRedDot')).toMatchObject({ mail: 1, shop: 0 });
});

it('the calendar lists permanent and settling activities, but not those that are over', async () => {
  const row = (id: number, duringTime: string, settleTime = '') => ({ id, advanceTime: '', duringTime, settleTime });
  // Row 1 has no period and is permanent. Row 2 ended at 200 with no settling time. Row 3 ended
  // then too, but settles until 1,900,000,000 and so is still listed.
  const tables = new Tables(() => [row(1, ''), row(2, '100#200'), row(3, '100#200', '200#1900000000')]);
  const server = await TestServer.start({ modules: [activity], tables });
  const { times } = await (await server.login()).call('activity.times');
  expect(times.map(({ timeRange }) => timeRange.id)).toEqual([1, 3]);
  expect(times[0]?.timeRange.during[1]).toBeGreaterThanOrEqual(2_000_000_000);
  expect(times[1]?.timeRange).toEqual({ id: 3, advance: [0, 0], during: [100, 200], settle: [200, 1_900_000_000] });
});
