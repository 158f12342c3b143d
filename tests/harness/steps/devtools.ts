import type { Hands } from '../Hands';

export async function openConsole(game: Hands): Promise<void> {
  await game.press('F2');
  await game.waitForView('GMView');
}

/** Types into the tools' boxes, which are named by their hints, and taps a button. */
export async function fillIn(
  game: Hands,
  boxes: Readonly<Record<string, string | number>>,
  button: string,
): Promise<void> {
  for (const [name, text] of Object.entries(boxes)) await game.type({ name }, String(text));
  await game.tapText(button);
}

export async function enterMapViewer(game: Hands): Promise<void> {
  await openConsole(game);
  await game.tapText('地图编辑器');
  await game.waitFor('显示障碍');
  await game.until('the viewer', () => game.isPlaying());
}
