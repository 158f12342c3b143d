import type { Point } from '@/engine';
import type { ClothType } from './avatar/ClothType';
import type { Role_Cloth } from './avatar/Role_Cloth';
import type { HomePlants, HomeSellTables } from './home/HomeData';
import type { Role } from './roles/Role';
import type { ActionType, SpineActionType } from './roles/RoleAction';

declare module '@/base/EventID' {
  interface EventPayloads {
    /** All the player's own records of one kind, or the layout that was saved. */
    [EventID.HOME_DATA_UPDATE]:
      | { Params1: 'Plant'; Params2: HomePlants }
      | { Params1: 'SellTable'; Params2: HomeSellTables }
      | { Params1: 'Decorate'; Params2: string };
    /** A user id, the cell to walk to, and true when the others in the home are to be told. */
    [EventID.MAP_MOVE_ROLE]: { Params1: number; Params2: Point; Params3?: boolean };
    /** The role key of a player who has come in. */
    [EventID.MAP_ENTER_ROLE]: { Params1: string };
    /** The user id of a player who has left. */
    [EventID.MAP_LEAVE_ROLE]: { Params1: number };
    /** A role key and a cell, or a map position when the last field is true. */
    [EventID.MAP_ROLE_UPDATE_POSITION]: { Params1: string; Params2: Point; Params3: boolean };
    [EventID.MAP_ROLE_CHANGE_SPINEACTION]: { Params1: string; Params2: SpineActionType };
    [EventID.Player_Change_Cloth]: { Params1: string; Params2: Role_Cloth };
    /** The farm work, and the field that it is done on. */
    [EventID.PLAYER_IMME_PLAY_ANIM]: { Params1: ActionType; Params2: number };

    /** True toggles the emote wheel and false closes it. */
    [EventID.MAP_ROLE_EMJOYROULETTE]: { Params1: boolean };
    /** The emote's item id, and whose it is: 0 for the player's own. */
    [EventID.MAP_ROLE_EMJOY_UPDATE]: { Params1: number; Params2: number };

    [EventID.FONPC_ROLE_INIT_CREATE]: { Params1: readonly Role[] };
    [EventID.FONPC_ROLE_SHOW_BUBBLE]: { Params1: string; Params2: boolean };
    /** A visitor and its place, given as in `MAP_ROLE_UPDATE_POSITION`. */
    [EventID.TSNPC_ROLE_INIT_CREATE]: { Params1: Role; Params2: Point; Params3: boolean };
    /** A role key, whether it speaks, and the text key of its line. */
    [EventID.NPC_ROLE_SHOW_CHAT]: { Params1: string; Params2: boolean; Params3?: string };
    [EventID.NPC_ROLE_DELETE]: { Params1: string };

    [EventID.EMPLOYEE_ROLE_INIT_CREATE]: { Params1: readonly Role[] };
    [EventID.REMOVE_EMPLOYEE_ROLEITEM]: { Params1: string };
    [EventID.EMPLOYEE_TIMELINE_START]: { Params1: boolean | number };

    /** The list index of the tapped cell. */
    [EventID.CLOTH_SELECT]: { Params1: number };
    [EventID.CLOTH_TOGGLESTATE]: { Params1: ClothType };
  }
}
