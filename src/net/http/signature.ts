import { md5 } from '@noble/hashes/legacy.js';
import { bytesToHex, utf8ToBytes } from '@noble/hashes/utils.js';

/**
 * The signature of a request record: the MD5 of its pairs, sorted by key, followed by the shared suffix.
 * Lists and records count as their JSON text, so a server may pass `*` as the text it received.
 * A `sign` member of the record is left out.
 */
export function signature(params: Readonly<Record<string, unknown>>, suffix: string): string {
  const pairs = Object.keys(params)
    .filter((key) => key !== 'sign')
    .sort()
    .map((key) => `${key}=${plainText(params[key])}&`);
  return bytesToHex(md5(utf8ToBytes(pairs.join('') + suffix)));
}

function plainText(value: unknown): string {
  return typeof value === 'object' ? JSON.stringify(value) : String(value);
}
