import { readdirSync } from 'node:fs';
import path from 'node:path';
import { build } from 'vite';
import { PROJECT_ROOT } from './content/paths';
import { stages } from './stages';

export const DIST = path.join(PROJECT_ROOT, 'dist');

const TEST_PAGES = path.join(PROJECT_ROOT, 'tests', 'browser', 'pages');

/** The production build of the client. With `withContent` the folder is a whole static site. */
export async function buildClient(outDir: string, { withContent = false } = {}): Promise<void> {
  await build({
    root: PROJECT_ROOT,
    logLevel: 'warn',
    plugins: [stages()],
    build: { outDir, emptyOutDir: true, copyPublicDir: withContent },
  });
}

/** The test-only pages, at the addresses that they have on the development server. Built apart, so none is shipped. */
export async function buildTestPages(outDir: string, { only = '.html', minify = true } = {}): Promise<void> {
  const input = readdirSync(TEST_PAGES)
    .filter((file) => file.endsWith(only))
    .map((file) => path.join(TEST_PAGES, file));
  if (input.length === 0) return;
  await build({
    root: PROJECT_ROOT,
    base: '/',
    logLevel: 'warn',
    build: {
      outDir,
      minify,
      emptyOutDir: true,
      copyPublicDir: false,
      assetsDir: 'test-assets',
      rolldownOptions: { input },
    },
  });
}
