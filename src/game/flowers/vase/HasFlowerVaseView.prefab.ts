/*
 * Builds a scrolling dialog with an empty grid of three columns for vases. The cell is passed as
 * the factory `item`, because `HasFlowerVaseView` makes a new one for each vase it is given.
 */
import { prefab } from '@/engine';
import { itemCell } from '@/game/items/Prop_TotalItem.prefab';
import { ImgType } from '@/game/items/PropImgSimple';
import { DIALOG_CONTENT_WIDTH, dialog, grid, scrollArea, space, surface } from '@/widgets/kit';
import { HasFlowerVaseView } from './HasFlowerVaseView';

export default prefab(() => {
  const item = () => itemCell(160, { count: 'none', name: true, gradeWord: true, imgType: ImgType.FlowerVase });
  const content = grid({
    surface: surface.well,
    width: DIALOG_CONTENT_WIDTH,
    columns: 3,
    gap: space.m,
    padding: space.l,
    align: 'center',
  });
  return dialog({ title: '可预览花瓶' }, scrollArea({ longest: 960 }, content)).with(HasFlowerVaseView, {
    content,
    item,
  });
});
