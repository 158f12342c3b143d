/*
 * Plays the draw pools, the free-draw tasks, the team-building reminder and the real-flower event
 * as a player would, by tapping labels in a started game and comparing the screen with the bag and
 * the requests the server received. A test arranges its player first, then lets steps build on one
 * another, so tickets spent or toggles tapped early decide what later lines expect. Failures are
 * staged through the server's faults or through spies, which have to be in place before the tap
 * they are meant for. The small helpers at the top read the current game afresh whenever they are
 * called.
 */
import { BOUQUET_VOUCHER, MOON_PETAL, MOON_TICKET, WISH_TICKET } from '@content/draws/catalogue';
import { FLOWERS, flower } from '@content/flowers/catalogue';
import { COIN } from '@content/items/catalogue';
import { stepThatOpens } from '@content/mainui/mainChain';
import { withFlowers } from '@tests/harness/arrange/flowers';
import { onMainStep } from '@tests/harness/arrange/mainui';
import { type Game, startGame } from '@tests/harness/Game';
import { owning, settledPlayer } from '@tests/harness/players';
import { itemName, textOf } from '@tests/harness/sample';
import { openFromActivityList, turnCards } from '@tests/harness/steps/draws';
import { tapTogether } from '@tests/harness/steps/fingers';
import { closeReward, tapBlank } from '@tests/harness/steps/items';
import { claimMainTask } from '@tests/harness/steps/mainui';
import { describe, expect, it, vi } from 'vitest';
import { SECONDS_PER_DAY } from '@/base/time';
import { Function_ID } from '@/core/unlock/Function_ID';
import { Activity_RedPoint } from '@/game/activity/Activity_RedPoint';
import { LIMITED_POOL, STANDARD_POOL } from '@/game/activity/draws/drawsApi';
import { FlowerWishView } from '@/game/activity/draws/pools/FlowerWishView';
import { LotteryCard } from '@/game/activity/draws/result/LotteryCard';
import { ActivityCrazyGachaView } from '@/game/activity/freeDraws/ActivityCrazyGachaView';
import { ActivityWinRealFlowerView } from '@/game/activity/realFlower/ActivityWinRealFlowerView';

/**
 * Takes flowers in catalogue order, so the progress expected further down depends on that order: 3
 * gives the first three entries, which the free-draw list shows as 3/3.
 */
const firstFlowers = (count: number) => withFlowers(...FLOWERS.slice(0, count).map(({ id }) => id));
/**
 * A card counts as open once its prize node is active, so the length of this list is the number of
 * cards turned so far.
 */
const openCards = (game: Game) => game.findAll(LotteryCard).filter(({ parts }) => parts.prop.node.active);
const closeResult = (game: Game) => game.tapNamed('close', { within: 'LotteryView' });

/**
 * Borrows whichever activity badge is found on screen and points it at the feature, so one must
 * exist when this is called. The badge keeps that feature afterwards, and the answer is read at
 * once, without moving the clock.
 */
function wantsALook(game: Game, feature: Function_ID): boolean {
  const badge = game.find(Activity_RedPoint);
  badge.SetID(feature);
  return badge.RedPointNode.active;
}

