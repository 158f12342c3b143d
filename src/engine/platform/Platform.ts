/** Everything the game needs from the outside world. There is a browser form and a hand-stepped headless form. */
export interface Platform {
  readonly clock: Clock;
  readonly random: RandomSource;
  readonly storage: KeyValueStorage;
  readonly http: HttpClient;
  readonly sockets: SocketClient;
  readonly images: ImageDecoder;
  readonly audio: AudioDevice;
  readonly text: TextMeasure;
  readonly textInput: TextInputHost;
  readonly display: Display;
  readonly keyboard: Keyboard;
  readonly page: Page;
  readonly console: ConsoleSink;
  /** The native app that embeds the game; absent on a plain web page. */
  readonly host: HostBridge | undefined;
  /** Runs a lazy `import()`. The headless form tracks it, so that a test can wait for code to arrive. */
  importModule<T>(load: () => Promise<T>): Promise<T>;
}

export type Unsubscribe = () => void;
export type TimeoutId = number;

export interface Clock {
  /** Wall time in Unix milliseconds. */
  now(): number;
  /** Milliseconds since start, for measuring. */
  elapsed(): number;
  /** A one-shot timer in real time, independent of frames. */
  setTimeout(callback: () => void, delayMs: number): TimeoutId;
  clearTimeout(id: TimeoutId | undefined): void;
  /** Calls back on every display refresh, at whatever rate the display has; `resumed` if the page was hidden since. */
  onFrame(callback: (elapsedMs: number, resumed: boolean) => void): Unsubscribe;
}

export interface RandomSource {
  /** Uniform in [0, 1). */
  next(): number;
}

/** Never throws: what the device refuses to keep is kept in memory for the run. */
export interface KeyValueStorage {
  get(key: string): string | null;
  set(key: string, value: string): void;
  remove(key: string): void;
  keys(): string[];
  clear(): void;
}

export interface HttpCall {
  readonly method: 'GET' | 'POST';
  /** Absolute, or relative to the page. */
  readonly url: string;
  readonly headers?: Readonly<Record<string, string>>;
  readonly body?: Uint8Array;
  readonly timeoutMs?: number;
}

export interface HttpResponse {
  readonly status: number;
  readonly body: Uint8Array;
}

/** No response came at all. */
export class HttpFailure extends Error {
  constructor(
    readonly kind: 'timeout' | 'network',
    /** The device had no network, so the call has never left it. */
    readonly isUnsent = false,
  ) {
    super(`HTTP ${kind} failure`);
  }
}

export interface HttpClient {
  /** Resolves for every HTTP status; rejects with an `HttpFailure` when there is no response. */
  send(call: HttpCall): Promise<HttpResponse>;
}

export interface SocketHandlers {
  onOpen(): void;
  onMessage(text: string): void;
  onError(): void;
  /** Always the last call, also when the socket never opened. */
  onClose(): void;
}

export interface Socket {
  readonly state: 'connecting' | 'open' | 'closed';
  send(text: string): void;
  close(code?: number, reason?: string): void;
}

export interface SocketClient {
  open(url: string, handlers: SocketHandlers): Socket;
}

export interface DecodedImage {
  readonly width: number;
  readonly height: number;
  /** What the renderer uploads; absent when headless. */
  bitmap?: ImageBitmap;
  /** With this, the bitmap is closed whenever the picture is freed, and decoded again if that is still shown. */
  readonly decodeAgain?: () => Promise<ImageBitmap>;
}

export interface ImageDecoder {
  decode(bytes: Uint8Array): Promise<DecodedImage>;
}

export interface Voice {
  readonly playing: boolean;
  setVolume(volume: number): void;
  stop(): void;
}

export interface Sound {
  readonly name: string;
  /** The encoded file; a device decodes it once per sound object. */
  readonly bytes: Uint8Array;
}

export interface AudioDevice {
  /** A looping sound started before the first gesture begins at that gesture. */
  play(sound: Sound, options: { readonly loop: boolean; readonly volume: number }): Voice;
}

