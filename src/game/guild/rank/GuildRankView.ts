import { GameLogic } from '@/core/GameLogic';
import type { VirtualList } from '@/engine';
import { UIViewBase } from '@/ui/UIViewBase';
import type { ViewType } from '@/ui/ViewType';
import { showEach } from '@/widgets/showEach';
import type { GuildRankViewReqInfo } from '../GuildRankViewReqInfo';
import type { GuildRankItem } from './GuildRankItem';
import type { GuildRankTopItem } from './GuildRankTopItem';

export interface GuildRankParts {
  readonly listView: VirtualList<GuildRankItem>;
  /** Places 1, 2 and 3. */
  readonly topItems: readonly GuildRankTopItem[];
  readonly myRankItem: GuildRankItem;
}

/** The guilds by prosperity. Scores come first, and then all names and flags in one request. */
export class GuildRankView extends UIViewBase<GuildRankParts, ViewType.GuildRankView> {
  private _reqInfo: GuildRankViewReqInfo | undefined;

  override OnEnterStart(): void {
    this.keepLoaded((done, fail) => {
      const keep = (ranking: GuildRankViewReqInfo) => {
        this._reqInfo = ranking;
        done();
      };
      return this._reqInfo ? done() : GameLogic.Modules.Guild.req_rank(keep, fail);
    });
  }

  override AllSettleDone(): void {
    super.AllSettleDone();
    if (this._reqInfo) this.refreshView(this._reqInfo);
  }

  private refreshView(ranking: GuildRankViewReqInfo): void {
    const { listView, myRankItem } = this.parts;
    listView.show(ranking.list, (cell, guild, index) => {
      guild.rank.index = index + 1;
      cell.SetData(guild);
    });
    myRankItem.node.active = true;
    myRankItem.SetData(ranking.myRank);
    ranking.loadUserMsg(() => this.isValid && this.refreshTop(ranking));
  }

  private refreshTop({ list }: GuildRankViewReqInfo): void {
    const { topItems } = this.parts;
    showEach(topItems, list.slice(0, topItems.length), (item, guild) => item.SetData(guild));
  }
}