describe('the draw pools', () => {
  it('lead from the pop-up to ten cards turned by taps, and ten more that turn by themselves', async () => {
    const game = await startGame({
      player: [settledPlayer, owning({ [MOON_TICKET]: 20 })],
      greeted: true,
      enter: false,
    });
    // The game is held at its start view because the spies below must be set before entering,
    // which is when the pop-ups come.
    await game.waitForView('BeginStartView');
    const { PopupUtil } = await import('@/core/entry/PopupUtil');
    for (const other of ['Pop_FirstChargeGift', 'Pop_TriggerGiftView'] as const)
      vi.spyOn(PopupUtil, other).mockReturnValue();
    await game.enterGame();
    // The pop-up is recognised by its period, written like 05/01-05/14.
    await game.waitFor(/^\d\d\/\d\d-\d\d\/\d\d$/);
    expect(wantsALook(game, Function_ID.FlowerWish_1041)).toBe(true);
    await game.tapText('前往祈愿');
    await game.waitFor('距离下次必得剩余40次');

    // Skipping is on by default, as the untouched pool in the next test shows, so this tap turns
    // it off and the cards wait to be turned by hand.
    await game.tapText('跳过动画');
    await game.tapText('抽10次');
    // Nine of the ten cards are turned, from the last to the second. Card 0 stays closed, and the
    // buttons for drawing again must stay away until it is turned too.
    await turnCards(game, 9, 8, 7, 6, 5, 4, 3, 2, 1);
    await game.advance({ seconds: 2 });
    expect([openCards(game).length, await game.sees('再抽一次')]).toEqual([9, false]);
    await turnCards(game, 0);
    await game.waitFor('再抽十次');
    // Keeps the prizes in card order, because the position of the last main prize decides the
    // remaining count. Without one, lastIndexOf gives -1 and 31 - 1 = 30 remain. With it on card 9
    // the count has just restarted at 40; on card 0, nine draws have followed it and 31 remain.
    const won = openCards(game).map(({ parts }) => parts.prop.PropID);
    for (const itemId of won) expect(game.bagCount(itemId)).toBeGreaterThan(0);
    await closeResult(game);
    // Thirty, unless the dice brought the prize.
    await game.waitFor(`距离下次必得剩余${31 + won.lastIndexOf(flower('nightCereus').cardId)}次`);

    // Turns skipping back on, so the next ten cards open without taps.
    await game.tapText('跳过动画');
    await game.tapText('抽10次');
    // The second ten used up the 20 tickets, so asking for ten more brings up the item tip instead
    // of a draw. That is why two requests are expected below, not three.
    await game.tapText('再抽十次');
    await game.waitForView('PropTipView');
    expect([game.bagCount(MOON_TICKET), game.requests('draw.draw').length]).toEqual([0, 2]);
    // Twenty draws bring at least one petal apiece. More is allowed, since the prizes are random.
    expect(game.bagCount(MOON_PETAL)).toBeGreaterThanOrEqual(20);
    expect(wantsALook(game, Function_ID.FlowerWish_1041)).toBe(false);
    await tapBlank(game);

    await game.tapText('概率说明');
    await game.waitFor(/^1(\.0+)?%$/);
    await tapBlank(game);
    await game.tapNamed('help', { within: 'FlowerWishView' });
    await game.waitFor(textOf('note_draws'));
    await tapBlank(game);
    await game.tapText('兑换商店', { within: 'FlowerWishView' });
    await game.waitForView('ExchangeShopView');
  });

  it('keep their own count and skip setting, and give way to the first tab when one is not on offer', async () => {
    const game = await startGame({ player: [settledPlayer, owning({ [WISH_TICKET]: 2 })] });
    // Looked up on every call, because the reload below replaces the view and a kept reference
    // would point at the old one.
    const view = () => game.find(FlowerWishView).parts;
    const shown = () => [view().skipAnimTogle.isCheck, view().spineContent.children.length, view().guaranteedTxt.text];
    await game.tapNamed('MainUI_ActivityBar/expand');
    await game.advance({ seconds: 0.4 });
    await game.tapText(textOf('unlock_name_1041'));
    await game.tapText('抽1次');
    await game.tapText('再抽一次');
    // Waiting for the request alone would be too early: the result must also have been renewed and
    // show its single card.
    await game.until('the second card', () => game.requests('draw.draw').length === 2 && openCards(game).length === 1);
    await closeResult(game);
    expect(game.requests('draw.draw').at(-1)).toEqual([STANDARD_POOL, 1]);
    // Switches skipping off for the standard pool, the tab that is open. The limited pool must not
    // notice.
    await game.tapText('跳过动画');

    await game.reload();
    // No pool on offer has this number, so the view falls back to its first tab, the standard
    // pool.
    await game.open('FlowerWishView', 1999);
    // The server's count is used because a lucky draw restarts it. Two draws without a prize leave
    // 30 - 2 = 28.
    const times = game.onServer(({ drawsSincePrize }) => drawsSincePrize[STANDARD_POOL] ?? 0);
    expect(shown()).toEqual([false, 0, `距离下次必得剩余${30 - times}次`]);
    // The flower of the limited pool arrives after its tab was left.
    for (const index of [1, 0]) view().list.selectedIndex = index;
    // Gives the flower that was still loading time to arrive. If it were attached regardless of
    // the current tab, it would now stand in the standard pool.
    await game.advance({ seconds: 0.5 });
    expect(view().spineContent.children).toEqual([]);
    await game.tapText('限时祈愿');
    // The limited pool still has its full count of 40 and its skipping switched on, untouched by
    // what was done in the other tab.
    expect(shown()).toEqual([true, 1, '距离下次必得剩余40次']);
  });

  it('are drawn from while nobody knows what became of a draw from the other', async () => {
    const game = await startGame({ player: [settledPlayer, owning({ [WISH_TICKET]: 1, [MOON_TICKET]: 1 })] });
    await game.open('FlowerWishView', STANDARD_POOL);
    // The answer to the draw gets lost, so the client cannot tell whether the ticket was spent and
    // starts checking.
    game.server.faults.lose('draw.draw');
    await game.tapText('抽1次');
    await game.waitFor('网络不稳定，正在核对…');
    await game.tapText('限时祈愿');
    await game.tapText('抽1次');
    // A second request proves that the unsettled draw holds up its own pool at most, not the other
    // one.
    await game.until('the other draw', () => game.requests('draw.draw').length === 2);
  });

  it('tell the end of the new period when one is over, and keep the chosen pool', async () => {
    const game = await startGame({ player: settledPlayer });
    await game.open('FlowerWishView', LIMITED_POOL);
    const endOf = () => game.texts('FlowerWishView').find((text) => text.endsWith('日结束'));
    // Fails right here if no end date is shown, so the comparison below has a real text to work
    // with.
    const firstEnd = endOf() ?? expect.unreachable();
    await game.skip({ seconds: 14 * SECONDS_PER_DAY });
    await game.advance({ seconds: 8 });
    // Rules out two results at once: the old date still standing there, and no date at all, which
    // would also differ from the first one.
    expect([undefined, firstEnd]).not.toContain(endOf());
    // A guarantee of 40 belongs to the limited pool. Had the view jumped to the standard pool, it
    // would read 30.
    await game.waitFor('距离下次必得剩余40次');
  });

  it('offer ten more only after ten, also when both buttons were touched at once', async () => {
    const game = await startGame({ player: [settledPlayer, owning({ [MOON_TICKET]: 20 })] });
    await game.open('FlowerWishView', LIMITED_POOL);
    await game.tapText('抽1次');
    await game.waitFor('再抽一次');
    await closeResult(game);
    // With 19 tickets left both draws could be paid for, so it is not a lack of tickets that keeps
    // the second touch from counting.
    await tapTogether(game, '抽1次', '抽10次');
    await game.waitFor('再抽一次');
    expect([openCards(game).length, await game.sees('再抽十次')]).toEqual([1, false]);
  });

  it('show no guarantee where there is none, and say so when no pool is on offer', async () => {
    const game = await startGame({ player: settledPlayer });
    const { CJTable } = await import('@/config/CJTable');
    const pool = CJTable.Instance.Config_draw_map.get(STANDARD_POOL);
    // Defines an own value on the shared config row, which also works where the property is merely
    // a getter. It has to happen before the view opens and reads the row.
    Object.defineProperty(pool, 'pool_guarantee_draw_count', { value: 0 });
    await game.open('FlowerWishView', 0);
    // The draw button shows that the view is filled. Checking for the missing guarantee earlier
    // would pass on an empty view.
    await game.waitFor('抽1次');
    expect(await game.sees(/距离下次必得/)).toBe(false);
    await game.tapNamed('close', { within: 'FlowerWishView' });

    game.allowErrors(/activity\.times/);
    // With this call failing, the refresh on the next line leaves the client without any pool on
    // offer.
    game.server.faults.fail('activity.times');
    void game.modules.Activity.req_all_activity();
    await game.advance({ seconds: 1 });
    await game.open('FlowerWishView', 0);
    await game.waitFor('现在没有开放的祈愿');
    expect(await game.sees('抽1次')).toBe(false);
  });

  it('never trap the player in a result that is refused, unpaid, short of rewards or without its cards', async () => {
    const game = await startGame({ player: [settledPlayer, owning({ [MOON_TICKET]: 10 })] });
    game.allowErrors(/draw\.draw/, /wish_card/);
    await game.open('FlowerWishView', LIMITED_POOL);
    game.server.faults.fail('draw.draw');
    await game.tapText('抽10次');
    await game.until('the refusal', () => game.requests('draw.draw').length > 0);
    // By now the refused result must have closed by itself, leaving the pool view alone on screen
    // and the ten tickets unspent.
    await game.advance({ seconds: 1.1 });
    expect([game.openViews(), game.bagCount(MOON_TICKET)]).toEqual([['FlowerWishView'], 10]);

    // Opens a result directly for the pool whose ticket this player does not own. It has to name
    // the missing ticket and close by itself.
    game.client.probe.open('LotteryView', { drawId: STANDARD_POOL, drawCount: 1, isauto: true });
    await game.waitFor(new RegExp(`${itemName(WISH_TICKET)}不足`));
    await game.advance({ seconds: 0.2 });
    expect(game.openViews()).toEqual(['FlowerWishView']);

    const { SimpleSpine } = await import('@/widgets/SimpleSpine');
    // The next remote figure fails to load, once. The result must still reach its buttons.
    vi.spyOn(SimpleSpine.prototype, 'async_do_loadRemoteSpine').mockRejectedValueOnce(new Error('lost'));
    const draws = vi.spyOn(game.modules.lottery, 'req_Draw');
    const coins = { itemId: COIN, count: 1 };
    // Pairs of rewards answered and cards expected. Ten rewards fill ten cards, three are too few
    // for a ten-card result and leave one card open, and none leaves no card. In all three cases
    // the result must offer its buttons and close.
    for (const [rewards, cards] of [
      [10, 10],
      [3, 1],
      [0, 0],
    ]) {
      // The answer is made up on the client, so no draw reaches the server and the same ten
      // tickets carry all three rounds.
      draws.mockResolvedValueOnce(Array.from({ length: rewards ?? 0 }, () => coins));
      await game.tapText('抽10次');
      await game.waitFor('再抽十次');
      expect(openCards(game)).toHaveLength(cards ?? 0);
      await closeResult(game);
    }
  });

  it('open with their main task, which pays ten draws and brings up the pop-up', async () => {
    const step = stepThatOpens(Function_ID.FlowerWish_1041)?.id ?? 0;
    // The player is given every flower but no tickets, so the ten draws at the end run on what the
    // claimed task pays.
    const game = await startGame({ player: [settledPlayer, onMainStep(step), firstFlowers(FLOWERS.length)] });
    expect(await game.sees(textOf('unlock_name_1041'))).toBe(false);
    await claimMainTask(game);
    await game.waitForView('LimitCardFaceView');
    await game.tapText('前往祈愿');
    await game.tapText('抽10次');
    await game.waitFor('再抽十次');
  });
});

