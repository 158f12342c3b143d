/*
 * Checks the ring that points an idle player to the next step of the main task. Most cases write a
 * chosen hint into the current task's table row and let the weak guide check that task again. Time
 * then passes until the ring shows, and a tap on it must open the expected view. The other cases
 * make sure that the ring and the map keep still when no hint is due.
 */
import { Guide, Hint } from '@content/guide/catalogue';
import { Unit } from '@content/map/layout';
import { aboutToMeet } from '@tests/harness/arrange/guide';
import { furnishedWith } from '@tests/harness/arrange/mapunits';
import { type Game, type GameOptions, startGame } from '@tests/harness/Game';
import type { Arrangement } from '@tests/harness/Hands';
import { settledPlayer } from '@tests/harness/players';
import { describe, expect, it } from 'vitest';
import { DecoType } from '@/game/mapunits/deco/DecoType';

const RING = { name: 'hintRing' };
const BARE_GROUND = { x: 90, y: 640 };

/** A player whose current main task has this hint. */
async function idlePlayer(hint: number, options: GameOptions = {}): Promise<Game> {
  const game = await startGame({ player: settledPlayer, ...options });
  const { CJTable } = await import('@/config/CJTable');
  const task = CJTable.Instance.Config_task_map.get(game.modules.taskManager.mainTaskInfo?.taskId ?? 0);
  // Defining the value works even if the row has a getter without a setter. A missing task makes
  // this throw, so no test runs without its hint.
  Object.defineProperty(task, 'weakGuide', { value: hint });
  game.modules.WeakGuide.CheckMainTask_WeakGuide();
  return game;
}

async function tapRing(game: Game): Promise<void> {
  await game.advance({ seconds: 0.5 });
  // Twelve seconds cover the ten idle ones, and the tap goes to wherever the ring is found.
  await game.tapAt((await game.waitFor(RING, 12)).point);
}

describe('the soft hint', () => {
  it('shows after ten idle seconds, and leads through the menu', async () => {
    const game = await idlePlayer(Hint.Wardrobe);
    await game.advance({ seconds: 8.5 });
    expect(await game.sees(RING)).toBe(false);
    await tapRing(game);
    await game.waitForView('MainMenuView');
    await tapRing(game);
    await game.waitForView('ClothView');
    await game.advance({ seconds: 15 });
    expect(await game.sees(RING)).toBe(false);
    expect(game.modules.WeakGuide.state).toBe(0);
  });

  it('goes at a stray tap, and comes back ten seconds later', async () => {
    const game = await idlePlayer(Hint.Wardrobe);
    await game.waitFor(RING, 12);
    await game.tapAt(BARE_GROUND);
    await game.advance({ seconds: 8 });
    expect(await game.sees(RING)).toBe(false);
    // Eight seconds have passed since the stray tap, so three more reach past the tenth.
    await game.waitFor(RING, 3);
  });

  it.each([
    ['a finished task waits for its claim', 0],
    ['the first flowers grow', 1],
  ])('leaves the map alone while %s', async (_case, stepsOn) => {
    const moveOn: Arrangement = ({ mainTask }) => {
      // With 0 the player stays at the arranged task, and with 1 they are at the one after it.
      mainTask.id += stepsOn;
    };
    const game = await startGame({ player: [aboutToMeet(Guide.GrowPath), moveOn] });
    // The spread copies the position, so that "before" cannot change along with the map.
    const place = () => ({ ...game.modules.Map.groundroot.mapGround.LocalPosition });
    const before = place();
    await game.advance({ seconds: 15 });
    expect([place(), await game.sees(RING)]).toEqual([before, false]);
  });

  it('flies to the fields', async () => {
    const game = await idlePlayer(Hint.Field);
    await tapRing(game);
    await game.waitForView('MainUIFarmingView');
    expect(await game.sees(RING)).toBe(false);
  });

  it('follows a unit that was moved to the far side of the garden', async () => {
    const table = `${Unit.ArrangingTable}#1`;
    const moved = furnishedWith([{ id: Unit.ArrangingTable, no: 1, x: 41, y: 27, type: DecoType.mDi }]);
    const game = await idlePlayer(Hint.Field, {
      player: [settledPlayer, moved],
      // Each row of the table gets the same start, so whichever row the hint uses leads to the
      // moved unit.
      tables: (name, rows) => (name === 'weakguide' ? rows.map((row) => ({ ...row, start_key: [table] })) : rows),
    });
    expect(game.modules.Deco.GetDecoData(table)?.point).toMatchObject({ x: 41, y: 27 });
    await tapRing(game);
    await game.waitForView('FlowerTableView');
    expect(await game.sees(RING)).toBe(false);
  });
});
