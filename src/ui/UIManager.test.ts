/*
 * Drives a real `UIManager` through a freshly started framework and checks what it promises about
 * opening, closing and the close gate. `TracedView` pushes a word to the shared `trace` from its
 * hooks, and `traceEvents` adds the bus events to the same array, so one comparison covers the
 * order of both. A test first provides a bundle for the view type, then opens it and lets the
 * platform settle or the engine's clock advance before it looks at the trace.
 */
import { type Framework, startFramework } from '@tests/harness/launcherRig';
import { beforeEach, describe, expect, it, vi } from 'vitest';
import { EventID } from '@/base/EventID';
import { EventMgr } from '@/base/EventMgr';
import { ResLoader } from '@/base/ResLoader';
import { assets, defineBundle, director, HttpFailure, node, type Prefab, prefab } from '@/engine';
import { GameCtrl, GameState } from '@/launcher/GameCtrl';
import { popIn } from './tweens/popIn';
import { UIViewTween_OpenView } from './tweens/UIViewTween_OpenView';
import { UIManager } from './UIManager';
import { UIViewBase } from './UIViewBase';
import { ViewType } from './ViewType';

// Views that need no parameters: a panel in a bundle of its own, and the curtain, which is global and on the mask layer.
const PANEL = ViewType.GM_LoginWaitView;
const CURTAIN = ViewType.SwitchSceneView;

let rig: Framework;
let ui: UIManager;
let trace: string[];

class TracedView extends UIViewBase<{ steps?: number; animated?: boolean }> {
  /**
   * Read while the view is constructed, so the prefab has to pass `animated` in its parts; setting
   * it on an open view changes nothing.
   */
  protected override readonly useViewAnim = this.parts.animated ?? false;

  override OnEnterStart(): void {
    trace.push('start');
    // With 0 steps no gate is registered, and the view settles as soon as it has entered.
    this.OnP(this.parts.steps ?? 0);
  }

  override OnEnterDone(): void {
    trace.push('done');
    // Step 2 stands for the finished entrance. In a gate of two steps this leaves step 1, the
    // data, for the test to resolve.
    this.ReP(2);
  }

  override AllSettleDone(): void {
    trace.push('settled');
    super.AllSettleDone();
  }

  override onUpdateData(): void {
    trace.push('update');
  }

  override OnRelease(): void {
    trace.push('release');
  }
}

function provide(type: ViewType, parts: TracedView['parts'] = {}): void {
  // The tween sits on a child because the view searches below its root for it. It is there in the
  // unanimated case too, where `useViewAnim` alone keeps it from being played.
  const view = prefab(() => node({}, node().with(UIViewTween_OpenView, { openClip: popIn })).with(TracedView, parts));
  rig.addBundle(`ab_${ViewType[type]}`, { [ViewType[type]]: view });
}

async function open(type: ViewType, parts?: TracedView['parts']) {
  provide(type, parts);
  ui.Open(type);
  await rig.engine.platform.settle();
  // The manager lists a view as open before it calls `__OnEnter__`, so an animated view can be
  // returned before its `OnEnterDone` has run.
  const view = ui.checkIsOpened(type);
  if (!view) throw new Error(`${ViewType[type]} did not open`);
  return view;
}

beforeEach(async () => {
  rig = await startFramework();
  ui = UIManager.Instance;
  trace = [];
});

function traceEvents(): void {
  const { WEAKGUIDE_WAIT, WEAKGUIDE_OPENPANEL, GUIDE_ACTIVE_STEP, OPEN_VIEW, CLOSE_VIEW } = EventID;
  for (const [name, id] of Object.entries({
    WEAKGUIDE_WAIT,
    WEAKGUIDE_OPENPANEL,
    GUIDE_ACTIVE_STEP,
    OPEN_VIEW,
    CLOSE_VIEW,
  })) {
    // The array doubles as the listeners' target. A closing view takes off only the listeners
    // targeted at itself, so these go on recording.
    EventMgr.on(id, () => trace.push(name), trace);
  }
}

