/*
 * Builds the skills panel: a strip of skill cells with a grade filter beside it, and below it a
 * card with the selected skill's details. The nodes in `details` are both laid out in the card and
 * handed to Employee_Skill, which fills them and switches them on and off. The panel holds no
 * logic of its own beyond sizes and each row's selection mark.
 */
import { node, type Size } from '@/engine';
import { skillCell } from '@/game/items/Prop_SkillItem.prefab';
import { ITEM_SIZE, itemCell } from '@/game/items/Prop_TotalItem.prefab';
import { dropDown } from '@/widgets/DropDownComponents.prefab';
import {
  box,
  button,
  column,
  fill,
  hidden,
  label,
  list,
  picture,
  pin,
  richText,
  row,
  space,
  surface,
  text,
} from '@/widgets/kit';
import { EmployeeBadgeKind } from '../Employee_RedPoint';
import { employeeBadge } from '../Employee_RedPoint.prefab';
import { Employee_Skill, type SkillRow } from './Employee_Skill';

const LIST_HEIGHT = 164;
const FILTER_WIDTH = 180;

function skillRow(): SkillRow {
  const skill = skillCell();
  const mark = fill(box(surface.cardSelected));
  const root = node({ name: 'skillRow', width: 136, height: 136 }, mark, skill);
  return {
    node: root,
    skill,
    redPoint: employeeBadge(root, EmployeeBadgeKind.ThisSkill),
    setSelected: (active) => mark.set({ active }),
  };
}

export function skillsPanel({ width, height }: Size): Employee_Skill {
  // Leaves a margin of space.l on both sides of the card, so that the description wraps inside it.
  const textWidth = width - 2 * space.l;
  // The upgrade button and maxNode share one corner of the card, because the component shows just
  // one of them at a time. maxNode starts hidden.
  const details = {
    txtName: label('', text.heading),
    txtLv: label('', text.accent),
    txtDes: richText('', { width: textWidth, align: 'left' }),
    txtCondition: label('', { ...text.small, bold: true }),
    item: itemCell(ITEM_SIZE.normal, { count: 'haveAndNeed' }),
    upgradeBtn: button('升级'),
    maxNode: hidden(row({ gap: space.s }, picture('icon/crown', 52), label('已满级', text.accent))),
  };
  // Takes the height that the strip leaves: a panel of 800 gives 636 less space.m.
  const skillInfo = box(
    surface.card,
    { width, height: height - LIST_HEIGHT - space.m },
    pin(
      column({ gap: space.s, align: 'start' }, row({ gap: space.m }, details.txtName, details.txtLv), details.txtDes),
      { top: space.m },
    ),
    pin(row({ height: ITEM_SIZE.normal }, details.item, details.txtCondition), { left: space.l, bottom: space.m }),
    pin(row({ height: ITEM_SIZE.normal }, details.upgradeBtn, details.maxNode), { right: space.l, bottom: space.m }),
  );
  // Strip, gap and filter together make up the panel's width, so a wider filter narrows the strip.
  const strip = { width: width - FILTER_WIDTH - space.m, height: LIST_HEIGHT };
  const skillList = list({ ...strip, direction: 'horizontal', selection: 'single', centered: true, cell: skillRow });
  const sort = dropDown<number>({ width: FILTER_WIDTH });
  const filter = column({ gap: space.xs }, label('品质', text.small), sort);
  return node(
    { width, height },
    pin(row({ gap: space.m }, box(surface.well, strip, skillList), filter), { top: 0 }),
    pin(skillInfo, { bottom: space.xs }),
  ).addComponent(Employee_Skill, { ...details, skillInfo, skillList, sort });
}
