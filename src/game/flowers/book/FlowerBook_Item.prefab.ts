/*
 * Builds the card that the collection book shows for a flower, a vase or an arrangement. The parts
 * of all three kinds are stacked in one node, and FlowerBook_Item switches them on and off later,
 * so a card can change kind without being rebuilt. The icon, frame and name label also go to a
 * Prop_TotalItem on the same card, which FlowerBook_Item drives through its item part.
 */
import { type Child, type Node, node } from '@/engine';
import { ItemBgURLType } from '@/game/items/Item_Grade_BG';
import { gradeFrame, gradeWord } from '@/game/items/Item_Grade_BG.prefab';
import { Prop_TotalItem } from '@/game/items/Prop_TotalItem';
import { itemIcon } from '@/game/items/PropImgSimple.prefab';
import {
  at,
  box,
  colors,
  fill,
  glyph,
  label,
  picture,
  pin,
  roundSurface,
  row,
  space,
  surface,
  text,
} from '@/widgets/kit';
import { FlowerBadgeKind } from '../badges/Flower_RedPoint';
import { flowerBadge } from '../badges/Flower_RedPoint.prefab';
import { jobMark } from '../pictures/FlowerJobImg.prefab';
import { FlowerBook_Item } from './FlowerBook_Item';

const CARD = { width: 222, height: 304 } as const;
const FRAME = 200;
const FRAME_Y = 41;
/** Light enough to leave something to long for. */
const VEIL_OPACITY = 110;
/**
 * With FRAME_Y the frame spans -59 to 141 and the footer -141 to -101. That leaves 11 at the top
 * and bottom of the 304 high card, and room for the name between the two.
 */
const FOOTER = { width: FRAME, height: 40, y: -121 } as const;

export function levelUpMark(size = 40): Node {
  return box(roundSurface('green'), { name: 'canLevelUp', width: size, height: size }, glyph('up', size * 0.55));
}

/**
 * The footers all end up in the same place on the card, so FlowerBook_Item has to keep no more
 * than one of them active.
 */
function footer(...content: readonly Child[]): Node {
  return row({ ...FOOTER, surface: surface.chip, gap: space.xs }, ...content);
}

export function bookCell(): FlowerBook_Item {
  const frame = gradeFrame(FRAME, ItemBgURLType.FlowerBg);
  const nameLabel = at(label('', { ...text.strong, size: 26, width: FRAME }), 0, -80);
  const txtLevel = label('', { ...text.good, size: 24 });
  const charmValLab = label('', { ...text.accent, size: 24 });
  const flowerVaseProgress = label('', { ...text.good, size: 24 });
  const txtDes = label('', { ...text.small, width: FRAME - space.m });
  // Placed relative to FlowerUpInfo, whose y is -121, so on the card it sits at y -35, near the
  // lower right corner of the picture. The footer in that node goes back to y 0 for the same
  // reason.
  const canLevelUp = at(levelUpMark(), 76, 86);
  const level = row({}, label('Lv.', { ...text.good, size: 24 }), txtLevel);
  const window = { width: FRAME, height: FRAME, y: FRAME_Y };
  const square = { radius: 38 };

  const layers = {
    plate: box({ ...square, fill: [colors.cream, colors.petalLight] }, window),
    gradeBg: node(window, frame),
    imgIcon: at(itemIcon(176), 0, FRAME_Y),
    mask: node(
      window,
      fill(box({ ...surface.veil, ...square }, { opacity: VEIL_OPACITY })),
      picture('icon/locked', 56),
    ),
    gradeWord: pin(gradeWord(40), { top: -8, centerX: 0 }),
    jobs: pin(jobMark(), { left: 2, top: 2 }),
    FlowerUpInfo: node(
      { y: FOOTER.y },
      footer(level, picture('icon/sparkling-heart', 26), charmValLab).set({ y: 0 }),
      canLevelUp,
    ),
    flowerVaseInfoNode: footer(picture('icon/tulip', 28), flowerVaseProgress),
    madeNode: footer(glyph('check', 26, colors.leafDark), label('已收集', { ...text.good, size: 24 })),
    txtNode: footer(txtDes),
    redPoint: flowerBadge(
      FlowerBadgeKind.Level,
      FlowerBadgeKind.Bloom,
      FlowerBadgeKind.Fragrance,
      FlowerBadgeKind.VaseReward,
    ),
  };
  const card = box(surface.card, { name: 'bookCell', ...CARD }, nameLabel, ...Object.values(layers));
  const item = card.addComponent(Prop_TotalItem, { propImg: layers.imgIcon, bg: frame, nameLabel, enableClick: true });
  const labels = { txtLevel, charmValLab, flowerVaseProgress, txtDes };
  return card.addComponent(FlowerBook_Item, { ...layers, ...labels, item, canLevelUp });
}
