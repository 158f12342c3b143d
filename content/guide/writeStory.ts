import type { Action_Dialogue_File, Action_Dialogue_step, PortraitPlace } from '@/game/guide/story/storyFile';
import { type ContentFile, collect, json } from '../pack';
import type { SCENES } from './art/scenes';

type Line = Omit<Action_Dialogue_step, 'sIndex'>;
/** A plain text is narration. */
type Beat = string | Line | { readonly scene: keyof typeof SCENES };

const MIDDLE = 1;
const LEFT = 2;
const RIGHT = 3;

export const PORTRAIT_PLACES: readonly PortraitPlace[] = [
  { posId: MIDDLE, position: { x: 0, y: 0 } },
  { posId: LEFT, position: { x: -160, y: 0 } },
  { posId: RIGHT, position: { x: 160, y: 0 } },
];

/** Makes the voice of a `customer_profile` row that has a portrait: `const granny = speaker(9001); granny('你好')`. */
export const speaker =
  (npcId: number) =>
  (dialogueKey: string): Line => ({ npcId, dialogueKey });

/** The player speaks. Whoever spoke last steps aside and listens. */
export const me = (dialogueKey: string): Line => ({ isme: true, dialogueKey });

/** Changes the background from here on. A story starts inside the shop. */
export const scene = (name: keyof typeof SCENES): Beat => ({ scene: name });

/** Ends a story with a question. Each of up to three answers names the story that it leads into. */
export function choice(question: string, answers: Readonly<Record<string, number>>): Line {
  return { dialogueKey: question, selectItems: Object.entries(answers).map(([desc, id]) => ({ id, desc })) };
}

/** Ends a story with a line that leads into another. */
export const leadingInto = (nextId: number, line: Line): Line => ({ ...line, nextId });

export function story(id: number, ...beats: readonly Beat[]): Action_Dialogue_File {
  const steps: Action_Dialogue_step[] = [];
  let bg = 'bg';
  let onStage = 0;
  for (const beat of beats) {
    if (typeof beat !== 'string' && 'scene' in beat) {
      [bg, onStage] = [beat.scene, 0];
      continue;
    }
    const line = typeof beat === 'string' ? { dialogueKey: beat, npcId: 0 } : beat;
    onStage = line.npcId ?? onStage;
    steps.push({ sIndex: steps.length + 1, bg, npcId: onStage, posId: line.isme ? LEFT : MIDDLE, ...line });
  }
  // Unless something follows the last line, jumping there would only be a second way to skip.
  const last = steps.at(-1);
  if (!last) throw new Error(`the story ${id} has no lines`);
  return { id, skip: Boolean(last.selectItems ?? last.nextId), steps };
}

/** The files for a pack's bundle `ab_dialogue`. */
export function storyFiles(stories: readonly Action_Dialogue_File[]): Record<string, ContentFile> {
  return collect(stories, (file) => ({ [`dialogue_${file.id}`]: json(file) }));
}
