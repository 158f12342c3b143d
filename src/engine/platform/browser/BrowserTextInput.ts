import { FONT_FAMILY } from '../../controls/TextDrawable';
import type { TextInputHost, TextInputRequest, TextInputSession, Unsubscribe } from '../Platform';
import type { BrowserDisplay } from './BrowserDisplay';

/** The key code of every key that an input method has taken for itself. */
const INPUT_METHOD_KEY = 229;

/** One editing of one field. */
class FieldSession implements TextInputSession {
  private readonly field: HTMLInputElement | HTMLTextAreaElement;
  private readonly stopFollowing: Unsubscribe;
  private reported: string;
  private composing = false;
  private closed = false;

  constructor(
    private readonly request: TextInputRequest,
    display: BrowserDisplay,
  ) {
    this.field = createField(request);
    this.reported = request.text;
    this.field.style.transform = `scale(${display.cssScale})`;
    this.field.style.left = `${request.area.x * display.cssScale}px`;
    this.field.style.bottom = `${request.area.y * display.cssScale}px`;
    // The screen is laid out anew, so the field is no longer where it was.
    this.stopFollowing = display.onResize(() => this.close());
    this.listen(this.field);
    display.stage.append(this.field);
  }

  get isEmpty(): boolean {
    return this.field.value.trim() === '';
  }

  /** Phones bring up their keyboard only when this happens inside the tap. */
  focus(): void {
    this.field.focus();
    this.field.setSelectionRange(this.field.value.length, this.field.value.length);
  }

  setText(text: string): void {
    this.reported = text;
    if (this.field.value !== text) this.field.value = text;
  }

  close(): void {
    if (this.closed) return;
    this.closed = true;
    this.report();
    this.stopFollowing();
    this.field.blur();
    this.field.remove();
    this.request.onEnd();
  }

  private listen(field: HTMLElement): void {
    field.addEventListener('compositionstart', () => {
      this.composing = true;
    });
    field.addEventListener('compositionend', () => {
      this.composing = false;
      if (!this.closed) this.report();
    });
    // Half-typed syllables are not text yet: they must be neither cut nor reported.
    field.addEventListener('input', () => this.composing || this.report());
    field.addEventListener('keydown', (event) => this.onKey(event));
    field.addEventListener('blur', () => this.close());
  }

  private onKey(event: KeyboardEvent): void {
    if (event.isComposing || event.keyCode === INPUT_METHOD_KEY) return;
    const submits = event.key === 'Enter' && this.request.mode !== 'multiline';
    if (submits) this.request.onSubmit();
    if (submits || event.key === 'Escape') this.close();
  }

  private report(): void {
    const text = cut(this.field.value, this.request.maxLength);
    if (text === this.reported && text === this.field.value) return;
    this.setText(text);
    this.request.onChange(text);
  }
}

/** Cuts a text to a length without leaving half a character. */
function cut(text: string, maxLength: number): string {
  return text.length <= maxLength ? text : text.slice(0, maxLength).replace(/[\ud800-\udbff]$/, '');
}

/** Sized in design units and scaled down afterwards: phones zoom in on a field whose own font is small. */
function createField(request: TextInputRequest): HTMLInputElement | HTMLTextAreaElement {
  const field = document.createElement(request.mode === 'multiline' ? 'textarea' : 'input');
  field.value = request.text;
  field.inputMode = request.mode === 'number' ? 'numeric' : 'text';
  field.enterKeyHint = request.mode === 'multiline' ? 'enter' : 'done';
  field.autocomplete = 'off';
  field.spellcheck = false;
  if (Number.isFinite(request.maxLength)) field.maxLength = request.maxLength;
  Object.assign(field.style, {
    position: 'absolute',
    width: `${request.area.width}px`,
    height: `${request.area.height}px`,
    transformOrigin: 'left bottom',
    margin: '0',
    padding: '0',
    border: 'none',
    outline: 'none',
    resize: 'none',
    background: 'transparent',
    font: `${request.fontSize}px/1.3 ${FONT_FAMILY}`,
    color: request.color,
    textAlign: request.align,
  });
  return field;
}

/** Lays a real input element over the canvas, so that keyboards and input methods work as anywhere else. */
export class BrowserTextInput implements TextInputHost {
  private session: FieldSession | undefined;

  constructor(private readonly display: BrowserDisplay) {}

  open(request: TextInputRequest): TextInputSession {
    this.session?.close();
    this.session = new FieldSession(request, this.display);
    this.session.focus();
    return this.session;
  }
}
