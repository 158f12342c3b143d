/*
 * Runs checkTables on one small sound pack, alone or beside a second pack or source texts that
 * hold mistakes. The sound pack must give no problems by itself, so whatever a test finds comes
 * from what it added. Expected lists are compared whole, which catches false alarms as well as
 * missed mistakes.
 */
import { json, type NamedPack } from '@content/pack';
import { describe, expect, it } from 'vitest';
import { isTableName, TABLES } from '@/config/tables';
import { STORY } from '@/config/tables/commonColumns';
import { checkTables } from './checkTables';

const COIN = 10020001;
const CARD = 11010001;
const ROSE = 11020001;

/**
 * Without an id of its own a level passes, while the case that adds id '3' to level(3) is told the
 * key made of flower and level, 11020001#3.
 */
const level = (flower_lv: number) => ({ flower_id: ROSE, flower_lv, flower_reward: [[ROSE, 2]] });
const item = (id: number) => ({ id, name: 'item_name', item_type: 11, item_subtype: 1 });

/**
 * The rows lean on one another: flowers need the items CARD and COIN, items need the text
 * item_name, and dialogue_5 leads on to story 5. Removing one entry here can make every test below
 * report more.
 */
const sound: NamedPack = {
  name: 'sound',
  texts: { item_name: '玫瑰' },
  tables: {
    items: [COIN, CARD, ROSE].map(item),
    flowers: [{ id: ROSE, need_flower_cardId: CARD, break_prop: ['0', '1#5'], break_cost: [[[COIN, 5]]] }],
    flower_lv: [level(1), level(2)],
    item_drop_config: [{ ID: 1, drop_content: [[COIN, 1, 100]] }],
    cruise_car: [{ id: 1, random_reward: 1 }],
    note: [{ id: 1, txtDes: '直接写出的文字' }],
    stick: [1, 2].map((count) => ({ id: '1', count, reward: [[COIN, 1]] })),
    globalconfig: [{ id: 'max_level', neirong1: 30 }],
  },
  bundles: { ab_dialogue: { dialogue_5: json({ steps: [{ sIndex: 1, dialogueKey: '你好', nextId: 5 }] }) } },
};

/** Rows that the types would refuse, as imported data may hold them. */
function problemsWith(tables: Record<string, object[]>): string[] {
  // The sound pack comes first, so the broken rows can refer to its items, and a repeated key is
  // blamed on the second pack.
  return checkTables([sound, { name: 'broken', tables }]);
}

