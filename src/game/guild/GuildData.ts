import type { DonateInfo } from '@/game/guildeco/guildecoApi';
import { ShowUserInfo_Data } from '@/game/player/ShowUserInfo_Data';
import { GuildInfo } from './GuildInfo';
import type { GuildInfoReply, GuildItem, GuildJobTitle } from './guildApi';

/** The player's own guild, and their standing in it. */
export class GuildData {
  readonly guild: GuildInfo;
  presidentInfo: ShowUserInfo_Data;
  mePowerId: GuildJobTitle | undefined;
  donateInfo: DonateInfo | undefined;
  /** The `target_value` of each donation box claimed today. */
  donateRewardIds: number[];
  /** The decorations that the guild owns. One item may have several entries. */
  readonly guildItemList: GuildItem[];
  /** What the donation boxes are measured against. */
  guildDonate: number;

  constructor({ guild, presidentInfo, me, donateInfo, donateRewardIds, guildItems, guildDonate }: GuildInfoReply) {
    this.guild = new GuildInfo(guild);
    this.presidentInfo = new ShowUserInfo_Data(presidentInfo);
    this.mePowerId = me?.powerId;
    this.donateInfo = donateInfo && { donate: donateInfo.donate, donateLimit: donateInfo.donateLimit };
    this.donateRewardIds = donateRewardIds?.slice() ?? [];
    this.guildItemList = guildItems?.slice() ?? [];
    this.guildDonate = guildDonate ?? 0;
  }

  /** Whether today's donations of currency have earned the guild all that its level allows. */
  get isDonateCapReached(): boolean {
    const earned = this.donateInfo?.donateLimit ?? {};
    const caps = this.guild.currentLvCfg?.donate_rewards_limit ?? [];
    return caps.length > 0 && caps.every((cap) => (earned[cap.int(0)] ?? 0) >= cap.int(1));
  }

  countOfItem(itemId: number): number {
    return this.guildItemList.reduce((sum, item) => sum + (item.itemId === itemId ? item.count : 0), 0);
  }
}
