/*
 * Answers what a tap or an action may lead to, and opens the notices for a higher level or
 * prosperity. Taps are handed to rule objects, which return a description of the outcome and open
 * nothing themselves; the caller acts on it. The notices run the other way: events subscribed to
 * on entering the game arrive here and open views, provided the game is in its running state.
 */
import { EventID, type EventPayload } from '@/base/EventID';
import { EventMgr } from '@/base/EventMgr';
import type { CJ_action } from '@/config/CJ_ConfigFile';
import type { HomeCtrl } from '@/game/characters/HomeCtrl';
import { ActionCtrl } from '@/game/guide/ActionCtrl';
import { GameCtrl, GameState } from '@/launcher/GameCtrl';
import { UIManager } from '@/ui/UIManager';
import { ViewType } from '@/ui/ViewType';
import { GameLogic } from '../GameLogic';
import { isInGuild } from '../isInGuild';
import { ModuleManagerBase } from '../ModuleManagerBase';
import { Function_ID } from '../unlock/Function_ID';
import {
  CanDo_CheckAction,
  CanDo_Field,
  type CanDo_Field_ClickHandleInfo,
  CanDo_Table,
  type SellTableTap,
} from './tapRules';

/** Decides what the player may do, and celebrates a rise in level or prosperity. */
export class CanDoManager extends ModuleManagerBase {
  /**
   * The rules only store the manager here. They reach other modules when a tap comes, since those
   * may not exist yet during construction.
   */
  private readonly fieldRule = new CanDo_Field(this);
  private readonly tableRule = new CanDo_Table(this);
  private readonly actionRule = new CanDo_CheckAction(this);
  /** What the notice of prosperity was opened with. */
  private prosperity = { bF: 0, nF: 0 };

  static get Instance(): CanDoManager {
    return CanDoManager.GetInstance();
  }

  get homeCtrl(): HomeCtrl {
    return GameLogic.Modules.Home;
  }

  get can_plant_water1key(): boolean {
    return GameLogic.Modules.Unlock.checkIsUnlock(Function_ID.One_key_water);
  }

  get can_plant_harvest1key(): boolean {
    return GameLogic.Modules.Unlock.checkIsUnlock(Function_ID.One_key_harvest);
  }

  get can_plant_speedup1key(): boolean {
    return GameLogic.Modules.Unlock.checkIsUnlock(Function_ID.One_key_SpeedUp);
  }

  get can_plant_broke1key(): boolean {
    return GameLogic.Modules.Unlock.checkIsUnlock(Function_ID.One_key_remove);
  }

  /**
   * This hook runs once in a run, so each listener is added once; a hook that repeats per map
   * would stack them.
   */
  override __OnEnterGame__(): void {
    EventMgr.on(EventID.USER_LV_UPDATE, this.OnLvUp, this);
    EventMgr.on(EventID.USER_FIGHTING_CHANGED, this.OnFightingUp, this);
  }

  /** Fields are counted from 1. */
  OnClick_Field(index: number): CanDo_Field_ClickHandleInfo {
    return this.fieldRule.Can_Open_FarmingView(index);
  }

  /** Tables are counted from 1. */
  OnClick_SellTable(index: number): CanDo_Field_ClickHandleInfo<SellTableTap> {
    return this.tableRule.Can_Open_SellTabelView(index);
  }

  CheckAndDoAction(actionId: number): void {
    this.actionRule.CheckAndDoAction(actionId);
  }

  /**
   * Without a config the answer is false and no tip appears. Pass false for `isShowTip` to ask
   * silently.
   */
  CheckActionFunctionOpen(actionCfg: CJ_action | null | undefined, isShowTip = true): boolean {
    return !!actionCfg && GameLogic.Modules.Unlock.checkIsUnlock(actionCfg.Function_ID, isShowTip);
  }

  OpenGuild(): void {
    ActionCtrl.Instance.OpenView_Action(isInGuild() ? ViewType.GuildView : ViewType.JoinGuildVIew);
  }

  private OnLvUp(): void {
    const { Guide, User, Bonus, Field } = GameLogic.Modules;
    if (GameCtrl.Instance.State !== GameState.GameRuning || Guide.isGuideRuning) return;
    const { changeInfo: lv } = User.userInfo;
    // A push that comes late tells of a level that the client has caught up with.
    if (lv.bLv === lv.nLv) return;
    // The bonus changes are read now and travel with the level change, so the view gets both as
    // they stand at this event.
    const params = { lv, bonusDeltas: Bonus.currentBonusDeltas };
    UIManager.Instance.Open(ViewType.LvUpView, { params });
    ActionCtrl.Instance.cutdownDrag();
    Field.cancelSelect();
  }

  private OnFightingUp({ Params1: { bF, nF } }: EventPayload<EventID.USER_FIGHTING_CHANGED>): void {
    if (GameCtrl.Instance.State !== GameState.GameRuning) return;
    // A notice that is still loading takes no new parameters.
    if (UIManager.Instance.checkIsOpening(ViewType.FightingUpView)) {
      // The waiting view was given this very object, so changing it in place reaches the view.
      // `bF` stays: rises from 100 to 120 and then to 150 are shown as one, from 100 to 150.
      this.prosperity.nF = nF;
      return;
    }
    // A fresh object for each notice keeps later changes away from the parameters of an earlier
    // one.
    this.prosperity = { bF, nF };
    UIManager.Instance.Open(ViewType.FightingUpView, { params: this.prosperity });
  }
}
