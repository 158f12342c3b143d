// Runs one TypeScript tool, first installing the packages if they are missing or out of date.
// Plain JavaScript with no imports beyond Node's own, because on a fresh clone there is nothing else.
import { spawnSync } from 'node:child_process';
import { existsSync, readFileSync } from 'node:fs';
import { resolve } from 'node:path';
import { fileURLToPath, pathToFileURL } from 'node:url';

/** What the bundler asks for; "engines" in package.json says the same. */
const OLDEST_MINOR = { 20: 19, 22: 12 };
const [major, minor] = process.versions.node.split('.').map(Number);
if (major <= 22 && !(minor >= OLDEST_MINOR[major])) {
  console.error(
    `This is Node ${process.versions.node}. The game needs 20.19 or a later 20, or 22.12 or anything later.`,
  );
  process.exit(1);
}

process.chdir(fileURLToPath(new URL('..', import.meta.url)));

const readJson = (file) => JSON.parse(readFileSync(file, 'utf8'));

const libc = process.report.getReport().header.glibcVersionRuntime ? 'glibc' : 'musl';

const includes = (allowed, value) => !allowed || allowed.includes(value);

/** Native code comes as optional packages, one for each platform, of which npm installs those that suit this one. */
function isInstalled([folder, { version, os, cpu, libc: libcs }]) {
  const suits = includes(os, process.platform) && includes(cpu, process.arch) && includes(libcs, libc);
  if (folder === '' || !suits) return true;
  const manifest = `${folder}/package.json`;
  return existsSync(manifest) && readJson(manifest).version === version;
}

if (!Object.entries(readJson('package-lock.json').packages).every(isInstalled)) {
  console.log('Installing packages…');
  const { status } = spawnSync('npm ci --include=dev --include=optional --no-audit --no-fund', {
    stdio: 'inherit',
    shell: true,
  });
  if (status !== 0) process.exit(status ?? 1);
}

// The tool sees the arguments that it would see had it been started directly.
const tool = resolve(process.argv[2]);
process.argv.splice(1, 2, tool);
const { register } = await import('tsx/esm/api');
register();
await import(pathToFileURL(tool).href);
