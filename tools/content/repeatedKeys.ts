import { transform } from 'esbuild';
import { readSources } from './sources';

/** JavaScript keeps only the last entry of a key that an object has twice. The parser warns of it, but nobody is told. */
export async function repeatedKeyProblems(projectRoot: string): Promise<string[]> {
  const sources = Object.entries(readSources(projectRoot, 'content')).filter(([, code]) => code.includes('texts: {'));
  const problems = sources.map(async ([file, code]) => {
    // Code that cannot be parsed is reported where it is loaded.
    const { warnings } = await transform(code, { loader: 'ts', logLevel: 'silent' }).catch(() => ({ warnings: [] }));
    return warnings
      .filter(({ id }) => id === 'duplicate-object-key')
      .map(({ location, text }) => `${file}:${location?.line}: ${text}`);
  });
  return (await Promise.all(problems)).flat();
}
