import { id, number, required, table, text, textKey } from './schema';

/** Texts, settings and small lookups. */
export const lookupTables = {
  zh_Hans: table('key', { key: required(text), word: required(text) }),
  /** The message of a server result code; shown when `is_show` is 1. */
  error_code: table('id', { id, error_code_key: textKey, is_show: number }),
  /** Named settings, each with a number and a text. */
  globalconfig: table('id', { id: required(text), neirong1: number, neirong2: text }),
  /** Help texts, by view type. */
  note: table('id', { id, txtDes: textKey }),
  buff: table('id', { id, des: textKey }),

  // The client never loads the rest.
  options_events: table('id', { id }),
  property: table('id', { id, name: text }),
};
