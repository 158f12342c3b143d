import { EventID } from '@/base/EventID';
import { listen } from '@/base/EventMgr';
import { getFormatTime, TimeFormat } from '@/base/functions';
import { tlan } from '@/config/tlan';
import { Component, type Label } from '@/engine';
import type { UserInfo_item } from '@/game/player/cells/UserInfo_item';
import { showCard } from '../playerRows';
import { deedText, deedTime } from './deedText';
import type { VisitUserInfo } from './VisitUserInfo';

export interface VisitorUserItemParts {
  readonly infoItem: UserInfo_item;
  /** One line for each entry in a cell of the history. */
  readonly txtDes: Label;
  /** Only a cell of the history has these. It is as high as its lines need. */
  readonly history?: { readonly txtTime: Label; readonly heightOf: (visitor: VisitUserInfo) => number };
}

/** Somebody who is in the home now, or who has been there. */
export class VisitorUserItem extends Component<VisitorUserItemParts> {
  private visitUserInfo: VisitUserInfo | undefined;

  override onLoad(): void {
    listen(this, EventID.REQUEST_USERINFO_LIST_UPDATE, this.OnUpdateUserInfo);
  }

  InitVisitInfo(visitor: VisitUserInfo): void {
    const { txtDes, history } = this.parts;
    const [first] = visitor.visitAction;
    this.visitUserInfo = visitor;
    this.OnUpdateUserInfo();
    if (!history) {
      txtDes.text = tlan('current_visitor_records');
      return;
    }
    this.node.height = history.heightOf(visitor);
    history.txtTime.text = first ? getFormatTime(first.t, TimeFormat.month_day) : '';
    txtDes.text = visitor.visitAction.map((action) => `${deedTime(action)} ${deedText(action)}`).join('\n');
  }

  private OnUpdateUserInfo(): void {
    showCard(this.parts.infoItem, this.visitUserInfo);
  }
}
