import { Logger } from '@/base/Logger';
import { platform, type Socket } from '@/engine';
import { WsClientBase } from './WsClientBase';

const SHUT_DOWN_CODE = 4444;

/** A text-frame client over the platform's sockets. Nothing is queued: a frame sent while it is down is lost. */
export class WsClientBrowser extends WsClientBase {
  private ws: Socket | undefined;
  /** Counts the sockets made, so that the events of a replaced one can be told apart and ignored. */
  private generation = 0;

  /** Resolves on open. A failure is reported to the handlers only, and leaves the promise pending. */
  connect(): Promise<boolean> {
    if (this.isConnected) return Promise.resolve(true);
    const generation = ++this.generation;
    const ifCurrent = (action: () => void) => generation === this.generation && action();
    this.ws?.close();
    Logger.WssSend(this.PublicUrl, 'Connect=>');
    return new Promise((resolve) => {
      this.ws = platform().sockets.open(this.url, {
        onOpen: () => ifCurrent(() => this.opened(resolve)),
        onMessage: (frame) => ifCurrent(() => this.wsfunc?.onmessage(frame)),
        onError: () => ifCurrent(() => this.lost('onerror')),
        onClose: () => ifCurrent(() => this.lost('onclose')),
      });
    });
  }

  send(text: string): void {
    if (this.ws?.state !== 'open') {
      Logger.NetError('WebSocket 未连接');
      return;
    }
    try {
      this.ws.send(text);
    } catch (error) {
      Logger.NetError(error, '消息发送失败:');
    }
  }

  /** The close reaches `onclose` like any other. */
  shutDown(): void {
    this.ws?.close(SHUT_DOWN_CODE, 'shutDown');
  }

  private opened(resolve: (isOpen: boolean) => void): void {
    this.isConnected = true;
    this.wsfunc?.onopen();
    resolve(true);
  }

  private lost(handler: 'onerror' | 'onclose'): void {
    this.isConnected = false;
    if (handler === 'onclose') this.ws = undefined;
    this.wsfunc?.[handler]();
  }
}
