import { defineBundle } from '@/engine';
import { flagDialog } from '@/game/guild/flags/flagViews.prefab';
import { GuildFlagModifyView } from '@/game/guild/flags/GuildFlagModifyView';
import GuildApplyListView from '@/game/guild/members/GuildApplyListView.prefab';
import GuildManagerView from '@/game/guild/members/GuildManagerView.prefab';
import GuildMemberView from '@/game/guild/members/GuildMemberView.prefab';
import GuildView from '@/game/guild/panel/GuildView.prefab';
import GuildRankView from '@/game/guild/rank/GuildRankView.prefab';
import GuildNameModifyView from '@/game/guild/settings/GuildNameModifyView.prefab';
import GuildSettingPassView from '@/game/guild/settings/GuildSettingPassView.prefab';
import GuildSettingView from '@/game/guild/settings/GuildSettingView.prefab';

export default defineBundle({
  GuildApplyListView,
  GuildFlagModifyView: flagDialog(GuildFlagModifyView),
  GuildManagerView,
  GuildMemberView,
  GuildNameModifyView,
  GuildRankView,
  GuildSettingPassView,
  GuildSettingView,
  GuildView,
});
