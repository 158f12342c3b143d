import { platform } from '@/engine';

/** An insertion-ordered map whose `add` refuses a key that is already there. */
export class Dictionary<K, V> {
  private readonly entries = new Map<K, V>();

  get length(): number {
    return this.entries.size;
  }

  size(): number {
    return this.entries.size;
  }

  isEmpty(): boolean {
    return this.entries.size === 0;
  }

  /** The first value under a key wins, unless `replaceSameKey` is set. */
  add(key: K, value: V, replaceSameKey = false): boolean {
    if (replaceSameKey || !this.entries.has(key)) return this.set(key, value);
    platform().console.error(`已有重复 key: ${String(key)}`);
    return false;
  }

  /** A key that is already there keeps its place. */
  set(key: K, value: V): true {
    this.entries.set(key, value);
    return true;
  }

  get(key: K): V | undefined {
    return this.entries.get(key);
  }

  hasKey(key: K): boolean {
    return this.entries.has(key);
  }

  hasValue(value: V): boolean {
    return this.values().includes(value);
  }

  /** The keys that hold this value. */
  findValue(value: V): K[] {
    return this.keys().filter((key) => this.entries.get(key) === value);
  }

  remove(key: K): boolean {
    return this.entries.delete(key);
  }

  delete(key: K): boolean {
    return this.remove(key);
  }

  clear(): void {
    this.entries.clear();
  }

  keys(): K[] {
    return [...this.entries.keys()];
  }

  values(): V[] {
    return [...this.entries.values()];
  }

  keyValues(): [K, V][] {
    return [...this.entries];
  }

  /** Walks the live entries, key first. Returning exactly `false` stops the walk. */
  forEach(callback: (key: K, value: V) => unknown): void {
    for (const [key, value] of this.entries) {
      if (callback(key, value) === false) return;
    }
  }

  [Symbol.iterator](): IterableIterator<[K, V]> {
    return this.entries.entries();
  }

  /** The values are shared, not copied. */
  clone(): Dictionary<K, V> {
    const copy = new Dictionary<K, V>();
    for (const [key, value] of this.entries) copy.add(key, value);
    return copy;
  }

  toString(): string {
    return this.keyValues()
      .map(([key, value]) => `[${String(key)}: ${String(value)}]`)
      .join(',');
  }

  /** A record fit for JSON: nested dictionaries, maps and lists are converted too. */
  toObject(): Record<string, unknown> {
    return recordOf(this.entries);
  }
}

function recordOf(entries: Iterable<[unknown, unknown]>): Record<string, unknown> {
  return Object.fromEntries([...entries].map(([key, value]) => [String(key), plainValue(value)]));
}

function plainValue(value: unknown): unknown {
  if (value instanceof Dictionary || value instanceof Map) return recordOf(value);
  return Array.isArray(value) ? value.map(plainValue) : value;
}
