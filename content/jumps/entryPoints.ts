import { JumpStartID } from '@/core/jump/Jump';
import { Jump } from './catalogue';

/** Where jumps start; those of a view have a fixed destination. */
export const ENTRY_POINTS = [
  { id: JumpStartID.SevenDayTask, isCloseView: 1 },
  { id: JumpStartID.PropTip, isCloseView: 1 },
  { id: JumpStartID.CultivateGet, isCloseView: 1, jumpEndID: Jump.Plant },
  { id: JumpStartID.FlowerInfo_UnLock, isCloseView: 1, jumpEndID: Jump.Cultivate },
  { id: JumpStartID.FlowerSell, isCloseView: 1, jumpEndID: Jump.Arrange },
  { id: JumpStartID.NpcOrder, isCloseView: 1, jumpEndID: Jump.Arrange },
  { id: JumpStartID.DailyTask, isCloseView: 1 },
  { id: JumpStartID.GuildMatch_jump, isCloseView: 1 },
  { id: JumpStartID.MonthCardSkipBuy, isCloseView: 1, jumpEndID: Jump.PrivilegeCards },
  { id: JumpStartID.MainTask, isCloseView: 1 },
  { id: JumpStartID.MainTask_Complete, isCloseView: 0 },
  { id: JumpStartID.ShopUpgradeTask, isCloseView: 1 },
];
