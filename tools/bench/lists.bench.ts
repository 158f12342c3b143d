import { say, WORLD } from '@server/rules/chat';
import { befriend } from '@server/rules/friends';
import { type BrowserGame, startBrowserGame } from '@tests/harness/BrowserGame';
import type { ViewName } from '@tests/harness/Probe';
import { settledPlayer } from '@tests/harness/players';
import { openChannel, openChatList } from '@tests/harness/steps/chat';
import { tapInMenu } from '@tests/harness/steps/mainui';
import { ChatMsgType } from '@/game/chat/chatApi';
import { ViewType } from '@/ui/ViewType';
import { type Benchmark, type Figure, withPage } from './benchmark';

const LINES = { few: 30, many: 1000 };
const FRIENDS = { few: 15, many: 100 };
/** Either short list is longer than the screen. Which rows happen to be in view makes a little difference. */
const MOST_GROWTH = 1.25;
const IN_THE_LIST = { x: 375, y: 700 };
const TURN = 600;
const MOST_TURNS = 500;

/** Turns the wheel until a text shows. Gives back the most nodes that the view had on the way, hidden ones included. */
async function scrollTo(game: BrowserGame, within: ViewName, text: string, down: number): Promise<number> {
  let most = 0;
  for (let turns = 0; turns < MOST_TURNS; turns++) {
    const nodes = await game.inPage(
      ({ UI }, type) => [...(UI.checkIsOpened(type)?.node.walk() ?? [])].length,
      ViewType[within],
    );
    most = Math.max(most, nodes);
    if (await game.sees({ text, within })) return most;
    await game.wheel(IN_THE_LIST, down);
    await game.idle(0.1);
  }
  throw new Error(`Scrolling ${within} never showed "${text}"`);
}

/** The lines arrive while the conversation is open. It is then scrolled back to the first. */
async function nodesOfConversation(game: BrowserGame, lines: number): Promise<number> {
  const lineOf = (index: number) => `第${index}句，共${lines}句`;
  await openChatList(game);
  await openChannel(game, '世界频道');
  for (let index = 1; index <= lines; index++) {
    game.onServer((_, ctx) =>
      say(ctx.other(ctx.random.pick(ctx.neighbourIds)), WORLD, { c: lineOf(index), ty: ChatMsgType.Normal }),
    );
  }
  await game.waitFor({ text: lineOf(lines), within: 'ChatContentView' }, 60);
  const nodes = await scrollTo(game, 'ChatContentView', lineOf(1), -TURN);
  for (const within of ['ChatContentView', 'ChatView'] as const) await game.tapNamed('close', { within });
  return nodes;
}

/** Makes up friends until there are so many, and scrolls to the last, page by page. */
async function nodesOfFriendList(game: BrowserGame, count: number): Promise<number> {
  const nameOf = (index: number) => `第${index}位好友`;
  for (let index = 1 + game.onServer(({ friends }) => friends.length); index <= count; index++) {
    game.server.edit(game.server.register(`friend-${index}`), ({ profile }, ctx) => {
      profile.name = nameOf(index);
      befriend(ctx, game.userId);
    });
  }
  await tapInMenu(game, '好友');
  await game.waitFor(nameOf(1));
  const nodes = await scrollTo(game, 'FriendView', nameOf(count), TURN);
  await game.reload();
  return nodes;
}

async function compare(what: string, { few, many }: typeof LINES, nodesOf: (rows: number) => Promise<number>) {
  const [short, long] = [await nodesOf(few), await nodesOf(many)];
  return [
    { name: `${few} ${what}`, value: short, unit: 'nodes' },
    { name: `${many} ${what}`, value: long, unit: 'nodes', budget: Math.floor(short * MOST_GROWTH) },
  ] satisfies Figure[];
}

/** The screens whose lists other players can make long hold no more nodes for that. */
const benchmark: Benchmark = () =>
  withPage({ mode: 'build', testPages: true }, async (page, site) => {
    site.standIn.neighbours.mood = 'still';
    const game = await startBrowserGame(site, page, { player: settledPlayer });
    return [
      ...(await compare('lines of a conversation', LINES, (lines) => nodesOfConversation(game, lines))),
      ...(await compare('friends', FRIENDS, (count) => nodesOfFriendList(game, count))),
    ];
  });

export default benchmark;
