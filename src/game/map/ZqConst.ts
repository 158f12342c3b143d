import { type Point, Vec2 } from '@/engine';
import { FLOOR_X_AXIS, FLOOR_Y_AXIS, GridConst, Surface } from './grid/GridConst';

/** The sides towards which the map scrolls by itself; they combine as bits. */
export enum ZqDirection {
  No = 0,
  Left = 1,
  Up = 2,
  Right = 4,
  Down = 8,
}

const WALL_Y_AXIS: Point = { x: 0, y: 54 };
/** A wall's origin is unknown until a map file is applied. */
const NO_ORIGIN: Point = { x: 0, y: 0 };

const RoleConst = {
  /** Where the player's character first stands. */
  Start_Stand_Grid: { x: 75, y: 43 },
  Start_Stand_Grid_Guild: { x: 82, y: 14 },
  /** Where customers and visitors come in and leave. A new vector at each read. */
  get NPC_enterPoint(): Vec2 {
    return new Vec2(41, 27);
  },
  /** Ground units per second. */
  Move_Speed: 250,
} as const;

const GroundConst = {
  user_groundPrefab_Path: 'ab_map#MapGround',
  guild_groundPrefab_Path: 'ab_map#GuildMapGround',
  hudOriPrefab_path: 'ab_map#hud/hudOriHolder',
  mainviewPrefab_path: 'ab_map#MainUI/MainView',
  visitmainviewPrefab_path: 'ab_map#MainUI/VisitMainView',
} as const;

const FieldConst = { resName: 'map1/dt-t-x' } as const;
const MainUIConst = { PlantingUI_loadPath: 'ab_map#TopContentBox/MainUI_PlantingView' } as const;

function createGrid(surface: Surface, right: Point, down: Point, origin?: Point): GridConst {
  const grid = new GridConst();
  grid.gridT = surface;
  grid.rightAxis = Vec2.from(right);
  grid.downAxis = Vec2.from(down);
  grid.gridcenter = grid.rightAxis.plus(down).times(0.5);
  if (origin) grid.ResetGirdOrigin(origin);
  grid.calculateBasisMatrix();
  return grid;
}

/** The map's constants, and the grids of its floor and two walls. */
export class ZqConst {
  static readonly Role = RoleConst;
  static readonly Employee = RoleConst;
  static readonly Ground = GroundConst;
  static readonly Field = FieldConst;
  static readonly MainUI = MainUIConst;

  static readonly map_field_max_count = 40;
  static readonly CameraDefaultOrtho = 1500;
  /** The smallest (x) and the largest (y) ortho height. */
  static readonly CameraLimitSize: Point = { x: 500, y: 2000 };
  /** The decorating panel covers this much of the screen's bottom. */
  static readonly DecoPanelHeight = 600;
  static readonly enterMapDefaultPosition: Point = { x: 400, y: 780 };
  static readonly enterMapDefaultPosition_guild: Point = { x: 1000, y: 0 };
  /** The sorting value of a member that has no position yet. */
  static readonly MaxSiblingIndex = 100000;
  /** A member's sorting value is this minus its rounded map y. */
  static readonly MapSiblingBaseIndex = 10000;
  static readonly mapIndex = 1;
  static readonly map_configJsonPath = 'ab_map#map_config';

  private static floor: GridConst | undefined;
  private static wall1: GridConst | undefined;
  private static wall2: GridConst | undefined;

  static get Grid(): GridConst {
    ZqConst.floor ??= createGrid(Surface.Floor, FLOOR_X_AXIS, FLOOR_Y_AXIS);
    return ZqConst.floor;
  }

  static get GridQ1(): GridConst {
    ZqConst.wall1 ??= createGrid(Surface.Wall1, FLOOR_X_AXIS, WALL_Y_AXIS, NO_ORIGIN);
    return ZqConst.wall1;
  }

  static get GridQ2(): GridConst {
    ZqConst.wall2 ??= createGrid(Surface.Wall2, FLOOR_Y_AXIS, WALL_Y_AXIS, NO_ORIGIN);
    return ZqConst.wall2;
  }

  /** Takes a surface or a decoration's facing; all that is no wall is the floor. */
  static gridOf(surface: number): GridConst {
    if (surface === Surface.Wall1) return ZqConst.GridQ1;
    return surface === Surface.Wall2 ? ZqConst.GridQ2 : ZqConst.Grid;
  }
}
