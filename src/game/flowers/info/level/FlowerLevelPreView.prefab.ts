/*
 * Builds the dialog of the level table: a fixed row of headings over a scroll area that starts
 * empty. `levelLine` is handed over uncalled, so that `FlowerLevelPreView` can build one row per
 * level.
 */
import { prefab } from '@/engine';
import {
  box,
  colors,
  DIALOG_CONTENT_WIDTH,
  dialog,
  fill,
  label,
  pillSurface,
  richText,
  row,
  scrollArea,
  space,
  text,
  textOn,
} from '@/widgets/kit';
import { FlowerLevelInfoItem } from './FlowerLevelInfoItem';
import { FlowerLevelPreView } from './FlowerLevelPreView';

/**
 * Headings and rows share this size and the two column widths, which keeps each heading over its
 * values. The columns take 4 * 100 + 170 = 570.
 */
const LINE = { width: DIALOG_CONTENT_WIDTH, height: 64 } as const;
const NARROW = 100;
const WIDE = 170;

function levelLine(): FlowerLevelInfoItem {
  const value = (width = NARROW) => richText('', { ...text.strong, width });
  const parts = {
    state01: fill(box({ fill: colors.white, radius: 18 })),
    state02: fill(box({ fill: colors.creamDeep, radius: 18 })),
    txtLV: label('', { ...text.accent, width: NARROW }),
    txtNum: value(),
    txtFlower: value(),
    txtGetNum: value(),
    txtTime: value(WIDE),
  };
  // `Object.values` keeps the order of the keys, so the order in `parts` is the order of the
  // columns and must match the headings.
  return row(LINE, ...Object.values(parts)).addComponent(FlowerLevelInfoItem, parts);
}

export default prefab(() => {
  const head = (caption: string, width = NARROW) => label(caption, { ...textOn('green', 26), width });
  const heads = row(
    { ...LINE, surface: pillSurface('green') },
    head('等级'),
    head('种子'),
    head('朵数'),
    head('茬数'),
    head('单茬产时', WIDE),
  );
  const levels = scrollArea({ width: DIALOG_CONTENT_WIDTH, height: 680, gap: 4, padding: 0 });
  return dialog({ title: '等级预览', gap: space.s }, heads, levels).with(FlowerLevelPreView, {
    levelInfoItem: levelLine,
    transContent: levels.content,
  });
});
