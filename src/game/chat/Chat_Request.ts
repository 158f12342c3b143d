/*
 * Fetches the channel list and the history of one channel, unwrapping each reply to the array its
 * caller needs.
 */
import { NetApi } from '@/net/NetApi';
import { NetRequestBase } from '@/net/NetRequestBase';
import type { Wss_ChatCmd } from '@/net/socket/WssEnums';
import type { ChannelRecord, HistoryEntry } from './chatApi';

export class Chat_Request extends NetRequestBase {
  /**
   * Without a reply done is not called, so the caller's list stays as it was.
   */
  async req_chatlist(done: (entries: ChannelRecord[]) => void): Promise<void> {
    const reply = await this.sendAnew(NetApi.game_chatList);
    if (reply) done(reply.chatList);
  }

  /** Nothing after a failure. */
  async req_chatDetail(cmd: Wss_ChatCmd, gid = 0): Promise<HistoryEntry[] | undefined> {
    return (await this.sendShared(NetApi.game_getChatDetail, cmd, gid))?.chatDetail;
  }
}
