import { ConfigUtil } from '@/config/ConfigUtil';
import { ZqCore } from '@/launcher/ZqCore';
import { GameLogic } from '../GameLogic';
import { ZqLocalSave } from '../ZqLocalSave';
import { ZqLocalSaveKey } from '../ZqLocalSaveKey';
import { RedPointManager } from './RedPointManager';
import { RedpointID } from './RedpointID';
import { RED_DOT_RULES } from './redDotTypes';
import { RedDotType } from './redPointApi';

/** Where an item is looked at: the pages of the bag, and the look pickers of the profile. */
export const ItemPage = { Props: 1, Flowers: 2, Arrangements: 3, Synthesis: 4, ProfileLooks: 1001 } as const;

const BADGES_OF_PAGE: Readonly<Record<number, readonly RedpointID[]>> = {
  [ItemPage.Props]: [RedpointID.RD_MainMenu, RedpointID.RD_ItemTgl, RedpointID.RD_NewItem],
  [ItemPage.Flowers]: [RedpointID.RD_MainMenu, RedpointID.RD_FlowerTgl, RedpointID.RD_NewItem],
  [ItemPage.Arrangements]: [RedpointID.RD_MainMenu, RedpointID.RD_FlowerArtTgl, RedpointID.RD_NewItem],
  [ItemPage.ProfileLooks]: [RedpointID.RD_UserInfo],
};

/** Values of an item's `redpoint_type`. */
const BADGED_UNTIL_SEEN = 1;
const BADGED_WHILE_OWNED = 2;

/** What features use of the red points: asking for a check, the server's flags, and the "new" marks. */
export class RedPointUtil {
  static Check(ids: number | readonly number[]): void {
    RedPointManager.Instance.Emit_Redpoint(ids);
  }

  /** The visit flag is not read here: its badge takes it from `RedDotData`. */
  static GetRedDotStateByRedType(type: number): boolean {
    const rule = type === RedDotType.visit ? undefined : RED_DOT_RULES.get(type);
    return rule !== undefined && RedPointManager.Instance.RedDotData[rule.flag] === 1;
  }

  /** 1 is on and 0 is off. */
  static ChangeRedDotState(type: number, value: number): void {
    RedPointManager.Instance.setFlag(type, value);
  }

  /** For a push: lights the dot, and has an open list of what it stands for fetched again. */
  static announce(type: number): void {
    RedPointManager.Instance.announce(type);
  }

  /** The list behind a dot has come. Until then, `followList` doesn't rely on it. */
  static noteFetched(...types: readonly number[]): void {
    for (const type of types) RedPointManager.Instance.noteFetched(type);
  }

  /** Works a dot out anew from the list that the client holds. */
  static followList(type: number, hasSome: boolean): void {
    void RedPointManager.Instance.followList(type, hasSome);
  }

  /** Whether anything on a page of the bag is badged. */
  static GetBagItemRedDotState(page: number): boolean {
    const isBadged = page === ItemPage.Synthesis ? RedPointUtil.canFuse : RedPointUtil.isItemBadged;
    return GameLogic.Modules.Bag.GetItemDataByPackgeType(page).some(({ itemId }) => isBadged(itemId));
  }

  static isItemBadged(itemId: number): boolean {
    const kind = ConfigUtil.getConfigByItemId(itemId)?.redpoint_type;
    if (kind === BADGED_WHILE_OWNED) return true;
    return kind === BADGED_UNTIL_SEEN && RedPointUtil.isNew(RedPointUtil.GetNewItemKey(itemId));
  }

  static canFuse(fusionId: number): boolean {
    const cost = ConfigUtil.getFusionCostData(fusionId);
    return cost !== undefined && GameLogic.Modules.Bag.checkIsEnough(cost.itemId, cost.count);
  }

  /** A thing is new until the player has looked at it once. */
  static isNew(key: string): boolean {
    return ZqLocalSave.GetBool_byAnykey(key, true);
  }

  static GetNewItemKey(itemId: number): string {
    return ZqLocalSaveKey.NewItem + itemId;
  }

  static ClickNewItem(page: number, itemId: number): void {
    markSeen(RedPointUtil.GetNewItemKey(itemId), BADGES_OF_PAGE[page] ?? []);
  }

  static getNewFlowerCardKey(cardId: number): string {
    return ZqLocalSaveKey.NewFlowerCard + cardId;
  }

  static clickNewFlower(cardId: number): void {
    markSeen(RedPointUtil.getNewFlowerCardKey(cardId), [RedpointID.RD_NewFlowerCard, RedpointID.RD_FlowerHouse]);
  }

  static GetNewClothKey(clothId: number): string {
    return ZqLocalSaveKey.NewCloth + clothId;
  }

  static ClickNewCloth(clothId: number): void {
    markSeen(RedPointUtil.GetNewClothKey(clothId), [
      RedpointID.RD_Cloth,
      RedpointID.RD_NewCloth,
      RedpointID.RD_MainMenu,
    ]);
  }

  static GetNewSceneItem(itemId: number): string {
    return ZqLocalSaveKey.NewSceneItem + itemId;
  }

  static ClickNewSceneItem(itemId: number): void {
    markSeen(RedPointUtil.GetNewSceneItem(itemId), [RedpointID.RD_ShopUpgrade, RedpointID.RD_NewUnLockSceneItem]);
  }

  /** Employees are items, and share their mark. */
  static GetNewEmployee(employeeId: number): string {
    return RedPointUtil.GetNewItemKey(employeeId);
  }

  static ClickNewEmployee(employeeId: number): void {
    markSeen(RedPointUtil.GetNewEmployee(employeeId), [RedpointID.RD_Employee]);
  }

  static ClickTeam(): void {
    ZqLocalSave.SetNumber(ZqLocalSaveKey.TeamOpenTime, ZqCore.now);
    RedPointUtil.Check([RedpointID.RD_Activity, RedpointID.RD_MultipleTeam]);
  }

  static ClickGuildMatch(): void {
    ZqLocalSave.SetNumber(ZqLocalSaveKey.GuildMatchOpenTime, ZqCore.now);
    RedPointUtil.Check(RedpointID.RD_Guild);
  }
}

function markSeen(key: string, badges: readonly RedpointID[]): void {
  ZqLocalSave.SetBool_byAnykey(key, false);
  RedPointUtil.Check(badges);
}
