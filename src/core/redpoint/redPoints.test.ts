/*
 * Runs the red-point module on a core started before each test, from an emit or a server message
 * down to the dot that a badge shows. Badges are real components shown through the engine, while
 * the replies that matter come from spies. The tests compare the dot's active state, the stored
 * flags or the number of checks.
 */
import { type Core, pin, startCore } from '@tests/harness/coreRig';
import { beforeEach, expect, test, vi } from 'vitest';
import { node } from '@/engine';
import { GameCtrl } from '@/launcher/GameCtrl';
import { RedPoint_Boolean } from './RedPoint_Boolean';
import { RedPoint_Number } from './RedPoint_Number';
import { RedPointBase } from './RedPointBase';
import { ItemPage, RedPointUtil } from './RedPointUtil';
import { RedpointID } from './RedpointID';
import { RedRequest } from './RedRequest';
import { RedDotType } from './redPointApi';

const SEED = 7;
let core: Core;

class Props_RedPoint extends RedPointBase {
  checkRedPointState(): boolean {
    return RedPointUtil.GetBagItemRedDotState(ItemPage.Props);
  }
}

beforeEach(async () => {
  // With redpoint_type 1 the seed's badge depends on the stored "new" mark.
  core = await startCore({ items: [{ id: SEED, name: '', item_type: 13, item_subtype: 1, redpoint_type: 1 }] });
});

test('a new item lights a badge until this account has seen it', () => {
  const { Bag, RedPoint } = core.modules;
  const dot = core.engine.show(node({ active: false }).with(Props_RedPoint, { ID: RedpointID.RD_MainMenu }));
  expect(dot.active).toBe(false);

  pin(Bag, 'GetItemDataByPackgeType', () => [{ itemId: SEED, count: 1 }]);
  RedPoint.RefreshRedPoint();
  expect(dot.active).toBe(true);
  // Emits RD_MainMenu itself, as one of the badges of the Props page, so no refresh is needed.
  RedPointUtil.ClickNewItem(ItemPage.Props, SEED);
  expect(dot.active).toBe(false);

  // Under another user id the mark isn't found, and isNew falls back to true.
  pin(GameCtrl.Instance.account, 'userId', 2);
  RedPoint.RefreshRedPoint();
  expect(dot.active).toBe(true);
});

test('the generic badges follow what is emitted, and a destroyed one is forgotten', () => {
  const { RedPoint } = core.modules;
  const flag = core.engine.show(node().with(RedPoint_Boolean, { ID: RedpointID.RD_BOOLEAN }));
  const count = core.engine.show(node().with(RedPoint_Number, { ID: RedpointID.RD_NUMBER, TargetNumber: 2 }));
  // Both badges get each value. Number(true) is 1, not the target 2; the boolean badge ignores 2
  // and stays on; false turns it off and counts as 0.
  const shown = [true, 2, false].map((value) => {
    RedPoint.Emit_Redpoint([RedpointID.RD_BOOLEAN, RedpointID.RD_NUMBER], value);
    return [flag.active, count.active];
  });
  expect(shown).toEqual([
    [true, false],
    [true, true],
    [false, false],
  ]);
  flag.destroy();
  expect(RedPoint.Emit_Redpoint(RedpointID.RD_BOOLEAN)).toBe(false);
});

test('a registration without a callback is not kept', () => {
  const { RedPoint } = core.modules;
  // The handle is counted up even though nothing is stored.
  expect(RedPoint.On(RedpointID.RD_Task, undefined, node())).toBeGreaterThan(0);
  expect(RedPoint.Emit_Redpoint(RedpointID.RD_Task)).toBe(false);
});

test('a reply changes only the flags that it names, and a failed request none', async () => {
  const { RedPoint } = core.modules;
  RedPointUtil.ChangeRedDotState(RedDotType.teamUp, 1);
  // The first reply names only mail; the second is undefined, which Object.assign skips, so teamUp
  // stays 1 through both.
  vi.spyOn(RedRequest.prototype, 'req_RedInitMsg')
    .mockResolvedValueOnce({ code: 0, mail: 1 })
    .mockResolvedValue(undefined);
  await RedPoint.__start_async_cb_();
  await RedPoint.__start_async_cb_();
  expect(RedPoint.RedDotData).toMatchObject({ teamUp: 1, mail: 1, pve: 0 });
});

test.each([
  [12, ['guildBargain']],
  [15, ['teamUp']],
  [17, ['pve']],
  [9, ['shop']],
  [4, []],
])('a push of type %i turns on %j', (redDotType, flags) => {
  const { RedPoint, Wss } = core.modules;
  // The spy must be in place before __AfterStart__ runs again, as it captures the push handler,
  // the second argument of onMsg.
  const onMsg = vi.spyOn(Wss, 'onMsg');
  RedPoint.__AfterStart__();
  Reflect.apply(onMsg.mock.lastCall?.[1] ?? Object, RedPoint, [{ msgData: { redDotType } }]);
  expect(Object.entries(RedPoint.RedDotData).flatMap(([flag, on]) => (on ? flag : []))).toEqual(flags);
});

test('a list that may lack news leaves the flag to the server, but has the badges of its rows checked', async () => {
  const { RedPoint } = core.modules;
  const askAnew = vi.spyOn(RedRequest.prototype, 'askAnew').mockResolvedValue({ code: 0, mail: 0 });
  const checkRow = vi.fn();
  RedPoint.On(RedpointID.RD_NewEmailItem, checkRow, node());
  const follow = async () => {
    const done = RedPoint.followList(RedDotType.mail, false);
    // Read before the await, so it shows the state that followList leaves while the server's
    // answer is still due.
    const atOnce = [RedPoint.RedDotData.mail, checkRow.mock.calls.length];
    await done;
    return [...atOnce, RedPoint.RedDotData.mail];
  };
  RedPoint.announce(RedDotType.mail);
  // Check 1 comes from announce and check 2 from followList, which keeps the flag at 1; the reply
  // puts it out with check 3. The next call finds 0, so it makes check 4 and asks nothing.
  expect(await follow()).toEqual([1, 2, 0]);
  expect(await follow()).toEqual([0, 4, 0]);
  RedPoint.announce(RedDotType.mail);
  // Once the list is noted as fetched, its being empty is enough to put the dot out without a
  // second request.
  RedPoint.noteFetched(RedDotType.mail);
  expect(await follow()).toEqual([0, 6, 0]);
  expect(askAnew).toHaveBeenCalledOnce();
});