describe('checkTables', () => {
  it('accepts sound content, and none', () => {
    expect(checkTables([sound])).toEqual([]);
    // No packs at all must pass too, so no table may be demanded merely for being declared.
    expect(checkTables([])).toEqual([]);
  });

  it('names the pack, table, row and column of a broken reference', () => {
    expect(
      problemsWith({
        task: [
          {
            id: 5,
            reward: [
              [COIN, 1],
              [10029999, 1],
            ],
          },
        ],
      }),
    ).toEqual(['content/broken: table task, row 5, column reward: items has no row 10029999']);
  });

  // Each case gives a name, the tables of the broken pack and a part of the one problem expected.
  // Order is checked across both packs: sound ends at level 2, so level 4 brings "expected 3".
  // Milestones rise within one function_id: 20 and 10 belong to function 1, so row 2 follows 20,
  // while the 5 between them belongs to function 2 and is no fault.
  it.each<[string, Record<string, object[]>, string]>([
    ['a text for a number key', { buff: [{ id: '7' }] }, 'column id: "7" is not a number'],
    ['a number for a text', { task_toggle: [{ id: 1, type: 1011 }] }, 'column type: 1011 is not a text'],
    ['a missing cell', { monster: [{ id: 1 }] }, 'column npcid: the cell is missing'],
    ['a misspelt column', { buff: [{ id: 1, desc: '' }] }, 'column desc: the table has no such column'],
    ['an unknown table', { pve_area_7: [] }, 'there is no table pve_area_7'],
    ['a repeated key', { items: [item(COIN)] }, 'column id: the key is already used in content/sound'],
    ['a text with two wordings', { zh_Hans: [{ key: 'item_name', word: '百合' }] }, 'already used'],
    ['a missing text', { buff: [{ id: 1, des: 'buff_1' }] }, 'no text has the key "buff_1"'],
    ['a missing drop', { cruise_car: [{ id: 2, level_reward: 8 }] }, 'item_drop_config has no row 8#99999999'],
    ['a wrong composite key', { flower_lv: [{ ...level(3), id: '3' }] }, `should be "${ROSE}#3"`],
    ['a gap in levels', { flower_lv: [level(4)] }, 'column flower_lv: expected 3'],
    [
      'falling milestones',
      {
        progress_reward: [
          [1, 20],
          [2, 5],
          [1, 10],
        ].map(([function_id, target_value], id) => ({ id, function_id, target_value })),
      },
      'row 2, column target_value: follows 20',
    ],
    ['a text for an array', { activity: [{ id: 1, showtype: '1#2' }] }, 'is not a JSON array'],
    ['a text in an array of numbers', { activity: [{ id: 1, showtype: ['1'] }] }, '"1" is not a number'],
    ['a short entry', { task: [{ id: 1, reward: `${COIN}#1;` }] }, 'the entry "" needs 2 fields'],
    ['a flat array for entries', { task: [{ id: 1, reward: [COIN, 1] }] }, 'is not a text of entries'],
    [
      'several entries where one is read',
      { customer_profile: [{ customer_id: 1, scene_dialogue_pool: '你好;再见' }] },
      'too many entries',
    ],
    ['a reference picked by a code', { unlock: [{ id: 1, unlock_type: 4, number: 9 }] }, 'taskmain has no row 9'],
    ['an amount below 0', { task: [{ id: 1, reward: [[COIN, -1]] }] }, '-1 is not a whole number from 0 up'],
    ['jumps without entry point 0', { jumpto: [{ id: 1 }] }, 'jumpenter: row 0 is missing'],
    ['a chapter without levels', { pve_area_1: [{ id: 10002 }] }, 'a chapter of area 1 that has levels'],
  ])('finds %s', (_, tables, problem) => {
    // The list must hold exactly one problem, so a mistake that also sets off a second check fails
    // its case.
    expect(problemsWith(tables)).toEqual([expect.stringContaining(problem)]);
  });

  it('finds what a story leads to or shows in vain', () => {
    // Only the first step names a scene, and its answer 5 leads to a story that exists. The second
    // has a negative npcId, which is passed over, so only its nextId counts.
    const steps = [
      { npcId: 9, bg: 'attic', selectItems: [{ id: 5 }, { id: 6 }] },
      { npcId: -1, nextId: 7 },
    ];
    // The second file lies in the same bundle but has no steps, and must not be taken for a broken
    // story.
    const bundles = { ab_dialogue: { dialogue_8: json({ steps }), dialog_npc_position: json([]) } };

    // Problems follow the steps, and within a step come speaker, next stories, then scene.
    expect(checkTables([sound, { name: 'tale', bundles }])).toEqual([
      'content/tale: dialogue_8: customer_profile has no row 9',
      'content/tale: dialogue_8: story has no row 6',
      'content/tale: dialogue_8: the CDN has no "uiview_res/storydialogueview/attic"',
      'content/tale: dialogue_8: story has no row 7',
    ]);
  });

  it('finds the texts and rows that the code names', () => {
    // Four calls must be reported and the rest passed over: the one in a comment, the key joined
    // from parts, whose value is unknown here, and the wording written out in place of a key.
    const code = `
      // tlan('in_a_comment')
      tlan('item_name'); tlan('还差{0}个', 1); tlan('prefix_' + id); tlan('gone', 1);
      Config_items_map.get(${COIN}); Config_items_map.get(1);
      getNeirong1ByIdKey('max_level'); getNeirong2ByIdKey('lost');
      playStory(5); playStory(6);`;

    expect(checkTables([sound], { 'src/a.ts': code })).toEqual([
      'src/a.ts: no text has the key "gone"',
      'src/a.ts: items has no row 1',
      'src/a.ts: globalconfig has no row "lost"',
      'src/a.ts: story has no row 6',
    ]);
  });

  it('follows constants, and asks for the row of a setting only once some code reads it', () => {
    // Builds a getter as the settings class has them. Top exists in globalconfig, while Read and
    // Idle do not, and only Read is used by src/a.ts, so Idle must stay unreported.
    const getter = (name: string) => `get ${name}(): number { return this.getNeirong1ByIdKey(Global_Const.${name}); }`;
    // TIP is declared twice: src/a.ts must use its own value 'own', while server/b.ts falls back
    // on the exported 'item_name', which has a text. The argument row.name cannot be resolved and
    // is skipped.
    const sources = {
      'src/ids.ts': [
        `export const Global_Const = { Top: 'max_level', Read: 'read', Idle: 'idle', Direct: 'direct' } as const;`,
        `export enum MoneyType { coin = ${COIN}, gem = 10010001 }`,
        `export const TIP = 'item_name';`,
      ].join('\n'),
      'src/settings.ts': ['Top', 'Read', 'Idle'].map(getter).join('\n'),
      'src/a.ts': `const TIP = 'own';\ntlan(TIP); pay(MoneyType.coin, MoneyType.gem); Global.Top; Global.Read;`,
      'server/b.ts': `tlan(TIP); tlan(row.name); setting(Global_Const.Direct); tables.row('note', 2);`,
    };

    // The missing row of Read is reported where its getter stands, not where it is read; Direct is
    // reported in server/b.ts, which passes the constant itself.
    expect(checkTables([sound], sources)).toEqual([
      'src/settings.ts: globalconfig has no row "read"',
      'src/a.ts: no text has the key "own"',
      'src/a.ts: items has no row 10010001',
      'server/b.ts: note has no row 2',
      'server/b.ts: globalconfig has no row "direct"',
    ]);
  });

  it('has a declared table behind every declared reference', () => {
    // References lie at many depths of the declarations, so they are searched for in the JSON text
    // instead of by walking the columns.
    const targets = [...JSON.stringify(TABLES).matchAll(/"table":"(\w+)"/g)].map(([, table = '']) => table);

    // Guards the next check, which would pass on an empty list if the pattern stopped matching.
    expect(targets).toContain('items');
    expect(targets.filter((table) => !isTableName(table) && table !== STORY)).toEqual([]);
  });
});
