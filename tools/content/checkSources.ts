import { isTableName, type TableName } from '@/config/tables';
import { STORY } from '@/config/tables/commonColumns';
import { Constants } from './Constants';
import { shown } from './checkCell';
import { type Sources, withoutComments } from './sources';
import type { TableIndex } from './TableIndex';

/** A way in which code names a row. The pattern has the group `key`, and the group `table` unless the table is fixed. */
interface Mention {
  readonly pattern: RegExp;
  readonly table?: TableName | typeof STORY;
}

const KEY = String.raw`(?<key>'[^'\\\n]+'|[\w.]+)`;

/** Calls whose next argument is a key. */
function call(opening: string, table?: Mention['table']): Mention {
  return { table, pattern: new RegExp(String.raw`\b${opening}\s*${KEY}\s*[,)]`, 'g') };
}

/** Enumerations of keys: a member needs its row wherever it is used. */
function memberOf(enumerations: string, table: TableName): Mention {
  return { table, pattern: new RegExp(String.raw`\b(?<key>(?:${enumerations})\.(?!None\b)\w+)`, 'g') };
}

const MENTIONS: readonly Mention[] = [
  call(String.raw`(?:tlan|e2lan)\(`, 'zh_Hans'),
  call(String.raw`Config_(?<table>\w+)_map\s*\.get\(`),
  call(String.raw`tables\s*\.row\(\s*'(?<table>\w+)',`),
  call(String.raw`getNeirong[12]ByIdKey\(`, 'globalconfig'),
  call(String.raw`(?:getConfigByItemId|getItemCount_ByItemId|getCountByItem|ShowPropInfoTip|SetPropID)\(`, 'items'),
  call(String.raw`playStory\(`, STORY),
  call(String.raw`(?:JumpTo|ItemJumpTo)\(`, 'jumpto'),
  call(String.raw`(?:OpenView_Action|openFeature|leaveMenuFor)\(`, 'action'),
  { table: 'note', pattern: new RegExp(String.raw`\bViewType\.UINotesView, \{\s*params: \{ id: ${KEY} \}`, 'g') },
  memberOf('Global_Const', 'globalconfig'),
  memberOf('MoneyType|PropID', 'items'),
  memberOf('JumpStartID', 'jumpenter'),
  memberOf('ActionID', 'action'),
];

const SETTING_GETTER = /\bget (\w+)\(\): number \{\s*return this\.getNeirong1ByIdKey\(Global_Const\.\w+\);\s*\}/g;

/** The settings module has a getter for the rows of every feature. Only one that some code reads needs its row. */
function withoutIdleGetters(code: string, all: readonly string[]): string {
  return code.replace(SETTING_GETTER, (getter, name) => {
    const reading = new RegExp(String.raw`\bGlobal\.${name}\b|\b${name}\b[^{}]*\} = [\w.]*\bGlobal;`);
    return all.some((other) => reading.test(other)) ? getter : '';
  });
}

function keyProblems(table: string, key: number | string | undefined, index: TableIndex): string[] {
  if (key === undefined || !(isTableName(table) || table === STORY)) return [];
  // Item 0 is how a cell is emptied.
  if (table === 'items' && key === 0) return [];
  if (table === 'zh_Hans') return index.hasText(String(key)) ? [] : [`no text has the key ${shown(key)}`];
  return index.has({ table }, key) ? [] : [`${table} has no row ${shown(key)}`];
}

/** The texts and rows that the code names, by a literal or by a constant, and that no pack has. */
export function sourceProblems(sources: Sources, index: TableIndex): string[] {
  const codes = Object.entries(sources).map(([file, source]) => [file, withoutComments(source)] as const);
  const constants = new Constants(Object.fromEntries(codes));
  const all = codes.map(([, code]) => code);
  return codes.flatMap(([file, wholeCode]) => {
    const code = withoutIdleGetters(wholeCode, all);
    return MENTIONS.flatMap(({ pattern, table }) =>
      [...code.matchAll(pattern)].flatMap(({ groups = {} }) =>
        keyProblems(table ?? groups.table ?? '', constants.valueIn(file, groups.key ?? ''), index),
      ),
    ).map((problem) => `${file}: ${problem}`);
  });
}
