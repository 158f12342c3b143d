import { firstAmount, type ItemAmount } from '@/config/ConfigUtil';
import { GameLogic } from '@/core/GameLogic';
import { RedPointUtil } from '@/core/redpoint/RedPointUtil';
import { RedDotType } from '@/core/redpoint/redPointApi';
import { Function_ID } from '@/core/unlock/Function_ID';
import { PropUtil } from '@/game/items/PropUtil';
import type { OnReply } from '@/net/NetRequestBase';
import type { ActivityRequest } from '../ActivityRequest';
import { DailySignData } from './DailySignData';

/** The activity module's share of the monthly sign-in. A request that fails changes nothing and does not call `done`. */
export class DailySignIn {
  private dailySign: DailySignData | undefined;

  constructor(private readonly request: ActivityRequest) {}

  /** Absent before the screen's first opening. */
  get DailySignDt(): DailySignData | undefined {
    return this.dailySign;
  }

  /** Nothing when the next make-up is free. */
  get makeUpPrice(): ItemAmount | undefined {
    return firstAmount(
      GameLogic.Modules.User.purchase.GetPurchase(Function_ID.DailySignIn_1017)?.NextPurchaseCfg?.cost,
    );
  }

  async req_DailySignIn_Init(done: () => void, failed?: () => void): Promise<void> {
    const reply = await this.request.req_DailySignInInit();
    if (!reply) return failed?.();
    this.dailySign = new DailySignData(reply);
    done();
  }

  async req_DailySignIn_SignIn(done: () => void): Promise<void> {
    const { deltaItems } = await this.request.req_DailySignIn_DrawReward();
    this.dailySign?.signDay.push(this.dailySign.curDay);
    PropUtil.ShowRewardPanel_AddBag(deltaItems);
    RedPointUtil.ChangeRedDotState(RedDotType.dailyAttendance, 0);
    done();
  }

  /** Costs `seenPrice`. `askAgain` runs instead when an earlier make-up has raised the price by then. */
  req_DailySignIn_MakeUp(day: number, seenPrice: ItemAmount | undefined, done: () => void, askAgain: () => void): void {
    const isAtPrice = (isSure: boolean) => isSure && this.makeUpPrice?.count === seenPrice?.count;
    const onSigned: OnReply<'attendance.dailyCompensate'> = ({ deltaItems }) => {
      this.dailySign?.signDay.push(day);
      PropUtil.ShowRewardPanel_AddBag(deltaItems);
      GameLogic.Modules.User.purchase.AddPurchase(Function_ID.DailySignIn_1017, 1);
      done();
    };
    this.request.req_DailySignIn_MakeUp(day, onSigned, ({ isOutdated }) => isOutdated && askAgain(), isAtPrice);
  }
}
