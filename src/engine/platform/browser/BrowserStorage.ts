import type { KeyValueStorage } from '../Platform';

type DeviceStorage = Pick<Storage, 'getItem' | 'setItem' | 'removeItem' | 'clear' | 'key' | 'length'>;

/** The browser's storage, with memory standing in for whatever it refuses because it is full or disabled. */
export class BrowserStorage implements KeyValueStorage {
  /** Changes that the device did not take; `null` is a removal. */
  private readonly refused = new Map<string, string | null>();

  /** A function, because merely naming a disabled storage throws. */
  constructor(private readonly device: () => DeviceStorage) {}

  get(key: string): string | null {
    const kept = this.refused.get(key);
    if (kept !== undefined) return kept;
    try {
      return this.device().getItem(key);
    } catch {
      return null;
    }
  }

  set(key: string, value: string): void {
    if (this.attempt((device) => device.setItem(key, value))) this.refused.delete(key);
    else this.refused.set(key, value);
  }

  remove(key: string): void {
    if (this.attempt((device) => device.removeItem(key))) this.refused.delete(key);
    else this.refused.set(key, null);
  }

  keys(): string[] {
    const keys = new Set(this.refused.keys());
    this.attempt((device) => {
      for (let index = 0; index < device.length; index++) keys.add(device.key(index) ?? '');
    });
    return [...keys].filter((key) => this.get(key) !== null);
  }

  clear(): void {
    this.refused.clear();
    this.attempt((device) => device.clear());
  }

  private attempt(action: (device: DeviceStorage) => void): boolean {
    try {
      action(this.device());
      return true;
    } catch {
      return false;
    }
  }
}
