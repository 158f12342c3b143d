import type { Archive, Change } from '../storage/Archive';
import { refuse } from './Refusal';

export type RecordKey = string | number;

/** One kind of shared record during one request. What it hands out are working copies: change them freely. */
export class Collection<T extends object> {
  /** What this request has read or written; undefined for a record that is not there. */
  private readonly touched = new Map<string, T | undefined>();

  constructor(
    private readonly archive: Archive,
    private readonly kind: string,
    private readonly count: () => number,
  ) {}

  get changes(): Change[] {
    return [...this.touched].map(([key, record]) => ({ kind: this.kind, key, record }));
  }

  /** Counts on from `base`, and never gives the id of a deleted record again. */
  nextId(base = 0): number {
    const id = base + this.count();
    // A counter that was damaged starts again, and must pass the records that there are.
    return this.peek(id) ? this.nextId(base) : id;
  }

  find(key: RecordKey): T | undefined {
    const name = String(key);
    if (!this.touched.has(name)) this.touched.set(name, this.archive.read(this.kind, name));
    return this.touched.get(name);
  }

  /** Refuses when there is none. */
  get(key: RecordKey): T {
    return this.find(key) ?? refuse('NotFound', `${this.kind} ${key}`);
  }

  ensure(key: RecordKey, create: () => T): T {
    return this.find(key) ?? this.put(key, create());
  }

  put(key: RecordKey, record: T): T {
    this.touched.set(String(key), record);
    return record;
  }

  delete(key: RecordKey): void {
    this.touched.set(String(key), undefined);
  }

  /** Numbers come in rising order. */
  keys(): string[] {
    return [...new Set([...this.archive.keys(this.kind), ...this.touched.keys()])]
      .filter((key) => !this.touched.has(key) || this.touched.get(key))
      .sort((a, b) => a.length - b.length || (a < b ? -1 : 1));
  }

  all(): T[] {
    return this.keys().map((key) => this.get(key));
  }

  /** A record for reading only, at the cost of no copy. */
  peek(key: RecordKey): Readonly<T> | undefined {
    const name = String(key);
    return this.touched.has(name) ? this.touched.get(name) : this.archive.view(this.kind, name);
  }
}
