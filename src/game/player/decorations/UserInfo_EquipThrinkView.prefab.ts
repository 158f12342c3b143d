/*
 * Builds the decoration editor: a tab bar above one area that holds four pages and a placeholder.
 * Each page is put together by page() from a preview, a cell factory and a page component, and the
 * preview functions share one plate. Nodes are made first and then handed to the components as
 * parts, so the names of the keys must match what those components expect. The view's _swithView
 * decides which page is seen.
 */
import { type Child, type ComponentFactory, type Node, node, prefab } from '@/engine';
import {
  at,
  box,
  button,
  column,
  DIALOG_CONTENT_WIDTH,
  dialog,
  emptyHint,
  fill,
  hidden,
  label,
  list,
  picture,
  row,
  space,
  surface,
  tab,
  tabBar,
  text,
} from '@/widgets/kit';
import { cardBackground, framedHead, headIcon, userTitle } from '../cells/playerCells.prefab';
import type { EquipCell } from './equipCells';
import { backgroundCell, frameCell, headCell, titleCell } from './equipCells.prefab';
import { UserInfo_EquipHead, UserInfo_EquipHeadFrame, UserInfo_EquipInfoBg, UserInfo_EquipTitle } from './equipPages';
import {
  type EquipPreview,
  type PreviewWords,
  UserInfo_EquipHeadFrameItem,
  UserInfo_EquipHeadItem,
  UserInfo_EquipInfoBgItem,
  UserInfo_EquipTitleItem,
} from './equipPreviews';
import type { EquipPageParts, UserInfo_EquipPage } from './UserInfo_EquipPage';
import { UserInfo_EquipThrinkView } from './UserInfo_EquipThrinkView';

const WIDTH = DIALOG_CONTENT_WIDTH;
const PREVIEW_HEIGHT = 232;
const LIST_HEIGHT = 540;
/**
 * The order of the keys is the order of the tabs, and the view finds a page by the tab's position.
 * It must therefore match the view's list of pages, with the tab that has no page last.
 */
const TAB_WIDTHS = { 头像: 98, 头像框: 118, 称号: 98, 魅力背景: 142, 聊天: 98 };

/** The preview's plate, with the picture on its left half; the page puts the words on its right. */
function plate(art: Child): [Node, PreviewWords] {
  // The labels are returned without a parent; page() puts them in one column with the buttons.
  const root = box(surface.cardSelected, { width: WIDTH, height: PREVIEW_HEIGHT }, at(art, -140, 0));
  return [root, { nameLabel: label('', text.heading), timeLabel: label('', text.small) }];
}

function headPreview(): UserInfo_EquipHeadItem {
  const head = headIcon(170);
  const [root, words] = plate(head);
  return root.addComponent(UserInfo_EquipHeadItem, { ...words, headIcon: head });
}

function framePreview(): UserInfo_EquipHeadFrameItem {
  // The head takes 88% of the size, here 158.4 of 180, and the rest is left for the frame's ring.
  // Spreading the portrait hands over both headIcon and headFrame.
  const portrait = framedHead(180);
  const [root, words] = plate(portrait);
  return root.addComponent(UserInfo_EquipHeadFrameItem, { ...words, ...portrait });
}

function titlePreview(): UserInfo_EquipTitleItem {
  const titleIcon = userTitle(270);
  const [root, words] = plate(titleIcon);
  return root.addComponent(UserInfo_EquipTitleItem, { ...words, titleIcon });
}

function backgroundPreview(): UserInfo_EquipInfoBgItem {
  // At 280 of 640 the background is scaled by 0.4375 and is 192.5 high, which fits the plate's
  // 232.
  const img = cardBackground(280);
  const [root, words] = plate(img);
  return root.addComponent(UserInfo_EquipInfoBgItem, { ...words, img });
}

/**
 * The type parameters tie a page class to its own kind of preview, so a page of titles can't be
 * given the preview of a head.
 */
function page<Preview extends EquipPreview, Page extends UserInfo_EquipPage<Preview>>(
  type: ComponentFactory<Page, [EquipPageParts<Preview>]>,
  mainEquipItem: Preview,
  cell: () => EquipCell,
): Page {
  const { nameLabel, timeLabel } = mainEquipItem.parts;
  // Used twice: the values fill the column from top to bottom in this order, and the keys become
  // the page's parts. All four are placed here, and updateSelect turns them on and off.
  const actions = {
    jumpLabel: label('', text.small),
    equipBtn: button('装备', { size: 'small', width: 200 }),
    isequipImg: row({ height: 72, gap: space.xs }, picture('icon/check-mark-button', 36), label('使用中', text.good)),
    jumpBtn: button('前往', { tone: 'blue', size: 'small', width: 200 }),
  };
  mainEquipItem.node.add(at(column({ gap: space.s }, nameLabel, timeLabel, ...Object.values(actions)), 150, 0));
  const listBag = fill(list({ cell, columns: 'fit', selection: 'single' }));
  const well = box(surface.well, { width: WIDTH, height: LIST_HEIGHT }, listBag);
  // Starts hidden, since the pages share one area and the view shows one at a time.
  const root = hidden(column({ gap: space.m }, mainEquipItem, well));
  return root.addComponent(type, { ...actions, mainEquipItem, listBag });
}

export default prefab(() => {
  // The first tab starts checked, in step with the view, which opens on page 1.
  const TabToggles = Object.entries(TAB_WIDTHS).map(([caption, width], index) =>
    tab(caption, { width, checked: index === 0 }),
  );
  // Adds up to a page's own height: 232 for the preview, the column's gap, and 540 for the list.
  // The placeholder takes the same size, so changing tabs leaves the dialog's height alone.
  const size = { width: WIDTH, height: PREVIEW_HEIGHT + space.m + LIST_HEIGHT };
  const pages = {
    headView: page(UserInfo_EquipHead, headPreview(), headCell),
    headFrameView: page(UserInfo_EquipHeadFrame, framePreview(), frameCell),
    titleView: page(UserInfo_EquipTitle, titlePreview(), titleCell),
    infobgView: page(UserInfo_EquipInfoBg, backgroundPreview(), backgroundCell),
    noPage: box(surface.well, size, emptyHint('还没有可更换的聊天气泡', 'icon/speech-balloon')),
  };
  return dialog({ title: '装饰' }, tabBar(...TabToggles), node(size, ...Object.values(pages))).with(
    UserInfo_EquipThrinkView,
    { TabToggles, ...pages },
  );
});
