import { GameLogic } from '@/core/GameLogic';
import { TipsUtil } from '@/core/tips/TipsUtil';
import type { EditBox, Node } from '@/engine';
import { UIViewBase } from '@/ui/UIViewBase';
import type { ViewType } from '@/ui/ViewType';
import type { DropDownComponents, DropDownModel } from '@/widgets/DropDownComponents';
import type { SimpleButton } from '@/widgets/SimpleButton';
import { type Guild_ReviewType, GuildPowerEnum, HIGHEST_LEVEL_LIMIT } from '../guildApi';
import { REVIEW_TYPE_CHOICES } from '../joinLimits';

const LEVEL_CHOICES = Array.from({ length: HIGHEST_LEVEL_LIMIT }, (_, index) => ({
  showString: String(index + 1),
  modelData: index + 1,
}));

export interface GuildSettingParts {
  readonly drop01: DropDownComponents<Guild_ReviewType>;
  readonly playerNode: Node;
  readonly drop02: DropDownComponents<number>;
  readonly fightNode: Node;
  readonly edit: EditBox;
  readonly btnOk: SimpleButton;
}

/** The guild's rules for joining. Every member may look; the permission is tested at the confirmation. */
export class GuildSettingView extends UIViewBase<GuildSettingParts, ViewType.GuildSettingView> {
  override OnEnterStart(): void {
    this.parts.btnOk.RegisterClickFunction(this.confirm, this);
  }

  override OnEnterDone(): void {
    const { drop01, drop02, playerNode, fightNode, edit, btnOk } = this.parts;
    const { guild } = GameLogic.Modules.Guild;
    if (!guild) return;
    this.offer(drop01, REVIEW_TYPE_CHOICES, guild.reviewType, [playerNode, fightNode]);
    this.offer(drop02, LEVEL_CHOICES, guild.memberLimitLevel, [fightNode, btnOk.node]);
    edit.text = String(guild.memberLimitFighting);
  }

  /** What lies under the open list is hidden meanwhile. A value that is not on offer is added, and so stays. */
  private offer<T>(
    dropDown: DropDownComponents<T>,
    choices: readonly DropDownModel<T>[],
    value: T,
    under: Node[],
  ): void {
    const showing = (shown: boolean) => () => {
      for (const node of under) node.active = shown;
    };
    const index = choices.findIndex(({ modelData }) => modelData === value);
    const offered = index < 0 ? [{ showString: String(value), modelData: value }, ...choices] : choices;
    dropDown.InitDropDown(offered, showing(true), this, index, showing(false), showing(true));
  }

  private confirm(): void {
    const { Guild } = GameLogic.Modules;
    const { drop01, drop02, edit } = this.parts;
    const [admission, level] = [drop01.CurrentSeleteModel, drop02.CurrentSeleteModel];
    if (!Guild.CheckMePower(GuildPowerEnum.ChangeJoinCondition)) {
      TipsUtil.ShowFloat('仅限会长修改');
    } else if (admission && level) {
      const prosperity = Number.parseInt(edit.text, 10) || 0;
      const done = () => TipsUtil.ShowFloat('修改成功');
      void Guild.req_applyJoinGuildCondition(admission.modelData, level.modelData, prosperity, done);
    }
  }
}
