/*
 * Starts the game with lengthened tables and checks that players can still see and touch what the
 * screens list. A TableChange receives the name and rows of a table and gives back the rows to
 * use, and times makes the additional ones. The first cases work single screens by hand, with
 * swipe bringing hidden entries into view. The last one applies threefold to all tables, opens
 * each screen from screensOf and lets outOfReach name the touch targets that cannot be reached.
 */
import { Stickers } from '@content/chat/catalogue';
// Other content may list more than the sample does. Whatever it lists must stay within reach.
import { flower, STARTER } from '@content/flowers/catalogue';
import { Guide } from '@content/guide/catalogue';
import { stepThatStarts } from '@content/mainui/mainChain';
import { ACHIEVEMENT_TAB } from '@content/mainui/taskLists';
import { havingDone, onMainStep } from '@tests/harness/arrange/mainui';
import { florist } from '@tests/harness/arrange/shop';
import { sociablePlayer } from '@tests/harness/arrange/sociable';
import type { Row, TableChange } from '@tests/harness/changedTables';
import { type Game, startGame } from '@tests/harness/Game';
import type { Target } from '@tests/harness/Hands';
import { owning, settledPlayer } from '@tests/harness/players';
import { itemName } from '@tests/harness/sample';
import { screensOf } from '@tests/harness/screensOf';
import { openChannel, openChatList } from '@tests/harness/steps/chat';
import { openBook } from '@tests/harness/steps/flowers';
import { playGuide } from '@tests/harness/steps/guide';
import { tapBlank } from '@tests/harness/steps/items';
import { claimMainTask, tapInMenu } from '@tests/harness/steps/mainui';
import { makeArrangement, pickFlowers } from '@tests/harness/steps/shop';
import { expect, it } from 'vitest';
import { TABLES } from '@/config/tables';
import type { Cell } from '@/config/tables/schema';
import type { Node } from '@/engine';
import { ChatMsg_emojiIcon } from '@/game/chat/ChatMsg_emojiIcon';
import { MilestoneBox } from '@/game/items/milestones/MilestoneBox';
import { BOX_SIZE } from '@/game/items/milestones/milestones.prefab';
import { TaskType } from '@/game/mainui/task/TaskType';
import { ViewType } from '@/ui/ViewType';

/** The rows that only a test has come without pictures. */
const NO_PICTURE = /HTTP 404/;

/** The rows, and as many copies of them as that takes, with ids of their own. */
function times(count: number, rows: readonly Row[]): Row[] {
  // The first copy keeps its ids and each further one moves them up by the number of rows: ids 1
  // to 3 taken twice become 1 to 6. They stay unique as long as the ids given run on without gaps.
  return Array.from({ length: count }, (_, copy) =>
    rows.map((row) => ({ ...row, id: Number(row.id) + copy * rows.length })),
  ).flat();
}

/**
 * Drags sideways from the target once it is there: a negative distance goes left and shows what
 * lies further right. The half second lets the list come to rest before the next tap.
 */
async function swipe(game: Game, from: Target, by: number): Promise<void> {
  const { point } = await game.waitFor(from);
  await game.drag(point, { x: point.x + by, y: point.y });
  await game.advance({ seconds: 0.5 });
}

it('opens on the daily tasks beside five achievement tabs, and its guide ends at the first of them', async () => {
  const tables: TableChange = (name, rows) => {
    // The new names carry the id, so that each tab can be tapped by a text of its own.
    if (name === 'task_toggle') return times(5, rows).map((row) => ({ ...row, name: `成就${row.id}` }));
    if (name !== 'taskport') return rows;
    // Spreads the achievements over five tabs by the tens of their ids: id 37 gives 3 % 5 = 3, the
    // fourth tab. Rows without a tab stay as they are.
    return rows.map((row) =>
      row.tab ? { ...row, tab: ACHIEVEMENT_TAB + (Math.floor(Number(row.id) / 10) % 5) } : row,
    );
  };
  const player = [settledPlayer, onMainStep(stepThatStarts(Guide.Tasks)?.id ?? 0), havingDone(TaskType.BuyField)];
  const game = await startGame({ player, tables });
  game.allowErrors(NO_PICTURE);
  await claimMainTask(game);
  await game.until('the guide', () => game.modules.Guide.isGuideRuning);
  await playGuide(game);
  // One daily reward claimed and the achievements in sight show that the guide went through both
  // kinds of tab.
  expect([game.requests('task.dailyTaskReward').length, await game.sees('花店成就')]).toEqual([1, true]);

  await game.tapNamed('close', { within: 'TaskView' });
  await tapInMenu(game, '任务');
  await game.waitFor('今日花事');
  // Dragging to the right brings back the tabs that lie to the left of the daily one.
  await swipe(game, '每日任务', 1400);
  await game.tapText('成就1001');
  await game.waitFor('花店成就');
});