it('moves a claimed free-draw task to the end of its list, for good', async () => {
  const game = await startGame({ player: [settledPlayer, firstFlowers(3)] });
  // Read through a function because the order changes with the claim.
  const tasks = () => game.modules.Activity.freeDraws.CrazyGachaData.UpdateSort;
  const firstRow = () => game.find(ActivityCrazyGachaView).parts.list.cells[0]?.parts.txtProgress.text;
  expect(wantsALook(game, Function_ID.CrazyGacha_1050)).toBe(true);
  await openFromActivityList(game, textOf('unlock_name_1050'));
  await game.waitFor('3/3');
  await game.tapText('领取', { within: 'ActivityCrazyGachaView' });
  await closeReward(game);
  // The finished task has made way for the one at 3/7 and now stands last, and its three tickets
  // are in the bag.
  expect([firstRow(), tasks().at(-1)?.task.name, game.bagCount(WISH_TICKET)]).toEqual(['3/7', '培育3种C级鲜花', 3]);
  expect(wantsALook(game, Function_ID.CrazyGacha_1050)).toBe(false);

  // After a reload the list is built from what the server kept, so the order and the claim must
  // not have been local only.
  await game.reload();
  await game.open('ActivityCrazyGachaView');
  expect([firstRow(), await game.sees({ text: '领取', within: 'ActivityCrazyGachaView' })]).toEqual(['3/7', false]);
});

