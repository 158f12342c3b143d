/*
 * Runs the ranking screen, where the list, the podium, the player's own row and the like button
 * draw from the current `visit`. Opening the screen requests the first page, a change of tab
 * replaces the visit and requests again, and scrolling adds pages to the visit that is there. Page
 * requests remember which visit asked, so a slow answer for one tab cannot fill another. Player
 * records come after the rows, and the podium is drawn again once they are there.
 */
import { EventID } from '@/base/EventID';
import { listen } from '@/base/EventMgr';
import { GameLogic } from '@/core/GameLogic';
import type { VirtualList } from '@/engine';
import { UIManager } from '@/ui/UIManager';
import { UIViewBase } from '@/ui/UIViewBase';
import { ViewType } from '@/ui/ViewType';
import type { SimpleButton } from '@/widgets/SimpleButton';
import type { SimpleToggle } from '@/widgets/SimpleToggle';
import { showEach } from '@/widgets/showEach';
import { MenuGuide } from '../../menu/menuGuides';
import { RankViewData } from '../RankViewData';
import { RANKING_LENGTH, type RankPage, RankType } from '../rankApi';
import type { RankItem } from './RankItem';
import type { TopRankItem } from './TopRankItem';

/** The tutorial's step that sends a like. */
const LIKE_STEP = 4;

export interface RankingViewParts {
  readonly btnHelp: SimpleButton;
  readonly btnLike: SimpleButton;
  readonly btnReward: SimpleButton;
  /** Places 1, 2 and 3. */
  readonly rankGroup: readonly TopRankItem[];
  readonly myRankItem: RankItem;
  readonly rankList: VirtualList<RankItem>;
  /** In the order of the rank types. */
  readonly tglList: readonly SimpleToggle<RankType>[];
}

/** One stay on a tab. A reply counts only while the visit that asked for it lasts. */
interface Visit {
  readonly currentType: RankType;
  /** The last page asked for. */
  currentPage: number;
  /** True while a further page is in flight. */
  isDone: boolean;
  /** From the first page on. */
  rankViewData?: RankViewData;
}

/** The three player rankings, fetched page by page as the list scrolls. */
export class RankingView extends UIViewBase<RankingViewParts, ViewType.RankingView> {
  /**
   * Has to match the tab that the prefab checks at the start, because a toggle with the current
   * type is ignored.
   */
  private visit: Visit = { currentType: RankType.Prosperity, currentPage: 1, isDone: false };

  private get maxPage(): number {
    // The setting serves as the number of rows in a page: at 50 rows, 1000 / 50 gives 20.
    return RANKING_LENGTH / GameLogic.Modules.Global.getNeirong1ByIdKey('rank_number');
  }

  override OnEnterStart(): void {
    const { tglList, btnReward, btnHelp, btnLike } = this.parts;
    for (const [index, toggle] of tglList.entries()) {
      // Indexes 0 to 2 become rank types 1 to 3, which the toggle callback receives as its `type`.
      toggle.setData(index + 1);
      toggle.RegisterToggleFunction(this.OnToggle_ClickCallBack, this);
    }
    btnReward.RegisterClickFunction(this.OnShowReward_ClickCallBack, this);
    btnHelp.RegisterClickFunction(this.OnShowNote_ClickCallBack, this);
    btnLike.RegisterClickFunction(this.OnRankLike_ClickCallBack, this);
    listen(this, EventID.LIST_DYNAMIC_LOAD, this.OnNextPageRank_DragCallBack);
    listen(this, EventID.CAUGHT_UP, this.follow);
    this.Req_RankInfo();
  }

  override AllSettleDone(): void {
    super.AllSettleDone();
    // The first page is drawn here, as the reply handler in `Req_RankInfo` only stores it. The
    // list is shared by the tabs, so it also has to go back to its top.
    this.RefreshRankInfo();
    this.parts.rankList.scrollTo(0);
  }

  /** Whoever has scrolled on to further pages keeps them as they are. */
  private follow(): void {
    const { visit } = this;
    const onPage = (reply: RankPage) => {
      const data = new RankViewData(reply);
      // The answer to a like may have been lost.
      if (data.rankLike) reportLike();
      // The present rows stand until the new ones have their names.
      data.LoadRankUser(() => {
        // Checked only now because two waits lie behind: meanwhile the screen may have closed, the
        // tab changed or a second page arrived, and replacing the data would then drop rows.
        if (!this.isValid || this.visit !== visit || visit.currentPage > 1) return;
        visit.rankViewData = data;
        this.RefreshRankInfo();
      });
    };
    // No failure callback is given, so a failed refresh leaves the present rows on screen.
    if (visit.currentPage === 1) GameLogic.Modules.Rank.SendGetRankList(visit.currentType, 1, onPage);
  }

