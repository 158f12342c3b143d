/** The families of requests that the host app serves. */
export enum SDK_CMD {
  /** Has no family: never answered. */
  Test = 0,
  AD = 1,
  Quick = 2,
  Share = 3,
  Gravity = 4,
  Think = 5,
}

export enum SDK_code {
  succ = 0,
  fail = -1,
}

/** The bridge channel on which the host listens. */
export const HOST_CHANNEL = 'toApkApi';

/** The kind word that comes with each message of the host. */
export enum SDKMessageKind {
  Response = 'onResponse',
  AsyncCall = 'onAsyncCall',
  Push = 'onPush',
}

export interface SDKPayload<Data = unknown> {
  subcmd: number;
  data?: Data;
}

export interface SDKRequest {
  reqid: number;
  env: string;
  cmd: SDK_CMD;
  reqdata: SDKPayload;
}

/** A reply or a push of the host. */
export interface SDKModel_res<Data = unknown> {
  reqid: number;
  cmd: SDK_CMD;
  code: SDK_code;
  result?: SDKPayload<Data>;
}

/** Makes reply models. */
export class SDKModelUtil {
  static createModel(msg: SDKModel_res): SDKModel_res {
    return { ...msg };
  }

  /** A success that hands a request its own data back. */
  static createModelFromSend(msg: SDKRequest): SDKModel_res {
    return { ...msg, code: SDK_code.succ, result: msg.reqdata };
  }
}
