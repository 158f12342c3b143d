/*
 * Checks that a screen left open ends up showing the same as one opened afresh, after lost
 * connections, slow calls and the player's own actions. The tables pair a view with news, which
 * changes the server's state behind the client's back, and partly with actions to play on it.
 * openedAnew and looksOf turn a view into a sorted list of what it shows, and the tests compare
 * such lists taken before the news, on the screen kept open, and on a new one. One game runs
 * through a whole table, so what an entry does to friends, goods or guild is still there for those
 * after it.
 */
import { Employee } from '@content/employees/catalogue';
import { FLOWERS, STARTER } from '@content/flowers/catalogue';
import { Donation, FIRST_GIFT } from '@content/guildeco/catalogue';
import { Grade } from '@content/items/catalogue';
import { Unit } from '@content/map/layout';
import { Product, Shop, WELFARE_CARD } from '@content/purchase/catalogue';
import { AREAS, CART_PART } from '@content/pve/catalogue';
import { SOLO_POINTS } from '@content/teams/catalogue';
import { Refusal } from '@server/core/Refusal';
import { type Context, Currency } from '@server/kit';
import { privateChannel, publicChannels, say } from '@server/rules/chat';
import { setFavourLevel } from '@server/rules/employees';
import { guildOf } from '@server/rules/guilds';
import { addProsperity } from '@server/rules/levels';
import { sendMail } from '@server/rules/mail';
import { benchIdleFor } from '@tests/harness/arrange/employees';
import { withFlower, withFlowers } from '@tests/harness/arrange/flowers';
import { friendOf } from '@tests/harness/arrange/friends';
import { withApplicants } from '@tests/harness/arrange/guild';
import { guildMates, withDonors } from '@tests/harness/arrange/guildeco';
import { withGuildScore } from '@tests/harness/arrange/guildmatch';
import { havingDone } from '@tests/harness/arrange/mainui';
import { onTourLevel } from '@tests/harness/arrange/pve';
import { withTables } from '@tests/harness/arrange/shop';
import { sociablePlayer } from '@tests/harness/arrange/sociable';
import { type Game, startGame } from '@tests/harness/Game';
import type { Arrangement } from '@tests/harness/Hands';
import { calmDown, mishapSeeds, strike } from '@tests/harness/mishaps';
import { Chance } from '@tests/harness/monkey/Chance';
import type { Query, ViewName } from '@tests/harness/Probe';
import { owning } from '@tests/harness/players';
import { ACHIEVEMENTS, itemName, textOf } from '@tests/harness/sample';
import { openChannel, openChatList } from '@tests/harness/steps/chat';
import { tapUnit } from '@tests/harness/steps/mapunits';
import { enterArea, openCart } from '@tests/harness/steps/pve';
import { expect, it } from 'vitest';
import type { GameModules } from '@/core/modules/createModules';
import { EditBox } from '@/engine';
import { TeamAnswer } from '@/game/activity/teams/teamsApi';
import { ChatMsgType } from '@/game/chat/chatApi';
import { Guild_ReviewType, GuildJobTitle } from '@/game/guild/guildApi';
import { TaskType } from '@/game/mainui/task/TaskType';
import { MailType } from '@/game/social/mailApi';
import { SellerList } from '@/game/social/trade/tradeApi';
import type { ApiName } from '@/net/ApiMap';
import { ViewType } from '@/ui/ViewType';

/**
 * One entry of the table. The fields other than news and actions tell openedAnew how to reach the
 * view and looksOf what to leave out.
 */
interface Screen {
  readonly view: ViewName;
  /**
   * Handed to game.open together with the view. An entry with its own open() goes another way, and
   * params are then not used.
   */
  readonly params?: unknown;
  /** The way to a view that its entrance prepares. */
  open?(game: Game): Promise<void>;
  /** It is chosen first. */
  readonly tab?: string;
  /** What is drawn by lot each time. */
  readonly chance?: RegExp;
  /** What happens unheard while the screen is open. */
  readonly news: Arrangement;
  /** What the player may do on it. */
  readonly actions?: readonly Action[];
}

