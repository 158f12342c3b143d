/*
 * Builds the small cells that show a single kind of entry: flower, vase or arrangement. The shared
 * card has the icon, veil, lock text and tap area, and comes back as a node together with the
 * parts that BookItem needs. Each builder then attaches its own component, with the marks of its
 * kind added where it has some.
 */
import type { Child, Node } from '@/engine';
import { gradeWord } from '@/game/items/Item_Grade_BG.prefab';
import { itemCell } from '@/game/items/Prop_TotalItem.prefab';
import { itemIcon } from '@/game/items/PropImgSimple.prefab';
import { box, label, picture, pin, progressBar, row, space, surface, tappable, text } from '@/widgets/kit';
import { levelUpMark } from '../book/FlowerBook_Item.prefab';
import { type BookItemParts, DefaultUnLockTxt } from './BookItem';
import { FlowerArtByBookItem } from './FlowerArtByBookItem';
import { FlowerByBookItem } from './FlowerByBookItem';
import { FlowerVaseByBookItem } from './FlowerVaseByBookItem';

const ICON = 136;

/**
 * Whatever is in over is added after the veil and the lock text, so it comes later among the
 * children than both.
 */
function card(isUseDefaultTxt: boolean, ...over: readonly Child[]): [Node, BookItemParts] {
  const comItem = pin(itemCell(ICON, { count: 'none', tap: 'none', name: true }), { top: space.s });
  const lockMask = pin(box(surface.veil, { width: ICON, height: ICON }, picture('icon/locked', 44)), { top: space.s });
  const unLockTxt = label(DefaultUnLockTxt, { ...text.tiny, width: ICON });
  const txtDesBg = pin(box(surface.chip, { width: ICON, height: 32 }, unLockTxt), { bottom: space.s });
  const root = box(surface.card, { width: ICON + 2 * space.s, height: 228 }, comItem, lockMask, txtDesBg, ...over);
  return [root, { button: tappable(root), comItem, lockMask, txtDesBg, unLockTxt, isUseDefaultTxt }];
}

const qualityMark = () => pin(gradeWord(), { top: -space.xs, centerX: 0 });
/**
 * The icon ends at space.s + ICON from the top of the card, so starting at ICON - space.m puts the
 * mark over its lower edge.
 */
const overIcon = <C extends Child>(child: C) => pin(child, { top: ICON - space.m, right: space.m });

export function flowerByBookCell({ isUseDefaultTxt = false } = {}): FlowerByBookItem {
  const txtLv = label('', text.overlaySmall);
  const levelUpNeedIcon = pin(itemIcon(36), { left: -space.s });
  // The bar shares the bottom of the card with txtDesBg. That works because the bar needs a
  // cultivated flower and the lock text one that is not.
  const own = {
    lvNode: overIcon(row({}, label('Lv.', text.overlaySmall), txtLv)),
    progressBar: pin(progressBar({ width: ICON - space.s, height: 22 }), { bottom: space.m }),
    transLevelUp: pin(levelUpMark(), { top: 0, right: 0 }),
    imgQuality: qualityMark(),
  };
  own.progressBar.node.add(levelUpNeedIcon.node);
  const [root, parts] = card(isUseDefaultTxt, ...Object.values(own));
  return root.addComponent(FlowerByBookItem, { ...parts, ...own, txtLv, levelUpNeedIcon });
}

export function vaseByBookCell({ isUseDefaultTxt = false } = {}): FlowerVaseByBookItem {
  const own = { txtProgress: overIcon(label('', text.overlaySmall)), imgQuality: qualityMark() };
  const [root, parts] = card(isUseDefaultTxt, ...Object.values(own));
  return root.addComponent(FlowerVaseByBookItem, { ...parts, ...own });
}

export function arrangementByBookCell(): FlowerArtByBookItem {
  // FlowerArtByBookItem never sets the lock text, so the label keeps the default it was built
  // with.
  const [root, parts] = card(true);
  return root.addComponent(FlowerArtByBookItem, parts);
}
