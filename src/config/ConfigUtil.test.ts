/*
 * Loads one small set of tables into the shared CJTable, then checks text lookup, item lookups and
 * the derived maps against it. The store is filled once and read by every test, so a changed
 * fixture row can shift several expectations. Logger is replaced around each test, which keeps
 * expected misses quiet and lets a test assert on the logged message.
 */
import { buildTables } from '@tools/content/tables';
import { afterEach, beforeAll, beforeEach, describe, expect, it, vi } from 'vitest';
import { Logger } from '@/base/Logger';
import { JsonAsset } from '@/engine';
import { startHeadless } from '@/engine/testing';
import { CJTable } from './CJTable';
import { ConfigFormater } from './ConfigFormater';
import { ConfigUtil } from './ConfigUtil';
import { tlan } from './tlan';

const [ROSE, LILY, DAISY] = [1, 2, 3];
/**
 * LOST_VASE is named by an arrangement but gets no row in flower_vase.
 */
const [JUG, URN, LOST_VASE] = [10, 11, 12];

const item = (id: number, item_type: number, item_subtype: number) => ({ id, name: '', item_type, item_subtype });
/**
 * use_params holds the drop ID: pack 101 points to drop 1, while pack 102 points to 404, which has
 * no row.
 */
const pack = (id: number, use_params: number, use_type = 3) => ({ ...item(id, 12, 1), use_type, use_params });
const art = (id: number, neet_vaseid: number, combination_from_houduan: string) => ({
  id,
  neet_vaseid,
  combination_from: '',
  combination_from_houduan,
});
/**
 * Passes undefined through, so a missing map entry fails the comparison instead of throwing.
 */
const ids = (rows: readonly { id: unknown }[] | undefined) => rows?.map((row) => row.id);

beforeAll(() => {
  startHeadless();
  const tables = buildTables([
    {
      texts: { pair: '{0}/{01}', blank: '' },
      tables: {
        items: [pack(101, 1), pack(102, 404), pack(103, 1, 2), pack(104, 2), item(190, 19, 1)],
        item_type_config: [{ type_id: '19#1' }],
        item_drop_config: [
          { ID: 1, drop_content: '5#2#1;5#3#1' },
          { ID: 2, drop_content: '5#9#1' },
        ],
        fusion_config: [{ id: 1, output: '5#1', consume: '', use_condition: '1#1' }],
        flowers: [ROSE, LILY, DAISY].map((id) => ({ id, need_flower_cardId: id === ROSE ? 51 : 52 })),
        flower_lv: [1, 2].map((flower_lv) => ({ flower_id: ROSE, flower_lv, flower_reward: '' })),
        flower_vase: [JUG, URN].map((id) => ({ id, itemid: id })),
        flower_art: [
          art(20, JUG, `${LILY}#${LILY};${DAISY}`),
          art(21, JUG, `${ROSE}#${LILY}#404`),
          art(22, LOST_VASE, ''),
        ],
        progress_reward: [1004, 1010, 1004].map((function_id, id) => ({ id, function_id, target_value: id })),
      },
    },
  ]);
  // The asset's name tells the store which table the rows belong to.
  CJTable.Instance.SetConfigJson(Object.entries(tables).map(([name, rows]) => new JsonAsset(rows, name)));
});

beforeEach(() => {
  vi.spyOn(Logger, 'Error').mockImplementation(() => {});
  vi.spyOn(Logger, 'Show').mockImplementation(() => {});
});

afterEach(() => vi.restoreAllMocks());

describe('tlan', () => {
  // '{01}' counts as index 1, and a placeholder without a value stays as written. Inserted text is
  // not scanned again, so a value of '{1}' survives. A key with no entry serves as the text
  // itself.
  it.each<[string, (string | number)[], string]>([
    ['pair', [], '{0}/{01}'],
    ['pair', [5], '5/{01}'],
    ['pair', ['{1}', 2], '{1}/2'],
    ['blank', [], ''],
    ['还差{0}个', [3], '还差3个'],
  ])('shows %s with %j', (key, values, text) => {
    expect(tlan(key, ...values)).toBe(text);
  });
});

