import { readdirSync } from 'node:fs';
import path from 'node:path';
import { build } from 'vite';
import { PROJECT_ROOT } from './content/paths';
import { stages } from './stages';

export const DIST = path.join(PROJECT_ROOT, 'dist');

export const DEVELOPER_DIST = path.join(PROJECT_ROOT, 'dist-tools');

/** Whether a build holds the developer tools, and whether those then include the login screen. */
export type Tools = 'off' | 'on' | 'withLogin';

/** From `--tools` and `--login` on the command line. */
export function toolsAskedFor(words: readonly string[]): Tools {
  if (!words.includes('--tools')) return 'off';
  return words.includes('--login') ? 'withLogin' : 'on';
}

/** What overrides vite.config.ts, where the tools are off. */
export function toolDefines(tools: Tools = 'off'): Record<string, string> {
  if (tools === 'off') return {};
  return {
    'import.meta.env.VITE_MODULE_GM': '"true"',
    'import.meta.env.VITE_GM_LOGIN': `"${tools === 'withLogin'}"`,
  };
}

const TEST_PAGES = path.join(PROJECT_ROOT, 'tests', 'browser', 'pages');

/** The production build of the client. With `withContent` the folder is a whole static site. */
export async function buildClient(
  outDir: string,
  { withContent = false, tools }: { withContent?: boolean; tools?: Tools } = {},
): Promise<void> {
  await build({
    root: PROJECT_ROOT,
    logLevel: 'warn',
    plugins: [stages()],
    define: toolDefines(tools),
    build: { outDir, emptyOutDir: true, copyPublicDir: withContent },
  });
}

/** The test-only pages, at the addresses that they have on the development server. Built apart, so none is shipped. */
export async function buildTestPages(
  outDir: string,
  { only = '.html', minify = true, tools }: { only?: string; minify?: boolean; tools?: Tools } = {},
): Promise<void> {
  const input = readdirSync(TEST_PAGES)
    .filter((file) => file.endsWith(only))
    .map((file) => path.join(TEST_PAGES, file));
  if (input.length === 0) return;
  await build({
    root: PROJECT_ROOT,
    base: '/',
    define: toolDefines(tools),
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
