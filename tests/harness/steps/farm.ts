import { Unit } from '@content/map/layout';
import type { GameModules } from '@/core/modules/createModules';
import type { Point } from '@/engine';
import type { Game } from '../Game';
import type { Hands, Target } from '../Hands';
import { type AnyGame, inClient } from '../inClient';
import { tapUnit } from './mapunits';

const FLIGHT_SECONDS = 1.1;
/** Far enough for a seed or a tool to leave its view. */
const LIFT = 60;
const WATER_COUNTER = 2;

/** Where the middle of a field shows on the screen. */
export async function fieldPoint(game: AnyGame, fieldId: number): Promise<Point> {
  const point = await inClient(
    game,
    ({ Map: map }, id) => map.mapItemRoot.GetFieldItem(id)?.node.localToScreen(),
    fieldId,
  );
  if (!point) throw new Error(`The map has no field ${fieldId}`);
  return point;
}

export async function lookAtField(game: AnyGame, fieldId: number): Promise<void> {
  const fly = ({ Map: map }: GameModules, id: number) => {
    const point = map.fields_Map.get(id)?.point;
    return point && map.groundroot.DoCamMoveAction({ point, camOrtho: 1000 });
  };
  const flight = inClient(game, fly, fieldId);
  await game.advance({ seconds: FLIGHT_SECONDS });
  // A busy browser drops frames, and flies for longer.
  if ('inPage' in game) await flight;
}

export async function tapField(game: AnyGame, fieldId: number): Promise<void> {
  await lookAtField(game, fieldId);
  await game.tapAt(await fieldPoint(game, fieldId));
  await game.advance({ seconds: 0.3 });
}

export async function openFlowerHouse(game: Game): Promise<void> {
  await tapUnit(game, `${Unit.FlowerHouse}#1`);
  await game.waitForView('FlowerCultivateView');
}

/** By the main screen's water counter. */
export async function openWaterView(game: Hands): Promise<void> {
  await game.tapNamed('resourceCell', { nth: WATER_COUNTER });
  await game.waitForView('WaterInfoView');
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
