/*
 * Builds the odds dialog, a scroll area that starts out empty. The blocks and their cells are
 * passed on as factories, not as nodes: DropProbabilityView makes a block for each grade, and that
 * block makes a cell for each item.
 */
import { prefab } from '@/engine';
import {
  box,
  column,
  DIALOG_CONTENT_WIDTH,
  dialog,
  grid,
  label,
  pin,
  row,
  scrollArea,
  space,
  surface,
  text,
} from '@/widgets/kit';
import { gradeWord } from '../Item_Grade_BG.prefab';
import { ITEM_SIZE, itemCell } from '../Prop_TotalItem.prefab';
import { ADD_HEIGHT, CELLS_PER_ROW, DropProbabilityGradeItem } from './DropProbabilityGradeItem';
import { DropProbabilityPropItem } from './DropProbabilityPropItem';
import { DropProbabilityView } from './DropProbabilityView';

const CELL_WIDTH = 112;

function chanceCell(): DropProbabilityPropItem {
  const item = itemCell(ITEM_SIZE.small);
  const itemPer = label('', text.tiny);
  // The height equals what the block grows by for each further row, so the two must change
  // together.
  const root = column({ width: CELL_WIDTH, height: ADD_HEIGHT }, item, itemPer);
  return root.addComponent(DropProbabilityPropItem, { item, itemPer });
}

/**
 * The grid starts 64 below the top, leaving room for the heading. A first row of 114 then ends at
 * 178, within the block's base height of 190.
 */
function gradeBlock(): DropProbabilityGradeItem {
  const gradeImg = gradeWord(40);
  const gradeLabel = label('', text.strong);
  const propItemContent = grid({ columns: CELLS_PER_ROW });
  return box(
    surface.well,
    { width: DIALOG_CONTENT_WIDTH },
    pin(row({ gap: space.xs }, gradeImg, gradeLabel), { top: space.s, left: space.m }),
    pin(propItemContent, { top: 64, left: space.m }),
  ).addComponent(DropProbabilityGradeItem, { gradeImg, gradeLabel, propItemContent, oriPropItem: chanceCell });
}

export default prefab(() => {
  const blocks = scrollArea({ width: DIALOG_CONTENT_WIDTH, height: 860, gap: space.s });
  return dialog({ title: '概率公示' }, blocks).with(DropProbabilityView, {
    oriGradeItem: gradeBlock,
    gradeItemContent: blocks.content,
  });
});
