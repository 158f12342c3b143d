/*
 * Tests the table store against a small in-memory bundle. Each test gets a fresh store and fresh
 * files, so tables formatted in one test do not show up in the next. Most tests go through the
 * load helper, which turns the callbacks of LoadConfigJsons into a promise, and then read the
 * tables through the store's members.
 */
import { afterEach, beforeEach, describe, expect, expectTypeOf, it, vi } from 'vitest';
import { Logger } from '@/base/Logger';
import { Bundle, JsonAsset, platform } from '@/engine';
import { startHeadless } from '@/engine/testing';
import { CJTable } from './CJTable';
import type { ConfigObjectParam } from './ConfigObjectParam';
import { TABLE_NAMES } from './tables';

let files: Record<string, unknown>;
let store: CJTable;

beforeEach(() => {
  startHeadless();
  vi.spyOn(platform().console, 'error');
  vi.spyOn(Logger, 'Error').mockImplementation(() => {});
  // The rows are chosen for their edge cases: a repeated task id, a row without a name, an empty
  // table, and a note that is no list of rows.
  files = {
    task: [{ id: 7, name: 'first', reward: '1#2;3#4' }, { id: 7, name: 'second' }, { id: 2 }],
    stick: [
      { id: '1', count: 1 },
      { id: '1', count: 2 },
    ],
    Skill: [{ ID: '5#1', level: 1 }],
    pve_chapter_60025: [{ id: 60025001 }],
    pve_area_7: [{ id: 70001 }],
    buff: [],
    note: '<html>',
  };
  // Each source reads its file when it is called, so a test can replace files.note and load again.
  // The names are fixed here, though; 'items' has no source at all.
  const sources = Object.keys(files).map((name) => [name, () => new JsonAsset(files[name], name)] as const);
  const bundle = new Bundle('tables', new Map(sources));
  store = new CJTable();
  store.SetBundle({ getBundle: () => bundle });
});

afterEach(() => vi.restoreAllMocks());

const load = (...names: string[]) =>
  new Promise<number>((resolve, reject) => store.LoadConfigJsons(names, resolve, undefined, reject));

describe('CJTable', () => {
  it('has every table empty until it is loaded, and tells of the first reading of such a one', async () => {
    const tell = vi.spyOn(Logger, 'Todo');
    await load('task');

    // Reading the length already counts as a reading and sets off the notice for each unloaded
    // table.
    expect(TABLE_NAMES.filter((name) => store.table(name).length > 0)).toEqual(['task']);
    expect(store.Config_buff_map.get(1)).toBeUndefined();
    // The buff table was read twice above but appears once here, because the first reading
    // replaces the getter.
    expect(tell.mock.calls).toEqual(
      TABLE_NAMES.filter((name) => name !== 'task').map((name) => [`Table ${name} is read before it is loaded`]),
    );
  });

  it('keys each table by its own column, keeping row order and the first of two equal keys', async () => {
    await load('task', 'stick', 'Skill', 'pve_chapter_60025', 'pve_area_7', 'buff');

    expect(store.Config_task_map.values().map((task) => [task.id, task.name])).toEqual([
      [7, 'first'],
      [2, undefined],
    ]);
    expect(platform().console.error).toHaveBeenCalledExactlyOnceWith('已有重复 key: 7');
    expect(store.Config_Skill_map.get('5#1')?.level).toBe(1);
    // Both rows have id '1' and both survive, so this table is keyed by another column.
    expect(store.Config_stick_map.values().map((day) => day.count)).toEqual([1, 2]);
    expect(store.table('pve_chapter_60025').get(60025001)?.constructor.name).toBe('CJ_pve_chapter_60025');
  });

  it('parses a compound column anew on every read', async () => {
    await load('task');
    const task = store.Config_task_map.get(7);
    // Changes just the array from this one read; the next read parses '1#2;3#4' again and gives
    // both pairs.
    task?.reward.pop();

    expect(task?.reward.map((entry) => entry.ints())).toEqual([
      [1, 2],
      [3, 4],
    ]);
    expectTypeOf(task?.reward).toEqualTypeOf<ConfigObjectParam[] | undefined>();
    expectTypeOf(store.Config_task_map.get).parameter(0).toEqualTypeOf<number>();
  });

  it('formats a table once, also when loads overlap', async () => {
    // The empty list also completes with 1; there is nothing to wait for.
    expect(await Promise.all([load('Skill'), load('Skill'), load()])).toEqual([1, 1, 1]);
    const record = store.Config_Skill_map.get('5#1');
    await load('Skill');

    // Compares identity: a second formatting would have made a new record.
    expect(store.Config_Skill_map.get('5#1')).toBe(record);
    expect(platform().console.error).not.toHaveBeenCalled();
  });

  it('reports progress as a fraction', async () => {
    const fractions: number[] = [];
    await new Promise((done) => store.LoadConfigJsons(['Skill', 'buff'], done, (fraction) => fractions.push(fraction)));

    // One of two files is 1/2, then 2/2.
    expect(fractions).toEqual([0.5, 1]);
  });

  it('names the tables that fail, keeps the others and can try again', async () => {
    await expect(load('note', 'Skill', 'items')).rejects.toThrow(/note .*items /);
    expect(store.Config_Skill_map.length).toBe(1);

    files.note = [{ id: 1 }];
    await load('note');
    expect(store.Config_note_map.length).toBe(1);
  });

  it('does not leave a caller without a failure callback waiting', async () => {
    // This store has no bundle, so the load fails, yet the done callback still runs.
    await new Promise((done) => new CJTable().LoadConfigJsons(['task'], done));

    expect(Logger.Error).toHaveBeenCalledOnce();
  });
});
