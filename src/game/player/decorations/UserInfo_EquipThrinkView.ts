import { EventID, type EventPayload } from '@/base/EventID';
import { listen } from '@/base/EventMgr';
import type { Node } from '@/engine';
import { UIViewBase } from '@/ui/UIViewBase';
import type { ViewType } from '@/ui/ViewType';
import type { SimpleToggle } from '@/widgets/SimpleToggle';
import { DECORATION_ROWS, ProfileType } from '../ProfileType';
import type {
  UserInfo_EquipHead,
  UserInfo_EquipHeadFrame,
  UserInfo_EquipInfoBg,
  UserInfo_EquipTitle,
} from './equipPages';

interface EquipViewParts {
  /** In the order of the pages; the last one, for the chat bubbles, has none. */
  readonly TabToggles: readonly SimpleToggle[];
  readonly headView: UserInfo_EquipHead;
  readonly headFrameView: UserInfo_EquipHeadFrame;
  readonly titleView: UserInfo_EquipTitle;
  readonly infobgView: UserInfo_EquipInfoBg;
  readonly noPage: Node;
}

/** Each page follows a change this much later than the one before, which spreads the work when several expire at once. */
const REFRESH_STAGGER_SECONDS = 0.1;

/** The editor of the player's head, frame, title and card background. */
export class UserInfo_EquipThrinkView extends UIViewBase<EquipViewParts, ViewType.UserInfo_EquipThrinkView> {
  private readonly pages = [this.parts.headView, this.parts.headFrameView, this.parts.titleView, this.parts.infobgView];

  override OnEnterStart(): void {
    for (const [index, tab] of this.parts.TabToggles.entries()) {
      tab.RegisterToggleFunction((isOn) => isOn && this._swithView(index + 1), this);
    }
    this._swithView(1);
    listen(this, EventID.ROLE_EQUIP_CHANGED, this.updateEquip);
  }

  private _swithView(pageNumber: number): void {
    for (const [index, page] of this.pages.entries()) page.node.active = index + 1 === pageNumber;
    this.parts.noPage.active = pageNumber > this.pages.length;
  }

  private updateEquip({ Params1: key }: EventPayload<EventID.ROLE_EQUIP_CHANGED>): void {
    const index = this.pages.findIndex((page) => DECORATION_ROWS[page.type] === key);
    if (index < 0) return;
    this.after(index * REFRESH_STAGGER_SECONDS, () => {
      this.pages[index]?.refreshView();
      if (key === ProfileType.Head_Id) this.parts.headFrameView.refreshHead();
    });
  }
}
