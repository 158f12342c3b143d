import { GameLogic } from '@/core/GameLogic';
import { RedPointBase } from '@/core/redpoint/RedPointBase';
import { ItemPage, RedPointUtil } from '@/core/redpoint/RedPointUtil';
import type { RedpointID } from '@/core/redpoint/RedpointID';
import type { FlagOf } from '@/core/redpoint/redDotTypes';
import { RedDotType } from '@/core/redpoint/redPointApi';
import { Function_ID } from '@/core/unlock/Function_ID';

const BAG_PAGES = [ItemPage.Props, ItemPage.Flowers, ItemPage.Arrangements, ItemPage.Synthesis];
export const WARDROBE_CLOTH_TYPES = [1, 2, 3, 5, 6, 7, 8];

const ALWAYS = 0;

/** The server's flags that have the menu's badge checked. A daily box lights the task item alone. */
type MenuFlag = Exclude<FlagOf<RedpointID.RD_MainMenu>, 'dailyprogress'> | 'sevenDayTask';

/** The feature that must be open for a flag to count. */
const FEATURES: Readonly<Record<MenuFlag, Function_ID | typeof ALWAYS>> = {
  dailyTask: Function_ID.DailyTask_1010,
  achieveTask: Function_ID.DailyTask_1010,
  sevenDayTask: Function_ID.DailyTask_1010,
  rankRedDot1: Function_ID.Rank_1016,
  rankRedDot2: Function_ID.Rank_1016,
  rankRedDot3: Function_ID.Rank_1016,
  friendApply: Function_ID.Friend_1012,
  dailyAttendance: Function_ID.DailySignIn_1017,
  mail: ALWAYS,
};

/** The menu button's badge: lit while anything inside the menu waits for the player. */
export class MainMenu_RedPoint extends RedPointBase {
  checkRedPointState(): boolean {
    const { Unlock } = GameLogic.Modules;
    return (
      isAnySet(FEATURES) ||
      BAG_PAGES.some(RedPointUtil.GetBagItemRedDotState) ||
      (Unlock.checkIsUnlock(Function_ID.Clothes_1014) && WARDROBE_CLOTH_TYPES.some(hasNewCloth))
    );
  }
}

function isAnySet<Flag extends MenuFlag>(features: Readonly<Record<Flag, number>>): boolean {
  for (const flag in features) {
    const isOpen = GameLogic.Modules.Unlock.checkIsUnlock(features[flag]);
    if (isOpen && RedPointUtil.GetRedDotStateByRedType(RedDotType[flag])) return true;
  }
  return false;
}

function hasNewCloth(type: number): boolean {
  const { Cloth } = GameLogic.Modules;
  return Cloth.GetClothList(type).some(({ id }) => Cloth.isClothShowRedpoint(id));
}