/**
 * The result is ignored and never awaited, so an action may still be waiting for its reply when
 * the next mishap strikes.
 */
type Action = (modules: GameModules, chance: Chance, game: Game) => unknown;

const [rose, daisy] = STARTER.flowers;
/** Its card is in the bag. */
const NEW_FLOWER = FLOWERS.filter(({ grade }) => grade >= Grade.S).at(-1)?.id ?? 0;
/**
 * Seconds the client is cut off before the news happens, and then seconds it has to recover. The
 * looks are compared after the second wait, so a client that recovers more slowly fails the test.
 */
const OUTAGE_SECONDS = 2;
const QUIET_SECONDS = 10;
const ACTIONS = 6;
/** A neighbour whom no action below blocks. */
const TALKER = 15;

/**
 * Falls back to 0 when the index finds nothing, as with an empty mailbox or no friends left, so
 * the request is still sent, with an id of 0.
 */
const anyOf = (ids: readonly number[], chance: Chance) => ids[chance.whole(0, ids.length - 1)] ?? 0;
const mailIds = ({ Email }: GameModules) =>
  [MailType.System, MailType.Social]
    .flatMap((type) => Email.MailData.GetMailListByType(type))
    .map((mail) => mail.mailId);
/**
 * Draws from places 0 to 9 only. TALKER, at place 15, is out of its reach, so the world channel
 * keeps a neighbour who can be heard.
 */
const anyNeighbour = (game: Game, chance: Chance) =>
  game.onServer((_, ctx) => ctx.neighbourIds[chance.whole(0, 9)] ?? 0);

/** One of the first few that match, if it takes touches now. */
const tapping =
  (query: Query, choices = 1): Action =>
  (_modules, chance, game) => {
    // With choices = 3 the third match may be drawn where only two are there. A missing or unready
    // target makes the action do nothing, which is no failure.
    const spot = game.client.probe.locate({ ...query, nth: chance.whole(0, choices - 1) });
    if (!spot?.isReady) return;
    for (const phase of ['down', 'up'] as const) game.platform.display.pointer(phase, spot.point.x, spot.point.y, 0);
  };

/**
 * Takes the first neighbour who has not liked the player yet, so running it again brings another
 * guest and a new like. The guest visits before leaving the like.
 */
const liked: Arrangement = (_, ctx) => {
  const guest = ctx.other(ctx.neighbourIds.find((id) => !ctx.peek(id).outings.liked.includes(ctx.userId)) ?? 0);
  guest.call('game.visit', ctx.userId);
  guest.call('friend.visitorLike', ctx.userId);
};

/**
 * The order matters, since one game goes through the entries from top to bottom. The news of an
 * entry must change what its view shows, or the test fails at the check that the news can be seen.
 */
