import { Logger } from '@/base/Logger';
import { guarded, platform } from '@/engine';
import type { StartUpData } from '../CatchUp';
import type { GameModule } from './GameModule';

/** How long a map entry waits for the after-map starts. */
const WATCHDOG_MS = 2000;

/** Modules by key, in the order in which their hooks run. */
type StartGroup = Readonly<Record<string, GameModule>>;

export interface StartGroups {
  /** Started one by one in the background, while loading goes on. */
  readonly awake: StartGroup;
  /** Started one by one before the first map. */
  readonly beforeMap: StartGroup;
  /** Started all at once, at every map entry. */
  readonly afterMap: StartGroup;
}

/** The employee engine is no module, but the registry drives it too. */
interface EmployeeEngine {
  awake(): void;
  loopSec(): void;
}

/** Runs the hooks of the game modules. No failing hook can hold up loading or a change of map. */
export class GameModuleManager {
  private readonly all: readonly GameModule[];
  private isTicking = false;

  constructor(
    private readonly groups: StartGroups,
    private readonly employees: EmployeeEngine,
  ) {
    this.all = [groups.awake, groups.beforeMap, groups.afterMap].flatMap((group) => Object.values(group));
  }

  /** Wakes every module, and starts the first group without waiting for it. */
  InitManagers(): void {
    runPass(this.all, (module) => module.__Awake__?.());
    void startInTurn(this.groups.awake).then(() => {
      guarded(() => this.employees.awake());
      Logger.info('promises1:done');
    });
  }

  CallModule_Before_enterMap_callback2(complete: () => void): void {
    void startInTurn(this.groups.beforeMap).then(() => {
      Logger.info('promises2:done');
      complete();
    });
  }

  /** Completes once: when every start has settled, or at the watchdog's time. The after-start pass waits for all. */
  CallModule_after_enterMap_callback3(complete: () => void): void {
    const { afterMap } = this.groups;
    const { clock } = platform();
    const notStarted = new Set(Object.keys(afterMap));
    let timedOut = false;
    const watchdog = clock.setTimeout(() => {
      timedOut = true;
      Logger.Error([...notStarted].join(','), '__start_async_cb没执行Promise的resolve:');
      complete();
    }, WATCHDOG_MS);
    const starts = Object.entries(afterMap).map(async ([key, module]) => {
      if (await start(key, module)) notStarted.delete(key);
    });
    void Promise.all(starts).then(() => {
      clock.clearTimeout(watchdog);
      Logger.info('promises3:done');
      runAfterStart(afterMap);
      if (!timedOut) complete();
    });
  }

  CallModule_OnEnterGame(): void {
    runPass(this.all, (module) => module.__OnEnterGame__?.());
  }

  CallModule_OnEnterMap(): void {
    runPass(this.all, (module) => module.__OnEnterMap__?.());
    this.isTicking = true;
  }

  CallModule_OnQuitMap(): void {
    runPass(this.all, (module) => module.__OnQuitMap__?.());
    this.isTicking = false;
  }

  CallModule_Update(dt: number): void {
    if (!this.isTicking) return;
    for (const module of this.all) module.__FixedUpdate__?.(dt);
  }

  /** The player's record comes last, as its news makes views look at all the others. */
  CallModule_CatchUp(data: StartUpData): void {
    for (const module of [...this.all].reverse()) guarded(() => module.__CatchUp__?.(data));
  }

  CallModule_SecondLoop(): void {
    if (this.isTicking) for (const module of this.all) module.__SecondLoop__?.();
    this.employees.loopSec();
  }
}

/** A hook that throws is logged and ends the pass; whoever ran the pass goes on. */
function runPass(modules: readonly GameModule[], hook: (module: GameModule) => void): void {
  guarded(() => {
    for (const module of modules) hook(module);
  });
}

function runAfterStart(group: StartGroup): void {
  runPass(Object.values(group), (module) => module.__AfterStart__?.());
}

async function startInTurn(group: StartGroup): Promise<void> {
  for (const [key, module] of Object.entries(group)) await start(key, module);
  runAfterStart(group);
}

/** Tells whether the module started. */
async function start(key: string, module: GameModule): Promise<boolean> {
  try {
    await module.__start_async_cb_?.();
    return true;
  } catch (error) {
    Logger.Error(error, `Module ${key} failed to start: `);
    return false;
  }
}
