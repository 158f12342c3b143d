import { once } from 'node:events';
import { createServer } from 'node:net';
import { toolsAskedFor } from '../buildClient';
import { CommandError } from '../CommandError';
import { startSite } from '../site';
import { runCommand } from './runCommand';

const DEFAULT_PORT = 5173;
const DEFAULT_DATA_DIR = '.data';
const PARENT = process.ppid;
const PARENT_CHECK_MS = 500;

/** Asked first, so that nobody waits through a build to hear that the port is taken. */
async function requireFree(port: number): Promise<void> {
  const probe = createServer();
  try {
    await once(probe.listen(port, '127.0.0.1'), 'listening');
  } catch (error) {
    const isTaken = error instanceof Error && 'code' in error && error.code === 'EADDRINUSE';
    throw new CommandError(`Port ${port} ${isTaken ? 'is taken' : 'cannot be used'}; choose another with PORT.`);
  }
  await once(probe.close(), 'close');
}

/** A signal to npm alone is not passed on, but then this process is left with another parent. */
function toldToEnd(): Promise<void> {
  return new Promise((end) => {
    for (const signal of ['SIGINT', 'SIGTERM', 'SIGHUP']) process.once(signal, () => end());
    setInterval(() => process.ppid !== PARENT && end(), PARENT_CHECK_MS).unref();
  });
}

await runCommand(async () => {
  const port = Number(process.env.PORT || DEFAULT_PORT);
  const isDev = process.argv.includes('--dev');
  const tools = toolsAskedFor(process.argv);
  await requireFree(port);

  console.log('Building…');
  const site = await startSite({
    port,
    mode: isDev ? 'dev' : 'build',
    watch: isDev,
    tools,
    strictContent: !isDev,
    dataDir: process.env.DATA_DIR || DEFAULT_DATA_DIR,
    neighbours: 'lively',
  });
  // Only that kind of build heeds the login screen's choice of server and CDN.
  console.log(`The flower shop is open at ${site.url}${tools === 'withLogin' ? '?build=dev' : ''}`);
  if (tools !== 'off') console.log('The developer tools are on: press F2 in the game.');
  await toldToEnd();
  await site.close();
  process.exit();
});
