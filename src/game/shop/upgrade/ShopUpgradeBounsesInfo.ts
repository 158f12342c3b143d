/*
 * Draws two shop levels side by side, with one row for a bonus and one for a buff. A step still
 * ahead starts from the current totals, and a step already taken starts from the values before it;
 * numBefore tells draw which of the two it is. Filling rewardList is left to the caller.
 */
import { localize } from '@/base/localization';
import type { CJ_shop_lv } from '@/config/CJ_ConfigFile';
import { CJTable } from '@/config/CJTable';
import { GameLogic } from '@/core/GameLogic';
import { Component, type Label, type Node } from '@/engine';
import type { RewardRow } from '@/game/items/RewardRow';
import { rowText } from '../rowText';
import { buffOf } from '../ShopUpgrade';
import type { ShopUpgradeBounsesItem } from './ShopUpgradeBounsesItem';

export interface BonusPanelParts {
  readonly txtCurLv: Label;
  readonly txtNextLv: Label;
  readonly lvNextJT: Node;
  readonly nextLvNode: Node;
  readonly boundList: readonly [bonus: ShopUpgradeBounsesItem, buff: ShopUpgradeBounsesItem];
  readonly rewardList: RewardRow;
}

const ALL_TARGETS = 0;

/** What the step from one shop level to the next changes and pays. */
export class ShopUpgradeBounsesInfo extends Component<BonusPanelParts> {
  readonly rewardList = this.parts.rewardList;

  /** `numBefore`, the entitlement as it was, is for a step that lies behind the player. */
  draw(lvCfg: CJ_shop_lv, nextLvCfg: CJ_shop_lv, numBefore?: number): void {
    const { txtCurLv, txtNextLv, lvNextJT, nextLvNode } = this.parts;
    // Passing the same level twice hides the arrow and the next level's node.
    const hasNext = lvCfg.id < nextLvCfg.id;
    txtCurLv.text = rowText(lvCfg.name);
    txtNextLv.text = rowText(nextLvCfg.name);
    lvNextJT.active = hasNext;
    nextLvNode.active = hasNext;
    this.drawBonus(lvCfg, nextLvCfg, numBefore);
    // Compared with undefined, so that a former entitlement of 0 still counts as a step taken.
    this.drawBuff(lvCfg, nextLvCfg, numBefore !== undefined);
  }

  private drawBonus(lvCfg: CJ_shop_lv, nextLvCfg: CJ_shop_lv, numBefore: number | undefined): void {
    const [row] = this.parts.boundList;
    // The first entry of bonuses holds the bonus id at 0 and the amount at 1. The id is read from
    // this level, the amount from the next.
    const id = lvCfg.bonuses[0]?.int(0);
    row.node.active = id !== undefined;
    if (id === undefined) return;
    const name = rowText(CJTable.Instance.Config_level_bonuses_map.get(id)?.des);
    const total = numBefore ?? GameLogic.Modules.Bonus.GetBonusTotalValue(id);
    row.show(name, total, nextLvCfg.bonuses[0]?.int(1) ?? 0);
  }

  private drawBuff(lvCfg: CJ_shop_lv, nextLvCfg: CJ_shop_lv, isTaken: boolean): void {
    const [, row] = this.parts.boundList;
    const buff = buffOf(lvCfg);
    row.node.active = buff !== undefined;
    if (!buff) return;
    const scope = buff.target === ALL_TARGETS ? localize('全部') : '';
    const increment = buffOf(nextLvCfg)?.increment ?? 0;
    // A step already taken is part of this total, so its increment comes off again: total 50 and
    // increment 5 show 45 and 50, while a step ahead shows 50 and 55.
    const total = GameLogic.Modules.Bonus.GetBonusTotalValue(buff.id);
    row.show(
      rowText(CJTable.Instance.Config_buff_map.get(buff.id)?.des, scope),
      isTaken ? total - increment : total,
      increment,
    );
  }
}
