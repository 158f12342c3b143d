// The site that the Chromium tests play on: the production build and the real stand-in, with accounts of its own.
import { mkdtempSync, rmSync } from 'node:fs';
import { tmpdir } from 'node:os';
import path from 'node:path';
import { startSite } from '@tools/site';

const dataDir = mkdtempSync(path.join(tmpdir(), 'flower-shop-accounts-'));
process.once('exit', () => rmSync(dataDir, { recursive: true, force: true }));

const site = await startSite({ mode: process.env.USE_DIST ? 'dist' : 'build', testPages: true, dataDir });
process.once('SIGTERM', () => site.close().then(() => process.exit()));
console.log(`Serving ${site.url} from ${JSON.stringify(site.roots)}`);
