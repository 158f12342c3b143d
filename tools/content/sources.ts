import path from 'node:path';
import { listFiles, readIfPresent } from './files';

/** Source code by file name. */
export type Sources = Readonly<Record<string, string>>;

const COMMENT_LINE = /^\s*(?:\/\/|\/?\*).*$/gm;

export function withoutComments(source: string): string {
  return source.replace(COMMENT_LINE, '');
}

/** The code of these folders of the project, without its tests. */
export function readSources(projectRoot: string, ...folders: string[]): Sources {
  const files = folders
    .flatMap((folder) => listFiles(path.join(projectRoot, folder)).map((file) => `${folder}/${file}`))
    .filter((file) => file.endsWith('.ts') && !file.endsWith('.test.ts'));
  return Object.fromEntries(files.map((file) => [file, readIfPresent(path.join(projectRoot, file)) ?? '']));
}
