import { node, type Size } from '@/engine';
import { guideCatch } from '@/game/guide/guideCatch';
import { itemCell } from '@/game/items/Prop_TotalItem.prefab';
import { dropDown } from '@/widgets/DropDownComponents.prefab';
import {
  box,
  button,
  column,
  hidden,
  label,
  list,
  picture,
  pin,
  richText,
  row,
  space,
  surface,
  TOUCH_SIZE,
  tabs,
  tappable,
  text,
} from '@/widgets/kit';
import { wordTag } from '@/widgets/TagItem.prefab';
import { EmployeeBadgeKind } from '../Employee_RedPoint';
import { employeeBadge } from '../Employee_RedPoint.prefab';
import { FAVOUR_ICON } from '../EmployeeInfo_Item.prefab';
import { Employee_GoodLike } from './Employee_GoodLike';
import { Employee_PropItem } from './Employee_PropItem';

const CELL_SIZE = 114;
const LIST_HEIGHT = 180;

function giftCell(): Employee_PropItem {
  const item = itemCell(CELL_SIZE, { tap: 'none', name: true });
  const selectTag = pin(box(surface.selection, { width: CELL_SIZE + 10, height: CELL_SIZE + 10 }), { top: -5 });
  const tagList = [0, 1, 2].map(() => picture(FAVOUR_ICON, 32).node);
  item.node.add(selectTag, pin(row({}, ...tagList), { top: 4, right: 4 }));
  return item.node.addComponent(Employee_PropItem, { item, btn: tappable(item), selectTag, tagList });
}

export function giftsPanel({ width, height }: Size): Employee_GoodLike {
  const bar = tabs(['礼物', '花艺品']);
  const tagList = [0, 1, 2].map(() => wordTag({ width: 92, height: 40 }));
  // The wider one, so that the tutorial's hand points at it and not between the two.
  const btnGive = button('赠送', { tone: 'pink', width: 330 });
  const btnGiveTen = button('赠送十次', { tone: 'gold', width: 210 });
  const txtJump = tappable(row({ height: TOUCH_SIZE }, richText('前往制作》》', text.good)));
  const parts = {
    tglGroup: bar.toggles,
    txtGiveNum: label('', text.accent),
    tagNode: row({ gap: space.xs }, label('喜好', text.small), ...tagList),
    tagList,
    goodLikeList: list({
      width,
      height: LIST_HEIGHT,
      direction: 'horizontal',
      gap: space.m,
      padding: space.m,
      cell: giftCell,
    }),
    jumpNode: hidden(column({}, label('当前没有任何花艺品', text.small), txtJump)),
    txtJump,
    giveNode: guideCatch(row({ gap: space.l }, btnGive, btnGiveTen), '103601|4'),
    maxLvTipNode: hidden(row({ gap: space.s }, picture(FAVOUR_ICON, 48), label('好感度已达上限', text.accent))),
    sort: dropDown<number>({ width: 200 }),
    btnGive,
    btnGiveTen,
    breakthroughBtn: hidden(button('突破', { tone: 'gold' })),
    rp: employeeBadge(bar.toggles[1], EmployeeBadgeKind.LikedArrangement),
  };
  const line = { width, justify: 'between' } as const;
  return column(
    { width, height, gap: space.s },
    row(line, bar, parts.sort),
    box(surface.well, { width, height: LIST_HEIGHT }, parts.goodLikeList, parts.jumpNode),
    row({ ...line, height: 44 }, row({}, label('今日已赠送次数：', text.small), parts.txtGiveNum), parts.tagNode),
    node({ width, height: 92 }, parts.giveNode, parts.breakthroughBtn, parts.maxLvTipNode),
  ).addComponent(Employee_GoodLike, parts);
}
