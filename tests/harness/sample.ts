import { itemNameKey } from '@content/items/defineItems';
import { Tables } from '@server/core/Tables';
import { CONTENT_OUT } from '@tools/content/paths';

/** The built tables. Tests read the content's names and numbers here, so that they outlast a change of either. */
export const sample = Tables.fromContent(CONTENT_OUT);

export function textOf(key: string): string {
  return sample.row('zh_Hans', key).word;
}

export function itemName(itemId: number): string {
  return textOf(itemNameKey(itemId));
}
