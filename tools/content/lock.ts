import { mkdirSync, statSync, writeFileSync } from 'node:fs';
import path from 'node:path';
import { setTimeout as sleep } from 'node:timers/promises';
import { errorCode, readIfPresent, removeFile } from './files';

const RETRY_MS = 50;
/** No build takes this long; it covers a holder whose process id has since gone to another program. */
const ABANDONED_MS = 180_000;

function isRunning(pid: number): boolean {
  try {
    process.kill(pid, 0);
    return true;
  } catch (error) {
    return errorCode(error) === 'EPERM';
  }
}

function isAbandoned(file: string): boolean {
  const holder = Number(readIfPresent(file));
  if (holder > 0 && !isRunning(holder)) return true;
  const takenAt = statSync(file, { throwIfNoEntry: false })?.mtimeMs;
  return takenAt !== undefined && Date.now() - takenAt > ABANDONED_MS;
}

function tryToTake(file: string): boolean {
  try {
    writeFileSync(file, String(process.pid), { flag: 'wx' });
    return true;
  } catch (error) {
    if (errorCode(error) !== 'EEXIST') throw error;
    if (isAbandoned(file)) removeFile(file);
    return false;
  }
}

/** Runs `work` while no other holder of the lock file does, in this process or another. */
export async function withLock<T>(file: string, work: () => Promise<T>): Promise<T> {
  mkdirSync(path.dirname(file), { recursive: true });
  while (!tryToTake(file)) await sleep(RETRY_MS);
  try {
    return await work();
  } finally {
    removeFile(file);
  }
}
