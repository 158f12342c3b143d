/*
 * Shows one guild in the join list and lets the player open its details, apply, or withdraw an
 * application. `SetData` fills the fixed facts, then `showStanding` decides between a reason, the
 * apply button and the cancel button. The same method runs again after a request succeeds, reading
 * the application state afresh from the guild module instead of keeping a copy in the cell.
 */
import { GameLogic } from '@/core/GameLogic';
import { Component, type Label, type RichText } from '@/engine';
import { UIManager } from '@/ui/UIManager';
import { ViewType } from '@/ui/ViewType';
import { formatNumberWithUnits } from '@/widgets/NumUtil';
import type { SimpleButton } from '@/widgets/SimpleButton';
import { GuildInfo } from '../GuildInfo';
import type { GuildInfo_FlagImg } from '../GuildInfo_Flag';
import { Guild_ReviewType } from '../guildApi';
import { meetsLevelOf, meetsProsperityOf } from '../joinLimits';

export interface JoinGuildItemParts {
  readonly flagItem: GuildInfo_FlagImg;
  readonly nameLabel: Label;
  readonly lvLabel: Label;
  readonly memberLabel: Label;
  readonly fightingLabel: Label;
  readonly conditionLabel: RichText;
  readonly btnInfo: SimpleButton;
  readonly okBtn: SimpleButton;
  readonly cancelBtn: SimpleButton;
}

/** Why the player cannot apply; nothing if they can. */
function obstacleTo(guild: GuildInfo): string | undefined {
  // The first obstacle found is the only one shown. A level 3 player looking at a full guild that
  // asks for level 5 reads about the level, not about the missing room.
  if (!meetsLevelOf(guild)) return `Lv${guild.memberLimitLevel}可申请`;
  if (!meetsProsperityOf(guild)) return `繁荣度${formatNumberWithUnits(guild.memberLimitFighting)}可申请`;
  if (guild.isMemberFull) return '<color=#e8818f>已满员</color>';
  return guild.reviewType === Guild_ReviewType.Reject ? '<color=#e8818f>拒绝任何人加入</color>' : undefined;
}

/** One guild in the list of those to join. */
export class JoinGuildItem extends Component<JoinGuildItemParts> {
  /**
   * A blank guild stands here until `SetData` runs, so the field is never undefined.
   */
  private guild = new GuildInfo();

  override onLoad(): void {
    const { btnInfo, okBtn, cancelBtn } = this.parts;
    // The handlers are registered once but read `this.guild` at the click, so a cell that has been
    // given another guild acts on the new one.
    btnInfo.RegisterClickFunction(() => UIManager.Instance.Open(ViewType.CheckGuildView, { params: this.guild }), this);
    okBtn.RegisterClickFunction(this.apply, this);
    cancelBtn.RegisterClickFunction(this.withdraw, this);
  }

  SetData(guild: GuildInfo): void {
    const { flagItem, nameLabel, lvLabel, memberLabel, fightingLabel } = this.parts;
    this.guild = guild;
    flagItem.SetFlag(guild.flagId);
    nameLabel.text = guild.guildName;
    lvLabel.text = `等级：${guild.level}`;
    memberLabel.text = guild.headcount;
    fightingLabel.text = guild.fighting;
    this.showStanding();
  }

  private showStanding(): void {
    // This also runs from request callbacks, by which time the cell may be gone.
    if (!this.isValid) return;
    const { conditionLabel, okBtn, cancelBtn } = this.parts;
    // Uses the guild the cell holds now, which may no longer be the one a late reply was about;
    // the buttons then still match the row on screen.
    const obstacle = obstacleTo(this.guild);
    const hasApplied = GameLogic.Modules.Guild.IsAskedJoinGuild(this.guild.guildId);
    conditionLabel.text = obstacle ?? '';
    conditionLabel.node.active = obstacle !== undefined;
    // Exactly one of the three controls is visible: the reason if there is an obstacle, otherwise
    // cancel for a guild already applied to and apply for the rest. An obstacle hides cancel as
    // well.
    okBtn.node.active = !obstacle && !hasApplied;
    cancelBtn.node.active = !obstacle && hasApplied;
  }

  private apply(): void {
    const { Guild } = GameLogic.Modules;
    // Only applying is held back by the waiting time; `withdraw` does not ask for it.
    if (Guild.checkWaitIsOver()) void Guild.AskJoinGuild(this.guild.guildId, () => this.showStanding());
  }

  private withdraw(): void {
    void GameLogic.Modules.Guild.CancelJoinGuild(this.guild.guildId, () => this.showStanding());
  }
}
