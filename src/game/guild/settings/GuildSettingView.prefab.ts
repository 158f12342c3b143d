import { type Child, type Node, node, prefab } from '@/engine';
import { dropDown } from '@/widgets/DropDownComponents.prefab';
import { button, dialog, editBox, label, named, row, space, TOUCH_SIZE, text } from '@/widgets/kit';
import type { Guild_ReviewType } from '../guildApi';
import { GuildSettingView } from './GuildSettingView';

const WIDTH = 520;
const FIELD_WIDTH = 330;
const PROSPERITY_DIGITS = 9;

function rule(caption: string, field: Child): Node {
  return row({ width: WIDTH, justify: 'between' }, label(caption, text.strong), field);
}

/** Keeps the place of something that is hidden for a while, so that the dialog keeps its size. */
function place(child: Child, height = TOUCH_SIZE): Node {
  return node({ width: WIDTH, height }, child);
}

export default prefab(() => {
  const drop01 = named('admission', dropDown<Guild_ReviewType>({ width: FIELD_WIDTH }));
  const drop02 = named('leastLevel', dropDown<number>({ width: FIELD_WIDTH }));
  const field = { width: FIELD_WIDTH, maxLength: PROSPERITY_DIGITS, placeholder: '请输入' };
  const edit = named('leastProsperity', editBox({ ...field, mode: 'number', align: 'center' }));
  const playerNode = rule('玩家等级', drop02);
  const fightNode = rule('繁荣度', edit);
  const btnOk = button('确定');
  return dialog(
    { title: '修改加入条件', contentWidth: WIDTH, gap: space.xl },
    rule('加入方式', drop01),
    place(playerNode),
    place(fightNode),
    place(btnOk, btnOk.node.height),
  ).with(GuildSettingView, { drop01, playerNode, drop02, fightNode, edit, btnOk });
});
