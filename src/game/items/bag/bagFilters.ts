/*
 * Supplies the entries of the bag's drop-downs as pairs of a localized caption and the value to
 * filter by. Each list starts with the entry that filters nothing.
 */
import { localize } from '@/base/localization';
import { CJTable } from '@/config/CJTable';
import { tlan } from '@/config/tlan';
import type { DropDownModel } from '@/widgets/DropDownComponents';
import { FlowerArtEntryType, SortGardeType, SortUseType } from '../Bag';

/**
 * The order here is the order in the drop-down.
 */
const OFFERED_TAGS = [FlowerArtEntryType.Entry01, FlowerArtEntryType.Entry02, FlowerArtEntryType.Entry03];

function choices(...entries: readonly [caption: string, value: number][]): DropDownModel<number>[] {
  return entries.map(([caption, modelData]) => ({ showString: localize(caption), modelData }));
}

export function useChoices(): DropDownModel<number>[] {
  return choices(['所有', SortUseType.All], ['可使用', SortUseType.CanUse], ['不可使用', SortUseType.NotUse]);
}

export function gradeChoices(): DropDownModel<number>[] {
  return choices(
    ['所有', SortGardeType.All],
    ['C', SortGardeType.Grade1],
    ['B', SortGardeType.Grade2],
    ['A', SortGardeType.Grade3],
    ['S', SortGardeType.Grade4],
    ['SS', SortGardeType.Grade5],
    ['SSS', SortGardeType.Grade6],
  );
}

export function tagChoices(): DropDownModel<number>[] {
  // A tag without a row is dropped instead of shown blank: if one of the three is missing, the
  // list has two tags after the first entry.
  const tags = OFFERED_TAGS.flatMap((id) => CJTable.Instance.Config_word_tag_map.get(id) ?? []);
  return choices(
    ['所有', FlowerArtEntryType.All],
    ...tags.map((tag): [string, number] => [tlan(tag.tag_desc), tag.id]),
  );
}
