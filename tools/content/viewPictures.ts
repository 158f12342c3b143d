import path from 'node:path';
import { readIfPresent } from './files';
import type { OutputTree } from './OutputTree';
import { CDN_ROOT } from './paths';
import { type Sources, withoutComments } from './sources';

const PRELOAD_LIST = 'src/core/entry/preload_cdn.json';
const VIEW_FOLDER = 'uiview_res';
const EXTENSIONS = ['png', 'jpg'];
const PICTURE_CALL = /\b(cdnPicture|SetResURL)\(\s*'([^'\\]+)'\s*[,)]/g;

function preloadedFiles(projectRoot: string): string[] {
  const list = readIfPresent(path.join(projectRoot, PRELOAD_LIST));
  const keysByExtension: Record<string, string[]> = list ? JSON.parse(list).view : {};
  return Object.entries(keysByExtension).flatMap(([type, keys]) => keys.map((key) => `${VIEW_FOLDER}/${key}.${type}`));
}

/** The CDN pictures that the client preloads, or that its screens name by a literal, and that no pack has. */
export function missingViewPictures(tree: OutputTree, sources: Sources, projectRoot: string): string[] {
  const isOnCdn = (file: string) => tree.has(`${CDN_ROOT}/${file}`);
  const problems = preloadedFiles(projectRoot)
    .filter((file) => !isOnCdn(file))
    .map((file) => `${PRELOAD_LIST}: the CDN has no "${file}"`);
  for (const [file, source] of Object.entries(sources)) {
    for (const [, caller, name] of withoutComments(source).matchAll(PICTURE_CALL)) {
      // `SetResURL` also serves the sprites whose paths start at the CDN's root.
      const stems = [`${VIEW_FOLDER}/${name}`, ...(caller === 'SetResURL' ? [name] : [])];
      const isThere = stems.some((stem) => EXTENSIONS.some((type) => isOnCdn(`${stem}.${type}`)));
      if (!isThere) problems.push(`${file}: the CDN has no picture "${name}"`);
    }
  }
  return problems;
}
