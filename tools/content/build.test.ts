/*
 * Runs the whole content build on throwaway projects and checks the files, the counts and the
 * problems that come out. A test writes packs and source code into a temporary folder with
 * project(), and builds them into the output folder of a site(). The two are separate, so builds
 * of different projects can go into one site to show what a later build keeps, rewrites or
 * removes. Builds are strict unless told otherwise, so a problem rejects the promise.
 */
import { existsSync, mkdtempSync, readFileSync, rmSync, writeFileSync } from 'node:fs';
import { tmpdir } from 'node:os';
import path from 'node:path';
import { circle, picture, rect, resize, svgDocument } from '@content/art/svg';
import { binary, type ContentPack, json, text } from '@content/pack';
import { Resvg } from '@resvg/resvg-js';
import { decode } from 'jpeg-js';
import { expect, it, onTestFinished, vi } from 'vitest';
import { buildContent } from './build';
import { listFiles, writeAtomically } from './files';
import { CDN_ROOT } from './paths';

/**
 * Wider than it is high, so that a swap of width and height would show in the size checks.
 */
const dot = (color: string) => picture(8, 6, circle(4, 3, 3, color));

function scratchFolder(): string {
  const folder = mkdtempSync(path.join(tmpdir(), 'content-'));
  onTestFinished(() => rmSync(folder, { recursive: true }));
  return folder;
}

/** A project of packs and one source file. A text stands for the code of a pack. */
function project(packs: Record<string, ContentPack | string>, code = ''): string {
  const root = scratchFolder();
  writeAtomically(path.join(root, 'src/view.ts'), code);
  for (const [name, pack] of Object.entries(packs)) {
    // JSON drops functions and turns NaN into null, so a pack that needs either has to be given as
    // code.
    const source = typeof pack === 'string' ? pack : `export default ${JSON.stringify(pack)};`;
    writeAtomically(path.join(root, 'content', name, 'index.ts'), source);
  }
  return root;
}

function site() {
  const outFolder = path.join(scratchFolder(), 'site');
  return {
    outFolder,
    build: (projectRoot: string, strict = true) => buildContent({ projectRoot, outFolder, strict }),
    has: (file: string) => existsSync(path.join(outFolder, file)),
    read: (file: string) => readFileSync(path.join(outFolder, file)),
  };
}

