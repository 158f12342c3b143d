import { readFileSync } from 'node:fs';
import { isDeepStrictEqual } from 'node:util';
import type { TableName, TableRowInput } from '@/config/tables';
import { pngSize } from './art/pngSize';
import { nameFaults } from './entries';

/**
 * SVG markup in a box of `width` by `height` pixels, y down. Drawn with the helpers of `content/art`, or painted: see
 * `binary`.
 */
export interface Picture {
  readonly kind: 'picture';
  readonly width: number;
  readonly height: number;
  readonly body: string;
  /** For a gradient that is shown much enlarged: fewer shades would turn it into stripes. */
  readonly keepsShades?: boolean;
  /** The finished file of a painted picture, which is published as it is. */
  readonly png?: Uint8Array;
}

export interface JsonFile {
  readonly kind: 'json';
  readonly value: unknown;
}

export interface TextFile {
  readonly kind: 'text';
  readonly text: string;
}

/** Ready-made bytes, such as a sound. */
export interface BinaryFile {
  readonly kind: 'binary';
  /** With its dot. */
  readonly extension: string;
  readonly bytes: Uint8Array;
}

/** Becomes three files of one name: ".atlas", ".json" and ".png". Made with `content/art/skeleton`. */
export interface SkeletonFiles {
  readonly kind: 'skeleton';
  readonly sheet: Picture;
  readonly data: unknown;
  /** The atlas text names its picture, whose name is only known once the skeleton has a path. */
  readonly atlas: (pictureName: string) => string;
}

export type ContentFile = Picture | JsonFile | TextFile | BinaryFile | SkeletonFiles;

export type TableRows = { readonly [N in TableName]?: readonly TableRowInput<N>[] };

/** Says that a column names CDN files, so that the build fails on a row whose file is missing. */
export type PictureColumn = {
  [N in TableName]: {
    readonly table: N;
    readonly column: keyof TableRowInput<N> & string;
    /** The CDN paths that a filled cell stands for; none where the row needs no picture. */
    readonly path: (cell: string, row: TableRowInput<N>) => string | readonly string[];
  };
}[TableName];

/** One feature's share of the content. Several packs may add rows to one table and files to one bundle. */
export interface ContentPack {
  /** Rows by table name. */
  readonly tables?: TableRows;
  /** Chinese text by text key. */
  readonly texts?: Readonly<Record<string, string>>;
  /** CDN files by their path under the root folder, with extension ("h5icon/10010001.png"); a skeleton has none. */
  readonly cdn?: Readonly<Record<string, ContentFile>>;
  /**
   * Pictures shipped with the client, by the literal that names them in the code. An "icon/…" that no pack brings is
   * taken from the icon set.
   */
  readonly pictures?: Readonly<Record<`${'art' | 'icon'}/${string}`, Picture>>;
  /** Data bundles by name; in each, files by asset path, without extension. */
  readonly bundles?: Readonly<Record<string, Readonly<Record<string, ContentFile>>>>;
  /** Web pages beside the game, by their path under the site's root. */
  readonly site?: Readonly<Record<string, TextFile>>;
  /** Checked against the rows and CDN files of all packs. */
  readonly pictureColumns?: readonly PictureColumn[];
}

/** A pack with the name of its folder. */
export interface NamedPack extends ContentPack {
  readonly name: string;
}

export function defineContent(pack: ContentPack): ContentPack {
  const { tables = {}, cdn, pictures, bundles = {} } = pack;
  const [noTable] = Object.entries(tables).find(([, rows]) => !Array.isArray(rows)) ?? [];
  if (noTable) throw new Error(`the table ${noTable} is no list of rows`);
  for (const files of [cdn, pictures, ...Object.values(bundles)]) {
    const [lost] = Object.entries(files ?? {}).find(([, file]) => !(file instanceof Object)) ?? [];
    if (lost) throw new Error(`"${lost}" has no content: is a name misspelt, or a "binary" missing?`);
  }
  return pack;
}

export function json(value: unknown): JsonFile {
  return { kind: 'json', value };
}

export function text(content: string): TextFile {
  return { kind: 'text', text: content };
}

/**
 * A finished file, by its path from the project's folder; bytes that were made come with their extension alone. A PNG
 * goes wherever a drawing does: alone, resized, or as a part of larger drawings.
 */
export function binary(file: `${string}.${'png' | 'PNG'}`, bytes?: Uint8Array): Picture;
export function binary(file: string, bytes?: Uint8Array): BinaryFile;
export function binary(file: string, bytes: Uint8Array = readFileSync(file)): Picture | BinaryFile {
  const extension = file.slice(file.lastIndexOf('.')).toLowerCase();
  if (extension === '.png') return painted(file, Buffer.from(bytes));
  if (bytes.length === 0) throw new Error(`"${file}" is empty`);
  return { kind: 'binary', extension, bytes };
}

function painted(file: string, png: Buffer): Picture {
  const { width, height } = pngSize(file, png);
  const href = `data:image/png;base64,${png.toString('base64')}`;
  return { kind: 'picture', width, height, body: `<image width="${width}" height="${height}" href="${href}"/>`, png };
}

/** Builds a record from a list, for the `texts` and `cdn` of a catalogue: `collect(FLOWERS, (f) => ({ [key]: value }))`. */
export function collect<Item, Value>(
  items: readonly Item[],
  entriesOf: (item: Item, index: number) => Readonly<Record<string, Value>>,
): Record<string, Value> {
  const collected: Record<string, Value> = {};
  items.forEach((item, index) => {
    nameFaults(item, () => {
      for (const [key, value] of Object.entries(entriesOf(item, index))) {
        const isTaken = Object.hasOwn(collected, key) && !isDeepStrictEqual(collected[key], value);
        if (isTaken) throw new Error(`another entry has brought "${key}"`);
        collected[key] = value;
      }
    });
  });
  return collected;
}

/** Lists of numbers as the text of one cell: "1#2;3#4". */
export function compound(entries: readonly (readonly number[])[]): string {
  return entries.map((entry) => entry.join('#')).join(';');
}
