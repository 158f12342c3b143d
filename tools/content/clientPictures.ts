import path from 'node:path';
import { hasIcon, icon } from '@content/art/icon';
import type { NamedPack } from '@content/pack';
import { listFiles, readIfPresent } from './files';
import type { OutputTree } from './OutputTree';
import { withoutComments } from './sources';

const SCANNED_FOLDERS = ['src', 'tests'];
const PICTURE_LITERAL = /(['"])((?:icon|art)\/[\w/-]*\w)\1/g;
const ICON_PREFIX = 'icon/';

function fileOf(name: string): string {
  return `pictures/${name}.png`;
}

function namesIn(code: string): string[] {
  return [...withoutComments(code).matchAll(PICTURE_LITERAL)].flatMap(([, , name]) => name ?? []);
}

/** The files of the pictures that these sources name. */
export function picturesNamedIn(sources: readonly string[]): Set<string> {
  return new Set(sources.flatMap(namesIn).map(fileOf));
}

/** The pictures that the code names, each with the first file that does. */
function findLiterals(projectRoot: string): Map<string, string> {
  const literals = new Map<string, string>();
  for (const folder of SCANNED_FOLDERS) {
    for (const file of listFiles(path.join(projectRoot, folder))) {
      // Unit tests beside the game's code name pictures of their own invention.
      if (!file.endsWith('.ts') || (folder === 'src' && file.endsWith('.test.ts'))) continue;
      for (const name of namesIn(readIfPresent(path.join(projectRoot, folder, file)) ?? '')) {
        if (!literals.has(name)) literals.set(name, `${folder}/${file}`);
      }
    }
  }
  return literals;
}

/** Adds the packs' own pictures and the icons that the code names; returns the names that lead nowhere. */
export function addClientPictures(tree: OutputTree, packs: readonly NamedPack[], projectRoot: string): string[] {
  for (const pack of packs) {
    for (const [name, art] of Object.entries(pack.pictures ?? {})) tree.add(fileOf(name), art, `content/${pack.name}`);
  }
  const problems: string[] = [];
  for (const [name, user] of findLiterals(projectRoot)) {
    if (tree.has(fileOf(name))) continue;
    const iconName = name.startsWith(ICON_PREFIX) ? name.slice(ICON_PREFIX.length) : undefined;
    if (iconName && hasIcon(iconName)) tree.add(fileOf(name), icon(iconName), user);
    else if (iconName) problems.push(`${user}: the icon set has no '${name}'`);
    else problems.push(`${user}: no content pack declares '${name}'`);
  }
  return problems;
}
