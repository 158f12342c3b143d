import { GameLogic } from '@/core/GameLogic';
import { TipsUtil } from '@/core/tips/TipsUtil';
import { Component, type Label } from '@/engine';
import { UIManager } from '@/ui/UIManager';
import { ViewType } from '@/ui/ViewType';
import type { SimpleButton } from '@/widgets/SimpleButton';
import type { GuildInfo_FlagImg } from '../GuildInfo_Flag';
import type { GuildRankInfo } from '../GuildRankViewReqInfo';

export interface GuildRankTopParts {
  readonly itemBtn: SimpleButton;
  readonly flagimg: GuildInfo_FlagImg;
  readonly nameLabel: Label;
}

/** A ranked guild's flag and name, as on the podium. A tap opens its card, unless it is the player's own. */
export class GuildRankTopItem<Parts extends GuildRankTopParts = GuildRankTopParts> extends Component<Parts> {
  private info: GuildRankInfo | undefined;

  SetData(info: GuildRankInfo): void {
    this.info = info;
    this.parts.itemBtn.RegisterClickFunction(this.showGuildView, this);
    this.refreshInfo();
  }

  /** Blank until the names have come: a recycled row still holds those of another guild. */
  protected refreshInfo(): void {
    this.parts.flagimg.SetFlag(this.info?.user.flagId ?? 0);
    this.parts.nameLabel.text = this.info?.user.guildName ?? '';
  }

  private showGuildView(): void {
    const { Guild } = GameLogic.Modules;
    const views = UIManager.Instance;
    const guildId = this.info?.rank.targetId;
    if (guildId === undefined || guildId === Guild.guild?.guildId) return;
    if (views.checkIsOpening(ViewType.CheckGuildView)) return;
    void Guild.req_findGuildList(String(guildId), ([guild]) => {
      if (!this.isValid) return;
      if (guild?.guildId === guildId) views.Open(ViewType.CheckGuildView, { params: guild });
      else TipsUtil.ShowFloat('没有符合条件的商会');
    });
  }
}
