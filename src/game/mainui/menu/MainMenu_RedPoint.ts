import { GameLogic } from '@/core/GameLogic';
import { RedPointBase } from '@/core/redpoint/RedPointBase';
import { ItemPage, RedPointUtil } from '@/core/redpoint/RedPointUtil';
import { RedDotType } from '@/core/redpoint/redPointApi';
import { Function_ID } from '@/core/unlock/Function_ID';

const BAG_PAGES = [ItemPage.Props, ItemPage.Flowers, ItemPage.Arrangements, ItemPage.Synthesis];
export const WARDROBE_CLOTH_TYPES = [1, 2, 3, 5, 6, 7, 8];

/** The server's flags that count while their feature is open. */
const FLAGS_BY_FEATURE: readonly (readonly [Function_ID, readonly number[]])[] = [
  [Function_ID.DailyTask_1010, [RedDotType.dailyTask, RedDotType.achieveTask, RedDotType.sevenDayTask]],
  [Function_ID.Rank_1016, [RedDotType.rankRedDot1, RedDotType.rankRedDot2, RedDotType.rankRedDot3]],
  [Function_ID.Friend_1012, [RedDotType.friendApply]],
  [Function_ID.DailySignIn_1017, [RedDotType.dailyAttendance]],
];

/** The menu button's badge: lit while anything inside the menu waits for the player. */
export class MainMenu_RedPoint extends RedPointBase {
  checkRedPointState(): boolean {
    const { Unlock } = GameLogic.Modules;
    const isSet = RedPointUtil.GetRedDotStateByRedType;
    return (
      FLAGS_BY_FEATURE.some(([feature, flags]) => Unlock.checkIsUnlock(feature) && flags.some(isSet)) ||
      isSet(RedDotType.mail) ||
      BAG_PAGES.some(RedPointUtil.GetBagItemRedDotState) ||
      (Unlock.checkIsUnlock(Function_ID.Clothes_1014) && WARDROBE_CLOTH_TYPES.some(hasNewCloth))
    );
  }
}

function hasNewCloth(type: number): boolean {
  const { Cloth } = GameLogic.Modules;
  return Cloth.GetClothList(type).some(({ id }) => Cloth.isClothShowRedpoint(id));
}
