import { Component, director, guarded, Node, platform } from '@/engine';
import { Logger } from './Logger';
import { StringUtil } from './StringUtil';
import { MS_PER_SECOND } from './time';

/** Tells on which frames a full step has gone by. The remainder carries over. */
export class Timer {
  step = 1;
  private elapsed = 0;

  update(dt: number): boolean {
    this.elapsed += dt;
    if (this.elapsed < this.step) return false;
    this.elapsed -= this.step;
    return true;
  }
}

interface Countdown {
  readonly timer: Timer;
  readonly object: Record<string, number>;
  readonly field: string;
  readonly onSecond: (() => void) | undefined;
  readonly onComplete: (() => void) | undefined;
  /** The device's time at `save`. */
  startTime?: number;
}

/** The server's clock in whole Unix seconds, day and hour boundaries in local time, and per-second countdowns. */
export class TimerManager extends Component {
  private static current: TimerManager | undefined;
  private serverTime = 0;
  private initTime = this.getLocalTime();
  private readonly times = new Map<string, Countdown>();

  /** The run's one clock: that of the game controller's node, or a new one where there is no controller. */
  static get Instance(): TimerManager {
    if (!TimerManager.current?.isValid) {
      TimerManager.current = new Node('TimerManager').addComponent(TimerManager);
      director.addPersistentRoot(TimerManager.current.node);
    }
    return TimerManager.current;
  }

  override onLoad(): void {
    if (!TimerManager.current?.isValid) TimerManager.current = this;
  }

  setServerTime(seconds: number | undefined): number {
    if (seconds) {
      this.serverTime = seconds;
      this.initTime = this.getLocalTime();
    }
    return this.serverTime;
  }

  /** Rounded up, so it runs up to a second ahead. The device's clock stands in until the first synchronisation. */
  getServerTime(): number {
    if (this.serverTime === 0) return Math.ceil(this.getLocalTime() / MS_PER_SECOND);
    return this.serverTime + Math.ceil(this.getTime() / MS_PER_SECOND);
  }

  /** Milliseconds since the last synchronisation. */
  getTime(): number {
    return this.getLocalTime() - this.initTime;
  }

  getLocalTime(): number {
    return platform().clock.now();
  }

  getTodayTimePast(): number {
    return this.getServerTime() - new Date(this.getLocalTime()).setHours(0, 0, 0, 0) / MS_PER_SECOND;
  }

  getTodayTimeLeft(): number {
    return Math.max(0, new Date(this.getLocalTime()).setHours(23, 59, 59, 0) / MS_PER_SECOND - this.getServerTime());
  }

  getNextHourLeft(): number {
    return this.secondsToNextMark(60);
  }

  getNextHalfHourLeft(): number {
    return this.secondsToNextMark(30);
  }

  getNextMiniLeft(): number {
    return this.secondsToNextMark(10);
  }

  /** Mind the name: this is true when the time lies on ANOTHER local day than today. */
  isSameDay(timeMs: number): boolean {
    const then = new Date(timeMs);
    const now = new Date(this.getLocalTime());
    Logger.info(then, '之前');
    Logger.info(now, '现在');
    return then.toDateString() !== now.toDateString();
  }

  /** Counts `object[field]` down once a second. The callbacks are called on the object. */
  register<Field extends string>(
    object: Record<Field, number>,
    field: Field,
    onSecond?: () => void,
    onComplete?: () => void,
  ): string {
    const id = StringUtil.guid();
    this.times.set(id, { timer: new Timer(), object, field, onSecond, onComplete });
    return id;
  }

  unRegister(id: string): void {
    this.times.delete(id);
  }

  override update(dt: number): void {
    for (const [id, countdown] of this.times) {
      if (!countdown.timer.update(dt) || (countdown.object[countdown.field] ?? 0) <= 0) continue;
      guarded(() => {
        if (this.countDown(id, countdown, 1)) countdown.onSecond?.call(countdown.object);
      });
    }
  }

  /** Notes the start of a pause. */
  save(): void {
    for (const countdown of this.times.values()) countdown.startTime = this.getLocalTime();
  }

  /** Takes the pause since `save` off every countdown. */
  load(): void {
    const now = this.getLocalTime();
    for (const [id, countdown] of this.times) {
      const paused = Math.floor((now - (countdown.startTime ?? now)) / MS_PER_SECOND);
      countdown.startTime = undefined;
      this.countDown(id, countdown, paused);
    }
  }

  /** Tells whether the countdown goes on. */
  private countDown(id: string, { object, field, onComplete }: Countdown, seconds: number): boolean {
    const left = Math.max(0, (object[field] ?? 0) - seconds);
    object[field] = left;
    if (left > 0) return true;
    this.unRegister(id);
    onComplete?.call(object);
    return false;
  }

  private secondsToNextMark(everyMinutes: number): number {
    const date = new Date(this.getServerTime() * MS_PER_SECOND);
    return (everyMinutes - (date.getMinutes() % everyMinutes)) * 60 - date.getSeconds();
  }
}
