import type { ApiReply } from '@/net/ApiMap';
import { NetApi } from '@/net/NetApi';
import { NetRequestBase } from '@/net/NetRequestBase';

/** The calls about activities. */
export class ActivityRequest extends NetRequestBase {
  req_time(): Promise<ApiReply<'activity.times'> | undefined> {
    return this.promiseSend(NetApi.Activity_Time, []);
  }

  req_DailySignInInit(): Promise<ApiReply<'attendance.dailyInfo'> | undefined> {
    return this.promiseSend(NetApi.DailySignIn_Init, []);
  }

  req_DailySignIn_DrawReward(): Promise<ApiReply<'attendance.dailyAttendance'>> {
    return this.succeed(NetApi.DailySignIn_DrawReward);
  }

  req_DailySignIn_MakeUp(day: number): Promise<ApiReply<'attendance.dailyCompensate'>> {
    return this.succeed(NetApi.DailySignIn_MakeUp, day);
  }

  req_CrazyGachaTaskDone(taskPortId: number): Promise<ApiReply<'sundry.crazySend'> | undefined> {
    return this.promiseSend(NetApi.Activity_CrazyGachaTaskDone, [taskPortId]);
  }

  req_WinRealFlowerInit(): Promise<ApiReply<'sundry.getNewFlowerUserIds'> | undefined> {
    return this.promiseSend(NetApi.Activity_WinRealFlowerInit, []);
  }
}
