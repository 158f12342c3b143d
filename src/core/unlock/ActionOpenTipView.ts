import { localize } from '@/base/localization';
import type { CJ_unlock } from '@/config/CJ_ConfigFile';
import { tlan } from '@/config/tlan';
import type { Label } from '@/engine';
import { UIViewBase } from '@/ui/UIViewBase';
import type { ViewType } from '@/ui/ViewType';
import type { SimpleButton } from '@/widgets/SimpleButton';
import type { UnLockAction } from './UnLockAction';

declare module '@/ui/ViewType' {
  interface ViewParams {
    [ViewType.ActionOpenTipView]: CJ_unlock;
  }
}

interface Parts {
  readonly item: UnLockAction;
  readonly txtDes: Label;
  /** Has no handler: there is no one place to level up at. */
  readonly btnJump: SimpleButton;
}

/** Tells what opens a locked feature. */
export class ActionOpenTipView extends UIViewBase<Parts, ViewType.ActionOpenTipView> {
  override OnEnterDone(): void {
    const feature = this.GetParam();
    this.parts.item.InitUnLockAction(feature);
    this.parts.txtDes.text = localize(tlan(feature.no_say));
  }
}
