import path from 'node:path';
import type { Plugin, Rolldown } from 'vite';
import { PROJECT_ROOT } from './content/paths';

/**
 * The stages of the start, each with the modules that it opens. A stage is one script, which holds all that these
 * import and no earlier stage has; the screens that are left follow the lazy imports of src/bundles.
 */
export const STAGES = {
  engine: ['main'],
  launcher: [
    'resources',
    'cb_launchercode',
    'ab_launcherscene',
    'ab_Nesessary',
    'ab_BeginStartView',
    'ab_LoginView',
  ].map(bundle),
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

/** Cuts the shipped page's code into its stages, and has the page fetch the next ones ahead. */
export function stages(): Plugin {
  const stageOf = new Map<string, string>();
  return {
    name: 'stages',
    apply: 'build',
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
      const scriptOf = (stage: keyof typeof STAGES) =>
        Object.values(files).find((file): file is Rolldown.OutputChunk => file.type === 'chunk' && file.name === stage)
          ?.fileName;
      return [
        { tag: 'link', attrs: { rel: 'modulepreload', crossorigin: true, href: scriptOf('launcher') } },
        { tag: 'link', attrs: { rel: 'next-stage', href: scriptOf('game') } },
      ].map((tag) => ({ ...tag, injectTo: 'head' }));
    },
  };
}
