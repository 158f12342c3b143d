import { EventID, type EventPayload } from '@/base/EventID';
import { EventMgr } from '@/base/EventMgr';
import { CJTable } from '@/config/CJTable';
import { tlan } from '@/config/tlan';
import { platform } from '@/engine';
import { ActionCtrl } from '@/game/guide/ActionCtrl';
import { FailureMessage, FailureText } from '@/ui/FailureMessage';
import { UIManager } from '@/ui/UIManager';
import { ViewType } from '@/ui/ViewType';
import { ModuleManagerBase } from '../ModuleManagerBase';
import { ZqLocalSave } from '../ZqLocalSave';
import { ZqLocalSaveKey } from '../ZqLocalSaveKey';
import { Tip_TodayHintEnum } from './Tip_TodayHintEnum';
import { TipsUtil } from './TipsUtil';

/** Gets true for "确定", and false for any other way of closing the dialog. It is called on the caller's target. */
export type ConfirmHandler = (confirmed: boolean) => void;

const SILENCED = '1';
const ASKING = '0';
/** As long as a floating tip stays. */
const READING_MS = 2000;

/** The shared confirm dialog with its "not again today" marks, the tips of refused calls, and the lost connection. */
export class GlobalTipManager extends ModuleManagerBase {
  private toldAt = -Infinity;

  static get Instance(): GlobalTipManager {
    return GlobalTipManager.GetInstance();
  }

  override __Awake__(): void {
    EventMgr.on(EventID.NET_ERROR_TIP, this.OnNetErrorCode_EventCallBack, this);
    EventMgr.on(EventID.NEWS_MISSED, this.onUnanswered, this);
    EventMgr.on(EventID.ACTION_NOT_SENT, this.onNotSent, this);
    EventMgr.on(EventID.WSS_CLOSE, this.wssclose, this);
  }

  ShowTipViewByComTip(
    txtTip: string,
    targetArgs: object,
    clickHandler: ConfirmHandler,
    hintType = Tip_TodayHintEnum.None,
  ): void {
    UIManager.Instance.Open(ViewType.TipView, {
      params: { isShowConsume: false, txtTip, hintType, targetArgs, clickHandler },
    });
  }

  /** The text holds the words before the cost, a ";" and the words after it. */
  ShowTipViewByConsumeTip(
    txtTip: string,
    itemID: number,
    consumeNum: number,
    targetArgs: object,
    clickHandler: ConfirmHandler,
    hintType = Tip_TodayHintEnum.None,
  ): void {
    UIManager.Instance.Open(ViewType.TipView, {
      params: { isShowConsume: true, txtTip, itemID, consumeNum, hintType, targetArgs, clickHandler },
    });
  }

  /** Whether the player has silenced this kind today. */
  GetTipHintType(kind: Tip_TodayHintEnum): boolean {
    const [date, mark] = ZqLocalSave.GetValue_byAnykey(ZqLocalSaveKey.Tip_TodayHint_ + kind, '').split('|');
    if (mark === undefined) return false;
    if (date === today()) return mark === SILENCED;
    this.ResetTipHintType(kind);
    return false;
  }

  SetTipHintType(kind: Tip_TodayHintEnum): void {
    saveMark(kind, SILENCED);
  }

  ResetTipHintType(kind: Tip_TodayHintEnum): void {
    saveMark(kind, ASKING);
  }

  private OnNetErrorCode_EventCallBack({ Params1: code }: EventPayload<EventID.NET_ERROR_TIP>): void {
    const error = code === undefined ? undefined : CJTable.Instance.Config_error_code_map.get(code);
    if (error?.is_show === 1) TipsUtil.ShowFloat(tlan(error.error_code_key));
  }

  /** One word is enough for all that was on its way when it appeared. */
  private onUnanswered(call: EventPayload<EventID.NEWS_MISSED>): void {
    const askedAt = call?.Params2;
    if (askedAt !== undefined && askedAt >= this.toldAt) this.tellUnsure();
  }

  private onNotSent({ Params1: isInDoubt }: EventPayload<EventID.ACTION_NOT_SENT>): void {
    if (isInDoubt) this.tellUnsure();
    else TipsUtil.ShowFloat(FailureText.Tap);
  }

  private tellUnsure(): void {
    const now = platform().clock.elapsed();
    if (now < this.toldAt + READING_MS) return;
    this.toldAt = now;
    TipsUtil.ShowFloat('网络不稳定，正在核对…');
  }

  private wssclose(): void {
    // The reconnect mask, or a tutorial's mask and touch filter, would keep the player from the prompt's button.
    ActionCtrl.Instance.OnConnectionLost();
    // The prompt's own code may be out of reach too, and without the prompt there is no way on.
    const retry = () => FailureMessage.show(FailureText.Request, () => this.wssclose());
    UIManager.Instance.Open(ViewType.PromptView, { openCallBack: (error) => error && retry() });
  }
}

/** By the device's clock, in UTC. */
function today(): string {
  return new Date(platform().clock.now()).toISOString().slice(0, 'yyyy-mm-dd'.length);
}

function saveMark(kind: Tip_TodayHintEnum, mark: string): void {
  ZqLocalSave.SetValue_byAnykey(ZqLocalSaveKey.Tip_TodayHint_ + kind, `${today()}|${mark}`);
}
