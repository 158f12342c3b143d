/*
 * Builds the bloom and the fragrance panel from one common sheet. trackSheet makes the charm line,
 * the level line and the step area, and each panel adds its own price display and, for bloom, the
 * extra actions. The finished parts go to the component that fills them.
 */
import type { Child } from '@/engine';
import { button, colors, glyph, label, picture, row, space, surface, text } from '@/widgets/kit';
import { pageSheet, SHEET_CONTENT_WIDTH } from '../../book/BookPageView.prefab';
import { jobMark } from '../../pictures/FlowerJobImg.prefab';
import { priceCell, priceRow, stepArea, topLevelNote } from '../stepArea.prefab';
import { FlowersBookFlowerBloomPanel } from './FlowersBookFlowerBloomPanel';
import { FlowersBookFlowerStarPanel } from './FlowersBookFlowerStarPanel';

const HEIGHT = 453;

/**
 * The value labels are returned beside the parts because the two panels know them by different
 * names.
 */
function trackSheet(price: Child, ...moreActions: readonly Child[]) {
  const valueLab = label('', text.heading);
  const nextLab = label('', { ...text.good, size: 32 });
  const upLvBtn = button('升级');
  const parts = {
    jobs: jobMark(56),
    charmValLab: label('', { ...text.accent, size: 40 }),
    levelLab: label('', { ...text.good, size: 40 }),
    nextNode: row({ gap: space.xs }, glyph('right', 32, colors.leaf), nextLab),
    maxNode: topLevelNote(),
    upNode: stepArea(price, upLvBtn, ...moreActions),
  };
  const sheet = pageSheet(
    { height: HEIGHT, gap: 16 },
    row(
      { height: 60, gap: space.s },
      parts.jobs,
      label('魅力值', text.strong),
      picture('icon/sparkling-heart', 40),
      parts.charmValLab,
    ),
    row(
      { surface: surface.well, width: SHEET_CONTENT_WIDTH, height: 100, padding: { x: space.l }, justify: 'between' },
      parts.levelLab,
      row({ gap: space.xs }, valueLab, parts.nextNode),
    ),
    parts.upNode,
    parts.maxNode,
  );
  return { sheet, parts: { ...parts, upLvBtn }, valueLab, nextLab };
}

export function bloomPanel(): FlowersBookFlowerBloomPanel {
  const breakBtn = button('突破', { tone: 'gold' });
  const lvLimitLab = label('', text.warning);
  const costList = priceRow();
  // The break button and the limit note sit in the step area with the upgrade button, so all three
  // vanish together at the top level.
  const { sheet, parts, valueLab, nextLab } = trackSheet(costList, breakBtn, lvLimitLab);
  const own = { strengthenValLab: valueLab, strengthenNextLab: nextLab, costList, breakBtn, lvLimitLab };
  return sheet.addComponent(FlowersBookFlowerBloomPanel, { ...parts, ...own });
}

export function fragrancePanel(): FlowersBookFlowerStarPanel {
  // One cell is enough here, as a fragrance step has a single cost, where bloom needs a row.
  const costItem = priceCell();
  const { sheet, parts, valueLab, nextLab } = trackSheet(costItem);
  return sheet.addComponent(FlowersBookFlowerStarPanel, {
    ...parts,
    starValLab: valueLab,
    starNextLab: nextLab,
    costItem,
  });
}
