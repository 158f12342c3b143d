/*
 * Turns each activity question and action into one call on NetRequestBase, and declares in
 * `subjects` how those calls bear on each other. Questions go through sendShared or sendAnew,
 * actions through promiseSend, succeed or sendRequest, so the way of sending is settled here and
 * not by the caller. Replies go straight back to whoever asked; this class stores none of them.
 * Where a result type includes undefined, the caller has to test for a missing reply.
 */
import { Logger } from '@/base/Logger';
import type { ApiArgs, ApiReply } from '@/net/ApiMap';
import { NetApi } from '@/net/NetApi';
import { type IsStillWanted, NetRequestBase, type OnFailure, type OnReply, type Subject } from '@/net/NetRequestBase';
import type { TeamAnswer } from './teams/teamsApi';

/**
 * Solo and multiple teams stand in one list, so each of the four team entries in `subjects` names
 * the solo question among those it changes too.
 */
const TEAM_QUESTIONS = [
  NetApi.SoloTeam_Init,
  NetApi.MultipleTeam_Init,
  NetApi.MultipleTeam_FriendList,
  NetApi.MultipleTeam_ApplyList,
  NetApi.MultipleTeam_LotteryInit,
];
/**
 * Shared by the order entry and the bonus-card entry; the order entry adds the VIP and
 * triggered-gift questions to it.
 */
const PURCHASE_QUESTIONS = [NetApi.Game_FirstDouble, NetApi.FirstChargeGift_Init, NetApi.Activity_Shop_BonusCard_Init];

/** The calls about activities. */
export class ActivityRequest extends NetRequestBase {
  /**
   * Each entry puts actions under inTurn, alone or atOnce, and names under `changes` the questions
   * whose answers they affect. Every action sent by the methods below has its place here, so a new
   * one wants an entry as well as a method. Creating an order changes no answers;
   * Recharge_Refresh, which follows it up, names them instead.
   */
  protected override readonly subjects: readonly Subject[] = [
    { inTurn: [NetApi.DailySignIn_DrawReward], changes: [NetApi.DailySignIn_Init] },
    { inTurn: [NetApi.DailySignIn_MakeUp], changes: [NetApi.DailySignIn_Init] },
    {
      inTurn: [NetApi.MultipleTeam_Join, NetApi.MultipleTeam_ApplyOneKey, NetApi.MultipleTeam_BigGift_DrawReward],
      changes: TEAM_QUESTIONS,
    },
    // The first answer to somebody stands.
    { alone: [NetApi.MultipleTeam_Apply], perTarget: 1, changes: TEAM_QUESTIONS },
    // Once and ten times are one wish, and so are the gifts to choose from for a partner.
    { alone: [NetApi.MultipleTeam_Lottery], changes: TEAM_QUESTIONS },
    { alone: [NetApi.MultipleTeam_SendGift_Friend], perTarget: 1, changes: TEAM_QUESTIONS },
    { inTurn: [NetApi.Activity_CrazyGachaTaskDone], perTarget: 1, changes: [NetApi.Activity_Time] },
    // Each tap on a price buys once more.
    { atOnce: [NetApi.Recharge_Create], changes: [] },
    {
      inTurn: [NetApi.Recharge_Refresh, NetApi.Recharge_FreeGift, NetApi.FirstChargeGift_DrawReward],
      changes: [...PURCHASE_QUESTIONS, NetApi.RoleInfo_vipInfo, NetApi.TriggerGift_Init],
    },
    { inTurn: [NetApi.Activity_Shop_BonusCard_Reward], perTarget: 1, changes: PURCHASE_QUESTIONS },
  ];

  req_time(): Promise<ApiReply<'activity.times'> | undefined> {
    return this.sendShared(NetApi.Activity_Time);
  }

  req_DailySignInInit(): Promise<ApiReply<'attendance.dailyInfo'> | undefined> {
    return this.sendShared(NetApi.DailySignIn_Init);
  }

  /**
   * `succeed` is typed without undefined, unlike promiseSend, so a failure does not show itself as
   * a missing reply.
   */
  req_DailySignIn_DrawReward(): Promise<ApiReply<'attendance.dailyAttendance'>> {
    return this.succeed(NetApi.DailySignIn_DrawReward);
  }

  req_DailySignIn_MakeUp(
    day: number,
    onResponse: OnReply<'attendance.dailyCompensate'>,
    onError: OnFailure,
    isStillWanted: IsStillWanted,
  ): void {
    // The outcome comes through the callbacks, and isStillWanted travels with the request. The
    // `false` sits where req_RefreshRechargeOrder passes `quiet`, so this call is not a quiet one.
    this.sendRequest(NetApi.DailySignIn_MakeUp, [day], onResponse, onError, false, isStillWanted);
  }

