/*
 * Bundles the views for finding, checking and founding a guild. The flag selection class is turned
 * into an entry by flagDialog, the others are ready prefabs.
 */
import { defineBundle } from '@/engine';
import CheckGuildView from '@/game/guild/card/CheckGuildView.prefab';
import { flagDialog } from '@/game/guild/flags/flagViews.prefab';
import { GuildFlagSelectView } from '@/game/guild/flags/GuildFlagSelectView';
import CreateGuildView from '@/game/guild/found/CreateGuildView.prefab';
import JoinGuildVIew from '@/game/guild/join/JoinGuildVIew.prefab';

export default defineBundle({
  CheckGuildView,
  CreateGuildView,
  GuildFlagSelectView: flagDialog(GuildFlagSelectView),
  JoinGuildVIew,
});
