/*
 * Each row changes one open case and expects both answers, which part ways where a robot's field
 * has nothing to spare: taking is allowed, yet a tip is given.
 */
import { expect, test } from 'vitest';
import { maySteal, type StealCase, StealTip, stealObstacle } from './stealRules';

const OPEN: StealCase = { isRobot: false, spare: 1, leftToday: 1, leftWithHost: 1, hasStolenHere: false };

test.each<[Partial<StealCase>, boolean, string | undefined]>([
  [{}, true, undefined],
  [{ hasStolenHere: true }, false, StealTip.AlreadyStolen],
  [{ hasStolenHere: true, leftWithHost: 0 }, false, StealTip.FriendLimit],
  [{ leftWithHost: 0, leftToday: 0 }, false, StealTip.DailyLimit],
  [{ spare: 0 }, false, StealTip.TooFewLeft],
  [{ spare: 0, isRobot: true }, true, StealTip.TooFewLeft],
  [{ spare: 0, isRobot: true, leftToday: 0 }, false, StealTip.TooFewLeft],
])('%o: allowed %s, tip %s', (change, isAllowed, tip) => {
  // Spread last, the row's change wins; `{}` leaves the open case as it is.
  const stealCase = { ...OPEN, ...change };
  expect([maySteal(stealCase), stealObstacle(stealCase)]).toEqual([isAllowed, tip]);
});
