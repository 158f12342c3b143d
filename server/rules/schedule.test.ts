/*
 * Checks how activity periods follow the calendar, first by calling `periodAt` directly on a
 * handmade weekly row, then through a test server whose only table row is a daily activity. Both
 * build their row with the same helper, which leaves the advance window empty.
 */
import { expect, it, onTestFinished, vi } from 'vitest';
import { ActivityOpenType } from '@/game/activity/activityApi';
import { Tables } from '../core/Tables';
import { defineModule } from '../kit';
import activity from '../modules/activity';
import { TestServer } from '../testing/TestServer';
import { type Activity, periodAt } from './schedule';

const HOUR = 3600;
const DAY = 24 * HOUR;
/**
 * A date string without an offset is read as local time, so call this only after the time zone is
 * stubbed.
 */
const at = (localTime: string) => new Date(localTime).getTime() / 1000;

function row(openType: ActivityOpenType, duringTime: string, settleTime = ''): Activity {
  const unread = { feature_config: 0, rankId: '', currencyItems: '', shopId: '', showtype: [] };
  return { id: 1, unlockId: 1025, openType, advanceTime: '', duringTime, settleTime, ...unread };
}

it('runs a week from Monday by the wall clock, also when summer time begins in it', () => {
  vi.stubEnv('TZ', 'Europe/Berlin');
  onTestFinished(() => void vi.unstubAllEnvs());
  const weekly = row(ActivityOpenType.Weekly, `0#${7 * DAY - HOUR}`, `${7 * DAY - HOUR}#${7 * DAY}`);
  // This week lacks an hour: Sunday 23:00 comes 166 real hours after Monday's midnight, yet must
  // already settle, though the cell says 167.
  const times = ['03-23T00:00', '03-29T22:59', '03-29T23:00', '03-30T00:00'];
  const periods = times.map((time) => periodAt(weekly, at(`2026-${time}`)));
  const first = periods[0]?.number ?? 0;
  expect(periods.map(({ number, phase }) => [number - first, phase])).toEqual([
    [0, 'during'],
    [0, 'during'],
    [0, 'settle'],
    [1, 'during'],
  ]);
});

it('lists the next run when one is over, and tells a player once of a new period', async () => {
  const heard: number[] = [];
  const listener = defineModule({ on: { periodBegan: (_, { number, previous }) => heard.push(number - previous) } });
  const tables = new Tables((name) => (name === 'activity' ? [row(ActivityOpenType.Daily, '0#1')] : []));
  const server = await TestServer.start({ modules: [activity, listener], tables, settings: { samplePlayers: 0 } });
  const ann = await server.login();
  server.advance(1);
  const { times } = await ann.call('activity.times');
  expect(times[0]?.timeRange.during[0]).toBeGreaterThan(server.now);
  server.advance(3 * DAY);
  server.advance(1);
  // One entry of 3, not three of 1: the days passed over are announced as a single jump.
  expect(heard).toEqual([3]);
});
