import { createHash } from 'node:crypto';
import { readFileSync } from 'node:fs';
import path from 'node:path';
import { svgDocument } from '@content/art/svg';
import { type ContentFile, json, type SkeletonFiles, text } from '@content/pack';
import { renderAsync } from '@resvg/resvg-js';
import { encode as encodeJpeg } from 'jpeg-js';
import { type Encoding, encodePng, isLarge } from './encodePng';
import { errorText, listFiles, readIfPresent, removeFile, writeAtomically } from './files';

type SingleFile = Exclude<ContentFile, SkeletonFiles>;

interface Output {
  /** Who asked for the file, for messages. */
  readonly owner: string;
  /** Of the source rather than the result, so that an unchanged picture is not even drawn. */
  readonly hash: string;
  readonly source: string | Uint8Array;
  readonly isSvg: boolean;
  readonly encoding?: Encoding;
  /** The files that a parcel is made of, once they are written. */
  readonly members?: readonly string[];
}

const DRAWN_AT_ONCE = 16;
const VERSION_HEX_DIGITS = 7;
const JPEG_QUALITY = 85;

function sourceOf(target: string, file: SingleFile): string | Uint8Array {
  switch (file.kind) {
    case 'picture':
      return file.png && target.endsWith('.png') ? file.png : svgDocument(file);
    case 'json':
      return JSON.stringify(file.value);
    case 'text':
      return file.text;
    case 'binary':
      return file.bytes;
  }
}

async function draw(file: string, svg: string, encoding: Encoding = ''): Promise<Uint8Array> {
  if (/<text[\s>]/.test(svg)) throw new Error('a picture cannot hold <text>; use lettering() or a label');
  // Painted parts are base64, which may spell anything.
  if (svg.replace(/"data:[^"]*"/g, '').includes('NaN')) throw new Error('the drawing holds NaN');
  const font = { loadSystemFonts: false };
  if (!file.endsWith('.jpg')) return encodePng(await renderAsync(svg, { font }), encoding);
  const { width, height, pixels } = await renderAsync(svg, { font, background: 'white' });
  return encodeJpeg({ width, height, data: pixels }, JPEG_QUALITY).data;
}

function wrap(folder: string, members: readonly string[]): Uint8Array {
  const contents = members.map((member) => readFileSync(path.join(folder, member)));
  return Buffer.concat([Buffer.from(`${JSON.stringify(contents.map(({ length }) => length))}\n`), ...contents]);
}

function readHashes(file: string): Map<string, string> {
  const lines = readIfPresent(file)?.split('\n') ?? [];
  return new Map(lines.map((line) => [line.slice(line.indexOf(' ') + 1), line.slice(0, line.indexOf(' '))]));
}

/** The files that a build wants, and the step that makes a folder hold exactly those. */
export class OutputTree {
  private readonly outputs = new Map<string, Output>();

  constructor(private readonly report: (problem: string) => void) {}

  has(file: string): boolean {
    return this.outputs.has(file);
  }

  /** A skeleton's path has no extension: it becomes three files. */
  add(target: string, file: ContentFile, owner: string): void {
    if (file.kind === 'skeleton') {
      const atlas = file.atlas(`${path.posix.basename(target)}.png`);
      const { width, height } = file.sheet;
      const fits = atlas.includes(`size: ${width}, ${height}\n`);
      if (!fits) this.report(`${owner}: the sheet of "${target}" is ${width} x ${height}, unlike the one it replaces`);
      this.add(`${target}.atlas`, text(atlas), owner);
      this.add(`${target}.json`, json(file.data), owner);
      this.add(`${target}.png`, file.sheet, owner);
      return;
    }
    if (target.split('/').some((segment) => segment === '' || segment === '..')) {
      this.report(`${owner}: "${target}" is not a plain relative path`);
      return;
    }
    const source = sourceOf(target, file);
    const isSvg = file.kind === 'picture' && typeof source === 'string';
    // The encoding is part of the version, because the same source gives other bytes with it.
    const encoding = isSvg && isLarge(file) && !file.keepsShades ? 'palette' : '';
    const hash = createHash('sha1').update(source).update(encoding).digest('hex');
    const earlier = this.outputs.get(target);
    if (!earlier) this.outputs.set(target, { owner, hash, source, isSvg, encoding });
    else if (earlier.hash !== hash) this.report(`${owner}: "${target}" is already declared by ${earlier.owner}`);
  }

  /** Adds a parcel of files that are there already, and returns the path that it got from their hash. */
  addParcel(pathOf: (hash: string) => string, members: readonly string[]): string {
    const hashes = members.map((member) => this.outputs.get(member)?.hash);
    const hash = createHash('sha1').update(hashes.join()).digest('hex');
    const target = pathOf(hash.slice(0, VERSION_HEX_DIGITS));
    this.outputs.set(target, { owner: 'the build', hash, source: '', isSvg: false, members });
    return target;
  }

  sourceSizeOf(file: string): number {
    return this.outputs.get(file)?.source.length ?? 0;
  }

  /** The files below a folder, each with a number that changes when its content does. */
  versionsUnder(folder: string): [path: string, version: number][] {
    return [...this.outputs]
      .filter(([file]) => file.startsWith(`${folder}/`))
      .sort(([a], [b]) => (a < b ? -1 : 1))
      .map(([file, { hash }]) => [
        file.slice(folder.length + 1),
        Number.parseInt(hash.slice(0, VERSION_HEX_DIGITS), 16),
      ]);
  }

  /** Writes what is new or changed since the last build and, unless told to keep them, removes all other files. */
  async writeTo(folder: string, { keepStale }: { keepStale: boolean }): Promise<{ files: number; written: number }> {
    const hashFile = `${folder}.hashes`;
    const earlierHashes = readHashes(hashFile);
    const hashes = new Map<string, string | undefined>();
    for (const file of listFiles(folder)) {
      if (keepStale || this.outputs.has(file)) hashes.set(file, earlierHashes.get(file));
      else removeFile(path.join(folder, file));
    }
    const changed = [...this.outputs].filter(([file, { hash }]) => hashes.get(file) !== hash);
    const saveHashes = () =>
      writeAtomically(hashFile, [...hashes].map(([file, hash]) => `${hash ?? '-'} ${file}`).join('\n'));

    // Forgotten first, so that an interrupted build cannot leave a new file under its old hash.
    for (const [file] of changed) hashes.delete(file);
    saveHashes();
    const write = async ([file, output]: [string, Output]) => {
      if (await this.write(folder, file, output)) hashes.set(file, output.hash);
    };
    const singles = changed.filter(([, { members }]) => !members);
    for (let start = 0; start < singles.length; start += DRAWN_AT_ONCE) {
      await Promise.all(singles.slice(start, start + DRAWN_AT_ONCE).map(write));
    }
    // A member that could not be written would lie in the parcel as it was before, under its new version.
    await Promise.all(changed.filter(([, { members }]) => members?.every((member) => hashes.has(member))).map(write));
    saveHashes();
    return { files: this.outputs.size, written: changed.length };
  }

  private async write(folder: string, file: string, output: Output): Promise<boolean> {
    const { source, isSvg, encoding, owner, members } = output;
    try {
      const content = members ? wrap(folder, members) : source;
      writeAtomically(path.join(folder, file), isSvg ? await draw(file, String(content), encoding) : content);
      return true;
    } catch (error) {
      this.report(`${owner}: "${file}" could not be made: ${errorText(error)}`);
      return false;
    }
  }
}
