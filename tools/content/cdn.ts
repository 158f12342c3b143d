/*
 * Puts the CDN files of all packs into the output tree, with a list of their versions, and looks
 * for pictures that table cells name but no pack supplies. The files go in first, because both the
 * list and the search read the filled tree. Problems found here are returned, which lets the
 * caller leave them out when a pack failed to load.
 */
import { type ContentFile, type NamedPack, type PictureColumn, text } from '@content/pack';
import type { OutputTree } from './OutputTree';
import { CDN_ROOT } from './paths';

const VERSION_LIST = 'rs.txt';
const NO_PICTURE = new Set(['', '0']);

function hasFittingExtension(file: string, content: ContentFile): boolean {
  // The tree appends these three endings itself: "glow" becomes glow.atlas, glow.json and
  // glow.png.
  if (content.kind === 'skeleton') return !/\.(atlas|json|png)$/.test(file);
  if (content.kind === 'binary') return file.endsWith(content.extension);
  return (content.kind === 'picture' ? /\.(png|jpg)$/ : /\.\w+$/).test(file);
}

/** Adds the packs' CDN files and the list of their versions; returns what is wrong with them. */
export function addCdn(tree: OutputTree, packs: readonly NamedPack[]): string[] {
  const problems: string[] = [];
  for (const pack of packs) {
    const owner = `content/${pack.name}`;
    for (const [file, content] of Object.entries(pack.cdn ?? {})) {
      const kind = content.kind === 'binary' ? content.extension : content.kind;
      const fits = hasFittingExtension(file, content);
      if (!fits) problems.push(`${owner}: CDN path "${file}" has the wrong extension for a ${kind}`);
      // A row that names it needs no second complaint.
      if (fits || content.kind === 'binary') tree.add(`${CDN_ROOT}/${file}`, content, owner);
    }
  }
  // Taken before the list itself is added, so the list has no line of its own. A version is the
  // start of the source's hash read as a number: the digits 000001f give 31.
  const lines = tree.versionsUnder(CDN_ROOT).map(([file, version]) => `${file}#${version}`);
  tree.add(`${CDN_ROOT}/${VERSION_LIST}`, text(lines.join('\n')), 'the build');

  const columns = packs.flatMap((pack) => pack.pictureColumns ?? []);
  return [...problems, ...columns.flatMap((column) => missingPictures(tree, packs, column))];
}

function missingPictures(tree: OutputTree, packs: readonly NamedPack[], declared: PictureColumn): string[] {
  const { table, column } = declared;
  // The rows come from the declaration's own table, which the union of all tables cannot express.
  const pathsOf = declared.path as (cell: string, row: object) => string | readonly string[];
  return packs.flatMap((pack) => {
    const rows: readonly object[] = pack.tables?.[table] ?? [];
    return rows.flatMap((row, index) => {
      const cells = new Map<string, unknown>(Object.entries(row));
      // A missing cell becomes '' and the number 0 becomes '0', and both mean that the row has no
      // picture.
      const cell = String(cells.get(column) ?? '');
      if (NO_PICTURE.has(cell)) return [];
      const where = `table ${table}, row ${cells.get('id') ?? `number ${index + 1}`}, column ${column}`;
      return [pathsOf(cell, row)]
        .flat()
        .filter((file) => !tree.has(`${CDN_ROOT}/${file}`))
        .map((file) => `content/${pack.name}: ${where}: the CDN has no "${file}"`);
    });
  });
}
