/*
 * Shows a player's visitors in two lists, the guests present and the history, of which one tab is
 * visible at a time. Opening the view wires the controls and hands a load function to keepLoaded;
 * that function stores both lists and the two counts in the view. AllSettleDone then draws from
 * these fields. Changing tabs redraws from the stored rows without a new request, and deleting the
 * history drops its rows before the redraw.
 */
import { GameLogic } from '@/core/GameLogic';
import { RedDotType } from '@/core/redpoint/redPointApi';
import type { Label, Node, VirtualList } from '@/engine';
import { UIViewBase } from '@/ui/UIViewBase';
import type { ViewType } from '@/ui/ViewType';
import type { SimpleButton } from '@/widgets/SimpleButton';
import type { SimpleToggle } from '@/widgets/SimpleToggle';
import { attachRecords } from '../playerRows';
import { Reminders } from './Visit_RedPoint';
import type { VisitorUserItem } from './VisitorUserItem';
import { VisitUserInfo } from './VisitUserInfo';

/**
 * The values follow the order of the toggles in tglGroup, counted from one: the toggle at index 0
 * selects 1, Present.
 */
enum Tab {
  Present = 1,
  History = 2,
}

export interface VisitorViewParts {
  readonly txtCur: Label;
  readonly txtTotal: Label;
  /** The reminder switch's two faces: while reminders are on, and while they are off. */
  readonly btnOpen: SimpleButton;
  readonly btnClose: SimpleButton;
  readonly tglGroup: readonly SimpleToggle[];
  readonly visitList: VirtualList<VisitorUserItem>;
  readonly recordList: VirtualList<VisitorUserItem>;
  readonly recordHeightOf: (visitor: VisitUserInfo) => number;
  readonly nobody: Node;
  readonly btnDelete: SimpleButton;
}

/** Who is in the player's home, and what earlier visitors did there. */
export class VisitorView extends UIViewBase<VisitorViewParts, ViewType.VisitorView> {
  private type = Tab.Present;
  private weekNum = 0;
  private totalNum = 0;
  /**
   * A tab without an entry counts as empty. That is the state before the first load and, for
   * History, after a deletion.
   */
  private readonly visitUserInfoMap = new Map<Tab, VisitUserInfo[]>();

  override OnEnterStart(): void {
    const { tglGroup, btnOpen, btnClose, btnDelete } = this.parts;
    for (const [index, toggle] of tglGroup.entries()) {
      // The toggle being switched off reports too; the isOn test lets only the one switched on
      // choose the tab.
      toggle.RegisterToggleFunction((isOn) => isOn && this.SetToggle(index + 1), this);
    }
    // Each button shows the current state, so a click on it asks for the opposite one.
    btnOpen.RegisterClickFunction(() => this.OnVisitSwitch_ClickCallBack(Reminders.Off), this);
    btnClose.RegisterClickFunction(() => this.OnVisitSwitch_ClickCallBack(Reminders.On), this);
    btnDelete.RegisterClickFunction(this.OnDeleteVisitList, this);
    const { Home } = GameLogic.Modules;
    const load = (done: () => void, fail: () => void) => {
      // Sent before the history request and awaited in its callback, so the two requests overlap.
      // If the guests are missing, the load fails before anything is stored, and the old lists and
      // counts stay together.
      const guests = Home.req_ownGuests();
      void Home.req_homeTotalVisitList(async ({ totalTimes, weeekTimes, visitorRecordList }) => {
        const present = await guests;
        if (!present) return fail();
        this.totalNum = totalTimes;
        this.weekNum = weeekTimes;
        this.visitUserInfoMap.set(Tab.History, visitorRecordList.map(VisitUserInfo.ofHistory));
        this.visitUserInfoMap.set(Tab.Present, present.map(VisitUserInfo.ofPresent));
        done();
      }, fail);
    };
    this.keepLoaded(load, RedDotType.visit);
  }

  override AllSettleDone(): void {
    super.AllSettleDone();
    this.fillList();
    this.showReminderSwitch();
    this.parts.txtCur.text = this.weekNum;
    this.parts.txtTotal.text = this.totalNum;
  }

  private SetToggle(type: Tab): void {
    const { visitList, recordList, btnDelete } = this.parts;
    this.type = type;
    visitList.node.active = type === Tab.Present;
    recordList.node.active = type === Tab.History;
    btnDelete.node.active = type === Tab.History;
    this.fillList();
  }

  private fillList(): void {
    const { visitList, recordList, recordHeightOf, nobody } = this.parts;
    const rows = this.visitUserInfoMap.get(this.type) ?? [];
    const list = this.type === Tab.Present ? visitList : recordList;
    // The function closes over this call's rows, so it is replaced on each fill. An index beyond
    // the rows gets height 0.
    if (list === recordList) list.sizeOf = (index) => (rows[index] ? recordHeightOf(rows[index]) : 0);
    list.show(rows, (cell, visitor) => cell.InitVisitInfo(visitor), 'uId');
    nobody.active = rows.length === 0;
    if (rows.length > 0) attachRecords(rows, {});
  }

  private showReminderSwitch(): void {
    const { visitRedDotSwitch } = GameLogic.Modules.User.initData;
    // A value that is neither On nor Off hides both buttons.
    this.parts.btnOpen.node.active = visitRedDotSwitch === Reminders.On;
    this.parts.btnClose.node.active = visitRedDotSwitch === Reminders.Off;
  }

  private OnVisitSwitch_ClickCallBack(value: number): void {
    // The buttons are redrawn from the user's initData, not from the value sent. The view may have
    // closed before the answer comes, hence the isValid test.
    void GameLogic.Modules.Home.req_homeVisitSwitch(value, () => this.isValid && this.showReminderSwitch());
  }

  private OnDeleteVisitList(): void {
    void GameLogic.Modules.Home.req_homeDeleteVisitList(() => {
      // The rows go even if the view has closed; only the redraw needs a live view. The two counts
      // stay as loaded.
      this.visitUserInfoMap.delete(Tab.History);
      if (this.isValid) this.fillList();
    });
  }
}
