import { Logger } from '@/base/Logger';
import { platform } from '@/engine';
import { WsClientBrowser } from './WsClientBrowser';

const RETRY_DELAY_MS = 3000;
const MAX_FAILED_ATTEMPTS = 10;

export interface SocketOwner {
  /** Names the socket in the log. */
  name: string;
  /** Read anew for every attempt. */
  address(): string;
  mayReconnect(): boolean;
  onFrame(frame: string): void;
  onOpen?(): void;
  /** Called before every reconnection attempt. */
  onAttempt?(): void;
  onReconnected?(): void;
  onGivenUp(): void;
}

/** `attempting` and `waiting` alternate while a lost connection is being won back. */
type Phase = 'idle' | 'connecting' | 'open' | 'attempting' | 'waiting';

/**
 * One connection that comes back by itself: at once after a close, then 3 s after each of at most 10 failures.
 * Two attempts are never closer than that, as an ailing server may accept each socket only to close it.
 */
export class ReconnectingSocket {
  readonly client = new WsClientBrowser();
  private phase: Phase = 'idle';
  private failures = 0;
  /** When the last attempt to reconnect began. */
  private attemptedAt = -Infinity;

  constructor(private readonly owner: SocketOwner) {}

  /** Connects, unless the socket is open or on its way there. Resolves only when this very call opened it. */
  connect(): Promise<boolean> {
    if (this.phase !== 'idle') return Promise.resolve(this.phase === 'open');
    this.phase = 'connecting';
    return this.dial();
  }

  private dial(): Promise<boolean> {
    this.client.Init(this.owner.address(), {
      onopen: () => this.opened(),
      onmessage: (frame) => this.owner.onFrame(frame),
      onerror: () => this.errored(),
      onclose: () => this.closed(),
    });
    return this.client.connect();
  }

  private opened(): void {
    const isReconnection = this.phase === 'attempting' || this.phase === 'waiting';
    this.phase = 'open';
    this.failures = 0;
    this.owner.onOpen?.();
    if (!isReconnection) return;
    Logger.info(`${this.owner.name}重连成功`);
    this.owner.onReconnected?.();
  }

  private errored(): void {
    if (this.phase === 'attempting') this.attemptFailed();
  }

  private closed(): void {
    if (this.phase === 'attempting') this.attemptFailed();
    else if (this.phase === 'open' || this.phase === 'connecting') this.reconnect();
  }

  private reconnect(): void {
    const pauseMs = this.attemptedAt + RETRY_DELAY_MS - platform().clock.elapsed();
    if (pauseMs <= 0) {
      this.attempt();
      return;
    }
    this.phase = 'waiting';
    platform().clock.setTimeout(() => this.attempt(), pauseMs);
  }

  private attempt(): void {
    if (!this.owner.mayReconnect()) {
      this.phase = 'idle';
      return;
    }
    this.phase = 'attempting';
    this.attemptedAt = platform().clock.elapsed();
    Logger.info(`开始重连${this.owner.name} WS`);
    this.owner.onAttempt?.();
    void this.dial();
  }

  private attemptFailed(): void {
    this.phase = 'waiting';
    Logger.info(`${this.owner.name}重连失败，等待3秒后继续重连`);
    platform().clock.setTimeout(() => this.retry(), RETRY_DELAY_MS);
  }

  private retry(): void {
    if (this.phase !== 'waiting') return;
    this.failures += 1;
    if (this.failures < MAX_FAILED_ATTEMPTS) {
      this.attempt();
      return;
    }
    this.phase = 'idle';
    this.failures = 0;
    Logger.NetError(`${this.owner.name}重连失败，超过最大重连次数`);
    this.owner.onGivenUp();
  }
}
