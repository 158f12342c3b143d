import type { Point } from '@/engine';
import type { Game } from '../Game';

/** Where the centre of a floor cell shows, in design units from the screen's bottom left corner. */
export function screenPointOf(game: Game, cell: Point): Point {
  const { width, height } = game.client.engine.director.screenSize;
  return game.modules.Map.GetScreenPosByPoint(cell).plus({ x: width / 2, y: height / 2 });
}

/** Flies the camera until the cell is in the middle of the screen, clear of the main view's bars. */
export async function lookAt(game: Game, cell: Point): Promise<void> {
  void game.modules.Map.groundroot.DoCamMoveAction({ point: cell });
  await game.advance({ seconds: 1.1 });
}

export function tapCell(game: Game, cell: Point): Promise<void> {
  return game.tapAt(screenPointOf(game, cell));
}

/** Puts two fingers down `from` apart, side by side around a point, and moves them until they are `to` apart. */
export async function pinch(game: Game, around: Point, from: number, to: number): Promise<void> {
  const both = async (phase: 'down' | 'move' | 'up', apart: number) => {
    await game.pointer(phase, { x: around.x - apart / 2, y: around.y }, 0);
    await game.pointer(phase, { x: around.x + apart / 2, y: around.y }, 1);
  };
  await both('down', from);
  await both('move', (from + to) / 2);
  await both('move', to);
  await both('up', to);
  await game.advance({ seconds: 0.1 });
}

/** Asks for another map, as a feature does once it has changed the shown home. */
export async function changeMap(game: Game, mapName: string): Promise<void> {
  const [{ EventID }, { EventMgr }] = [await import('@/base/EventID'), await import('@/base/EventMgr')];
  EventMgr.emit(EventID.CHANGE_SCENE, { Params1: mapName });
  await game.advance({ seconds: 0.1 });
}
