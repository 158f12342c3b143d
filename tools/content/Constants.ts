import type { Sources } from './sources';

type Value = number | string;

const LITERAL = String.raw`'[^'\\\n]*'|\d[\d_]*`;
const PLAIN = new RegExp(String.raw`^(export )?const (\w+) = (${LITERAL});`, 'gm');
const GROUP = /^(export )?(?:enum (\w+)|const (\w+) =) \{([^{}]*)\}/gm;
const MEMBER = new RegExp(String.raw`(\w+)(?::| =) (${LITERAL})\s*(?:,|$)`, 'g');

function literalValue(code: string): Value | undefined {
  if (code.startsWith("'")) return code.slice(1, -1);
  return /^\d[\d_]*$/.test(code) ? Number(code.replaceAll('_', '')) : undefined;
}

/**
 * The values of the constants that the code spells out: top-level numbers and texts, and the members of enumerations
 * and flat objects. They are read from the source text, because most of the client cannot be imported without a page.
 */
export class Constants {
  private readonly byFile = new Map<string, Value | undefined>();
  private readonly exported = new Map<string, Value | undefined>();

  constructor(sources: Sources) {
    for (const [file, code] of Object.entries(sources)) {
      for (const [, exported, name = '', literal = ''] of code.matchAll(PLAIN))
        this.add(file, !!exported, name, literal);
      for (const [, exported, enumName, objectName, body = ''] of code.matchAll(GROUP)) {
        for (const [, member, literal = ''] of body.matchAll(MEMBER)) {
          this.add(file, !!exported, `${enumName ?? objectName}.${member}`, literal);
        }
      }
    }
  }

  /** What a literal or a name means in a file; nothing for a value that is only known at run time. */
  valueIn(file: string, expression: string): Value | undefined {
    return literalValue(expression) ?? this.byFile.get(`${file} ${expression}`) ?? this.exported.get(expression);
  }

  private add(file: string, isExported: boolean, name: string, literal: string): void {
    const value = literalValue(literal);
    this.byFile.set(`${file} ${name}`, value);
    if (!isExported) return;
    // Imports are not followed, so a name that two files export with different values stays unknown.
    const isAmbiguous = this.exported.has(name) && this.exported.get(name) !== value;
    this.exported.set(name, isAmbiguous ? undefined : value);
  }
}
