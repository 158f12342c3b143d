/*
 * Draws the panel of a cultivated flower and sends its upgrade. `InitInfoView` reads the current
 * level and what the next one needs, fills the parts, keeps the price and binds both buttons to
 * the given flower. A tap on the upgrade button goes through `upgrade`, which checks the kept
 * price before it sends anything.
 */
import { GameLogic } from '@/core/GameLogic';
import { Component, type Label, type Node } from '@/engine';
import type { PropCount_Model } from '@/game/items/PropCount_Model';
import { PropUtil } from '@/game/items/PropUtil';
import type { RewardRow } from '@/game/items/RewardRow';
import { renewIfShort } from '@/game/items/renewIfShort';
import type { UpgradeConsumeItem } from '@/game/items/UpgradeConsumeItem';
import { UIManager } from '@/ui/UIManager';
import { ViewType } from '@/ui/ViewType';
import type { SimpleButton } from '@/widgets/SimpleButton';
import type { FlowerInfoData } from '../../Flowers';
import { FlowerUtil } from '../../FlowerUtil';
import { levelYields, YIELD_KINDS, type YieldKind } from './levelYields';

export interface CultivatedStateParts {
  readonly txtLv: Label;
  readonly consumeMap: Readonly<Record<YieldKind, UpgradeConsumeItem>>;
  readonly upgradeConsumeMap: RewardRow;
  readonly upgradeNode: Node;
  readonly upgradeBtn: SimpleButton;
  readonly maxLvBg: Node;
  readonly btnLV: SimpleButton;
}

/** A cultivated flower's level, what the next one brings and costs, and the button that takes the step. */
export class FlowerInfoByCultivatedStateView extends Component<CultivatedStateParts> {
  /** Of the next level. */
  private price: readonly PropCount_Model[] = [];

  InitInfoView({ flowerID }: FlowerInfoData): void {
    const { Flowers } = GameLogic.Modules;
    const { txtLv, consumeMap, upgradeConsumeMap, upgradeNode, upgradeBtn, maxLvBg, btnLV } = this.parts;
    const row = Flowers.getFlowerLvCfg(flowerID);
    // Without a level row nothing is touched: texts, price and button handlers stay as they were.
    if (!row) return;
    const { isMaxLv, needItem } = Flowers.GetFlowerUpgradeNeed(flowerID);
    // At the top level, or when the next row is missing, the row is compared with itself, so both
    // numbers of a tile are the same.
    const nextRow = isMaxLv ? row : (FlowerUtil.GetFlowerLvCfgByFlowerId(flowerID, row.flower_lv + 1) ?? row);

    txtLv.text = `LV${row.flower_lv}`;
    for (const kind of YIELD_KINDS) consumeMap[kind].InitItem(levelYields(row)[kind], levelYields(nextRow)[kind]);
    this.price = (needItem ?? []).map(({ itemId, need }) => ({ itemId, count: need }));
    upgradeConsumeMap.show(this.price);
    upgradeNode.active = !isMaxLv;
    maxLvBg.active = isMaxLv;
    upgradeBtn.RegisterClickFunction(() => this.upgrade(flowerID), this);
    btnLV.RegisterClickFunction(() => UIManager.Instance.Open(ViewType.FlowerLevelPreView, { params: flowerID }), this);
  }

  /** Counts at the tap: the bag may have changed since the panel was drawn. */
  private upgrade(flowerId: number): void {
    const { Flowers } = GameLogic.Modules;
    // An empty price passes `every`, and then `canUpgrade` alone decides. The callback reads
    // `price` when it runs, not at the tap, so after a redraw it gets the newer one.
    if (this.price.every(PropUtil.canPay) && Flowers.GetFlowerUpgradeNeed(flowerId).canUpgrade)
      Flowers.send_upgrade(flowerId, () => renewIfShort(this.parts.upgradeBtn.node, this.price));
  }
}
