import path from 'node:path';
import { build, type Rolldown } from 'vite';
import { beforeAll, expect, it } from 'vitest';
import { PROJECT_ROOT } from './content/paths';
import { STAGES, stages } from './stages';

/** What the start scene is made of, beside the engine. */
const ENTRY_CODE = [
  /^src\/(main|boot)\.ts/,
  /^src\/engine\//,
  /^src\/launcher\/(App|ScreenAdapter|buildDefines)\.ts/,
  /^src\/launcher\/startup\/(GameStartUp|SDKIniter|StartUp\.prefab)\.ts/,
  /^src\/ui\/(FailureMessage|kit\/theme)\.ts/,
];
const GAME_CODE = /^src\/(config|core|widgets|game|devtools)\/.*\.ts$/;

let chunks: Rolldown.OutputChunk[] = [];

beforeAll(async () => {
  const result = await build({ root: PROJECT_ROOT, logLevel: 'warn', plugins: [stages()], build: { write: false } });
  if ('output' in result) chunks = result.output.flatMap((file) => ('moduleIds' in file ? [file] : []));
});

function sourcesOf({ moduleIds }: Rolldown.OutputChunk): string[] {
  return moduleIds.map((id) => path.relative(PROJECT_ROOT, id).replaceAll(path.sep, '/'));
}

/** Our sources that a browser must download before it can run this one. */
function downloadedWith(source: string): string[] {
  const needed = new Set(chunks.filter((chunk) => sourcesOf(chunk).includes(source)));
  expect(needed.size, `chunks that hold ${source}`).toBe(1);
  for (const { imports } of needed) {
    for (const chunk of chunks) if (imports.includes(chunk.fileName)) needed.add(chunk);
  }
  return [...needed].flatMap(sourcesOf).filter((file) => file.startsWith('src/'));
}

it('keeps launcher and game code out of the entry chunk', () => {
  expect(downloadedWith('src/main.ts').filter((file) => !ENTRY_CODE.some((allowed) => allowed.test(file)))).toEqual([]);
});

it.each(STAGES.launcher)('keeps game code out of %s', (bundle) => {
  expect(downloadedWith(`src/${bundle}.ts`).filter((file) => GAME_CODE.test(file))).toEqual([]);
});

it.each(Object.entries(STAGES))('brings the %s stage as one script', (stage, sources) => {
  const holderOf = (source: string) => chunks.find((chunk) => sourcesOf(chunk).includes(`src/${source}.ts`));
  const imported = new Set(sources.flatMap((source) => holderOf(source)?.imports ?? []));
  const stageNames = Object.keys(STAGES);
  const allowed = ['rolldown-runtime', ...stageNames.slice(0, stageNames.indexOf(stage))];
  expect(sources.map((source) => holderOf(source)?.name)).toEqual(sources.map(() => stage));
  expect(
    chunks.filter(({ fileName, name }) => imported.has(fileName) && !allowed.includes(name)).map(({ name }) => name),
  ).toEqual([]);
});
