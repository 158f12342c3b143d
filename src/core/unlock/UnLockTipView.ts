import { EventID } from '@/base/EventID';
import { listen } from '@/base/EventMgr';
import { localize } from '@/base/localization';
import { formatObjectProperty } from '@/config/ConfigObjectParam';
import { firstAmount, type ItemAmount } from '@/config/ConfigUtil';
import type { Label } from '@/engine';
import type { PropImgSimple } from '@/game/items/PropImgSimple';
import { PropUtil } from '@/game/items/PropUtil';
import { UIViewBase } from '@/ui/UIViewBase';
import type { ViewType } from '@/ui/ViewType';
import type { SimpleButton } from '@/widgets/SimpleButton';
import { GameLogic } from '../GameLogic';
import { type UnLockTipData, UnLockTipType } from './UnLockTipData';

declare module '@/ui/ViewType' {
  interface ViewParams {
    [ViewType.UnLockTipView]: UnLockTipData;
  }
}

/** The tutorial's step at which the player confirms the purchase of a field. */
const BUY_FIELD_GUIDE = 100901;
const CONFIRM_STEP = 2;

interface Parts {
  readonly txtDes: Label;
  readonly imgIcon: PropImgSimple;
  readonly txtNum: Label;
  readonly txtTipByConsumeTip: Label;
  readonly btnCancel: SimpleButton;
  readonly btnVerify: SimpleButton;
}

/** Asks before a field or a sell table is bought. It waits for the server's answer only in the tutorial. */
export class UnLockTipView extends UIViewBase<Parts, ViewType.UnLockTipView> {
  override OnEnterStart(): void {
    const { txtDes, imgIcon, txtNum, txtTipByConsumeTip, btnCancel, btnVerify } = this.parts;
    // Taken now, so that what is bought is always what is shown.
    const offer = this.GetParam();
    const price = firstAmount(formatObjectProperty(offer.price));
    if (!price) throw new Error('The offer has no price');
    txtDes.text = localize('是否消耗');
    txtTipByConsumeTip.text = localize('解锁');
    txtNum.text = localize(`X${price.count}`);
    imgIcon.SetPropID(price.itemId);
    btnCancel.RegisterClickFunction(this.SelfClose, this);
    btnVerify.RegisterClickFunction(() => this.buy(offer, price), this);
    GameLogic.Modules.Guide.addUICatch(BUY_FIELD_GUIDE, [CONFIRM_STEP], btnVerify.node);
  }

  private buy({ type, id }: UnLockTipData, price: ItemAmount): void {
    if (!PropUtil.canPay(price)) return;
    if (type === UnLockTipType.Field) GameLogic.Modules.Field.sendUnLockRequest(id);
    else if (type === UnLockTipType.SellTable) GameLogic.Modules.FlowerSell.SendUnLockSellMsg(id);
    // The tutorial needs the button until the field is the player's.
    const isTutorial = GameLogic.Modules.Guide.IsStepRuning(BUY_FIELD_GUIDE, CONFIRM_STEP);
    if (isTutorial) listen(this, EventID.MAP_FIELD_UNLOCK, this.SelfClose);
    else this.SelfClose();
  }
}
