import { existsSync, readdirSync } from 'node:fs';
import path from 'node:path';
import { pathToFileURL } from 'node:url';
import type { ContentPack, NamedPack } from '@content/pack';
import { errorText } from './files';

export interface LoadedPacks {
  readonly packs: readonly NamedPack[];
  /** Why packs could not be loaded: one line for each cause, as a module that several packs use may be at fault. */
  readonly failures: readonly string[];
}

/** One line: the place in `content/` that began it, which in most lists is the entry itself, and what went wrong. */
function causeOf(error: unknown, folder: string, pack: string): string {
  const [syntaxError] = errorText(error).match(/(?<=ERROR: ).*/) ?? [];
  const trace = error instanceof Error ? String(error.stack) : '';
  const places = trace.split(folder + path.sep).flatMap((rest) => rest.match(/^[^:\n]+\.ts:\d+/) ?? []);
  const place = places.at(-1)?.replaceAll(path.sep, '/') ?? pack;
  return `content/${place}: ${syntaxError ?? errorText(error)}`;
}

/** Loads every `content/<name>/index.ts`, in the order of the names. */
export async function loadPacks(projectRoot: string): Promise<LoadedPacks> {
  const folder = path.join(projectRoot, 'content');
  const packs: NamedPack[] = [];
  const skipped = new Map<string, string[]>();
  for (const name of readdirSync(folder).sort()) {
    const entry = path.join(folder, name, 'index.ts');
    if (!existsSync(entry)) continue;
    try {
      const module: { default?: ContentPack } = await import(/* @vite-ignore */ pathToFileURL(entry).href);
      if (!module.default) throw new Error('it has no default export');
      packs.push({ ...module.default, name });
    } catch (error) {
      const cause = causeOf(error, folder, name);
      skipped.set(cause, [...(skipped.get(cause) ?? []), name]);
    }
  }
  return { packs, failures: [...skipped].map(([cause, names]) => `${cause} (skipped: ${names.join(', ')})`) };
}
