import { Singleton } from '@/base/Singleton';
import type { TableName } from '@/config/tables';
import type { StartUpData } from './CatchUp';
import { loadTables } from './loadTables';
import type { GameModule } from './modules/GameModule';

/**
 * The base of a feature's manager, which lives for the whole run and is never reset. It is made by `createModules`
 * and reached as `GameLogic.Modules.<key>`; its constructor and fields must not reach for another module.
 */
export class ModuleManagerBase extends Singleton implements GameModule {
  /** Once, when all modules exist and before the player's data has come. */
  __Awake__(): void {}

  /** Once for the first two start groups; at every map entry for the after-map group, so it must bear repeating. */
  async __start_async_cb_(): Promise<unknown> {
    return null;
  }

  /** After all the starts of the module's group. */
  __AfterStart__(): void {}

  /** Once, when the first map is ready behind the curtain. */
  __OnEnterGame__(): void {}

  /** At the end of every map entry. */
  __OnEnterMap__(): void {}

  /** Before every scene: once before the first map has been entered, and twice in a change of map. */
  __OnQuitMap__(): void {}

  /** Every frame on a map. */
  __FixedUpdate__(_dt: number): void {}

  /** Every second on a map. */
  __SecondLoop__(): void {}

  /**
   * When the client may have missed something: takes over what differs in the module's share of the start-up data,
   * and announces it as replies and pushes do. It bears whatever the player is doing, as a late reply does.
   */
  __CatchUp__(_data: StartUpData): void {}

  /** For a start hook. A failed table brings up the retry message; this completes only when all are there. */
  protected async protected_LoadConfigs(names: readonly TableName[], complete?: () => void): Promise<void> {
    await loadTables(names);
    complete?.();
  }

  /** Short for `protected_LoadConfigs`. */
  protected loadTables(...names: TableName[]): Promise<void> {
    return this.protected_LoadConfigs(names);
  }
}
