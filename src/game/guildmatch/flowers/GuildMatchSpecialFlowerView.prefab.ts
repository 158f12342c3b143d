/*
 * Builds the special flower dialog: a centred horizontal shelf of large, named item cells above a
 * description. SHELF sizes both the list and the well behind it, so the two stay equal.
 * GuildMatchSpecialFlowerView fills in the contents.
 */
import { prefab } from '@/engine';
import { ITEM_SIZE, itemCell } from '@/game/items/Prop_TotalItem.prefab';
import { box, DIALOG_CONTENT_WIDTH, dialog, label, list, space, surface, text } from '@/widgets/kit';
import { GuildMatchSpecialFlowerView } from './GuildMatchSpecialFlowerView';

const SHELF = { width: DIALOG_CONTENT_WIDTH, height: 220 };

export default prefab(() => {
  const cell = () => itemCell(ITEM_SIZE.large, { name: true });
  const flowers = list({ ...SHELF, cell, direction: 'horizontal', centered: true, gap: space.l });
  const descLab = label('', { ...text.body, width: DIALOG_CONTENT_WIDTH });
  const root = dialog({ title: '本期鲜花' }, box(surface.well, SHELF, flowers), descLab);
  return root.with(GuildMatchSpecialFlowerView, { descLab, list: flowers });
});
