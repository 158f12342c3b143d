import type { Point } from '@/engine';
import type { Game } from '../Game';

const FLIGHT_SECONDS = 1.1;
const LONG_PRESS_SECONDS = 1.1;

/** Where the middle of a unit's picture shows on the screen. */
export function unitPoint(game: Game, unitKey: string): Point {
  const unit = game.modules.Map.mapItemRoot.GetMapItem(unitKey);
  if (!unit) throw new Error(`No unit ${unitKey} stands on the map`);
  return unit.node.localToScreen();
}

/** Brings a unit to the middle of the screen and touches it, for `seconds` if given. */
export async function tapUnit(game: Game, unitKey: string, seconds = 0): Promise<void> {
  const { Map: map, Deco } = game.modules;
  const deco = Deco.GetDecoData(unitKey);
  const point = deco?.point ?? map.GetUnitDataModel(unitKey)?.point;
  if (point) void map.groundroot.DoCanMoveActionByDeco({ point }, deco?.decoAreaType ?? 0);
  await game.advance({ seconds: FLIGHT_SECONDS });
  await game.tapAt(unitPoint(game, unitKey), seconds);
}

/** Selects a decoration by a long press, which also opens the furnishing view. */
export async function holdUnit(game: Game, unitKey: string): Promise<void> {
  await tapUnit(game, unitKey, LONG_PRESS_SECONDS);
  await game.waitForView('FitmentView');
}

/** Selects a decoration while the furnishing view is open. */
export async function selectUnit(game: Game, unitKey: string): Promise<void> {
  await tapUnit(game, unitKey);
  await game.until('the selection', () => game.modules.Deco.GetCurrentDecoData()?.KeyID === unitKey);
}

/** Drags the selected decoration until its anchor lies on a cell of a surface, however the map scrolls meanwhile. */
export async function dragSelectedTo(game: Game, cell: Point): Promise<void> {
  const { Map: map, Deco } = game.modules;
  const deco = Deco.GetCurrentDecoData();
  if (!deco) throw new Error('No decoration is selected');
  const target = deco.ShowingPosition.plus(deco.Grid.Point2LocalPoistion(cell.x - deco.point.x, cell.y - deco.point.y));
  const onScreen = () => map.groundroot.mapGround.bg.localToScreen(target);
  // The panel hides the bottom of the screen, so the lower of the two places comes to the middle.
  const lower = target.y < deco.ShowingPosition.y ? cell : deco.point;
  void map.groundroot.DoCanMoveActionByDeco({ point: lower }, deco.decoAreaType);
  await game.advance({ seconds: FLIGHT_SECONDS });
  await game.pointer('down', unitPoint(game, deco.KeyID));
  await game.pointer('move', onScreen());
  await game.pointer('up', onScreen());
  await game.advance({ seconds: 0.1 });
}

/** Takes a piece from the open list, by its name, and keeps it on a cell. */
export async function placeFromBag(game: Game, name: string, cell: Point): Promise<void> {
  await game.tapText(name, { within: 'FitmentView' });
  await game.advance({ seconds: FLIGHT_SECONDS });
  await dragSelectedTo(game, cell);
  await game.tapNamed('btn_ok');
}

export async function saveLayout(game: Game): Promise<void> {
  await game.tapText('保存装修');
  await game.until('the view to close', () => !game.openViews().includes('FitmentView'));
}
