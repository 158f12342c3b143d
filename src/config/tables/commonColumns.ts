import { atLeast, count, joined, list, optionalRef, type Reference, type RowOrder, ref } from './schema';

/** The only draw interval that the client asks a drop for. */
export const DROP_INTERVAL = 99999999;

export const DROP: Reference = { table: 'item_drop_config', keySuffix: `#${DROP_INTERVAL}` };
/** A skill is shown by its first level until it is raised. */
export const SKILL: Reference = { table: 'Skill', keySuffix: '#1' };

export const item = ref('items');
export const optionalItem = optionalRef('items');
export const grade = optionalRef('item_grade_config');
export const jump = optionalRef('jumpto');
export const drop = optionalRef(DROP);
/** Stories are files rather than rows, but are referred to in the same way. */
export const STORY = 'story';
export const story = optionalRef(STORY);

/** Entries of item id and count. */
export const itemList = list(item, count);
export const nonEmptyItemList = atLeast(1, itemList);
export const itemText = joined(item, count);

/** For level tables, whose length is the top level. */
export const ID_COUNTS_FROM_ONE: RowOrder<'id'> = { rising: 'id', counting: true };
