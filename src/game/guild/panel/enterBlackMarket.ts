import { formatTimespan } from '@/base/functions';
import { SECONDS_PER_DAY } from '@/base/time';
import { GameLogic } from '@/core/GameLogic';
import { TipsUtil } from '@/core/tips/TipsUtil';
import { Function_ID } from '@/core/unlock/Function_ID';
import { ActivityState } from '@/game/activity/ActivityData';
import type { TimeWindow } from '@/game/activity/activityApi';
import { ZqCore } from '@/launcher/ZqCore';
import { FailureText } from '@/ui/FailureMessage';
import { UIManager } from '@/ui/UIManager';
import { ViewType } from '@/ui/ViewType';

/** Once today's window is over, the next is a day later. */
function secondsUntilOpen([start, end]: TimeWindow): number {
  const { now } = ZqCore;
  if (now < start) return start - now;
  return now > end ? SECONDS_PER_DAY + start - now : 0;
}

/** Opens the black market during its hours, and otherwise says how long it will be. */
export async function enterBlackMarket(): Promise<void> {
  const { Activity, Guild } = GameLogic.Modules;
  const views = UIManager.Instance;
  const market = Activity.GetActivityData(Function_ID.GuildBlackShop_1025);
  // The screen keeps the record that was there when it opened.
  if (!market || views.checkIsOpening(ViewType.BlackMarketeersView)) return;
  if (market.NowState !== ActivityState.During) {
    TipsUtil.ShowFloat(`活动开放倒计时:${formatTimespan(secondsUntilOpen(market.during))}`);
  } else if (!(await Guild.req_blackMarketInfo())) {
    TipsUtil.ShowFloat(FailureText.Tap);
  } else if (views.checkIsOpened(ViewType.GuildView)) {
    views.Open(ViewType.BlackMarketeersView);
  }
}
