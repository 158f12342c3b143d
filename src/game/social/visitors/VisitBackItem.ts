/*
 * Shows one deed of the day with its giver, its time and a button for a visit in return. The list
 * fills the row through Init, and the card is drawn again when user records arrive, which can be
 * later. For that reason the row keeps its visitor, who is also the target of the button.
 */
import { EventID } from '@/base/EventID';
import { listen } from '@/base/EventMgr';
import { GameLogic } from '@/core/GameLogic';
import { Component, type Label, type Node } from '@/engine';
import { VisitDeed } from '@/game/characters/charactersApi';
import type { UserInfo_item } from '@/game/player/cells/UserInfo_item';
import type { SimpleButton } from '@/widgets/SimpleButton';
import { showCard } from '../playerRows';
import { deedText, deedTime } from './deedText';
import type { VisitUserInfo } from './VisitUserInfo';

export interface VisitBackItemParts {
  /** The marks of a step and of a like. */
  readonly state01: Node;
  readonly state02: Node;
  readonly item: UserInfo_item;
  readonly txtTime: Label;
  readonly txtDes: Label;
  readonly btnVisit: SimpleButton;
}

/** One of today's steps and likes, with the way to its giver's home. */
export class VisitBackItem extends Component<VisitBackItemParts> {
  /**
   * Undefined until the first Init, and replaced when the list reuses the row for another visitor.
   */
  private info: VisitUserInfo | undefined;

  override onLoad(): void {
    this.parts.btnVisit.RegisterClickFunction(this.OnVisit, this);
    listen(this, EventID.REQUEST_USERINFO_LIST_UPDATE, this.OnUpdateUserInfo);
  }

  Init(visitor: VisitUserInfo): void {
    const { state01, state02, txtTime, txtDes } = this.parts;
    // The first action is enough, because a visitor made from a daily record has exactly one.
    const [action] = visitor.visitAction;
    this.info = visitor;
    state01.active = action?.b === VisitDeed.Step;
    state02.active = action?.b === VisitDeed.Like;
    txtTime.text = action ? deedTime(action) : '';
    // A theft would show its time but neither a mark nor a text.
    txtDes.text = action && action.b !== VisitDeed.Steal ? deedText(action) : '';
    this.OnUpdateUserInfo();
  }

  private OnUpdateUserInfo(): void {
    showCard(this.parts.item, this.info);
  }

  private OnVisit(): void {
    if (this.info) void GameLogic.Modules.Home.req_visit(this.info.uId);
  }
}
