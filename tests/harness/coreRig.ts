import type { TableRows } from '@content/pack';
import { buildTables } from '@tools/content/tables';
import { vi } from 'vitest';
import { CJTable } from '@/config/CJTable';
import { GameLogic } from '@/core/GameLogic';
import { createModules } from '@/core/modules/createModules';
import { TipsUtil } from '@/core/tips/TipsUtil';
import { JsonAsset } from '@/engine';
import { PropUtil } from '@/game/items/PropUtil';
import { GameCtrl, GameState } from '@/launcher/GameCtrl';
import { startFramework } from './launcherRig';

/** Pins a member, be it a field or a getter. Modules are made anew for each test, so nothing needs undoing. */
export function pin(owner: object, key: string, value: unknown): void {
  Object.defineProperty(owner, key, { value, configurable: true });
}

/** The modules, neither woken nor started, over a few table rows. The first rows of a table hold for the whole file. */
export async function startCore(tables: TableRows = {}) {
  vi.restoreAllMocks();
  const framework = await startFramework();
  const built = Object.entries(buildTables([{ tables }]));
  CJTable.Instance.SetConfigJson(built.map(([name, rows]) => new JsonAsset(rows, name)));
  const modules = createModules();
  GameLogic.Instance.ModuleManager = modules;
  pin(GameCtrl.Instance.account, 'userId', 1);
  GameCtrl.Instance.SetState(GameState.GameRuning);

  const owned = new Map<number, number>();
  const tips: string[] = [];
  vi.spyOn(PropUtil, 'getItemCount_ByItemId').mockImplementation((itemId) => owned.get(itemId) ?? 0);
  vi.spyOn(TipsUtil, 'ShowFloat').mockImplementation((text) => void tips.push(text));
  return { ...framework, modules, owned, tips };
}

export type Core = Awaited<ReturnType<typeof startCore>>;
