/*
 * Builds a tiny site into a scratch folder, serves it over HTTP and reads it through SiteFiles as
 * a browser would. Each test looks at two things: the contents read and the addresses that really
 * reached the server. The cache outlives a single visit, so a later visit shows what a returning
 * player must fetch again.
 */
import { mkdtempSync, rmSync } from 'node:fs';
import { createServer } from 'node:http';
import { tmpdir } from 'node:os';
import path from 'node:path';
import { type ContentPack, json, text } from '@content/pack';
import { listen } from '@server/listen';
import { StandIn } from '@server/StandIn';
import { expect, it, onTestFinished } from 'vitest';
import type { HttpResponse } from '@/engine';
import { SiteFiles } from '@/engine/platform/browser/SiteFiles';
import { buildContent } from './build';
import { writeAtomically } from './files';
import { CDN_ROOT, CONTENT_OUT } from './paths';

const [RULES, NOTE] = ['bundles/guides/rules.json', 'bundles/guides/note.txt'];

/** A small site over real HTTP, and a visitor whose cache keeps what it is told to keep for good. */
async function startSmallSite() {
  const scratch = mkdtempSync(path.join(tmpdir(), 'flower-shop-'));
  const outFolder = path.join(scratch, 'site');
  const standIn = await StandIn.create({
    clock: Date,
    random: Math.random,
    staticRoot: CONTENT_OUT,
    siteRoots: [outFolder],
  });
  const { url: origin, close } = await listen(standIn, createServer(), 0);
  // The server is closed before its folder is deleted.
  onTestFinished(() => close().then(() => rmSync(scratch, { recursive: true })));
  const cache = new Map<string, HttpResponse>();

  async function build(edition: number): Promise<void> {
    const pack: ContentPack = {
      bundles: { guides: { rules: json([edition]), note: text(`note ${edition}`) } },
      cdn: { 'units/1.json': json({ edition }) },
    };
    // Each edition needs a folder of its own: packs are loaded with import, which keeps a module
    // by its address and would return the first edition again.
    const projectRoot = path.join(scratch, `edition${edition}`);
    writeAtomically(path.join(projectRoot, 'content/a/index.ts'), `export default ${JSON.stringify(pack)};`);
    await buildContent({ projectRoot, outFolder });
  }

  async function visit(...addresses: string[]) {
    const asked: string[] = [];
    // A new SiteFiles for each visit remembers nothing, so only the cache carries over.
    const files = new SiteFiles({
      async send({ url }) {
        const kept = cache.get(url);
        if (kept) return kept;
        // Drops the part of an address that changes with the content, so game-abc1234.txt is noted
        // as game.txt and 1.json?ts=5 as 1.json.
        asked.push(url.replace(/-\w{7}\.|\?.*/, (part) => (part.endsWith('.') ? '.' : '')));
        const response = await fetch(origin + url);
        const reply = { status: response.status, body: new Uint8Array(await response.arrayBuffer()) };
        // Only answers marked immutable are kept, so files.json is asked for on every visit.
        if (response.headers.get('cache-control')?.includes('immutable')) cache.set(url, reply);
        return reply;
      },
    });
    const read: string[] = [];
    // One at a time, which keeps the order of the noted addresses fixed.
    for (const url of addresses) read.push(new TextDecoder().decode((await files.send({ method: 'GET', url })).body));
    return { read, asked };
  }

  await build(1);
  return { standIn, origin, build, visit };
}

it('brings small files in one parcel, none twice, and the changed ones after a rebuild', async () => {
  const { build, visit } = await startSmallSite();
  const wanted = [RULES, 'bundles/ab_ConfigJson/items.json', NOTE];
  // The rules and the items both arrive inside the game parcel, so neither appears here, while the
  // note is fetched by itself.
  const asked = ['files.json', 'parcels/game.txt', NOTE];
  expect(await visit(...wanted)).toEqual({ read: ['[1]', '[]', 'note 1'], asked });
  expect(await visit(...wanted)).toEqual({ read: ['[1]', '[]', 'note 1'], asked: ['files.json'] });
  // The cache still holds the first edition, so the parcel and the note are asked for again only
  // because their full addresses have changed.
  await build(2);
  expect(await visit(...wanted)).toEqual({ read: ['[2]', '[]', 'note 2'], asked });
});

it('takes a CDN file from a parcel only at the version that was packed', async () => {
  const { visit } = await startSmallSite();
  const unit = `${CDN_ROOT}/units/1.json`;
  // The version that the build gave the unit is the second field of rs.txt, between the # signs.
  const version = (await visit(`${CDN_ROOT}/rs.txt`)).read[0]?.split('#')[1];
  expect((await visit(`${unit}?ts=${version}`)).asked).not.toContain(unit);
  // Another version than the packed one must go to the server, or the parcel would answer with the
  // wrong content.
  expect((await visit(`${unit}?ts=1`)).asked).toContain(unit);
});

// Covers a list or parcel that is absent or cut off, and also one that arrives with status 200 but
// cannot be used.
it.each([
  [/files\.json/, { status: 404 }],
  [/files\.json/, { status: 200, body: '<html>' }],
  [/parcels/, 'disconnect'],
  [/parcels/, { status: 200, body: '[3,3]\ncut' }],
] as const)('fetches the file itself when %s fails with %j', async (what, failure) => {
  const { standIn, visit } = await startSmallSite();
  // Infinity makes the fault last, so asking again cannot hide it and only the file's own address
  // can help.
  standIn.faults.fail(what, failure, Infinity);
  expect((await visit(RULES)).read).toEqual(['[1]']);
});

it('compresses texts, and answers a question after an unchanged file without a body', async () => {
  const { origin } = await startSmallSite();
  const { headers } = await fetch(`${origin}files.json`);
  expect([headers.get('content-encoding'), headers.get('cache-control')]).toEqual(['gzip', 'no-cache']);
  // By the Fetch standard, a request with if-none-match gets cache-control no-cache unless it sets
  // that header itself, and no-cache can make a server send the whole file instead of 304.
  const question = { 'if-none-match': headers.get('etag') ?? '', 'cache-control': 'max-age=0' };
  expect((await fetch(`${origin}files.json`, { headers: question })).status).toBe(304);
});
