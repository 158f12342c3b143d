import { platform } from '@/engine';

/** Texts kept on the device between runs. An empty text counts as absent. */
export class DataStorage {
  static getValue(key: string): string | undefined;
  static getValue<Fallback>(key: string, fallback: Fallback): string | Fallback;
  static getValue(key: string, fallback?: unknown): unknown {
    return platform().storage.get(key) || fallback;
  }

  static setValue(key: string, value: string | number): void {
    platform().storage.set(key, String(value));
  }

  static removeValue(key: string): void {
    platform().storage.remove(key);
  }

  /** Removes every key that ends in the text, so that user 12's are not taken for user 123's. */
  static clearKey(match: string): void {
    const { storage, console } = platform();
    for (const key of storage.keys().reverse()) {
      if (!key.endsWith(match)) continue;
      console.log(`删除本地缓存 key:${key}, value:${loggable(key, storage.get(key))}`);
      storage.remove(key);
    }
  }
}

/** The local open id is all it takes to log in, so it stays out of the console. */
export function loggable(key: string, value: string | number | null): string {
  return key === 'OPENIDKEY' ? '***' : String(value);
}