const SCREENS: readonly Screen[] = [
  // The first, as the player may lose all friends at another.
  { view: 'TradeView', news: (player, ctx) => void ctx.other(player.friends[0] ?? 0).call('tradeItem.offSell', 1) },
  {
    view: 'EmailView',
    news: (_, ctx) => void sendMail(ctx, { type: MailType.System, title: '断线来信', content: '你好' }),
    actions: [
      (modules, chance) => modules.Email.req_OpenEmail(anyOf(mailIds(modules), chance)),
      (modules) => modules.Email.req_OneKeyMsg(mailIds(modules)),
      (modules, chance) => modules.Email.req_EmailDel([anyOf(mailIds(modules), chance)]),
    ],
  },
  {
    view: 'FriendView',
    // Places 20 to 27. The addToBlack action below draws from places 0 to 9, so it never blocks
    // anyone of this group.
    news: (_, ctx) => friendOf(ctx.random.pick(ctx.neighbourIds.slice(20, 28)))(_, ctx),
    actions: [
      ({ friendManager }, chance, game) =>
        friendManager.deleteFriend(
          anyOf(
            game.onServer(({ friends }) => friends),
            chance,
          ),
        ),
      ({ friendManager }, chance, game) => friendManager.addToBlack(anyNeighbour(game, chance)),
    ],
  },
  {
    view: 'FriendApplyView',
    // Leaves out friends and those who have already asked, so that a repeated run adds a new
    // request. The actions then agree to the oldest request, refuse the newest, or answer a
    // neighbour who may not have asked.
    news: ({ friends, friendRequests }, ctx) => {
      const askers = ctx.neighbourIds.slice(10, 30).filter((id) => ![...friends, ...friendRequests].includes(id));
      ctx.other(ctx.random.pick(askers)).call('friend.apply', ctx.userId);
    },
    actions: [
      ({ friendManager }, chance, game) => friendManager.agreeApply([anyNeighbour(game, chance)]),
      ({ friendManager }, _, game) =>
        friendManager.refuseApply(game.onServer(({ friendRequests }) => friendRequests.slice(-1))),
      ({ friendManager }, _, game) =>
        friendManager.agreeApply(game.onServer(({ friendRequests }) => friendRequests.slice(0, 1))),
    ],
  },
  { view: 'FriendBlackView', news: (_, ctx) => void ctx.call('friend.black', ctx.neighbourIds[31] ?? 0) },
  { view: 'TaskView', news: havingDone(TaskType.Harvest, 1) },
  { view: 'TaskView', tab: ACHIEVEMENTS, news: havingDone(TaskType.Harvest, 7) },
  { view: 'SevenDayTaskView', news: havingDone(TaskType.Harvest, 3) },
  { view: 'GrowPathView', news: (_, ctx) => void ctx.call('growthRode.rewardCollection', [5]) },
  { view: 'FlowerOrderView', news: (_, ctx) => void ctx.call('order.flowerRefresh', 1) },
  { view: 'CustomerOrderView', chance: /[。？！]$/, news: (_, ctx) => void ctx.call('order.npcBuyTimes') },
  { view: 'EmployeeView', news: (_, ctx) => setFavourLevel(ctx, Employee.Mian, 6) },
  { view: 'EmployeeWorkBenchView', news: benchIdleFor(60) },
  { view: 'FlowerSellView', news: withTables(1, 2, 3) },
  { view: 'ShopUpgradeView', news: (_, ctx) => addProsperity(ctx, 77) },
  { view: 'ShopUpgradeView', news: (_, ctx) => void ctx.call('shop.upgradeShop') },
  {
    view: 'GuildView',
    // Written straight into the guild's record, without a call by any member. The random number
    // keeps a repeated run from nearly always writing the same notice.
    news: (_, ctx) => {
      guildOf(ctx).notice = `公告${ctx.random.int(1, 999)}`;
    },
    actions: [
      ({ Guild }, chance) => Guild.req_modifyFlag(chance.whole(1, 5)),
      ({ Guild }, chance) => Guild.req_modifyName(`花坊${chance.whole(1, 99)}`),
      ({ Guild }, chance) => Guild.req_changeGuildNotice(`${chance.whole(1, 99)}`),
    ],
  },
  // Whoever is answered stays on the open list.
  { view: 'GuildApplyListView', news: withApplicants(5) },
  {
    view: 'GuildMemberView',
    // The first after the player, so that the gap is in sight.
    news: (_, ctx) => void ctx.call('guild.kickOut', ctx.call('guild.memberList', 0).members[1]?.userInfo.userId ?? 0),
    actions: [
      ({ Guild }, chance) =>
        Guild.req_memberManagement(
          Guild.MemberList[chance.whole(0, 5)]?.userInfo.userId ?? 0,
          chance.oneOf([GuildJobTitle.ViceChairman, GuildJobTitle.Elite, GuildJobTitle.Member]),
        ),
    ],
  },
  {
    view: 'GuildDonateView',
    // The donation is made in the player's own name on the server, while the client is cut off and
    // hears no reply to it.
    news: (_, ctx) => void ctx.call('guild.donate', Donation.Coins),
    actions: [tapping({ text: '捐献' }, 3)],
  },
  {
    view: 'GuildGiftView',
    news: (_, ctx) => void ctx.call('guild.batchDraw'),
    actions: [tapping({ text: '领取' }, 3), tapping({ name: 'scoreBox' })],
  },
  {
    view: 'GuildMatchView',
    news: withGuildScore(321),
    actions: [tapping({ name: 'boardTask' }, 4), tapping({ text: '接取' }), tapping({ text: '刷新' })],
  },
  {
    view: 'PveHuacheView',
    // The cart is reached through the tour view, so that has to be open first. OpenPve is not
    // awaited; waitForView is what holds the next step back.
    async open(game) {
      void game.modules.Pve.OpenPve();
      await game.waitForView('PveTourView');
      await openCart(game);
    },
    news: owning({ [CART_PART]: 99 }),
    actions: [
      ({ Pve }) => Pve.req_huacheUpLv(),
      ({ Pve }) => Pve.req_getHuacheReward(),
      ({ Pve }, chance) => Pve.req_getHuacheLvReward(chance.whole(1, 3)),
    ],
  },
  {
    view: 'TradeView',
    tab: '我的店铺',
    // The news uses number 1 and the actions draw 1 or 2, so both can want the same one. A refusal
    // of the repeated news is then caught by attempt().
    news: (_, ctx) => void ctx.call('tradeItem.onSell', 1, rose.id, 1, rose.price),
    actions: [
      ({ tradeManager }, chance) => tradeManager.reqOnSell(chance.whole(1, 2), rose.id, 1, rose.price),
      ({ tradeManager }) => tradeManager.reqOneKeyOnSell(daisy.id, 1, daisy.price),
      ({ tradeManager }, chance) => tradeManager.reqOffSell(chance.whole(1, 2)),
      ({ tradeManager }, chance) => tradeManager.reqReward(chance.whole(1, 2)),
      ({ tradeManager }) => tradeManager.reqUnlock(tradeManager.canUnlockPos),
    ],
  },
  { view: 'DailySignInView', news: (_, ctx) => void ctx.call('attendance.dailyAttendance') },
  {
    view: 'ExchangeShopView',
    params: { ids: [Shop.Market], idx: 0 },
    news: (_, ctx) => void ctx.call('exchangeShop.refresh', Shop.Market),
  },
  {
    view: 'FirstChargeGiftView',
    // Enters the purchase directly in the player's record with nothing claimed, so no payment has
    // to be played.
    news: ({ firstCharge }, { now }) => void firstCharge.push({ payId: Product.FirstCharge, claimed: [], time: now }),
  },
  { view: 'VIPView', news: (player) => void Object.assign(player, { vip: { exp: 30, claimed: [] } }) },
  {
    view: 'ActivityShopView',
    tab: textOf('unlock_name_1046'),
    news: (_, ctx) => void ctx.call('recharge.freeGift', Product.DailyFree),
  },
  {
    view: 'ActivityShopView',
    tab: itemName(WELFARE_CARD),
    news: (_, ctx) => void ctx.call('shop.privilegeCardReward', 1),
  },
  { view: 'ActivityCrazyGachaView', news: withFlowers(...FLOWERS.slice(0, 9).map(({ id }) => id)) },
  { view: 'SoloTeamView', news: owning({ [SOLO_POINTS]: 7 }) },
  { view: 'FlowersBookView', news: withFlower(rose.id, { level: 9, charmVal: 999 }) },
  { view: 'FlowerCultivateView', news: (_, ctx) => void ctx.call('flower.newCultivate', NEW_FLOWER, false) },
  {
    view: 'PveChapterView',
    // The tour cart on the map leads to the areas, so it is tapped before the chapter is entered.
    async open(game) {
      await tapUnit(game, `${Unit.TourCart}#1`);
      await enterArea(game, AREAS[0]?.chapters[0] ?? '');
    },
    news: onTourLevel(10001005),
  },
  {
    view: 'ChatContentView',
    async open(game) {
      await openChatList(game);
      await openChannel(game, '世界频道');
    },
    // The slice keeps the first public channel only, so one line is said each time. Its random
    // number tells it from lines said before.
    news: (_, ctx) => {
      const neighbour = ctx.other(ctx.neighbourIds[TALKER] ?? 0);
      for (const channel of publicChannels(neighbour).slice(0, 1))
        say(neighbour, channel, { ty: ChatMsgType.Normal, c: `有人吗${ctx.random.int(1, 999)}` });
    },
    actions: [({ Chat }, chance) => Chat.getWorldChannel()?.sendNormal(`${chance.whole(1, 99)}`)],
  },
  {
    view: 'ChatView',
    // Skips the blocked, because the actions on FriendView and this table's FriendBlackView have
    // blocked neighbours earlier in the same game. The first two neighbours are left out as well.
    news({ blocked }, ctx) {
      const friend = ctx.neighbourIds.slice(2).find((userId) => !blocked.includes(userId)) ?? 0;
      say(ctx.other(friend), privateChannel(ctx.userId), { c: `${ctx.random.int(1, 999)}`, ty: ChatMsgType.Normal });
    },
    actions: [
      ({ Chat }, chance, game) =>
        Chat.GetOrCreatePrivateChannel(anyNeighbour(game, chance)).sendNormal(`${chance.whole(1, 99)}`),
      ({ Chat }, chance) => Chat.getWorldChannel()?.sendNormal(`${chance.whole(1, 99)}`),
    ],
  },
  {
    view: 'VisitorView',
    // A random guest from places 3 to 20, so repeated news can bring different visitors. The
    // actions may meanwhile switch visits or empty the list.
    news: (_, ctx) => void ctx.other(ctx.neighbourIds[ctx.random.int(3, 20)] ?? 0).call('game.visit', ctx.userId),
    actions: [
      ({ Home }, chance) => Home.req_homeVisitSwitch(chance.whole(0, 1)),
      ({ Home }) => Home.req_homeDeleteVisitList(),
    ],
  },
  {
    view: 'ThumbsUpRewardView',
    news: liked,
    actions: [tapping({ text: '领取' })],
  },
  { view: 'MultipleTeamView', news: ({ teamUp }) => void Object.assign(teamUp.teams[0] ?? {}, { score: 55 }) },
  {
    view: 'MultipleTeamJoinView',
    tab: '申请列表',
    news: (_, ctx) => void ctx.other(ctx.neighbourIds[40] ?? 0).call('TeamUp.invite', ctx.userId, TeamAnswer.Yes),
  },
  { view: 'BagView', news: owning({ [rose.cardId]: 7 }) },
  { view: 'RankingView', news: (_, ctx) => addProsperity(ctx, 999) },
  { view: 'WaterInfoView', news: (_, ctx) => ctx.items.give(Currency.water, 3) },
];

