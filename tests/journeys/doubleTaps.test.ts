// What lies under a finger changes with a tap. The second half of a double tap must not reach it.
import { Employee, Gift } from '@content/employees/catalogue';
import { ARRANGEMENTS, FLOWERS, flower, STARTER } from '@content/flowers/catalogue';
import { Story } from '@content/guide/catalogue';
import { BLOOM_ESSENCE, GEM } from '@content/items/catalogue';
import { Unit } from '@content/map/layout';
import { AREAS } from '@content/pve/catalogue';
import { withEmployee } from '@tests/harness/arrange/employees';
import { withRipeFields } from '@tests/harness/arrange/farm';
import { withFlowers } from '@tests/harness/arrange/flowers';
import { withFriendRequests } from '@tests/harness/arrange/friends';
import { withOwnGuild } from '@tests/harness/arrange/guild';
import { holdingBoardTask } from '@tests/harness/arrange/guildmatch';
import { havingDone } from '@tests/harness/arrange/mainui';
import { withTeamApplicants } from '@tests/harness/arrange/teams';
import { type Game, startGame } from '@tests/harness/Game';
import type { Arrangement } from '@tests/harness/Hands';
import type { Query } from '@tests/harness/Probe';
import { owning, settledPlayer } from '@tests/harness/players';
import { amountIn, itemName, sample } from '@tests/harness/sample';
import { openEmployee, openRoster } from '@tests/harness/steps/employees';
import { fieldPoint, lookAtField, openWaterView, tapField } from '@tests/harness/steps/farm';
import { openBook, openFlowerPage } from '@tests/harness/steps/flowers';
import { readStory } from '@tests/harness/steps/guide';
import { searchGuild } from '@tests/harness/steps/guild';
import { openCompetition } from '@tests/harness/steps/guildmatch';
import { tapUnit } from '@tests/harness/steps/mapunits';
import { challenge, enterArea } from '@tests/harness/steps/pve';
import { openApplicants, openTeams } from '@tests/harness/steps/teams';
import { offer, openMarket, openOwnShop } from '@tests/harness/steps/trade';
import { expect, it } from 'vitest';
import type { Point } from '@/engine';
import { TaskType } from '@/game/mainui/task/TaskType';
import type { ApiName } from '@/net/ApiMap';

/**
 * Matches a name that doesn't begin with a slash, so plant.plant is slowed while a path such as
 * /login is not.
 */
const EVERY_CALL = /^[^/]/;
const rose = flower('rose');
/** Fill the market's page, whose list begins with the rarest. */
const GOODS = FLOWERS.slice(0, 16);
/** The slip of a finger between two taps. */
const SLIP = { x: 8, y: -6 };

/** Where something is, whether or not a touch would count yet. */
function spot(game: Game, query: Query): Point {
  // Looks once and doesn't wait, so a test can aim at a button that is not ready yet. If nothing
  // is found, expect.unreachable fails the test on the spot.
  return game.client.probe.locate(query)?.point ?? expect.unreachable();
}

/**
 * Presses and lifts at the same point, 0.05 seconds apart, without checking what lies there. The
 * finger hits a place, not a button.
 */
async function touch(game: Game, { x, y }: Point): Promise<void> {
  await game.pointer('down', { x, y });
  await game.advance({ seconds: 0.05 });
  await game.pointer('up', { x, y });
}

