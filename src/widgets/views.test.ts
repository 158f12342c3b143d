/*
 * Runs the confirm dialog, the connection-lost prompt, the curtain and the widgets fed from the
 * CDN in a headless engine. Before each test a new engine is started, the bundles are registered
 * again and the view table is loaded from them. Tests then open views through the UI manager, move
 * time on with engine.advance, and judge by the texts on the screen, the handlers called and the
 * events posted.
 */
import { afterEach, beforeEach, describe, expect, it, vi } from 'vitest';
import { EventID } from '@/base/EventID';
import { EventMgr } from '@/base/EventMgr';
import { ResLoader } from '@/base/ResLoader';
import { ResLoadUtil } from '@/base/ResLoadUtil';
import { Tip_TodayHintEnum } from '@/core/tips/Tip_TodayHintEnum';
import { assets, defineBundle, director, type HttpCall, type HttpResponse, node, TextDrawable } from '@/engine';
import { type HeadlessEngine, startHeadless } from '@/engine/testing';
import { GameCtrl } from '@/launcher/GameCtrl';
import { ZqCore } from '@/launcher/ZqCore';
import { UIManager } from '@/ui/UIManager';
import uiManager from '@/ui/UIManager.prefab';
import { ViewType } from '@/ui/ViewType';
import bundleInfo from '@/ui/viewTable/bundleInfo.json';
import viewInfo from '@/ui/viewTable/viewInfo.json';
import SwitchSceneView from './curtain/SwitchSceneView.prefab';
import { showCurtain } from './curtain/showCurtain';
import PromptView from './prompt/PromptView.prefab';
import { simpleAnim } from './SimpleAnim.prefab';
import type { TipViewData } from './tip/TipView';
import TipView from './tip/TipView.prefab';
import { cdnPicture } from './UIView_cdn_res.prefab';

const BUNDLES = {
  resources: { bundleInfo, viewInfo },
  ab_SwitchSceneView: { SwitchSceneView },
  ab_TipView: { TipView },
  ab_PromptView: { PromptView },
};

/**
 * The start of a PNG file: the first four signature bytes, then a width and a height of 8 at
 * offsets 16 and 20. DataView writes big-endian by default, which is the order PNG uses.
 */
function pngHeader(): Uint8Array {
  const header = new DataView(new ArrayBuffer(24));
  header.setUint32(0, 0x89504e47);
  header.setUint32(16, 8);
  header.setUint32(20, 8);
  return new Uint8Array(header.buffer);
}

let engine: HeadlessEngine;
/**
 * The animations that a served skeleton has. They are read when the request comes in, so a test
 * can shorten the list before it starts a load.
 */
let animations: readonly string[];

/** A CDN that has every file, except that "missing" ones are not found and "slow" ones take a second. */
async function send({ url }: HttpCall): Promise<HttpResponse> {
  // The wait runs on the engine's clock and ends once a test has advanced it by a second.
  if (url.includes('slow')) await new Promise<void>((resolve) => engine.platform.clock.setTimeout(resolve, 1000));
  // Tested before the extension, so that a missing picture gets the 404 and not a header.
  if (url.includes('missing')) return { status: 404, body: new Uint8Array() };
  if (url.endsWith('.png')) return { status: 200, body: pngHeader() };
  // Turns the root bone by 90 degrees and lasts 0.5 seconds, the time of its last key.
  const clip = { bones: { root: { rotate: [{}, { time: 0.5, angle: 90 }] } } };
  const skeleton = {
    bones: [{ name: 'root' }],
    animations: Object.fromEntries(animations.map((name) => [name, clip])),
  };
  return {
    status: 200,
    body: new TextEncoder().encode(url.endsWith('.json') ? JSON.stringify(skeleton) : 'page.png\n'),
  };
}

beforeEach(async () => {
  animations = ['in', 'idle', 'out', 'animation'];
  engine = startHeadless({ http: { send } });
  engine.show(node().addComponent(GameCtrl));
  // Undoes what an earlier test did to a bundle, such as the curtain case that registers one which
  // fails to load.
  for (const [name, entries] of Object.entries(BUNDLES)) {
    ResLoadUtil.removeBundle(name);
    assets.registerBundle(name, async () => ({ default: defineBundle(entries) }));
  }
  vi.spyOn(ZqCore, 'globalLoader', 'get').mockReturnValue(new ResLoader());
  vi.spyOn(ZqCore, 'CurrentLoader', 'get').mockReturnValue(new ResLoader());
  engine.show(uiManager.create());
  await UIManager.Instance.LoadViewTable();
});

afterEach(() => {
  // Listeners added with EventMgr.on would otherwise still hear the events of the next test.
  EventMgr.Instance.clear();
  vi.restoreAllMocks();
});

/**
 * Leaves out empty texts and those that are not running, so an empty result means that no dialog
 * is left.
 */
function shownTexts(): TextDrawable[] {
  return director.root.findComponents(TextDrawable).filter((text) => text.isRunning && text.plainText !== '');
}

/**
 * Throws when the text is not shown, so a tap also serves as a check that it is there.
 */
async function tapText(text: string): Promise<void> {
  const target = shownTexts().find((shown) => shown.plainText === text);
  if (!target) throw new Error(`"${text}" is not on the screen`);
  engine.tap(target);
  await engine.advance(0.1);
}

