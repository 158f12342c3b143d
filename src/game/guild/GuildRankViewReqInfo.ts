import { EventID } from '@/base/EventID';
import { EventMgr } from '@/base/EventMgr';
import { GameLogic } from '@/core/GameLogic';
import { GuildInfo } from './GuildInfo';
import type { GuildNameCard, GuildRankRecord } from './guildApi';

export const BLANK_NAME_CARD: Readonly<GuildNameCard> = {
  guildId: 0,
  guildName: '',
  flagId: 0,
  ismy: false,
  isSetPassword: false,
};

/** One ranked guild. Its name and flag come later than its score. */
export class GuildRankInfo {
  readonly rank: GuildRankRecord;
  user = BLANK_NAME_CARD;
  loaded = false;

  constructor(rank?: Partial<GuildRankRecord>) {
    this.rank = { index: 0, score: 0, targetId: 0, ...rank };
  }

  setUser(card: GuildNameCard): void {
    this.user = card;
    this.loaded = true;
  }
}

/** The prosperity ranking of the guilds, as one request brought it. */
export class GuildRankViewReqInfo {
  /** The highest score first. */
  readonly list: readonly GuildRankInfo[];
  readonly myRank: GuildRankInfo;

  constructor(list: readonly GuildRankInfo[], myRank?: Partial<GuildRankRecord>) {
    const { guildId, flagId, guildName } = GameLogic.Modules.Guild.guild ?? new GuildInfo();
    this.list = [...list].sort((a, b) => b.rank.score - a.rank.score);
    this.myRank = new GuildRankInfo({ ...myRank, targetId: guildId });
    this.myRank.setUser({ guildId, flagId, guildName, ismy: true, isSetPassword: false });
  }

  /** Fetches the names and flags that are still missing. */
  loadUserMsg(done?: () => void): void {
    const missing = this.list.filter(({ loaded }) => !loaded).map(({ rank }) => rank.targetId);
    void GameLogic.Modules.Guild.req_rankinfo(missing, (cards) => {
      for (const card of cards) this.list.find(({ rank }) => rank.targetId === card.guildId)?.setUser(card);
      EventMgr.emit(EventID.GUILD_RANK_INFO_UPDATE);
      done?.();
    });
  }
}
