import { z } from 'zod';
import { parseJson } from '../core/parseJson';
import { refuse } from '../core/Refusal';
import { percentDecoded } from './messages';

export interface Call {
  readonly api: string;
  readonly args: unknown[];
  /** Every pair of the query as text, `*` included: what the signature covers. */
  readonly pairs: Readonly<Record<string, string>>;
}

const callShape = z.tuple([z.string(), z.array(z.unknown())]);
/** The client escapes neither "&" nor "=" in values, so a pair ends only where a known key begins. */
const NEXT_PAIR = /&(?=(?:version|timestamp|appName|channel_code|token|sign)=)/;

/** Reads a request's query. Its JSON is everything after "*=", raw "&" and "+" included, so no stock parser will do. */
export function parseCall(query: string): Call {
  const text = percentDecoded(query) ?? refuse('BadRequest', 'the query is wrongly escaped');
  const [, head = '', json = ''] = /^(?:(.*?)&)??\*=(.*)$/s.exec(text) ?? refuse('BadRequest', 'the query has no "*"');
  const [api, args] = parseJson(json, callShape) ?? refuse('BadRequest', '"*" is not [name, arguments]');
  const pairs = head.split(NEXT_PAIR).map((pair) => {
    const [key = '', ...value] = pair.split('=');
    return [key, value.join('=')];
  });
  return { api, args, pairs: { ...Object.fromEntries(pairs), '*': json } };
}
