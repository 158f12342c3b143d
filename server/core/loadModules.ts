import { readdirSync } from 'node:fs';
import type { Module } from './module';

const FOLDER = new URL('../modules/', import.meta.url);

/** Every module of server/modules, in the order of their file names, which is also the order in which they listen. */
export function loadModules(): Promise<Module[]> {
  const files = readdirSync(FOLDER).filter((file) => file.endsWith('.ts') && !file.endsWith('.test.ts'));
  return Promise.all(files.sort().map(load));
}

async function load(file: string): Promise<Module> {
  const exports: { default?: Module } = await import(/* @vite-ignore */ new URL(file, FOLDER).href);
  if (!exports.default) throw new Error(`server/modules/${file} exports no module; helpers belong in server/rules`);
  return exports.default;
}
