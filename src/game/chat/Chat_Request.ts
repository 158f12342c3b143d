import { NetApi } from '@/net/NetApi';
import { NetRequestBase } from '@/net/NetRequestBase';
import type { Wss_ChatCmd } from '@/net/socket/WssEnums';
import type { ChannelRecord, HistoryEntry } from './chatApi';

export class Chat_Request extends NetRequestBase {
  /** It is asked for when something has changed, so an answer that is on its way won't do. */
  req_chatlist(done: (entries: ChannelRecord[]) => void): void {
    this.order.noteChange();
    this.askShared(NetApi.game_chatList, [], ({ chatList }) => done(chatList));
  }

  /** Nothing after a failure. */
  async req_chatDetail(cmd: Wss_ChatCmd, gid = 0): Promise<HistoryEntry[] | undefined> {
    return (await this.sendShared(NetApi.game_getChatDetail, cmd, gid))?.chatDetail;
  }
}
