/*
 * Drives the real `LogicLoading` through a start in which five stages fail once, and taps retry
 * after each failure. Two failures come from the table import and a missing map file, the others
 * from callbacks made by `failsOnce`. Stages are recorded by their text, so the end can show where
 * loading stalled and that it went on from there.
 */
import { pin } from '@tests/harness/coreRig';
import { startFramework } from '@tests/harness/launcherRig';
import { expect, test, vi } from 'vitest';
import { ResLoader } from '@/base/ResLoader';
import { assets, defineBundle, director } from '@/engine';
import { EnterMapInfo } from '@/game/map/EnterMapInfo';
import { UserManager } from '@/game/player/UserManager';
import { GameLoading } from '@/launcher/views/loading/GameLoading';
import { ZqCore } from '@/launcher/ZqCore';
import { FailureMessage } from '@/ui/FailureMessage';
import { GameLogic } from '../GameLogic';
import { GameModuleManager } from '../modules/GameModuleManager';
import { EnterGameCtrl } from './EnterGameCtrl';
import { LogicLoading, START_TABLES } from './LogicLoading';

/** Work that reports by callbacks, of which the last is for failure. It fails at its first call only. */
function failsOnce() {
  // The first call passes an error to the last argument, and later calls run the first one. This
  // relies on the order of the callbacks in the replaced methods.
  return vi
    .fn((done: () => void, ..._rest: unknown[]) => done())
    .mockImplementationOnce((_done, ...rest) => Reflect.apply(Object(rest.at(-1)), undefined, [new Error('down')]));
}

test('every stage that fails shows the message, and goes on after the retry', async () => {
  const { engine, files } = await startFramework();
  await assets.loadBundle('cb_gamelogic');
  const tables = {
    ...Object.fromEntries(START_TABLES.map((name) => [name, []])),
    shop_map: [{ id: 2, flower_task: 'map2' }],
  };
  // The tables are empty except for `shop_map`, whose row 2 matches the `sceneId` pinned below and
  // names `map2`.
  const importTables = vi.fn(async () => ({ default: defineBundle(tables) })).mockRejectedValueOnce(new Error('down'));
  assets.registerBundle('ab_ConfigJson', importTables);
  pin(UserManager.GetInstance(), 'initData', { shopInfo: { shopInit: { sceneId: 2 } } });
  pin(UserManager.GetInstance(), 'RequestUser', failsOnce());
  pin(GameLogic.Instance.SceneHelper, 'logic_PreLoadMap', (_info: unknown, done: () => void) => done());
  vi.spyOn(EnterMapInfo.prototype, 'SetlMap_Info').mockReturnValue();
  vi.spyOn(EnterMapInfo.prototype, 'StartLoadMapHouseJson').mockImplementation(failsOnce());
  // The retry is the real thing, over an empty `house_item`: with no file to wait for it must complete at once.
  vi.spyOn(EnterMapInfo.prototype, 'StartLoadItemJson').mockImplementationOnce(failsOnce());
  vi.spyOn(GameModuleManager.prototype, 'InitManagers').mockReturnValue();
  vi.spyOn(GameModuleManager.prototype, 'CallModule_Before_enterMap_callback2').mockImplementation((done) => done());
  const enter = vi.spyOn(EnterGameCtrl.Instance, 'Run').mockReturnValue();
  pin(ZqCore.StartScenesHelper, 'Loader', new ResLoader());

  const stages: string[] = [];
  const stalledAt: (string | undefined)[] = [];
  void new LogicLoading(new GameLoading((text) => stages.push(text.replace('...{0}', '')), vi.fn(), vi.fn())).DoLoad();
  await engine.advance(0.3);
  // Stops when no message shows. The second condition bounds the loop, so a stage that keeps
  // failing ends in a failed expectation instead of hanging.
  while (FailureMessage.isShowing && stalledAt.length < stages.length) {
    stalledAt.push(stages.at(-1));
    // This stage fails for want of the file rather than by a mock, so the file must be there
    // before the retry.
    if (stages.at(-1) === '加载地图信息') files.set('map2/map2.json', '{}');
    engine.tap(director.root.findComponent(FailureMessage)?.parts.retry ?? engine.scene);
    // A message that comes by itself takes no tap at first.
    await engine.advance(0.3);
  }

  // Nine stage texts in all, although five were retried: starting over from the first stage would
  // have recorded more.
  expect(stalledAt).toEqual(['下载必要配置', '请求用户信息', '加载地图信息', '加载地图房子信息', '加载地图单位信息']);
  expect(stages).toHaveLength(9);
  expect(enter).toHaveBeenCalledOnce();
});
