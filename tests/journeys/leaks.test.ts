import { Scene } from '@content/map/layout';
import { sociablePlayer, visitedByFriends } from '@tests/harness/arrange/sociable';
import { Census } from '@tests/harness/Census';
import { type Game, startGame } from '@tests/harness/Game';
import { screensOf } from '@tests/harness/screensOf';
import { changeMap } from '@tests/harness/steps/map';
import { expect, it, vi } from 'vitest';
import { ViewType } from '@/ui/ViewType';

/** The counts are exact, so whatever each opening leaves behind shows from the second round on. */
const ROUNDS = Number(process.env.LEAK_ROUNDS ?? 20);
const LONG_TEST = { timeout: 400_000 };

/** With every customer there and no passers-by: their coming and going would move every count. */
async function startQuietGame(): Promise<Game> {
  const game = await startGame({ player: [...sociablePlayer, visitedByFriends('你好')] });
  vi.spyOn(game.modules.FlowerSell, 'HasFlowerBySell', 'get').mockReturnValue(false);
  await game.skip({ seconds: 3600 });
  await wait(game, 60);
  return game;
}

function wait(game: Game, seconds: number): Promise<void> {
  return game.world.advance(seconds, { coarse: true });
}

/** Compares the counts after the first round with those after the last, which it gives back. */
async function expectNoGrowth(game: Game, playRound: (census: Census) => Promise<void>) {
  const census = new Census(game);
  const countAfter = async (rounds: number) => {
    for (let round = 0; round < rounds; round++) await playRound(census);
    await wait(game, 10);
    return census.take();
  };
  const first = await countAfter(1);
  const last = await countAfter(ROUNDS - 1);
  const grown = Object.entries(last).filter(([name, count]) => count > Reflect.get(first, name));
  expect(grown, `After the first round: ${JSON.stringify(first)}`).toEqual([]);
  return last;
}

it('leaves nothing behind when every screen is opened and closed', LONG_TEST, async () => {
  const game = await startQuietGame();
  const screens = await screensOf(game);
  const { ActionCtrl } = await import('@/game/guide/ActionCtrl');

  const { destroyedNodes } = await expectNoGrowth(game, async (census) => {
    for (const [view, params] of screens) {
      game.client.probe.open(view, params);
      await game.until(view, () => game.modules.UI.checkIsOpened(ViewType[view]));
      await wait(game, 0.4);
      census.watchNodes();
      // The two overlays belong to the guides' hub: it closes the one, and keeps the other for good.
      ActionCtrl.Instance.closePlantDragView();
      const types = game.modules.UI.openedViews.map((opened) => opened.GetViewType());
      for (const type of types) if (type !== ViewType.ActionMaskView) game.modules.UI.CloseView(type);
      await wait(game, 0.3);
    }
    expect(game.openViews()).toEqual([]);
  });
  expect(destroyedNodes).toBe(0);
});

it('leaves nothing behind when the map changes', LONG_TEST, async () => {
  const game = await startQuietGame();
  const { Home } = game.modules;
  const hostId = game.onServer((_, ctx) => ctx.userIds[50] ?? 0);
  const ways = [
    () => Home.req_visit(hostId),
    () => Home.req_leaveVisit(hostId),
    () => changeMap(game, Scene.Autumn.map),
  ];

  await expectNoGrowth(game, async (census) => {
    for (const leave of ways) {
      census.watchNodes();
      void leave();
      await game.until('the curtain', async () => !(await game.isPlaying()));
      await game.until('the map', () => game.isPlaying());
      await wait(game, 1);
    }
  });
});
