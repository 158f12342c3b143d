import type { CJ_guild_gift_gradient, CJ_guild_lv } from '@/config/CJ_ConfigFile';
import { CJTable } from '@/config/CJTable';
import { LAST_GIFT_STEP } from '@/game/guildeco/guildecoApi';
import { GameCtrl } from '@/launcher/GameCtrl';
import { Guild_ReviewType, type GuildJobTitle, type GuildRecord } from './guildApi';

/** The gift score box that is being filled. It can be drawn once `nowScore` reaches `maxScore`. */
export interface GiftGradientProgress {
  readonly currentLv: number;
  readonly nowScore: number;
  readonly cfg: CJ_guild_gift_gradient | undefined;
  readonly maxScore: number;
}

/** A guild as the server describes it. */
export class GuildInfo implements GuildRecord {
  guildId = -1;
  guildName = '';
  flagId = 1;
  level = 1;
  exp = -1;
  gold = 0;
  giftScore = 0;
  presidentId = -1;
  memberCnt = 1;
  memberLimitLevel = 1;
  memberLimitFighting = 1;
  notice = '';
  isSetPassword = false;
  /** Known only of the guild that the player leads. */
  password = '';
  /** The layout of the guild's home. */
  decorate = '';
  reviewType = Guild_ReviewType.Approve;
  fighting = 0;

  constructor(record?: Partial<GuildRecord>) {
    Object.assign(this, record);
  }

  /** True for the president alone. */
  get isMyGuild(): boolean {
    return this.presidentId === GameCtrl.Instance.account.userId;
  }

  get currentLvCfg(): CJ_guild_lv | undefined {
    return this.getGuildlvCfg(this.level);
  }

  get memberCap(): number {
    return this.currentLvCfg?.members ?? 0;
  }

  get isMemberFull(): boolean {
    return this.memberCnt >= this.memberCap;
  }

  /** Such as "3/10". */
  get headcount(): string {
    return `${this.memberCnt}/${this.memberCap}`;
  }

  /** How far the guild is through its level, as a fraction. */
  get levelProgress(): number {
    const floor = this.getGuildlvCfg(this.level - 1)?.exp ?? 0;
    const span = this.currentLvCfg?.exp;
    return span ? (this.exp - floor) / span : 1;
  }

  getGuildlvCfg(level: number): CJ_guild_lv | undefined {
    return CJTable.Instance.Config_guild_lv_map.get(level);
  }

  /** How many may hold a post at this level; none where the level does not name it. */
  GetCurrentLvJobTitleCount(post: GuildJobTitle): number {
    return this.currentLvCfg?.jobtitle_number.find((cell) => cell.int(0) === post)?.int(1) ?? 0;
  }

  getGiftGradientCfg(step: number): CJ_guild_gift_gradient | undefined {
    return CJTable.Instance.Config_guild_gift_gradient_map.get(step);
  }

  GetGiftGradientRewardInfo(drawnSteps: number): GiftGradientProgress {
    const scoreOf = (step: number) => this.getGiftGradientCfg(step)?.score ?? 0;
    let step = 1;
    let nowScore = this.giftScore;
    while (step <= drawnSteps && step < LAST_GIFT_STEP && nowScore >= scoreOf(step)) nowScore -= scoreOf(step++);
    return { currentLv: step, nowScore, cfg: this.getGiftGradientCfg(step), maxScore: scoreOf(step) };
  }

  setGiftScore(total: number): void {
    this.giftScore = total;
  }
}
