/*
 * Runs the test that belongs to each button of the SDK dialog. On entry the view gives every
 * button in the map a handler that looks up the table entry under the button's name and calls it
 * with the shared SDKManager and the toggle's state. Return values are dropped, and a failure is
 * logged, so the other buttons stay usable after it.
 */
import { Logger } from '@/base/Logger';
import type { Toggle } from '@/engine';
import { ZqCore } from '@/launcher/ZqCore';
import { PayType } from '@/net/sdk/SDK_Quick';
import { ShareScene } from '@/net/sdk/SDK_Share';
import { SDK_Think_TraceKey } from '@/net/sdk/SDK_Think';
import { SDKManager } from '@/net/sdk/SDKManager';
import { UIViewBase } from '@/ui/UIViewBase';
import type { ViewType } from '@/ui/ViewType';
import type { GMSimpleButton } from '../widgets/GMSimpleButton';

/**
 * The result is `unknown` because an entry may return a plain value or a promise; `run` awaits
 * either.
 */
type Test = (sdk: SDKManager, createRole: boolean) => unknown;

/** The fixed request of each button. */
const TESTS = {
  adstart: ({ ad }) => ad.startWithAppId(),
  adPlay: () => {},
  adReady: ({ ad }) => ad.isReady(),
  quickInitAndLogin: ({ quick }) => quick.initAndLogin(),
  quickInit: ({ quick }) => quick.init(),
  quickLogin: ({ quick }) => quick.login(),
  // The one entry that reads the second argument, which is the toggle's state at the time of the
  // click.
  quickSetRoleInfo: ({ quick }, createRole) => quick.setGameRoleInfo(createRole),
  quickPay: ({ quick }) => quick.pay('TestRamdomOrderId', 1001, '商品1', '测试商品1', 6),
  wxShare: ({ share }) => share.WxShare('11', '22', ShareScene.Conversation),
  gravityInit: ({ gravity }) => gravity.init(),
  gravityRegister: ({ gravity }) => gravity.register(),
  gravityPay: ({ gravity }) => gravity.trackPayEvent(100, PayType.CNY, 'RandomOrderIdxxx', '测试'),
  gravityAD: ({ gravity }) => gravity.trackAdShowEvent(),
  gravityUserset: ({ gravity }) => gravity.onUserSet({ userName: 'test' }),
  gravityUserSetOnce: ({ gravity }) => gravity.onUserSetOnce({ userName: 'test' }),
  gravityIncrement: ({ gravity }) => gravity.onUserIncement({ userBuyCount: 1 }),
  gravitymax: ({ gravity }) => gravity.onUserMax({ userLv: 1 }),
  gravitymin: ({ gravity }) => gravity.onUserMix({ water: 1 }),
  thinkInit: ({ think }) => think.init(),
  thinklogin: ({ think }) => think.login('testta'),
  thinkSuper: checkCanUse,
  thinkAutoTrack: ({ think }) => think.enableAutoTrack(),
  thinktrack: ({ think }) => think.track(SDK_Think_TraceKey.test, { test: 5 }),
  thinkuserset: ({ think }) => think.userSet({ test: 7 }),
} satisfies Record<string, Test>;

/**
 * Derived from the table, so a new entry there makes its key available to the prefab. This relies
 * on `satisfies`: annotating the table as a Record would widen the keys to plain strings.
 */
export type SDKTestName = keyof typeof TESTS;

export interface GMSDKViewParts {
  readonly buttons: ReadonlyMap<SDKTestName, GMSimpleButton>;
  readonly createToggle: Toggle;
  readonly closebtn: GMSimpleButton;
}

/** One button for each call of the host bridge. It only sends; the bridge logs the requests and their replies. */
export class GMSDKView extends UIViewBase<GMSDKViewParts, ViewType.GMSDKView> {
  override OnEnterStart(): void {
    for (const [name, button] of this.parts.buttons) button.RegisterClickFunction(() => this.run(TESTS[name]), this);
    this.parts.closebtn.RegisterClickFunction(this.SelfClose, this);
  }

  private async run(test: Test): Promise<void> {
    try {
      // The `await` is needed for the catch below: without it a rejected promise would escape, and
      // only a synchronous throw would be logged.
      await test(SDKManager.Instance, this.parts.createToggle.checked);
    } catch (failure) {
      Logger.info(failure, 'SDK test failed:');
    }
  }
}

/**
 * Returns false instead of throwing when the game isn't running, so its own message is the only
 * one logged.
 */
function checkCanUse(): boolean {
  if (!ZqCore.isGameRunning) Logger.Error('加载GameLogic包(登录)后才能用');
  return ZqCore.isGameRunning;
}
