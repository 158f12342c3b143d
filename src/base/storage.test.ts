/*
 * Checks how stored texts turn into switches, and what clearing and logging do to keys and values.
 */
import { expect, test } from 'vitest';
import { startHeadless } from '@/engine/testing';
import { DataStorage } from './DataStorage';
import { Storage_key, StorageUtil } from './StorageUtil';

test.each([
  ['1', true],
  ['', true],
  ['-1', false],
  ['10', false],
  ['yes', false],
])('a switch that is on by default and stored as %j reads %s', (stored, expected) => {
  startHeadless();
  // Written past SetBool, which can only store 1 or -1.
  DataStorage.setValue(Storage_key.Setting_Music, stored);
  expect(StorageUtil.GetBool(Storage_key.Setting_Music, true)).toBe(expected);
});

// "_42" is also contained in "NewItem1_421", so a plain substring match in clearKey would remove
// one key too many.
test('clearing by match spares the other keys, and the open id is never logged', () => {
  const { platform } = startHeadless();
  DataStorage.setValue('NewItem1_42', -1);
  DataStorage.setValue('NewItem1_421', -1);
  StorageUtil.SetValue(Storage_key.OPENIDKEY, 'abcdef123456');
  DataStorage.clearKey('_42');
  DataStorage.clearKey('OPENIDKEY');
  expect(platform.storage.keys()).toEqual(['NewItem1_421']);
  expect(JSON.stringify(platform.console.lines)).not.toContain('abcdef123456');
});
