/*
 * Checks the client's production build by what ends up in its scripts. One build with the
 * developer tools off is made in memory beforehand, and the tests share its chunks without
 * changing them; a second, with the tools on, serves a single comparison. Some tests trace chunks
 * back to the source files inside them, and others search the finished code for telling strings.
 */
import path from 'node:path';
import { build, type Rolldown } from 'vite';
import { beforeAll, expect, it, vi } from 'vitest';
import { SCRIPT_EXPORTS } from '@/engine/platform/browser/scripts';
import manifest from '../package.json' with { type: 'json' };
import { type Tools, toolDefines } from './buildClient';
import { PROJECT_ROOT } from './content/paths';
import { STAGES, stages } from './stages';

/**
 * Matches paths from the project root with forward slashes, which is why `sourcesOf` replaces the
 * separators of Windows.
 */
const GAME_CODE = /^src\/(config|core|widgets|game|devtools)\/.*\.ts$/;
const UNUSED_VALUE = 'a-value-that-no-code-reads';
const USED_VALUE = 'a-suffix-of-our-own';

let chunks: Rolldown.OutputChunk[] = [];

beforeAll(async () => {
  // Asks for the tools although the build is made with them off, so that a later test can show
  // that the release ignores this. The stubs must be in place before the build reads the
  // environment.
  vi.stubEnv('VITE_MODULE_GM', 'true');
  vi.stubEnv('VITE_BUILD_VERSION', '');
  vi.stubEnv('VITE_UNUSED', UNUSED_VALUE);
  vi.stubEnv('VITE_SIGN_SUFFIX', USED_VALUE);
  chunks = await chunksWith('off');
});

async function chunksWith(tools: Tools): Promise<Rolldown.OutputChunk[]> {
  const options = { plugins: [stages()], define: toolDefines(tools), build: { write: false } };
  const result = await build({ root: PROJECT_ROOT, logLevel: 'warn', ...options });
  // Keeps the scripts and drops other assets, which have no module ids.
  return 'output' in result ? result.output.flatMap((file) => ('moduleIds' in file ? [file] : [])) : [];
}

function sourcesOf({ moduleIds }: Rolldown.OutputChunk): string[] {
  return moduleIds.map((id) => path.relative(PROJECT_ROOT, id).replaceAll(path.sep, '/'));
}

/** Our sources that a browser must download before it can run this one. */
function downloadedWith(source: string): string[] {
  const needed = new Set(chunks.filter((chunk) => sourcesOf(chunk).includes(source)));
  // Without this, a source that is in no chunk would give an empty list, and the test for game
  // code would pass for nothing.
  expect(needed.size, `chunks that hold ${source}`).toBe(1);
  // A Set also visits what is added during the walk, so imports of imports are followed to the
  // end, and a cycle stops because no chunk enters twice. Dynamic imports are left out, as they do
  // not hold up the script.
  for (const { imports } of needed) {
    for (const chunk of chunks) if (imports.includes(chunk.fileName)) needed.add(chunk);
  }
  return [...needed].flatMap(sourcesOf).filter((file) => file.startsWith('src/'));
}

it.each(STAGES.start)('keeps game code out of %s', (source) => {
  expect(downloadedWith(`src/${source}.ts`).filter((file) => GAME_CODE.test(file))).toEqual([]);
});

it.each(Object.entries(STAGES))('brings the %s stage as one script', (stage, sources) => {
  const holderOf = (source: string) => chunks.find((chunk) => sourcesOf(chunk).includes(`src/${source}.ts`));
  const imported = new Set(sources.flatMap((source) => holderOf(source)?.imports ?? []));
  const stageNames = Object.keys(STAGES);
  // A stage may import only from stages listed before it, so the order of the keys in STAGES
  // counts. The first may import nothing but the runtime.
  const allowed = ['rolldown-runtime', ...stageNames.slice(0, stageNames.indexOf(stage))];
  expect(sources.map((source) => holderOf(source)?.name)).toEqual(sources.map(() => stage));
  expect(
    chunks.filter(({ fileName, name }) => imported.has(fileName) && !allowed.includes(name)).map(({ name }) => name),
  ).toEqual([]);
});

it('ends each script with its exports, by which the client knows that all of it has arrived', () => {
  const ours = chunks.filter((chunk) => sourcesOf(chunk).some((file) => file.startsWith('src/')));
  // Where the pattern is not found, `search` gives -1 and the slice is just the last character,
  // which cannot match, so that chunk is reported too.
  expect(ours.filter(({ code }) => !/^export\{[^}]*\};?\s*$/.test(code.slice(code.search(SCRIPT_EXPORTS))))).toEqual(
    [],
  );
});

it('makes no preload links, which some browsers never ask for again when one is lost', () => {
  expect(chunks.filter(({ code }) => code.includes('modulepreload')).map(({ name }) => name)).toEqual([]);
});

it('keeps the developer tools out of a release, whatever the environment says, and in a developer build', async () => {
  const toolsIn = (built: Rolldown.OutputChunk[]) =>
    built.flatMap(sourcesOf).filter((file) => file.includes('devtools'));
  expect(toolsIn(chunks)).toEqual([]);
  expect(chunks.filter(({ code }) => code.includes('gm.addAllItem'))).toEqual([]);
  // Shows that the same search does find the tools when they are there, so the empty result above
  // means something.
  expect(toolsIn(await chunksWith('on'))).toContain('src/devtools/gm/GMLogic.ts');
});

it('ships only the variables that the code reads, and of package.json only the version', () => {
  const isShipped = (value: string) => chunks.some(({ code }) => code.includes(value));
  expect([isShipped(manifest.version), isShipped(manifest.description)]).toEqual([true, false]);
  expect([isShipped(USED_VALUE), isShipped(UNUSED_VALUE)]).toEqual([true, false]);
});
