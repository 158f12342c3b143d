import { StoreError } from '@server/storage/SqliteStore';
import { ContentError } from '../content/build';

/** A failure that its message explains in full, so no stack is printed. */
export class CommandError extends Error {}

export async function runCommand(command: () => Promise<void> | void): Promise<void> {
  try {
    await command();
  } catch (error) {
    const isExplained = error instanceof CommandError || error instanceof ContentError || error instanceof StoreError;
    console.error(isExplained ? error.message : error);
    process.exitCode = 1;
  }
}