it('reminds of team building a whole day after its entrance was last tapped', async () => {
  const game = await startGame({ player: settledPlayer });
  const { RedPointUtil } = await import('@/core/redpoint/RedPointUtil');
  const isLit = () => wantsALook(game, Function_ID.MultipleTeam_2102);
  // Silences the general badge rules, so what still lights up comes from the team's own reminder.
  // The real-flower badge serves as the control: it stays dark.
  vi.spyOn(RedPointUtil, 'GetRedDotStateByRedType').mockReturnValue(false);
  expect([isLit(), wantsALook(game, Function_ID.WinRealFlower_1051)]).toEqual([true, false]);
  RedPointUtil.ClickTeam();
  // Five seconds short of a day the reminder must still be off; the next skip completes the day
  // exactly.
  await game.skip({ seconds: SECONDS_PER_DAY - 5 });
  expect(isLit()).toBe(false);
  await game.skip({ seconds: 5 });
  expect(isLit()).toBe(true);
});

describe('the real-flower event', () => {
  it('scrolls through its winners, whose names are no markup, and sends the player to the fields', async () => {
    const game = await startGame({ player: settledPlayer });
    // Changed on the server before the list is opened, so the name arrives the way another
    // player's would. Read as markup, its size tag would vanish from the text.
    game.onServer((_, ctx) => {
      const rival = ctx.other(ctx.neighbourIds[20] ?? 0);
      rival.player.profile.name = '<size=99>大';
      rival.announce('cultivated', { flowerId: flower('nightCereus').id });
    });
    await openFromActivityList(game, textOf('unlock_name_1051'));
    await game.waitFor('<size=99>大 获得实体鲜花');
    const { scrollView } = game.find(ActivityWinRealFlowerView).parts.list;
    // The list starts at offset 0, so it must first be seen well on its way. Otherwise the wait
    // for 0 below would succeed before anything moved.
    await game.until('the list to move', () => scrollView.offset > 200);
    await game.until('the list to start over', () => scrollView.offset === 0);
    await game.tapText('前往种花');
    await game.waitForView('MainUIFarmingView');
  });

  it('shows a winner their voucher, and closes without its list', async () => {
    const game = await startGame({ player: [settledPlayer, owning({ [BOUQUET_VOUCHER]: 1 })] });
    game.allowErrors(/getNewFlowerUserIds/);
    // The winners cannot be loaded, yet the voucher's button must work and the view must close.
    game.server.faults.fail('sundry.getNewFlowerUserIds');
    await game.open('ActivityWinRealFlowerView');
    await game.tapText('领取', { within: 'ActivityWinRealFlowerView' });
    await game.waitFor(textOf('item_desc_13410605'));
    // One tap closes the voucher's description, the next the event itself.
    await tapBlank(game);
    await tapBlank(game);
    expect(game.openViews()).toEqual([]);
  });
});
