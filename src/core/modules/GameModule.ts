import type { StartUpData } from '../CatchUp';

/** The hooks that the registry calls. Most modules get them from `ModuleManagerBase`, which documents each. */
export interface GameModule {
  __Awake__?(): void;
  __start_async_cb_?(): Promise<unknown>;
  __AfterStart__?(): void;
  __OnEnterGame__?(): void;
  __OnEnterMap__?(): void;
  __OnQuitMap__?(): void;
  __FixedUpdate__?(dt: number): void;
  __SecondLoop__?(): void;
  __CatchUp__?(data: StartUpData): void;
}
