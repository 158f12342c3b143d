/*
 * Wraps a member's server record and answers what the post allows. The `is…` post getters compare
 * `powerId` directly, while most `Can…` getters ask the guild manager for a bit of the post's
 * table row. Nothing derived from `powerId` is stored, so when `GuildMembership` assigns a new
 * post, the next read reflects it.
 */
import type { CJ_guild_member_power } from '@/config/CJ_ConfigFile';
import { CJTable } from '@/config/CJTable';
import { GameLogic } from '@/core/GameLogic';
import type { OtherProfileRecord, UserRecord } from '@/game/player/playerApi';
import { GuildJobTitle, GuildPowerEnum, type MemberRecord } from './guildApi';

/** One member of the player's guild, and what their post allows. */
export class GuildMemberInfo implements MemberRecord {
  readonly userInfo: UserRecord;
  readonly otherProfileInfo: OtherProfileRecord;
  powerId = GuildJobTitle.None;
  readonly VIPLevel: number = 0;
  readonly contributionCnt: number = 0;
  readonly sevenDaysContributionCnt: number = 0;
  readonly online: boolean = false;

  constructor({ userInfo, otherProfileInfo, ...standing }: MemberRecord) {
    this.userInfo = userInfo;
    this.otherProfileInfo = otherProfileInfo;
    // Runs after the field initialisers, so received values replace the defaults and absent ones
    // leave them.
    Object.assign(this, standing);
  }

  get PowerCfg(): CJ_guild_member_power | undefined {
    return CJTable.Instance.Config_guild_member_power_map.get(this.powerId);
  }

  get isMe(): boolean {
    return this.userInfo.userId === GameLogic.Modules.User.UserID;
  }

  get isChairman(): boolean {
    return this.powerId === GuildJobTitle.Chairman;
  }

  get isViceChairman(): boolean {
    return this.powerId === GuildJobTitle.ViceChairman;
  }

  get isElite(): boolean {
    return this.powerId === GuildJobTitle.Elite;
  }

  get isMember(): boolean {
    return this.powerId === GuildJobTitle.Member;
  }

  /** Decided by the post alone, whatever its bits. */
  get CanManageMember(): boolean {
    return this.isChairman || this.isViceChairman;
  }

  get CanTransferChair(): boolean {
    return this.CheckJobTitleCanDo(GuildPowerEnum.TransferChair);
  }

  get CanSetViceChair(): boolean {
    return this.CheckJobTitleCanDo(GuildPowerEnum.SetViceChair);
  }

  get CanSetElite(): boolean {
    return this.CheckJobTitleCanDo(GuildPowerEnum.SetElite);
  }

  get CanSetMember(): boolean {
    return this.CheckJobTitleCanDo(GuildPowerEnum.SetMember);
  }

  get CanKickOut(): boolean {
    return this.CheckJobTitleCanDo(GuildPowerEnum.KickOut);
  }

  /**
   * The row's `power` is a bit mask: with 6, a power of 4 is allowed and 1 is not. A post without
   * a row may do nothing.
   */
  CheckJobTitleCanDo(power: GuildPowerEnum): boolean {
    return GameLogic.Modules.Guild.CheckPowerCanDo(this.powerId, power);
  }
}
