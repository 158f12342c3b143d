/*
 * Bundles what a map needs: the two grounds, the holders for NPCs and HUD parts, and the views
 * that lie over the map. Some keys are paths such as 'MainUI/MainView', so these entries are known
 * by the full path and not by the import name.
 */
import { defineBundle, prefab } from '@/engine';
import NpcOriHolder from '@/game/characters/npc/NpcOriHolder.prefab';
import WeakGuideView from '@/game/guide/weakguide/WeakGuideView.prefab';
import GuildMapView from '@/game/guild/map/GuildMapView.prefab';
import MainView from '@/game/mainui/home/MainView.prefab';
import { GroundName } from '@/game/map/scene/MapGround';
import { mapGround } from '@/game/map/scene/MapGround.prefab';
import { GuildMapItemRoot } from '@/game/mapunits/GuildMapItemRoot';
import HudOriHolder from '@/game/mapunits/hud/HudOriHolder.prefab';
import { mapItemRoot } from '@/game/mapunits/MapItemRoot.prefab';
import VisitMainView from '@/game/social/visit/VisitMainView.prefab';

/**
 * Both grounds come from mapGround; the shop takes mapItemRoot's default, while the guild passes
 * GuildMapItemRoot.
 */
export default defineBundle({
  MapGround: prefab(() => mapGround(GroundName.Shop, mapItemRoot())),
  GuildMapGround: prefab(() => mapGround(GroundName.Guild, mapItemRoot(GuildMapItemRoot))),
  'hud/hudOriHolder': HudOriHolder,
  NpcOriHolder,
  'MainUI/VisitMainView': VisitMainView,
  'MainUI/GuildMapView': GuildMapView,
  'MainUI/WeakGuideView': WeakGuideView,
  'MainUI/MainView': MainView,
});
