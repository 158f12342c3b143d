/*
 * Turns log calls into styled lines on the platform's console, filtered by a bit mask of levels.
 * An entry point such as `Show` picks a level and goes through a colour method to `print`, which
 * drops closed levels, builds the heading and lets `channelOf` choose the console method. The mask
 * and the stopwatches are static, so all callers share them. The default depths count the calls in
 * that chain, so another wrapper in between would shift the frame that is named.
 */
import { type ConsoleSink, platform } from '@/engine';

/**
 * Powers of two, so that levels combine with `|` into one mask and are tested with `&`.
 */
export enum LogType {
  NET = 1,
  INFO = 2,
  ERROR = 4,
}

const TAGS = { [LogType.NET]: '[net]', [LogType.INFO]: '', [LogType.ERROR]: '[错误]' };
/**
 * `channelOf` compares with this exact string, so another spelling of red does not count as red
 * there.
 */
const RED = '#FF0000';
const ORANGE = '#ee7700';
const BLUE = '#3a5fcd';
const STACK_FRAME = /^\s*at (?:async |new )?(\S+) (?:\[as \S+\] )?\((.*)\)$/;

/**
 * Writes coloured console entries: time, level, calling method, description, message. `depth` picks the stack frame
 * that is named; 5 is the caller of an entry point.
 */
export class Logger {
  private static tags: number = LogType.NET | LogType.INFO;
  private static readonly stopwatches = new Map<string, number>();

  static init(): void {
    // Replaces whatever mask was set with 7, which opens ERROR beside the initial 3.
    Logger.tags = LogType.NET | LogType.INFO | LogType.ERROR;
  }

  static setTags(mask: number): void {
    // A mask of 0 is ignored and leaves the levels as they were.
    if (mask) Logger.tags = mask;
  }

  static isOpen(level: LogType): boolean {
    return (Logger.tags & level) !== 0;
  }

  static start(name = 'Time'): void {
    Logger.stopwatches.set(name, platform().clock.elapsed());
  }

  static end(name = 'Time'): void {
    const startedAt = Logger.stopwatches.get(name);
    if (startedAt === undefined) return;
    // Once removed, a second `end` prints nothing until the next `start` under that name.
    Logger.stopwatches.delete(name);
    platform().console.log(`${name}: ${platform().clock.elapsed() - startedAt} ms`);
  }

  /**
   * Counted from the inside: 1 `stack`, 2 `print`, 3 `cyan`, 4 `Show`, 5 its caller. A larger
   * depth names a frame further out.
   */
  static Show(msg: unknown, describe?: string, depth = 5): void {
    Logger.cyan(LogType.INFO, msg, describe, depth);
  }

  static info(msg: unknown, describe?: string, depth = 6): void {
    Logger.white(LogType.INFO, msg, describe, depth);
  }

  /** For faults of the client or its content: it goes to the error console, and fails a test that does not expect it. */
  static Error(msg: unknown, describe?: string, depth = 7): void {
    // Logged at INFO, so this follows the INFO bit of the mask; the red colour is what selects the
    // error channel.
    Logger.red(LogType.INFO, msg, describe, depth);
  }

  static Todo(msg: unknown, describe?: string, depth = 7): void {
    Logger.orange(LogType.INFO, msg, describe, depth);
  }

  static Request(msg: unknown, describe?: string, depth = 8): void {
    Logger.green(LogType.NET, msg, describe, depth);
  }

  static SimRequest(msg: unknown, describe?: string, depth = 8): void {
    Logger.green(LogType.NET, msg, describe, depth);
  }

  static Response(msg: unknown, describe?: string): void {
    Logger.yellow(LogType.NET, msg, describe);
  }

  static WssSend(msg: unknown, describe?: string, depth = 8): void {
    Logger.orange(LogType.NET, msg, describe, depth);
  }

  static WS_Push(msg: unknown, describe?: string, depth = 8): void {
    Logger.blue(LogType.NET, msg, describe, depth);
  }

  /** Refusals and lost connections are part of normal play, so they are warnings. */
  static NetError(msg: unknown, describe?: string, depth = 8): void {
    Logger.red(LogType.NET, msg, describe, depth);
  }

  static violet(msg: unknown, describe?: string, depth = 7): void {
    Logger.print(LogType.INFO, msg, 'violet', describe, depth);
  }

  static gray(msg: unknown, describe?: string, depth = 7): void {
    Logger.print(LogType.INFO, msg, 'gray', describe, depth);
  }

  static orange(level: LogType, msg: unknown, describe?: string, depth = 7): void {
    Logger.print(level, msg, ORANGE, describe, depth);
  }

  static red(level: LogType, msg: unknown, describe?: string, depth = 8): void {
    Logger.print(level, msg, RED, describe, depth);
  }

  static yellow(level: LogType, msg: unknown, describe?: string, depth = 7): void {
    Logger.print(level, msg, 'yellow', describe, depth);
  }

  static white(level: LogType, msg: unknown, describe?: string, depth = 7): void {
    Logger.print(level, msg, 'white', describe, depth);
  }

  static blue(level: LogType, msg: unknown, describe?: string, depth = 7): void {
    Logger.print(level, msg, BLUE, describe, depth);
  }

  static green(level: LogType, msg: unknown, describe?: string, depth = 7): void {
    Logger.print(level, msg, 'green', describe, depth);
  }

  static cyan(level: LogType, msg: unknown, describe?: string, depth = 7): void {
    Logger.print(level, msg, 'cyan', describe, depth);
  }

  static print(level: LogType, msg: unknown, colour: string, describe = '', depth = 5): void {
    // Tested first, so that a closed level costs no stack capture.
    if (!Logger.isOpen(level)) return;
    const heading = Logger.getDateString() + TAGS[level] + Logger.stack(depth) + describe;
    const style = `color:${colour};background:#222222;font-size:16px;`;
    // The heading is an argument and not part of the format, so a percent sign in it stays
    // literal.
    platform().console[channelOf(level, colour)](typeof msg === 'string' ? '%c%s%s' : '%c%s%o', style, heading, msg);
  }

  /** Names the frame at this depth; this function is frame 1. */
  static stack(depth: number): string {
    // Element 0 of the split is the error's headline. A stack that is too shallow, or a frame
    // without a bracketed location, leaves `name` undefined.
    const [, name, file = ''] = STACK_FRAME.exec(new Error().stack?.split('\n')[depth] ?? '') ?? [];
    if (!name) return '';
    const parts = name.split('.');
    if (parts.length === 2) return `[${parts.join('->')}]`;
    // A plain function or a deeper name falls back to its file: `src/base/Foo.ts:10:5` gives
    // `[Foo]`.
    return `[${file.slice(file.lastIndexOf('/') + 1).split('.')[0]}]`;
  }

  static getDateString(): string {
    const now = new Date(platform().clock.now());
    const clock = [now.getHours(), now.getMinutes(), now.getSeconds()].map((part) => String(part).padStart(2, '0'));
    // Local time, padded to a fixed width: 9:05:03 and 7 ms gives `[09:05:03:007]`.
    return `[${clock.join(':')}:${String(now.getMilliseconds()).padStart(3, '0')}]`;
  }
}

function channelOf(level: LogType, colour: string): keyof ConsoleSink {
  if (colour !== RED) return level === LogType.ERROR ? 'error' : 'log';
  return level === LogType.NET ? 'warn' : 'error';
}
