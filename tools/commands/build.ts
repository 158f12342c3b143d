import { buildClient, DIST } from '../buildClient';
import { buildContent } from '../content/build';
import { runCommand } from './runCommand';

await runCommand(async () => {
  await buildContent();
  await buildClient(DIST, { withContent: true });
  console.log('The static site is in dist/.');
});
