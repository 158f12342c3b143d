import type { Hands } from '../Hands';

/** From the main screen to the filled panel of the player's guild. */
export async function openGuild(game: Hands): Promise<void> {
  await game.tapNamed('BtnGuild');
  await waitForGuildPanel(game);
}

export async function waitForGuildPanel(game: Hands): Promise<void> {
  await game.waitFor({ text: /^\d{5}$/, within: 'GuildView' });
}

/** From the guild's panel. */
export async function enterGuildHome(game: Hands): Promise<void> {
  await game.tapNamed('jiayuan');
  await waitForGuildHome(game);
}

export async function waitForGuildHome(game: Hands): Promise<void> {
  await game.until('the guild home', async () => (await game.isPlaying()) && game.sees({ name: 'guildHomeHelp' }));
}

export async function leaveGuildHome(game: Hands): Promise<void> {
  await game.tapNamed('btnBack');
  await game.until('the own home', async () => (await game.isPlaying()) && game.sees({ name: 'BtnGuild' }));
}

/** From the list of guilds to join. */
export async function searchGuild(game: Hands, text: string): Promise<void> {
  await game.type({ name: 'search' }, text);
  await game.tapText('搜索');
}
