/*
 * Runs the tour page: it fills one list row for each entry of the map table and refreshes the
 * cart's earning time on a timer. Rows get their areas from the Pve manager, which must hold its
 * records before the page opens. A tap on the cart fetches fresh cart data first and then opens
 * the cart's own view.
 */
import { CJTable } from '@/config/CJTable';
import { GameLogic } from '@/core/GameLogic';
import type { Label, ProgressBar, VirtualList } from '@/engine';
import { UIManager } from '@/ui/UIManager';
import { UIViewBase } from '@/ui/UIViewBase';
import { ViewType } from '@/ui/ViewType';
import type { SimpleButton } from '@/widgets/SimpleButton';
import { cartTimeText } from '../cartTimeText';
import { PVE_GUIDE, PveGuideStep } from '../pveGuide';
import type { PveTourItem } from './PveTourItem';

export interface PveTourParts {
  readonly helpBtn: SimpleButton;
  readonly list: VirtualList<PveTourItem>;
  readonly huacheBtn: SimpleButton;
  /** How long the cart goes on earning. */
  readonly progress: ProgressBar;
  readonly progresslab: Label;
}

/**
 * Counted from 0 like the rows, so this is the stop of area 3.
 */
const TUTORIAL_STOP = 2;

/** The map of the areas, and the way to the cart. Open it with `PveManager.OpenPve`, which fetches its records. */
export class PveTourView extends UIViewBase<PveTourParts, ViewType.PveTourView> {
  private readonly manager = GameLogic.Modules.Pve;

  override OnEnterStart(): void {
    this.parts.huacheBtn.RegisterClickFunction(this.openHuache, this);
  }

  override OnEnterDone(): void {
    const { helpBtn, list } = this.parts;
    this.every(1, () => this.onloop());
    // Fills the bar and its text at once instead of leaving them to the timer.
    this.onloop();
    helpBtn.RegisterClickFunction(this.OnShowPanelDes, this);
    // The renderer has to be in place before the count brings in rows, and `cellAt` can find the
    // tutorial's stop only after that.
    list.onRender = (cell, index) => this.renderCell(cell, index);
    list.count = CJTable.Instance.Config_pve_tour_map.length;
    const stop = list.cellAt(TUTORIAL_STOP)?.btn;
    if (stop) GameLogic.Modules.Guide.addUICatch(PVE_GUIDE, [PveGuideStep.Stop], stop.btn.node);
  }

  private renderCell(cell: PveTourItem, index: number): void {
    // Areas count from 1, rows from 0. The last row gets no path: of 5 rows, 0 to 3 have one.
    cell.SetTourData(this.manager.getTourData(index + 1), index, index < this.parts.list.count - 1);
  }

  private onloop(): void {
    const cart = this.manager.HuacheData;
    // Without cart data the bar stands at 0.
    this.parts.progress.progress = cart?.TimeProgress ?? 0;
    this.parts.progresslab.text = cartTimeText(cart);
  }

  private async openHuache(): Promise<void> {
    if (UIManager.Instance.checkIsOpening(ViewType.PveHuacheView)) return;
    await this.manager.Req_CarInfo();
    // The page may have been closed during the request, and then the cart must not open over
    // whatever is shown by now.
    if (this.isValid) UIManager.Instance.openView(ViewType.PveHuacheView);
  }

  private OnShowPanelDes(): void {
    // The notes are looked up by this view's own type.
    UIManager.Instance.Open(ViewType.UINotesView, { params: { id: this.GetViewType() } });
  }
}
