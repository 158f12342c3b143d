/*
 * Tests the path from PopupUtil's conditions through PopupCtrl's queue to the opening of views.
 * Opening is replaced by a spy that records the view types, so the tests play the part of the
 * views and report the closing themselves.
 */
import { type Core, pin, startCore } from '@tests/harness/coreRig';
import { beforeEach, expect, test, vi } from 'vitest';
import { ActionCtrl } from '@/game/guide/ActionCtrl';
import { RookieStep } from '@/game/guide/RookieStep';
import { GameCtrl, GameState } from '@/launcher/GameCtrl';
import { ViewType } from '@/ui/ViewType';
import { PopupCtrl } from './PopupCtrl';
import { PopupUtil } from './PopupUtil';

let core: Core;
let opened: ViewType[];

beforeEach(async () => {
  core = await startCore();
  opened = [];
  pin(core.modules.Rookie, 'CurrentRookieStep', RookieStep.Step3Finish);
  pin(core.modules.TriggerGift, 'HasGift', true);
  vi.spyOn(ActionCtrl.Instance, 'PopOpenView').mockImplementation((view) => void opened.push(view));
});

test('popups come one at a time, and wait out a change of scene', () => {
  const popups = PopupCtrl.Instance;
  PopupUtil.StartGamePop();
  popups.CheckPopLoop();
  popups.CheckPopLoop();
  // The second check opened nothing, as the first popup still counts as open. Splicing empties the
  // record for the next step.
  expect(opened.splice(0)).toEqual([ViewType.FirstChargeGiftView]);

  popups.CallPopClose(ViewType.FirstChargeGiftView);
  GameCtrl.Instance.SetState(GameState.Loading);
  // A close reported while loading frees the slot but opens nothing, so the gift popup stays
  // queued until the next check.
  popups.CallPopClose(ViewType.LimitCardFaceView);
  expect(opened.splice(0)).toEqual([ViewType.LimitCardFaceView]);

  popups.CheckPopLoop();
  expect(opened).toEqual([ViewType.TriggerGiftView]);
});

test('popups asked for during a guide are dropped for good', () => {
  pin(core.modules.Guide, 'isGuideRuning', true);
  PopupUtil.StartGamePop();
  pin(core.modules.Guide, 'isGuideRuning', false);
  PopupCtrl.Instance.CheckPopLoop();
  expect(opened).toEqual([]);
});
