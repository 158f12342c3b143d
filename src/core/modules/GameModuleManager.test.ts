/*
 * Tests the order in which GameModuleManager runs the hooks, and that failing or slow modules do
 * not block the game. Modules are plain objects whose hooks write to a shared list of calls. Time
 * comes from the headless engine's clock, so a test moves it on with advance instead of really
 * waiting.
 */
import { beforeEach, expect, test, vi } from 'vitest';
import { type HeadlessEngine, startHeadless } from '@/engine/testing';
import type { GameModule } from './GameModule';
import { GameModuleManager, type StartGroups } from './GameModuleManager';

let engine: HeadlessEngine;
let calls: string[];

beforeEach(() => {
  engine = startHeadless();
  calls = [];
});

const note = (text: string) => () => void calls.push(text);
/**
 * Uses the engine's clock, so the promise resolves only when a test advances the time far enough.
 */
const after = (ms: number) => new Promise<void>((resolve) => engine.platform.clock.setTimeout(resolve, ms));

function broken(): never {
  throw new Error('broken');
}

function starter(name: string, start: () => Promise<void>): GameModule {
  return {
    __Awake__: note(`awake ${name}`),
    // The note is written after start resolves, so a failed start leaves no "started" line.
    __start_async_cb_: () => start().then(note(`started ${name}`)),
    __AfterStart__: note(`after ${name}`),
  };
}

function registryOf(groups: Partial<StartGroups>): GameModuleManager {
  const employees = { awake: note('employees'), loopSec: note('employees tick') };
  return new GameModuleManager({ awake: {}, beforeMap: {}, afterMap: {}, ...groups }, employees);
}

test('all modules wake before the first group starts, one module after the other', async () => {
  const awake = { a: starter('a', () => after(500)), b: starter('b', () => after(0)) };
  registryOf({ awake, afterMap: { c: starter('c', broken) } }).InitManagers();
  await engine.advance(1);
  // Module b needs no time but still comes after a, which takes 500 ms, because the group starts
  // in turn. Module c wakes with the rest, but its start is not called, as its group belongs to
  // the map entry.
  expect(calls.join()).toBe('awake a,awake b,awake c,started a,started b,after a,after b,employees');
});

// A hook can throw before it returns a promise or return one that rejects; both must be caught.
test.each([
  ['throws', broken],
  ['rejects', async () => broken()],
])('a start that %s holds up neither loading nor the map entry', async (_, start) => {
  const group = { a: starter('a', start), b: starter('b', async () => {}) };
  const registry = registryOf({ beforeMap: group, afterMap: group });
  for (const run of [registry.CallModule_Before_enterMap_callback2, registry.CallModule_after_enterMap_callback3]) {
    run.call(registry, note('complete'));
    await engine.advance(3);
    // The after-start hook of a runs although its start failed, since that pass covers the whole
    // group.
    expect(calls.splice(0)).toEqual(['started b', 'after a', 'after b', 'complete']);
  }
  // One error for each of the two runs. The watchdog adds none, because a failed start counts as
  // settled and the timer is cleared.
  expect(engine.platform.console.errors).toHaveLength(2);
});

test('a late start is named by the watchdog, and the entry completes only once', async () => {
  const afterMap = { Slow: starter('slow', () => after(2500)), Quick: {} };
  registryOf({ afterMap }).CallModule_after_enterMap_callback3(note('complete'));
  await engine.advance(3);
  // The watchdog completes the entry at 2000 ms. The slow start ends at 2500 ms and still gets its
  // after-start hook, but complete is not called again. Quick has no start hook, so it counts as
  // started and is not named.
  expect(calls).toEqual(['complete', 'started slow', 'after slow']);
  expect(engine.platform.console.errors.map((line) => line.at(-1))).toEqual(['Slow']);
});

test('modules tick only on a map, even when a hook on the way in or out throws', () => {
  const tick = vi.fn();
  const registry = registryOf({
    awake: { a: { __OnEnterGame__: broken, __OnEnterMap__: broken, __OnQuitMap__: broken } },
    afterMap: { b: { __OnEnterMap__: note('never'), __FixedUpdate__: tick, __SecondLoop__: tick } },
  });
  // The pass on entering the map ends at the first module's throw, so b's note is not written, yet
  // ticking is switched on. The same throw on quitting does not keep it from being switched off.
  for (const pass of [registry.CallModule_OnEnterGame, registry.CallModule_OnEnterMap, registry.CallModule_OnQuitMap]) {
    pass.call(registry);
    registry.CallModule_Update(0.5);
    registry.CallModule_SecondLoop();
  }
  // Both ticks come from the round after OnEnterMap: one update with its 0.5 and one second loop
  // without arguments. The employees tick in all three rounds, as they do not depend on being on a
  // map.
  expect(tick.mock.calls).toEqual([[0.5], []]);
  expect(calls).toEqual(['employees tick', 'employees tick', 'employees tick']);
});
