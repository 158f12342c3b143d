/*
 * Implements the platform in memory for tests. What the game does, such as playing a sound,
 * logging or opening an address, is recorded for the test to read; input goes the other way, when
 * a test calls `pointer`, `resize` or `type` and the callbacks run at once. Clock, audio, display
 * and the default sockets share one `ManualClock`, so they agree on the time. Work in real time is
 * tracked apart from it, and `settle` waits for that.
 */
import { Signal } from '../../scene/Signal';
import { findHost, type HostWindow } from '../browser/host';
import { KeyTracker } from '../KeyTracker';
import {
  type AudioDevice,
  type Clock,
  type ConsoleSink,
  type Display,
  type HostBridge,
  type HttpClient,
  HttpFailure,
  type ImageDecoder,
  type KeyValueStorage,
  type MouseSample,
  type Page,
  type Platform,
  type PointerSample,
  type RandomSource,
  type SocketClient,
  type Sound,
  type TextInputHost,
  type TextInputRequest,
  type TextInputSession,
  type TextMeasure,
  type Unsubscribe,
  type Voice,
  type WheelSample,
} from '../Platform';
import { seededRandom } from '../random';
import { ManualClock } from './ManualClock';

export interface HeadlessOptions {
  clock?: ManualClock;
  seed?: number;
  storage?: KeyValueStorage;
  http?: HttpClient;
  sockets?: SocketClient;
  /** The window into which an embedding app has injected itself. */
  host?: HostWindow;
  query?: Readonly<Record<string, string>>;
  /** Design height; the default is that of a 375 x 667 phone. */
  height?: number;
}

export const HEADLESS_ORIGIN = 'http://game.test';

export class MemoryStorage implements KeyValueStorage {
  private readonly values = new Map<string, string>();

  get(key: string): string | null {
    return this.values.get(key) ?? null;
  }

  set(key: string, value: string): void {
    this.values.set(key, value);
  }

  remove(key: string): void {
    this.values.delete(key);
  }

  keys(): string[] {
    return [...this.values.keys()];
  }

  clear(): void {
    this.values.clear();
  }
}

export class HeadlessDisplay implements Display {
  /**
   * Public, so that a test can emit samples itself; the game subscribes through `onMouseMove` and
   * `onWheel`.
   */
  readonly mouseMoved = new Signal<[MouseSample]>();
  readonly wheeled = new Signal<[WheelSample]>();
  private readonly resizeCallbacks = new Set<() => void>();
  private readonly pointerCallbacks = new Set<(sample: PointerSample) => void>();

  constructor(
    public height: number,
    private readonly clock: Clock,
  ) {}

  onResize(callback: () => void): Unsubscribe {
    // A set holds a function once: a callback added twice runs once, and the first unsubscribing
    // removes it.
    this.resizeCallbacks.add(callback);
    return () => this.resizeCallbacks.delete(callback);
  }

  onPointer(callback: (sample: PointerSample) => void): Unsubscribe {
    this.pointerCallbacks.add(callback);
    return () => this.pointerCallbacks.delete(callback);
  }

  onMouseMove(callback: (sample: MouseSample) => void): Unsubscribe {
    return this.mouseMoved.on(callback);
  }

  onWheel(callback: (sample: WheelSample) => void): Unsubscribe {
    return this.wheeled.on(callback);
  }

  resize(height: number): void {
    // Set before the callbacks run, as they may read the new height.
    this.height = height;
    for (const callback of this.resizeCallbacks) callback();
  }

  pointer(phase: PointerSample['phase'], x: number, y: number, id = 0): void {
    for (const callback of this.pointerCallbacks) callback({ phase, id, x, y, at: this.clock.elapsed() });
  }
}

export class RecordingConsole implements ConsoleSink {
  readonly lines: { readonly level: keyof ConsoleSink; readonly values: unknown[] }[] = [];

  get errors(): unknown[][] {
    return this.lines.filter((line) => line.level === 'error').map((line) => line.values);
  }

  log(...values: unknown[]): void {
    this.lines.push({ level: 'log', values });
  }

  warn(...values: unknown[]): void {
    this.lines.push({ level: 'warn', values });
  }

  error(...values: unknown[]): void {
    this.lines.push({ level: 'error', values });
  }
}

export class HeadlessTextInput implements TextInputHost {
  /** The field being edited. */
  current: TextInputRequest | undefined;
  /** What stands in it. */
  private text = '';

  open(request: TextInputRequest): TextInputSession {
    // The former field gets its `onEnd` before the new request becomes current.
    this.end();
    this.current = request;
    this.text = request.text;
    // An arrow function, because inside the getter below `this` would be the session and not this
    // host.
    const isEmpty = () => this.text.trim() === '';
    return {
      get isEmpty() {
        return isEmpty();
      },
      setText: (text) => {
        this.text = text;
      },
      close: () => {
        // A session that has been replaced must not end its successor, so closing it late does
        // nothing.
        if (this.current === request) this.end();
      },
    };
  }

  /** Replaces the text of the field being edited, as the keyboard would. */
  type(text: string): void {
    if (!this.current) throw new Error('No field is being edited');
    // An infinite `maxLength` cuts nothing.
    this.text = text.slice(0, this.current.maxLength);
    this.current.onChange(this.text);
  }

  end(): void {
    const request = this.current;
    // Cleared before `onEnd` runs, so that closing the session again from there does not report
    // the end twice.
    this.current = undefined;
    request?.onEnd();
  }
}

const EFFECT_LENGTH_MS = 200;

export class HeadlessAudio implements AudioDevice {
  readonly played: { readonly name: string; readonly loop: boolean; volume: number }[] = [];

  constructor(private readonly clock: Clock) {}

