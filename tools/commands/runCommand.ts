import { StoreError } from '@server/storage/SqliteStore';
import { CommandError } from '../CommandError';
import { ContentError } from '../content/build';
import { errorCode } from '../content/files';

/** What the file system refuses for a reason that the reader can remove. */
const FILE_TROUBLE = new Map<unknown, string>([
  ['EACCES', 'this user may not write there'],
  ['EPERM', 'this user may not write there'],
  ['EROFS', 'it can only be read'],
  ['ENOSPC', 'the disk is full'],
  ['EDQUOT', 'the disk quota is used up'],
]);

/** Prints an error in a sentence where that says it all, and otherwise with its stack. */
export function printError(error: unknown): void {
  const trouble = FILE_TROUBLE.get(errorCode(error));
  const isExplained = error instanceof CommandError || error instanceof ContentError || error instanceof StoreError;
  if (trouble) console.error(`Cannot write ${fileOf(error)}: ${trouble}.`);
  else console.error(isExplained ? error.message : error);
}

function fileOf(error: unknown): unknown {
  return error instanceof Error && 'path' in error ? error.path : 'a file';
}

export async function runCommand(command: () => Promise<unknown> | void): Promise<void> {
  try {
    await command();
  } catch (error) {
    printError(error);
    process.exitCode = 1;
  }
}
