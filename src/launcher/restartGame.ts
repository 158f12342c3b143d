import { platform } from '@/engine';
import { App } from './App';

/** From the very beginning, with a new login. */
export function restartGame(): void {
  if (App.isWx) App.WX?.restartMiniProgram();
  else platform().page.reload();
}