  play(sound: Sound, options: { readonly loop: boolean; readonly volume: number }): Voice {
    const { clock } = this;
    // `played` and the voice share this record, so a later `setVolume` shows in the list and the
    // starting volume is lost.
    const record = { name: sound.name, ...options };
    // An effect started at 1000 ms counts as playing up to 1200 ms. A loop plays until it is
    // stopped.
    let endsAt = options.loop ? Infinity : clock.elapsed() + EFFECT_LENGTH_MS;
    this.played.push(record);
    return {
      get playing() {
        return clock.elapsed() < endsAt;
      },
      setVolume(volume) {
        record.volume = volume;
      },
      stop() {
        // The clock's `elapsed` is not below 0, so `playing` turns false at once.
        endsAt = 0;
      },
    };
  }
}

export class HeadlessPage implements Page {
  readonly origin = HEADLESS_ORIGIN;
  readonly opened: string[] = [];
  reloads = 0;
  clipboard = '';

  constructor(private readonly parameters: Readonly<Record<string, string>>) {}

  query(name: string): string | null {
    return this.parameters[name] ?? null;
  }

  reload(): void {
    this.reloads++;
  }

  openUrl(url: string): void {
    this.opened.push(url);
  }

  async copyText(text: string): Promise<boolean> {
    this.clipboard = text;
    return true;
  }
}

const NARROW_GLYPH = 0.56;

const estimatedText: TextMeasure = {
  width(text, font) {
    let ems = 0;
    // Goes by code point, so an emoji made of two code units counts once, as 1 em. At size 20,
    // "Hi" is 2 × 0.56 × 20 = 22.4 wide, and two Chinese characters are 40.
    for (const glyph of text) ems += glyph.charCodeAt(0) > 0xff ? 1 : NARROW_GLYPH;
    return ems * font.size;
  },
};

const PNG_SIGNATURE = 0x89504e47;

/** Reads only the size from a PNG's header: nothing is drawn here. */
const pngHeaders: ImageDecoder = {
  async decode(bytes) {
    // `bytes` may be a view into a larger buffer, so its offset and length must be passed on.
    const header = new DataView(bytes.buffer, bytes.byteOffset, bytes.byteLength);
    // The height ends at byte 24, hence the least length. Testing that first gives short input
    // this error instead of a range error from `getUint32`. Only the first four bytes of the
    // signature are compared.
    if (bytes.length < 24 || header.getUint32(0) !== PNG_SIGNATURE) throw new Error('Not a PNG picture');
    return { width: header.getUint32(16), height: header.getUint32(20) };
  },
};

const offlineHttp: HttpClient = { send: () => Promise.reject(new HttpFailure('network')) };

function offlineSockets(clock: Clock): SocketClient {
  return {
    open(_url, handlers) {
      // Set on the platform's clock and not on a real timer, so the failure comes in game time,
      // after `open` has returned.
      clock.setTimeout(() => {
        handlers.onError();
        handlers.onClose();
      }, 0);
      return { state: 'closed', send() {}, close() {} };
    },
  };
}

/** The platform under Node: nothing moves, sounds or leaves the process unless a test arranges it. */
export class HeadlessPlatform implements Platform {
  readonly clock: ManualClock;
  readonly random: RandomSource;
  readonly storage: KeyValueStorage;
  readonly http: HttpClient;
  readonly sockets: SocketClient;
  readonly host: HostBridge | undefined;
  readonly audio: HeadlessAudio;
  readonly display: HeadlessDisplay;
  readonly page: HeadlessPage;
  readonly images = pngHeaders;
  readonly text = estimatedText;
  readonly textInput = new HeadlessTextInput();
  /**
   * Asks at the time of the call, so keys count as typing just while a field is open.
   */
  readonly keyboard = new KeyTracker(() => this.textInput.current !== undefined);
  readonly console = new RecordingConsole();
  private readonly pending = new Set<Promise<unknown>>();

  constructor(options: HeadlessOptions = {}) {
    // Comes first, because the sockets, the audio and the display below are given this clock.
    this.clock = options.clock ?? new ManualClock();
    this.random = seededRandom(options.seed ?? 1);
    this.storage = options.storage ?? new MemoryStorage();
    this.http = options.http ?? offlineHttp;
    this.sockets = options.sockets ?? offlineSockets(this.clock);
    // `findHost` puts its callbacks on the given object, where a test can call them as the
    // embedding app would.
    this.host = options.host && findHost(options.host);
    this.audio = new HeadlessAudio(this.clock);
    this.display = new HeadlessDisplay(options.height ?? 1334, this.clock);
    this.page = new HeadlessPage(options.query ?? {});
  }

  importModule<T>(load: () => Promise<T>): Promise<T> {
    return this.track(load());
  }

  /** Notes work that takes real time, so that `settle` waits for it and it costs no game time. */
  track<T>(work: Promise<T>): Promise<T> {
    const done = () => this.pending.delete(watched);
    // Handles both outcomes, so `watched` does not reject and failing work cannot break `settle`.
    // The caller gets the original promise and has to deal with its failure. `done` may name
    // `watched` before it is assigned, since it runs only later.
    const watched: Promise<unknown> = work.then(done, done);
    this.pending.add(watched);
    return work;
  }

  /** Waits until promise continuations and tracked work have run dry. The clock does not move. */
  async settle(): Promise<void> {
    do {
      await Promise.all(this.pending);
      // `setImmediate` fires after the waiting promise continuations have run. These may have
      // tracked new work, which `Promise.all` did not see, so the loop then looks at `pending`
      // again.
      await new Promise((resolve) => setImmediate(resolve));
    } while (this.pending.size > 0);
  }
}
