/*
 * Tests JumpToManager against small tables that hold just the rows a case needs. DoActionById is
 * mocked, so no view opens and the tests look at the stored preselection and at the requested
 * action.
 */
import { type Core, pin, startCore } from '@tests/harness/coreRig';
import { beforeEach, expect, test, vi } from 'vitest';
import { EventID } from '@/base/EventID';
import { EventMgr } from '@/base/EventMgr';
import { ActionCtrl } from '@/game/guide/ActionCtrl';
import { ActionID } from '@/game/guide/ActionID';
import { ViewType } from '@/ui/ViewType';
import { JumpStartID } from './Jump';

const [ARRANGE, VIP, UNBUILT] = [1, 2, 3];
const TASK = 10;
const DEFAULT_ART = 77;

let core: Core;

beforeEach(async () => {
  core = await startCore({
    jumpenter: [{ id: JumpStartID.SevenDayTask }],
    jumpto: [
      { id: ARRANGE, Actionid: ActionID.Open_FlowerTableView },
      { id: VIP, Actionid: ActionID.Open_VIPView, jump_tag_value: '3' },
      { id: UNBUILT },
    ],
    task: [{ id: TASK, type: 5, number: '0#5', jump: ARRANGE }],
    globalconfig: [{ id: 'default_flower_art', neirong1: DEFAULT_ART }],
  });
  vi.spyOn(ActionCtrl.Instance, 'DoActionById').mockReturnValue(null);
  // Returns its arguments as a pair, which makes the item and the count worked out for the task
  // visible in the stored preselection.
  pin(core.modules.FlowerTable, 'QuickMergeFlowerArt', (art: number, count: number) => [art, count]);
});

// The task's '0#5' asks for five of item 0, which stands for the default art. With 3 owned, 5 - 3
// = 2 are missing; with 5 owned nothing is missing, so the whole 5 is asked for.
test.each([
  [3, 2],
  [5, 5],
])('a task for five arrangements with %i owned asks for %i', (owned, asked) => {
  const { Jumpto } = core.modules;
  core.owned.set(DEFAULT_ART, owned);
  Jumpto.TaskJumpTo(JumpStartID.SevenDayTask, TASK);
  expect(Jumpto.GetQuickViewParams(ActionID.Open_FlowerTableView)).toEqual({ Params1: [DEFAULT_ART, asked] });
  expect(ActionCtrl.Instance.DoActionById).toHaveBeenCalledExactlyOnceWith(ActionID.Open_FlowerTableView, false);
});

test('a preselection lasts until its own view closes', () => {
  const { Jumpto } = core.modules;
  Jumpto.__OnEnterMap__();
  Jumpto.JumpTo(VIP);
  // Closing the unrelated tip view leaves the VIP level 3 in place, and closing the VIP view
  // removes it. This works because the action and its view share one number.
  const afterClosing = [ViewType.TipView, ViewType.VIPView].map((Params1) => {
    EventMgr.emit(EventID.CLOSE_VIEW, { Params1 });
    return Jumpto.GetQuickViewParams(ActionID.Open_VIPView);
  });
  expect(afterClosing).toEqual([{ Params1: 3 }, null]);
});

// The three calls fail in different ways: a row without an action shows the tip, a missing row
// logs an error, and an entry point without a row ends silently. Hence one tip and one error.
test('a jump without an action, a destination or an entry point goes nowhere', () => {
  const { Jumpto } = core.modules;
  Jumpto.JumpTo(UNBUILT);
  Jumpto.JumpTo(404);
  Jumpto.TaskJumpTo(JumpStartID.DailyTask, TASK);
  expect(core.tips).toEqual(['暂未开放']);
  expect(core.engine.platform.console.errors).toHaveLength(1);
  expect(ActionCtrl.Instance.DoActionById).not.toHaveBeenCalled();
});
