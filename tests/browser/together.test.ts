import { STARTER } from '@content/flowers/catalogue';
import { COIN, GEM, WATER } from '@content/items/catalogue';
import { friendOf } from '@tests/harness/arrange/friends';
import { withOwnGuild } from '@tests/harness/arrange/guild';
import { type BrowserGame, startBrowserGame } from '@tests/harness/BrowserGame';
import type { Arrangement } from '@tests/harness/Hands';
import { inClient } from '@tests/harness/inClient';
import { owning, SETTLED, settledPlayer } from '@tests/harness/players';
import { assertAgreement } from '@tests/harness/shopkeeper/agreement';
import { Shopkeeper } from '@tests/harness/shopkeeper/Shopkeeper';
import { openChannel, openChatList, sendText } from '@tests/harness/steps/chat';
import { enterGuildHome, openGuild, searchGuild, waitForGuildPanel } from '@tests/harness/steps/guild';
import { closeReward } from '@tests/harness/steps/items';
import { tapInMenu } from '@tests/harness/steps/mainui';
import { confirm, offer, openMarket, openOwnShop } from '@tests/harness/steps/trade';
import { PHONE } from '@tools/chromium';
import { WaterSource } from '@/game/player/playerApi';
import { expect, test, watchErrors } from './fixtures';

const [rose] = STARTER.flowers;
const GUILD = '同心商会';
const HASTY = { thinking: 0.1, reading: 0 };
const STOCK = 5;
const OUTAGE_MS = 10_000;
const QUIET_SECONDS = 10;
/** Free floor in a guild's home, in view from its door. */
const CELLS = [
  { x: 88, y: 22 },
  { x: 90, y: 17 },
] as const;

const nameOf = (game: BrowserGame) => game.onServer(({ profile }) => profile.name);
const countOf = (game: BrowserGame, itemId: number) => game.server.bagCount(game.userId, itemId);

test('two browsers become friends, chat, trade and meet in the home of one guild', async ({ site, page, browser }) => {
  test.setTimeout(300_000);
  const otherContext = await browser.newContext(PHONE);
  const expectNoErrors = watchErrors(otherContext);
  const [ann, bob] = await Promise.all([
    startBrowserGame(site, page, { player: [settledPlayer, withOwnGuild(GUILD), owning({ [rose.id]: STOCK })] }),
    startBrowserGame(site, await otherContext.newPage(), { player: settledPlayer }),
  ]);
  const both = [new Shopkeeper(ann, HASTY), new Shopkeeper(bob, HASTY)] as const;
  // Both players go back first, so a step does not depend on the views that the one before it left
  // open.
  const step = async (title: string, body: () => Promise<void>) => {
    await Promise.all(both.map((me) => me.backTo()));
    await test.step(title, body);
  };

  await step('friendship', async () => {
    await tapInMenu(ann, '好友');
    await ann.tapText('添加好友');
    await ann.type('点击输入玩家ID', String(bob.userId));
    await ann.tapText('搜索');
    await ann.tapText('添加');
    await ann.waitFor('申请已发送!');
    await tapInMenu(bob, '好友');
    await bob.tapText('好友申请');
    await bob.waitFor(nameOf(ann));
    await bob.tapText('同意', { nth: 0 });
    await bob.waitFor('添加成功!');
  });

  await step('a private talk', async () => {
    await tapInMenu(ann, '好友');
    await ann.tapText('私聊');
    await sendText(ann, '要玫瑰吗？');
    await openChatList(bob);
    await openChannel(bob, nameOf(ann));
    await bob.waitFor({ text: '要玫瑰吗？', within: 'ChatContentView' });
    await sendText(bob, '来一朵');
    await ann.waitFor({ text: '来一朵', within: 'ChatContentView' });
  });

  await step('a sale', async () => {
    // Taken before anything is offered, as the expected end: if Ann holds 5 roses and Bob none,
    // they must finish with 4 and 1.
    const roses = [countOf(ann, rose.id) - 1, countOf(bob, rose.id) + 1];
    // Half the rose's own price, rounded up, so 25 would give 13. Bob finds the offer by this
    // number, and the same sum must leave his coins and reach Ann's.
    const price = Math.ceil(rose.price / 2);
    await openMarket(ann);
    await openOwnShop(ann);
    await ann.type('输入搜索文本', rose.name);
    await offer(ann, rose.name);
    await ann.tapText('上架');
    await ann.waitFor({ name: 'stockedStall' });
    await openMarket(bob);
    await bob.tapText(String(price), { within: 'TradeView' });
    await confirm(bob);
    // Ann's stall was the one on offer, so the empty market shows that the purchase went through
    // before she collects.
    await bob.waitFor('暂无好友上架商品~');
    // The stalls are fetched when their tab is chosen.
    await ann.tapText('好友交易');
    await openOwnShop(ann);
    await ann.tapText('领取奖励');
    await closeReward(ann);
    expect([ann, bob].map((game) => countOf(game, rose.id))).toEqual(roses);
    // Measured from the starting gold, so an earlier step that spent or earned coins would upset
    // this.
    expect([ann, bob].map((game) => countOf(game, COIN) - SETTLED.gold)).toEqual([price, -price]);
  });

  await step('a meeting', async () => {
    await bob.tapNamed('BtnGuild');
    await searchGuild(bob, GUILD);
    await bob.waitFor(GUILD);
    await bob.tapText('申请');
    await openGuild(ann);
    await ann.tapNamed('btn_member');
    await ann.tapText('申请列表');
    await ann.tapText('全部同意');
    await waitForGuildPanel(bob);
    await both[0].backTo('GuildView');
    await Promise.all([enterGuildHome(ann), enterGuildHome(bob)]);
    const meet = (game: BrowserGame) => inClient(game, ({ Player }) => Player.allPlayers.length, undefined);
    for (const game of [ann, bob]) await game.until('the other player', () => meet(game));

    for (const [walker, watcher, cell] of [
      [both[0], bob, CELLS[0]],
      [both[1], ann, CELLS[1]],
    ] as const) {
      // The cell may lie outside the view, so the map is panned first and the tap goes to the
      // point that this yields.
      await walker.game.tapAt(await walker.panTo(() => walker.cellPoint(cell)));
      const { userId } = walker.game;
      for (const game of [walker.game, watcher]) {
        // The inner function is sent to the page as text and cannot see userId, which is therefore
        // passed as an argument. A player's own figure is read from Player.me, another's through
        // GetPlayer.
        const place = () =>
          inClient(
            game,
            ({ Player }, id) => (id === Player.me.playerId ? Player.me : Player.GetPlayer(id))?.property.NowPoint,
            userId,
          );
        // Walking takes time, so the position is read again until it matches. Both browsers must
        // agree on it.
        await expect.poll(place, `where ${game.userId} sees ${userId}`).toMatchObject(cell);
      }
    }
  });

  for (const game of [ann, bob]) await assertAgreement(game);
  expectNoErrors();
  await otherContext.close();
});

