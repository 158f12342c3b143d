/*
 * Fills the cells of a decoration list. SetInfo does what all kinds have in common and calls
 * showPicture for the rest, so a subclass only passes the item id on to its own picture. The
 * selection mark is kept apart from this: it changes through setSelected alone.
 */
import { tlan } from '@/config/tlan';
import { Component, type Label, type ListCell, type Node } from '@/engine';
import type { UserInfo_BackgroundImg } from '../cells/UserInfo_BackgroundImg';
import type { UserInfo_HeadFrame } from '../cells/UserInfo_HeadFrame';
import type { UserInfo_HeadIcon } from '../cells/UserInfo_HeadIcon';
import type { UserInfo_RedPoint } from '../cells/UserInfo_RedPoint';
import type { UserInfo_Title } from '../cells/UserInfo_Title';
import type { EquipInfo } from './UserInfoUtil';

export interface CellMarks {
  /**
   * Missing on title cells, whose picture has the name on it.
   */
  readonly nameLabel?: Label;
  readonly lock: Node;
  readonly equipImg: Node;
  readonly selection: Node;
  /**
   * Missing on background cells, which show no badge.
   */
  readonly redPoint?: UserInfo_RedPoint;
}

/** One decoration in a page's list. */
export abstract class EquipCell<Picture = unknown> extends Component<Picture & CellMarks> implements ListCell {
  info: EquipInfo | undefined;

  /**
   * Gets the id of the item row, not that of the user_look row.
   */
  protected abstract showPicture(itemId: number): void;

  /**
   * Sets the lock and the "in use" mark to on or off every time, so a cell that is given another
   * decoration keeps nothing of the one before.
   */
  SetInfo(info: EquipInfo): void {
    const { nameLabel, lock, equipImg, redPoint } = this.parts;
    this.info = info;
    this.showPicture(info.cfg.id);
    if (nameLabel) nameLabel.text = tlan(info.cfg.name);
    // The bag entry is null for a decoration that the player does not own.
    lock.active = !info.data;
    equipImg.active = info.isEquip;
    // The badge follows the item, so it has to be told whenever the cell changes hands.
    redPoint?.SetItemID(info.cfg.id);
  }

  setSelected(selected: boolean): void {
    this.parts.selection.active = selected;
  }
}

/** Lists a head. */
export class UserInfo_SelectHeadItem extends EquipCell<{ readonly headIcon: UserInfo_HeadIcon }> {
  protected showPicture(itemId: number): void {
    this.parts.headIcon.SetHeadId(itemId);
  }
}

/** Lists a frame. */
export class UserInfo_SelectHeadFrameItem extends EquipCell<{ readonly frameIcon: UserInfo_HeadFrame }> {
  protected showPicture(itemId: number): void {
    this.parts.frameIcon.SetHeadFrameId(itemId);
  }
}

/** Lists a title. */
export class UserInfo_SelectTitleItem extends EquipCell<{ readonly titleIcon: UserInfo_Title }> {
  protected showPicture(itemId: number): void {
    this.parts.titleIcon.SetUserTitleId(itemId);
  }
}

/** Lists a card background. */
export class UserInfo_SelectInfoBgItem extends EquipCell<{ readonly img: UserInfo_BackgroundImg }> {
  protected showPicture(itemId: number): void {
    this.parts.img.SetBackgroundId(itemId);
  }
}
