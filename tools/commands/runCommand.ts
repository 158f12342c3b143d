import { StoreError } from '@server/storage/SqliteStore';
import { CommandError } from '../CommandError';
import { ContentError } from '../content/build';

/** The line with which Node or the bundler reports what the disk refuses. It names the file where that is known. */
const DISK_TROUBLE =
  /^.*(no space left|quota exceeded|read-only file system|permission denied|operation not permitted|, mkdir ).*$/im;

/** Prints an error in a sentence where that says it all, and otherwise with its stack. */
export function printError(error: unknown): void {
  const isExplained = error instanceof CommandError || error instanceof ContentError || error instanceof StoreError;
  const [trouble] = (error instanceof Error && DISK_TROUBLE.exec(error.message)) || [];
  if (isExplained) console.error(error.message);
  else console.error(trouble ? `A file cannot be used: ${trouble.trim()}` : error);
}

export async function runCommand(command: () => Promise<unknown> | void): Promise<void> {
  try {
    await command();
  } catch (error) {
    printError(error);
    process.exitCode = 1;
  }
}
