import { clamp } from '../../math/Vec2';
import { Signal } from '../../scene/Signal';
import {
  DESIGN_WIDTH,
  type Display,
  type MouseSample,
  type PointerSample,
  type Unsubscribe,
  type WheelSample,
} from '../Platform';

/** Every screen is laid out to fit this height; a window that would give less is letterboxed. */
const LEAST_HEIGHT = 1334;
/** A coarse display is drawn at twice its density, which smooths edges; beyond three times nobody sees a gain. */
const SMOOTH_PIXEL_RATIO = 2;
const MOST_PIXEL_RATIO = 3;
const MAIN_BUTTON = 0;
/** An event that seems later than this goes by a clock of its own, which some browsers let drift while a device sleeps. */
const MOST_LATE_MS = 1000;
/** CSS pixels between a lifted field and the keyboard. */
const KEYBOARD_CLEARANCE = 16;
/** For a wheel that counts in lines. */
const LINE_PIXELS = 32;

/** The portrait stage in the middle of the window: its canvas, its size and its pointers. */
export class BrowserDisplay implements Display {
  /** Holds the canvas and whatever is laid over it. */
  readonly stage = document.createElement('div');
  readonly canvas = document.createElement('canvas');
  height = LEAST_HEIGHT;
  /** CSS pixels per design unit. */
  cssScale = 1;
  /** Canvas pixels per design unit. */
  density = 1;

  private readonly resized = new Signal();
  private readonly pointed = new Signal<[PointerSample]>();
  private readonly mouseMoved = new Signal<[MouseSample]>();
  private readonly wheeled = new Signal<[WheelSample]>();
  /** Our finger numbers by the browser's pointer ids. */
  private readonly fingers = new Map<number, number>();
  private windowWidth = 0;
  private leastPixelRatio = SMOOTH_PIXEL_RATIO;

  constructor(parent: HTMLElement) {
    this.stage.id = 'stage';
    Object.assign(this.stage.style, { position: 'fixed', top: '0', overflow: 'hidden' });
    Object.assign(this.canvas.style, { display: 'block', width: '100%', height: '100%', touchAction: 'none' });
    this.stage.append(this.canvas);
    parent.append(this.stage);
    this.fit();
    window.addEventListener('resize', () => this.fit());
    this.stage.addEventListener('focusout', () => setTimeout(() => this.fit()));
    for (const source of [window, window.visualViewport]) source?.addEventListener('resize', () => this.showField());
    this.stage.addEventListener('focusin', () => this.showField());
    this.listenToPointers();
  }

  stopOversampling(): void {
    this.leastPixelRatio = 1;
    this.fit();
  }

  onResize(callback: () => void): Unsubscribe {
    return this.resized.on(callback);
  }

  onPointer(callback: (sample: PointerSample) => void): Unsubscribe {
    return this.pointed.on(callback);
  }

  onMouseMove(callback: (sample: MouseSample) => void): Unsubscribe {
    return this.mouseMoved.on(callback);
  }

  onWheel(callback: (sample: WheelSample) => void): Unsubscribe {
    return this.wheeled.on(callback);
  }

  private get editedField(): HTMLElement | undefined {
    const focused = document.activeElement;
    return focused instanceof HTMLElement && this.stage.contains(focused) ? focused : undefined;
  }

  private fit(): void {
    const { innerWidth, innerHeight } = window;
    // Some phones shorten the window for their keyboard; the game must not shrink under the player's hands.
    const isKeyboard = this.editedField !== undefined && innerWidth === this.windowWidth;
    if (isKeyboard || innerWidth === 0 || innerHeight === 0) return;
    this.windowWidth = innerWidth;
    const width = Math.max(1, Math.min(innerWidth, Math.floor((innerHeight * DESIGN_WIDTH) / LEAST_HEIGHT)));
    const left = Math.floor((innerWidth - width) / 2);
    Object.assign(this.stage.style, { left: `${left}px`, width: `${width}px`, height: `${innerHeight}px` });

    const height = Math.round((innerHeight * DESIGN_WIDTH) / width);
    this.cssScale = width / DESIGN_WIDTH;
    const density = Math.round(width * clamp(devicePixelRatio, this.leastPixelRatio, MOST_PIXEL_RATIO)) / DESIGN_WIDTH;
    if (height === this.height && density === this.density) return;
    this.height = height;
    this.density = density;
    this.resized.emit();
  }

  /**
   * Lifts the stage until the field that is being edited stands above the keyboard. It comes down when the keyboard has
   * gone and not when the editing ends, or it would slip from under the finger that ended it.
   */
  private showField(): void {
    const { visualViewport: view, innerHeight } = window;
    this.stage.style.top = '0';
    const visibleBottom = view ? view.offsetTop + view.height : innerHeight;
    const covered = (this.editedField?.getBoundingClientRect().bottom ?? 0) - visibleBottom;
    if (covered > 0) this.stage.style.top = `${-Math.ceil(covered) - KEYBOARD_CLEARANCE}px`;
  }

  private listenToPointers(): void {
    const { canvas } = this;
    canvas.addEventListener('pointerdown', (event) => this.press(event));
    canvas.addEventListener('pointermove', (event) => this.move(event));
    canvas.addEventListener('wheel', (event) => this.turnWheel(event), { passive: false });
    canvas.addEventListener('pointerup', (event) => this.report('up', event));
    canvas.addEventListener('pointercancel', (event) => this.report('cancel', event));
    canvas.addEventListener('lostpointercapture', (event) => this.report('cancel', event));
    // Left alone, these would take the focus from a field that the tap has just opened, or bring up a menu.
    for (const type of ['mousedown', 'touchend', 'contextmenu']) {
      canvas.addEventListener(type, (event) => event.cancelable && event.preventDefault());
    }
  }

  private press(event: PointerEvent): void {
    if (event.button !== MAIN_BUTTON) return;
    this.editedField?.blur();
    this.report('cancel', event);
    const taken = new Set(this.fingers.values());
    let id = 0;
    while (taken.has(id)) id++;
    this.fingers.set(event.pointerId, id);
    if (event.isTrusted) this.canvas.setPointerCapture(event.pointerId);
    this.report('down', event);
  }

  private move(event: PointerEvent): void {
    this.report('move', event);
    if (event.pointerType === 'mouse' && this.mouseMoved.size > 0) this.mouseMoved.emit(this.locate(event));
  }

  private turnWheel(event: WheelEvent): void {
    // With the control key the wheel is the browser's own zoom.
    if (event.ctrlKey) return;
    event.preventDefault();
    // The input element would stay behind when its field scrolls away.
    this.editedField?.blur();
    const pixels = [1, LINE_PIXELS, window.innerHeight][event.deltaMode] ?? 1;
    const units = pixels / this.cssScale;
    this.wheeled.emit({ ...this.locate(event), right: event.deltaX * units, down: event.deltaY * units });
  }

  private report(phase: PointerSample['phase'], event: PointerEvent): void {
    const id = this.fingers.get(event.pointerId);
    if (id === undefined) return;
    if (phase === 'up' || phase === 'cancel') this.fingers.delete(event.pointerId);
    const now = performance.now();
    const late = now - event.timeStamp;
    const at = late > 0 && late < MOST_LATE_MS ? event.timeStamp : now;
    this.pointed.emit({ phase, id, at, ...this.locate(event) });
  }

  private locate(event: MouseEvent): MouseSample {
    const area = this.canvas.getBoundingClientRect();
    const x = ((event.clientX - area.left) / area.width) * DESIGN_WIDTH;
    const y = ((area.bottom - event.clientY) / area.height) * this.height;
    return { x, y };
  }
}
