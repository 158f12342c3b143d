/*
 * Runs the bag inside a started core with a small config, and checks its counts, events and logged
 * errors. A new core, bag and error list are made before each test, so a test may change them
 * freely. The closing table of cases covers dropOdds, which uses the same item rows.
 */
import { type Core, pin, startCore } from '@tests/harness/coreRig';
import { beforeEach, describe, expect, it, vi } from 'vitest';
import { EventID } from '@/base/EventID';
import { EventMgr } from '@/base/EventMgr';
import { Logger } from '@/base/Logger';
import { formatObjectProperty } from '@/config/ConfigObjectParam';
import { ConfigUtil } from '@/config/ConfigUtil';
import { ZqCore } from '@/launcher/ZqCore';
import { BagToggleType } from './Bag';
import type { BagManager } from './BagManager';
import { MoneyType } from './Money';
import { dropOdds } from './odds/dropOdds';
import { QuickUseUtil } from './QuickUseUtil';

/**
 * UNKNOWN is the one id here that gets no row in the config.
 */
const [SOIL, DEW, ODDITY, PACK, UNKNOWN] = [13030001, 13030002, 13030003, 12010001, 19999999];
/**
 * The sort key equals the id, so a sorted page runs by ascending id. Entries in `cells` override
 * the columns above them, as PACK does.
 */
const item = (id: number, item_grade_id: number, cells = {}) => ({
  id,
  name: '物',
  item_grade_id,
  item_type: 13,
  item_subtype: 3,
  package_type: 1,
  sortby: id,
  ...cells,
});
/**
 * Cost and output are the same for each recipe, so only the conditions and show_type can decide
 * whether it is offered.
 */
const recipe = (id: number, opens: number[], hides?: number[], show_type = 1) => ({
  id,
  show_type,
  consume: [[SOIL, 2]],
  output: [[DEW, 1]],
  use_condition: [opens],
  hiddleCondition: hides ? [hides] : [],
});

let core: Core;
let bag: BagManager;
let errors: unknown[];

beforeEach(async () => {
  core = await startCore({
    items: [
      item(SOIL, 3),
      item(DEW, 6),
      item(ODDITY, 0),
      item(PACK, 1, { item_type: 12, item_subtype: 1, use_type: 3, use_params: 1 }),
    ],
    item_drop_config: [{ ID: 1, drop_content: [[SOIL, 50, 1]] }],
    fusion_config: [
      recipe(1, [1, 5]),
      recipe(2, [1, 1], [1, 5]),
      recipe(3, [3, SOIL]),
      recipe(4, [9, 0]),
      recipe(5, [1, 1], [9, 0]),
      recipe(6, [1, 1], undefined, 0),
    ],
  });
  bag = core.modules.Bag;
  errors = [];
  // Must come before the spy below, or it would take that spy away again.
  vi.restoreAllMocks();
  // Keeps only the first argument, so the item id that the bag logs as a second one does not
  // appear in `errors`.
  vi.spyOn(Logger, 'Error').mockImplementation((message) => void errors.push(message));
});

const ids = (page: BagToggleType) => bag.GetItemDataByPackgeType(page).map(({ itemId }) => itemId);

