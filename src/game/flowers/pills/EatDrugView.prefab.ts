/*
 * Lays out the dialog for choosing a flower: the pill with its amount and effect on top, the list
 * of flowers below. `flowerRow` is the factory that the list gets for its rows, and the default
 * export names the parts that `EatDrugView` fills. The value labels start empty because their text
 * depends on the pill and the flower.
 */
import { prefab } from '@/engine';
import { gradeFrame } from '@/game/items/Item_Grade_BG.prefab';
import { Prop_TotalItem } from '@/game/items/Prop_TotalItem';
import { ITEM_SIZE, itemCell } from '@/game/items/Prop_TotalItem.prefab';
import { itemIcon } from '@/game/items/PropImgSimple.prefab';
import {
  box,
  button,
  column,
  DIALOG_CONTENT_WIDTH,
  dialog,
  emptyHint,
  fill,
  label,
  list,
  pin,
  row,
  space,
  surface,
  text,
} from '@/widgets/kit';
import { jobMark } from '../pictures/FlowerJobImg.prefab';
import { EatDrug_DropItem } from './EatDrug_DropItem';
import { EatDrugView } from './EatDrugView';

function flowerRow(): EatDrug_DropItem {
  // Made ahead of `parts`, like the frame and the icon below, because each is used twice: as a
  // part of `Prop_TotalItem` and as a child in the layout.
  const nameLabel = label('', text.strong);
  const [bg, propImg] = [gradeFrame(96), itemIcon(76)];
  const parts = {
    item: box({}, { width: 96, height: 96 }, bg, propImg).addComponent(Prop_TotalItem, { bg, propImg, nameLabel }),
    txtNum: label('', { ...text.accent, size: 24 }),
    job: jobMark(36),
    btnUse: pin(button('使用', { size: 'small' }), { right: space.m }),
  };
  // The width leaves `space.s` free on either side of the list.
  return row(
    {
      surface: surface.card,
      width: DIALOG_CONTENT_WIDTH - 2 * space.s,
      height: 124,
      gap: space.m,
      padding: 14,
      justify: 'start',
    },
    parts.item,
    column({ gap: space.xs, align: 'start' }, row({ gap: space.xs }, nameLabel, parts.job), parts.txtNum),
    parts.btnUse,
  ).addComponent(EatDrug_DropItem, parts);
}

export default prefab(() => {
  const parts = {
    item: itemCell(ITEM_SIZE.normal, { count: 'none', name: true }),
    txtUseNum: label('', text.strong),
    txtNum: label('', text.accent),
    list: list({ cell: flowerRow }),
    empty: emptyHint('还没有培育任何鲜花'),
  };
  const facts = column(
    { gap: space.s, align: 'start' },
    row({}, label('数量：'), parts.txtUseNum),
    row({}, label('效果：'), parts.txtNum),
  );
  // The hint shares the well with the list, and the view turns it on only when there are no
  // flowers.
  return dialog(
    { title: '选择鲜花' },
    row({ gap: space.l }, parts.item, facts),
    box(surface.well, { width: DIALOG_CONTENT_WIDTH, height: 620 }, fill(parts.list), parts.empty),
  ).with(EatDrugView, parts);
});
