/*
 * Loads the template holders and hands them out through getters that throw if a holder isn't there
 * yet. Four are loaded together in the module's asynchronous start; the HUD holder is loaded
 * separately, through LoadHudOriHolder. The factory methods at the end draw on the common holder,
 * so they need the start to have finished.
 */
import { completed } from '@/base/Completion';
import { ModuleManagerBase } from '@/core/ModuleManagerBase';
import type { ComponentType, Node } from '@/engine';
import { NpcOriHolder } from '@/game/characters/npc/NpcOriHolder';
import { RoleOriHolder } from '@/game/characters/roles/RoleOriHolder';
import { HudOriHolder } from '@/game/mapunits/hud/HudOriHolder';
import { ZqCore } from '@/launcher/ZqCore';
import { FailureText, withRetry } from '@/ui/FailureMessage';
import { CommonOriHolder } from '@/widgets/CommonOriHolder';
import type { SimpleAnim } from '@/widgets/SimpleAnim';
import { MapOriHolder } from './MapOriHolder';
import { ZqConst } from './ZqConst';

/** No map can be built without its holders, so a failure offers a retry. */
async function loadHolder<Holder>(address: string, type: ComponentType<Holder>): Promise<Holder> {
  // Wrapped in a function rather than started here, so that each retry makes a fresh load.
  const load = () => completed<Node>((done) => ZqCore.globalLoader.loadPrefabClone(address, done));
  return (await withRetry(FailureText.Load, load)).requireComponent(type);
}

/**
 * Turns a use that comes too early into a clear error at the getter, instead of an undefined that
 * fails somewhere later.
 */
function loaded<Holder>(holder: Holder | undefined): Holder {
  if (!holder) throw new Error('A template holder is used before it has loaded');
  return holder;
}

/** Keeps the holders of the templates from which units, roles, HUDs and common widgets are built, for the whole run. */
export class EntityManager extends ModuleManagerBase {
  private map: MapOriHolder | undefined;
  private role: RoleOriHolder | undefined;
  private npc: NpcOriHolder | undefined;
  private common: CommonOriHolder | undefined;
  private hud: HudOriHolder | undefined;

  static get Instance(): EntityManager {
    return EntityManager.GetInstance();
  }

  get mapOriHolder(): MapOriHolder {
    return loaded(this.map);
  }

  get roleOriHolder(): RoleOriHolder {
    return loaded(this.role);
  }

  get npcOriHolder(): NpcOriHolder {
    return loaded(this.npc);
  }

  get commonOriHolder(): CommonOriHolder {
    return loaded(this.common);
  }

  get hudOriHolder(): HudOriHolder {
    return loaded(this.hud);
  }

  override async __start_async_cb_(): Promise<void> {
    // The fields are assigned together once all four loads are done, so until then each of the
    // four getters throws, even if its own holder has already arrived.
    [this.map, this.role, this.npc, this.common] = await Promise.all([
      loadHolder('ab_Common#OriHolder/MapOriHolder', MapOriHolder),
      loadHolder('ab_Common#OriHolder/RoleOriHolder', RoleOriHolder),
      loadHolder('ab_map#NpcOriHolder', NpcOriHolder),
      loadHolder('ab_Common#OriHolder/CommonOriHolder', CommonOriHolder),
    ]);
  }

  /**
   * Must have finished before `hudOriHolder` is read. Once the holder is kept, further calls
   * return it without loading again.
   */
  async LoadHudOriHolder(): Promise<HudOriHolder> {
    this.hud ??= await loadHolder(ZqConst.Ground.hudOriPrefab_path, HudOriHolder);
    return this.hud;
  }

  /**
   * Gives a new node on each call, made by the template in the common holder; placing it is up to
   * the caller.
   */
  createNewRedPoint(): Node {
    return this.commonOriHolder.oriRedPoint();
  }

  CreateSimpleAnim(): SimpleAnim {
    return this.commonOriHolder.simpleAnim();
  }
}
