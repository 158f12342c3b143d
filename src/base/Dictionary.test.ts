/*
 * Checks duplicate keys, changes during a walk and conversion to plain records. The first test
 * starts the headless engine because a refused `add` writes to the platform's console.
 */
import { expect, test } from 'vitest';
import { startHeadless } from '@/engine/testing';
import { Dictionary } from './Dictionary';

test('the first value under a key wins, and a replaced one keeps its place', () => {
  const { platform } = startHeadless();
  const names = new Dictionary<number | string, string>();
  names.add(1, 'a');
  // The text '1' and the number 1 are different keys, so this is no duplicate.
  names.add('1', 'b');
  expect(names.add(1, 'c')).toBe(false);
  expect(platform.console.errors).toEqual([['已有重复 key: 1']]);
  expect(names.values()).toEqual(['a', 'b']);
  names.add(1, 'd', true);
  expect(names.toString()).toBe('[1: d],[1: b]');
});

test('a walk follows changes made on the way and stops only at false', () => {
  const numbers = new Dictionary<number, number>();
  for (const key of [1, 2, 3]) numbers.add(key, key);
  const seen: number[] = [];
  // biome-ignore lint/suspicious/useIterableCallbackReturn: this walk reads its callback's result
  numbers.forEach((key) => {
    seen.push(key);
    numbers.remove(2);
    numbers.set(4, 4);
    numbers.set(5, 5);
    return key === 4 ? false : 0;
  });
  // Key 2 is gone before the walk reaches it, while 4 and 5 join at the end. The 0 returned for 1
  // and 3 does not stop the walk; `false` at 4 does, before 5.
  expect(seen).toEqual([1, 3, 4]);
});

test('toObject enters dictionaries, maps and lists', () => {
  const inner = new Dictionary<number, unknown>();
  inner.add(7, new Map([['k', 1]]));
  const outer = new Dictionary<string, unknown>();
  outer.add('list', [inner]);
  expect(outer.toObject()).toEqual({ list: [{ 7: { k: 1 } }] });
});
