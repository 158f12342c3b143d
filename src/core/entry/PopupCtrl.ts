import { Logger } from '@/base/Logger';
import { Singleton } from '@/base/Singleton';
import { ActionCtrl } from '@/game/guide/ActionCtrl';
import { GameCtrl, GameState } from '@/launcher/GameCtrl';
import { ViewType } from '@/ui/ViewType';
import { GameLogic } from '../GameLogic';

export enum PopupState {
  None = 0,
  opening = 1,
}

const NO_POPUP = { state: PopupState.None, vt: ViewType.None };

/** Shows the popups that greet the player, one at a time. */
export class PopupCtrl extends Singleton {
  private readonly waitPopQueue: { readonly vt: ViewType; readonly param: unknown }[] = [];
  private currentOpenInfo: { readonly state: PopupState; readonly vt: ViewType } = NO_POPUP;

  static get Instance(): PopupCtrl {
    return PopupCtrl.GetInstance();
  }

  /** A popup that would interrupt a guide or a story is dropped for good. */
  addPop(vt: ViewType, param: unknown = null): void {
    if (GameLogic.Modules.Guide.isGuideRuning) Logger.info(vt, '正在播放引导 不插入扑脸');
    else if (ActionCtrl.Instance.IsDialoguePlaying) Logger.info(vt, '正在播放剧情 不插入扑脸');
    else this.waitPopQueue.push({ vt, param });
  }

  /** Called once a second while the player is at home. */
  CheckPopLoop(): void {
    if (this.currentOpenInfo.state === PopupState.None) this.openNext();
  }

  /** Told when a popup has closed or was skipped. After any other report, the queue waits for the next check. */
  CallPopClose(vt: ViewType): void {
    const { state, vt: expected } = this.currentOpenInfo;
    this.currentOpenInfo = NO_POPUP;
    const isRunning = GameCtrl.Instance.State === GameState.GameRuning;
    if (isRunning && state === PopupState.opening && vt === expected) this.openNext();
  }

  private openNext(): void {
    const next = this.waitPopQueue.shift();
    if (!next) return;
    this.currentOpenInfo = { state: PopupState.opening, vt: next.vt };
    ActionCtrl.Instance.PopOpenView(next.vt, next.param);
  }
}
