import { prefab } from '@/engine';
import { at, fullScreen, label, progressBar, text } from '@/ui/kit';
import { LoginView } from './LoginView';

export default prefab(() => {
  const bar = progressBar({ width: 560, height: 36, tone: 'pink' });
  const progressTxt = label('', text.overlay);
  return fullScreen(at(bar, 0, -430), at(progressTxt, 0, -485)).with(LoginView, { progressBar: bar, progressTxt });
});
