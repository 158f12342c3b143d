/*
 * Builds the content and then the client, which takes the public folder along. Builds with
 * developer tools go to a folder of their own.
 */
import path from 'node:path';
import { buildClient, DEVELOPER_DIST, DIST, toolsAskedFor } from '../buildClient';
import { buildContent } from '../content/build';
import { runCommand } from './runCommand';

await runCommand(async () => {
  const tools = toolsAskedFor(process.argv);
  const folder = tools === 'off' ? DIST : DEVELOPER_DIST;
  await buildContent();
  await buildClient(folder, { withContent: true, tools });
  console.log(`The static site is in ${path.basename(folder)}/.`);
});
