import { type Core, pin, startCore } from '@tests/harness/coreRig';
import { beforeEach, expect, test } from 'vitest';
import { UnlockType } from './UnlockType';

const RULES: [what: string, type: number, number: number, open: boolean, secondItem?: number][] = [
  ['the level reached', UnlockType.Level, 5, true],
  ['a higher level', UnlockType.Level, 6, false],
  ['the level reached, again', UnlockType.Level, 5, true],
  ['a guild that the player lacks', UnlockType.Guild, 0, false],
  ['an item not owned', UnlockType.Item, 71, false],
  ['either of two items', UnlockType.Item, 71, true, 72],
  ['a main task passed', UnlockType.MainTask, 9, true],
  ['the current main task', UnlockType.MainTask, 10, false],
  ['an unknown condition', 99, 0, false],
];

let core: Core;

beforeEach(async () => {
  const unlock = RULES.map(([no_say, unlock_type, number, , add_num = 0], id) => ({
    id,
    unlock_type,
    number,
    add_num,
    no_say,
  }));
  core = await startCore({ unlock });
  pin(core.modules.User, 'userInfo', { level: 5 });
  pin(core.modules.taskManager, 'mainTaskInfo', { id: 10 });
  core.owned.set(72, 1);
});

test.each(RULES.map(([what, , , open], id) => [what, open, id] as const))(
  'asking for %s: open is %s',
  (what, open, id) => {
    expect(core.modules.Unlock.checkIsUnlock(id)).toBe(open);
    core.modules.Unlock.checkIsUnlock(id, true);
    expect(core.tips).toEqual(open ? [] : [what]);
  },
);

test('a feature without a row is open', () => {
  expect(core.modules.Unlock.checkIsUnlock(404, true)).toBe(true);
});

test('a level lists its features once, however many maps have been entered', async () => {
  const { Unlock } = core.modules;
  await Unlock.__start_async_cb_();
  await Unlock.__start_async_cb_();
  expect([5, 7].map((level) => Unlock.getUnlockFunctionsByLv(level))).toEqual([[0, 2], []]);
});
