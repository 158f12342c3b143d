import { readSources } from './sources';

const OPENING = /^( *).*\btexts: \{/m;
const WRITTEN_TEXT = /(?<=[\s{,])(\w+|'[^'\n]+'):\s*['"`]/g;

/** The keys of texts that a pack spells out twice. JavaScript keeps the last in silence, so this reads the source. */
export function repeatedTexts(projectRoot: string): string[] {
  return Object.entries(readSources(projectRoot, 'content')).flatMap(([file, code]) => {
    const [opening = '', indent = ''] = OPENING.exec(code) ?? [];
    if (!opening) return [];
    // They end where the next line is indented no further.
    const [texts = ''] = code
      .slice(code.indexOf(opening) + opening.length)
      .split(new RegExp(`\n {0,${indent.length}}\\S`), 1);
    const keys = [...texts.matchAll(WRITTEN_TEXT)].map(([, key = '']) => key.replaceAll("'", ''));
    const repeated = keys.filter((key, index) => keys.indexOf(key) < index);
    return repeated.map((key) => `${file}: the text "${key}" is there twice`);
  });
}
