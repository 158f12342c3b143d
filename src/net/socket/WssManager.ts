import { EventID } from '@/base/EventID';
import { EventMgr } from '@/base/EventMgr';
import { Logger } from '@/base/Logger';
import { Singleton } from '@/base/Singleton';
import { guarded, platform } from '@/engine';
import { GameCtrl } from '@/launcher/GameCtrl';
import { ZqCore } from '@/launcher/ZqCore';
import type { NotifyData, NotifyType, RelayMap } from '../ApiMap';
import { CallOrder } from '../CallOrder';
import { isRawReply, parseReply } from '../http/RequestRecord';
import { NetApi } from '../NetApi';
import { NetConfig } from '../NetConfig';
import { ListenerRegistry } from './ListenerRegistry';
import { ReconnectingSocket } from './ReconnectingSocket';
import {
  CHAT_PING,
  NOTIFY_MSG_TYPE,
  type Wss_ChatCmd,
  type Wss_NotifyType,
  Wss_RelayPush,
  type Wss_RelayReq,
  Wss_ServerType,
} from './WssEnums';
import { buildFrame, frameType, Wss_ChatData, WssRelayPushData } from './WssFrames';

/** What a notification handler receives: one record for each registration, which every frame fills anew. */
export interface WssData<T extends NotifyType> {
  notifyType: T;
  msgData: NotifyData<T>;
  /** The value given at registration. */
  params: unknown;
}

/** What a chat or relay handler receives: one record for each registration, as above. */
export interface WssChatData<T extends Wss_RelayPush> {
  type: T;
  msgData: RelayMap[T];
}

type AnyHandler = (data: never) => void;

/** A clock set beyond this would make every date invalid. */
const LAST_UNIX_SECOND = 8.64e12;
const LONGEST_PING_MS = 2000;
const TEST_CLOSE_DELAY_MS = 2000;

/**
 * The game's two long-lived connections: the msg socket brings notifications and the server time,
 * the chat socket carries chat and the presence of other players. A game module, started at every map entry.
 */
export class WssManager extends Singleton {
  static get Instance(): WssManager {
    return WssManager.GetInstance();
  }

  /** Both sockets have been open at some time. */
  isConnent = false;
  /** The server has sent a fatal error: neither socket connects again in this run. */
  private isErrorReconnecting = false;
  private hasMsgOpened = false;
  private disConnectCall: (() => void) | undefined;
  private reConnectCall: (() => void) | undefined;
  private readonly _ws_msg_listener = new ListenerRegistry<unknown>();
  private readonly _ws_chat_listener = new ListenerRegistry<RelayMap[Wss_RelayPush]>();

  /** When the first ping that has yet to be answered went out, by the device's clock. */
  private pingedAt: number | undefined;

  private readonly ws_msg = new ReconnectingSocket({
    name: 'msg',
    address: () => this.withToken(NetConfig.GameWsUrl),
    mayReconnect: () => !this.isErrorReconnecting,
    onFrame: (frame) => this.receiveMsg(frame),
    onOpen: () => this.onMsgOpened(),
    onAttempt: () => guarded(() => this.disConnectCall?.()),
    onReconnected: () => guarded(() => this.reConnectCall?.()),
    onGivenUp: () => {
      EventMgr.emit(EventID.WSS_CONNECTED, { Params1: Wss_ServerType.Msg, Params2: false });
      EventMgr.emit(EventID.WSS_CLOSE);
    },
  });

  private readonly ws_chat = new ReconnectingSocket({
    name: 'chat',
    address: () => this.withToken(NetConfig.ChatWsUrl),
    mayReconnect: () => !this.isErrorReconnecting,
    onFrame: (frame) => this.receiveChat(frame),
    onOpen: () => EventMgr.emit(EventID.WSS_CONNECTED, { Params1: Wss_ServerType.Chat, Params2: true }),
    onGivenUp: () => EventMgr.emit(EventID.WSS_CONNECTED, { Params1: Wss_ServerType.Chat, Params2: false }),
  });

  /** Whether a frame that is sent on the chat socket now goes out. */
  get isChatOpen(): boolean {
    return this.ws_chat.client.isConnected;
  }

  get Uid(): number | undefined {
    return GameCtrl.Instance.account.userId;
  }

  get Token(): string | undefined {
    return GameCtrl.Instance.account.token;
  }

  get Platform(): string {
    return GameCtrl.Instance.account.platform;
  }

  /** Starts connecting; the map entry never waits for the sockets, which stay open from map to map. */
  __start_async_cb_(): Promise<number> {
    if (!this.isConnent && !this.isErrorReconnecting) {
      void this.connectAll().then((areOpen) => {
        this.isConnent ||= areOpen;
      });
    }
    return Promise.resolve(1);
  }

  async connectAll(): Promise<boolean> {
    const opened = await Promise.all([this.connectMsg(), this.connectChat()]);
    return opened.every(Boolean);
  }

  connectMsg(): Promise<boolean> {
    return this.ws_msg.connect();
  }

  connectChat(): Promise<boolean> {
    return this.ws_chat.connect();
  }

  /** The first runs before every attempt to win the msg socket back, the second once it is back. */
  SetReConnectedHandlers(onDisconnect: () => void, onReconnect: () => void): void {
    this.disConnectCall = onDisconnect;
    this.reConnectCall = onReconnect;
  }

  /** Drops the msg socket in a moment, to try the reconnection. */
  TestClose(): void {
    platform().clock.setTimeout(() => this.ws_msg.client.shutDown(), TEST_CLOSE_DELAY_MS);
  }

