/*
 * Shows or hides the test button when the login dialog starts, and opens the SDK view when it is
 * clicked.
 */
import { Component } from '@/engine';
import { App } from '@/launcher/App';
import { UIManager } from '@/ui/UIManager';
import { ViewType } from '@/ui/ViewType';
import type { GMSimpleButton } from '../widgets/GMSimpleButton';

/** Opens the SDK panel before the login. */
export class GMTest extends Component<{ readonly testBtn: GMSimpleButton }> {
  override start(): void {
    this.initApkBtn();
  }

  initApkBtn(): void {
    const { testBtn } = this.parts;
    // Visible in development builds on Android, or anywhere once sdktest is set; the flag alone is
    // enough.
    testBtn.node.active = (App.IsAndroid && App.IsDev) || App.sdktest;
    testBtn.RegisterClickFunction(this.callAPkTest, this);
  }

  callAPkTest(): void {
    UIManager.Instance.Open(ViewType.GMSDKView);
  }
}