describe('opening', () => {
  // Without an animation the whole entrance runs inside `__OnEnter__`, so `OPEN_VIEW` comes last.
  // With one, `__OnEnter__` returns right after `OnEnterStart`, and `OPEN_VIEW` overtakes the
  // remaining hooks.
  it.each([
    [false, 'WEAKGUIDE_WAIT start done settled WEAKGUIDE_OPENPANEL GUIDE_ACTIVE_STEP callback OPEN_VIEW'],
    [true, 'WEAKGUIDE_WAIT start OPEN_VIEW done settled WEAKGUIDE_OPENPANEL GUIDE_ACTIVE_STEP callback'],
  ])('runs hooks and events in order (animated: %s)', async (animated, order) => {
    traceEvents();
    provide(PANEL, { animated });
    ui.Open(PANEL, { weakGuide: true, openCallBack: () => trace.push('callback') });
    await rig.engine.advance(0.5);
    expect(trace.join(' ')).toBe(order);
    expect(rig.engine.platform.audio.played.map(({ name }) => name)).toEqual(['openview']);
  });

  it('keeps one view of a type: a second open is dropped while it loads, and updates it once it is open', async () => {
    provide(PANEL);
    // Ids count up from 0. The second call finds the type loading and returns before it takes an
    // id.
    expect([ui.Open(PANEL), ui.Open(PANEL)]).toEqual([0, undefined]);
    await rig.engine.platform.settle();
    expect(ui.Open(PANEL)).toBeUndefined();
    expect(trace).toEqual(['start', 'done', 'settled', 'update']);
  });

  it('reports a failed load, and can then open the type', async () => {
    const openCallBack = vi.fn();
    // No bundle has been provided for the type yet, so this load fails. The failure also removes
    // the request; otherwise the next open would be dropped as a duplicate.
    ui.Open(PANEL, { openCallBack });
    await rig.engine.platform.settle();
    expect(openCallBack).toHaveBeenCalledExactlyOnceWith(expect.any(Error));
    await open(PANEL);
  });

  describe('without a network', () => {
    const view = defineBundle({ [ViewType[PANEL]]: prefab(() => node().with(TracedView, {})) });
    const openCallBack = vi.fn();

    function provideVia(download: () => Promise<{ default: typeof view }>): void {
      assets.registerBundle(`ab_${ViewType[PANEL]}`, download);
      openCallBack.mockClear();
    }

    it('fails at once, but waits while a guide lets the player do nothing else', async () => {
      const download = vi.fn(async () => ({ default: view })).mockRejectedValue(new HttpFailure('network'));
      provideVia(download);
      ui.Open(PANEL, { openCallBack });
      await rig.engine.advance(5);
      expect(openCallBack).toHaveBeenCalledExactlyOnceWith(expect.any(HttpFailure));
      // Five seconds have passed with a single download: outside a guide the failure is final and
      // nothing is retried.
      expect(download).toHaveBeenCalledOnce();

      // `isLed` reads this flag, and while it is true a network failure leads to further attempts
      // instead of the callback.
      director.touches.tapsOnly = true;
      ui.Open(PANEL);
      await rig.engine.advance(8);
      download.mockResolvedValue({ default: view });
      await rig.engine.advance(4);
      director.touches.tapsOnly = false;
      expect(ui.checkIsOpened(PANEL)).toBeDefined();
    });

    it('never opens late over something else', async () => {
      // The limit on waiting is set up only while the game is running.
      GameCtrl.Instance.SetState(GameState.GameRuning);
      // The loader now never answers, so only the time limit or another request can end the wait.
      const loadView = vi.spyOn(ResLoader.prototype, 'loadView').mockReturnValue();
      const [waited, replaced] = [vi.fn(), vi.fn()];
      director.touches.tapsOnly = true;
      ui.Open(PANEL, { openCallBack: waited });
      // The limit of 5 seconds passes during the guide, and from then on the check repeats every
      // second. Once the flag is off, the next check gives up, which is why 2 more seconds are
      // enough.
      await rig.engine.advance(16);
      director.touches.tapsOnly = false;
      expect(waited).not.toHaveBeenCalled();
      await rig.engine.advance(2);
      expect(waited).toHaveBeenCalledExactlyOnceWith(expect.any(HttpFailure));
      // Argument 2 is the loader's completion callback. Calling it now plays a prefab that arrives
      // after the request was given up, which `finish` must ignore.
      loadView.mock.lastCall?.[2](undefined, view.assets.get(ViewType[PANEL]) as Prefab);
      expect(ui.checkIsOpened(PANEL)).toBeUndefined();

      // The taps at 300 and 400 lie 100 apart, far enough to count as a new wish and not as an
      // impatient repeat. The second therefore drops the first request and reports an error to its
      // callback.
      const tap = (x: number) => director.touches.handle({ phase: 'down', id: 0, x, y: 667, at: 0 });
      const openings = [() => ui.Open(PANEL, { openCallBack: replaced }), () => ui.Open(CURTAIN)];
      rig.engine.show(node({ width: 300, height: 99 })).onTouch('start', () => openings.shift()?.());
      tap(300);
      await rig.engine.advance(0.5);
      tap(400);
      expect(replaced).toHaveBeenCalledOnce();
      expect([PANEL, CURTAIN].map((type) => ui.checkIsOpening(type))).toEqual([false, true]);
      // The spy sits on the prototype that all loaders share, so it is removed for the tests that
      // follow.
      loadView.mockRestore();
    });
  });

  it('never shows a view that was closed while it loaded', async () => {
    provide(PANEL);
    ui.Open(PANEL, { openCallBack: () => trace.push('callback') });
    ui.CloseView(PANEL);
    await rig.engine.platform.settle();
    expect(trace).toEqual([]);
  });

  it('checks parameters against the view type', () => {
    // @ts-expect-error The start view needs its callback.
    ui.Open(ViewType.BeginStartView);
    // @ts-expect-error The loading view takes nothing.
    ui.Open(ViewType.LoginView, { params: 1 });
    // The type errors above stop nothing at run time, so both calls are made, and whatever they
    // started to load is dropped here.
    ui.ImmeCloseViewByViewTypes([ViewType.BeginStartView, ViewType.LoginView]);
    expect(ui.checkIsOpening(ViewType.LoginView)).toBe(false);
  });
});