  SendMsg(api: string, params: readonly unknown[]): void {
    const frame = JSON.stringify([api, params]);
    if (api !== NetApi.Ping) {
      this.sendLogged(this.ws_msg, 'MS', frame);
      return;
    }
    this.pingedAt ??= platform().clock.now();
    this.ws_msg.client.send(frame);
  }

  SendChatPing(): void {
    this.ws_chat.client.send(CHAT_PING);
  }

  SendChat(type: Wss_RelayReq, cmd: Wss_ChatCmd, request: { targetId: number; data: string }): void {
    this.sendLogged(this.ws_chat, 'CS', buildFrame(type, request.targetId, cmd, request.data));
  }

  SendRelay(type: Wss_RelayReq, cmd: number, request: { groupId: number; data: string }): void {
    this.sendLogged(this.ws_chat, 'RL', buildFrame(type, request.groupId, cmd, request.data));
  }

  /** Listens to a notification type, in place of an earlier handler of the same target. */
  onMsg<T extends NotifyType>(type: T, func: (data: WssData<T>) => void, target?: object, params?: unknown): void {
    const record = { notifyType: type, params };
    this._ws_msg_listener.add(type, {
      func,
      tar: target,
      // The wire boundary: the server is trusted to send the fields declared for the type.
      deliver: (data) => func.call(target, Object.assign(record, { msgData: data as NotifyData<T> })),
    });
  }

  /** Removes the registrations of a handler (of every target), else of a target, else all of the type. */
  offMsg(type: Wss_NotifyType, func?: AnyHandler, target?: object): void {
    this._ws_msg_listener.remove(type, func, target);
  }

  offMsgAll(type: Wss_NotifyType): void {
    this.offMsg(type);
  }

  offMsgTar(type: Wss_NotifyType, target: object): void {
    this.offMsg(type, undefined, target);
  }

  /** Listens to a frame type of the chat socket, in place of an earlier handler of the same target. */
  onChat<T extends Wss_RelayPush>(type: T, func: (data: WssChatData<T>) => void, target?: object): void {
    const record = { type };
    this._ws_chat_listener.add(type, {
      func,
      tar: target,
      // The wire boundary: the frame's type digit chose its parser.
      deliver: (data) => func.call(target, Object.assign(record, { msgData: data as RelayMap[T] })),
    });
  }

  onRelay<T extends Wss_RelayPush>(type: T, func: (data: WssChatData<T>) => void, target?: object): void {
    this.onChat(type, func, target);
  }

  offChat(type: Wss_RelayPush, func?: AnyHandler, target?: object): void {
    this._ws_chat_listener.remove(type, func, target);
  }

  offRelay(type: Wss_RelayPush, func?: AnyHandler, target?: object): void {
    this.offChat(type, func, target);
  }

  offChatAll(type: Wss_RelayPush): void {
    this.offChat(type);
  }

  offChatTar(type: Wss_RelayPush, target: object): void {
    this.offChat(type, undefined, target);
  }

  /** While the socket was closed, notifications were lost. Before its first opening only an action causes any. */
  private onMsgOpened(): void {
    // A ping that went out before will never be answered.
    this.pingedAt = undefined;
    if (this.hasMsgOpened || CallOrder.everything.hasActed) EventMgr.emit(EventID.NEWS_MISSED);
    this.hasMsgOpened = true;
  }

  private withToken(address: string): string {
    return `${address}/?token=${this.Token}`;
  }

  private sendLogged({ client }: ReconnectingSocket, tag: string, frame: string): void {
    Logger.WssSend(`${client.PublicUrl}?${frame}`, `${tag}_Send=>`);
    client.send(frame);
  }

  private receiveMsg(text: string): void {
    Logger.WS_Push(text, 'MS_Push=>');
    const frame = parseReply(text);
    if (!frame) return;
    if (frame.code !== undefined && frame.code > 0) {
      this.isErrorReconnecting = true;
      Logger.NetError(text, 'msg message 收到错误消息:=>');
      EventMgr.emit(EventID.WSS_CLOSE, { Params1: Wss_ServerType.Error, Params2: frame.code });
      return;
    }
    const { msgType, data } = frame;
    if (!isRawReply(data)) return;
    if (msgType === NOTIFY_MSG_TYPE) {
      CallOrder.about(NetApi.Init).noteChange();
      guarded(() => this._ws_msg_listener.dispatch(data.notifyType, data));
    } else if (msgType === NetApi.Ping && isUnixTime(data.serverTime)) {
      this.setClock(data.serverTime);
    }
  }

  /** An answer that lay waiting while the page was hidden tells a time that is long past. */
  private setClock(serverTime: number): void {
    const isLate = platform().clock.now() - (this.pingedAt ?? Infinity) > LONGEST_PING_MS;
    this.pingedAt = undefined;
    if (!isLate) ZqCore.timer.setServerTime(serverTime);
  }

  private receiveChat(frame: string): void {
    const type = frameType(frame);
    if (type === undefined) return;
    Logger.WS_Push(frame, `RL_Push:${type}=>`);
    const parsed = type === Wss_RelayPush.T8_Chat ? parseChat(frame) : new WssRelayPushData(frame);
    if (parsed) guarded(() => this._ws_chat_listener.dispatch(type, parsed));
  }
}

function isUnixTime(value: unknown): value is number {
  return typeof value === 'number' && value >= 1 && value < LAST_UNIX_SECOND;
}

function parseChat(frame: string): Wss_ChatData | undefined {
  try {
    return new Wss_ChatData(frame);
  } catch {
    return undefined;
  }
}
