import type { Hands } from '../Hands';
import { openGuild } from './guild';

/** From the main screen to the competition's filled screen. */
export async function openCompetition(game: Hands): Promise<void> {
  await openGuild(game);
  await enterCompetition(game);
}

/** From the guild's panel. */
export async function enterCompetition(game: Hands): Promise<void> {
  await game.tapNamed('jingsai');
  await game.waitFor({ text: /^当前排名/, within: 'GuildMatchView' });
}

/** Filters the board, which must show all tasks, and opens a task's details. */
export async function openBoardTask(game: Hands, stars: number, text: string): Promise<void> {
  await game.tapText('全部');
  await game.tapText(`${stars}星`);
  await game.tapText(text);
  await game.waitForView('GuildMatchTaskInfoView');
}
