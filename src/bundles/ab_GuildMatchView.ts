/*
 * Collects the guild match views in one bundle: the main view, own tasks, task info, special
 * flowers, ranking and rank rewards. The shorthand keys equal the import names, so an entry's name
 * changes when its import is renamed.
 */
import { defineBundle } from '@/engine';
import GuildMatchTaskInfoView from '@/game/guildmatch/board/GuildMatchTaskInfoView.prefab';
import GuildMatchSpecialFlowerView from '@/game/guildmatch/flowers/GuildMatchSpecialFlowerView.prefab';
import GuildMatchView from '@/game/guildmatch/main/GuildMatchView.prefab';
import GuildMatchOwnTaskView from '@/game/guildmatch/ownTasks/GuildMatchOwnTaskView.prefab';
import GuildMatchRankView from '@/game/guildmatch/rank/GuildMatchRankView.prefab';
import GuildMatchRankRewardView from '@/game/guildmatch/rewards/GuildMatchRankRewardView.prefab';

export default defineBundle({
  GuildMatchOwnTaskView,
  GuildMatchRankRewardView,
  GuildMatchRankView,
  GuildMatchSpecialFlowerView,
  GuildMatchTaskInfoView,
  GuildMatchView,
});
