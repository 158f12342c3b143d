import { EventID } from '@/base/EventID';
import { listen } from '@/base/EventMgr';
import { GameLogic } from '@/core/GameLogic';
import { closeIfUnanswered } from '@/core/tips/closeIfUnanswered';
import type { Label } from '@/engine';
import type { Prop_TotalItem } from '@/game/items/Prop_TotalItem';
import type { PropImgSimple } from '@/game/items/PropImgSimple';
import { PropUtil } from '@/game/items/PropUtil';
import { NetApi } from '@/net/NetApi';
import { UIViewBase } from '@/ui/UIViewBase';
import type { ViewType } from '@/ui/ViewType';
import type { SimpleButton } from '@/widgets/SimpleButton';
import { UpgradeState } from '../EmployeeInfo';
import type { EmployeeEntry } from '../EmployeeManager';

declare module '@/ui/ViewType' {
  interface ViewParams {
    [ViewType.EmployeeBreakTipView]: { readonly data: EmployeeEntry };
  }
}

export interface EmployeeBreakTipParts {
  readonly headIcon: PropImgSimple;
  readonly txtCurLv: Label;
  readonly txtNextLv: Label;
  readonly txtFight: Label;
  readonly item: Prop_TotalItem;
  readonly breakBtn: SimpleButton;
}

/** What a break-through brings and costs. */
export class EmployeeBreakTipView extends UIViewBase<EmployeeBreakTipParts, ViewType.EmployeeBreakTipView> {
  override OnEnterStart(): void {
    closeIfUnanswered(this, NetApi.Employee_BreakLv);
    this.parts.breakBtn.RegisterClickFunction(this.OnBreakthroug_ClickCallBack, this);
  }

  override OnEnterDone(): void {
    this.InitView();
    const { info } = this.GetParam().data;
    listen(this, EventID.EMPLOYEE_INFO_UPDATE, () => info.UpgradeLvUp !== UpgradeState.NeedsBreak && this.SelfClose());
  }

  private InitView(): void {
    const { headIcon, txtCurLv, txtNextLv, txtFight, item } = this.parts;
    const { info } = this.GetParam().data;
    const next = info.NextEmployeeBreakLvCfg;
    headIcon.SetPropID(info.id);
    txtCurLv.text = info.EmployeeBreakLvCfg?.levelLimit ?? '';
    txtNextLv.text = next?.levelLimit ?? '';
    txtFight.text = info.fighting + (next?.fighting ?? 0);
    item.SetPropCount_model(info.breakCost);
  }

  private OnBreakthroug_ClickCallBack(): void {
    const { info } = this.GetParam().data;
    if (PropUtil.canPay(info.breakCost)) void GameLogic.Modules.Employee.req_EmployeeBreakLv(info.id);
  }
}
