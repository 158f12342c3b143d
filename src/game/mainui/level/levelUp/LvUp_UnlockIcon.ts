import { showRemotePicture } from '@/base/ResLoadUtil';
import { tlan } from '@/config/tlan';
import { GameLogic } from '@/core/GameLogic';
import { Component, type Label, type Sprite } from '@/engine';
import { NetConfig } from '@/net/NetConfig';

/** A feature that a level-up has opened. It keeps its plain picture when its own cannot be loaded. */
export class LvUp_UnlockIcon extends Component<{ readonly img: Sprite; readonly label: Label }> {
  setFunctionID(id: number): void {
    this.parts.label.text = tlan(GameLogic.Modules.Unlock.getUnlockConfig(id)?.name ?? '');
    void showRemotePicture(this.parts.img, NetConfig.functionRes_icon(id), { keepOld: true });
  }
}
