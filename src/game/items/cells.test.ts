/*
 * Checks item, skill and grade cells against a small set of config rows and picture files, above
 * all what happens when one cell is reused. Each test starts from a fresh core. Pictures have
 * distinct widths, so a test can tell by the width of a frame which picture a cell ended up with.
 */
import { type Core, startCore } from '@tests/harness/coreRig';
import { pngOfWidth } from '@tests/harness/launcherRig';
import { beforeEach, expect, it, vi } from 'vitest';
import { Logger } from '@/base/Logger';
import { gradeWord } from './Item_Grade_BG.prefab';
import { selectItemCell } from './Prop_SelectItem.prefab';
import { skillCell } from './Prop_SkillItem.prefab';
import { itemCell } from './Prop_TotalItem.prefab';
import { PropUtil } from './PropUtil';

/**
 * The last id has no row in the tables below.
 */
const [SOIL, DEW, UNKNOWN] = [13030001, 13030002, 19999999];
const red = PropUtil.RedString;

let core: Core;

beforeEach(async () => {
  const kind = { item_type: 13, item_subtype: 3 };
  core = await startCore({
    items: [
      { ...kind, id: SOIL, name: '土', icon_url: 1, item_grade_id: 1, icon_corner_url: 'mark' },
      { ...kind, id: DEW, name: '露', icon_url: 2, item_grade_id: 2 },
    ],
    item_grade_config: [1, 2].map((id) => ({ id, icon_bg_url: `frame${id}`, flower_grade_url: `word${id}` })),
    Skill: [{ skillId: 3001, level: 1, name: '巧手', quality: 1 }],
  });
  // Widths follow the order of the list: the icons are 1 and 2 wide, the grade frames 3 and 4, the
  // corner mark 5.
  for (const [index, file] of ['/1', '/2', 'frame1', 'frame2', 'mark'].entries()) {
    core.files.set(`${file}.png`, pngOfWidth(index + 1));
  }
  vi.spyOn(Logger, 'Error').mockImplementation(() => {});
});

// The bag holds 3 in each case. Needing 5 turns the owned count red, needing exactly 3 does not;
// 'have' ignores the record's count, and 'get' ignores the bag.
it.each([
  ['haveAndNeed', 5, `${red(3)}/5`],
  ['haveAndNeed', 3, '3/3'],
  ['need', 5, red(5)],
  ['have', 5, '3'],
  ['get', 5, '5'],
] as const)('with 3 owned, a "%s" cell shows a count of %i as %s', (count, need, shown) => {
  core.owned.set(SOIL, 3);
  const cell = itemCell(100, { count });
  cell.SetPropCount_model({ itemId: SOIL, count: need });
  expect(cell.parts.numberLabel?.text).toBe(shown);
});

it('a reused cell ends up with the pictures asked for last, and blank for an item without a row', async () => {
  const cell = itemCell(100, { name: true });
  const { propImg, bg, cornerSprite, nameLabel } = cell.parts;
  const look = () => [
    propImg.IconImg.frame?.width,
    bg?.IconImg.frame?.width,
    cornerSprite?.node.active,
    nameLabel?.text,
  ];
  cell.SetPropID(DEW);
  core.engine.scene.addChild(cell.node);
  await core.engine.platform.settle();
  // No settling between the two calls, so the first item's pictures are still on their way when
  // the second's are asked for.
  cell.SetPropID(SOIL);
  cell.SetPropID(DEW);
  await core.engine.platform.settle();
  // Widths 2 and 4 are the second item's icon and frame. Its row has no corner picture, so the
  // mark must be off.
  expect([...look(), bg?.node.active]).toEqual([2, 4, false, '露', true]);
  cell.SetPropID(SOIL);
  // The same overlap again, now ending on an item without a row: a late picture must not fill the
  // blank cell.
  cell.SetPropID(UNKNOWN);
  await core.engine.platform.settle();
  expect(look()).toEqual([undefined, undefined, false, '']);
});

it('a part that is switched off is left alone', () => {
  const cell = itemCell(100, { name: true });
  cell.SetPropCount_model({ itemId: SOIL, count: 2 });
  // Switched off after the first item was shown, so its name, count and grade must survive the
  // second call while PropID moves on.
  Object.assign(cell, { enableName: false, enableNumber: false, enableGradeBg: false });
  cell.SetPropCount_model({ itemId: DEW, count: 9 });
  const { nameLabel, numberLabel, bg } = cell.parts;
  expect([cell.PropID, nameLabel?.text, numberLabel?.text, bg?.gradeID]).toEqual([DEW, '土', '2', 1]);
});

it("a picker's reused cell selects or jumps, by what it shows now", () => {
  const jump = vi.spyOn(core.modules.Jumpto, 'UIViewJumpTo').mockImplementation(() => {});
  const chosen = vi.fn();
  const cell = selectItemCell();
  core.engine.scene.addChild(cell.node);
  // Presses and releases at the cell's origin on the screen, then reports whether it is selected
  // and how often each handler has run so far. The counts add up over the whole test.
  const tap = () => {
    const { x, y } = cell.node.localToScreen({ x: 0, y: 0 });
    for (const phase of ['down', 'up'] as const) core.engine.platform.display.pointer(phase, x, y);
    return [cell.parts.select.active, chosen.mock.calls.length, jump.mock.calls.length];
  };
  cell.SetData({ itemId: SOIL, count: 1 });
  // Without a handler a tap does nothing.
  expect(tap()).toEqual([false, 0, 0]);
  cell.RegiserClickEvent(chosen, {});
  expect(tap()).toEqual([true, 1, 0]);
  // Turns the tap into a jump and clears the selection, so only the last count rises.
  cell.SetJump();
  expect(tap()).toEqual([false, 1, 1]);
  // New data ends the jump mode, while the handler registered earlier still works: its count goes
  // from 1 to 2.
  cell.SetData({ itemId: DEW, count: 1 });
  expect(tap()).toEqual([true, 2, 1]);
});

it('a locked skill shows its first level, and one without a row nothing', () => {
  const cell = skillCell(100, { textWidth: 200 });
  const { txtName, txtLv, lockMask } = cell.parts;
  // Level 0 means not yet owned: the texts come from the level 1 row, under the lock.
  cell.SetSkill(3001, 0);
  expect([txtName?.text, txtLv?.text, lockMask?.active]).toEqual(['巧手', 'LV:1', true]);
  // There is no row for level 9, so the texts are emptied and the lock from the call before is
  // cleared.
  cell.SetSkill(3001, 9);
  expect([txtName?.text, txtLv?.text, lockMask?.active]).toEqual(['', '', false]);
});

it('a grade word that failed to download is asked for again', async () => {
  const word = gradeWord();
  word.SetGradeID(1);
  // Gives the download time to fail; the setup provides no file for this word.
  await core.engine.advance(10);
  expect(word.IconImg.frame).toBeUndefined();
  core.files.set('word1.png', pngOfWidth(9));
  // The same grade as before on purpose: a cell that skipped an unchanged id would stay blank
  // here.
  word.SetGradeID(1);
  await core.engine.advance(1);
  expect(word.IconImg.frame?.width).toBe(9);
});
