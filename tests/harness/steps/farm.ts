import type { GameModules } from '@/core/modules/createModules';
import type { Point } from '@/engine';
import type { BrowserGame } from '../BrowserGame';
import type { Game } from '../Game';
import type { Target } from '../Hands';

type AnyGame = Game | BrowserGame;

const FLIGHT_SECONDS = 1.1;
/** Far enough for a seed or a tool to leave its view. */
const LIFT = 60;

/** The action sees nothing but its arguments, since a browser gets it as text. */
async function inClient<T>(game: AnyGame, action: (modules: GameModules, id?: number) => T, id: number): Promise<T> {
  return 'inPage' in game ? game.inPage(action, id) : action(game.modules, id);
}

/** Where the middle of a field shows on the screen. */
export async function fieldPoint(game: AnyGame, fieldId: number): Promise<Point> {
  const point = await inClient(
    game,
    ({ Map: map }, id = 0) => map.mapItemRoot.GetFieldItem(id)?.node.localToScreen(),
    fieldId,
  );
  if (!point) throw new Error(`The map has no field ${fieldId}`);
  return point;
}

export async function lookAtField(game: AnyGame, fieldId: number): Promise<void> {
  const fly = ({ Map: map }: GameModules, id = 0) => {
    const point = map.fields_Map.get(id)?.point;
    if (point) void map.groundroot.DoCamMoveAction({ point, camOrtho: 1000 });
  };
  await inClient(game, fly, fieldId);
  await game.advance({ seconds: FLIGHT_SECONDS });
}

export async function tapField(game: AnyGame, fieldId: number): Promise<void> {
  await lookAtField(game, fieldId);
  await game.tapAt(await fieldPoint(game, fieldId));
  await game.advance({ seconds: 0.3 });
}

/** Takes a seed or a tool out of the open farming view and draws it over the fields. The finger stays down. */
export async function dragOverFields(game: AnyGame, tool: Target, fieldIds: readonly number[]): Promise<void> {
  const { point } = await game.waitFor(tool);
  await game.pointer('down', point);
  await game.pointer('move', { x: point.x, y: point.y + LIFT });
  await game.advance({ seconds: 0.05 });
  for (const id of fieldIds) {
    await game.pointer('move', await fieldPoint(game, id));
    await game.advance({ seconds: 0.03 });
  }
}
