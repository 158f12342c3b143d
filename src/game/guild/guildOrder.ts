import { RedpointID } from '@/core/redpoint/RedpointID';
import { RED_DOT_RULES } from '@/core/redpoint/redDotTypes';
import { CallOrder } from '@/net/CallOrder';
import { Wss_NotifyType } from '@/net/socket/WssEnums';
import { WssManager } from '@/net/socket/WssManager';

const NEWS = [
  Wss_NotifyType.T5_JoinGuild,
  Wss_NotifyType.T6_QuitGuild,
  Wss_NotifyType.T8_GuildNameOrFlagUpdate,
  Wss_NotifyType.T9_GuildInfoUpdate,
  Wss_NotifyType.T21_GuildMatch_SelfTask,
  Wss_NotifyType.T22_GuildMatch_Progress,
  Wss_NotifyType.T24_GuildPlant,
] as const;

/** Of all calls about the player's guild: its members, its economy and its competition change one another. */
export const guildOrder = new CallOrder();

/** After news of the guild, an answer that is on its way may be out of date. */
export function heedGuildNews(): void {
  const socket = WssManager.Instance;
  for (const type of NEWS) socket.onMsg(type, guildOrder.noteChange, guildOrder);
  const heedFlag = (type: number) => {
    if (RED_DOT_RULES.get(type)?.badges.includes(RedpointID.RD_Guild)) guildOrder.noteChange();
  };
  socket.onMsg(Wss_NotifyType.T13_RedDot, ({ msgData }) => heedFlag(msgData.redDotType), guildOrder);
}
