/*
 * Builds the reward dialog from a tab bar, a tier drop-down, a single list of reward bands and a
 * note, and hands the view the parts it drives.
 */
import { prefab } from '@/engine';
import { rewardBand } from '@/game/mainui/rank/reward/rewardBand.prefab';
import { dropDown as choice } from '@/widgets/DropDownComponents.prefab';
import { DIALOG_CONTENT_WIDTH, dialog, label, list, tabs, text } from '@/widgets/kit';
import type { GUILD_MATCH_LV } from '../guildmatchApi';
import { GuildMatchRankRewardItem } from './GuildMatchRankRewardItem';
import { GuildMatchRankRewardView } from './GuildMatchRankRewardView';

export default prefab(() => {
  // Moving a caption changes what its toggle selects, because the view reads the toggle's index as
  // the kind of reward.
  const bar = tabs(['竞赛排行', 'MVP奖励', '拍卖奖励'], 188);
  const dropDown = choice<GUILD_MATCH_LV>({ width: 260 });
  const bands = list({ cell: () => rewardBand(GuildMatchRankRewardItem), width: DIALOG_CONTENT_WIDTH, height: 636 });
  const descLab = label('mvp为每次竞赛积分排行第一的玩家', text.small);
  const root = dialog({ title: '排行奖励' }, bar, dropDown, bands, descLab);
  return root.with(GuildMatchRankRewardView, { list: bands, dropDown, togArr: bar.toggles });
});