it('offers every group of emoji, however many there are', async () => {
  const game = await startGame({
    player: settledPlayer,
    tables: (name, rows) => (name === 'emoji_group' ? times(3, rows) : rows),
  });
  game.allowErrors(NO_PICTURE);
  await openChatList(game);
  await openChannel(game, '世界频道');
  await game.tapText(/表情/);
  const lastTab = { text: itemName(Stickers.Pets), within: 'ChatContentView' } as const;
  await swipe(game, lastTab, -1400);
  await game.tap(lastTab);
  // The copies differ from their originals in the id alone, so a tab's text cannot tell which
  // group is open. The folder in the picture's path can.
  expect(game.findAll(ChatMsg_emojiIcon).at(-1)?.parts.emojiIcon.uiview_res_url).toMatch('chat_emoji/9/');
});

it('shows a fifth flower in a group, and makes its arrangement', async () => {
  const [rose, ...rest] = STARTER.flowers;
  // The alternatives for the first group. The other groups keep the one flower that the starter
  // arrangement has there.
  const choices = [rose, flower('tulip'), flower('lily'), flower('peony'), flower('cosmos')];
  const tables: TableChange = (name, rows) => {
    if (name !== 'flower_art') return rows;
    // One recipe for each choice, all alike but for the first flower.
    const recipes = choices.map((first) => [first.id, ...rest.map(({ id }) => id)]);
    // Each recipe takes over an existing row with its id, and is written in two forms: flowers a,
    // b and c become 'a#1;b#2;c#3', with the group after each flower, and 'a#b#c'.
    return recipes.map((ids, index) => ({
      ...rows[index],
      neet_vaseid: STARTER.vaseId,
      combination_from: ids.map((id, group) => `${id}#${group + 1}`).join(';'),
      combination_from_houduan: ids.join('#'),
    }));
  };
  // Satisfies the type, as an indexed element may be undefined, and fails at once if the list gets
  // shorter.
  const fifth = choices[4] ?? expect.unreachable();
  const game = await startGame({ player: [settledPlayer, florist, owning({ [fifth.id]: 1 })], tables });
  await openBook(game);
  await game.tapText('花瓶');
  await game.tapText(itemName(STARTER.vaseId));
  await swipe(game, { name: 'groupFlower', nth: 3 }, -300);
  await game.tapNamed('groupFlower', { nth: 3 });
  await game.waitFor({ text: fifth.name, within: 'PropTipView' });
  await tapBlank(game);

  await game.open('FlowerTableView');
  await swipe(game, { text: choices[2]?.name, within: 'FlowerTableView' }, -400);
  await pickFlowers(game, fifth.name, ...rest.map(({ name }) => name));
  await makeArrangement(game);
  // The fifth recipe sits at index 4 of the table, hence the starter's id plus 4. Any other number
  // would mean that a different first flower was used.
  expect(game.requests('ikebana.make')).toEqual([[STARTER.arrangementId + 4, 1]]);
});

