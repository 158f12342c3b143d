/*
 * Pins down how packs become the client's tables: row order, defaults, composite keys, stored
 * forms and merged texts. The cases pass small packs to `buildTables` and compare whole rows, and
 * the last one also wraps the result with `tablesPack`.
 */
import { defineContent } from '@content/pack';
import { describe, expect, it } from 'vitest';
import { TABLE_NAMES } from '@/config/tables';
import { buildTables, tablesPack } from './tables';

describe('buildTables', () => {
  it('joins the packs in order, fills defaults and forms composite keys', () => {
    const first = defineContent({
      tables: {
        item_drop_config: [
          {
            ID: 7,
            drop_content: [
              [1, 2, 3],
              [4, 5, -1],
            ],
          },
        ],
      },
    });
    // A cell that is already text must come through as it stands, next to the nested arrays of the
    // first pack.
    const second = defineContent({ tables: { item_drop_config: [{ ID: 3, type: 2, drop_content: '9#9#9' }] } });

    // ID 7 stays before 3, because rows follow the packs and are not sorted. The second half of
    // `dropid` is the default interval, so defaults must be filled in before keys are joined.
    expect(buildTables([first, second]).item_drop_config).toEqual([
      { dropid: '7#99999999', ID: 7, type: 1, interval: 99999999, drop_type: 0, drop_content: '1#2#3;4#5#-1' },
      { dropid: '3#99999999', ID: 3, type: 2, interval: 99999999, drop_type: 0, drop_content: '9#9#9' },
    ]);
  });

  it('keeps JSON-array columns as arrays', () => {
    const flowers = [
      {
        id: 1,
        need_flower_cardId: 2,
        break_cost: [
          '5#1',
          [
            [5, 2],
            [6, 1],
          ],
        ],
      },
    ];

    // Only the inner list of pairs is joined into text; the outer array stays.
    expect(buildTables([{ tables: { flowers } }]).flowers[0]).toMatchObject({
      break_cost: ['5#1', '5#2;6#1'],
      break_prop: [],
    });
  });

  it('turns texts into rows, once where packs agree', () => {
    const { zh_Hans } = buildTables([{ texts: { ok: '确定' } }, { texts: { ok: '确定', no: '取消' } }]);

    expect(zh_Hans).toEqual([
      { key: 'ok', word: '确定' },
      { key: 'no', word: '取消' },
    ]);
  });

  it('gives every table an asset, so that one without rows loads as empty', () => {
    const assets = tablesPack(buildTables([])).bundles?.ab_ConfigJson;

    // Comparing arrays checks the order of the tables as well as their names.
    expect(Object.keys(assets ?? {})).toEqual(TABLE_NAMES);
    expect(assets?.pve_chapter_60025).toEqual({ kind: 'json', value: [] });
  });
});
