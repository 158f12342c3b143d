import type { CJ_guild_gift } from '@/config/CJ_ConfigFile';
import { CJTable } from '@/config/CJTable';
import { ZqCore } from '@/launcher/ZqCore';
import type { GiftRecord, GiftSenderRecord } from './guildecoApi';

export const UNKNOWN_SENDER: Readonly<GiftSenderRecord> = {
  giftId: 0,
  drawCnt: 0,
  otherProfileInfo: null,
  userInfo: null,
  VIPLevel: 0,
};

/** One gift to the guild. Who sent it is fetched later. */
export class GuildGiftInfo {
  readonly id_msg: GiftRecord;
  readonly boxCfg: CJ_guild_gift | undefined;
  /** When it can no longer be opened, in Unix seconds. */
  readonly finishTime: number;
  gift_user_msg: GiftSenderRecord = { ...UNKNOWN_SENDER };
  loaded = false;

  constructor(record: Partial<GiftRecord>) {
    this.id_msg = { id: 0, draw: false, sendTime: 0, itemId: 0, ...record };
    this.boxCfg = CJTable.Instance.Config_guild_gift_map.get(this.id_msg.itemId);
    this.finishTime = this.id_msg.sendTime + (this.boxCfg?.effectTime ?? 0);
  }

  get id(): number {
    return this.id_msg.id;
  }

  /** Seconds left; negative once the time is up. */
  get lastTime(): number {
    return this.finishTime - ZqCore.now;
  }
}
