/*
 * Builds the dialog that shows another guild's details, members and buttons. The parts object is
 * created first, its nodes are then placed in the layout, and the same object is handed to
 * CheckGuildView, which fills the empty labels. Its keys must therefore match CheckGuildParts.
 */
import { type Child, type Node, prefab } from '@/engine';
import { playerCell } from '@/game/player/cells/playerCells.prefab';
import {
  box,
  button,
  column,
  dialog,
  label,
  list,
  pin,
  richText,
  row,
  space,
  surface,
  tag,
  text,
  DIALOG_CONTENT_WIDTH as WIDTH,
} from '@/widgets/kit';
import { copyButton, flagButton, noticeBoard } from '../guildParts.prefab';
import { CheckGuildView } from './CheckGuildView';
import { MemberItem } from './MemberItem';

const INNER_WIDTH = WIDTH - 2 * space.m;
/**
 * Used for both the list and the box around it, so the two stay the same size.
 */
const LIST_SIZE = { width: WIDTH, height: 330 };

/**
 * Makes one row of the member list. The player cell and the president's tag are placed in the box
 * and also passed to MemberItem, which is told for each entry whether it is the president.
 */
function memberCell(): MemberItem {
  const item = pin(playerCell({ headSize: 88, isShowName: true, isShowVip: true }), { left: space.m });
  const mark = pin(tag('会长', 'gold').node, { right: space.m });
  return box(surface.card, { width: WIDTH - 2 * space.s, height: 112 }, item, mark).addComponent(MemberItem, {
    item,
    tag: mark,
  });
}

/**
 * One line of facts, with the caption at the left edge and the value at the right.
 */
function term(caption: string, value: Child): Node {
  return row({ width: INNER_WIDTH, height: 40, justify: 'between' }, label(caption, text.small), value);
}

export default prefab(() => {
  // Kept apart because its node goes into the layout while its label becomes txtDes.
  const notice = noticeBoard({ width: WIDTH, height: 104 });
  const parts = {
    flag: flagButton(130),
    txtName: label('', { ...text.heading, size: 36 }),
    txtLv: label('', text.small),
    txtFight: label('', text.small),
    txtId: label('', text.small),
    btnCopy: copyButton(),
    txtDes: notice.label,
    txtCondition: richText('', text.strong),
    txtMemberNum: label('', text.strong),
    txtType: label('', text.strong),
    list: list({ cell: memberCell, ...LIST_SIZE }),
    btnJoin: button('加入商会'),
    btnVisit: button('拜访商会', { tone: 'blue' }),
  };
  // The view registers no click on this flag, so the button is switched off.
  parts.flag.SetEnable(false);
  const facts = column(
    { gap: space.xs, align: 'start' },
    parts.txtName,
    row({ gap: space.l }, parts.txtLv, parts.txtFight),
    row({ gap: space.xs }, label('ID:', text.small), parts.txtId, parts.btnCopy),
  );
  return dialog(
    { title: '商会信息', gap: space.s },
    row({ width: INNER_WIDTH, gap: space.l }, parts.flag, facts),
    notice.node,
    column(
      { gap: space.xs },
      term('入会要求', parts.txtCondition),
      term('商会人数', parts.txtMemberNum),
      term('验证类型', parts.txtType),
    ),
    label('联盟成员', text.strong),
    box(surface.well, LIST_SIZE, parts.list),
    row({ gap: space.m, padding: { top: space.s } }, parts.btnVisit, parts.btnJoin),
  ).with(CheckGuildView, parts);
});