/** Each ends with what to tap. */
const DOUBLE_TAPS: Record<string, [player: readonly Arrangement[], open: (game: Game) => Promise<Query | Point>]> = {
  "a page's close button": [
    [],
    async (game) => {
      await game.open('TradeView');
      return { name: 'close' };
    },
  ],
  'the harvest of the last field': [
    [withRipeFields(rose.id, 1)],
    async (game) => {
      // Only one field is ripe, so the harvest leaves nothing more to harvest and the button's
      // place is free for what lies below.
      await tapField(game, 1);
      return { text: '收获' };
    },
  ],
  'a listing on the market': [
    [owning(Object.fromEntries(GOODS.map(({ id }) => [id, 9])))],
    async (game) => {
      await openMarket(game);
      await openOwnShop(game);
      // Positions count from 0, so this is the second empty stall.
      await game.tapNamed('emptyStall', { nth: 1 });
      await offer(game, GOODS.at(-1)?.name ?? '');
      return { text: '上架' };
    },
  ],
  'the last line of a story': [
    [],
    async (game) => {
      // The view moves to the field before the story begins, so that field 8 lies under the
      // dialogue. The returned point is on the map: the first tap ends the story, and the second
      // must not reach the field.
      await lookAtField(game, 8);
      const { ActionCtrl } = await import('@/game/guide/ActionCtrl');
      ActionCtrl.Instance.PlayDialogue(Story.FirstHarvest);
      await readStory(game, /别忘了浇水哦！$/);
      return fieldPoint(game, 8);
    },
  ],
  'one of two who would build along': [
    [withTeamApplicants(2)],
    async (game) => {
      // Two applicants are needed: once the first is accepted, the second can move up under the
      // finger and would be accepted unseen.
      await openTeams(game);
      await openApplicants(game);
      return { text: '同意', nth: 0 };
    },
  ],
  'one of two who would be friends': [
    [withFriendRequests(2)],
    async (game) => {
      await game.open('FriendApplyView');
      return { text: '同意', nth: 0 };
    },
  ],
  'the level-up that takes the last seeds': [
    [
      withFlowers(rose.id),
      owning({ [rose.seedId]: amountIn(sample.row('flower_lv', `${rose.id}#1`).upgrade_costitem) }),
    ],
    async (game) => {
      // The player owns exactly the seeds that the first upgrade costs, so one tap uses them up
      // and the page changes.
      await openBook(game);
      await openFlowerPage(game, rose.name);
      return { text: '升级', within: 'FlowersBookFlowerInfoView', nth: 0 };
    },
  ],
  'the bloom that takes the last essence': [
    [withFlowers(rose.id), owning({ [BLOOM_ESSENCE]: 1 })],
    async (game) => {
      await openBook(game);
      await openFlowerPage(game, rose.name);
      await game.tapText('花绽');
      return { text: '升级', within: 'FlowersBookFlowerInfoView', nth: 0 };
    },
  ],
  'the water that takes the last diamonds': [
    [(_player, { items }) => items.set(GEM, 10)],
    async (game) => {
      // The arrangement sets the diamonds to 10 outright in place of the settled amount, which
      // leaves too few for a second purchase.
      await openWaterView(game);
      return { text: '购买' };
    },
  ],
  "an employee's last gift of a kind": [
    [withEmployee(Employee.Kui), owning({ [Gift.Cookies]: 1 })],
    async (game) => {
      await openRoster(game);
      await openEmployee(game, itemName(Employee.Kui));
      return { text: '赠送' };
    },
  ],
  "an employee's last bouquet of a kind": [
    [withEmployee(Employee.Kui), owning(Object.fromEntries(ARRANGEMENTS.slice(0, 2).map(({ id }) => [id, 1])))],
    async (game) => {
      // One piece each of two kinds: when the first is given away, the other can take its place,
      // and a second tap would give that too.
      await openRoster(game);
      await openEmployee(game, itemName(Employee.Kui));
      await game.tapText('花艺品');
      return { text: '赠送' };
    },
  ],
  'the reward of a daily task': [
    [havingDone(TaskType.Harvest, 99)],
    async (game) => {
      await game.open('TaskView');
      return { text: '领取', nth: 0 };
    },
  ],
  "the button that swaps a shop's goods": [
    [],
    async (game) => {
      await game.tapNamed('BtnExchangeShop');
      return { text: '刷新' };
    },
  ],
  'the button that swaps an order': [
    [],
    async (game) => {
      await game.open('FlowerOrderView');
      return { text: '刷新', nth: 0 };
    },
  ],
  "the button that hands in a customer's order": [
    [owning({ [STARTER.arrangementId]: 9 })],
    async (game) => {
      // Nine pieces are more than one order should take, so it isn't a lack of goods that stops a
      // second hand-in.
      await game.open('CustomerOrderView');
      return { text: '提交' };
    },
  ],
  'an application to a guild': [
    [],
    async (game) => {
      await game.tapNamed('BtnGuild');
      await searchGuild(game, '向阳');
      await game.tapText('向阳花社');
      return { text: '申请加入' };
    },
  ],
  'the cut at the black market': [
    [withOwnGuild()],
    async (game) => {
      await game.open('BlackMarketeersView');
      return { text: '我要砍价' };
    },
  ],
  "the reward of an employee's story": [
    [withEmployee(Employee.Kui), owning({ [Gift.Cake]: 12 })],
    async (game) => {
      // Twelve cakes cover the ten given at once. The wait for 5/20 makes sure that the gifts have
      // counted before the story page is opened.
      await openRoster(game);
      await openEmployee(game, itemName(Employee.Kui));
      await game.tapText(itemName(Gift.Cake));
      await game.tapText('赠送十次');
      await game.waitFor('5/20');
      await game.tapText('故事');
      return { text: '领取', nth: 2 };
    },
  ],
  "the button that swaps the guild's task": [
    [withOwnGuild(), holdingBoardTask(1)],
    async (game) => {
      await openCompetition(game);
      await game.tapText('我的');
      return { text: '刷新' };
    },
  ],
  'the diamonds that inspire for a battle': [
    [],
    async (game) => {
      await tapUnit(game, `${Unit.TourCart}#1`);
      await enterArea(game, AREAS[0]?.chapters[0] ?? '');
      await challenge(game);
      return { text: '钻石加成' };
    },
  ],
  'the knob of a folded bar': [[], async () => ({ name: 'MainUI_ActivityBar/expand' })],
};

/**
 * Plays one entry in a fresh game and returns the open views and the calls made since the first
 * touch. Two runs can be compared because both start from the same arrangement.
 */
