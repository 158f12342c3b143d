import { DataStorage } from '@/base/DataStorage';
import { Logger } from '@/base/Logger';
import { GameCtrl } from '@/launcher/GameCtrl';

const TRUE = 1;
const FALSE = -1;

/**
 * Marks and preferences kept on this device, apart for each account. A key is a `ZqLocalSaveKey`; the `_byAnykey`
 * forms are the same operations, used with a key that is followed by an id.
 */
export class ZqLocalSave {
  static userkey(key: string): string {
    return `${key}_${GameCtrl.Instance.account.userId}`;
  }

  static GetValue(key: string): string | undefined;
  static GetValue(key: string, fallback: string): string;
  static GetValue(key: string, fallback?: string): string | undefined {
    return DataStorage.getValue(ZqLocalSave.userkey(key), fallback);
  }

  static SetValue(key: string, value: string): void {
    const storedKey = ZqLocalSave.userkey(key);
    Logger.Show(`StorageSave=>${storedKey}:${value}`);
    DataStorage.setValue(storedKey, value);
  }

  /** A damaged text counts as absent. */
  static GetNumber(key: string, fallback = 0): number {
    const value = Number.parseFloat(ZqLocalSave.GetValue(key, ''));
    return Number.isFinite(value) ? value : fallback;
  }

  static SetNumber(key: string, value: number): void {
    ZqLocalSave.SetValue(key, String(value));
  }

  static GetBool(key: string, fallback = false): boolean {
    return ZqLocalSave.GetNumber(key, fallback ? TRUE : FALSE) > 0;
  }

  static SetBool(key: string, value = false): void {
    ZqLocalSave.SetNumber(key, value ? TRUE : FALSE);
  }

  static readonly GetValue_byAnykey = ZqLocalSave.GetValue;
  static readonly SetValue_byAnykey = ZqLocalSave.SetValue;
  static readonly GetNumber_byAnykey = ZqLocalSave.GetNumber;
  static readonly SetNumber_byAnykey = ZqLocalSave.SetNumber;
  static readonly GetBool_byAnykey = ZqLocalSave.GetBool;
  static readonly SetBool_byAnykey = ZqLocalSave.SetBool;
}
