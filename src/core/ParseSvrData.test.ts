/*
 * Checks how `ParseSvrData` copies a server object, using a model with one converted key and one
 * getter.
 */
import { expect, test } from 'vitest';
import { startHeadless } from '@/engine/testing';
import { ParseSvrData } from './ParseSvrData';

class Stall extends ParseSvrData {
  price = 0;

  get status(): string {
    return 'computed';
  }

  protected override custom(key: string, value: unknown): boolean {
    if (key === 'price') this.price = Number(value);
    return key === 'price';
  }
}

test('a model takes every key but the status code, its computed members and its prototype', () => {
  startHeadless();
  const stall = new Stall();
  // `JSON.parse` makes `__proto__` an own key, which an object literal would not, so the copy loop
  // really meets it.
  stall.parse(JSON.parse('{"code":0,"status":"sent","__proto__":{},"price":"5","extra":1}'));
  expect({ ...stall }).toEqual({ price: 5, extra: 1 });
  expect(stall.status).toBe('computed');
});
