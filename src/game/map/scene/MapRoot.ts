/*
 * Brings in a map scene's prefabs one after another: the ground, then the screen side's `holder`,
 * then the main view. `MapScene` awaits `_beforeEnterMap_needLoad` and then `LoadMainViewPrefab`
 * before it reports the entry done, so each load here lengthens the entry. Loaded prefabs are
 * passed on to `groundroot` and `mainuiRoot`, which do the building.
 */
import { completed } from '@/base/Completion';
import { GameLogic } from '@/core/GameLogic';
import { Component, guarded, Prefab } from '@/engine';
import { GuildMapUIRoot } from '@/game/guild/map/GuildMapUIRoot';
import type { MainUIRoot } from '@/game/mainui/MainUIRoot';
import { ZqCore } from '@/launcher/ZqCore';
import { FailureText, withRetry } from '@/ui/FailureMessage';
import type { GroundRoot } from '../input/GroundRoot';

export interface MapRootParts {
  readonly groundroot: GroundRoot;
  readonly mainuiRoot: MainUIRoot;
}

const GUILD_VIEW = 'ab_map#MainUI/GuildMapView';

/** Held until the scene is left. */
function loadPrefab(address: string): Promise<Prefab> {
  // A function rather than a promise, so that a retry can start a new request; a promise that has
  // settled cannot run again.
  const load = () => completed<Prefab>((done) => ZqCore.CurrentLoader.loadBundleWithAsset(address, Prefab, done));
  return withRetry(FailureText.Load, load);
}

/** Joins a map scene's ground side and screen side, and loads the prefabs that fill them. A failed load offers a retry. */
export class MapRoot extends Component<MapRootParts> {
  readonly groundroot = this.parts.groundroot;
  readonly mainuiRoot = this.parts.mainuiRoot;

  async _beforeEnterMap_needLoad(): Promise<void> {
    await this.loadGroundPrefab();
    await this.loadMainUIRootPrefab();
  }

  async LoadMainViewPrefab(): Promise<void> {
    const view = await loadPrefab(GameLogic.Modules.Home.MainViewPrefabUrl);
    guarded(() => this.mainuiRoot.InitMainView(view));
  }

  /**
   * Needs a `GuildMapUIRoot` on the very node that carries `mainuiRoot`; it is looked up only once
   * the prefab has arrived.
   */
  async LoadGuildMapViewPrefab(): Promise<void> {
    const view = await loadPrefab(GUILD_VIEW);
    guarded(() => this.mainuiRoot.node.requireComponent(GuildMapUIRoot).InitGuildMapView(view));
  }

  async loadGroundPrefab(): Promise<void> {
    const ground = await loadPrefab(GameLogic.Modules.Home.GroundPrefabUrl);
    this.groundroot.AddMapGround(ground.create());
    // The entry also waits for the ground's own preparation, which can begin only after the
    // created ground has been handed over.
    await this.groundroot.mapGround._beforeEnterMap_PromiseDo();
    ZqCore.watch.Watch('loadGroundPrefab:');
  }

  loadMainUIRootPrefab(): Promise<void> {
    return this.LoadMainHudPrefab();
  }

  async LoadMainHudPrefab(): Promise<void> {
    const holder = await GameLogic.Modules.Entity.LoadHudOriHolder();
    guarded(() => this.mainuiRoot.Init(holder));
  }
}
