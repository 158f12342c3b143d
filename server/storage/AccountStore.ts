import { mkdirSync, readdirSync, readFileSync, renameSync, writeFileSync } from 'node:fs';
import { basename, join } from 'node:path';

/** Where the records live between runs, as JSON texts by name. */
export interface AccountStore {
  readAll(): Map<string, string>;
  write(name: string, text: string): void;
  /** Moves a damaged record out of the way without losing it, and says where to. */
  setAside(name: string): string;
}

/** For tests. Give the same store to a second stand-in to play a restart. */
export class MemoryAccountStore implements AccountStore {
  private readonly texts = new Map<string, string>();

  readAll(): Map<string, string> {
    return new Map(this.texts);
  }

  write(name: string, text: string): void {
    this.texts.set(name, text);
  }

  setAside(name: string): string {
    this.texts.delete(name);
    return 'nowhere';
  }
}

const EXTENSION = '.json';

/** One file per record. A file is replaced by renaming, so a crash leaves the old text or the new, never half. */
export class FileAccountStore implements AccountStore {
  constructor(private readonly folder: string) {
    mkdirSync(folder, { recursive: true });
  }

  readAll(): Map<string, string> {
    const names = readdirSync(this.folder)
      .filter((file) => file.endsWith(EXTENSION))
      .map((file) => basename(file, EXTENSION));
    return new Map(names.map((name) => [name, readFileSync(this.pathOf(name), 'utf8')]));
  }

  write(name: string, text: string): void {
    const draft = `${this.pathOf(name)}.tmp`;
    writeFileSync(draft, text, { flush: true });
    renameSync(draft, this.pathOf(name));
  }

  setAside(name: string): string {
    const target = `${this.pathOf(name)}.damaged-${crypto.randomUUID()}`;
    renameSync(this.pathOf(name), target);
    return target;
  }

  private pathOf(name: string): string {
    return join(this.folder, name + EXTENSION);
  }
}
