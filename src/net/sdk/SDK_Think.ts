import { type Properties, toNestedRecord } from './properties';
import { SDKConifg } from './SDKConfig';
import { SDK_CMD, type SDKModel_res } from './SDKMessage';
import { SDKModuleBase } from './SDKModuleBase';
import type { SDKSenderBase } from './SDKSenderBase';
import { SDK_SubCMD_Think } from './SDKSubCommands';
import { SDKThinkUtil } from './SDKThinkUtil';

/** Event names. Item changes are reported besides, under the name of the call that made them. */
export enum SDK_Think_TraceKey {
  test = 'test',
  register = 'register',
  login = 'login',
  guide = 'guide',
  task_Get = 'task_Get',
  task_completed = 'task_completed',
  gt_ad_button_click = 'gt_ad_button_click',
  gt_ad_show = 'gt_ad_show',
}

export enum ThinkDebugType {
  Normal = 0,
  Debug = 1,
  DebugOnly = 2,
}

/** Reports to the event analytics service. Nobody needs to wait for a report: a failed one is only logged. */
export class SDK_Think extends SDKModuleBase {
  constructor(sender: SDKSenderBase) {
    super(sender, SDK_CMD.Think);
  }

  init(debugType = ThinkDebugType.Normal): Promise<SDKModel_res> {
    const { AppId, Server_url } = SDKConifg.Think;
    return this.send(SDK_SubCMD_Think.req_init, { debugType, TA_APP_ID: AppId, TA_SERVER_URL: Server_url });
  }

  /** Names the account of every later event. */
  login(accountId: string): Promise<SDKModel_res> {
    return this.send(SDK_SubCMD_Think.req_login, accountId);
  }

  userRegister(accountId: string): Promise<SDKModel_res> {
    return this.send(SDK_SubCMD_Think.req_userRegister, accountId);
  }

  setSuperProperties(): Promise<SDKModel_res> {
    return this.send(SDK_SubCMD_Think.req_superProperties, SDKThinkUtil.get_public_properties());
  }

  enableAutoTrack(): Promise<SDKModel_res> {
    return this.send(SDK_SubCMD_Think.req_enableAutoTrack);
  }

  /** Names and keys begin with a letter and hold at most 50 letters, digits and "_". */
  track(eventName: string, properties: Properties = {}): Promise<SDKModel_res> {
    void this.setSuperProperties();
    return this.send(SDK_SubCMD_Think.req_track, {
      properties: SDKThinkUtil.toTrackMsg(eventName, properties),
      traceKey: eventName,
    });
  }

  track_task_complete(taskId: number): void {
    void this.track(SDK_Think_TraceKey.task_completed, { task_id: taskId });
  }

  userSet(properties: Properties): Promise<SDKModel_res> {
    return this.send(SDK_SubCMD_Think.req_userSet, toNestedRecord(properties));
  }

  /** Sets only the properties that have no value yet. */
  userSetOnce(properties: Properties): Promise<SDKModel_res> {
    return this.send(SDK_SubCMD_Think.req_userSetOnce, toNestedRecord(properties));
  }
}
