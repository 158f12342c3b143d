/*
 * Builds the sheet for working on a selected field: the flower and its facts in the header, and a
 * tray of buttons below. The groups for watering, harvesting and speeding up lie in the same place
 * and start hidden, for the view to show the one that fits the stage. The shovels stand outside
 * these groups, at the right of the tray, and so stay whatever the stage is. The view receives all
 * buttons as one flat list and knows them by their position in it.
 */
import { type Child, node, prefab } from '@/engine';
import { gradeWord } from '@/game/items/Item_Grade_BG.prefab';
import { itemCell } from '@/game/items/Prop_TotalItem.prefab';
import { PropID } from '@/game/items/PropID';
import { itemIcon } from '@/game/items/PropImgSimple.prefab';
import {
  at,
  box,
  column,
  hidden,
  label,
  picture,
  pin,
  roundSurface,
  row,
  space,
  surface,
  type Tone,
  tappable,
  text,
} from '@/widgets/kit';
import { dragHint, fieldSheet, SHEET_CONTENT_WIDTH } from '../fieldSheet.prefab';
import { FarmOperation_Btn } from './FarmOperation_Btn';
import { MainUIFarmOperationView } from './MainUIFarmOperationView';

const TRAY = { width: SHEET_CONTENT_WIDTH, height: 188 };
const ICON_SIZE = 76;

interface ButtonOptions {
  /** Marks the form that works on all fields. */
  readonly isOneKey?: boolean;
  readonly isTounch?: boolean;
  readonly scale?: number;
}

/**
 * The scale shrinks the disc and the width of the touch area, but not its height: at 0.8 the disc
 * measures 89.6 and the area 105.6 by 168. The caption starts empty, since the view sets it
 * through btnLabel.
 */
function operationButton(tool: Child, tone: Tone, options: ButtonOptions = {}): FarmOperation_Btn {
  const { isOneKey = false, isTounch = false, scale = 1 } = options;
  const size = { width: 112, height: 112 };
  const mask = hidden(box(surface.darkChip, size, picture('icon/locked', 48)));
  const txtNum = label('', { ...text.overlaySmall, size: 20 });
  const numNode = hidden(pin(row({ surface: surface.darkChip, padding: { x: space.s } }, txtNum), { bottom: -6 }));
  const marks = isOneKey ? [pin(picture('icon/sparkles', 44), { top: -6, right: -10 })] : [];
  const plate = box({ ...surface.chip, fill: surface.card.fill }, { width: 92, height: 92 }, tool);
  // The order matters: the lock covers the tool and the one-key mark, while the number comes after
  // it and stays readable on a locked button.
  const disc = box(roundSurface(tone), { ...size, scale }, plate, ...marks, mask, numNode);
  const btnLabel = at(label('', { ...text.strong, size: 24 }), 0, -64);
  const btn = tappable(node({ width: 132 * scale, height: 168 }, at(disc, 0, 20), btnLabel), { btnLabel });
  return btn.node.addComponent(FarmOperation_Btn, { isTounch, btn, numNode, txtNum, mask });
}

/**
 * The item never changes, so its id is set here and the view has nothing to fill in.
 */
function speedUpIcon(): Child {
  const icon = itemIcon(ICON_SIZE - space.s);
  icon.PropID = PropID.Home_Plant_SpeedUp;
  return icon;
}

/** The buttons of one stage, with a word on what else they can do. */
function stageGroup(buttons: readonly Child[], hint?: string) {
  // Pinned anew, because the offset in dragHint is meant for a child of the sheet. From the tray,
  // the hint has to climb past the header of 132 as well.
  const hints = hint ? [pin(dragHint(hint), { top: -220, centerX: 0 })] : [];
  return hidden(node(TRAY, pin(row({ gap: space.s }, ...buttons), { left: space.m }), ...hints));
}

export default prefab(() => {
  // Functions rather than nodes, since each tool appears on two buttons and a node can have only
  // one parent.
  const can = () => picture('art/farm/can', ICON_SIZE);
  const basket = () => picture('art/farm/basket', ICON_SIZE);
  const shovel = () => picture('art/farm/shovel', ICON_SIZE);
  const watering = [
    operationButton(can(), 'blue', { isTounch: true }),
    operationButton(can(), 'blue', { isOneKey: true }),
  ];
  const harvesting = [
    operationButton(basket(), 'green', { isTounch: true }),
    operationButton(basket(), 'green', { isOneKey: true }),
  ];
  const speeding = [
    operationButton(picture('icon/clapper-board', 58), 'pink'),
    operationButton(speedUpIcon(), 'gold'),
    operationButton(speedUpIcon(), 'gold', { isOneKey: true }),
  ];
  // Smaller and apart from the rest, since they ask no questions.
  const uprooting = [
    operationButton(shovel(), 'wood', { scale: 0.8 }),
    operationButton(shovel(), 'wood', { scale: 0.8, isOneKey: true }),
  ];
  // The order of operationBtns is a contract with FIELD_OPERATIONS: watering takes the indexes 0
  // and 1, harvesting 2 and 3, speeding up 4 to 6, uprooting 7 and 8. A button that is added or
  // moved here needs the same change there.
  const parts = {
    flowerIcon: itemCell(112, { count: 'none', tap: 'none' }),
    titleLabel: label('', text.heading),
    gradeWord: gradeWord(),
    detail1: label('', text.small),
    detail2: label('', { ...text.good, size: 26 }),
    detail3: label('', text.small),
    detail4: label('', { ...text.accent, size: 26 }),
    wateringNode: stageGroup(watering, '拖动水壶可连续浇水'),
    finishNode: stageGroup(harvesting, '拖动花篮可连续收获'),
    speedUpNode: stageGroup(speeding),
    operationBtns: [...watering, ...harvesting, ...speeding, ...uprooting],
  };
  const facts = column(
    { align: 'start' },
    row({ gap: space.s }, parts.titleLabel, parts.gradeWord),
    row({ gap: space.xs }, parts.detail1, parts.detail2),
    row({ gap: space.xs }, parts.detail3, parts.detail4),
  );
  const header = pin(row({ gap: space.m }, parts.flowerIcon, facts), { left: space.m });
  const shovels = pin(row({ gap: space.xs }, ...uprooting), { right: space.m });
  return fieldSheet(
    node({ width: SHEET_CONTENT_WIDTH, height: 132 }, header),
    box(surface.well, TRAY, parts.wateringNode, parts.finishNode, parts.speedUpNode, shovels),
  ).with(MainUIFarmOperationView, parts);
});
