/** New texts by record name; undefined removes the record. */
export type Changes = ReadonlyMap<string, string | undefined>;

/** Where the records live between runs, as JSON texts by name. */
export interface Store {
  readAll(): Map<string, string>;
  /** Keeps all of the changes, or throws and keeps none. */
  write(changes: Changes): void;
  /** Moves a damaged record out of the way without losing it, and says where to. */
  setAside(name: string): string;
}

/** For tests. Give the same store to a second stand-in to play a restart. */
export class MemoryStore implements Store {
  private readonly texts: Map<string, string>;

  constructor(texts: Iterable<[name: string, text: string]> = []) {
    this.texts = new Map(texts);
  }

  readAll(): Map<string, string> {
    return new Map(this.texts);
  }

  write(changes: Changes): void {
    for (const [name, text] of changes) {
      if (text === undefined) this.texts.delete(name);
      else this.texts.set(name, text);
    }
  }

  setAside(name: string): string {
    this.texts.delete(name);
    return 'nowhere';
  }
}
