import { prefab } from '@/engine';
import { fullScreen, pin, space } from '@/widgets/kit';
import { MainTaskCompleteTipView } from './MainTaskCompleteTipView';
import { mainTaskTip } from './MainView_mainTask.prefab';

export default prefab(() => {
  const mainTask = pin(mainTaskTip(), { left: space.m, top: 140 });
  return fullScreen(mainTask).with(MainTaskCompleteTipView, { mainTask });
});
