import type { Hands } from '../Hands';

/** Opens the collection book from the main screen, and waits for its first page. */
export async function openBook(game: Hands): Promise<void> {
  await game.tapText('百花册');
  await game.waitFor(/^收集进度/);
}

/** From the open book to the page of a flower whose cell is in sight. */
export async function openFlowerPage(game: Hands, name: string): Promise<void> {
  await game.tapText(name, { within: 'FlowersBookView' });
  await game.waitForView('FlowersBookFlowerInfoView');
}
