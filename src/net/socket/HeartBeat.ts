import { CDHelper } from '@/base/CDHelper';
import { NetApi } from '../NetApi';
import { WssManager } from './WssManager';

const PING_SECONDS = 30;
const ENDLESS = 0;

/** Pings both sockets. The msg socket's answer sets the server clock; no answer is awaited. */
export class HeartBeatReq {
  Ping(): void {
    WssManager.Instance.SendMsg(NetApi.Ping, []);
    WssManager.Instance.SendChatPing();
  }
}

/** Keeps the sockets in use while the player is on a map. */
export class HeartBeat {
  private _isRunning = false;
  private _loopId = 0;
  private readonly _req = new HeartBeatReq();

  Start(): void {
    if (this._isRunning) return;
    this._isRunning = true;
    this._loopId = CDHelper.Instance.Loop(this.doHeartBeat, this, ENDLESS, PING_SECONDS);
  }

  Stop(): void {
    if (!this._isRunning) return;
    this._isRunning = false;
    CDHelper.Instance.off(this._loopId);
  }

  doHeartBeat(): void {
    this._req.Ping();
  }
}
