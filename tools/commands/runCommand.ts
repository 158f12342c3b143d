import { ContentError } from '../content/build';

/** A failure that its message explains in full, so no stack is printed. */
export class CommandError extends Error {}

export async function runCommand(command: () => Promise<void> | void): Promise<void> {
  try {
    await command();
  } catch (error) {
    console.error(error instanceof CommandError || error instanceof ContentError ? error.message : error);
    process.exitCode = 1;
  }
}