  req_CrazyGachaTaskDone(taskPortId: number): Promise<ApiReply<'sundry.crazySend'> | undefined> {
    return this.promiseSend(NetApi.Activity_CrazyGachaTaskDone, [taskPortId]);
  }

  req_WinRealFlowerInit(): Promise<ApiReply<'sundry.getNewFlowerUserIds'> | undefined> {
    return this.sendShared(NetApi.Activity_WinRealFlowerInit);
  }

  // Teams

  req_SoloTeam_Init() {
    return this.sendShared(NetApi.SoloTeam_Init);
  }

  req_MultipleTeam_Init() {
    return this.sendAnew(NetApi.MultipleTeam_Init);
  }

  req_MultipleTeam_FriendListInit() {
    return this.sendAnew(NetApi.MultipleTeam_FriendList);
  }

  req_MultipleTeam_ApplyListInit() {
    return this.sendAnew(NetApi.MultipleTeam_ApplyList);
  }

  req_MultipleTeam_JoinFriend(friendId: number, state: TeamAnswer) {
    return this.promiseSend(NetApi.MultipleTeam_Join, [friendId, state]);
  }

  req_MultipleTeam_Apply(userId: number, state: TeamAnswer) {
    return this.promiseSend(NetApi.MultipleTeam_Apply, [userId, state]);
  }

  req_MultipleTeam_ApplyOneKey(state: TeamAnswer) {
    return this.promiseSend(NetApi.MultipleTeam_ApplyOneKey, [state]);
  }

  req_MultipleTeam_LotteryInit(friendId: number) {
    return this.sendShared(NetApi.MultipleTeam_LotteryInit, friendId);
  }

  req_MultipleTeam_Lottery(friendId: number, ratio: number) {
    return this.promiseSend(NetApi.MultipleTeam_Lottery, [friendId, ratio]);
  }

  req_MultipleTeam_SendGift_Friend(friendId: number, index: number) {
    return this.promiseSend(NetApi.MultipleTeam_SendGift_Friend, [friendId, index]);
  }

  req_MultipleTeam_BigGift_DrawReward() {
    return this.promiseSend(NetApi.MultipleTeam_BigGift_DrawReward, []);
  }

  // Purchases

  /** By default: a web page, the first kind of payment, the web channel. */
  req_RechargeCreate(payId: number, system = 1, payType = 1, channel = 1, receiverId?: number) {
    // payId is the first parameter of the method but the fourth value of the call: with payId 7
    // and the defaults, the order is 1, 1, 1, 7.
    const order = [system, payType, channel, payId] as const;
    // A missing receiver is left out altogether and not sent as an empty place; receiver 42 makes
    // the call 1, 1, 1, 7, 42. The test is for undefined, so a receiver of 0 would still be sent.
    const args: ApiArgs<'recharge.createOrder'> = receiverId === undefined ? [...order] : [...order, receiverId];
    Logger.info(`recharge create params: ${JSON.stringify(args)}`);
    return this.succeed(NetApi.Recharge_Create, ...args);
  }

  req_RefreshRechargeOrder(orderId: string, quiet = false): Promise<ApiReply<'recharge.updateOrder'> | undefined> {
    // Wraps the callbacks of sendRequest in a promise that settles through whichever of the two is
    // called. A failure is logged and resolves to undefined, so the caller tests the reply where
    // it might have expected to catch an error.
    return new Promise((resolve) => {
      const onError: OnFailure = (failure) => {
        Logger.info(`refresh recharge order fail: ${JSON.stringify(failure)}`);
        resolve(undefined);
      };
      this.sendRequest(NetApi.Recharge_Refresh, [orderId], resolve, onError, quiet);
    });
  }

  req_Recharge_FreeGiftDraw(payId: number) {
    return this.promiseSend(NetApi.Recharge_FreeGift, [payId]);
  }

  req_Game_FirstDouble() {
    return this.sendShared(NetApi.Game_FirstDouble);
  }

  req_FirstChargeGift_Init() {
    return this.sendShared(NetApi.FirstChargeGift_Init);
  }

  req_FirstChargeGift_DrawReward(dayRowId: number) {
    return this.succeed(NetApi.FirstChargeGift_DrawReward, dayRowId);
  }

  req_ActivityShop_BonusCardInit() {
    return this.sendShared(NetApi.Activity_Shop_BonusCard_Init);
  }

  /**
   * Its entry in `subjects` names all three purchase questions, so a claimed card bears on the
   * first-double and first-charge answers as well as on the cards' own.
   */
  req_ActivityShop_BonusCardReward(cardId: number) {
    return this.succeed(NetApi.Activity_Shop_BonusCard_Reward, cardId);
  }
}
