/*
 * Builds the node tree that a `PropDetilInfo` fills: the icon beside a column of facts, with the
 * description in a padded well below. The same part objects go into the layout and into the
 * component, so a text set later shows in place.
 */
import { colors, column, DIALOG_CONTENT_WIDTH, label, paragraph, row, space, surface, text } from '@/widgets/kit';
import { ITEM_SIZE, itemCell } from '../Prop_TotalItem.prefab';
import { PropDetilInfo } from './PropDetilInfo';

/**
 * What the dialog's width leaves once the large icon and the gap beside it are taken off. The row
 * that holds both uses the same `space.m`.
 */
const FACTS_WIDTH = DIALOG_CONTENT_WIDTH - ITEM_SIZE.large - space.m;

export function itemDetails(): PropDetilInfo {
  const parts = {
    propItem: itemCell(ITEM_SIZE.large, { count: 'none', tap: 'none' }),
    nameLab: label('', { ...text.heading, width: FACTS_WIDTH - space.xl, align: 'left' }),
    typeLab: label('', text.small),
    hasLab: label('', text.good),
    descLab: paragraph('', DIALOG_CONTENT_WIDTH - 2 * space.m),
    oddTimeTitleLab: label('过期时间', { ...text.small, width: 124, align: 'right' }),
    oddTimeLab: label('', { ...text.small, bold: true, color: colors.danger }),
  };
  const owned = row(
    { gap: space.xs },
    label('拥有', text.small),
    parts.hasLab,
    parts.oddTimeTitleLab,
    parts.oddTimeLab,
  );
  const facts = column({ width: FACTS_WIDTH, align: 'start', gap: 2 }, parts.nameLab, parts.typeLab, owned);
  return column(
    { gap: space.m },
    row({ gap: space.m }, parts.propItem, facts),
    column({ surface: surface.well, padding: space.m }, parts.descLab),
  ).addComponent(PropDetilInfo, parts);
}