async function tapTimes(name: string, times: number, gap = 0): Promise<unknown> {
  const [player = [], open] = DOUBLE_TAPS[name] ?? expect.unreachable();
  const game = await startGame({ player: [settledPlayer, ...player] });
  const target = await open(game);
  await game.idle(1);
  // Set only after the page is open and quiet, so the preparation runs at full speed. Each answer
  // now takes 100 ms, which puts the second tap before it for a gap of 0.05 seconds and after it
  // for 0.12 or 0.2.
  game.server.faults.delay(EVERY_CALL, 100, Infinity);
  // The place is fixed before the first touch. Searching again for the second would follow a
  // button that moved, while a real finger stays where it was.
  const { x, y } = 'x' in target ? target : (await game.waitFor(target)).point;
  const calls = game.server.requests.length;
  await touch(game, { x, y });
  if (times > 1) {
    await game.advance({ seconds: gap });
    // The slip of 8 and -6 is a distance of 10, so a guard that compares exact positions would not
    // be enough.
    await touch(game, { x: x + SLIP.x, y: y + SLIP.y });
  }
  // Lets the delayed answers come in and the views settle before the result is read.
  await game.advance({ seconds: 1 });
  // Only the name and arguments of each call are kept; anything else recorded with it plays no
  // part in the comparison.
  return [game.openViews(), game.server.requests.slice(calls).map(({ api, args }) => [api, args])];
}

it.each(Object.keys(DOUBLE_TAPS))('a double tap on %s does what a tap does', async (name) => {
  const expected = await tapTimes(name, 1);
  // The single tap sets the standard, so an entry needs no expected result of its own. The gap is
  // named in the message, to tell which of the three runs failed.
  for (const gap of [0.05, 0.12, 0.2]) expect(await tapTimes(name, 2, gap), `after ${gap} s`).toEqual(expected);
});

const onField = async (game: Game) => {
  await lookAtField(game, 1);
  return fieldPoint(game, 1);
};

// The counterpart to the test above: two quick taps at different places are two intentions, and a
// guard that swallowed every second tap would fail here.
it.each<[string, readonly Arrangement[], (game: Game) => Point | Promise<Point>, next: string, api: ApiName]>([
  ['the menu and the mail', [], (game) => spot(game, { name: 'BtnMenu' }), '邮件', 'mail.mailInfo'],
  ['a ripe field and the harvest', [withRipeFields(rose.id, 1)], onField, '收获', 'plant.harvestFlower'],
  ['a bare field and a seed', [withFlowers(rose.id)], onField, rose.name, 'plant.plant'],
])('quick taps on %s both count', async (_what, player, first, next, api) => {
  const game = await startGame({ player: [settledPlayer, ...player] });
  await touch(game, await first(game));
  // This gap lies within the range of the double taps above, so time alone can't tell the two
  // cases apart; the place has to.
  await game.advance({ seconds: 0.1 });
  // Doesn't wait for the next target, which must already be on the screen a tenth of a second
  // after the first tap.
  await touch(game, spot(game, { text: next }));
  await game.advance({ seconds: 0.5 });
  expect(game.requests(api)).toHaveLength(1);
});

it.each<[string, readonly Arrangement[], keyof typeof DOUBLE_TAPS, next: Query, api: ApiName]>([
  [
    'flower',
    [withFlowers(rose.id, flower('daisy').id), owning({ [flower('daisy').seedId]: 99 })],
    'the level-up that takes the last seeds',
    { name: 'right' },
    'flower.upgrade',
  ],
  [
    'gift',
    [owning({ [Gift.Cake]: 1 })],
    "an employee's last gift of a kind",
    { text: itemName(Gift.Cake) },
    'employe.giveGift',
  ],
])('the next %s takes a tap right after the late answer about the last one', async (_what, player, last, next, api) => {
  // Borrows the opening steps from the table above and adds a second flower or gift, so there is
  // something to go on to.
  const [arranged = [], open] = DOUBLE_TAPS[last] ?? expect.unreachable();
  const game = await startGame({ player: [settledPlayer, ...arranged, ...player] });
  const button = await open(game);
  await game.idle(1);
  // Holds back only the answer to this call. The first tap lifts at 0.05 s, so the answer is due
  // at about 1.55 s; the next item is picked at about 1.05 s, and the last tap falls at about 1.6
  // s, just after the answer.
  game.server.faults.delayReply(api, 1500);
  // Both borrowed entries return a query and not a point, which the cast relies on. The place is
  // kept for the second use of the button.
  const point = spot(game, button as Query);
  await touch(game, point);
  await game.advance({ seconds: 1 });
  await touch(game, spot(game, next));
  await game.advance({ seconds: 0.5 });
  await touch(game, point);
  await game.advance({ seconds: 0.5 });
  // One call for the first item and one for the next. A guard that took the late answer for a
  // fresh change under the finger would swallow the second.
  expect(game.requests(api)).toHaveLength(2);
});
