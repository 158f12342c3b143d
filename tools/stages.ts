import path from 'node:path';
import type { Plugin } from 'vite';
import { PROJECT_ROOT } from './content/paths';

/**
 * The stages of the start, each with the modules that it opens. A stage is one script, which holds all that these
 * import and no earlier stage has; the screens that are left follow the lazy imports of src/bundles.
 */
export const STAGES = {
  start: [
    'main',
    ...['resources', 'cb_launchercode', 'ab_launcherscene', 'ab_Nesessary', 'ab_BeginStartView', 'ab_LoginView'].map(
      bundle,
    ),
  ],
  game: [
    'cb_gamelogic',
    'ab_Common',
    'ab_mapscene',
    'ab_map',
    'ab_SwitchSceneView',
    'ab_ActionJump',
    'ab_MainUIView',
    // It tells that the server is gone, so it cannot be fetched then.
    'ab_PromptView',
  ].map(bundle),
} as const;

function bundle(name: string): string {
  return `bundles/${name}`;
}

function idOf(source: string): string {
  return path.join(PROJECT_ROOT, 'src', `${source}.ts`).replaceAll(path.sep, '/');
}

/** The bundler puts this around each lazy import, with the files that the import needs. */
const IMPORT_HELPER = '\0vite/preload-helper.js';

/** Cuts the shipped page's code into its stages, and has each fetched in a way that can be repeated. */
export function stages(): Plugin {
  const stageOf = new Map<string, string>();
  return {
    name: 'stages',
    apply: 'build',
    config: () => ({
      build: {
        modulePreload: {
          polyfill: false,
          // None for the page: a script that a preload link has lost stays lost in WebKit, even over a reload.
          resolveDependencies: (file, others, { hostType }) =>
            hostType === 'html' ? [] : [...new Set([file, ...others])],
        },
      },
    }),
    resolveId: (id) => (id === IMPORT_HELPER ? idOf('engine/platform/browser/scripts') : undefined),
    buildEnd() {
      stageOf.clear();
      for (const [stage, sources] of Object.entries(STAGES)) {
        const reached = new Set(sources.map(idOf));
        for (const id of reached) {
          if (stageOf.has(id)) continue;
          stageOf.set(id, stage);
          for (const imported of this.getModuleInfo(id)?.importedIds ?? []) reached.add(imported);
        }
      }
    },
    outputOptions(options) {
      const groups = Object.keys(STAGES).map((name) => ({ name, test: (id: string) => stageOf.get(id) === name }));
      return { ...options, codeSplitting: { groups } };
    },
    transformIndexHtml(_html, { bundle: files = {} }) {
      const game = Object.values(files).find((file) => file.type === 'chunk' && file.name === 'game');
      return [{ tag: 'link', attrs: { rel: 'next-stage', href: game?.fileName }, injectTo: 'head' }];
    },
  };
}
