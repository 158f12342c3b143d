/*
 * Decides whether a badge is lit, from the kinds its prefab lists and the flower or vase it was
 * last given. The check first asks whether the flower book is unlocked, then tries the kinds in
 * turn until one holds. The kinds for any flower or any vase run the single checks over the whole
 * collection, so a summary badge and the badge on one item agree.
 */
import { CJTable } from '@/config/CJTable';
import { GameLogic } from '@/core/GameLogic';
import { RedPointBase, type RedPointParts } from '@/core/redpoint/RedPointBase';
import { Function_ID } from '@/core/unlock/Function_ID';
import { PropUtil } from '@/game/items/PropUtil';
import { BloomStatus, BloomTrack } from '../BloomTrack';
import { FragranceTrack } from '../FragranceTrack';

/** The first four look at the badge's own flower or vase. */
export enum FlowerBadgeKind {
  Level = 1,
  Bloom = 2,
  Fragrance = 3,
  VaseReward = 4,
  AnyVaseReward = 5,
  AnyFlower = 6,
}

/** Marks a step that the player can afford, or a vase reward that waits. */
export class Flower_RedPoint extends RedPointBase<RedPointParts & { readonly typeList: readonly FlowerBadgeKind[] }> {
  /**
   * Stays 0 on a badge that only uses the two collection-wide kinds, which don't read it.
   */
  private itemId = 0;

  /** Takes a flower or a vase. The badge's own id comes from its prefab alone. */
  override SetID(id: number): void {
    this.itemId = id;
    this.check();
  }

  /**
   * An empty typeList gives false, as some() finds nothing.
   */
  checkRedPointState(): boolean {
    if (!GameLogic.Modules.Unlock.checkIsUnlock(Function_ID.FlowerBook_1003)) return false;
    return this.parts.typeList.some((kind) => this.holds(kind));
  }

  GetFlowerUpgradeLevel(flowerId: number): boolean {
    const { Flowers } = GameLogic.Modules;
    return Flowers.isFlowerUnlock(flowerId) && Flowers.GetFlowerUpgradeNeed(flowerId).canUpgrade;
  }

  /** A break-through that is due is never marked. */
  GetFlowerBloomUpgradeLevel(flowerId: number): boolean {
    const { Flowers, Bag } = GameLogic.Modules;
    const track = BloomTrack.of(Flowers.GetFlowerInfoData(flowerId));
    return track?.status === BloomStatus.Step && Bag.checkIsEnough_arr(track.lvUpCost);
  }

  /**
   * The maximum is tested before the cost, because a level without a row in the table is priced at
   * 0.
   */
  GetFlowerStarUpgradeLevel(flowerId: number): boolean {
    const { Flowers, Bag } = GameLogic.Modules;
    const track = FragranceTrack.of(Flowers.GetFlowerInfoData(flowerId));
    return track !== undefined && !track.isMaxLv && Bag.checkIsEnough_arr([track.cost]);
  }

  /**
   * The id must be a vase in the table and in the bag. A true IsFlowerVaseProgress rules the mark
   * out, even with a complete collection.
   */
  GetFlowerVaseProgress(vaseId: number): boolean {
    const { Flowers } = GameLogic.Modules;
    const isHeld = CJTable.Instance.Config_flower_vase_map.hasKey(vaseId) && PropUtil.getItemCount_ByItemId(vaseId) > 0;
    return isHeld && !Flowers.IsFlowerVaseProgress(vaseId) && Flowers.vaseCollection(vaseId).isComplete;
  }

  GetAllFlowerVaseProgress(): boolean {
    return CJTable.Instance.Config_flower_vase_map.keys().some((vaseId) => this.GetFlowerVaseProgress(vaseId));
  }

  GetFlowerRedPointState(): boolean {
    return GameLogic.Modules.Flowers.TotalUnlockFlowerDatas.some(
      ({ flowerId }) =>
        this.GetFlowerUpgradeLevel(flowerId) ||
        this.GetFlowerBloomUpgradeLevel(flowerId) ||
        this.GetFlowerStarUpgradeLevel(flowerId),
    );
  }

  /**
   * A kind without a case here would return undefined and never light the badge.
   */
  private holds(kind: FlowerBadgeKind): boolean {
    switch (kind) {
      case FlowerBadgeKind.Level:
        return this.GetFlowerUpgradeLevel(this.itemId);
      case FlowerBadgeKind.Bloom:
        return this.GetFlowerBloomUpgradeLevel(this.itemId);
      case FlowerBadgeKind.Fragrance:
        return this.GetFlowerStarUpgradeLevel(this.itemId);
      case FlowerBadgeKind.VaseReward:
        return this.GetFlowerVaseProgress(this.itemId);
      case FlowerBadgeKind.AnyVaseReward:
        return this.GetAllFlowerVaseProgress();
      case FlowerBadgeKind.AnyFlower:
        return this.GetFlowerRedPointState();
    }
  }
}
