/*
 * Reads and writes settings through DataStorage under a fixed set of keys. Switches are stored as
 * 1 or -1 and go through SetValue, so they are logged like other writes.
 */
import { platform } from '@/engine';
import { DataStorage, loggable } from './DataStorage';

/** The keys that belong to the device, whoever is logged in. */
export enum Storage_key {
  GM_ServerSelection = 'GM_ServerSelection',
  GM_CDNSelection = 'GM_CDNSelection',
  OPENIDKEY = 'OPENIDKEY',
  GuideMaker_guiedId = 'GuideMaker_guiedId',
  GuideMaker_weakId = 'GuideMaker_weakId',
  Setting_Music = 'Setting_Music',
  Setting_Sound_Effect = 'Setting_Sound_Effect',
}

const YES = 1;
const NO = -1;

/** Device-wide settings, with a yes/no encoding. */
export class StorageUtil {
  static GetValue(key: Storage_key): string | undefined;
  static GetValue<Fallback>(key: Storage_key, fallback: Fallback): string | Fallback;
  static GetValue(key: Storage_key, fallback?: unknown): unknown {
    return DataStorage.getValue(key, fallback);
  }

  static SetValue(key: Storage_key, value: string | number): void {
    // The raw value must pass through loggable, because an OPENIDKEY value may never show up in
    // the console.
    platform().console.log(`localstorage set:=>${key}:${loggable(key, value)}`);
    DataStorage.setValue(key, value);
  }

  /**
   * The fallback counts only when the store gives undefined. Anything else is yes only if it
   * parses to 1, so "10" and "yes" read false even with a fallback of true.
   */
  static GetBool(key: Storage_key, fallback = false): boolean {
    const stored = DataStorage.getValue(key);
    return stored === undefined ? fallback : Number.parseInt(stored, 10) === YES;
  }

  static SetBool(key: Storage_key, value: boolean): void {
    StorageUtil.SetValue(key, value ? YES : NO);
  }
}
