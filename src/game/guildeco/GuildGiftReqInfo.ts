import { Dictionary } from '@/base/Dictionary';
import { EventID } from '@/base/EventID';
import { EventMgr } from '@/base/EventMgr';
import { GameLogic } from '@/core/GameLogic';
import type { GuildGiftInfo } from './GuildGiftInfo';
import { GIFT_PACKAGES, GiftPackage } from './guildecoApi';

enum Group {
  Openable,
  Opened,
  Missed,
}

function groupOf({ id_msg, lastTime }: GuildGiftInfo): Group {
  if (id_msg.draw) return Group.Opened;
  return lastTime >= 0 ? Group.Openable : Group.Missed;
}

/** The guild's gifts, as one request brought them. */
export class GuildGiftReqInfo {
  /** Rare gifts that the player has opened today. */
  rareNum = 0;
  /** Score boxes that the player has claimed. */
  gradientCnt = 0;
  giftScore = 0;
  readonly list = new Dictionary<GiftPackage, GuildGiftInfo[]>();

  constructor(gifts: readonly GuildGiftInfo[]) {
    for (const giftPackage of GIFT_PACKAGES) {
      this.list.add(giftPackage, this.sortList(gifts.filter(({ boxCfg }) => boxCfg?.package === giftPackage)));
    }
  }

  GetPackgeGiftList(giftPackage: GiftPackage): GuildGiftInfo[] {
    return this.list.get(giftPackage) ?? [];
  }

  find(id: number): GuildGiftInfo | undefined {
    return this.list
      .values()
      .flat()
      .find(({ id_msg }) => id_msg.id === id);
  }

  /** A package's gifts as they should stand now. The stored list keeps its order. */
  updateSort(giftPackage = GiftPackage.Normal): GuildGiftInfo[] | undefined {
    const gifts = this.list.get(giftPackage);
    return gifts && this.sortList(gifts);
  }

  sortList(gifts: readonly GuildGiftInfo[]): GuildGiftInfo[] {
    return [...gifts].sort((a, b) => groupOf(a) - groupOf(b) || a.finishTime - b.finishTime);
  }

  /** Fetches the senders that a package still lacks. When it lacks none, not even `done` runs. */
  loadUserMsg(giftPackage: GiftPackage, done?: () => void): void {
    const gifts = this.GetPackgeGiftList(giftPackage);
    const missing = gifts.filter(({ loaded }) => !loaded).map(({ id_msg }) => id_msg.id);
    if (missing.length === 0) return;
    void GameLogic.Modules.Guild.req_getGiftInfo(missing, (senders) => {
      for (const sender of senders) {
        const gift = gifts.find(({ id_msg }) => id_msg.id === sender.giftId);
        if (!gift) continue;
        gift.gift_user_msg = sender;
        gift.loaded = true;
      }
      EventMgr.emit(EventID.GUILD_GIFT_INFO_UPDATE);
      done?.();
    });
  }
}
