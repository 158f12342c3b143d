/*
 * Shows three groups of people through one virtual list. Opening loads the candidates, after which
 * a change of tab either draws from the data already held or, for applicants, asks for them first.
 * Drawing goes through showChosenList, which reads the chosen tab at that moment, so a late reply
 * cannot put one group under another group's tab.
 */
import { EventID } from '@/base/EventID';
import { listen } from '@/base/EventMgr';
import { GameLogic } from '@/core/GameLogic';
import type { Node, VirtualList } from '@/engine';
import { UIViewBase } from '@/ui/UIViewBase';
import type { ViewType } from '@/ui/ViewType';
import type { SimpleToggle } from '@/widgets/SimpleToggle';
import { PeopleList, type UserInfo_Friend } from '../ApplyDataView';
import type { MultipleTeam_JoinItem } from './MultipleTeam_JoinItem';

export interface MultipleTeamJoinViewParts {
  /** In the order of `PeopleList`. */
  readonly tglGroup: readonly SimpleToggle[];
  readonly list: VirtualList<MultipleTeam_JoinItem>;
  readonly empty: Node;
}

/** Friends and guild members to invite, and applicants to answer. */
export class MultipleTeamJoinView extends UIViewBase<MultipleTeamJoinViewParts, ViewType.MultipleTeamJoinView> {
  private readonly teams = GameLogic.Modules.Activity.teams;
  /** The index of the chosen tab. */
  private type = 0;
  /**
   * Set once the first reply and the opening are done, so that an early tap on a tab does not
   * announce an empty list.
   */
  private hasLists = false;

  /**
   * Tabs count from 0 and the lists from 1: the third tab, index 2, stands for list 3.
   */
  private get chosenList(): PeopleList {
    return this.type + 1;
  }

  override OnEnterStart(): void {
    this.OnP(2);
    for (const [index, toggle] of this.parts.tglGroup.entries()) {
      // A tab that is being switched off must not choose itself.
      toggle.RegisterToggleFunction((isCheck) => isCheck && this.chooseTab(index), this);
    }
    void this.teams.req_MultipleTeam_JoinListInit(() => this.ReP(1), this.FailP);
    listen(this, EventID.MULTIPLETEAM_APPLYLIST_UPDATE, this.showChosenList);
    const follow = () => this.isValid && this.AllSettleDone();
    listen(this, EventID.CAUGHT_UP, () => void this.teams.req_MultipleTeam_JoinListInit(follow, this.FailP));
  }

  override OnEnterDone(): void {
    this.ReP(2);
  }

  override AllSettleDone(): void {
    super.AllSettleDone();
    this.hasLists = true;
    this.showTab();
    this.teams.ApplyViewData?.LoadUserInfoList_All();
  }

  private chooseTab(index: number): void {
    this.type = index;
    // The index is stored even when it is too early to draw, so AllSettleDone starts with the tab
    // chosen meanwhile.
    if (!this.hasLists) return;
    // The rows of the tab before must not pass for applicants, least of all when the request fails.
    this.parts.list.count = 0;
    this.parts.empty.active = false;
    this.showTab();
  }

  private showTab(): void {
    if (this.chosenList === PeopleList.Applicants) this.requestApplicants();
    else this.showChosenList();
  }

  private requestApplicants(): void {
    void this.teams.req_MultipleTeam_ApplyListInit(() => {
      if (!this.isValid) return;
      this.showChosenList();
      // The rows are drawn first, and each fills in its card when the player records arrive.
      this.teams.ApplyViewData?.LoadUserInfoList_All();
    });
  }

  private showChosenList(): void {
    // Read once, so that a row drawn later by this callback still gets the list its person came
    // from.
    const { chosenList } = this;
    const userInfoList: readonly UserInfo_Friend[] = this.teams.ApplyViewData?.GetUserInfoList(chosenList) ?? [];
    this.parts.list.show(userInfoList, (cell, person) => cell.InitFriend(chosenList, person), 'userId');
    this.parts.empty.active = userInfoList.length === 0;
  }
}
