import { prefab } from '@/engine';
import { ITEM_SIZE } from '@/game/items/Prop_TotalItem.prefab';
import { rewardRow } from '@/game/items/RewardRow.prefab';
import { box, DIALOG_CONTENT_WIDTH, dialog, label, list, pin, space, surface, text } from '@/widgets/kit';
import { cdnPicture } from '@/widgets/UIView_cdn_res.prefab';
import { RankRewardItem } from './RankRewardItem';
import { RankRewardView } from './RankRewardView';

function bandRow(): RankRewardItem {
  const parts = {
    imgRank: pin(cdnPicture('', 84), { left: 58 }),
    txtNum: pin(label('', { ...text.heading, width: 160 }), { left: space.m }),
    rewardList: pin(rewardRow(ITEM_SIZE.small), { right: space.l }),
  };
  const card = box(surface.card, { width: DIALOG_CONTENT_WIDTH - space.s, height: 112 }, ...Object.values(parts));
  return card.addComponent(RankRewardItem, parts);
}

export default prefab(() => {
  const bands = list({ cell: bandRow, width: DIALOG_CONTENT_WIDTH, height: 756 });
  return dialog({ title: '奖励预览' }, bands, label('每周日0点发放上周奖励', text.small)).with(RankRewardView, {
    list: bands,
  });
});
