/*
 * Shows one person with the controls that fit the list and the person's status, and sends off the
 * player's decision. The list reuses its cells, so InitFriend binds a cell to another person at
 * any time. The click handlers are registered once and read the current person when tapped, which
 * keeps them right after such a change.
 */
import { EventID } from '@/base/EventID';
import { listen } from '@/base/EventMgr';
import { GameLogic } from '@/core/GameLogic';
import { Component, type Node } from '@/engine';
import type { UserInfo_item } from '@/game/player/cells/UserInfo_item';
import { FloatLabelManager } from '@/ui/tips/FloatLabelManager';
import type { SimpleButton } from '@/widgets/SimpleButton';
import { PeopleList, type UserInfo_Friend } from '../ApplyDataView';
import { JoinStatus, TeamAnswer } from '../teamsApi';

export interface MultipleTeam_JoinItemParts {
  readonly userInfo: UserInfo_item;
  /** Holds the two answers to an applicant. */
  readonly applyNode: Node;
  readonly okBtn: SimpleButton;
  readonly refuseBtn: SimpleButton;
  /** Holds the buttons that invite and withdraw. */
  readonly joinNode: Node;
  readonly btnApply: SimpleButton;
  readonly btnCancel: SimpleButton;
  readonly tipNode: Node;
}

/** One person of the join view. */
export class MultipleTeam_JoinItem extends Component<MultipleTeam_JoinItemParts> {
  /**
   * Held by reference: status and userInfo are read from it again after replies and events, so
   * updates have to reach this very object.
   */
  private person: UserInfo_Friend | undefined;

  override onLoad(): void {
    const { okBtn, refuseBtn, btnApply, btnCancel } = this.parts;
    okBtn.RegisterClickFunction(() => this.answer(TeamAnswer.Yes), this);
    refuseBtn.RegisterClickFunction(() => this.answer(TeamAnswer.No), this);
    btnApply.RegisterClickFunction(() => this.invite(TeamAnswer.Yes), this);
    btnCancel.RegisterClickFunction(() => this.invite(TeamAnswer.No), this);
    // The event is not checked for whom it concerns; showCard reads this cell's own person, and
    // news about others merely repeats the same drawing.
    listen(this, EventID.REQUEST_USERINFO_LIST_UPDATE, this.showCard);
  }

  InitFriend(list: PeopleList, person: UserInfo_Friend): void {
    const { applyNode, joinNode } = this.parts;
    this.person = person;
    applyNode.active = list === PeopleList.Applicants;
    // This builds on the line before. Applicants get the two answers, people who can be invited or
    // already are get joinNode, and for the rest only the tip remains.
    joinNode.active = !applyNode.active && person.status !== JoinStatus.NotInvitable;
    this.RefreshState(person.status);
    this.showCard();
  }

  RefreshState(status: JoinStatus): void {
    const { btnApply, btnCancel, tipNode } = this.parts;
    // The status Applicant matches none of these three tests, so an applicant's row shows neither
    // an invitation button nor the tip.
    btnApply.node.active = status === JoinStatus.Invitable;
    btnCancel.node.active = status === JoinStatus.Invited;
    tipNode.active = status === JoinStatus.NotInvitable;
  }

  /** Until the record arrives there is no card, since a recycled one would show somebody else. */
  private showCard(): void {
    const record = this.person?.userInfo;
    this.parts.userInfo.node.active = record !== undefined;
    if (record) this.parts.userInfo.SetData(record);
  }

  private invite(state: TeamAnswer): void {
    // A cell that has not been bound yet has nobody to invite.
    if (!this.person) return;
    // By then the cell may show another person.
    const redraw = () => this.isValid && this.person && this.RefreshState(this.person.status);
    void GameLogic.Modules.Activity.teams.req_MultipleTeam_JoinFriend(this.person.userId, state, redraw);
  }

  private answer(state: TeamAnswer): void {
    const { teams } = GameLogic.Modules.Activity;
    if (teams.MultipleTeamViewData?.isFull) FloatLabelManager.Instance.ShowTip('队伍已满');
    else if (this.person) void teams.req_MultipleTeam_Apply(this.person.userId, state);
  }
}
