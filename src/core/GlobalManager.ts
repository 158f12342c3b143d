/*
 * Turns rows of the `globalconfig` table into settings that are read by key or by property. A
 * number comes through `getNeirong1ByIdKey` and a text through `getNeirong2ByIdKey`; both ask
 * `expectConfig`, which logs a missing row, and the lookup ends in the map held by `CJTable`.
 * Default decorations take one step more, from subtype to row id. The class caches nothing, so
 * each read looks its row up again, and the table has to be loaded before a value is used.
 */
import { Logger } from '@/base/Logger';
import type { CJ_globalconfig } from '@/config/CJ_ConfigFile';
import { CJTable } from '@/config/CJTable';
import type { ItemAmount } from '@/config/ConfigUtil';
import { Global_Const } from './Global_Const';
import { ModuleManagerBase } from './ModuleManagerBase';

/**
 * Decoration subtypes, which key the table of defaults below. They must agree with the numbers
 * that callers pass to `getDefaultRoleEquipBySubType`; 3 has no entry and therefore no default.
 */
const HEAD = 1;
const HEAD_FRAME = 2;
const BACKGROUND = 4;
const CHAT_BUBBLE = 5;

/** The row of each decoration subtype's default. Titles have none. */
const DEFAULT_DECORATIONS: Readonly<Record<number, string>> = {
  [HEAD]: Global_Const.UserInfo_Head_ID,
  [HEAD_FRAME]: Global_Const.UserInfo_HeadFrame,
  [BACKGROUND]: Global_Const.UserInfo_BG,
  [CHAT_BUBBLE]: 'ENTITY_ACTION_USER_CHAT_BUBBLE',
};

/** The named settings of the `globalconfig` table. A missing row is logged, and reads as 0 or as an empty text. */
export class GlobalManager extends ModuleManagerBase {
  /**
   * The quiet lookup: a missing row gives undefined and no log, which suits a caller for whom the
   * row is optional.
   */
  getConfig(id: string): CJ_globalconfig | undefined {
    return CJTable.Instance.Config_globalconfig_map.get(id);
  }

  /**
   * A row that exists but lacks the number also reads as 0, and then nothing is logged.
   */
  getNeirong1ByIdKey(id: string): number {
    return this.expectConfig(id)?.neirong1 ?? 0;
  }

  getNeirong2ByIdKey(id: string): string {
    return this.expectConfig(id)?.neirong2 ?? '';
  }

  /** The diamonds that it costs to finish a cultivation with this many seconds left. */
  getBuySpeedUpPrice(seconds: number): number {
    // The setting is the number of seconds that one diamond buys, and a started portion costs a
    // whole diamond. With a setting of 60, 61 seconds cost 2 and 60 seconds cost 1.
    return Math.ceil(seconds / this.getNeirong1ByIdKey(Global_Const.SpeedUpKEY));
  }

  /** The item id is 0 for a subtype without a default. */
  getDefaultRoleEquipBySubType(subType: number): ItemAmount {
    // An unlisted subtype, such as 3, gives undefined here. The lookup is then skipped, so no
    // missing row is logged for it.
    const id = DEFAULT_DECORATIONS[subType];
    return { itemId: id ? this.getNeirong1ByIdKey(id) : 0, count: 1 };
  }

  get defaultHeadId(): number {
    return this.getDefaultRoleEquipBySubType(HEAD).itemId;
  }

  get defaultHeadFrame(): number {
    return this.getDefaultRoleEquipBySubType(HEAD_FRAME).itemId;
  }

  get defaultInfoBg(): number {
    return this.getDefaultRoleEquipBySubType(BACKGROUND).itemId;
  }

  get defaultBubble(): number {
    return this.getDefaultRoleEquipBySubType(CHAT_BUBBLE).itemId;
  }

  get UserMaxLevel(): number {
    return this.getNeirong1ByIdKey(Global_Const.UserMaxLevel);
  }

  get Plant_SpeedUp_ItemID(): number {
    return this.getNeirong1ByIdKey(Global_Const.Plant_SpeedUp);
  }

  get NpcOrder_RestTime_ItemID(): number {
    return this.getNeirong1ByIdKey(Global_Const.Npc_RestTime);
  }

  get TableSell_SpeedUp_ItemID(): number {
    return this.getNeirong1ByIdKey(Global_Const.TableSell_SpeedUp);
  }

  get FlowerOrder_Progress_ItemID(): number {
    return this.getNeirong1ByIdKey(Global_Const.FlowerOrder_ProgressItem);
  }

  /** The item used to step on a visited home. */
  get StepPropID(): number {
    return this.getNeirong1ByIdKey(Global_Const.StepPropID);
  }

  get MotchCardID(): number {
    return this.getNeirong1ByIdKey(Global_Const.MotchCardID);
  }

  /** The lifetime card. */
  get YearCardID(): number {
    return this.getNeirong1ByIdKey(Global_Const.YearCardID);
  }

  get FlowerShopCard_Propgress_ItemID(): number {
    return this.getNeirong1ByIdKey(Global_Const.FlowerShopCard_Propgress_ItemID);
  }

  get DailySignIn_Progress_ItemID(): number {
    return this.getNeirong1ByIdKey(Global_Const.DailySignIn_Progress_ItemID);
  }

  get SoloTeam_Progress_ItemID(): number {
    return this.getNeirong1ByIdKey(Global_Const.SoloTeam_Progress_ItemID);
  }

  get Activity_WinRealFlowerID(): number {
    return this.getNeirong1ByIdKey(Global_Const.Activity_WinRealFlowerID);
  }

  /** The main task after which the monthly card is offered. */
  get Month_Card_Tip_Condition(): number {
    return this.getNeirong1ByIdKey(Global_Const.Month_Card_Tip);
  }

  /** The arrangement meant by arrangement id 0. */
  get Default_FlowerArt_ID(): number {
    return this.getNeirong1ByIdKey(Global_Const.Default_FlowerArt_ID);
  }

  get Guild_GoldItemID(): number {
    return this.getNeirong1ByIdKey(Global_Const.Guild_GoldItemID);
  }

  /**
   * Reads the same row as `defaultHeadId`, only without the way through the subtype; the frame and
   * background getters below pair up with theirs likewise.
   */
  get UserInfo_Head_ID(): number {
    return this.getNeirong1ByIdKey(Global_Const.UserInfo_Head_ID);
  }

  get UserInfo_HeadFrame(): number {
    return this.getNeirong1ByIdKey(Global_Const.UserInfo_HeadFrame);
  }

  get UserInfo_BG(): number {
    return this.getNeirong1ByIdKey(Global_Const.UserInfo_BG);
  }

  get DefultFlowerCard_ItemID(): number {
    return this.getNeirong1ByIdKey(Global_Const.DefultFlowerCard_ItemID);
  }

  /**
   * Logs at every read of a missing row, not just the first, and leaves the substitute value to
   * the caller.
   */
  private expectConfig(id: string): CJ_globalconfig | undefined {
    const row = this.getConfig(id);
    if (!row) Logger.Error(`globalconfig has no row ${id}`);
    return row;
  }
}