it('writes pictures, merged bundles and a CDN with its version list', async () => {
  const { build, read, outFolder } = site();
  const packs = {
    a: {
      cdn: { 'h5icon/1.png': dot('#ff0000'), 'h5icon/2.jpg': dot('#ff0000') },
      bundles: { guides: { 'first/100': json([1]) } },
    },
    b: {
      pictures: { 'art/ui/dot': dot('#00ff00'), 'icon/tulip': dot('#00ff00') },
      bundles: { guides: { note: text('你好') } },
    },
  };
  // No pack has the rose, so it can only come from the icon set, at 128 x 128, while the tulip
  // keeps the 8 x 6 of its pack. The name in the comment must not bring in a fourth picture.
  await build(project(packs, `// 'icon/only-a-comment'\nshow('icon/rose', 'icon/tulip', 'art/ui/dot');`));

  // A PNG starts with 8 bytes of signature and 8 of chunk length and type, so the width is at byte
  // 16 and the height at byte 20.
  const pngSize = (file: string) => [read(file).readUInt32BE(16), read(file).readUInt32BE(20)];
  expect(listFiles(path.join(outFolder, 'pictures'))).toEqual(['art/ui/dot.png', 'icon/rose.png', 'icon/tulip.png']);
  expect(pngSize('pictures/icon/rose.png')).toEqual([128, 128]);
  expect(pngSize('pictures/icon/tulip.png')).toEqual([8, 6]);
  expect(pngSize(`${CDN_ROOT}/h5icon/1.png`)).toEqual([8, 6]);
  expect(decode(read(`${CDN_ROOT}/h5icon/2.jpg`))).toMatchObject({ width: 8, height: 6 });
  expect(String(read(`${CDN_ROOT}/rs.txt`))).toMatch(/^h5icon\/1\.png#\d+\nh5icon\/2\.jpg#\d+$/);
  expect(JSON.parse(String(read('bundles/guides/manifest.json')))).toEqual({
    assets: { 'first/100': 'first/100.json', note: 'note.txt' },
  });
});

it('publishes a painted picture as it is, and draws it where it is a part of another or a photograph', async () => {
  const paint = new Resvg(svgDocument(picture(10, 10, rect(0, 0, 10, 10, '#ff0000')))).render().asPng();
  // Zero bytes fill the PNG up to a multiple of 3, so that in base64 the last three bytes begin a
  // new group and come out as the letters NaNN. A length of 100 gets 2 of them, which makes 102.
  // The picture data then holds NaN by chance, which must not count as a broken number.
  const png = Buffer.concat([paint, Buffer.alloc(3 - (paint.length % 3)), Buffer.from('NaNN', 'base64')]);
  const red = binary('.png', png);
  const { build, read } = site();
  const code = `const red = ${JSON.stringify(red)};
    red.png = Buffer.from(red.png);
    export default { cdn: { 'whole.png': red, 'whole.jpg': red, 'half.png': ${JSON.stringify(resize(red, 5))} } };`;
  await build(project({ a: code }));
  expect(read(`${CDN_ROOT}/whole.png`)).toEqual(png);
  expect(read(`${CDN_ROOT}/half.png`).readUInt32BE(16)).toBe(5);
  const { width, data } = decode(read(`${CDN_ROOT}/whole.jpg`));
  expect([width, data[0]]).toEqual([10, 254]);
});

it('rewrites only what changed or went missing, gives it a new version and removes what is gone', async () => {
  const { build, has, read, outFolder } = site();
  const versions = () => String(read(`${CDN_ROOT}/rs.txt`)).split('\n');
  const first = project({ a: { cdn: { 'a.png': dot('#ff0000'), 'b.png': dot('#00ff00'), 'c.txt': text('c') } } });
  await build(first);
  const [a, b] = versions();
  expect((await build(first)).written).toBe(0);
  rmSync(path.join(outFolder, CDN_ROOT, 'a.png'));
  // The hash list still knows a.png, but a hash counts only for a file that is found in the
  // folder, so this one is written again. The version list stays as it was, since versions come
  // from the sources.
  expect((await build(first)).written).toBe(1);

  const second = await build(project({ a: { cdn: { 'a.png': dot('#ff0000'), 'b.png': dot('#0000ff') } } }));
  // The two are b.png and the version list that names it. Removing c.txt is not counted.
  expect(second.written).toBe(2);
  expect(versions()).toContain(a);
  expect(versions()).not.toContain(b);
  expect(has(`${CDN_ROOT}/c.txt`)).toBe(false);
});

it('builds all that it can before it reports every problem', async () => {
  const { build, has } = site();
  const root = project(
    {
      good: { cdn: { 'good.png': dot('#ff0000'), 'bad.png': picture(8, 8, '<g>'), '../out.txt': text('') } },
      rival: { cdn: { 'good.png': dot('#0000ff') } },
      photos: `const sheet = { kind: 'picture', width: 4, height: 4, body: '' };
        export default { cdn: {
          'photo.png': { kind: 'binary', extension: '.jpg', bytes: Buffer.from('x') },
          glow: { kind: 'skeleton', sheet, data: {}, atlas: () => 'size: 8, 8\\n' },
        } };`,
      tags: `export default {
        tables: { word_tag: [{ id: 7, tag_color: 'lost' }] },
        pictureColumns: [{ table: 'word_tag', column: 'tag_color', path: (name) => 'entry/' + name + '.png' }],
      };`,
    },
    `show('icon/no-such-icon', 'art/no/such'); cdnPicture('shop/sign'); state.SetResURL('good');`,
  );
  writeAtomically(path.join(root, 'src/core/entry/preload_cdn.json'), '{ "view": { "jpg": ["shop/bg"] } }');
  await expect(build(root)).rejects.toThrow('10 problem(s)');
  expect(has(`${CDN_ROOT}/good.png`)).toBe(true);

  const warn = vi.spyOn(console, 'warn').mockImplementation(() => {});
  onTestFinished(() => warn.mockRestore());
  await build(root, false);
  for (const problem of [
    'bad.png" could not be made',
    'photo.png" has the wrong extension for a .jpg',
    'glow" is 4 x 4, unlike the one it replaces',
    'out.txt" is not a plain relative path',
    'good.png" is already declared by content/good',
    'table word_tag, row 7, column tag_color: the CDN has no "entry/lost.png"',
    "src/view.ts: the icon set has no 'icon/no-such-icon'",
    "src/view.ts: no content pack declares 'art/no/such'",
    'src/view.ts: the CDN has no picture "shop/sign"',
    'preload_cdn.json: the CDN has no "uiview_res/shop/bg.jpg"',
  ]) {
    expect(warn).toHaveBeenCalledWith(expect.stringContaining(problem));
  }
});

it('names a cause that keeps packs from loading once, without what they leave out, and keeps their files', async () => {
  const { build, has } = site();
  await build(project({ a: { cdn: { 'earlier.txt': text('kept') } } }));
  const user = `import '../looks'; export default {};`;
  // The missing picture shop/sign is a problem too, but it must stay unnamed while packs fail to
  // load, as it may only be a consequence.
  const root = project({ a: user, b: user, c: {} }, `cdnPicture('shop/sign');`);
  writeAtomically(path.join(root, 'content/looks.ts'), `const half = 1;\nthrow new Error('half finished');`);
  await expect(build(root)).rejects.toThrow(/1 problem\(s\):\s+content\/looks.ts:2: half finished \(skipped: a, b\)$/);
  expect(has(`${CDN_ROOT}/earlier.txt`)).toBe(true);
});

it('reports a wrong number once, not all that follows from it', async () => {
  const { build } = site();
  const broken = `export default {
    tables: { item_drop_config: [1, 2].map((ID) => ({ ID, type: 2, interval: Number.NaN })) },
    cdn: { 'a.png': ${JSON.stringify(picture(8, 8, rect(0, 0, Number.NaN, 8, '#ff0000')))} },
  };`;
  // Two rows and a drawing are spoilt. Tables are checked before anything is drawn, so the problem
  // that stays is that of the first row, whose key is joined from 1 and NaN.
  await expect(build(project({ a: broken }))).rejects.toThrow(/1 problem\(s\):.*\s.* row "1#NaN"/);
});

it('finds a text that one pack has twice, of which the first would be lost', async () => {
  const { build } = site();
  // Given as code, because in an object the second hello would have replaced the first before the
  // build saw it. The tea in notes is no repeat, as it belongs to another object than the one in
  // texts.
  const root = project({
    a: `export default {\n  texts: { hello: '你好', bye: '再见', 'hello': '早上好' } };`,
    b: `export default {\n  texts: {\n    tea:\n      '茶',\n  },\n  notes: { tea: '茶' },\n};`,
  });
  await expect(build(root)).rejects.toThrow(/1 problem\(s\):\s+content\/a\/index.ts: the text "hello" is there twice$/);
});

it('lets overlapping builds take turns, even after one that died holding the lock', async () => {
  const { build, outFolder } = site();
  // Linux gives out process numbers below 2 ** 22, so this one cannot belong to a running process
  // there, and the lock counts as left behind.
  const noSuchProcess = 2 ** 30;
  writeFileSync(`${outFolder}.lock`, String(noSuchProcess));
  const root = project({ a: { cdn: { 'a.png': dot('#ff0000') } } });
  const results = await Promise.all([build(root), build(root), build(root)]);
  // The first build to get the lock writes everything; the other two then find matching hashes and
  // write nothing.
  expect(results.filter(({ written }) => written > 0)).toHaveLength(1);
});