// Takes two rounds per screen. The first has one outage with the news in it; the second, where an
// entry has actions, mixes them with mishaps and repeated news. The seed feeds both the game and
// Chance, so a mixture can be repeated.
it.each(mishapSeeds('1'))(
  'an open screen shows after mishaps what it shows when it is opened anew (mixture %i)',
  { timeout: 600_000 },
  async (seed) => {
    const game = await startGame({ player: sociablePlayer, seed });
    const chance = new Chance(seed);
    game.allowErrors(/./);
    // Two looks can only be compared if nothing but the news and the actions changes the world
    // between them.
    game.server.neighbours.mood = 'still';
    for (const { news, actions, ...screen } of SCREENS) {
      const what = `${screen.view} ${screen.tab ?? ''}`;
      // Must be taken before the news. Without a look that differs from it, the comparison of kept
      // and anew would pass even where the news never shows.
      const before = await openedAnew(game, screen);
      await cutOffWhile(game, () => game.onServer(news));
      // Read before openedAnew, which closes the screen. The soft checks let the loop go on to the
      // other screens after a failure.
      const kept = await looksOf(game, screen);
      const anew = await openedAnew(game, screen);
      expect.soft(anew, `${what}: the news can be seen`).not.toEqual(before);
      expect.soft(kept, what).toEqual(anew);
      if (!actions) continue;

      // Collects the number of each action with what strike() returned for it, and becomes the
      // message of the check below, so that a failure shows what led to it.
      const story: string[] = [];
      for (let done = 0; done < ACTIONS; done++) {
        const action = chance.whole(0, actions.length - 1);
        story.push(`${action} (${strike(game, chance)})`);
        actions[action]?.(game.modules, chance, game);
        // The wait runs from 0.05 to 2 seconds, so the next step may come before or after the
        // reply to this one.
        await game.advance({ seconds: chance.oneOf([0.05, 0.2, 0.7, 2]) });
        if (chance.happens(0.5)) attempt(game, news);
      }
      // What others did before a cut has been told to nobody.
      game.server.dropSockets();
      await calmDown(game);
      // A line that was lost is back in the field, which starts empty in a talk that is opened anew.
      if (screen.view === 'ChatContentView') game.find(EditBox).text = '';
      // The left side is read while the old screen is still open, and only then does openedAnew
      // close it. Turned round, both sides would describe the new one.
      const settled = await looksOf(game, screen);
      expect.soft(settled, `${what}: ${story}`).toEqual(await openedAnew(game, screen));
    }
    // With no view given, looksOf takes in what is on show once the screens are closed. It has to
    // be the same after a reload, so nothing may live on in the client alone.
    await closeAll(game);
    const shown = await looksOf(game);
    await game.reload();
    await game.idle(1);
    expect(shown).toEqual(await looksOf(game));
  },
);

