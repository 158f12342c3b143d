/*
 * Draws the guild ranking. The panel asks GuildMatchManager for the data, then hands the manager's
 * guildRankArr to a virtual list whose cells fill themselves from one row each. The panel keeps no
 * rows itself, so it shows whatever the manager holds when the callback runs.
 */
import { myGuildId } from '@/core/isInGuild';
import { Component, type Label, type Node, type VirtualList } from '@/engine';
import type { GuildInfo_FlagImg } from '@/game/guild/GuildInfo_Flag';
import type { RankBg } from '@/game/mainui/rank/RankBg';
import { GuildMatchManager } from '../GuildMatchManager';
import type { GuildMatch_svrGuildRankItemData } from '../rankRows';

export interface GuildRowParts {
  readonly rankLogo: RankBg;
  readonly flagImg: GuildInfo_FlagImg;
  readonly guildName: Label;
  readonly scoreLab: Label;
  /** Marks the player's guild. */
  readonly myNode: Node;
}

export class GuildMatchGuildRankItem extends Component<GuildRowParts> {
  setData(row: GuildMatch_svrGuildRankItemData): void {
    const { rankLogo, flagImg, guildName, scoreLab, myNode } = this.parts;
    rankLogo.SetData(row.rankNum);
    flagImg.SetFlag(row.flagId);
    guildName.text = row.guildName;
    scoreLab.text = row.score;
    // Number on both sides lets an id that arrives as text match a numeric one.
    myNode.active = Number(myGuildId()) === Number(row.guildId);
  }
}

/** The guilds by their score, in the server's order. */
export class GuildMatchGuildRankPanel extends Component<{
  readonly list: VirtualList<GuildMatchGuildRankItem>;
  readonly tipNode: Node;
}> {
  updateView(): void {
    // The panel may be destroyed before the reply comes, so isValid is tested before show touches
    // any node.
    GuildMatchManager.Instance.reqGuildRankInfo(() => this.isValid && this.show());
  }

  private show(): void {
    const { list, tipNode } = this.parts;
    const rows = GuildMatchManager.Instance.guildRankArr;
    // The list and the hint swap places: exactly one of the two is active after each reply.
    list.node.active = rows.length > 0;
    tipNode.active = rows.length === 0;
    list.show(rows, (cell, row) => cell.setData(row));
  }
}
