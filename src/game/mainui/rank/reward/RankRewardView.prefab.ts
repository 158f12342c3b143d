/*
 * Lays out the reward preview as a dialog: a list of bands, which `RankRewardView` fills, above a
 * line that says when rewards are paid.
 */
import { prefab } from '@/engine';
import { DIALOG_CONTENT_WIDTH, dialog, label, list, text } from '@/widgets/kit';
import { RankRewardItem } from './RankRewardItem';
import { RankRewardView } from './RankRewardView';
import { rewardBand } from './rewardBand.prefab';

export default prefab(() => {
  const bands = list({ cell: () => rewardBand(RankRewardItem), width: DIALOG_CONTENT_WIDTH, height: 756 });
  return dialog({ title: '奖励预览' }, bands, label('每周日0点发放上周奖励', text.small)).with(RankRewardView, {
    list: bands,
  });
});