/**
 * One fixed place, so that the player who is befriended and invited in hopefulPlayer is the same
 * who answers in ARRIVALS.
 */
const partnerOf = (ctx: Context) => ctx.neighbourIds[20] ?? 0;
/** Has goods on sale, and has invited a friend to build a house together. */
const hopefulPlayer: readonly Arrangement[] = [
  ...sociablePlayer,
  (_, ctx) => void ctx.call('tradeItem.onSell', 1, rose.id, 1, rose.price),
  (_, ctx) => friendOf(partnerOf(ctx))(_, ctx),
  (_, ctx) => void ctx.call('TeamUp.invite', partnerOf(ctx), TeamAnswer.Yes),
];

/** What others do, and a push tells of. */
const ARRIVALS: readonly Pick<Screen, 'view' | 'tab' | 'news'>[] = [
  { view: 'EmailView', news: (_, ctx) => sendMail(ctx, { type: MailType.System, title: '来信', content: '你好' }) },
  {
    view: 'FriendApplyView',
    // Place 12 is a fixed neighbour, since this news runs only once in each game.
    news: (_, ctx) => void ctx.other(ctx.neighbourIds[12] ?? 0).call('friend.apply', ctx.userId),
  },
  {
    view: 'GuildApplyListView',
    // The guild is set to approve by hand first, so that the request waits on the list. The
    // applicant is the last neighbour without a guild.
    news(_, ctx) {
      const { id } = Object.assign(guildOf(ctx), { reviewType: Guild_ReviewType.Approve });
      const loners = ctx.neighbourIds.filter((userId) => !ctx.peek(userId).membership.guildId);
      ctx.other(loners.at(-1) ?? 0).call('guild.applyJoin', id);
    },
  },
  { view: 'GuildDonateView', news: withDonors(6, Donation.Gems) },
  { view: 'GuildGiftView', news: (_, ctx) => guildMates(ctx)[0]?.items.give(FIRST_GIFT, 1) },
  { view: 'TaskView', news: havingDone(TaskType.Harvest, 1) },
  { view: 'TaskView', tab: '花店成就', news: havingDone(TaskType.Harvest, 700) },
  {
    view: 'TradeView',
    tab: '我的店铺',
    // Buys the rose that hopefulPlayer put on sale. The friend is given exactly its price in gold
    // beforehand, and asks for the friends' stalls before buying from one.
    news({ friends }, ctx) {
      const friend = ctx.other(friends[0] ?? 0);
      friend.items.give(Currency.gold, rose.price);
      friend.call('tradeItem.list', SellerList.Friends);
      friend.call('tradeItem.buy', 1, ctx.userId);
    },
  },
  {
    view: 'MultipleTeamView',
    news: (_, ctx) => void ctx.other(partnerOf(ctx)).call('TeamUp.applyHandle', ctx.userId, TeamAnswer.Yes),
  },
  {
    view: 'MultipleTeamJoinView',
    tab: '申请列表',
    // Place 40 is not the partner at place 20, whose answer came with the entry before, so this is
    // a second person asking to join.
    news: (_, ctx) => void ctx.other(ctx.neighbourIds[40] ?? 0).call('TeamUp.invite', ctx.userId, TeamAnswer.Yes),
  },
  { view: 'VisitorView', tab: '访客记录', news: liked },
  { view: 'ThumbsUpRewardView', news: liked },
];

