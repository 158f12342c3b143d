/*
 * Lays out a vase's page within the shared book page: the picture on its plinth, then a sheet with
 * the description, the flower groups and the goal. `own` collects the parts made here, while
 * `bookPage` returns the root, the common parts and the share button, which becomes `btnFX`. Both
 * sets are merged for the view at the end, where an own part would win over a common one of the
 * same name.
 */
import { prefab } from '@/engine';
import { ITEM_SIZE } from '@/game/items/Prop_TotalItem.prefab';
import { rewardRow } from '@/game/items/RewardRow.prefab';
import { button, column, iconButton, label, picture, pin, row, space, surface, tappable, text } from '@/widgets/kit';
import { FlowerBadgeKind } from '../badges/Flower_RedPoint';
import { flowerBadge } from '../badges/Flower_RedPoint.prefab';
import {
  bookPage,
  description,
  namePlate,
  onPlinth,
  pageSheet,
  SHEET_CONTENT_WIDTH,
} from '../book/BookPageView.prefab';
import { flowerStack } from '../groups/FlowerStack.prefab';
import { ImgType } from '../pictures/Flower_PropImgSimple';
import { flowerPicture } from '../pictures/Flower_PropImgSimple.prefab';
import { FlowerVaseInfoView } from './FlowerVaseInfoView';

const PICTURE_SIZE = 420;
/**
 * The view fills the stacks by index, so a fourth group would not appear.
 */
const MOST_STACKS = 3;

export default prefab(() => {
  // The picture fills this plate as its caption, but the plate is pinned to the sheet, so it is
  // made before both.
  const name = namePlate();
  const rewardList = rewardRow(ITEM_SIZE.normal, { tap: 'none', longest: 340 });
  const btnShop = iconButton('icon/shopping-bags', { caption: '花器商店' });
  const preview = column(
    { surface: surface.bubble, gap: space.s, padding: space.m },
    label('集齐鲜花可获得', text.small),
    rewardList,
  );
  const own = {
    item: flowerPicture(ImgType.Image, PICTURE_SIZE, name),
    txtDescription: description(),
    txtProgress: label('', text.heading),
    btnGetReward: button('收集奖励', { tone: 'gold' }),
    progressRewardNode: pin(tappable(preview), { right: space.l, bottom: 124 }),
    jumpNode: pin(btnShop.node, { right: space.l, top: space.l }),
    groupMap: Array.from({ length: MOST_STACKS }, (_, index) => flowerStack(index)),
    rp: flowerBadge(FlowerBadgeKind.VaseReward),
  };
  // As a child of the button, the badge goes wherever the button does.
  own.btnGetReward.node.add(own.rp.node);
  const goal = row(
    { width: SHEET_CONTENT_WIDTH, justify: 'between' },
    row({ gap: space.s }, picture('icon/wrapped-gift', 64), own.txtProgress),
    own.btnGetReward,
  );
  const {
    root,
    parts,
    share: btnFX,
  } = bookPage(
    { title: '花瓶图鉴' },
    onPlinth(own.item, PICTURE_SIZE / 2 - 32),
    own.jumpNode,
    pageSheet(
      { gap: 24, padding: { top: space.m, bottom: space.l } },
      own.txtDescription,
      ...own.groupMap,
      goal,
      pin(name, { top: -88 }),
    ),
    own.progressRewardNode,
  );
  return root.with(FlowerVaseInfoView, { ...parts, ...own, rewardList, btnShop, btnFX });
});
