/*
 * Builds the counter line from the friend manager's current and maximum counts.
 */
import { tlan } from '@/config/tlan';
import { GameLogic } from '@/core/GameLogic';

export function friendCounterText(): string {
  const { friendCnt, maxFriendCnt } = GameLogic.Modules.friendManager;
  return tlan('好友数量：{0}/{1}', friendCnt, maxFriendCnt);
}
