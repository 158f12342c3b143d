/*
 * Builds the content alone and reports how many files were written.
 */
import { buildContent } from '../content/build';
import { runCommand } from './runCommand';

await runCommand(async () => {
  const { files, written } = await buildContent();
  console.log(`Content: ${files} files, ${written} written.`);
});
