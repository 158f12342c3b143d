/*
 * Walks the steps of each dialogue file in the packs' ab_dialogue bundles and reports speakers,
 * following stories and scenes that do not exist. Rows are looked up in the shared index and
 * scenes in one set of CDN names from all packs, so one pack may use what another holds.
 */
import type { ContentFile, NamedPack } from '@content/pack';
import { STORY } from '@/config/tables/commonColumns';
import type { Action_Dialogue_File, Action_Dialogue_step } from '@/game/guide/story/storyFile';
import type { TableIndex } from './TableIndex';

const SCENES = 'uiview_res/storydialogueview';

function stepsOf(file: ContentFile): Action_Dialogue_File['steps'] {
  // A file of another kind, or JSON without steps such as [], yields no steps and so no problems.
  return (file.kind === 'json' && JSON.parse(JSON.stringify(file.value)).steps) || [];
}

function missingRows({ npcId = 0, nextId = 0, selectItems = [] }: Action_Dialogue_step, index: TableIndex): string[] {
  const references: [table: string, id: number][] = [['customer_profile', npcId]];
  for (const id of [nextId, ...selectItems.map((answer) => answer.id)]) references.push([STORY, id]);
  // An id of 0 or below, such as npcId -1, refers to nothing and passes.
  return references
    .filter(([table, id]) => id > 0 && !index.has({ table }, id))
    .map(([table, id]) => `${table} has no row ${id}`);
}

/** A story without its next part ends early, and one without its speaker or scene shows a gap, both in silence. */
export function storyProblems(packs: readonly NamedPack[], index: TableIndex): string[] {
  // A step names its scene without an extension, so the CDN names must lose theirs to match.
  const pictures = new Set(packs.flatMap(({ cdn = {} }) => Object.keys(cdn)).map((file) => file.replace(/\.\w+$/, '')));
  const problemsOf = (step: Action_Dialogue_step) => {
    const scene = `${SCENES}/${step.bg}`;
    return [...missingRows(step, index), ...(!step.bg || pictures.has(scene) ? [] : [`the CDN has no "${scene}"`])];
  };
  return packs.flatMap(({ name, bundles = {} }) =>
    Object.entries(bundles.ab_dialogue ?? {}).flatMap(([story, file]) =>
      stepsOf(file)
        .flatMap(problemsOf)
        .map((problem) => `content/${name}: ${story}: ${problem}`),
    ),
  );
}
