/*
 * Lists the soft hints as table rows, one that starts at a unit on the map and one that starts at
 * a main screen button and goes on into the menu.
 */
import type { TableRowInput } from '@/config/tables';
import { ON_TARGET, WeakGuide_Type } from '@/game/guide/weakguide/WeakGuide_Type';
import { ViewType } from '@/ui/ViewType';
import { DEFAULT_UNITS, Unit } from '../map/layout';
import { Hint } from './catalogue';
import { cameraOn } from './writeGuide';

const MENU_BUTTON = '1';
const ON_THE_TARGET = [[ON_TARGET, 0, 0]];

/**
 * A map target is written as unit id, "#" and index, so the first hint has one start key for every
 * default field.
 */
export const HINTS: readonly TableRowInput<'weakguide'>[] = [
  {
    id: Hint.Field,
    start_type: WeakGuide_Type.MapItem,
    // The first field wears the ring; a tap on any of them follows the hint.
    start_key: DEFAULT_UNITS.filter(({ id }) => id === Unit.Field).map(({ id, index }) => `${id}#${index}`),
    start_pos: ON_THE_TARGET,
    ready_action_params: [cameraOn(`${Unit.Field}#1`)],
  },
  {
    id: Hint.Wardrobe,
    start_type: WeakGuide_Type.MainUI,
    start_key: [MENU_BUTTON],
    start_pos: ON_THE_TARGET,
    next_view_list: [ViewType.MainMenuView],
    next_pos_list: ON_THE_TARGET,
  },
];
