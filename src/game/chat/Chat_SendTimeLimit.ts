import type { Wss_ChatCmd } from '@/net/socket/WssEnums';

/** The wait between two sends. All channels of a kind share one; the arrays are indexed by the kind minus 1. */
export class Chat_SendTimeLimit {
  static readonly ChatCanSend = [false, false, false, false, false];
  static readonly ChatSendLimitTime: readonly number[] = [1, 1, 1, 1, 1];
  /** Seconds left. */
  static readonly ChatSendCountTime = [0, 0, 0, 0, 0];

  /** One second passes. */
  static doCount(): void {
    const { ChatCanSend, ChatSendCountTime } = Chat_SendTimeLimit;
    for (const [index, left] of ChatSendCountTime.entries()) {
      if (ChatCanSend[index]) continue;
      ChatSendCountTime[index] = Math.max(0, left - 1);
      ChatCanSend[index] = left <= 1;
    }
  }

  static doLimit(cmd: Wss_ChatCmd): void {
    Chat_SendTimeLimit.ChatCanSend[cmd - 1] = false;
    Chat_SendTimeLimit.ChatSendCountTime[cmd - 1] = Chat_SendTimeLimit.ChatSendLimitTime[cmd - 1] ?? 0;
  }

  static GetLimitTime(cmd: Wss_ChatCmd): number {
    return Chat_SendTimeLimit.ChatSendCountTime[cmd - 1] ?? 0;
  }
}
