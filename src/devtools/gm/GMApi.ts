/**
 * Names the server calls of the developer tools and types them. The constant maps each tool's own
 * name to a route, and as const keeps the routes as literal types rather than plain strings. The
 * declaration below merges argument and reply types for the 'gm.' routes into the shared ApiMap,
 * so a new route of that kind needs a line in both places.
 */
export const GMApi = {
  GM_get_grop: 'gm.getGrop',
  GM_delLimitItem: 'gm.delLimitItem',
  GM_set_player_lv: 'gm.setPlayerLevel',
  GM_del_cultivate: 'gm.delCultivate',
  GM_ServerTime: 'gm.timeOffset',
  gm_addAllItem: 'gm.addAllItem',
  GM_chooseEmpLand: 'employe.chooseFarmland',
  GM_chooseEmpFlower: 'employe.selectFlower',
  GM_storeWater: 'employe.storeWater',
  gmpve: 'gm.pve',
  gmChangeMission: 'gm.changeMainTask',
  gmAddFighting: 'gm.getFighting',
} as const;

/**
 * A reply of this type offers no field to read.
 */
type NoFields = Record<never, never>;

declare module '@/net/ApiMap' {
  // The arguments are labelled tuples, so their order and number are checked at the call;
  // gm.getGrop, for one, takes a literal 1 as its third.
  interface ApiMap {
    'gm.getGrop': { args: [itemId: number, count: number, one: 1]; reply: NoFields };
    'gm.delLimitItem': { args: [itemId: number]; reply: NoFields };
    'gm.setPlayerLevel': { args: [level: number]; reply: { planyLevel?: number | string } };
    'gm.delCultivate': { args: [flowerId: number]; reply: NoFields };
    /** Despite its name it takes the new time itself, in Unix seconds. */
    'gm.timeOffset': { args: [time: number]; reply: NoFields };
    'gm.addAllItem': { args: []; reply: NoFields };
    'gm.pve': { args: [charm: number]; reply: NoFields };
    'gm.changeMainTask': { args: [mainTaskId: number]; reply: NoFields };
    'gm.getFighting': { args: [prosperity: number]; reply: NoFields };
  }
}
