import type { TableRowInput } from '@/config/tables';
import { ON_TARGET, WeakGuide_Type } from '@/game/guide/weakguide/WeakGuide_Type';
import { ViewType } from '@/ui/ViewType';
import { DEFAULT_UNITS, type DefaultUnitId, Unit } from '../map/layout';
import { Hint } from './catalogue';
import { cameraOn } from './writeGuide';

type Row = TableRowInput<'weakguide'>;

const MENU_BUTTON = '1';
const ON_THE_TARGET = [[ON_TARGET, 0, 0]];

/** Rings the first unit of a kind; a tap on any of them follows the hint. */
function onMap(id: number, unit: DefaultUnitId): Row {
  return {
    id,
    start_type: WeakGuide_Type.MapItem,
    start_key: DEFAULT_UNITS.filter((placed) => placed.id === unit).map(({ index }) => `${unit}#${index}`),
    start_pos: ON_THE_TARGET,
    ready_action_params: [cameraOn(`${unit}#1`)],
  };
}

export const HINTS: readonly Row[] = [
  onMap(Hint.Field, Unit.Field),
  onMap(Hint.Greenhouse, Unit.FlowerHouse),
  onMap(Hint.ArrangingTable, Unit.ArrangingTable),
  onMap(Hint.DisplayTable, Unit.SalesTable),
  onMap(Hint.OrderBoard, Unit.OrderBoard),
  {
    id: Hint.Wardrobe,
    start_type: WeakGuide_Type.MainUI,
    start_key: [MENU_BUTTON],
    start_pos: ON_THE_TARGET,
    next_view_list: [ViewType.MainMenuView],
    next_pos_list: ON_THE_TARGET,
  },
];
