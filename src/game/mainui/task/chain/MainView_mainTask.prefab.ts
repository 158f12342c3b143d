/*
 * Builds the main screen's tip for the current main task: a tappable bubble with the picture on
 * the left and the name above the progress on the right.
 */
import { node } from '@/engine';
import { itemIcon } from '@/game/items/PropImgSimple.prefab';
import { box, colors, column, label, pin, richText, row, space, surface, tag, tappable, text } from '@/widgets/kit';
import { simpleAnim } from '@/widgets/SimpleAnim.prefab';
import { MainView_mainTask } from './MainView_mainTask';

const SIZE = { width: 340, height: 100 };

export function mainTaskTip(): MainView_mainTask {
  const icon = itemIcon(60);
  const line = { width: 212, height: 34, align: 'left' } as const;
  const txtName = label('', { ...text.strong, size: 26, ...line });
  const txtNum = richText('', { ...text.small, bold: true, ...line });
  const panel = row(
    { name: 'taskNode', surface: surface.bubble, ...SIZE, gap: space.s },
    box({ ...surface.chip, fill: colors.petalLight }, { width: 76, height: 76 }, icon),
    column({}, txtName, txtNum),
  );
  const mainAnim = pin(simpleAnim(), { centerX: 0, centerY: 0 });
  // The highlight and the tag are pinned over the panel instead of taking a place in its row. As
  // its children they move and hide with it.
  panel.add(mainAnim.node, pin(tag('主线').node, { right: space.s, top: -14 }));
  // With isMainView true the component listens for task changes itself and opens the task view on
  // a tap.
  const parts = { taskNode: tappable(panel), icon, txtName, txtNum, mainAnim, isMainView: true };
  return node({ name: 'mainTask', ...SIZE }, panel).addComponent(MainView_mainTask, parts);
}
