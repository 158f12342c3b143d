import { EventID, type EventPayload } from '@/base/EventID';
import { listen } from '@/base/EventMgr';
import { MoneyType } from './Money';
import { PropResItem, type PropResItemParts } from './PropResItem';

export interface MoneyItemParts extends PropResItemParts {
  /** Diamonds by default. */
  readonly moneyType?: number;
}

/** The resource cell of a currency, which also follows changes that do not pass through the bag. */
export class MoneyItem extends PropResItem<MoneyItemParts> {
  moneyType: number = this.parts.moneyType ?? MoneyType.bonusMoney;

  override start(): void {
    super.start();
    listen(this, EventID.USER_MONEY_UPDATE, this.OnMoneyUpdate);
  }

  override onEnable(): void {
    this.SetPropItem(this.moneyType);
  }

  /** Any item will do: some shops charge props. */
  SetMoneyItem(id: number): void {
    this.moneyType = id;
    this.SetPropItem(id);
  }

  OnMoneyUpdate({ Params1 }: EventPayload<EventID.USER_MONEY_UPDATE>): void {
    if (Params1.includes(this.moneyType)) this.RefreshCnt();
  }
}
