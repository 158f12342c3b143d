/*
 * Builds the card for one reward band and attaches the row component that the caller passes, which
 * must be `RankRewardItem` or extend it.
 */
import type { ComponentFactory } from '@/engine';
import { ITEM_SIZE } from '@/game/items/Prop_TotalItem.prefab';
import { rewardRow } from '@/game/items/RewardRow.prefab';
import { box, DIALOG_CONTENT_WIDTH, label, pin, space, surface, text } from '@/widgets/kit';
import { cdnPicture } from '@/widgets/UIView_cdn_res.prefab';
import type { RankRewardItem, RankRewardItemParts } from './RankRewardItem';

/** A dialog's row for one band of places. */
export function rewardBand<Row extends RankRewardItem>(type: ComponentFactory<Row, [RankRewardItemParts]>): Row {
  // Medal and range text share the left side, which works because `InitRank` shows just one of
  // them for a position.
  const parts = {
    imgRank: pin(cdnPicture('', 84), { left: 58 }),
    txtNum: pin(label('', { ...text.heading, width: 160 }), { left: space.m }),
    rewardList: pin(rewardRow(ITEM_SIZE.small, { longest: 370 }), { right: space.l }),
  };
  const card = box(surface.card, { width: DIALOG_CONTENT_WIDTH - space.s, height: 112 }, ...Object.values(parts));
  return card.addComponent(type, parts);
}
