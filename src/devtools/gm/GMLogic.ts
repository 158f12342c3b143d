import { Logger } from '@/base/Logger';
import type { BundleAsset } from '@/base/ResLoadUtil';
import { director, type Node, Prefab } from '@/engine';
import { UIManager } from '@/ui/UIManager';
import { ViewType } from '@/ui/ViewType';
import type { GMTool } from '../gmtool/GMTool';
import { GuideMaker_Switcher } from '../guidemaker/GuideMaker_Switcher';
import { skeletonTestBench } from '../tests/testBenches.prefab';
import { GMManager } from './GMManager';

declare module '@/launcher/slots' {
  interface DeveloperConsole {
    readonly GMTool: GMTool | undefined;
    readonly GMManager: GMManager | undefined;
  }
}

/** The developer console's entry, which the game knows as `ZqCore.GM`. */
export class GMLogic {
  static GMTool: GMTool | undefined;
  static readonly guideSwitcher = new GuideMaker_Switcher();

  /** Flipped by every switch, and never read back from the view manager. */
  private static _isGmOpen = false;

  static get GMManager(): GMManager | undefined {
    return GMManager.Ins;
  }

  static SwitchGMView(): void {
    if (GMLogic._isGmOpen) GMLogic.CloseGMView();
    else GMLogic.OpenGMView();
    GMLogic._isGmOpen = !GMLogic._isGmOpen;
  }

  static OpenGMView(): void {
    UIManager.Instance.openView(ViewType.GMView);
  }

  static CloseGMView(): void {
    UIManager.Instance.CloseView(ViewType.GMView);
  }

  /** Installs the keys, once the bundle of the console's views has been asked for. */
  static async loadGMCtrl(error: Error | undefined, bundle?: BundleAsset): Promise<void> {
    if (error || !bundle) {
      Logger.info('ab_gm有问题');
      return;
    }
    const controller = await bundle.getBundle().load('GMCtrl', Prefab);
    director.scene?.addChild(controller.create());
  }

  static addTestNodes(mapScene: Node): void {
    mapScene.addChild(skeletonTestBench().set({ active: false }));
  }
}
