/*
 * Builds the slim strip for a finished main task by giving MainView_mainTask a layout of a single
 * line, pinned to the top left of a full-screen view.
 */
import { node, prefab } from '@/engine';
import { itemIcon } from '@/game/items/PropImgSimple.prefab';
import { fullScreen, label, pin, richText, row, space, surface, tappable, text } from '@/widgets/kit';
import { MainTaskCompleteTipView } from './MainTaskCompleteTipView';
import { MainView_mainTask } from './MainView_mainTask';

/** Slim enough for the screen's top edge, above the title, tabs and buttons of every view. */
const SIZE = { width: 390, height: 42 };

export default prefab(() => {
  const icon = itemIcon(32);
  const txtName = label('', { ...text.strong, size: 24, width: 230, align: 'left' });
  const txtNum = richText('', { ...text.small, bold: true });
  const strip = row({ name: 'taskNode', surface: surface.bubble, ...SIZE, gap: space.xs }, icon, txtName, txtNum);
  // With isMainView false the component registers no tap and no listeners of its own;
  // MainTaskCompleteTipView fills it and handles the tap. Without mainAnim no highlight is loaded.
  const parts = { taskNode: tappable(strip), icon, txtName, txtNum, isMainView: false };
  const mainTask = node({ name: 'mainTask', ...SIZE }, strip).addComponent(MainView_mainTask, parts);
  return fullScreen(pin(mainTask, { left: space.xs, top: 0 })).with(MainTaskCompleteTipView, { mainTask });
});
