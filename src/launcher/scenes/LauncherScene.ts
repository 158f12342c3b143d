import { wlan } from '@/base/functions';
import { localize } from '@/base/localization';
import type { Label } from '@/engine';
import { AppVersion } from '@/net/AppVersion';
import { ZqCore } from '../ZqCore';
import { SceneBase } from './SceneBase';

/** The title screen's root. It sets off the start-up sequence, and stays up until the first map runs. */
export class LauncherScene extends SceneBase<{ readonly versionTxt: Label }> {
  override onLoad(): void {
    ZqCore.watch.StartWatch('进入Launcher');
  }

  override start(): void {
    if (!ZqCore.isInitedGame) ZqCore.StartUpEnterLauncher();
  }

  override OnEnterScene(): void {
    this.parts.versionTxt.text = wlan(localize('版本号：{0}'), AppVersion.VersionFull);
  }
}
