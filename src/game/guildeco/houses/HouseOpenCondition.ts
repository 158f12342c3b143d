/*
 * Shows one way to start a house's run, its cost beside what is at hand, and sends the request
 * when tapped. The guild's gold pays for one type and the player's items for the other. The amount
 * at hand is read when the cell is drawn and again at the tap, since it may change in between.
 */
import { localize } from '@/base/localization';
import { tlan } from '@/config/tlan';
import { GameLogic } from '@/core/GameLogic';
import { Component, type Label, type Node } from '@/engine';
import type { Prop_NumberLabel } from '@/game/items/Prop_NumberLabel';
import type { PropCount_Model } from '@/game/items/PropCount_Model';
import type { PropImgSimple } from '@/game/items/PropImgSimple';
import { PropUtil } from '@/game/items/PropUtil';
import { UIManager } from '@/ui/UIManager';
import { ViewType } from '@/ui/ViewType';
import type { SimpleButton } from '@/widgets/SimpleButton';
import { HouseOpenType } from '../guildecoApi';

export interface OpeningWay {
  /** The house's id. */
  readonly id: number;
  readonly type: HouseOpenType;
  /** A text key. */
  readonly name: string;
  /** The cost; null for a free way. */
  readonly reward: PropCount_Model | null;
}

export interface HouseOpenConditionParts {
  readonly txtName: Label;
  readonly txtDes: Label;
  readonly costNode: Node;
  readonly itemIcon: PropImgSimple;
  readonly txtItemNum: Prop_NumberLabel;
  readonly btnOpen: SimpleButton;
}

/**
 * Without guild data the gold counts as 0, so a way that costs gold is then short.
 */
function available(type: HouseOpenType, { itemId }: PropCount_Model): number {
  if (type === HouseOpenType.GuildGold) return GameLogic.Modules.Guild.guild?.gold ?? 0;
  return PropUtil.getItemCount_ByItemId(itemId);
}

/** One way of paying for a house's run. */
export class HouseOpenCondition extends Component<HouseOpenConditionParts> {
  InitCondition(way: OpeningWay): void {
    const { txtName, txtDes, costNode, itemIcon, txtItemNum, btnOpen } = this.parts;
    const { type, name, reward: cost } = way;
    const isAtGuildsCost = type === HouseOpenType.GuildGold;
    // A free way is never short. With 80 at hand and a cost of 100 the button turns grey, and a
    // tap shows the item's tip in place of sending the request; exactly 100 is enough.
    const isShort = cost !== null && available(type, cost) < cost.count;
    txtName.text = localize(tlan(name));
    txtDes.node.active = isAtGuildsCost;
    costNode.active = cost !== null;
    btnOpen.SetLabal(localize(cost ? '开启' : '免费开启'));
    btnOpen.SetGray(isShort || (isAtGuildsCost && !GameLogic.Modules.Guild.isMyGuild));
    btnOpen.RegisterClickFunction(() => this.open(way), this);
    if (!cost) return;
    itemIcon.SetPropID(cost.itemId);
    txtItemNum.SetPropAndCustomCount(available(type, cost), cost.count);
  }

  /** Who may spend the guild's funds is for the server to say. */
  private open({ id, type, reward: cost }: OpeningWay): void {
    if (cost && available(type, cost) < cost.count) {
      PropUtil.ShowPropTip(cost);
      return;
    }
    void GameLogic.Modules.Guild.req_flowerHouseOpen(id, type, (house) => {
      // The answer may come after this screen has gone, and then no info screen should open
      // unasked.
      if (!this.isValid) return;
      UIManager.Instance.CloseView(ViewType.PlantHouseOpenView);
      UIManager.Instance.Open(ViewType.PlantHouseInfoView, { params: house });
    });
  }
}
