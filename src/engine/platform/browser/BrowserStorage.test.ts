/*
 * Checks `BrowserStorage` against a device storage that throws on access, and against one that can
 * be read but refuses writes. `refuse` plays both parts.
 */
import { expect, it } from 'vitest';
import { BrowserStorage } from './BrowserStorage';

function refuse(): never {
  throw new Error('refused');
}

it('keeps values for the run when the storage is disabled', () => {
  const storage = new BrowserStorage(refuse);
  storage.set('a', '1');
  storage.set('b', '2');
  storage.remove('b');
  expect([storage.get('a'), storage.get('b'), storage.get('c'), storage.keys()]).toEqual(['1', null, null, ['a']]);
  storage.clear();
  expect(storage.keys()).toEqual([]);
});

it('prefers a value that a full storage refused to the old one that it still holds', () => {
  // The device lists 'a' and so do the refused changes, yet `keys` must name it once.
  const full = { length: 1, key: () => 'a', getItem: () => 'old', setItem: refuse, removeItem() {}, clear() {} };
  const storage = new BrowserStorage(() => full);
  expect(storage.get('a')).toBe('old');
  storage.set('a', 'new');
  expect([storage.get('a'), storage.keys()]).toEqual(['new', ['a']]);
});
