import { CLOTHES } from '@content/characters/wardrobe';
import { STARTER } from '@content/flowers/catalogue';
import { CART_PART } from '@content/pve/catalogue';
import { privateChannel, say, WORLD } from '@server/rules/chat';
import { guildOf, memberIds } from '@server/rules/guilds';
import { MailType, sendMail } from '@server/rules/mail';
import { withFriendRequests, withFriends, withWelcomeMails } from '@tests/harness/arrange/friends';
import { inGuild, withApplicants } from '@tests/harness/arrange/guild';
import { withDonors } from '@tests/harness/arrange/guildeco';
import { type Game, startGame } from '@tests/harness/Game';
import type { Arrangement } from '@tests/harness/Hands';
import { calmDown, mishapSeeds, strike } from '@tests/harness/mishaps';
import { Chance } from '@tests/harness/monkey/Chance';
import type { ViewName } from '@tests/harness/Probe';
import { owning, settledPlayer } from '@tests/harness/players';
import { openGuild } from '@tests/harness/steps/guild';
import { openCart } from '@tests/harness/steps/pve';
import { expect, it } from 'vitest';
import type { RedDotFlags } from '@/core/redpoint/redPointApi';
import { ChatMsgType } from '@/game/chat/chatApi';
import { KICK_OUT } from '@/game/guild/GuildMembership';
import { ALL_APPLICANTS, DealType, GuildJobTitle } from '@/game/guild/guildApi';

const ACTIONS = 5;
const [rose, daisy] = STARTER.flowers;

interface Screen {
  readonly view: ViewName;
  readonly player?: readonly Arrangement[];
  /** The server's flags that the open screen stands for. */
  readonly seen?: Partial<RedDotFlags>;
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

const inOwnGuild = [inGuild(GuildJobTitle.Chairman), withApplicants(3), withDonors(3)];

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
  {
    view: 'GuildView',
    player: inOwnGuild,
    actions: [
      ({ modules }, chance) => modules.Guild.req_modifyName(`花会${chance.whole(1, 9)}`),
      ({ modules }, chance) => modules.Guild.req_modifyFlag(chance.whole(1, 5)),
      ({ modules }, chance) => modules.Guild.req_changeGuildNotice(`你好${chance.whole(1, 9)}`),
      ({ modules }) => modules.Guild.req_dealAppy(ALL_APPLICANTS, DealType.Approved, 3),
      handOver,
    ],
  },
  {
    view: 'GuildMemberView',
    player: inOwnGuild,
    async open(game) {
      await openGuild(game);
      await game.tapNamed('btn_member');
    },
    actions: [
      ({ modules }) => modules.Guild.req_dealAppy(ALL_APPLICANTS, DealType.Approved, 3),
      (game) => game.modules.Guild.req_memberManagement(mateOf(game), GuildJobTitle.ViceChairman),
      (game) => game.modules.Guild.req_memberManagement(mateOf(game), KICK_OUT),
      handOver,
    ],
  },
  {
    view: 'GuildDonateView',
    player: inOwnGuild,
    seen: { guildDonate: 0 },
    actions: [(game, chance) => tapIfFree(game, { text: '捐献', within: 'GuildDonateView', nth: chance.whole(0, 1) })],
  },
  {
    view: 'GuildGiftView',
    player: inOwnGuild,
    seen: { guildGift: 0 },
    async open(game) {
      await openGuild(game);
      await game.open('GuildGiftView');
    },
    actions: [
      (game, chance) => tapIfFree(game, { text: '领取', within: 'GuildGiftView', nth: chance.whole(0, 2) }),
      (game) => tapIfFree(game, '一键领取'),
      (game) => tapIfFree(game, { name: 'scoreBox' }),
    ],
  },
  {
    view: 'GuildMatchView',
    player: inOwnGuild,
    seen: { guildCompetition: 0 },
    async open(game) {
      await openGuild(game);
      await game.tapNamed('jingsai');
    },
    actions: [
      ({ modules: { guildMatchManager: match } }, chance) => {
        const task = match.matchData?.taskList[chance.whole(0, 5)];
        if (task) chance.oneOf([match.reqAcceptTask, match.reqRefreshTask]).call(match, task);
      },
    ],
  },
  {
    view: 'PveHuacheView',
    player: [owning({ [CART_PART]: 99 })],
    seen: { pve: 0 },
    async open(game) {
      void game.modules.Pve.OpenPve();
      await game.waitForView('PveTourView');
      await openCart(game);
    },
    actions: [
      (game) => tapIfFree(game, '升级花车'),
      (game) => tapIfFree(game, '领取奖励'),
      ({ modules }, chance) => modules.Pve.req_getHuacheLvReward(chance.whole(1, 3)),
    ],
  },
];

function tapIfFree(game: Game, target: Parameters<Game['tap']>[0]): Promise<void> {
  return game.tap(target).catch(() => {});
}

const mateOf = (game: Game) =>
  game.onServer((_, ctx) => memberIds(guildOf(ctx)).find((userId) => userId !== ctx.userId) ?? 0);

function handOver(game: Game): Promise<void> {
  return game.modules.Guild.req_memberManagement(mateOf(game), GuildJobTitle.Chairman);
}

it.each(mishapSeeds('1').flatMap((seed) => SCREENS.map((screen) => ({ ...screen, seed }))))(
  '$view shows after mixture $seed of mishaps what it shows when it is opened anew',
  async ({ seed, ...screen }) => {
    const goods = owning({
      [rose.id]: 30,
      [daisy.id]: 30,
      ...Object.fromEntries(Object.values(CLOTHES).map(({ id }) => [id, 1])),
    });
    const player = [
      settledPlayer,
      withFriends(4),
      withFriendRequests(6),
      withWelcomeMails,
      goods,
      ...(screen.player ?? []),
    ];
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
    expect(game.modules.RedPoint.RedDotData).toMatchObject({
      ...game.onServer((_, ctx) => ctx.collect('redDot.getRedDot')),
      ...screen.seen,
    });
    game.modules.UI.CloseAllViewsImmedia();
    await open();
    await game.idle(1);
    expect(shown, story.join(', ')).toEqual(textsOf(game, screen.view));
  },
);

/** Time goes on. */
function textsOf(game: Game, view: ViewName): string[] {
  return game.texts(view).map((text) => text.replace(/^\d+.+前$|\d\d:\d\d:\d\d/, 'time'));
}