// Nothing is cut here: the connection stays up and calls are only slow, so the open screen has to
// change by what it is told. Each arrival is compared with the look before it and with the screen
// opened anew.
it.each([100, 1500])('what arrives while its list is open is there, when calls take %i ms', async (ms) => {
  const game = await startGame({ player: hopefulPlayer });
  game.server.neighbours.mood = 'still';
  for (const { news, ...screen } of ARRIVALS) {
    const what = `${screen.view} ${screen.tab ?? ''}`;
    const before = await openedAnew(game, screen);
    game.server.faults.delay(/^[^/]/, ms, Infinity);
    game.onServer(news);
    // Leaves room for about four delayed calls in a row and a second more: 1.4 seconds at 100 ms,
    // 7 seconds at 1500 ms.
    await game.idle(1 + (4 * ms) / 1000);
    game.server.faults.clear();
    // The delay is cleared before this look and the reopening, so the new screen is read at normal
    // speed.
    const kept = await looksOf(game, screen);
    expect.soft(kept, `${what}: the news can be seen`).not.toEqual(before);
    expect.soft(kept, what).toEqual(await openedAnew(game, screen));
  }
});

/** A first tap, which spoils the answer that its screen has just asked for, and one that then waits for the next. */
const WAITING_TAPS: readonly {
  /**
   * The view is opened through game.open alone, without params or a tab.
   */
  readonly view: ViewName;
  /**
   * The call by which the view fetches its content. The test counts its requests to know when the
   * view is asking again.
   */
  readonly api: ApiName;
  /**
   * Added after sociablePlayer for an entry that needs more, such as three applicants to accept
   * two of.
   */
  readonly player?: Arrangement;
  /**
   * Tapped in order while the answer to the api call is still on its way.
   */
  readonly first: readonly Query[];
  /**
   * Tapped after the view has asked once more, so these taps meet a screen that is not up to date
   * yet.
   */
  readonly second: readonly Query[];
}[] = [
  {
    view: 'GuildApplyListView',
    api: 'guild.applyList',
    player: withApplicants(3),
    first: [{ name: 'accept', nth: 0 }],
    second: [{ name: 'accept', nth: 1 }],
  },
  {
    view: 'GuildGiftView',
    api: 'guild.getGiftIdList',
    first: [{ text: '领取', nth: 0 }],
    second: [{ text: '领取', nth: 1 }],
  },
  {
    view: 'GuildMatchView',
    api: 'guild.competitionInfo',
    first: [{ name: 'boardTask', nth: 1 }, { text: '接取' }],
    second: [{ text: '刷新' }],
  },
  {
    view: 'GrowPathView',
    api: 'growthRode.getReceivedReward',
    first: [{ text: '领取', nth: 0 }],
    second: [{ text: '领取', nth: 1 }],
  },
];

