import { mkdtempSync, rmSync } from 'node:fs';
import { createServer, type Server } from 'node:http';
import { tmpdir } from 'node:os';
import path from 'node:path';
import type { Mood } from '@server/core/Neighbours';
import { listen } from '@server/listen';
import { StandIn } from '@server/StandIn';
import { SqliteStore } from '@server/storage/SqliteStore';
import { createServer as createViteServer, type ViteDevServer } from 'vite';
import { buildClient, buildTestPages, DIST, type Tools, toolDefines } from './buildClient';
import { buildContent } from './content/build';
import { CONTENT_OUT, PROJECT_ROOT } from './content/paths';

export interface SiteOptions {
  /** 0, the default, takes any free port. */
  readonly port?: number;
  /** The sources as they are ('dev', the default), a fresh production build, or the one that lies in dist/. */
  readonly mode?: 'dev' | 'build' | 'dist';
  /** The `roots` of a running site, to serve the same build. Nothing is built then, and `mode` does not count. */
  readonly roots?: readonly string[];
  /** Where the world is kept; without it, it lasts as long as the site. */
  readonly dataDir?: string;
  /** By default they only answer, so that a test meets no surprise. */
  readonly neighbours?: Mood;
  /** The developer tools, in the client that is built and in the stand-in. Off by default. */
  readonly tools?: Tools;
  /** In 'dev' mode: reload the page when a source changes. */
  readonly watch?: boolean;
  /** Serve tests/browser/pages in the built modes too; 'dev' always does. */
  readonly testPages?: boolean;
  /** Whether a problem in the content stops the site or is only printed. */
  readonly strictContent?: boolean;
  /** The stand-in's clock, for moving time on. */
  readonly clock?: { now(): number };
}

export interface Site {
  /** Ends in "/". */
  readonly url: string;
  /** The folders of its build, which last until it is closed. */
  readonly roots: readonly string[];
  /** For arranging players and ordering faults. */
  readonly standIn: StandIn;
  close(): Promise<void>;
}

/** A network gives no order between a reply and a socket frame, so pushes wait this long. */
const PUSH_LAG_MS = 80;

/** Builds the content and serves the game and its stand-in from one loopback port. */
export async function startSite(options: SiteOptions = {}): Promise<Site> {
  const { port = 0, mode = 'dev', dataDir, clock = Date, strictContent = false, neighbours = 'answering' } = options;
  // Opened first, so that nobody waits through a build to hear that the world is in use.
  const store = dataDir ? new SqliteStore(dataDir) : undefined;
  const scratch = mkdtempSync(path.join(tmpdir(), 'flower-shop-'));
  const server = createServer();
  let vite: ViteDevServer | undefined;
  const cleanUp = async () => {
    await vite?.close();
    rmSync(scratch, { recursive: true, force: true });
  };

  try {
    let { roots } = options;
    if (!roots) {
      await buildContent({ strict: strictContent });
      if (mode === 'dev') vite = await startVite(server, options);
      roots = mode === 'dev' ? [] : await builtRoots(scratch, options);
    }
    const standIn = await StandIn.create({
      clock,
      random: Math.random,
      staticRoot: CONTENT_OUT,
      siteRoots: roots,
      store,
      settings: { pushLagMs: PUSH_LAG_MS, neighbours, developerTools: (options.tools ?? 'off') !== 'off' },
    });
    const { url, close } = await listen(standIn, server, port, vite?.middlewares);
    const closeAll = async () => {
      await cleanUp();
      await close();
      store?.close();
    };
    return { url, roots, standIn, close: closeAll };
  } catch (error) {
    await cleanUp();
    store?.close();
    throw error;
  }
}

function startVite(server: Server, { watch = false, tools }: SiteOptions): Promise<ViteDevServer> {
  return createViteServer({
    root: PROJECT_ROOT,
    logLevel: 'warn',
    define: toolDefines(tools),
    // The stand-in serves the content, so that tests can make a file fail.
    publicDir: false,
    server: {
      middlewareMode: true,
      ws: { server },
      watch: watch ? { ignored: ['**/.build/**', '**/.data/**'] } : null,
    },
  });
}

async function builtRoots(scratch: string, { mode, testPages = false, tools }: SiteOptions): Promise<string[]> {
  const client = mode === 'dist' ? DIST : path.join(scratch, 'client');
  const pages = path.join(scratch, 'pages');
  if (mode === 'build') await buildClient(client, { tools });
  if (testPages) await buildTestPages(pages, { tools });
  return [client, pages];
}
