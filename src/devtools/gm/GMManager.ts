/*
 * Turns console cheats into calls on GMRequest and, where a cheat alters something the client
 * holds, applies the change inside the reply callback. Nothing is sent until __Awake__ has made
 * the request object; before that the optional calls simply do nothing. A change of the main task
 * takes two steps: the wanted id is kept, and the change event goes out when a pushed task carries
 * that id.
 */
import { EventID } from '@/base/EventID';
import { EventMgr } from '@/base/EventMgr';
import { Logger } from '@/base/Logger';
import { GameLogic } from '@/core/GameLogic';
import { ZqCore } from '@/launcher/ZqCore';
import { typedInteger } from '../typedNumber';
import { GMRequest } from './GMRequest';

type Complete = (() => void) | undefined;

/**
 * Width to which each coordinate is zero-padded before x and y are joined into one digit string.
 */
const COORDINATE_DIGITS = 3;
const NO_CLAIMED_TASK = 0;

/** The console's cheats, each with what it changes in the running client. It is no game module. */
export class GMManager {
  /**
   * Undefined until NewMe has run; a later NewMe replaces the instance.
   */
  static Ins: GMManager | undefined;

  private gmRequest: GMRequest | undefined;
  /**
   * The task id last asked for, held until a push shows that the task has arrived. A newer request
   * overwrites it.
   */
  private awaitedMission: number | undefined;

  /**
   * Creates the instance but does not wake it: __Awake__ must follow before a cheat can send
   * anything.
   */
  static NewMe(): GMManager {
    GMManager.Ins = new GMManager();
    return GMManager.Ins;
  }

  __Awake__(): void {
    this.gmRequest = new GMRequest();
    EventMgr.on(EventID.MAIN_TASK_PUSH_CHANGE, this.onMainTaskPushed, this);
  }

  /**
   * The caller's callback runs after the returned items are in the bag, so it can already read the
   * new counts.
   */
  addResRequest(complete: Complete, id: number, cnt: number): void {
    this.gmRequest?.addRes(intoBag(complete), id, cnt);
  }

  delResRequest(complete: Complete, id: number): void {
    this.gmRequest?.delRes(intoBag(complete), id);
  }

  /**
   * Takes the level from the reply, whether it comes as a number or as text. If that does not
   * parse, or parses to 0, the requested level is used: "12" gives 12, while a missing value
   * becomes NaN and gives lv.
   */
  changePlayerLv(complete: Complete, lv: number): void {
    this.gmRequest?.changePlayerLv(({ planyLevel }) => {
      GameLogic.Modules.User.userInfo.grantLevel(Number.parseInt(String(planyLevel), 10) || lv);
      complete?.();
    }, lv);
  }

  /**
   * The flower leaves the local list when the reply comes, not when the request is sent.
   */
  deleteFlower(flowerId: number): void {
    this.gmRequest?.gmDelCultivate(flowerId, (reply) => {
      Logger.info(reply, '删除结果：');
      GameLogic.Modules.Flowers.RemoveUnlockFlower(flowerId);
    });
  }

  /**
   * The client clock is set on the reply, to the same value that was sent, so it does not run
   * ahead of the server.
   */
  changeServerTime(time: number): void {
    this.gmRequest?.gmChangeServerTime(time, () => ZqCore.timer.setServerTime(time));
  }

  onRich(): void {
    this.gmRequest?.onRich((reply) => ZqCore.GM?.GMTool?.AddDeltaItems(reply));
  }

  /**
   * Sends nothing when the group is no integer or the joined coordinates hold anything but digits.
   * For example x "12" and y "7" give "012007", while x "-5" pads to "0-5" and is refused with a
   * log line. An empty coordinate pads to "000" and counts as zero.
   */
  homecmd(cmd: number, group: string, x: string, y: string): void {
    const groupId = typedInteger(group);
    if (groupId === undefined) return;
    const data = x.padStart(COORDINATE_DIGITS, '0') + y.padStart(COORDINATE_DIGITS, '0');
    if (/^\d+$/.test(data)) this.gmRequest?.gmHomeCmd(cmd, groupId, data);
    else Logger.info(` ********* 不是坐标:${x},${y} ****** `);
  }

  saveEmpPlant(land: string): void {
    this.gmRequest?.saveEmpPlant(land, switchTimeline);
  }

  saveEmpFlower(employeeId: string, flowerId: string): void {
    this.gmRequest?.saveEmpFlower(employeeId, flowerId, switchTimeline);
  }

  empAddWater(water: string): void {
    this.gmRequest?.empAddWater(water, switchTimeline);
  }

  changePvepower(value: number): void {
    this.gmRequest?.gmpve(value);
  }

  /**
   * The id is noted before the request goes out, so a push that overtakes the reply is still
   * recognised.
   */
  changeMission(missionId: number): void {
    this.awaitedMission = missionId;
    this.gmRequest?.gmChangeMission(missionId, (reply) => Logger.info(reply));
  }

  addFighting(value: number): void {
    this.gmRequest?.gmAddFighting(value, (reply) => Logger.info(reply));
  }

  /** In play a push brings only progress, so the locks and entrances must be told that the task is another. */
  private onMainTaskPushed(): void {
    if (GameLogic.Modules.taskManager.mainTaskInfo?.id !== this.awaitedMission) return;
    // Cleared before the event is emitted, so that later progress pushes for the same task do not
    // announce it as new again.
    this.awaitedMission = undefined;
    EventMgr.emit(EventID.MAIN_TASK_CHANGE, { Params1: NO_CLAIMED_TASK });
  }
}

/**
 * Builds a reply handler that books the reply's item changes and then calls the optional callback.
 * Adding and deleting share it, since both replies carry their changes in deltaItems.
 */
function intoBag(complete: Complete): (reply: { readonly deltaItems?: string[] }) => void {
  return ({ deltaItems }) => {
    GameLogic.Modules.Bag.addToBagByStringArr(deltaItems);
    complete?.();
  };
}

/**
 * Shared reply handler of the three employee cheats. A reply without start is announced as false,
 * and the employees are started only when it is true and the player is in their own home.
 */
function switchTimeline(reply: { readonly start?: boolean }): void {
  const { Home, NPC } = GameLogic.Modules;
  EventMgr.emit(EventID.EMPLOYEE_TIMELINE_START, { Params1: reply.start ?? false });
  Logger.info(reply);
  // The game itself never fetches a schedule, and without one there is nobody to wake.
  if (reply.start && Home.is_InMyHome) void NPC.startEmployees();
}
