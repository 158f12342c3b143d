/*
 * Pins the outcome of taps on fields and sell tables, going through `CanDoManager` into the tap
 * rules. Each case replaces the module's data getter with a unit that is unlocked unless the row
 * says otherwise, and compares the whole result. A new core is started before every test.
 */
import { type Core, pin, startCore } from '@tests/harness/coreRig';
import { beforeEach, expect, test } from 'vitest';
import { ActionID } from '@/game/guide/ActionID';
import { Refuse } from './tapRules';

let core: Core;

beforeEach(async () => {
  core = await startCore();
});

const rose = { flowerId: 3 };

// A missing `plant` means not bought, while a plant with `flowerId` 0 means bought but empty. The
// price joins item id and count with `#`.
test.each([
  [{ IsUnlock: false, UnLockCfg: { unlock_tip: 'tip' } }, Refuse.Locked, ActionID.None, 'tip'],
  [{ buyPrice: 300 }, Refuse.NotBought, ActionID.Open_UnlockTipView, { type: 1, id: 4, price: '10020001#300' }],
  [{ plant: { flowerId: 0 } }, Refuse.None, ActionID.Open_FarmingView, undefined],
  [{ plant: rose }, Refuse.None, ActionID.Open_Field_OperationView, rose],
])('a tap on the field %j', (field, refuse, actionId, params) => {
  pin(core.modules.Field, 'getFieldStateData', () => ({ IsUnlock: true, ...field }));
  expect(core.modules.CanDo.OnClick_Field(4)).toEqual({ refuse, actionId, params });
});

test.each([
  [{ IsUnlock: false, unlockTip: 'tip' }, Refuse.Locked, ActionID.None, 'tip'],
  [
    { PropModel: { itemId: 8, count: 5 } },
    Refuse.NotBought,
    ActionID.Open_UnlockTipView,
    { type: 2, id: 1, price: '8#5' },
  ],
  [{ IsHave: true, SellState: 1 }, Refuse.None, ActionID.Open_FlowerSellView, { index: 0, state: 1 }],
  [{ IsHave: true, SellState: 2 }, Refuse.None, ActionID.None, { index: 0, state: 2 }],
])('a tap on the sell table %j', (table, refuse, actionId, params) => {
  pin(core.modules.FlowerSell, 'GetMapFlowerTableData', () => ({ IsUnlock: true, ...table }));
  // Table 1 is tapped: the offer to buy keeps id 1, but the sell view gets index 0.
  expect(core.modules.CanDo.OnClick_SellTable(1)).toEqual({ refuse, actionId, params });
});

test("nothing is the player's to use in another home", () => {
  const { CanDo, Home } = core.modules;
  // No unit data is pinned, because the rules test for the player's own home before they read any.
  pin(Home, 'is_InMyHome', false);
  expect([CanDo.OnClick_Field(1).refuse, CanDo.OnClick_SellTable(1).refuse]).toEqual([
    Refuse.NotAtHome,
    Refuse.NotAtHome,
  ]);
});
