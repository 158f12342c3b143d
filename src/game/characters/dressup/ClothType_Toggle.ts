/*
 * Opens a clothing type when its tab is tapped, provided that the player owns something of it;
 * otherwise a floating tip appears. The tap only calls the registered handler. The mark moves when
 * `CLOTH_TOGGLESTATE` comes back, so a refused tap leaves the old tab marked.
 */
import { EventID } from '@/base/EventID';
import { listen } from '@/base/EventMgr';
import { tlan } from '@/config/tlan';
import { GameLogic } from '@/core/GameLogic';
import { TipsUtil } from '@/core/tips/TipsUtil';
import { Component, type Node } from '@/engine';
import type { SimpleButton } from '@/widgets/SimpleButton';
import { ClothType } from '../avatar/ClothType';

export interface ClothToggleParts {
  readonly select: Node;
  readonly btnTgl: SimpleButton;
  readonly index: ClothType;
}

/** The tab of one clothing type. It stays shut while the player owns nothing of that type. */
export class ClothType_Toggle extends Component<ClothToggleParts> {
  private onChosen: ((type: ClothType) => void) | undefined;

  override onLoad(): void {
    // `ClothView` also starts with hair, so the marked tab and the list agree before the first
    // event.
    this.showChoice(ClothType.Type1_Hair);
    this.parts.btnTgl.RegisterClickFunction(this.onTap, this);
    listen(this, EventID.CLOTH_TOGGLESTATE, ({ Params1: type }) => this.showChoice(type));
  }

  RegisterClickFunction(handler: (type: ClothType) => void, target: object): void {
    // A later registration replaces the earlier one, as only one handler is held.
    this.onChosen = handler.bind(target);
  }

  private showChoice(type: ClothType): void {
    this.parts.select.active = type === this.parts.index;
  }

  private onTap(): void {
    const { index: type } = this.parts;
    if (GameLogic.Modules.Cloth.GetClothList(type).length > 0) this.onChosen?.(type);
    else TipsUtil.ShowFloat(tlan('暂未获得任何此类部件'));
  }
}
