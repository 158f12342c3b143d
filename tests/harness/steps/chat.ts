import type { Hands } from '../Hands';

/** The wait between two sends. */
export const COOLDOWN = { seconds: 1.1 } as const;

export async function openChatList(game: Hands): Promise<void> {
  await game.tapNamed('chatContent');
  await game.waitForView('ChatView');
}

/** From the channel list. */
export async function openChannel(game: Hands, title: string): Promise<void> {
  await game.tapText(title, { within: 'ChatView' });
  await game.waitFor({ text: title, within: 'ChatContentView' });
  await game.advance({ seconds: 0.3 });
}

export async function sendText(game: Hands, text: string): Promise<void> {
  await game.type('点击输入内容', text);
  await game.tapText('发送');
}

/** Holds the topmost head of the conversation, or the `nth`. */
export async function holdHead(game: Hands, nth = 0): Promise<void> {
  const { point } = await game.waitFor({ name: 'head', within: 'ChatContentView', nth });
  await game.tapAt(point, 0.7);
}
