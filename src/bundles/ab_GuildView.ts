/*
 * Gathers the guild's panels in one bundle: membership, settings, rank and flag changes, along
 * with donations, gifts, plant houses and the black market from the guildeco folder. Most entries
 * are finished prefabs that are passed on under their import names.
 */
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
import GuildDonateView from '@/game/guildeco/donate/GuildDonateView.prefab';
import GuildGiftView from '@/game/guildeco/gifts/GuildGiftView.prefab';
import GuildPlantView from '@/game/guildeco/houses/GuildPlantView.prefab';
import PlantHouseInfoView from '@/game/guildeco/houses/PlantHouseInfoView.prefab';
import PlantHouseOpenView from '@/game/guildeco/houses/PlantHouseOpenView.prefab';
import PlantHouseRewardView from '@/game/guildeco/houses/PlantHouseRewardView.prefab';
import PlantHouseSelectView from '@/game/guildeco/houses/PlantHouseSelectView.prefab';
import BlackMarketeersView from '@/game/guildeco/market/BlackMarketeersView.prefab';

/**
 * GuildFlagModifyView is a named export of a plain module, not a prefab import like its
 * neighbours. It therefore goes through flagDialog first, and its key has to be written out,
 * because the value is no longer the imported name itself.
 */
export default defineBundle({
  BlackMarketeersView,
  GuildApplyListView,
  GuildDonateView,
  GuildFlagModifyView: flagDialog(GuildFlagModifyView),
  GuildGiftView,
  GuildManagerView,
  GuildMemberView,
  GuildNameModifyView,
  GuildPlantView,
  GuildRankView,
  GuildSettingPassView,
  GuildSettingView,
  GuildView,
  PlantHouseInfoView,
  PlantHouseOpenView,
  PlantHouseRewardView,
  PlantHouseSelectView,
});