/** So much water that none grows while the page loads. */
const PLENTY = { [WATER]: 500 };

test('an outage in the middle of a purchase leaves nothing wrong on either side', async ({
  site,
  page,
  browser,
  allowErrors,
}) => {
  test.setTimeout(300_000);
  allowErrors(/ERR_INTERNET_DISCONNECTED|HTTP (timeout|network) failure/);
  const otherContext = await browser.newContext(PHONE);
  const expectNoErrors = watchErrors(otherContext);
  // Bob comes first because Ann's arrangements need his user id.
  const bob = await startBrowserGame(site, await otherContext.newPage(), { player: [settledPlayer, owning(PLENTY)] });
  const withRoseOnSale: Arrangement = (_, ctx) => void ctx.call('tradeItem.onSell', 1, rose.id, 1, rose.price);
  // Arrangements are applied in order: the roses must be in the bag before one is put on sale.
  const player = [settledPlayer, friendOf(bob.userId), owning({ [rose.id]: STOCK, ...PLENTY }), withRoseOnSale];
  const ann = await startBrowserGame(site, page, { player });
  const clerk = new Shopkeeper(bob, HASTY);
  await tapInMenu(ann, '好友');
  await ann.tapText('私聊');
  await ann.waitForView('ChatContentView');

  // Set before the request goes out, so that the reply is still held back when the connection is
  // cut.
  site.standIn.faults.delayReply('game.receiveWater', OUTAGE_MS);
  await inClient(ann, ({ User }, source) => User.send_receiveWater(source), WaterSource.Diamonds);
  // Waits for the gems to drop on the server: the purchase has then happened there, and what the
  // outage can cost is the news of it.
  await ann.until('the purchase', () => countOf(ann, GEM) < SETTLED.diamonds);
  await page.context().setOffline(true);
  site.standIn.dropSockets(undefined, ann.userId);
  // Not awaited yet, so that Bob's message and purchase fall within the ten seconds offline.
  const online = ann.advance({ seconds: OUTAGE_MS / 1000 }).then(() => page.context().setOffline(false));

  await tapInMenu(bob, '好友');
  await bob.tapText('私聊');
  await sendText(bob, '玫瑰我买走啦');
  await clerk.backTo();
  await openMarket(bob);
  await bob.tapText(String(rose.price), { within: 'TradeView' });
  await confirm(bob);
  await bob.waitFor('暂无好友上架商品~');
  // Proves that Bob finished while Ann was still cut off. Had she come back sooner, the test would
  // not cover missed pushes.
  expect(site.standIn.isConnected(ann.userId, 'msg')).toBe(false);
  await online;

  // Ann's chat has stayed open since before the outage, so the message must turn up there without
  // a reload.
  await ann.waitFor({ text: '玫瑰我买走啦', within: 'ChatContentView' });
  await ann.idle(QUIET_SECONDS);
  for (const game of [ann, bob]) {
    await assertAgreement(game);
    await new Shopkeeper(game, HASTY).backTo();
    // What the client shows after recovering by itself must equal what a fresh load shows; a
    // difference would mean that it missed something.
    const looks = await game.looks();
    await game.reload();
    await game.idle(2);
    expect(looks).toEqual(await game.looks());
  }
  expectNoErrors();
  await otherContext.close();
});