export interface FontStyle {
  readonly size: number;
  readonly bold: boolean;
}

export interface TextMeasure {
  /** The advance of one line of text, in the font's own units. */
  width(text: string, font: FontStyle): number;
}

export interface TextInputRequest {
  readonly text: string;
  /** The field on screen, in design units from the bottom left corner. */
  readonly area: { readonly x: number; readonly y: number; readonly width: number; readonly height: number };
  readonly fontSize: number;
  readonly color: string;
  readonly align: 'left' | 'center' | 'right';
  readonly mode: 'text' | 'multiline' | 'number';
  readonly maxLength: number;
  onChange(text: string): void;
  /** The return key of a single-line field; `onEnd` follows. */
  onSubmit(): void;
  onEnd(): void;
}

export interface TextInputSession {
  /** False also while the first word is only half typed, and has not been reported yet. */
  readonly isEmpty: boolean;
  setText(text: string): void;
  /** Ends the editing; `onEnd` is called once, whoever ends it. */
  close(): void;
}

export interface TextInputHost {
  /** Lays a real input element over the field. Ends any earlier session. */
  open(request: TextInputRequest): TextInputSession;
}

export interface PointerSample {
  readonly phase: 'down' | 'move' | 'up' | 'cancel';
  /** The lowest number not in use when the finger came down; the mouse is 0. */
  readonly id: number;
  /** When it happened, in the clock's elapsed time: a busy page hears of it late. */
  readonly at: number;
  /** Design units from the bottom left corner. */
  readonly x: number;
  readonly y: number;
}

/** Where the mouse is, in design units from the bottom left corner. */
export interface MouseSample {
  readonly x: number;
  readonly y: number;
}

export interface WheelSample extends MouseSample {
  /** How far the wheel would scroll a page to the right, in design units. */
  readonly right: number;
  /** The same, downwards. */
  readonly down: number;
}

export interface KeySample {
  readonly phase: 'down' | 'up';
  /** The key's place on the keyboard, as browsers name it: "KeyA", "F2". */
  readonly code: string;
}

export interface Keyboard {
  /**
   * Takes these keys from the browser. A held key goes down once, and comes up at the latest when the window loses the
   * focus. No key goes down while a text field is edited.
   */
  onKeys(codes: readonly string[], callback: (sample: KeySample) => void): Unsubscribe;
}

/** The design width; the design height follows the screen's aspect. */
export const DESIGN_WIDTH = 750;

export interface Display {
  /** Height in design units. A wide window is letterboxed to portrait. */
  readonly height: number;
  onResize(callback: () => void): Unsubscribe;
  /** Fingers, and the mouse while its button is down. */
  onPointer(callback: (sample: PointerSample) => void): Unsubscribe;
  /** The mouse, whether or not its button is down; never a finger. */
  onMouseMove(callback: (sample: MouseSample) => void): Unsubscribe;
  onWheel(callback: (sample: WheelSample) => void): Unsubscribe;
}

export interface Page {
  /** Scheme, host and port, without a trailing slash. */
  readonly origin: string;
  query(name: string): string | null;
  /** Does nothing without a network, so whoever asks keeps a way to ask again. */
  reload(): void;
  openUrl(url: string): void;
  /** Resolves with whether the clipboard took the text. */
  copyText(text: string): Promise<boolean>;
}

export interface ConsoleSink {
  log(...values: unknown[]): void;
  warn(...values: unknown[]): void;
  error(...values: unknown[]): void;
}

export interface HostBridge {
  send(channel: string, text: string): void;
  onMessage(callback: (kind: string, text: string) => void): Unsubscribe;
  /** Fetches a file into the app's writable directory, replacing one of that name, and resolves with its path. */
  download(url: string, fileName: string): Promise<string>;
}

let installed: Platform | undefined;

export function installPlatform(value: Platform): void {
  installed = value;
}

export function platform(): Platform {
  if (!installed) throw new Error('No platform is installed');
  return installed;
}
