/*
 * Builds the node trees of the task board and attaches the components that drive them. `taskPanel`
 * puts together the header, the list and the tip; its list makes rows through `boardRow`, which
 * adds a badge and a tap response to a plain `taskRow`. Texts are mostly left empty here, because
 * GuildMatchTaskPanel and GuildMatchTaskItem fill them from data.
 */
import { node } from '@/engine';
import { GuildCondition } from '@/game/guild/Guild_RedPoint';
import { ITEM_SIZE, itemCell } from '@/game/items/Prop_TotalItem.prefab';
import { itemIcon } from '@/game/items/PropImgSimple.prefab';
import { playerCell } from '@/game/player/cells/playerCells.prefab';
import { CountdownLabel } from '@/widgets/CountdownLabel';
import { countdownLabel } from '@/widgets/CountdownLabel.prefab';
import { dropDown as choice } from '@/widgets/DropDownComponents.prefab';
import {
  box,
  colors,
  column,
  fill,
  hidden,
  label,
  list as listOf,
  picture,
  pin,
  richText,
  row,
  space,
  surface,
  tag,
  tappable,
  text,
} from '@/widgets/kit';
import { PAGE_CONTENT_WIDTH, withMatchBadge } from '../matchParts.prefab';
import { GuildMatchTaskItem } from './GuildMatchTaskItem';
import { GuildMatchTaskPanel, NOT_STARTED_TEXT } from './GuildMatchTaskPanel';

const HEADER_HEIGHT = 92;
/**
 * The description, the stars and the score share this left edge, clear of the icon.
 */
const TEXT_LEFT = 140;
const ICON = { width: ITEM_SIZE.normal, height: ITEM_SIZE.normal };

export function taskRow(width: number): GuildMatchTaskItem {
  const aimImg = itemIcon(80);
  const numLab = label('', { ...text.strong, size: 24, width: 88 });
  // Each entry becomes a direct child of the card and also a part of the component, in the order
  // written here.
  const parts = {
    aimNode: pin(box(surface.well, ICON, aimImg), { left: space.m }),
    item: hidden(pin(itemCell(ITEM_SIZE.normal, { tap: 'none' }), { left: space.m })),
    descLab: pin(label('', { ...text.strong, width: width - 360, align: 'left' }), { left: TEXT_LEFT, top: 14 }),
    starContent: pin(row({ height: 28 }), { left: TEXT_LEFT, centerY: -2 }),
    scoreLab: pin(richText('', { ...text.small, bold: true, color: colors.sunDark }), { left: TEXT_LEFT, bottom: 14 }),
    headNode: hidden(pin(playerCell({ headSize: 84, isShowFight: false }), { right: 132 })),
    ownImg: hidden(pin(tag('我的', 'pink').node, { left: space.xs, top: space.xs })),
  };
  const progress = pin(box(surface.chip, { width: 104, height: 48 }, numLab), { right: space.m });
  // `aimImg` and `numLab` already sit inside other boxes, so they join the parts only here; in
  // `parts` they would be added to the card a second time. `starImg` is a function, so each call
  // makes a new star.
  return box(surface.card, { name: 'boardTask', width, height: 140 }, ...Object.values(parts), progress).addComponent(
    GuildMatchTaskItem,
    { ...parts, aimImg, numLab, starImg: () => picture('icon/star', 28).node },
  );
}

function boardRow(): GuildMatchTaskItem {
  // The badge component lands on the row's own node, which is where `OnCell` looks for it.
  const cell = withMatchBadge(taskRow(PAGE_CONTENT_WIDTH - space.s), GuildCondition.BoardTaskDone);
  tappable(cell, { pressScale: 1 });
  return cell;
}

export function taskPanel(): GuildMatchTaskPanel {
  const countdownLab = countdownLabel({ ...text.small, color: colors.petalDark });
  const oddTaskLab = richText('', { ...text.small, bold: true });
  const dropDown = choice<number>({ width: 170 });
  const list = listOf({ cell: boardRow });
  const header = node(
    { height: HEADER_HEIGHT },
    pin(row({ gap: space.xs }, picture('icon/pushpin', 44), label('任务', text.heading)), { left: space.s }),
    pin(column({ align: 'start' }, oddTaskLab, countdownLab), { left: 170 }),
    pin(dropDown, { right: space.xs }),
  );
  // The list begins at HEADER_HEIGHT, just where the header ends, and stretches to the bottom.
  const taskNode = node(
    {},
    pin(header, { left: 0, right: 0, top: 0 }),
    pin(list, { left: 0, right: 0, top: HEADER_HEIGHT, bottom: 0 }),
  );

  const tip = richText(NOT_STARTED_TEXT, { ...text.heading, align: 'center' });
  // The countdown writes to the same rich text that first holds NOT_STARTED_TEXT, so one label
  // serves for fixed tips and for running time.
  const tipDescLab = tip.node.addComponent(CountdownLabel, { label: tip });
  const tipNode = column({ gap: space.m }, picture('icon/hourglass-not-done', 140), tip);
  const parts = { taskNode, countdownLab, oddTaskLab, dropDown, list, tipNode, tipDescLab };
  // Both sides start hidden, so neither shows before `updateView` has picked one.
  const root = node({ width: PAGE_CONTENT_WIDTH }, hidden(fill(taskNode)), hidden(tipNode));
  return root.addComponent(GuildMatchTaskPanel, parts);
}
