import { localize } from '@/base/localization';
import { showRemotePicture } from '@/base/ResLoadUtil';
import type { CJ_unlock } from '@/config/CJ_ConfigFile';
import { tlan } from '@/config/tlan';
import { Component, type Label, type Sprite } from '@/engine';
import { NetConfig } from '@/net/NetConfig';
import { UIManager } from '@/ui/UIManager';
import { ViewType } from '@/ui/ViewType';
import type { SimpleButton } from '@/widgets/SimpleButton';
import { GameLogic } from '../GameLogic';

interface Parts {
  readonly txtName: Label;
  /** Keeps its plain picture until the feature's own has come. */
  readonly icon: Sprite;
  /** Without it the entry takes no taps. */
  readonly btnClick?: SimpleButton;
}

/** One entry of a list of coming features. A tap on a locked one tells what opens it. */
export class UnLockAction extends Component<Parts> {
  private cfg: CJ_unlock | undefined;

  override onLoad(): void {
    this.parts.btnClick?.RegisterClickFunction(this.onClick, this);
  }

  InitUnLockAction(cfg: CJ_unlock): void {
    this.cfg = cfg;
    this.parts.txtName.text = localize(tlan(cfg.name));
    void showRemotePicture(this.parts.icon, NetConfig.functionRes_icon(cfg.id), { keepOld: true });
  }

  private onClick(): void {
    if (!this.cfg || GameLogic.Modules.User.userInfo.level >= this.cfg.number) return;
    UIManager.Instance.Open(ViewType.ActionOpenTipView, { params: this.cfg });
  }
}