it.each(WAITING_TAPS)('a tap that waits until $view is up to date shows on it', async (each) => {
  const { view, api, player = [], first, second } = each;
  const game = await startGame({ player: [sociablePlayer, player].flat() });
  game.server.neighbours.mood = 'still';
  await openedAnew(game, { view });
  // Counts first and then waits for the count to grow, so call it right after what makes the view
  // ask. It returns when the request is sent, not when it is answered.
  const asksAnew = async () => {
    const { length } = game.requests(api);
    await game.until(`another ${api}`, () => game.requests(api).length > length);
  };
  // Must be set before the sockets drop, so that the answer to the renewed request is already
  // slow. The 900 ms are the gap in which the first taps land.
  game.server.faults.delay(/^[^/]/, 900, Infinity);
  game.server.dropSockets('msg');
  await asksAnew();
  for (const target of first) await game.tap(target);
  await asksAnew();
  // The first tap may have brought up a reward, which would lie over the target of the second.
  game.modules.UI.CloseView(ViewType.GetRewardView, true);
  for (const target of second) await game.tap(target);
  // Time for the delayed answers and the waiting tap to come through before the delay is lifted.
  await game.idle(5);
  game.server.faults.clear();
  const kept = await looksOf(game, { view });
  // Makes the view fetch its content once more, now without delay. What it then shows is the
  // measure for kept, which was read before.
  game.server.dropSockets('msg');
  await asksAnew();
  await game.idle(1);
  expect(kept).toEqual(await looksOf(game, { view }));
});

