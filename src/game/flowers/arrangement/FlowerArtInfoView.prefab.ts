/*
 * Builds the page of one arrangement: its picture on the plinth, then a sheet with tags,
 * description and recipe. The tag and ingredient cells are made once, up to a fixed number, and
 * the view fills them again for each arrangement.
 */
import { prefab } from '@/engine';
import { itemCell } from '@/game/items/Prop_TotalItem.prefab';
import { column, label, pin, row, space, surface, text } from '@/widgets/kit';
import { wordTag } from '@/widgets/TagItem.prefab';
import {
  bookPage,
  description,
  namePlate,
  onPlinth,
  pageSheet,
  SHEET_CONTENT_WIDTH,
} from '../book/BookPageView.prefab';
import { ImgType } from '../pictures/Flower_PropImgSimple';
import { flowerPicture } from '../pictures/Flower_PropImgSimple.prefab';
import { FlowerArtInfoView } from './FlowerArtInfoView';

const PICTURE_SIZE = 480;
const MOST_TAGS = 4;
/**
 * One cell goes to the vase, which leaves four for flowers.
 */
const MOST_INGREDIENTS = 5;

export default prefab(() => {
  // Handed to the picture here, but placed by the pin at the end of the sheet.
  const name = namePlate();
  const own = {
    flower: flowerPicture(ImgType.ImageGroup_Cloth, PICTURE_SIZE, name),
    txtDescription: description(),
    tagItemMap: Array.from({ length: MOST_TAGS }, () => wordTag()),
    showItemMap: Array.from({ length: MOST_INGREDIENTS }, () => itemCell(112, { count: 'none', name: true })),
  };
  const recipe = column(
    { surface: surface.well, width: SHEET_CONTENT_WIDTH, gap: space.s, padding: space.m },
    label('花艺配方', text.strong),
    row({ gap: space.m }, ...own.showItemMap),
  );
  // The picture's offset is 480 / 2 - 28 = 212, so it follows PICTURE_SIZE.
  const {
    root,
    parts,
    share: btnFX,
  } = bookPage(
    { title: '花艺图鉴' },
    onPlinth(own.flower, PICTURE_SIZE / 2 - 28),
    pageSheet(
      { gap: space.m },
      row({ gap: space.s }, ...own.tagItemMap),
      own.txtDescription,
      recipe,
      pin(name, { top: -88 }),
    ),
  );
  return root.with(FlowerArtInfoView, { ...parts, ...own, btnFX });
});
