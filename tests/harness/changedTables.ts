import { mkdirSync, mkdtempSync, readFileSync, rmSync, writeFileSync } from 'node:fs';
import { tmpdir } from 'node:os';
import path from 'node:path';
import { CONTENT_OUT } from '@tools/content/paths';
import { onTestFinished } from 'vitest';
import { CONFIG_BUNDLE, TABLE_NAMES, type TableName } from '@/config/tables';

export type Row = Readonly<Record<string, unknown>>;

/** Gives a table's new rows. */
export type TableChange = (name: TableName, rows: readonly Row[]) => readonly Row[];

const FOLDER = path.join('bundles', CONFIG_BUNDLE);

/** Writes the changed tables into a folder that stands in for the content's own until the test ends. */
export function changeTables(change: TableChange): string {
  const root = mkdtempSync(path.join(tmpdir(), 'flower-shop-'));
  onTestFinished(() => rmSync(root, { recursive: true, force: true }));
  mkdirSync(path.join(root, FOLDER), { recursive: true });
  for (const name of TABLE_NAMES) {
    const file = path.join(FOLDER, `${name}.json`);
    const rows: Row[] = JSON.parse(readFileSync(path.join(CONTENT_OUT, file), 'utf8'));
    writeFileSync(path.join(root, file), JSON.stringify(change(name, rows)));
  }
  return root;
}