/** A list draws its rows in any order, and how long ago something was goes on growing. */
async function looksOf(game: Game, { view, chance }: Partial<Screen> = {}): Promise<string[]> {
  // Removes what the entry's chance pattern matches, such as a customer's line ending in 。, ？ or
  // ！, which would differ at each opening.
  const looks = (await game.looks(view)).filter((look) => !chance?.test(look));
  // '5分钟前' and '6分钟前' both become 'ago', so time that passes between two looks makes no
  // difference. The row still counts, since it is replaced and not dropped.
  return looks.map((look) => look.replace(/^\d*.+前$/, 'ago')).sort();
}

/** After the first time there may be nothing left to do. */
function attempt(game: Game, news: Arrangement): void {
  // Only a Refusal by the server's rules is let through; any other error fails the expectation.
  // The first run of the news does not come through here, so there a refusal fails the test.
  try {
    game.onServer(news);
  } catch (refusal) {
    expect(refusal).toBeInstanceOf(Refusal);
  }
}

async function closeAll(game: Game): Promise<void> {
  const { UI } = game.modules;
  // Closing one view can let another appear, so it goes on until none is open. The wait also runs
  // when nothing was open at the start.
  do {
    for (const opened of UI.openedViews) UI.CloseView(opened.GetViewType(), true);
    // The next of several rewards follows the last.
    await game.idle(0.2);
  } while (UI.HasViewOpend);
}

/**
 * Closes whatever is open first, so that the view is built again and not just shown again. The
 * sets of looks compared in the tests come from here or from looksOf on a screen that this opened.
 */
async function openedAnew(game: Game, screen: Omit<Screen, 'news'>): Promise<string[]> {
  const { view, params, tab, open } = screen;
  await closeAll(game);
  await (open ? open(game) : game.open(view, params));
  await game.waitForView(view);
  // The view may still be moving or loading when it is first found, so it gets time before the tab
  // is tapped and again before it is read.
  await game.idle(0.6);
  if (tab) await game.tapText(tab, { within: view });
  await game.idle(1);
  return looksOf(game, screen);
}

/** The client hears neither a reply nor a push, and then has some time to put itself right. */
async function cutOffWhile(game: Game, act: () => void): Promise<void> {
  // The order matters. New sockets are refused before the old ones drop, or the client could be
  // back at once. The request in between is not awaited, since its reply is lost; it makes the
  // client call out during the outage. The news happens while the faults still hold, and they are
  // cleared directly after it.
  const { faults } = game.server;
  faults.refuseSockets();
  game.server.dropSockets();
  // The pattern takes in names that do not begin with a slash, such as 'guild.donate', and
  // Infinity keeps the fault up until clear().
  faults.lose(/^[^/]/, Infinity);
  void game.modules.User.req_GrowPathInit();
  await game.idle(OUTAGE_SECONDS);
  act();
  faults.clear();
  await game.idle(QUIET_SECONDS);
}