describe('the bag', () => {
  it('passes currencies to the player, keeps the rest and announces the whole list once', () => {
    const addMoney = vi.spyOn(core.modules.User, 'AddMoneyByPC_arr').mockImplementation(() => {});
    const heard = vi.fn();
    EventMgr.on(EventID.BAG_ITEMS_UPDATE, heard);
    // An empty list must announce nothing; otherwise a second event would show up in the last
    // check.
    bag.addToBagByStringArr([]);
    bag.addToBagByStringArr([`${MoneyType.freeMoney}#5`, `${MoneyType.guildGold}#2`]);
    expect(addMoney).toHaveBeenCalledExactlyOnceWith([{ itemId: MoneyType.freeMoney, count: 5 }]);
    // The guild's gold is listed in MoneyType too, yet it stays in the bag.
    expect(bag.GetBagAllItem.map(({ itemId }) => itemId)).toEqual([MoneyType.guildGold]);
    // One event with two deltas: the currency is announced along with the item.
    expect(heard.mock.calls.map(([{ Params1 }]) => Params1.length)).toEqual([2]);
  });

  it('refuses to take more of a permanent item than it holds, but empties an instance', () => {
    bag.InitPropData([{ itemId: SOIL, count: 2 }], [{ itemId: DEW, count: 1, id: 4, expireTime: 9e9 }]);
    // Three refusals or removals in turn: 3 soils of 2 held, a permanent dew that is not there,
    // and 5 of instance 4, which holds 1. Only the last changes the bag, and it logs nothing.
    for (const delta of [`${SOIL}#-3`, `${DEW}#-1`, `${DEW}#-5#4`]) bag.addToBagByString(delta);
    expect(errors).toEqual(['道具数量不足', '无此物品']);
    expect(bag.GetBagAllItem).toMatchObject([{ itemId: SOIL, count: 2 }]);
    const need = { itemId: SOIL, count: 2 };
    // Together the two needs ask for 4 of the 2 held, but each is compared with the full stock, so
    // both pass.
    expect(bag.checkIsEnough_arr([need, need])).toBe(true);
    bag.addToBagByString(`${SOIL}#-2`);
    expect(bag.GetBagAllItem).toEqual([]);
  });

  it('counts an instance through its last second, and then drops it, though the server may still list it', () => {
    const now = vi.spyOn(ZqCore, 'now', 'get').mockReturnValue(100);
    const instances = [200, 100].map((expireTime, index) => ({ itemId: SOIL, count: 1, id: index + 1, expireTime }));
    bag.InitPropData([{ itemId: SOIL, count: 5 }], instances);
    // At 100 the instance that expires at 100 must survive this: only a later time counts as
    // expired.
    bag.__SecondLoop__();
    // 5 permanent and two live instances make 7; without instances 5. The entry returned is id 2,
    // the last live one in the list, though id 1 expires later.
    expect([bag.getCountByItem(SOIL), bag.getCountByItem(SOIL, false), bag.GetItemDataByItemID(SOIL)?.id]).toEqual([
      7, 5, 2,
    ]);
    // One second on, id 2 no longer counts, even before the loop has removed it.
    now.mockReturnValue(101);
    expect([bag.getCountByItem(SOIL), bag.GetItemDataByItemID(SOIL)?.id]).toEqual([6, 1]);
    bag.__SecondLoop__();
    expect(bag.GetBagAllItem).toHaveLength(2);
    const heard = vi.fn();
    EventMgr.on(EventID.BAG_ITEMS_UPDATE, heard);
    // The reply still lists the expired instance. It is filtered out, no difference is left, and
    // so no event is sent.
    bag.__CatchUp__({ bag: [{ itemId: SOIL, count: 5 }], timeBag: instances });
    expect(heard).not.toHaveBeenCalled();
  });

  it('sorts a page and leaves out an item without a row', () => {
    bag.InitPropData([DEW, UNKNOWN, SOIL].map((itemId) => ({ itemId, count: 1 })));
    expect(ids(BagToggleType.items)).toEqual([SOIL, DEW]);
    // The missing row is logged once, by the single read of the page above.
    expect(errors).toEqual([`id:${UNKNOWN} 配置为空`]);
  });

  it('offers a recipe from its opening condition to its hiding one', () => {
    pin(core.modules.User, 'userInfo', { level: 4 });
    // At level 4 only recipe 2 is offered; 1 needs level 5, and 3 needs soil in the bag.
    expect(ids(BagToggleType.fusion)).toEqual([2]);
    pin(core.modules.User, 'userInfo', { level: 5 });
    bag.addToBagByString(`${SOIL}#1`);
    // Level 5 opens recipe 1 and hides recipe 2, and the added soil opens recipe 3. Recipes 4, 5
    // and 6 appear in neither list.
    expect(ids(BagToggleType.fusion)).toEqual([1, 3]);
  });

  // A pack drops 50 soils, so 120 needs 120 / 50 = 2.4, rounded up to 3 packs. With 2 owned the
  // answer stops at 2, and with none it is item 0, count 0.
  it.each([
    [0, 0, 0],
    [2, PACK, 2],
    [5, PACK, 3],
  ])('with %i packs, covers a need of 120 with pack %i times %i', (owned, itemId, count) => {
    ConfigUtil.formatCoreConfigMaps();
    bag.InitPropData([{ itemId: PACK, count: owned }]);
    expect(QuickUseUtil.GetCanQuickUseByPCM({ itemId: SOIL, count: 120 })).toEqual({ itemId, count });
  });
});

// Shares are grouped by item. In the first case the weights add up to 40, so dew, the better
// grade, leads with 10 / 40 and soil follows with 30 / 40. In the third, 1 + 2 + 1 = 4 gives soil
// 1 / 4, although the other two items are not in the result.
it.each([
  ['best grade first', `${SOIL}#1#30;${DEW}#1#10`, [[0.25], [0.75]]],
  ['no weight is certain', `${SOIL}#1;${SOIL}#2#5`, [[1, 1]]],
  ['unlisted entries still weigh', `${SOIL}#1#1;${ODDITY}#1#2;${UNKNOWN}#1#1`, [[0.25]]],
  ['nothing weighs', `${SOIL}#1#0;${DEW}#1#-1`, [[1], [0]]],
])('odds: %s', (_case, content, shares) => {
  expect(dropOdds(formatObjectProperty(content)).map(({ chances }) => chances.map(({ share }) => share))).toEqual(
    shares,
  );
});