  private OnToggle_ClickCallBack(isChecked: boolean, type: RankType | null): void {
    if (!isChecked || type === null || type === this.visit.currentType) return;
    // A new object rather than a changed one, since pending replies compare visits by identity.
    // Coming back to a tab therefore does not revive its earlier requests.
    this.visit = { currentType: type, currentPage: 1, isDone: false };
    this.Req_RankInfo();
  }

  private Req_RankInfo(): void {
    const { visit } = this;
    const onPage = (reply: RankPage) => {
      if (this.visit !== visit) return;
      this.visit.rankViewData = new RankViewData(reply);
      this.ReP(1);
    };
    const onFailure = () => {
      if (!this.isValid || this.visit !== visit) return;
      this.FailP();
      this.RefreshRankInfo();
    };
    this.SetEnableClose(false);
    this.OnP(1);
    GameLogic.Modules.Rank.SendGetRankList(visit.currentType, visit.currentPage, onPage, onFailure);
  }

  /** After a failed first page this empties the screen. */
  private RefreshRankInfo(): void {
    const { btnLike, myRankItem } = this.parts;
    const { currentType: type, rankViewData: data } = this.visit;
    btnLike.SetGray(data?.rankLike ?? false);
    myRankItem.node.active = data !== undefined;
    if (data) myRankItem.InitRank(type, data.myRank, true);
    this.RefreshRankTop();
    this.showRows();
  }

  private showRows(): void {
    const { currentType: type, rankViewData: data } = this.visit;
    this.parts.rankList.show(data?.rankList ?? [], (cell, row) => cell.InitRank(type, row));
    // The rows are shown before their records are there. Afterwards only the podium is drawn again
    // from here, because each `RankItem` listens for updated records itself.
    data?.LoadRankUser(() => this.isValid && this.RefreshRankTop());
  }

  private RefreshRankTop(): void {
    const { rankGroup } = this.parts;
    // A leader without a record stays in the array as undefined, so that the player behind does
    // not move up to a better place.
    const leaders = this.visit.rankViewData?.rankList.slice(0, rankGroup.length).map(({ user }) => user) ?? [];
    showEach(rankGroup, leaders, (figure, user) => figure.InitRank(user));
  }

  private OnNextPageRank_DragCallBack(): void {
    const { visit } = this;
    if (!visit.rankViewData || visit.isDone || visit.currentPage > this.maxPage) return;
    const page = visit.currentPage + 1;
    const onPage = (reply: RankPage) => {
      if (!this.isValid || visit !== this.visit) return;
      // The page number advances only with the reply. If page 3 fails, `currentPage` stays 2 and
      // the next scroll event asks for page 3 again.
      visit.currentPage = page;
      visit.rankViewData?.addPage(reply);
      this.showRows();
      visit.isDone = false;
    };
    const onFailure = () => {
      visit.isDone = false;
    };
    // Blocks further scroll events until the reply or the failure, or the same page would be
    // requested and added twice.
    visit.isDone = true;
    GameLogic.Modules.Rank.SendGetRankList(visit.currentType, page, onPage, onFailure);
  }

  private OnRankLike_ClickCallBack(): void {
    const { currentType: type, rankViewData: data } = this.visit;
    if (!data || data.rankLike) return;
    GameLogic.Modules.Rank.SendRankLike(type, () => {
      // The like is noted on the ranking that was liked, while the button follows the ranking
      // shown by now. After a change of tab the two differ, and the new tab must not turn grey.
      data.rankLike = true;
      if (this.isValid) this.parts.btnLike.SetGray(this.visit.rankViewData?.rankLike ?? false);
      reportLike();
    });
  }

  private OnShowNote_ClickCallBack(): void {
    UIManager.Instance.Open(ViewType.UINotesView, { params: { id: ViewType.RankingView } });
  }

  private OnShowReward_ClickCallBack(): void {
    UIManager.Instance.Open(ViewType.RankRewardView, { params: this.visit.currentType });
  }
}

/** To the tutorial. */
function reportLike(): void {
  GameLogic.Modules.Guide.checkUINextStep(MenuGuide.Rank, LIKE_STEP);
}
