// Other content may list more than the sample does. Whatever it lists must stay within reach.
import { Guide } from '@content/guide/catalogue';
import { stepThatStarts } from '@content/mainui/mainChain';
import { ACHIEVEMENT_TAB } from '@content/mainui/taskLists';
import { havingDone, onMainStep } from '@tests/harness/arrange/mainui';
import type { Row, TableChange } from '@tests/harness/changedTables';
import { type Game, startGame } from '@tests/harness/Game';
import type { Target } from '@tests/harness/Hands';
import { settledPlayer } from '@tests/harness/players';
import { openChannel, openChatList } from '@tests/harness/steps/chat';
import { playGuide } from '@tests/harness/steps/guide';
import { claimMainTask, tapInMenu } from '@tests/harness/steps/mainui';
import { expect, it } from 'vitest';
import { ChatMsg_emojiIcon } from '@/game/chat/ChatMsg_emojiIcon';
import { TaskType } from '@/game/mainui/task/TaskType';

/** The rows that only a test has come without pictures. */
const NO_PICTURE = /HTTP 404/;

/** The rows, and as many copies of them as that takes, with ids of their own. */
function times(count: number, rows: readonly Row[]): Row[] {
  return Array.from({ length: count }, (_, copy) =>
    rows.map((row) => ({ ...row, id: Number(row.id) + copy * rows.length })),
  ).flat();
}

async function swipe(game: Game, from: Target, by: number): Promise<void> {
  const { point } = await game.waitFor(from);
  await game.drag(point, { x: point.x + by, y: point.y });
  await game.advance({ seconds: 0.5 });
}

it('opens on the daily tasks beside five achievement tabs, and its guide ends at the first of them', async () => {
  const tables: TableChange = (name, rows) => {
    if (name === 'task_toggle') return times(5, rows).map((row) => ({ ...row, name: `成就${row.id}` }));
    if (name !== 'taskport') return rows;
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
  expect([game.requests('task.dailyTaskReward').length, await game.sees('花店成就')]).toEqual([1, true]);

  await game.tapNamed('close', { within: 'TaskView' });
  await tapInMenu(game, '任务');
  await game.waitFor('今日花事');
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
  const lastTab = { text: '萌宠贴纸', within: 'ChatContentView' } as const;
  await swipe(game, lastTab, -1400);
  await game.tap(lastTab);
  expect(game.findAll(ChatMsg_emojiIcon).at(-1)?.parts.emojiIcon.uiview_res_url).toMatch('chat_emoji/9/');
});
