import { Storage_key, StorageUtil } from '@/base/StorageUtil';
import { randomInt } from '@/engine';

const ID_LENGTH = 12;
const HEX = 16;

/** The device's own open id, which stands in for a channel identity wherever there is no channel login. */
export class UUID {
  /** The stored id; the first call makes one. */
  static GetOpenID(): string {
    const id = StorageUtil.GetValue(Storage_key.OPENIDKEY) || UUID.getUUID();
    UUID.CheckOpenID(id);
    return id;
  }

  /** Stores an id, unless it is the stored one. */
  static CheckOpenID(value: string): void {
    if (StorageUtil.GetValue(Storage_key.OPENIDKEY) !== value) StorageUtil.SetValue(Storage_key.OPENIDKEY, value);
  }

  static getUUID(): string {
    return Array.from({ length: ID_LENGTH }, () => randomInt(0, HEX).toString(HEX)).join('');
  }
}