describe('closing', () => {
  // An immediate close kills the view before it posts the event. Otherwise the kill waits for the
  // promise of the close animation, even when there is none to play, and the event goes first.
  it.each([
    [true, ['release', 'CLOSE_VIEW']],
    [false, ['CLOSE_VIEW', 'release']],
  ])('orders the release and the event (immediately: %s)', async (immediately, order) => {
    const view = await open(PANEL);
    trace.length = 0;
    traceEvents();
    // This listener belongs to the view, so the close must take it off the bus before the
    // `OPEN_VIEW` emitted below.
    EventMgr.on(EventID.OPEN_VIEW, () => trace.push('heard after the close'), view);
    ui.CloseView(PANEL, immediately);
    await rig.engine.advance(0.1);
    EventMgr.emit(EventID.OPEN_VIEW);
    expect(trace).toEqual([...order, 'OPEN_VIEW']);
    expect(view.node.parent).toBeUndefined();
  });

  it('spares the mask layer when it closes all', async () => {
    await open(PANEL);
    await open(CURTAIN);
    ui.CloseAllViewsImmedia();
    expect(ui.openedViews.map((view) => view.GetViewType())).toEqual([CURTAIN]);
  });
});

describe('the gate', () => {
  it('holds the view open until its data has come, and then settles once', async () => {
    const view = await open(PANEL, { steps: 2 });
    // Refused: step 1 is still missing, so the close gate is shut.
    view.SelfClose();
    view.ReP(1);
    view.ReP(1);
    // The handler does not run inside `ReP`, so `settled` appears only after the platform has
    // settled.
    expect(trace).toEqual(['start', 'done']);
    await rig.engine.platform.settle();
    view.SelfClose();
    await rig.engine.platform.settle();
    expect(trace).toEqual(['start', 'done', 'settled', 'release']);
  });

  it.each([false, true])('lets the player leave after a failure, without settling (animated: %s)', async (animated) => {
    const view = await open(PANEL, { steps: 2, animated });
    view.FailP();
    // The late answer finds an abandoned gate. If the failure came during the animation,
    // `finishEnter` looks at that gate afterwards, so it must not count as settled either.
    view.ReP(1);
    await rig.engine.advance(0.5);
    view.SelfClose();
    await rig.engine.platform.settle();
    expect(trace).toEqual(['start', 'done', 'release']);
  });

  it('does not settle a view that was closed before its data came', async () => {
    const view = await open(PANEL, { steps: 2 });
    // Closing through the manager ignores the close gate. It does not abandon the gate of steps,
    // so the next line still completes it, and the `isValid` test in `RegisterPromise` holds the
    // handler back.
    ui.CloseAllViewsImmedia();
    view.ReP(1);
    await rig.engine.platform.settle();
    expect(trace).not.toContain('settled');
  });
});
