import { EventID } from '@/base/EventID';
import { listen } from '@/base/EventMgr';
import { GameLogic } from '@/core/GameLogic';
import { isInGuild } from '@/core/isInGuild';
import { Component, type Label } from '@/engine';
import type { SimpleButton } from '@/widgets/SimpleButton';
import type { PropImgSimple } from './PropImgSimple';
import { PropUtil } from './PropUtil';

export interface PropResItemParts {
  readonly imgIcon: PropImgSimple;
  readonly txtCnt: Label;
  readonly btnClick?: SimpleButton;
  readonly propID?: number;
}

/** How many the player has to spend. The guild's funds are in its own record, and in no bag. */
export function ownedCount(itemId: number): number {
  const { Global, Guild } = GameLogic.Modules;
  const funds = isInGuild() && itemId === Global.Guild_GoldItemID ? Guild.guild?.gold : undefined;
  return funds ?? PropUtil.getItemCount_ByItemId(itemId);
}

/** A cell of a resource bar: it keeps showing how many of one item the player owns, and explains it on a tap. */
export class PropResItem<Parts extends PropResItemParts = PropResItemParts> extends Component<Parts> {
  /** 0 for none. */
  propID = this.parts.propID ?? 0;
  /** Won already, but not counted until the wheel that shows it has stopped. */
  private withheld = 0;

  override onLoad(): void {
    this.parts.btnClick?.RegisterClickFunction(this.OnShowPropTip_ClickCallBack, this);
  }

  override start(): void {
    listen(this, EventID.BAG_ITEMS_UPDATE, this.OnRefreshCnt_EventCallBack);
    // The count may have changed in the frame since the cell was drawn.
    this.OnRefreshCnt_EventCallBack();
  }

  override onEnable(): void {
    if (this.propID > 0) this.SetPropItem(this.propID);
  }

  SetPropItem(itemId: number): void {
    this.RefreshItem(itemId);
    this.RefreshCnt();
  }

  RefreshItem(itemId: number): void {
    this.propID = itemId;
    this.parts.imgIcon.SetPropID(itemId);
  }

  Withhold(count: number): void {
    this.withheld = count;
    this.RefreshCnt();
  }

  RefreshCnt(): void {
    this.parts.txtCnt.text = ownedCount(this.propID) - this.withheld;
  }

  OnShowPropTip_ClickCallBack(): void {
    if (this.propID > 0) PropUtil.ShowPropInfoTip(this.propID);
  }

  OnRefreshCnt_EventCallBack(): void {
    if (this.propID > 0) this.RefreshCnt();
  }
}
