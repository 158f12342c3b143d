/*
 * Builds a row of value, arrow and next value in one text size, handing these three to the
 * component that fills them.
 */
import { colors, glyph, label, row, space, text } from '@/widgets/kit';
import { UpgradeConsumeItem } from './UpgradeConsumeItem';

/** "3 › 5", after a caption if there is one. */
export function upgradeRow(caption = '', size: number = text.strong.size): UpgradeConsumeItem {
  const parts = {
    txtCount: label('', { ...text.strong, size }),
    jtNode: glyph('right', size, colors.leaf),
    txtNextNum: label('', { ...text.good, size }),
  };
  // An empty caption adds no label at all, so the row has no blank first child.
  const lead = caption ? [label(caption, { ...text.small, size })] : [];
  return row({ gap: space.xs }, ...lead, ...Object.values(parts)).addComponent(UpgradeConsumeItem, parts);
}
