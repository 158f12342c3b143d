/*
 * Assembles the item tip from the shared item head, a section for a pack's contents, a section for
 * the places to get the item, and two buttons. Each section carries its own component, and the
 * dialog's view receives the same objects as its parts.
 */
import { JUMP_ITEM_HEIGHT, jumpItem } from '@/core/jump/JumpItem.prefab';
import { type Child, type Label, type Node, node, prefab } from '@/engine';
import { button, column, DIALOG_CONTENT_WIDTH, dialog, divider, label, list, row, space, text } from '@/widgets/kit';
import { ZqScrollView } from '@/widgets/ZqScrollView';
import type { Prop_TotalItem } from '../Prop_TotalItem';
import { ITEM_SIZE, itemCell } from '../Prop_TotalItem.prefab';
import { itemDetails } from './PropDetilInfo.prefab';
import { PropJumpList } from './PropJumpList';
import { PropTipView } from './PropTipView';
import { PropUseGetList } from './PropUseGetList';

const width = DIALOG_CONTENT_WIDTH;
/** Part of a row peeps out, to show that a list scrolls. */
const ROWS_IN_SIGHT = 2.8;

/**
 * The callers put their component on the column returned here, so hiding that component's node
 * hides the caption along with the list.
 */
function section(caption: Label, content: Child): Node {
  return column({}, row({ gap: space.m }, divider(120), caption, divider(120)), content);
}

function contents(): PropUseGetList {
  const descLab = label('', text.small);
  // `PropUseGetList` takes this starting height as the most its grid may have.
  const height = ROWS_IN_SIGHT * ITEM_SIZE.normal;
  const scrollView = node({ width, height }).addComponent(ZqScrollView<Prop_TotalItem>, {
    oriItem: () => itemCell(),
    fixedNumber: 5,
    spacing: space.s,
    headSpace: space.s,
  });
  return section(descLab, scrollView).addComponent(PropUseGetList, { descLab, scrollView });
}

function places(): PropJumpList {
  const jumps = list({ width, height: ROWS_IN_SIGHT * JUMP_ITEM_HEIGHT, cell: () => jumpItem(width - space.s) });
  return section(label('获取途径', text.small), jumps).addComponent(PropJumpList, { list: jumps });
}

export default prefab(() => {
  // `Object.values` passes these on in key order, so moving a key also moves that part among the
  // dialog's children.
  const parts = {
    propDetilInfo: itemDetails(),
    useGetList: contents(),
    jumpList: places(),
    btnJump: button('跳转', { tone: 'blue' }),
    btnUse: button('使用'),
  };
  return dialog({}, ...Object.values(parts)).with(PropTipView, parts);
});
