import { CLOTHES } from '@content/characters/wardrobe';
import { STARTER } from '@content/flowers/catalogue';
import { privateChannel, say, WORLD } from '@server/rules/chat';
import { MailType, sendMail } from '@server/rules/mail';
import { withFriendRequests, withFriends, withWelcomeMails } from '@tests/harness/arrange/friends';
import { type Game, startGame } from '@tests/harness/Game';
import { calmDown, mishapSeeds, strike } from '@tests/harness/mishaps';
import { Chance } from '@tests/harness/monkey/Chance';
import type { ViewName } from '@tests/harness/Probe';
import { owning, settledPlayer } from '@tests/harness/players';
import { expect, it } from 'vitest';
import { ChatMsgType } from '@/game/chat/chatApi';

const ACTIONS = 5;
const [rose, daisy] = STARTER.flowers;

interface Screen {
  readonly view: ViewName;
  open?(game: Game): Promise<unknown>;
  /** The taps that the player may do on it. */
  readonly actions: readonly ((game: Game, chance: Chance) => unknown)[];
  /** What others do meanwhile. */
  news?(game: Game, chance: Chance): void;
}

const anyOf = (ids: readonly number[], chance: Chance) => ids[chance.whole(0, ids.length - 1)] ?? 0;
const mailIds = ({ modules: { Email } }: Game) =>
  [MailType.System, MailType.Social]
    .flatMap((type) => Email.MailData.GetMailListByType(type))
    .map((mail) => mail.mailId);
const anyNeighbour = (game: Game, chance: Chance) =>
  game.onServer((_, ctx) => ctx.neighbourIds[chance.whole(0, 9)] ?? 0);

const SCREENS: readonly Screen[] = [
  {
    view: 'EmailView',
    actions: [
      (game, chance) => void game.modules.Email.req_OpenEmail(anyOf(mailIds(game), chance)),
      (game) => void game.modules.Email.req_OneKeyMsg(mailIds(game)),
      (game, chance) => void game.modules.Email.req_EmailDel([anyOf(mailIds(game), chance)]),
    ],
    news: (game) => game.onServer((_, ctx) => sendMail(ctx, { title: '新信', content: '你好' })),
  },
  {
    view: 'FriendView',
    actions: [
      (game, chance) =>
        game.modules.friendManager.deleteFriend(
          anyOf(
            game.onServer(({ friends }) => friends),
            chance,
          ),
        ),
      (game, chance) => game.modules.friendManager.addToBlack(anyNeighbour(game, chance)),
    ],
  },
  {
    view: 'FriendApplyView',
    actions: [
      (game, chance) => game.modules.friendManager.agreeApply([anyNeighbour(game, chance)]),
      (game) => game.modules.friendManager.refuseApply(game.onServer(({ friendRequests }) => friendRequests.slice(-1))),
      (game) =>
        game.modules.friendManager.agreeApply(game.onServer(({ friendRequests }) => friendRequests.slice(0, 1))),
    ],
    news: (game, chance) =>
      game.onServer((_, ctx) => {
        const { friends, friendRequests } = ctx.player;
        const asker = ctx.neighbourIds[chance.whole(10, 30)] ?? 0;
        if (![...friends, ...friendRequests].includes(asker)) ctx.other(asker).call('friend.apply', ctx.userId);
      }),
  },
  {
    view: 'TradeView',
    async open(game) {
      await game.open('TradeView');
      await game.tapText('我的店铺');
      await game.advance({ seconds: 1 });
    },
    actions: [
      ({ modules }, chance) => modules.tradeManager.reqOnSell(chance.whole(1, 2), rose.id, 1, rose.price),
      ({ modules }) => modules.tradeManager.reqOneKeyOnSell(daisy.id, 1, daisy.price),
      ({ modules }, chance) => modules.tradeManager.reqOffSell(chance.whole(1, 2)),
      ({ modules }, chance) => modules.tradeManager.reqReward(chance.whole(1, 2)),
      ({ modules }) => modules.tradeManager.reqUnlock(modules.tradeManager.canUnlockPos),
    ],
    news: (game) =>
      game.onServer(({ market }) => {
        for (const { listing } of market.stalls.slice(0, 1)) if (listing) listing.isSold = true;
      }),
  },
  {
    view: 'VisitorView',
    actions: [
      ({ modules }, chance) => modules.Home.req_homeVisitSwitch(chance.whole(0, 1)),
      ({ modules }) => modules.Home.req_homeDeleteVisitList(),
    ],
    news: (game) => game.server.neighbours.act('likeTheHome', game.userId),
  },
  {
    view: 'ThumbsUpRewardView',
    actions: [(game) => game.tapText('领取').catch(() => {})],
    news: (game) => game.server.neighbours.act('likeTheHome', game.userId),
  },
  {
    view: 'ChatView',
    actions: [
      (game, chance) =>
        game.modules.Chat.GetOrCreatePrivateChannel(anyNeighbour(game, chance)).sendNormal(`${chance.whole(1, 99)}`),
      (game, chance) => game.modules.Chat.getWorldChannel()?.sendNormal(`${chance.whole(1, 99)}`),
    ],
    news: (game, chance) =>
      game.onServer((_, ctx) => {
        const channel = chance.oneOf([WORLD, privateChannel(ctx.userId)]);
        say(ctx.other(ctx.neighbourIds[2] ?? 0), channel, { c: `${chance.whole(1, 99)}`, ty: ChatMsgType.Normal });
      }),
  },
  {
    view: 'ClothView',
    actions: [
      ({ modules: { Cloth } }, chance) => {
        const { type, id } = CLOTHES[chance.oneOf(['tousled', 'floralDress'] as const)];
        Cloth.ChangeClothSign(type, id);
        Cloth.ClothSave();
      },
    ],
  },
];

it.each(mishapSeeds('1').flatMap((seed) => SCREENS.map((screen) => ({ ...screen, seed }))))(
  '$view shows after mixture $seed of mishaps what it shows when it is opened anew',
  async ({ seed, ...screen }) => {
    const goods = owning({
      [rose.id]: 30,
      [daisy.id]: 30,
      ...Object.fromEntries(Object.values(CLOTHES).map(({ id }) => [id, 1])),
    });
    const player = [settledPlayer, withFriends(4), withFriendRequests(6), withWelcomeMails, goods];
    const game = await startGame({ player, seed });
    game.allowErrors(/./);
    game.server.neighbours.mood = 'still';
    const chance = new Chance(seed);
    const open = () => screen.open?.(game) ?? game.open(screen.view);
    const story: string[] = [];
    await open();
    for (let done = 0; done < ACTIONS; done++) {
      const action = chance.whole(0, screen.actions.length - 1);
      story.push(`${action} (${strike(game, chance)})`);
      screen.actions[action]?.(game, chance);
      await game.advance({ seconds: chance.oneOf([0.05, 0.2, 0.7, 2]) });
      screen.news?.(game, chance);
    }
    // What others did before a cut has been told to nobody.
    game.server.dropSockets();
    await calmDown(game);
    const shown = textsOf(game, screen.view);
    expect(game.modules.RedPoint.RedDotData).toMatchObject(game.onServer((_, ctx) => ctx.collect('redDot.getRedDot')));
    game.modules.UI.CloseAllViewsImmedia();
    await open();
    await game.idle(1);
    expect(shown, story.join(', ')).toEqual(textsOf(game, screen.view));
  },
);

/** How long ago something was goes on growing. */
function textsOf(game: Game, view: ViewName): string[] {
  return game.texts(view).map((text) => text.replace(/^\d+.+前$/, 'ago'));
}
