import { readFileSync } from 'node:fs';
import path from 'node:path';
import { itemNameKey } from '@content/items/defineItems';
import { Tables } from '@server/core/Tables';
import { itemAmounts } from '@server/kit';
import { CDN_ROOT, CONTENT_OUT } from '@tools/content/paths';
import type { Action_Dialogue_File } from '@/game/guide/story/storyFile';

/** The built tables. Tests read the content's names and numbers here, so that they outlast a change of either. */
export const sample = Tables.fromContent(CONTENT_OUT);

function builtFile(file: string): string {
  return readFileSync(path.join(CONTENT_OUT, file), 'utf8');
}

export function textOf(key: string): string {
  return sample.row('zh_Hans', key).word;
}

export function itemName(itemId: number): string {
  return textOf(itemNameKey(itemId));
}

/** The tab of the task list. */
export const ACHIEVEMENTS = sample.row('task_toggle', 1001).name;

export function taskName(taskId: number): string {
  return sample.row('task', taskId).name;
}

/** The text with its places filled in. */
export function filledText(key: string, ...values: readonly (string | number)[]): string {
  return textOf(key).replace(/\{(\d+)\}/g, (place, index) => String(values[index] ?? place));
}

export function stepsOfStory(storyId: number): Action_Dialogue_File['steps'] {
  return JSON.parse(builtFile(`bundles/ab_dialogue/dialogue_${storyId}.json`)).steps;
}

/** The notice that the menu opens, as it shows. */
export function noticeText(): string {
  return builtFile(`${CDN_ROOT}/txtAsset/announcement.txt`).replace(/<[^>]*>/g, '');
}

/** How many of the item are in a cell that lists items; by default, of the first. */
export function amountIn(cell: string | number, itemId?: number): number {
  return itemAmounts(String(cell)).find((entry) => itemId === undefined || entry.itemId === itemId)?.count ?? 0;
}

/** How many flowers a field bears at a time, with the flower at this level. */
export function cropOf(flowerId: number, level = 1): number {
  return amountIn(sample.row('flower_lv', `${flowerId}#${level}`).flower_reward);
}

/** What the day's first, second, … purchase of a feature costs. */
export function priceOf(featureId: number, purchase = 1): number {
  return amountIn(sample.row('purchase_frequency', `${featureId}#${purchase}`).cost);
}
