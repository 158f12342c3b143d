import { mkdirSync } from 'node:fs';
import { join } from 'node:path';
import Database from 'libsql';
import { z } from 'zod';
import type { Changes, Store } from './Store';

export const WORLD_FILE = 'world.db';

/** The lock is taken with the first statement and held until the process ends, however it ends. */
const SET_UP = `
  PRAGMA locking_mode = EXCLUSIVE;
  PRAGMA journal_mode = WAL;
  PRAGMA synchronous = FULL;
  BEGIN EXCLUSIVE;
  CREATE TABLE IF NOT EXISTS records (name TEXT PRIMARY KEY, text TEXT NOT NULL);
  CREATE TABLE IF NOT EXISTS damaged (name TEXT NOT NULL, text TEXT NOT NULL);
  COMMIT;`;

const rowsShape = z.array(z.object({ name: z.string(), text: z.string() }));

/** The world's file cannot be used; the message says why and what to do. */
export class StoreError extends Error {}

/** The whole world in one SQLite file, which one process at a time can hold. */
export class SqliteStore implements Store {
  private readonly file: string;
  private readonly db: Database.Database;

  constructor(folder: string) {
    this.file = join(folder, WORLD_FILE);
    this.db = this.explained(() => {
      mkdirSync(folder, { recursive: true });
      const db = new Database(this.file);
      db.exec(SET_UP);
      return db;
    });
  }

  readAll(): Map<string, string> {
    const rows = this.explained(() => rowsShape.parse(this.db.prepare('SELECT name, text FROM records').all()));
    return new Map(rows.map(({ name, text }) => [name, text]));
  }

  write(changes: Changes): void {
    this.atomically(() => {
      for (const [name, text] of changes) {
        if (text === undefined) this.run('DELETE FROM records WHERE name = ?', name);
        else this.run('INSERT OR REPLACE INTO records VALUES (?, ?)', name, text);
      }
    });
  }

  setAside(name: string): string {
    this.atomically(() => {
      this.run('INSERT INTO damaged SELECT name, text FROM records WHERE name = ?', name);
      this.run('DELETE FROM records WHERE name = ?', name);
    });
    return `the table "damaged" of ${this.file}`;
  }

  close(): void {
    if (!this.db.open) return;
    // The driver keeps a connection until its statements are collected, so the lock has to be given up by hand.
    this.explained(() =>
      this.db.exec('PRAGMA journal_mode = DELETE; PRAGMA locking_mode = NORMAL; SELECT 1 FROM records LIMIT 1;'),
    );
    this.db.close();
  }

  private run(sql: string, ...values: string[]): void {
    this.db.prepare(sql).run(values);
  }

  private atomically(work: () => void): void {
    this.db.exec('BEGIN');
    try {
      work();
      this.db.exec('COMMIT');
    } catch (error) {
      // After some failures, a full disk for one, the database has rolled back by itself.
      if (this.db.inTransaction) this.db.exec('ROLLBACK');
      throw error;
    }
  }

  private explained<T>(work: () => T): T {
    try {
      return work();
    } catch (cause) {
      const reason = cause instanceof Error ? cause.message : String(cause);
      const problem = reason.includes('locked')
        ? 'is in use by another stand-in. Stop that one'
        : `cannot be used (${reason}). Mend that, or move it away`;
      throw new StoreError(`${this.file} ${problem}, or choose another folder with DATA_DIR.`, { cause });
    }
  }
}
