import type { Point } from '@/engine';
import type { DecoData } from './deco/DecoData';
import type { GaugeStep } from './hud/GaugeStep';
import type { MapItem_touchType } from './MapItem_touchType';

declare module '@/base/EventID' {
  interface EventPayloads {
    /** The unit key, and how it was pressed. */
    [EventID.MAP_IITEM_ON_PRESS]: { Params1: string; Params2: MapItem_touchType };
    /** The cell that the player walks to, and whether the marker shows. */
    [EventID.MAP_FUBIAO_MOVETO]: { Params1: Point; Params2: boolean };
    /** The step, the unit key, and the progress from 0 to 1. */
    [EventID.SHOW_HUD_LongPress]: { Params1: GaugeStep; Params2: string; Params3: number };
    [EventID.MAP_DECO_REMOVE]: { Params1: DecoData };
    /** The house item of which a copy has left the map. */
    [EventID.CHANGESIGINDECOITEMSTATE]: { Params1: number };
    /** The unit key. */
    [EventID.MapItem_Deco_Direction_Changed]: { Params1: string };
    /** The unit key, and whether it lies where it cannot stay. */
    [EventID.CHANGE_DECO_ALPEA]: { Params1: string; Params2: boolean };
    /** The house type and sub type whose skin has changed. */
    [EventID.FITMENT_CHANGE_SKIN]: { Params1: number; Params2: number };
    /** Whether the main screen shows. */
    [EventID.CHANGEMAINSTATE]: { Params1: boolean };
  }
}