describe('confirm dialog', () => {
  async function ask(txtTip: string, clickHandler: TipViewData['clickHandler']): Promise<void> {
    // Without targetArgs the view calls no handler, and a check that one was not called would
    // prove nothing.
    const params = { isShowConsume: false, txtTip, hintType: Tip_TodayHintEnum.None, targetArgs: {}, clickHandler };
    UIManager.Instance.Open(ViewType.TipView, { params });
    await engine.advance(0.1);
  }

  // The third text presses no button: the dialog closes, and OnRelease gives the answer false.
  it.each([
    ['确定', true],
    ['取消', false],
    ['点击空白区域关闭', false],
  ])('answers the first asker once after "%s", and never a second one', async (text, answer) => {
    const [first, second] = [vi.fn(), vi.fn()];
    await ask('出售吗？', first);
    await ask('删除吗？', second);
    // Finds the first message still in place after the second request, and must not close the
    // dialog by tapping it.
    await tapText('出售吗？');
    await engine.advance(0.3);
    await tapText(text);
    expect([first.mock.calls, second.mock.calls, shownTexts()]).toEqual([[[answer]], [], []]);
  });

  it('outlasts the second half of a double tap', async () => {
    const answer = vi.fn();
    await ask('出售吗？', answer);
    // The taps come about 0.1 and 0.2 seconds after the opening, too early to count. The second
    // would throw if the first had closed the dialog.
    for (const text of ['点击空白区域关闭', '确定']) await tapText(text);
    expect(answer).not.toHaveBeenCalled();
  });

  it('gives a handler that asks again a fresh dialog', async () => {
    const second = vi.fn();
    await ask('出售吗？', () => void ask('真的吗？', second));
    await engine.advance(0.3);
    await tapText('确定');
    // Throws unless the new question is shown, which it would not be if the handler ran while the
    // old dialog was still open.
    await tapText('真的吗？');
    // Releases the dialog with its question unanswered, which counts as a refusal.
    UIManager.Instance.CloseAllViewsImmedia();
    expect(second.mock.calls).toEqual([[false]]);
  });
});

it('reloads the page from the connection-lost prompt', async () => {
  UIManager.Instance.Open(ViewType.PromptView);
  await engine.advance(0.4);
  await tapText('确定');
  expect(engine.platform.page.reloads).toBe(1);
});

describe('curtain', () => {
  // What can go wrong before the curtain is shown. The expected events are the same in all cases.
  const troubles: Record<string, () => void> = {
    nothing() {},
    'a missing animation'() {
      animations = ['in'];
    },
    'a failed download': () => vi.spyOn(engine.platform.http, 'send').mockRejectedValue(new Error('offline')),
    'a download that hangs': () => vi.spyOn(engine.platform.http, 'send').mockReturnValue(new Promise(() => {})),
    'a failed bundle': () => assets.registerBundle('ab_SwitchSceneView', () => Promise.reject(new Error('offline'))),
  };

  it.each(Object.entries(troubles))('posts its two events once and in order, despite %s', async (_name, arrange) => {
    arrange();
    const heard: string[] = [];
    EventMgr.on(EventID.SWITCH_SCENE_CALLCLOSE_DONE, () => heard.push('covered'));
    EventMgr.on(EventID.SWITCH_SCENE_ANIM_DONE, () => heard.push('uncovered'));
    showCurtain();
    // Long enough for the curtain to stop waiting for a download that does not settle and to post
    // that it covers the screen.
    await engine.advance(3);
    expect(heard).toEqual(['covered']);
    EventMgr.emit(EventID.SWITCH_SCENE_CALLOPEN);
    await engine.advance(0.1);
    // A repeated request must not post the second event again.
    EventMgr.emit(EventID.SWITCH_SCENE_CALLOPEN);
    await engine.advance(1);
    expect([heard, UIManager.Instance.GetOpenViewSize()]).toEqual([['covered', 'uncovered'], 0]);
  });
});

describe('what is loaded from the CDN', () => {
  it('shows the picture asked for last, and keeps it when the next one fails', async () => {
    const picture = engine.show(cdnPicture('', 100));
    // The slow picture is asked for first but arrives last, after a second, and must not replace
    // the quick one.
    const loads = [picture.SetResURL('slow'), picture.SetResURL('quick')];
    await engine.advance(1.5);
    // The promises of the overtaken and of the failed load resolve like the good one; the failure
    // shows up in the console instead.
    expect(await Promise.all([...loads, picture.SetResURL('missing')])).toEqual([1, 1, 1]);
    expect(picture.sprite.frame?.texture.name).toMatch(/uiview_res\/quick\.png$/);
    expect(String(engine.platform.console.errors)).toContain('cdn加载出错：');
  });

  it('plays the animation asked for last, also when it was asked for before it joined the scene', async () => {
    const anim = simpleAnim();
    const completed = vi.fn();
    anim.SetPlayComplete(completed);
    anim.LoadSpine('slow');
    // The callback queues "out" behind "in". Neither loops, so the two clips of 0.5 seconds make
    // two completions.
    anim.LoadSpine('quick', 'in', false, (spine) => spine.AddAnimation('out', false), {});
    // The quick load can finish here, before the widget is in the scene. The slow one comes in
    // during the two seconds that follow, and must be ignored.
    await engine.advance(0.1);
    engine.show(anim);
    await engine.advance(2);
    const { data, animationName } = anim.spine.spine;
    expect([data?.name, animationName, completed.mock.calls.length]).toEqual(['quick.png', 'out', 2]);
  });
});
