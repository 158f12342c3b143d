/*
 * Decides whether a feature is open by finding its row and testing the row's condition against the
 * player's level, guild, items or main task. Apart from that, __start_async_cb_ builds an index
 * from level to feature ids. Until it has run, getUnlockFunctionsByLv returns empty lists, while
 * checkIsUnlock works without it.
 */
import { EventID } from '@/base/EventID';
import { EventMgr } from '@/base/EventMgr';
import type { CJ_unlock } from '@/config/CJ_ConfigFile';
import { CJTable } from '@/config/CJTable';
import { tlan } from '@/config/tlan';
import { PropUtil } from '@/game/items/PropUtil';
import { GameLogic } from '../GameLogic';
import { isInGuild } from '../isInGuild';
import { ModuleManagerBase } from '../ModuleManagerBase';
import { TipsUtil } from '../tips/TipsUtil';
import { UnlockType } from './UnlockType';

/** The guild's record comes only with the guild screens. Until then, this much is certain. */
const LOWEST_GUILD_LEVEL = 1;

/** Tells which features are open. Every answer is worked out anew; a feature without an `unlock` row is open. */
export class UnlockManager extends ModuleManagerBase {
  /**
   * Holds rows of the Level type only.
   */
  private featuresByLevel = new Map<number, number[]>();

  static get Instance(): UnlockManager {
    return UnlockManager.GetInstance();
  }

  override async __start_async_cb_(): Promise<void> {
    // Starts from an empty map, as this may run more than once and would otherwise append each id
    // again.
    this.featuresByLevel = new Map();
    for (const { id, unlock_type, number } of CJTable.Instance.Config_unlock_map.values()) {
      if (unlock_type !== UnlockType.Level) continue;
      this.featuresByLevel.set(number, [...this.getUnlockFunctionsByLv(number), id]);
    }
    // Emitted once the index is complete, so that listeners can query it.
    EventMgr.emit(EventID.UNLOCK_INITED);
  }

  /**
   * With showTip, a locked feature also floats the row's no_say text; an open one shows nothing.
   */
  checkIsUnlock(unlockID: number, showTip = false): boolean {
    const row = this.getUnlockConfig(unlockID);
    if (!row || isMet(row)) return true;
    if (showTip) TipsUtil.ShowFloat(tlan(row.no_say));
    return false;
  }

  getUnlockConfig(unlockID: number): CJ_unlock | undefined {
    return CJTable.Instance.Config_unlock_map.get(unlockID);
  }

  /** The features that reaching this level opens, in table order. */
  getUnlockFunctionsByLv(lv: number): number[] {
    return this.featuresByLevel.get(lv) ?? [];
  }
}

function isMet({ unlock_type, number, add_num }: CJ_unlock): boolean {
  const { User, Guild, taskManager } = GameLogic.Modules;
  switch (unlock_type) {
    case UnlockType.Level:
      return User.userInfo.level >= number;
    case UnlockType.Guild:
      // Membership is tested first, so a row with number 0 stays locked for a player without a
      // guild. A member whose guild record is absent counts as level 1, which opens number 1 but
      // not 2.
      return isInGuild() && (Guild.guild?.level ?? LOWEST_GUILD_LEVEL) >= number;
    case UnlockType.Item:
      // Owning either item is enough: with 71 missing and 72 owned, the row is open. An id of 0 is
      // an empty slot and is skipped.
      return [number, add_num].some((itemId) => itemId > 0 && PropUtil.getItemCount_ByItemId(itemId) > 0);
    case UnlockType.MainTask:
      // The task must be passed, not merely reached: with task 10 current, number 9 is open and 10
      // is not.
      return (taskManager.mainTaskInfo?.id ?? 0) > number;
    default:
      return false;
  }
}
