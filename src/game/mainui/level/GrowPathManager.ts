/*
 * Keeps a list of player levels with their claimed flags and answers whether a reward is waiting.
 * The list is fetched on entering the game and again on each level-up or RENEW_ANSWERS event while
 * a map is open. The growth path view builds entries of its own with growPathEntries, so a claim
 * made there has to be reported through SetDraw.
 */
import { EventID } from '@/base/EventID';
import { EventMgr } from '@/base/EventMgr';
import { CJTable } from '@/config/CJTable';
import { GameLogic } from '@/core/GameLogic';
import { ModuleManagerBase } from '@/core/ModuleManagerBase';
import { RedPointUtil } from '@/core/redpoint/RedPointUtil';
import { RedDotType } from '@/core/redpoint/redPointApi';

/** The level that everybody starts on, which has nothing to claim. */
const FIRST_LEVEL = 1;

export interface GrowPathEntry {
  readonly level: number;
  isDraw: boolean;
}

/** One entry for each row of `player_level`. */
export function growPathEntries(claimedLevels: readonly number[] = []): GrowPathEntry[] {
  return CJTable.Instance.Config_player_level_map.values().map(({ id }) => ({
    level: id,
    isDraw: id === FIRST_LEVEL || claimedLevels.includes(id),
  }));
}

/** Knows which levels' rewards were claimed, for the growth path's badge. */
export class GrowPathManager extends ModuleManagerBase {
  private growPathList: GrowPathEntry[] = [];

  get HasRewardCaneGet(): boolean {
    const { level } = GameLogic.Modules.User.userInfo;
    // With the player at level 3 and only level 2 claimed, level 1 counts as drawn and level 3
    // makes this true.
    return this.growPathList.some((entry) => entry.level <= level && !entry.isDraw);
  }

  override __OnEnterGame__(): void {
    void this.req_list();
  }

  override __OnEnterMap__(): void {
    EventMgr.on(EventID.USER_LV_UPDATE, this.OnLvUp, this);
    EventMgr.on(EventID.RENEW_ANSWERS, this.OnLvUp, this);
  }

  /**
   * Must mirror __OnEnterMap__ with the same callbacks and target, or the handlers would outlive
   * the map.
   */
  override __OnQuitMap__(): void {
    EventMgr.off(EventID.USER_LV_UPDATE, this.OnLvUp, this);
    EventMgr.off(EventID.RENEW_ANSWERS, this.OnLvUp, this);
  }

  async req_list(): Promise<void> {
    const reply = await GameLogic.Modules.User.req_GrowPathInit();
    // A failed request keeps the old list and leaves the red-dot state as it was.
    if (!reply) return;
    this.growPathList = growPathEntries(reply.levelIds);
    RedPointUtil.ChangeRedDotState(RedDotType.growthRode, 0);
  }

  SetDraw(level: number): void {
    const entry = this.growPathList.find((each) => each.level === level);
    if (entry) entry.isDraw = true;
  }

  private OnLvUp(): void {
    void this.req_list();
  }
}
