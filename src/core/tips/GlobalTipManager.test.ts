/*
 * Drives the tip manager as the game does, by emitting events and reading the floating tips that
 * the rig collects in core.tips. Each test starts from a new core with two error codes, and the
 * manager is awake before anything is emitted. Time is pinned through spies on the platform clock:
 * now() decides the calendar day of a silenced confirm, elapsed() the gap between two tips.
 */
import { type Core, pin, startCore } from '@tests/harness/coreRig';
import { beforeEach, expect, test, vi } from 'vitest';
import { EventID } from '@/base/EventID';
import { EventMgr } from '@/base/EventMgr';
import { ActionCtrl } from '@/game/guide/ActionCtrl';
import { GameCtrl } from '@/launcher/GameCtrl';
import { FailureText } from '@/ui/FailureMessage';
import { UIManager } from '@/ui/UIManager';
import { ViewType } from '@/ui/ViewType';
import { Tip_TodayHintEnum } from './Tip_TodayHintEnum';

let core: Core;

beforeEach(async () => {
  core = await startCore({
    error_code: [
      { id: 1, error_code_key: 'shown', is_show: 1 },
      { id: 2, error_code_key: 'quiet', is_show: 0 },
    ],
  });
  // Subscribes the manager to the four events. The emits below reach its private handlers only
  // through these subscriptions.
  core.modules.GlobalTip.__Awake__();
});

test('a silenced confirm holds for one kind and one account, until midnight UTC', () => {
  const { GlobalTip } = core.modules;
  const now = vi.spyOn(core.engine.platform.clock, 'now').mockReturnValue(Date.parse('2025-03-07T23:59Z'));
  // Pins the account before reading, so that one saved mark can be looked up as different users.
  const silencedFor = (userId: number, kind = Tip_TodayHintEnum.BlackMarketBuy) => {
    pin(GameCtrl.Instance.account, 'userId', userId);
    return GlobalTip.GetTipHintType(kind);
  };
  // Written before any account is pinned, so the first expectation also relies on the rig starting
  // as user 1.
  GlobalTip.SetTipHintType(Tip_TodayHintEnum.BlackMarketBuy);
  expect([silencedFor(1), silencedFor(2), silencedFor(1, Tip_TodayHintEnum.QuitGuild)]).toEqual([true, false, false]);
  // Two minutes on, the UTC date is 2025-03-08 while the mark still says 2025-03-07, so the read
  // answers false and writes an asking mark for the new day.
  now.mockReturnValue(Date.parse('2025-03-08T00:01Z'));
  expect(silencedFor(1)).toBe(false);
});

test('only the error codes marked as shown become tips', () => {
  // Code 3 has no row. The lookup gives undefined, which must be passed over as quietly as the row
  // with is_show 0.
  for (const Params1 of [1, 2, 3]) EventMgr.emit(EventID.NET_ERROR_TIP, { Params1 });
  expect(core.tips).toEqual(['shown']);
});

test('lost actions cause one word for all that were underway, and none for work that nobody asked for', () => {
  const elapsed = vi.spyOn(core.engine.platform.clock, 'elapsed');
  // Returns how many tips a single event added. Both times are on the elapsed clock, askedAt being
  // when the lost action was sent.
  const lose = (at: number, askedAt?: number) => {
    elapsed.mockReturnValue(at);
    const before = core.tips.length;
    EventMgr.emit(EventID.NEWS_MISSED, { Params1: true, Params2: askedAt });
    return core.tips.length - before;
  };
  // In order: no asking time, so silent; told at 5000; asked at 4000, before that tip, so covered
  // by it; asked at 5100, so told at 9100; asked later, but 9200 is within 2000 ms of that tip;
  // 11300 is past 11100, so told again.
  expect([
    lose(4000),
    lose(5000, 0),
    lose(9000, 4000),
    lose(9100, 5100),
    lose(9200, 9190),
    lose(11_300, 11_290),
  ]).toEqual([0, 1, 0, 1, 0, 1]);
  // The event may come without a payload, and the handler has to bear that.
  EventMgr.emit(EventID.NEWS_MISSED);
});

test('an action that was never sent is not said to be checked, and hides no later word that one is', () => {
  vi.spyOn(core.engine.platform.clock, 'elapsed').mockReturnValue(5000);
  // The unsent action shows its own text and leaves toldAt alone, so the first doubtful one is
  // still told. The second comes at the same 5000 ms and is held back.
  for (const Params1 of [false, true, true]) EventMgr.emit(EventID.ACTION_NOT_SENT, { Params1 });
  expect(core.tips).toEqual([FailureText.Tap, '网络不稳定，正在核对…']);
});

test('a lost connection lifts the mask, so that the prompt can be answered', () => {
  const lift = vi.spyOn(ActionCtrl.Instance, 'OnConnectionLost').mockReturnValue();
  // The mock never runs openCallBack, so the retry path stays out of this test.
  const open = vi.spyOn(UIManager.Instance, 'Open').mockReturnValue(undefined);
  EventMgr.emit(EventID.WSS_CLOSE);
  expect(lift).toHaveBeenCalledOnce();
  expect(open).toHaveBeenCalledExactlyOnceWith(ViewType.PromptView, expect.anything());
});