it('stands fifteen reward boxes beside each other', async () => {
  const tables: TableChange = (name, rows) =>
    name === 'progress_reward'
      ? times(3, rows).map((row, index) => ({ ...row, target_value: 10 * (index + 1) }))
      : rows;
  const game = await startGame({ player: settledPlayer, tables });
  await tapInMenu(game, '任务');
  await game.waitFor('今日花事');
  await game.advance({ seconds: 0.5 });
  const boxes = game.findAll(MilestoneBox).map(({ node }) => node);
  // The distance from each box to the one before it. Since the first box is cut off, index points
  // at the predecessor: the second box has index 0 here.
  const steps = boxes.slice(1).map(({ x }, index) => x - (boxes[index]?.x ?? 0));
  expect(steps).toHaveLength(14);
  // The smallest distance decides: if it is at least the width of a box, no two neighbours
  // overlap. Boxes out of order would give a negative one and fail too.
  expect(Math.min(...steps)).toBeGreaterThanOrEqual(BOX_SIZE);
});

/** The view's touch targets that no scrolling brings onto the screen. */
function outOfReach(game: Game, view: Node): string[] {
  const { director, ScrollView, scheduler } = game.client.engine;
  const centerOf = ({ screenBounds: { x, y, width, height } }: Node) => ({ x: x + width / 2, y: y + height / 2 });
  // Climbs from the target to the root. A list can bring its content into view only along its own
  // direction, so across it the centre must already lie within the list: in a vertical list from x
  // 0 to 750, a button at x 800 is lost, while one far down is fine.
  const isReachable = (target: Node): boolean => {
    let shown = target;
    for (let node = target.parent; node; node = node.parent) {
      const scroll = node.getComponent(ScrollView);
      if (!scroll) continue;
      const { x, y, width, height } = node.screenBounds;
      const center = centerOf(shown);
      if (scroll.isVertical ? center.x < x || center.x > x + width : center.y < y || center.y > y + height)
        return false;
      // From here on the list stands for the target, since it must itself be reachable within any
      // outer list and at last on the screen.
      shown = node;
    }
    const { x, y } = centerOf(shown);
    return x >= 0 && x <= director.screenSize.width && y >= 0 && y <= director.screenSize.height;
  };
  // Brings pending layout up to date first, or the bounds would be those from before the last
  // change.
  scheduler.flushLayout();
  // Hidden nodes and those without a touch listener are no targets.
  const targets = [...view.walk()].filter((node) => node.activeInHierarchy && node.touchListeners?.isEmpty === false);
  return targets.filter((node) => node.width > 0 && !isReachable(node)).map(({ path }) => path);
}

/** Three times the items in each reward and price, and three times the rows of what no scrolling list shows. */
const threefold: TableChange = (name, rows) => {
  // Picks the columns that hold a list of items and may have more than one entry; a cell limited
  // to a single entry must not be lengthened.
  const itemLists = Object.entries<{ cell: Cell }>(TABLES[name].columns).flatMap(([column, { cell }]) =>
    cell.kind === 'list' && cell.maxEntries !== 1 && cell.fields[0]?.reference?.table === 'items' ? column : [],
  );
  const longer = rows.map((row) => {
    // Repeats the whole cell, so '7#2' becomes '7#2;7#2;7#2'.
    const lists = itemLists.map((column) => [column, [row[column], row[column], row[column]].join(';')]);
    return { ...row, ...Object.fromEntries(lists) };
  });
  return name === 'guild_donate' || name === 'flower_vase' ? times(3, longer) : longer;
};

it('keeps within reach whatever a screen lists', { timeout: 400_000 }, async () => {
  const game = await startGame({ player: sociablePlayer, tables: threefold });
  // Accepts errors of any text, as this case looks only at reach.
  game.allowErrors(/./s);
  const { UI } = game.modules;
  for (const [view, params] of await screensOf(game)) {
    game.client.probe.open(view, params);
    await game.idle(0.8);
    const opened = UI.checkIsOpened(ViewType[view]);
    // A soft check lets the loop go on and report every screen that fails. A screen that did not
    // open fails as well, because its value is then no empty list.
    expect.soft(opened && outOfReach(game, opened.node), view).toEqual([]);
    for (const each of UI.openedViews) UI.CloseView(each.GetViewType(), true);
    await game.idle(0.1);
  }
});
