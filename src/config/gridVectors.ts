import { Vec2 } from '@/engine';
import { ConfigObjectParam, ENTRY_SEPARATOR, FIELD_SEPARATOR } from './ConfigObjectParam';

/** Reads "x#y"; a missing or non-numeric field gives NaN. */
export function formatStr2Vec2Int(text: string): Vec2 {
  const entry = new ConfigObjectParam(text.split(FIELD_SEPARATOR));
  return new Vec2(entry.int(0), entry.int(1));
}

/** Reads "x#y;x#y". */
export function formatStr2Vec2IntArr(text: string): Vec2[] {
  return text === '' ? [] : text.split(ENTRY_SEPARATOR).map(formatStr2Vec2Int);
}