describe('item lookups', () => {
  // Item 190 has type 19 and subtype 1, which gives the key '19#1'. Passing isEmp straight to map
  // works because it refers to ConfigUtil by name and not through this.
  it('finds rows through composite keys and type codes', () => {
    expect(ConfigUtil.getItemTypeConfigById(190)?.type_id).toBe('19#1');
    expect(ConfigUtil.getDropConfigById(2)?.ID).toBe(2);
    expect([190, 101].map(ConfigUtil.isEmp)).toEqual([true, false]);
    expect(ConfigUtil.getFusionOutData(1)).toEqual({ itemId: 5, count: 1 });
  });

  // Item 101 exists, but no type row has the key '12#1'. Fusion 1 has an empty cost cell and
  // fusion 404 has no row; both give undefined.
  it('gives nothing for what is missing', () => {
    expect(ConfigUtil.isEmp(404)).toBe(false);
    expect(Logger.Error).toHaveBeenCalledWith('找不到item配置：404');
    expect(ConfigUtil.getItemTypeConfigById(101)).toBeUndefined();
    expect(ConfigUtil.getFusionConfigById(404)).toBeNull();
    expect([1, 404].map(ConfigUtil.getFusionCostData)).toEqual([undefined, undefined]);
  });
});

describe('derived maps', () => {
  it('lists the choice packs that yield an item, skipping one without a drop', () => {
    ConfigUtil.formatCoreConfigMaps();

    // Pack 101 appears twice because drop 1 has two entries for item 5, with counts 2 and 3. Pack
    // 103 is left out for its use type of 2.
    expect(ConfigUtil.formater?.quickUseMap?.get(5)).toEqual([
      { pid: 101, pcount: 2 },
      { pid: 101, pcount: 3 },
      { pid: 104, pcount: 9 },
    ]);
  });

  // Arrangement 20 names LILY twice yet is listed once under it, and DAISY, in the cell's second
  // entry, is not counted. Unknown flower 404 and arrangement 22, whose vase has no row, are
  // dropped. LILY and DAISY share card 52, which leads to LILY, the earlier row.
  it('relates cards, flowers, vases and arrangements, skipping what leads nowhere', () => {
    const maps = new ConfigFormater();
    maps.FormatFlowers();
    const lily = maps.flowerRelevanceMap?.get(LILY);

    expect(maps.flowerCardRelevanceMap?.get(52)?.flowerCfg.id).toBe(LILY);
    expect([ids(lily?.flowerArtCfg), ids(lily?.flowerVaseCfg), lily?.flowerLevelCfg]).toEqual([[20, 21], [JUG], []]);
    expect(ids(maps.flowerRelevanceMap?.get(ROSE)?.flowerLevelCfg)).toEqual(['1#1', '1#2']);
    expect(maps.flowerRelevanceMap?.get(DAISY)?.flowerArtCfg).toEqual([]);
    expect(maps.flowerVaseRelevanceMap?.values().map((vase) => ids(vase.flowerCfg))).toEqual([[LILY, ROSE], []]);
    expect(maps.flowerArtRelevanceMap?.values().map((entry) => ids(entry.flowerCfg))).toEqual([[LILY], [ROSE, LILY]]);
  });

  it('groups milestones anew on each call, and clothes once', () => {
    const maps = new ConfigFormater();

    // Rows 0 and 2 share function 1004; row 1 belongs to 1010.
    expect(ids(maps.formatProgressRewards().get(1004))).toEqual([0, 2]);
    expect(maps.formatProgressRewards()).not.toBe(maps.formatProgressRewards());
    expect(maps.formatClothesGroupMap()).toBe(maps.formatClothesGroupMap());
  });
});
